/*
 * Collects the amount and currency of the payment and shows roughly what it costs in the currency
 * of the debtor's account. The form holds both values; a change of currency comes from a modal and
 * triggers a new check of the amount and a new settlement text. On submit, both values go into the
 * flow's state before the step exits. The input is also saved as history, forward and back, so
 * that the form can be filled again.
 */
import { TitleCasePipe, UpperCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, type ValidatorFn, Validators } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AmountService, flagOf } from '@tx-q7700/corvelle-sdk';
import {
  currencyDecimals,
  KitAvatar,
  KitCard,
  KitFormField,
  KitInput,
  KitItem,
  KitNumber,
  KitSectionHeader,
  Overlays,
  refusalTexts,
} from '@tx-q7700/kit';
import { map, merge, startWith, Subject } from 'rxjs';
import {
  AMOUNT,
  COUNTRY_CURRENCY,
  CURRENCIES,
  type Currency,
  CURRENCY_CODE,
  DEBTOR_ACCOUNT,
  FREQUENT_CURRENCIES,
} from '../../contract';
import { FocusDirective, FooterComponent, HeaderComponent, stepController } from '../chrome';
import { CurrencyModalComponent } from './currency-modal.component';

/**
 * What the step needs to restore its form. The country's currency is kept to detect, on return,
 * that the creditor's country now has a different one.
 */
interface AmountHistory {
  amount: number | null;
  currency: Currency | null;
  /** The currency of the creditor's country at that time. */
  countryCurrency: Currency | null;
}

const MOST = 99_999_999_999;
/**
 * A non-breaking space, so the message under the field is never an empty string.
 */
const NO_TEXT = '\u00a0';

/** Asks for the amount and the currency. The currency of the creditor's country is selected first. */
@Component({
  selector: 'app-payment-amount',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FocusDirective,
    FooterComponent,
    HeaderComponent,
    KitAvatar,
    KitCard,
    KitFormField,
    KitInput,
    KitItem,
    KitNumber,
    KitSectionHeader,
    ReactiveFormsModule,
    TitleCasePipe,
    TranslatePipe,
    UpperCasePipe,
  ],
  host: { class: 'kit-stack' },
  template: `
    <app-header headerText="create-payment.views.payment-amount.header" />
    <form class="kit-stack" [formGroup]="form">
      <kit-form-field
        [label]="'create-payment.views.payment-amount.amount-label' | translate"
        [hasError]="form.controls.amount.hasError('decimals')"
        [message]="form.controls.amount.hasError('decimals') ? refusals.decimals(0) : settlementAmount()"
      >
        <input
          kitInput
          kitNumber
          appFocus
          size="lg"
          data-testid="amount-input"
          formControlName="amount"
          [decimals]="decimals()"
          [max]="most"
          (blur)="onFocusOut()"
        />
        <span slot="suffix" data-testid="amount-currency">{{ selectedCurrency()?.code ?? '' | uppercase }}</span>
      </kit-form-field>
      <section>
        <kit-section-header [title]="'create-payment.views.payment-amount.currency-label' | translate" />
        <kit-card id="payment-currency">
          <kit-item selectable disclosure="arrow-more" data-testid="currency-card" (click)="openCurrencyModal()">
            @if (selectedCurrency(); as currency) {
              <kit-avatar slot="start" size="sm" stroke [imageSrc]="flagOf(currency.symbol)" />
            }
            @if (selectedCurrency(); as currency) {
              <h3>{{ currency.name | titlecase }}</h3>
              <p>{{ currency.code | uppercase }}</p>
            } @else {
              <h3>{{ 'create-payment.views.payment-amount.choose-currency-label' | translate }}</h3>
            }
          </kit-item>
        </kit-card>
      </section>
    </form>
    <app-footer
      [nextDisabled]="form.controls.amount.invalid || (form.invalid && 'payment-currency')"
      (nextClicked)="submitAmount(form)"
    />
  `,
})
export class PaymentAmountComponent {
  /**
   * The function runs when the customer goes back, not now, so it may use `form`, which is
   * initialised further down.
   */
  private readonly controller = stepController<AmountHistory>(() => this.getHistory());
  private readonly amounts = inject(AmountService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  protected readonly flagOf = flagOf;
  protected readonly most = MOST;
  private readonly currencies = this.controller.getState(CURRENCIES);
  private readonly countryCurrency = this.controller.getState(COUNTRY_CURRENCY);
  private readonly accountCurrency = this.controller.getState(DEBTOR_ACCOUNT).currency;

  protected readonly refusals = refusalTexts();
  /**
   * Fails if the amount has decimals but the currency has none. The customer may change the currency after he has typed
   * the amount.
   */
  private readonly validateDecimals: ValidatorFn = ({ value, parent }) =>
    Number.isInteger(value ?? 0) || currencyDecimals((parent?.get('currency')?.value as Currency | undefined)?.code)
      ? null
      : { decimals: true };
  /**
   * `initialCurrency` reads `controller` and `countryCurrency`, so those fields must stay above.
   * While the amount control is being built it has no parent yet, which is why the validator uses
   * `parent?.`.
   */
  protected readonly form = new FormGroup({
    amount: new FormControl(this.controller.history?.amount ?? null, [
      Validators.required,
      Validators.min(0.01),
      this.validateDecimals,
    ]),
    currency: new FormControl(this.initialCurrency(), Validators.required),
  });
  /**
   * `valueChanges` doesn't emit the current value on subscription, so the first one is given here.
   */
  protected readonly selectedCurrency = toSignal(this.form.controls.currency.valueChanges, {
    initialValue: this.form.controls.currency.value,
  });

  /**
   * Follows the chosen currency, so the input takes the new number of decimals as soon as the
   * currency changes.
   */
  protected readonly decimals = computed(() => currencyDecimals(this.selectedCurrency()?.code));

  private readonly focusOut = new Subject<void>();
  /**
   * The approximate amount in the currency of the customer's account. Updated when he leaves the field or changes the
   * currency.
   */
  protected readonly settlementAmount$ = merge(
    this.form.controls.amount.valueChanges.pipe(map(() => NO_TEXT)),
    merge(this.focusOut, this.form.controls.currency.valueChanges).pipe(
      startWith(null),
      map(() => this.settlementText()),
    ),
  );
  /**
   * `startWith` emits on subscription, so a restored amount has its settlement text from the
   * start. After that, typing blanks the text until the field is left or the currency changes, so
   * an outdated figure isn't shown beside a new amount.
   */
  protected readonly settlementAmount = toSignal(this.settlementAmount$, { initialValue: NO_TEXT });

  constructor() {
    // A control isn't checked again when its sibling changes: 10.50 stays valid after a switch to
    // a currency without decimals unless this runs. With `emitEvent` on, the amount's
    // `valueChanges` would fire and blank the settlement text just computed for the new currency.
    this.form.controls.currency.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.form.controls.amount.updateValueAndValidity({ emitEvent: false }));
  }

