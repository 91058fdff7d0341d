/*
 * Shows the account to pay from and opens a modal to change it. `selectedAccount` holds the
 * choice: it starts from the history or the list, the modal's subject updates it, and the next
 * button submits it as `DEBTOR_ACCOUNT`. Without an account the template shows an empty state and
 * no footer, so the customer can't go on from here.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AccountNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitEmptyState, KitItem, KitSectionHeader, Overlays } from '@tx-q7700/kit';
import { Subject } from 'rxjs';
import { DEBTOR_ACCOUNT, DEBTOR_ACCOUNTS, type DebtorAccount } from '../../contract';
import { CurrencyPipe, FooterComponent, HeaderComponent, stepController } from '../chrome';
import { AccountModalComponent } from './account-modal.component';

interface DebtorAccountHistory {
  account: DebtorAccount;
}

/** Asks from which account to pay. The first account is selected by default. */
@Component({
  selector: 'app-debtor-account',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountNumberPipe,
    CurrencyPipe,
    FooterComponent,
    HeaderComponent,
    KitCard,
    KitEmptyState,
    KitItem,
    KitSectionHeader,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    <app-header headerText="create-payment.views.debtor-account.header" />
    @if (selectedAccount(); as account) {
      <section>
        <kit-section-header [title]="'create-payment.views.debtor-account.debtor-account-label' | translate" />
        <kit-card>
          <kit-item
            selectable
            disclosure="arrow-more"
            data-testid="debtor-account-card"
            (click)="openDebtorAccountModal()"
          >
            <h3>{{ account.name }}</h3>
            <p>{{ account.accountNumber | accountNumber }}</p>
            @let balance = account.balance;
            <div slot="end">
              <span class="kit-amount">{{ balance.availableBalance | currency: account.currency }}</span>
              @if (balance.disposalAmount !== undefined && balance.disposalAmount !== balance.availableBalance) {
                <p>
                  {{
                    'create-payment.views.debtor-account.disposal'
                      | translate: { amount: balance.disposalAmount | currency: account.currency }
                  }}
                </p>
              }
            </div>
          </kit-item>
        </kit-card>
      </section>
      <p class="kit-text-sml">
        {{ 'create-payment.views.debtor-account.disclaimer' | translate }}
        <em>{{ 'create-payment.views.debtor-account.disclaimer-italic' | translate }}</em>
      </p>
      <app-footer [nextDisabled]="false" (nextClicked)="submitDebtorAccount(account)" />
    } @else {
      <kit-empty-state
        [title]="'create-payment.views.debtor-account.empty-state.title' | translate"
        [subtitle]="'create-payment.views.debtor-account.empty-state.subtitle' | translate"
      />
    }
  `,
})
export class DebtorAccountComponent {
  private readonly controller = stepController<DebtorAccountHistory>(() => this.getHistory());
  private readonly overlays = inject(Overlays);

  /**
   * Is read once, when the step is created. The modal gets this same list.
   */
  private readonly accounts = this.controller.getState(DEBTOR_ACCOUNTS);
  /**
   * An earlier choice wins over the first account. With an empty list `accounts[0]` is undefined,
   * and the last `??` turns it into the null that leads to the empty state.
   */
  protected readonly selectedAccount = signal(this.controller.history?.account ?? this.accounts[0] ?? null);

  protected openDebtorAccountModal(): void {
    // Each opening needs a new subject, because the modal completes it after a choice. If the
    // modal closes without a choice, nothing is emitted and the account stays.
    const accountSelected = new Subject<DebtorAccount>();
    this.controller.subscribe(accountSelected, (account) => this.selectedAccount.set(account));
    this.overlays.showModal({
      component: AccountModalComponent,
      componentProps: {
        accounts: this.accounts,
        initiallySelectedAccount: this.selectedAccount(),
        accountSelected,
      },
    });
  }

  protected submitDebtorAccount(account: DebtorAccount): void {
    // The payment amount step requires this state, so it must be produced before the step exits.
    this.controller.produceState(DEBTOR_ACCOUNT, account);
    this.controller.exit('FORWARD', this.getHistory());
  }

  private getHistory(): DebtorAccountHistory | undefined {
    const account = this.selectedAccount();
    // Keeps the whole account, not only its number, so the selection is restored without a search
    // in the list.
    return account ? { account } : undefined;
  }
}
