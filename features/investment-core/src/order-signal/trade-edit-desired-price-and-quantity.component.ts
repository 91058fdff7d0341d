import { ChangeDetectionStrategy, Component, computed, input, output, viewChild } from '@angular/core';
import type { Amount } from '@tx-q7700/corvelle-sdk';
import { KitCard } from '@tx-q7700/kit';
import type { LimitTradeEntry, SecurityType, TradeFlowType, TradeType } from '../contract';
import { hasOwnPrice, SetDesiredPriceComponent, TradingAmountQuantityComponent } from '../order-form';

/** What an open order can be changed in. Each field reports once it is left, and only what is valid. */
@Component({
  selector: 'cx3-trade-edit-desired-price-and-quantity',
  imports: [KitCard, SetDesiredPriceComponent, TradingAmountQuantityComponent],
  template: `
    <kit-card hasPadding>
      <div class="fields">
        @if (hasOwnPrice(orderType())) {
          <cx3-set-desired-price
            [startPrice]="selectedPrice()"
            [trade]="limits()"
            [securityType]="securityType()"
            [flowType]="flowType()"
            [selectedDate]="selectedDate()"
            [showDateField]="showDateField()"
            (desiredPriceChange)="priceChange.emit($event)"
            (selectedDateChange)="selectDate.emit()"
            (fieldChange)="inputChange.emit()"
          />
        }
        <cx3-trading-amount-quantity
          [quantity]="selectedQuantity()"
          [securityType]="securityType()"
          [nominalFold]="nominalFold()"
          [holdingQuantity]="disposableHolding()"
          [flowType]="flowType()"
          (quantityChange)="quantityChange.emit($event.quantity)"
          (fieldChange)="inputChange.emit()"
        />
      </div>
    </kit-card>
  `,
  styleUrl: '../order-form/fields.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradeEditDesiredPriceAndQuantityComponent {
  readonly selectedPrice = input<number | null>();
  readonly selectedQuantity = input<number | null>();
  readonly selectedDate = input<Date | null>();
  readonly top = input<Amount>();
  readonly bottom = input<Amount>();
  /** The customer's own price may have as many decimals. */
  readonly latestPrice = input<number>();
  readonly securityType = input<SecurityType>();
  readonly nominalFold = input<number>();
  readonly disposableHolding = input<number>();
  readonly currencyCode = input<string>();
  readonly flowType = input<TradeFlowType>();
  readonly orderType = input<TradeType>('STOCK_EXCHANGE');
  readonly showDateField = input(true);

  readonly selectDate = output();
  readonly priceChange = output<number | null>();
  readonly quantityChange = output<number | null>();
  readonly inputChange = output();

  protected readonly limits = computed<LimitTradeEntry>(() => ({
    top: this.top(),
    bottom: this.bottom(),
    price: { amount: this.latestPrice() ?? 0, currencyCode: this.currencyCode() ?? '' },
  }));

  protected readonly hasOwnPrice = hasOwnPrice;
  private readonly price = viewChild(SetDesiredPriceComponent);
  private readonly quantity = viewChild.required(TradingAmountQuantityComponent);

  /** Tells whether both fields are right, and shows at once what is wrong. */
  validate(): boolean {
    const isPriceValid = this.price()?.validate() ?? true;
    return this.quantity().validate() && isPriceValid;
  }
}
