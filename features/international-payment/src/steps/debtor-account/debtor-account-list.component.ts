/*
 * Renders one selectable row per account and emits the account whose row is clicked. It keeps no
 * selection of its own: the mark follows `selectedDebtorAccount`, so the parent decides what a
 * click changes. Rows are tracked and compared by `publicId`, so a different object for the same
 * account still counts as selected.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AccountNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitCard, KitIcon, KitItem } from '@tx-q7700/kit';
import type { DebtorAccount } from '../../contract';
import { CurrencyPipe } from '../chrome';

/** The customer's accounts, each with its balance and the amount that he can spend. */
@Component({
  selector: 'app-debtor-account-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccountNumberPipe, CurrencyPipe, KitCard, KitIcon, KitItem, TranslatePipe],
  template: `
    <kit-card>
      @for (account of debtorAccountList(); track account.accountNumber.publicId) {
        @let isSelected = account.accountNumber.publicId === selectedDebtorAccount()?.accountNumber?.publicId;
        <kit-item
          selectable
          data-testid="debtor-account-list-item"
          [selected]="isSelected"
          (click)="accountSelected.emit(account)"
        >
          @if (isSelected) {
            <kit-icon slot="start" name="checkmark-selected" themeColor="primary" />
          }
          <h3>{{ account.name }}</h3>
          <p>{{ account.accountNumber | accountNumber }}</p>
          <div slot="end">
            <span class="kit-amount">{{ account.balance.availableBalance | currency: account.currency }}</span>
            @if (account.balance.disposalAmount !== undefined) {
              <p>
                {{
                  'create-payment.views.debtor-account.disposal'
                    | translate: { amount: account.balance.disposalAmount | currency: account.currency }
                }}
              </p>
            }
          </div>
        </kit-item>
      }
    </kit-card>
  `,
})
export class DebtorAccountListComponent {
  /**
   * An empty list gives an empty card, without a message.
   */
  readonly debtorAccountList = input<readonly DebtorAccount[]>([]);
  /**
   * With null, no row gets the checkmark.
   */
  readonly selectedDebtorAccount = input<DebtorAccount | null>(null);
  /**
   * Also emits when the selected row is clicked again, so a customer can confirm the current
   * account.
   */
  readonly accountSelected = output<DebtorAccount>();
}
