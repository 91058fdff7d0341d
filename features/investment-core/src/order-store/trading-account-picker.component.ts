/*
 * Lists cash accounts in a drawer and closes it with the one that is clicked. The selected account
 * is marked by comparing public ids, and a click on it does nothing, so the drawer stays open. The
 * choice isn't stored here: it goes to whoever opened the drawer.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitIcon, KitItem, KitTitle, ModalRef } from '@tx-q7700/kit';
import type { TradedSecurity, TradingAccount } from '../contract';
import { TradingAccountValueComponent } from '../order-form';

/** Lets the customer choose the cash account of an order. The account is the drawer's result. */
@Component({
  selector: 'cx3-trading-account-picker',
  imports: [KitCard, KitIcon, KitItem, KitTitle, TradingAccountValueComponent, TranslatePipe],
  template: `
    <kit-title>{{ 'investment.trading.account-picker.choose-account' | translate }}</kit-title>
    <kit-card>
      @for (account of accounts(); track account.accountIdentifier.publicId) {
        @let isSelected = account.accountIdentifier.publicId === selectedAccount()?.accountIdentifier?.publicId;
        <kit-item [selectable]="!isSelected" [selected]="isSelected" (click)="isSelected || modal.close(account)">
          @if (isSelected) {
            <kit-icon slot="start" name="checkmark-selected" themeColor="primary" />
          }
          <h3 [class.kit-bold]="isSelected">{{ account.accountName }}</h3>
          <p>{{ account.accountOwnerName }}</p>
          <cx3-trading-account-value slot="end" [account]="account" [selected]="isSelected" />
        </kit-item>
      }
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingAccountPickerComponent {
  /**
   * The type argument is what close hands over, here the whole account and not its id.
   */
  protected readonly modal = inject<ModalRef<TradingAccount>>(ModalRef);

  /**
   * An empty list leaves only the title and an empty card.
   */
  readonly accounts = input<readonly TradingAccount[]>([]);
  /**
   * With null or undefined no row is marked, and each account can be chosen.
   */
  readonly selectedAccount = input<TradingAccount | null>();
  readonly security = input<TradedSecurity | null>();
}