  protected onFocusOut(): void {
    this.focusOut.next();
  }

  protected openCurrencyModal(): void {
    // A new subject per opening, because the modal completes it after the choice. It is subscribed
    // to before the modal opens, since a `Subject` doesn't replay values to late subscribers.
    const currencySelected = new Subject<Currency>();
    this.controller.subscribe(currencySelected, (currency) => this.form.controls.currency.setValue(currency));
    this.overlays.showModal({
      component: CurrencyModalComponent,
      componentProps: {
        initiallySelectedCurrency: this.selectedCurrency(),
        currencies: this.currencies,
        frequentCurrencies: this.controller.getState(FREQUENT_CURRENCIES),
        currencySelected,
      },
    });
  }

  protected submitAmount({ value: { amount, currency } }: typeof this.form): void {
    // Narrows both types from null, and also stops an amount of 0.
    if (!amount || !currency) return;
    this.controller.produceState(AMOUNT, amount);
    this.controller.produceState(CURRENCY_CODE, currency.code);
    this.controller.exit('FORWARD', this.getHistory());
  }

  /** The currency that the customer chose earlier, unless he has changed the creditor's country since. */
  private initialCurrency(): Currency | null {
    const { history } = this.controller;
    // If the country's currency was USD and the customer chose EUR, EUR is kept as long as it is
    // still USD. If it is SEK now, the codes differ and SEK is selected. Two missing currencies
    // count as equal.
    return history && history.countryCurrency?.code === this.countryCurrency?.code
      ? history.currency
      : this.countryCurrency;
  }

  private settlementText(): string {
    // `getRawValue` reads the controls. `form.value` is not updated yet while a control emits its change.
    const { amount, currency } = this.form.getRawValue();
    const [from, to] = [currency && this.rateOf(currency.code), this.rateOf(this.accountCurrency)];
    // No text without an amount or a rate, or if no conversion is needed. `!to` also prevents a
    // division by zero.
    if (!amount || !from || !to || currency?.code === this.accountCurrency) return NO_TEXT;
    // Both rates must refer to the same base. With an amount of 100, a rate of 6 and an account
    // rate of 1.5, the result is 100 * 6 / 1.5 = 400.
    const settlement = { amount: (amount * from) / to, currencyCode: this.accountCurrency };
    return this.translate.instant('create-payment.views.payment-amount.settlement-amount', {
      amount: this.amounts.formatAmount(settlement, {
        showCurrencyCode: 'alwaysShowCurrency',
        currencyCodePosition: 'postfix',
      }),
    }) as string;
  }

  /**
   * Undefined if the list lacks the currency; the settlement text then stays blank.
   */
  private rateOf(code: string): number | undefined {
    return this.currencies.find((currency) => currency.code === code)?.rate;
  }

  private getHistory(): AmountHistory {
    const { amount, currency } = this.form.getRawValue();
    return { amount, currency, countryCurrency: this.countryCurrency };
  }
}
