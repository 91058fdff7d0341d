/*
 * Shows one holding as a card that can be pressed: the simple row at the top, then the average
 * purchase price with the quantity, then the return so far this year. The simple row is told not
 * to be selectable, because the whole card is the target of the press. If the holding has no
 * average purchase price, that line is left out together with the quantity, while the line with
 * the return stays. The component has no outputs of its own.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitItem } from '@tx-q7700/kit';
import { FormatAmountPipe } from '../../kit';
import type { SecurityInHolding } from '../../gateway';
import { HoldingQuantityComponent } from './holding-quantity.component';
import { ReturnPercentageAndAmountComponent } from './return-percentage-and-amount.component';
import { SecuritiesInHoldingListItemSimpleComponent } from './securities-in-holding-list-item-simple.component';

/** A holding with its purchase price and this year's return. The parent handles its `click` event. */
@Component({
  selector: 'cx3-securities-in-holding-list-item-extended',
  imports: [
    FormatAmountPipe,
    HoldingQuantityComponent,
    KitCard,
    KitItem,
    ReturnPercentageAndAmountComponent,
    SecuritiesInHoldingListItemSimpleComponent,
    TranslatePipe,
  ],
  template: `
    <kit-card pressable>
      <cx3-securities-in-holding-list-item-simple [security]="security()" [selectable]="false" />
      @if (security().totalAveragePurchasePrice; as price) {
        <kit-item>
          {{ 'security-holding-list-item-descriptions.average-acquisition-cost' | translate }}
          <p><cx3-holding-quantity [security]="security()" [securityType]="securityType()" /></p>
          <span slot="end" class="kit-amount">{{ price | formatAmount: 'showDecimals' : 'showCurrencySuffix' }}</span>
        </kit-item>
      }
      <kit-item>
        {{ 'security-holding-list-item-descriptions.performance-year-to-date' | translate }}
        <cx3-return-percentage-and-amount
          slot="end"
          [percentage]="security().returnThisYearPercentage"
          [amount]="security().returnThisYear"
        />
      </kit-item>
    </kit-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecuritiesInHoldingListItemExtendedComponent {
  /**
   * Required, so the template can read its fields without a check. Angular throws an error if a
   * parent leaves it out.
   */
  readonly security = input.required<SecurityInHolding>();
  /** The type of the group. The quantity of bonds is shown as nominal value. */
  readonly securityType = input<string>();
}
