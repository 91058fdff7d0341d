import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  type OnInit,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { type Amount, AmountService } from '@tx-q7700/corvelle-sdk';
import {
  KitFormField,
  KitInput,
  KitNumber,
  LocaleNumberParser,
  LocaleNumberValidators,
  RoundingMode,
} from '@tx-q7700/kit';
import { of } from 'rxjs';
import { isBond, type TradeFlowType, type TradeType, type TradingAccount } from '../contract';
import { firstError } from './fields';
import { hasOwnPrice } from './order-kind';

/** The customer's input. An empty or invalid quantity is null. Without a minimum, `minQuantity` is missing. */
export interface QuantityChange {
  quantity: number | null;
  amount: number | null;
  minQuantity?: number;
}

const noErrors = { amount: '', quantity: '', minQuantity: '' };
/** Half an øre. The cost of a quantity is rounded, and the rounded amount must lead to the same quantity again. */
const ROUNDED_OFF = 0.005;

const QUANTITY_LABELS = {
  nom: 'investment.trading.trading-amount-quantity.quantity.label-nom',
  pcs: 'investment.trading.trading-amount-quantity.quantity.label-pcs',
};
const MIN_QUANTITY_LABELS = {
  nom: 'investment.trading.trading-amount-quantity.min-quantity.label-nom',
  pcs: 'investment.trading.trading-amount-quantity.min-quantity.label-pcs',
};
type Texts = Partial<Record<string, string>>;
const AMOUNT_ERRORS: Texts = {
  notDecimalNumber: 'investment.trading.trading-amount-quantity.amount.errors.notDecimalNumber',
  required: 'investment.trading.trading-amount-quantity.amount.errors.required',
  tooLow: 'investment.trading.trading-amount-quantity.amount.errors.tooLow',
};
const QUANTITY_ERRORS: Texts = {
  notDivisibleBy: 'investment.trading.trading-amount-quantity.quantity.errors.notDivisibleBy',
  notIntegerNumber: 'investment.trading.trading-amount-quantity.quantity.errors.notIntegerNumber',
  required: 'investment.trading.trading-amount-quantity.quantity.errors.required',
  tooHigh: 'investment.trading.trading-amount-quantity.quantity.errors.tooHigh',
  tooLow: 'investment.trading.trading-amount-quantity.quantity.errors.tooLow',
};
const MIN_QUANTITY_ERRORS: Texts = {
  notDivisibleBy: 'investment.trading.trading-amount-quantity.min-quantity.errors.notDivisibleBy',
  notIntegerNumber: 'investment.trading.trading-amount-quantity.min-quantity.errors.notIntegerNumber',
  tooHigh: 'investment.trading.trading-amount-quantity.min-quantity.errors.tooHigh',
  tooLow: 'investment.trading.trading-amount-quantity.min-quantity.errors.tooLow',
};

/**
 * Fields for the quantity and the amount, which are calculated from each other. Errors are shown only after `validate`
 * has been called.
 */
