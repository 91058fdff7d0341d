/*
 * Lets the customer change the exchange order type, price, last day and quantity of an open order.
 * The component keeps no copy of these values: they come in through inputs, go on to the child
 * fields, and each change leaves through an output for the parent to apply. The only state of its
 * own is whether a missing type is shown as an error. `validate()` asks all fields at once and
 * scrolls to the form if one of them isn't valid.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import type { Amount } from '@tx-q7700/corvelle-sdk';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitOption } from '@tx-q7700/kit';
import type { LimitTradeEntry, StockExchangeType, TradeFlowType } from '../contract';
import {
  hasLastDay,
  hasMinQuantity,
  type QuantityChange,
  SetDesiredPriceComponent,
  StockExchangeTypeComponent,
  TradingAmountQuantityComponent,
} from '../order-form';

/**
 * The values of an open order that can be changed. Each field emits when the customer leaves it, and only valid values.
 */
@Component({
  selector: 'cx3-trade-edit-desired-price-and-quantity',
  imports: [
    KitCard,
    KitOption,
    SetDesiredPriceComponent,
    StockExchangeTypeComponent,
    TradingAmountQuantityComponent,
    TranslatePipe,
  ],
  template: `
    <kit-card hasPadding>
      <div class="fields">
        <cx3-stock-exchange-type
          [selected]="selectedType()"
          [hasError]="isAsked() && !selectedType()"
          (selectedChange)="typeChange.emit($event); inputChange.emit()"
        />
        <cx3-set-desired-price
          [needsDate]="selectedDate() === undefined"
          [startPrice]="selectedPrice()"
          [trade]="limits()"
          [securityType]="securityType()"
          [flowType]="flowType()"
          [selectedDate]="selectedDate()"
          [showDateField]="hasLastDay(kind())"
          (desiredPriceChange)="priceChange.emit($event)"
          (selectedDateChange)="selectDate.emit()"
          (fieldChange)="inputChange.emit()"
        />
        @if (hasLastDay(kind())) {
          <kit-option
            data-testid="without-date"
            [checked]="selectedDate() === null"
            (checkedChange)="withoutDateChange.emit($event); inputChange.emit()"
          >
            {{ 'trade-edit.without-last-day' | translate }}
          </kit-option>
        }
        <cx3-trading-amount-quantity
          [quantity]="selectedQuantity()"
          [securityType]="securityType()"
          [nominalFold]="nominalFold()"
          [holdingQuantity]="disposableHolding()"
          [flowType]="flowType()"
          [showOptionalField]="hasMinQuantity(kind())"
          (quantityChange)="report($event)"
          (fieldChange)="inputChange.emit()"
        />
      </div>
    </kit-card>
  `,
  styleUrl: '../order-form/fields.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradeEditDesiredPriceAndQuantityComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly selectedType = input<StockExchangeType | null>();
  readonly selectedPrice = input<number | null>();
  readonly selectedQuantity = input<number | null>();
  /** Null if the order has no last day. */
  readonly selectedDate = input<Date | null>();
  readonly top = input<Amount>();
  readonly bottom = input<Amount>();
  /** The latest market price. The customer's own price can have as many decimals. */
  readonly latestPrice = input<number>();
  readonly securityType = input<string>();
  readonly nominalFold = input<number>();
  readonly disposableHolding = input<number>();
  readonly currencyCode = input<string>();
  readonly flowType = input<TradeFlowType>();

  readonly typeChange = output<StockExchangeType>();
  /**
   * Carries no date, because it only asks for one to be picked. A date shows here once it arrives
   * through `selectedDate`: undefined makes the price field ask for a date, and null ticks the
   * option without a last day.
   */
  readonly selectDate = output();
  readonly withoutDateChange = output<boolean>();
  readonly priceChange = output<number | null>();
  readonly quantityChange = output<number | null>();
  readonly minQuantityChange = output<number | null>();
  /**
   * Says that something was changed, but not what. For the type and the option without a last day,
   * the output with the value fires first, so a listener already has the new value when this one
   * arrives.
   */
  readonly inputChange = output();

  /**
   * Packs the separate inputs into the one object that the price field takes. Until the latest
   * price is known, its amount is 0.
   */
  protected readonly limits = computed<LimitTradeEntry>(() => ({
    top: this.top(),
    bottom: this.bottom(),
    price: { amount: this.latestPrice() ?? 0, currencyCode: this.currencyCode() ?? '' },
  }));
  /**
   * The order type is fixed here, so `selectedType` alone decides whether the last day and the
   * minimum quantity are shown.
   */
  protected readonly kind = computed(() => ({
    orderType: 'STOCK_EXCHANGE' as const,
    stockExchangeType: this.selectedType(),
  }));
  /**
   * False until the first `validate()`, so that a missing type isn't marked as an error before the
   * customer tries to continue.
   */
  protected readonly isAsked = signal(false);
  /**
   * A template can only call members of its component, and not imported functions.
   */
  protected readonly hasLastDay = hasLastDay;
  protected readonly hasMinQuantity = hasMinQuantity;
  /**
   * Required queries throw if they are read before the view exists, so `validate()` can only be
   * called after the first rendering.
   */
  private readonly price = viewChild.required(SetDesiredPriceComponent);
  private readonly quantity = viewChild.required(TradingAmountQuantityComponent);

  /** Shows all errors, and returns whether all fields are valid. */
  validate(): boolean {
    this.isAsked.set(true);
    // The array calls both `validate()` methods before `every` looks at the results. With `&&`, an
    // invalid price would skip the quantity, and its error would stay hidden.
    const isValid = [this.price().validate(), this.quantity().validate(), !!this.selectedType()].every(Boolean);
    // The invalid field may be outside the visible part of the screen.
    if (!isValid) this.host.scrollIntoView?.({ behavior: 'smooth', block: 'nearest' });
    return isValid;
  }

  /**
   * Splits one change into two outputs. If there is no minimum quantity, null is sent, so that an
   * earlier minimum doesn't stay: `{ quantity: 25 }` emits 25 and then null.
   */
  protected report({ quantity, minQuantity }: QuantityChange): void {
    this.quantityChange.emit(quantity);
    this.minQuantityChange.emit(minQuantity ?? null);
  }
}
