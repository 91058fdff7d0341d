/*
 * Renders a price field and, if asked to, a read-only date field, and hands the checked price to
 * the parent. The start price is put into the form control before the first render and reported
 * after it. From then on, typing emits `fieldChange`, while leaving the field runs `report`, which
 * sends a valid price or null through `desiredPriceChange`. The parent calls `validate` before it
 * goes on and `resetField` to empty the price. The date is not stored here: a click asks the
 * parent to choose one, and the answer comes back through `selectedDate`.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  type OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountService, LongDatePipe } from '@tx-q7700/corvelle-sdk';
import { KitFormField, KitIcon, KitInput, KitNumber, LocaleNumberParser, LocaleNumberValidators } from '@tx-q7700/kit';
import { of } from 'rxjs';
import { isBond, type LimitTradeEntry, type TradeFlowType } from '../contract';
import { AmountFormats } from '../shell';
import { decimalsOf, firstError } from './fields';

/**
 * Looked up with the error that `validate` stores. An error without an entry still marks the field
 * as wrong, but shows no text.
 */
const ERRORS: Partial<Record<string, string>> = {
  notDecimalNumber: 'investment.trading.set-desired-price.errors.notDecimalNumber',
  required: 'investment.trading.set-desired-price.errors.required',
  tooHigh: 'investment.trading.set-desired-price.errors.tooHigh',
  tooLow: 'investment.trading.set-desired-price.errors.tooLow',
};
const DATE_LABELS = {
  BUY: 'investment.trading.set-desired-price.buy-date-label',
  SELL: 'investment.trading.set-desired-price.sell-date-label',
};

/**
 * The fields for the customer's own price and the last day of the order. Errors are shown only after `validate` has
 * been called.
 */
