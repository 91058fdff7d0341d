/*
 * Turns a security and a direction into the finished texts of a price with its button. The
 * direction decides the price, its label, the button's text and its attention level, which is 1
 * for BUY and 2 otherwise. The label arrives asynchronously and is empty until then.
 */
import { AsyncPipe, DecimalPipe } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SecurityPriceLabelPipe, SecurityPricePipe } from '../../charts';
import type { TradeFlowType } from '../../contract';
import { MISSING, StripTagsPipe } from '../../kit';
import type { SecurityDetails } from '../../gateway';
import { PriceAndActionComponent } from './price-and-action.component';

/** The present price for a purchase or a sale, and the button to order. */
@Component({
  selector: 'cx3-security-trade-action',
  imports: [
    AsyncPipe,
    DecimalPipe,
    PriceAndActionComponent,
    SecurityPriceLabelPipe,
    SecurityPricePipe,
    StripTagsPipe,
    TranslatePipe,
  ],
  template: `
    @let direction = this.direction();
    @let price = security() | securityPrice: direction;
    <cx3-security-details-price-and-action
      [value]="price ? (price | number: '1.2-4') + ' ' + security().quote.currencyCode : missing"
      [description]="(security() | securityPriceLabel: direction | async | stripTags) ?? ''"
      [buttonText]="
        (direction === 'BUY'
          ? 'investment.securities.security-details.buy'
          : 'investment.securities.security-details.sell'
        ) | translate
      "
      [attentionLevel]="direction === 'BUY' ? 1 : 2"
      [disabled]="disabled()"
      (buttonClick)="trade.emit()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradeActionComponent {
  readonly security = input.required<SecurityDetails>();
  readonly direction = input.required<TradeFlowType>();
  readonly disabled = input(false, { transform: booleanAttribute });
  /**
   * Carries no value, since the parent has set both the security and the direction.
   */
  readonly trade = output();

  /**
   * Takes the place of price and currency if there is no price; a numeric price of 0 counts as
   * none too. In an English locale, 12.5 with the currency CHF reads 12.50 CHF.
   */
  protected readonly missing = MISSING;
}
