/*
 * Guides the customer through the price and the quantity of an order and collects the result in
 * one `data` object. Changes from the child fields pass through `update`, which merges them into
 * `data` and emits a copy. The customer's own price also goes into a signal, because the price per
 * unit for the quantity fields is computed from it. For order types with an own price, the parent
 * calls `validate` twice: the first valid call reveals the quantity fields, the next one checks
 * them. A change to another kind of order empties everything.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DOCUMENT,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { Store } from '@ngrx/store';
import { type Amount, FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { KitCard } from '@tx-q7700/kit';
import { take } from 'rxjs';
import {
  isBond,
  type LimitTradeEntry,
  type StockExchangeType,
  type TradeFlowType,
  type TradeType,
  type TradingAccount,
  TradingModalActions,
} from '../contract';
import { EnvironmentService } from '../shell';
import { hasLastDay, hasMinQuantity, hasOwnPrice } from './order-kind';
import { SetDesiredPriceComponent } from './set-desired-price.component';
import { type QuantityChange, TradingAmountQuantityComponent } from './trading-amount-quantity.component';

/** The customer's input. Empty and invalid fields are missing. */
interface AmountFlowsData {
  desiredPrice?: number | null;
  quantity?: number | null;
  amount?: number | null;
  minQuantity?: number;
}

