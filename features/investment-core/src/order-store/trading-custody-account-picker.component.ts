/*
 * Renders one row for each custody account it is given and closes its modal with the account of
 * the clicked row. It keeps no state of its own: the accounts, the present choice and the security
 * all come in as inputs. The row of the present choice gets a checkmark and ignores clicks, so a
 * click can't close the modal with the account that is already selected.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitIcon, KitItem, KitTitle, ModalRef } from '@tx-q7700/kit';
import type { TradedSecurity, TradingCustodyAccount } from '../contract';
import { CustodyAccountValueComponent } from '../order-form';

/** Lets the customer choose the custody account of an order. The account is the drawer's result. */
@Component({
  selector: 'cx3-trading-custody-account-picker',
  imports: [CustodyAccountValueComponent, KitCard, KitIcon, KitItem, KitTitle, TranslatePipe],
  template: `
    <kit-title>{{ 'investment.trading.account-picker.choose-custody-account' | translate }}</kit-title>
    <kit-card>
      @for (account of custodyAccounts(); track account.accountIdentifier.publicId) {
        @let isSelected = account.accountIdentifier.publicId === selectedCustodyAccount()?.accountIdentifier?.publicId;
        <kit-item [selectable]="!isSelected" [selected]="isSelected" (click)="isSelected || modal.close(account)">
          @if (isSelected) {
            <kit-icon slot="start" name="checkmark-selected" themeColor="primary" />
          }
          <h3 [class.kit-bold]="isSelected">{{ account.accountName }}</h3>
          <p>{{ account.accountOwnerName }}</p>
          <cx3-custody-account-value slot="end" [account]="account" [security]="security()" [selected]="isSelected" />
        </kit-item>
      }
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingCustodyAccountPickerComponent {
  protected readonly modal = inject<ModalRef<TradingCustodyAccount>>(ModalRef);

  readonly custodyAccounts = input<readonly TradingCustodyAccount[]>([]);
  /**
   * Matched by `publicId` and not by reference, so an equal account from another object still
   * marks its row. While it is null or unset, no row is marked.
   */
  readonly selectedCustodyAccount = input<TradingCustodyAccount | null>();
  readonly security = input<TradedSecurity | null>();
}