@Component({
  selector: 'cx3-set-desired-price',
  imports: [KitFormField, KitIcon, KitInput, KitNumber, LongDatePipe, ReactiveFormsModule, TranslatePipe],
  template: `
    <kit-form-field
      [label]="
        'investment.trading.set-desired-price.desired-price-label'
          | translate: { currency: trade()?.price?.currencyCode || trade()?.top?.currencyCode }
      "
      [hasError]="!!error()"
      [message]="message() ? (message() | translate: limits()) : ''"
    >
      <input
        #field
        kitInput
        kitNumber
        data-testid="desired-price"
        [decimals]="decimals()"
        [formControl]="price"
        (focus)="onFocus()"
        (blur)="report()"
      />
    </kit-form-field>
    @if (showDateField()) {
      <kit-form-field
        [label]="dateLabel() | translate"
        [hasError]="isDateMissing()"
        [message]="isDateMissing() ? ('investment.trading.set-desired-price.errors.no-date' | translate) : ''"
      >
        <input
          kitInput
          readonly
          aria-haspopup="dialog"
          data-testid="order-date"
          [placeholder]="'investment.trading.set-desired-price.choose-date' | translate"
          [value]="selectedDate() | longDate"
          (click)="selectedDateChange.emit()"
        />
        <kit-icon slot="suffix" name="calendar" />
      </kit-form-field>
    }
  `,
  styleUrl: './fields.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SetDesiredPriceComponent implements OnInit {
  private readonly amounts = inject(AmountService);
  private readonly parser = inject(LocaleNumberParser);
  private readonly rules = inject(LocaleNumberValidators);

  /** The initial value of the field. */
  readonly startPrice = input<number | null>();
  readonly trade = input<LimitTradeEntry>();
  readonly securityType = input<string>();
  readonly flowType = input<TradeFlowType | null>();
  readonly selectedDate = input<Date | null>();
  readonly showDateField = input(true);
  /** True while the customer must still choose a last day, or choose that there is none. */
  readonly needsDate = input(false);

  readonly desiredPriceChange = output<number | null>();
  readonly selectedDateChange = output();
  readonly fieldInFocus = output();
  readonly fieldChange = output();

  /**
   * At least two decimals, more if the current price or the start price has more. If `decimalsOf`
   * gives 4 for the trade's price and 0 for the start price, the result is 4. Both the input and
   * the limit checks use it.
   */
  protected readonly decimals = computed(() =>
    Math.max(2, decimalsOf(this.trade()?.price?.amount), decimalsOf(this.startPrice())),
  );
  /**
   * The names `bottom` and `top` are the parameters that the error texts receive, so they must
   * match the translations.
   */
  protected readonly limits = computed(() => {
    const [, format] = AmountFormats;
    const text = (limit: 'bottom' | 'top') => this.amounts.formatAmount(this.trade()?.[limit], format);
    return { bottom: text('bottom'), top: text('top') };
  });
  protected readonly error = signal('');
  protected readonly message = computed(() => ERRORS[this.error()]);
  /** True after the first call of `validate`. */
  private readonly isAsked = signal(false);
  /**
   * Stays false until `validate` has set `isAsked`, and whenever the date field is hidden, so a
   * hidden field cannot block the order.
   */
  protected readonly isDateMissing = computed(
    () => this.isAsked() && this.showDateField() && this.needsDate() && !this.selectedDate(),
  );
  protected readonly dateLabel = computed(() => DATE_LABELS[this.flowType() ?? 'BUY']);

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  /**
   * The price last sent to the parent. It starts as null, so a field that is empty from the start
   * emits nothing.
   */
  private reported: number | null = null;
  /**
   * Angular runs the async validators only once the sync ones pass, so an empty field is never
   * compared with the limits. The arrow functions read the signals on each run and therefore use
   * the current trade.
   */
  protected readonly price = new FormControl<number | null>(null, {
    // 0 is not valid: the bank would take it for an order without a price.
    validators: [({ value }) => (value ? null : { required: true }), this.rules.decimalNumber(false)],
    asyncValidators: [
      (price) => this.rules.lowerThan(this.limit('top'), this.decimals(), this.isLimited('top'))(price),
      (price) =>
        this.rules.higherThan(this.limit('bottom'), this.decimals(), undefined, this.isLimited('bottom'))(price),
    ],
  });

  constructor() {
    // The calls of `setValue` in this class pass `emitEvent: false`, so `fieldChange` tells of
    // input by the customer and not of a prefilled or cleared price.
    this.price.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.fieldChange.emit());
    // The input element exists only after the first render; reading `field` in the constructor
    // would throw.
    afterNextRender(() => this.report());
  }

  /**
   * Inputs have no values yet in the constructor, so the prefill happens here. It happens once: a
   * later change of `startPrice` does not replace what is in the field.
   */
  ngOnInit(): void {
    const price = this.startPrice();
    if (price) this.price.setValue(price, { emitEvent: false });
  }

  validate(): boolean {
    // The price limits of the exchange may have changed.
    this.price.updateValueAndValidity({ emitEvent: false });
    // A price that was accepted before may fail now. The parent then gets null before it sees the
    // result of `validate`.
    this.report();
    this.error.set(firstError(this.price));
    // Must come before the return: `isDateMissing` reads this signal, and while it is false a
    // missing day would pass as valid.
    this.isAsked.set(true);
    return this.price.valid && !this.isDateMissing();
  }

  /**
   * Null fails the required check, so `report` emits null unless null was the last value sent. The
   * error is cleared and not set again until the next `validate`.
   */
  resetField(): void {
    this.price.setValue(null, { emitEvent: false });
    this.error.set('');
    this.report();
  }

  protected onFocus(): void {
    this.error.set('');
    this.fieldInFocus.emit();
  }

  protected report(): void {
    const price = this.price.valid ? this.price.value : null;
    // Changes only the displayed text. Setting the element's value fires no input event, so the
    // control keeps its number. This comes before the comparison below so that an unchanged price,
    // typed in another form, is formatted again.
    if (price) this.field().nativeElement.value = this.parser.formatAsString(price, this.decimals());
    if (price === this.reported) return;
    this.reported = price;
    this.desiredPriceChange.emit(price);
  }

  /**
   * Falls back to 0 when there is no limit; `isLimited` gives false if the trade lacks that limit.
   * `of` emits as soon as it is subscribed to, so neither adds a delay to the validation.
   */
  private limit(name: 'top' | 'bottom') {
    return of(this.trade()?.[name]?.amount ?? 0);
  }

  /** Bonds have no price limits. */
  private isLimited(name: 'top' | 'bottom') {
    return of(!isBond(this.securityType()) && !!this.trade()?.[name]);
  }
}