/** The fields for the price and the quantity, depending on the order type. */
@Component({
  selector: 'cx3-amount-flows',
  imports: [KitCard, SetDesiredPriceComponent, TradingAmountQuantityComponent],
  host: { '(window:keyboardDidShow)': 'showFieldAboveKeyboard()' },
  template: `
    <kit-card hasPadding>
      <div class="fields">
        @if (hasOwnPrice()) {
          <cx3-set-desired-price
            [trade]="tradeType() === 'LIMIT' ? limitTrade() : stockExchangeTrade()"
            [flowType]="flowType()"
            [securityType]="securityType()"
            [selectedDate]="selectedTradeDate()"
            [showDateField]="hasLastDay(kind())"
            (desiredPriceChange)="updatePrice($event)"
            (selectedDateChange)="requestDate()"
            (fieldInFocus)="fieldInFocus.emit()"
            (fieldChange)="fieldChange.emit()"
          />
        }
        @if (!hasOwnPrice() || isPriceValid()) {
          <cx3-trading-amount-quantity
            [securityPrice]="price()"
            [minQuantity]="minQuantity()"
            [nominalFold]="nominalFold()"
            [securityType]="securityType()"
            [holdingQuantity]="holdingQuantity()"
            [quantity]="data.quantity ?? selectedQuantity()"
            [showOptionalField]="hasMinQuantity(kind())"
            [flowType]="flowType()"
            [selectedTradeType]="selectedTradeType()"
            [selectedTradingAccount]="selectedTradingAccount()"
            (quantityChange)="updateQuantity($event)"
            (fieldInFocus)="fieldInFocus.emit()"
            (fieldChange)="fieldChange.emit()"
          />
        }
      </div>
    </kit-card>
  `,
  styleUrl: './fields.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmountFlowsComponent {
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(EnvironmentService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly store = inject(Store);
  private readonly toggles = inject(FeatureTogglingService);

  readonly flowType = input<TradeFlowType | null>();
  readonly securityPrice = input<Amount | null>();
  readonly minQuantity = input<number>();
  readonly nominalFold = input<number>();
  readonly securityType = input<string>();
  readonly holdingQuantity = input<number>();
  readonly limitTrade = input<LimitTradeEntry>();
  readonly stockExchangeTrade = input<LimitTradeEntry>();
  readonly selectedTradeDate = input<Date | null>();
  readonly selectedQuantity = input<number>();
  readonly selectedTradeType = input<TradeType | null>();
  readonly selectedTradingAccount = input<TradingAccount | null>();
  readonly tradeType = input<TradeType | null>();
  readonly selectedStockExchangeType = input<StockExchangeType>();

  readonly valueChanges = output<AmountFlowsData>();
  readonly fieldInFocus = output();
  readonly fieldChange = output();
  readonly quantityFieldVisibilityChange = output<boolean>();
  readonly selectTradingDate = output();

  /**
   * Templates can reach class members but not imports, so the imported functions are repeated here
   * as fields.
   */
  protected readonly hasLastDay = hasLastDay;
  protected readonly hasMinQuantity = hasMinQuantity;
  protected readonly kind = computed(() => ({
    orderType: this.tradeType(),
    stockExchangeType: this.selectedStockExchangeType(),
  }));
  protected readonly hasOwnPrice = computed(() => hasOwnPrice(this.tradeType()));
  /**
   * Kept beside `data.desiredPrice` because `data` is a plain object: changing it would not make
   * `price` compute again.
   */
  private readonly desiredPrice = signal<number | null>(null);
  /** The price per unit: the customer's own price if he has entered one, otherwise the quoted price. */
  protected readonly price = computed(() => {
    const quoted = this.securityPrice();
    const own = this.desiredPrice();
    // An own price of 0 or null counts as not entered. Without a quoted price there is no currency
    // to copy, so the result stays empty even if the customer has entered a price.
    if (!quoted || !own || !this.hasOwnPrice()) return quoted;
    // The price of a bond is a percentage of its nominal value. An own price of 90 becomes 0.9 per
    // unit, so a quantity of 5 costs 4.50 instead of 450.
    return { ...quoted, amount: isBond(this.securityType()) ? own / 100 : own };
  });
  /** True after the customer has continued with a valid price. The fields for the quantity are shown only then. */
  protected readonly isPriceValid = signal(false);
  /**
   * Changed in place and never replaced. It outlives the quantity fields: if an invalid price
   * hides them, they get the earlier quantity back from here when they are shown again.
   */
  protected readonly data: AmountFlowsData = {};

  private readonly priceField = viewChild(SetDesiredPriceComponent);
  private readonly quantityFields = viewChild(TradingAmountQuantityComponent);

  constructor() {
    // Undefined until the effect has run once, so that the first kind of order doesn't count as a
    // change and trigger a reset.
    let previous: string | undefined;
    effect(() => {
      // Order types without an own price count as the same: when the exchange opens, one may replace the other while
      // the customer types.
      const kind = this.hasOwnPrice() ? `${this.tradeType()} ${this.selectedStockExchangeType()}` : '';
      // `resetFields` reads the view queries. Without `untracked`, the effect would depend on them
      // too and run again when fields appear or disappear. Going from LIMIT to STOCK_EXCHANGE
      // resets the fields, but from IMMEDIATE to MARKET both kinds are '' and the quantity stays.
      if (previous !== undefined && kind !== previous) untracked(() => this.resetFields());
      previous = kind;
    });
  }

  /**
   * Returns whether all fields are valid. If the price is valid but the quantity is not shown yet, shows it and returns
   * false.
   */
  validate(): boolean {
    // The price comes first, and an invalid price ends the check. When the price has just become
    // valid, the quantity fields are not rendered yet, so `validateQuantity` returns false and the
    // customer gets to fill them in.
    const isValid = this.hasOwnPrice() ? this.validatePrice() && this.validateQuantity() : this.validateQuantity();
    // The new or invalid field may be outside the visible part of the screen.
    if (!isValid)
      afterNextRender(() => this.host.scrollIntoView?.({ behavior: 'smooth', block: 'nearest' }), {
        injector: this.injector,
      });
    // Returned before the scrolling happens, which waits for the render that adds the new field or
    // the error message. The injector is passed because this method runs outside an injection
    // context.
    return isValid;
  }

  /**
   * Returns the live object, not a copy. A caller that keeps it sees later input and resets.
   */
  getCurrentData(): AmountFlowsData {
    return this.data;
  }

  /**
   * The child fields go first, because what they emit while being reset is written to `data`
   * through `update`. The assignment after them leaves `data` empty whatever they emitted, and
   * does not emit `valueChanges` itself.
   */
  resetFields(): void {
    this.priceField()?.resetField();
    this.quantityFields()?.resetFields();
    Object.assign(this.data, { desiredPrice: null, quantity: null, amount: null, minQuantity: undefined });
    this.isPriceValid.set(false);
  }

  /**
   * Properties that are missing in `change` keep their value, but a property that is present and
   * undefined overwrites the old one. Listeners get a copy, so they can't change `data` by
   * accident.
   */
  protected update(change: AmountFlowsData): void {
    Object.assign(this.data, change);
    this.valueChanges.emit({ ...this.data });
  }

  /**
   * The signal is set before the event goes out, so a listener that reacts at once already finds
   * the new price per unit.
   */
  protected updatePrice(desiredPrice: number | null): void {
    this.desiredPrice.set(desiredPrice);
    this.update({ desiredPrice });
  }

  /**
   * Passes `minQuantity` on even if it is undefined. That clears an earlier minimum: after a
   * minimum of 4, a change with just a quantity of 3 and its amount removes the 4.
   */
  protected updateQuantity({ quantity, amount, minQuantity }: QuantityChange): void {
    this.update({ quantity, amount, minQuantity });
  }

  /** One order screen keeps the date in the store, the other one in signals. */
  protected requestDate(): void {
    // `take(1)` makes one press ask for the date at most once. Otherwise a later change of the
    // toggle would ask again.
    this.toggles
      .isFeatureEnabled('cx3.trading-without-store.DEV')
      .pipe(take(1))
      .subscribe((isWithoutStore) => {
        if (isWithoutStore) this.selectTradingDate.emit();
        else this.store.dispatch(TradingModalActions.openTradingDateDrawer());
      });
  }

  /**
   * Runs on a window event, so the focused element may lie outside this component, or be missing.
   */
  protected showFieldAboveKeyboard(): void {
    if (this.environment.isPlatform('ios', 'android'))
      this.document.activeElement?.scrollIntoView({ behavior: 'smooth', block: 'start', inline: 'nearest' });
  }

  /**
   * Emits when the validity changes, not on each check. Entering 60 and then 90 with a lower limit
   * of 70 emits true once, and checking the 90 again emits nothing. A price field that isn't
   * rendered counts as invalid.
   */
  private validatePrice(): boolean {
    const isValid = this.priceField()?.validate() ?? false;
    if (isValid !== this.isPriceValid()) {
      this.isPriceValid.set(isValid);
      this.quantityFieldVisibilityChange.emit(isValid);
    }
    return isValid;
  }

  /**
   * False while the fields are not rendered, which is what stops `validate` on the step that
   * reveals them.
   */
  private validateQuantity(): boolean {
    return this.quantityFields()?.validate() ?? false;
  }
}
