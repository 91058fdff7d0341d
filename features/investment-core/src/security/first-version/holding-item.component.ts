/*
 * Shows one custody account's holding as a selectable row, with the average purchase price if
 * there is one and the quantity at the end. The quantity and the text around it are derived from
 * the two required inputs, so the row follows its parent's data. A click hands the same holding
 * object back to the parent, which decides what happens next.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe } from '@tx-q7700/corvelle-sdk';
import { KitItem } from '@tx-q7700/kit';
import { AmountFormats } from '../../shell';
import type { SecurityHolding } from '../../gateway';
import { QUANTITY_TEXTS, quantityUnitOf } from '../details/quantity-unit';

/** The holding of the security in one custody account. */
@Component({
  selector: 'cx3-security-details-holding-item',
  imports: [AmountPipe, DecimalPipe, KitItem, TranslatePipe],
  template: `
    @let holding = securityHolding();
    <kit-item selectable disclosure="arrow-more" (click)="securityHoldingSelected.emit(holding)">
      <h3>{{ holding.name }}</h3>
      @if (holding.averagePurchasePrice; as price) {
        <p>
          {{
            'investment.securities.security-details.holding.avg-purchase-price'
              | translate: { price: price | amount: format }
          }}
        </p>
      }
      @if (text(); as text) {
        <data slot="end" class="kit-bold" [value]="quantity()">
          {{ text | translate: { amount: quantity() | number: '1.0-3' } }}
        </data>
      }
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HoldingItemComponent {
  readonly securityType = input.required<string>();
  readonly securityHolding = input.required<SecurityHolding>();
  readonly securityHoldingSelected = output<SecurityHolding>();

  protected readonly format = AmountFormats[0];
  /**
   * The amount takes precedence over the quantity. Because ?? keeps 0, an amount of 0 with a
   * quantity of 5 shows 0.
   */
  protected readonly quantity = computed(() => this.securityHolding().amount ?? this.securityHolding().quantity);
  /** Undefined if the quantity or the type of security is unknown. */
  protected readonly text = computed(() => {
    const unit = quantityUnitOf(this.securityType());
    // The check against undefined lets a quantity of 0 keep its text, where a plain truth test
    // would hide it. Without a unit, the template leaves out the whole element.
    return unit && this.quantity() !== undefined && QUANTITY_TEXTS[unit];
  });
}
