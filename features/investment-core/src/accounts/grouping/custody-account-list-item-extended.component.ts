/*
 * Shows a custody account as a pressable card: the simple row on top, then the cash if it belongs
 * to the account, then this year's return. The inner row is not selectable, because the card as a
 * whole is the target. There is no output for the selection, since the native click bubbles up to
 * the host element.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitItem } from '@tx-q7700/kit';
import { FormatAmountPipe } from '../../kit';
import type { CustodyAccount } from '../../gateway';
import { AccountListItemSimpleComponent } from './account-list-item-simple.component';
import { ReturnPercentageAndAmountComponent } from './return-percentage-and-amount.component';

/** A custody account with its cash and its return. The parent handles its `click` event. */
@Component({
  selector: 'cx3-custody-account-list-item-extended',
  imports: [
    AccountListItemSimpleComponent,
    FormatAmountPipe,
    KitCard,
    KitItem,
    ReturnPercentageAndAmountComponent,
    TranslatePipe,
  ],
  template: `
    <kit-card pressable>
      <cx3-account-list-item-simple [account]="account()" [selectable]="false" />
      @if (account().closedCircuit && account().cashValue) {
        <kit-item>
          {{ 'account-list-item-descriptions.cash-value' | translate }}
          <span slot="end" class="kit-amount">{{ account().cashValue | formatAmount }}</span>
        </kit-item>
      }
      <kit-item>
        {{ 'account-list-item-descriptions.performance-year-to-date' | translate }}
        <cx3-return-percentage-and-amount
          slot="end"
          [percentage]="account().returnThisYearPercentage"
          [amount]="account().returnThisYear"
        />
      </kit-item>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustodyAccountListItemExtendedComponent {
  /**
   * The cash row needs both a truthy `closedCircuit` and a `cashValue`. The return row is always
   * there, even without figures.
   */
  readonly account = input.required<CustodyAccount>();
}