@Component({
  selector: 'cx3-trading-amount-quantity',
  imports: [KitFormField, KitInput, KitNumber, ReactiveFormsModule, TranslatePipe],
  templateUrl: './trading-amount-quantity.component.html',
  styleUrl: './fields.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingAmountQuantityComponent implements OnInit {
  private readonly amounts = inject(AmountService);
  private readonly parser = inject(LocaleNumberParser);
  private readonly rules = inject(LocaleNumberValidators);

  readonly securityPrice = input<Amount | null>();
  readonly minQuantity = input<number>();
  readonly nominalFold = input<number>();
  readonly securityType = input<string>();
  readonly holdingQuantity = input<number>();
  /** The initial value of the field. */
  readonly quantity = input<number | null>();
  readonly showOptionalField = input(false);
  readonly flowType = input<TradeFlowType | null>();
  readonly selectedTradeType = input<TradeType | null>();
  readonly selectedTradingAccount = input<TradingAccount | null>();

  readonly quantityChange = output<QuantityChange>();
  readonly fieldInFocus = output();
  readonly fieldChange = output();

  protected readonly unit = computed(() => (isBond(this.securityType()) ? 'nom' : 'pcs'));
  /** The price per unit in the currency of the account that pays. */
  protected readonly price = computed<Amount | null>(
    () => {
      const price = this.securityPrice();
      if (!price?.amount) return null;
      const { accountBalance, exchangeRate } = this.selectedTradingAccount() ?? {};
      return accountBalance && exchangeRate && accountBalance.currencyCode !== price.currencyCode
        ? { amount: price.amount * exchangeRate, currencyCode: accountBalance.currencyCode }
        : price;
    },
    { equal: (a, b) => a?.amount === b?.amount && a?.currencyCode === b?.currencyCode },
  );
  /** The price as the market quotes it. For a bond, this is the price of 100 units of nominal value. */
  private readonly quote = computed(() => {
    const price = this.securityPrice();
    const units = isBond(this.securityType()) ? 100 : 1;
    return price && { ...price, amount: this.parser.round(price.amount * units, 4) };
  });
  /** The quantity of a bond must be a multiple of this. */
  private readonly step = computed(() => (isBond(this.securityType()) && this.nominalFold()) || 1);
  private readonly smallest = computed(() => Math.max(this.minQuantity() ?? 0, this.step()));
  private readonly smallestAmount = computed(() => this.smallest() * (this.price()?.amount ?? 0));

  protected readonly amountField = new FormControl<number | null>(null, {
    validators: [(amount) => (this.price() ? Validators.required(amount) : null), this.rules.decimalNumber(false)],
    asyncValidators: (amount) => this.rules.higherThan(of(this.smallestAmount()), 2, RoundingMode.Floor)(amount),
  });
  protected readonly quantityField = new FormControl<number | null>(null, {
    validators: [Validators.required, this.rules.integerNumber(false)],
    asyncValidators: [
      (quantity) => this.rules.higherThan(of(this.smallest()))(quantity),
      (quantity) => this.rules.lowerThan(of(this.holdingQuantity() ?? 0), 4, of(this.isSale()))(quantity),
      (quantity) => this.rules.divisibleBy(of(this.step()))(quantity),
    ],
  });
  protected readonly minQuantityField = new FormControl<number | null>(null, {
    validators: this.rules.integerNumber(false),
    asyncValidators: [
      (least) => this.rules.higherThan(of(this.smallest()))(least),
      (least) => this.rules.lowerThan(of(this.quantityField.value ?? 0), 4, of(!!this.quantityField.value))(least),
      (least) => this.rules.divisibleBy(of(this.step()))(least),
    ],
  });
  private readonly fields = [this.amountField, this.quantityField, this.minQuantityField];

  private readonly reported = signal<QuantityChange>({ quantity: null, amount: null });
  protected readonly errors = signal(noErrors);
  protected readonly hasError = computed(() => !!this.errors().amount || !!this.errors().quantity);
  /** The error of the amount, or else a note that the amount is an estimate. */
  protected readonly amountText = computed(() => {
    if (this.hasError()) return AMOUNT_ERRORS[this.errors().amount];
    return hasOwnPrice(this.selectedTradeType())
      ? 'investment.trading.trading-amount-quantity.amount.estimate-own-price'
      : 'investment.trading.trading-amount-quantity.amount.estimate';
  });
  protected readonly quantityLabel = computed(() => QUANTITY_LABELS[this.unit()]);
  protected readonly quantityText = computed(() => QUANTITY_ERRORS[this.errors().quantity]);
  protected readonly minQuantityLabel = computed(() => MIN_QUANTITY_LABELS[this.unit()]);
  protected readonly minQuantityText = computed(() => MIN_QUANTITY_ERRORS[this.errors().minQuantity]);
  protected readonly values = computed(() => {
    const { amount, currencyCode = '' } = this.price() ?? {};
    const count = (value: number | null | undefined) => this.parser.formatAsString(value, { max: 4 });
    return {
      currency: currencyCode,
      price: this.amounts.formatAmount(this.quote(), 'alwaysShowCurrency', 'postfix', '1.2-4'),
      minAmount: amount
        ? this.amounts.formatAmount({ amount: this.smallestAmount(), currencyCode }, 'alwaysShowCurrency', 'postfix')
        : '',
      quantity: count(this.reported().quantity),
      holding: count(this.holdingQuantity()),
      step: count(this.step()),
      least: count(this.smallest()),
    };
  });

  /** Null if the customer has entered a quantity instead. The field itself shows the cost of the quantity. */
  private enteredAmount: number | null = null;
  private readonly amountInput = viewChild<ElementRef<HTMLInputElement>>('amountInput');

  constructor() {
    this.amountField.valueChanges.pipe(takeUntilDestroyed()).subscribe((amount) => {
      this.enteredAmount = amount;
      this.setQuantity();
      this.fieldChange.emit();
    });
    this.quantityField.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => {
      this.enteredAmount = null;
      this.minQuantityField.reset(null, { emitEvent: false });
      this.setAmount();
      this.fieldChange.emit();
    });
    this.minQuantityField.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.fieldChange.emit());
    let currency: string | undefined;
    // After a price change, keeps the value that the customer has entered, and calculates the other one again.
    afterRenderEffect(() => {
      const price = this.price();
      if (!price) return;
      // If the currency changes, keeps the quantity: the entered amount was in the earlier currency.
      const hasNewCurrency = price.currencyCode !== currency;
      currency = price.currencyCode;
      untracked(() => {
        if (hasNewCurrency) this.enteredAmount = null;
        if (this.enteredAmount !== null) this.setQuantity();
        // While the customer types an amount, it stays. It is rounded when he leaves the field.
        if (hasNewCurrency || !this.amountInput()?.nativeElement.matches(':focus')) this.setAmount();
      });
    });
  }

  ngOnInit(): void {
    const quantity = this.quantity();
    if (quantity) this.quantityField.setValue(quantity, { emitEvent: false });
  }

  validate(): boolean {
    if (this.quantityField.value) this.setAmount();
    // The limits depend on the account, the price and the quantity, which may have changed.
    for (const field of this.fields) field.updateValueAndValidity({ emitEvent: false });
    this.report();
    this.errors.set({
      amount: firstError(this.amountField),
      quantity: firstError(this.quantityField),
      minQuantity: this.showOptionalField() ? firstError(this.minQuantityField) : '',
    });
    return Object.values(this.errors()).every((error) => !error);
  }

  resetFields(): void {
    for (const field of this.fields) field.setValue(null, { emitEvent: false });
    this.enteredAmount = null;
    this.errors.set(noErrors);
    this.report();
  }

  protected onFocus(): void {
    this.errors.set(noErrors);
    this.fieldInFocus.emit();
  }

  protected report(): void {
    if (this.quantityField.valid && this.quantityField.value) this.setAmount();
    const quantity = this.quantityField.valid && this.amountField.valid ? this.quantityField.value : null;
    const least = this.showOptionalField() && this.minQuantityField.valid && quantity && this.minQuantityField.value;
    const minQuantity = least || undefined;
    const previous = this.reported();
    if (quantity === previous.quantity && minQuantity === previous.minQuantity) return;
    this.reported.set({ quantity, amount: this.amountField.value, ...(minQuantity && { minQuantity }) });
    this.quantityChange.emit(this.reported());
  }

  private isSale(): boolean {
    return this.flowType() === 'SELL' && this.holdingQuantity() !== undefined;
  }

  /** Fills in the largest quantity that the entered amount can pay for. */
  private setQuantity(): void {
    const price = this.price()?.amount;
    const amount = this.enteredAmount;
    if (!price) return;
    const steps = (value: number) => Math.floor(this.parser.round((value + ROUNDED_OFF) / price / this.step(), 6));
    this.quantityField.setValue(amount === null ? null : steps(amount) * this.step(), { emitEvent: false });
  }

  /** Fills in the cost of the quantity. An amount that is too small for one unit stays as entered. */
  private setAmount(): void {
    const price = this.price()?.amount;
    const quantity = this.quantityField.value;
    if (!price) return;
    const amount = quantity ? this.parser.round(quantity * price, 2) : (this.enteredAmount ?? quantity);
    this.amountField.setValue(amount, { emitEvent: false });
    const field = this.amountInput()?.nativeElement;
    if (field) field.value = this.parser.formatAsString(amount);
  }
}
