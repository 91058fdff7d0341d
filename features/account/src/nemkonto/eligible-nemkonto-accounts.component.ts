/*
 * Offers the eligible accounts as radio buttons and passes the choice to the parent, which hands
 * it back as the selected account. A single account without a current one adds a sentence that it
 * is the only choice. An empty list without a current account, or no list, gives the empty state
 * with the link to the register. With an empty list and a current account nothing is rendered
 * here, because the component for the current account then shows the text.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonRadio, IonRadioGroup } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitEmptyState, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import type { NemkontoAccount } from '../gateway';
import { NemkontoLinkComponent } from './nemkonto-link.component';

/**
 * The accounts that the customer can choose. The texts about a single account or none are only for customers without a
 * NemKonto.
 */
@Component({
  selector: 'app-eligible-nemkonto-accounts',
  imports: [
    AmountPipe,
    IonRadio,
    IonRadioGroup,
    KitCard,
    KitEmptyState,
    KitItem,
    KitSectionHeader,
    NemkontoLinkComponent,
    TranslatePipe,
  ],
  template: `
    @if (eligibleNemkontoAccounts(); as accounts) {
      @if (accounts.length) {
        @let title = 'account-nemkonto.change-nemkonto-section-header' | translate;
        <kit-section-header [title]="title" />
        <kit-card>
          <ion-radio-group
            data-testid="accounts"
            [attr.aria-label]="title"
            [value]="selectedAccount()"
            (ionChange)="selectNemkonto.emit($event.detail.value)"
          >
            @for (account of accounts; track account.publicId) {
              <kit-item>
                <ion-radio slot="start" [value]="account" />
                <h3>{{ account.name }}</h3>
                <span slot="end" class="kit-amount">{{ account.balance | amount: 'showForeignCurrency' }}</span>
              </kit-item>
            }
          </ion-radio-group>
        </kit-card>
      }
      @if (accounts.length === 1 && !currentNemkonto()) {
        <p class="kit-center kit-text-sml" data-testid="only-possible">
          {{ 'account-nemkonto.only-possible-nemkonto' | translate: { accountName: accounts[0]!.name } }}
        </p>
      }
    }
    @if (!eligibleNemkontoAccounts() || (eligibleNemkontoAccounts()!.length === 0 && !currentNemkonto())) {
      <kit-empty-state
        iconName="banknotes"
        [title]="'account-nemkonto.no-accounts.title' | translate"
        [subtitle]="'account-nemkonto.no-accounts.subtitle' | translate"
      >
        <app-nemkonto-link />
      </kit-empty-state>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EligibleNemkontoAccountsComponent {
  /**
   * Only its presence matters here: it suppresses the texts for one account and for an empty list.
   */
  readonly currentNemkonto = input<NemkontoAccount>();
  readonly eligibleNemkontoAccounts = input<readonly NemkontoAccount[]>();
  /**
   * Must be the same object as in the list, since ion-radio-group compares object values by
   * identity unless told otherwise. A copy with the same publicId would leave the radio buttons
   * unchecked.
   */
  readonly selectedAccount = input<NemkontoAccount>();
  /**
   * Emits the whole account, because each radio button has the account object as its value.
   */
  readonly selectNemkonto = output<NemkontoAccount>();
}
