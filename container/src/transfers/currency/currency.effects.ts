import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { deviceStorage, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { catchError, EMPTY, map, of, switchMap, tap } from 'rxjs';
import { toGatewayError } from '../../core/contract';
import { CurrencyService } from './currency.service';
import * as store from './currency.store';

/** Converts between the two amounts, and stores the last chosen currencies on the device. */
@Injectable({ providedIn: 'root' })
export class CurrencyEffects {
  private readonly actions = inject(Actions);
  private readonly service = inject(CurrencyService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly base = this.store.selectSignal(store.getBase);
  private readonly counter = this.store.selectSignal(store.getCounter);

  readonly baseKey = 'currency.calculator.baseCurrency.countryCode';
  readonly counterKey = 'currency.calculator.counterCurrency.countryCode';

  readonly loadCurrencies$ = createEffect(() =>
    this.actions.pipe(
      ofType(store.loadCurrencies),
      switchMap(({ initialBaseAmount }) =>
        this.service.getCurrencies().pipe(
          map((answer) => this.start(answer, initialBaseAmount)),
          catchError((error: unknown) =>
            initialBaseAmount === undefined ? EMPTY : of(store.loadCurrenciesFailure({ error: toGatewayError(error) })),
          ),
        ),
      ),
    ),
  );

  readonly loadCurrenciesFailure$ = createEffect(
    () =>
      this.actions.pipe(
        ofType(store.loadCurrenciesFailure),
        tap(({ error }) => this.telemetry.trackError(new Error(JSON.stringify(error)))),
      ),
    { dispatch: false },
  );

  readonly baseAmountChanged$ = createEffect(() =>
    this.actions.pipe(
      ofType(store.baseAmountChanged),
      map(({ payload }) => {
        const { amount } = this.worth({ ...this.base(), amount: payload }, this.counter().currency);
        return store.counterAmountCalculated({ payload: amount });
      }),
    ),
  );

  readonly counterAmountChanged$ = createEffect(() =>
    this.actions.pipe(
      ofType(store.counterAmountChanged),
      map(({ payload }) => {
        const { amount } = this.worth({ ...this.counter(), amount: payload }, this.base().currency);
        return store.baseAmountCalculated({ payload: amount });
      }),
    ),
  );

  readonly newBaseCurrencySelected$ = createEffect(() =>
    this.actions.pipe(
      ofType(store.newBaseCurrencySelected),
      tap(({ payload }) => deviceStorage.setItem(this.baseKey, payload.countryCode)),
      map(({ payload }) => store.baseChanged({ payload: this.worth(this.counter(), payload) })),
    ),
  );

  readonly newCounterCurrencySelected$ = createEffect(() =>
    this.actions.pipe(
      ofType(store.newCounterCurrencySelected),
      tap(({ payload }) => deviceStorage.setItem(this.counterKey, payload.countryCode)),
      map(({ payload }) => store.counterChanged({ payload: this.worth(this.base(), payload) })),
    ),
  );

  /** Returns the currency stored under `key`, or the default one if none is stored or the bank no longer has it. */
  getCurrency(
    currencies: readonly store.Currency[],
    key: string,
    defaultCountryCode: string,
  ): store.Currency | undefined {
    const find = (code: string | null) => currencies.find(({ countryCode }) => countryCode === code);
    return find(deviceStorage.getItem(key)) ?? find(defaultCountryCode);
  }

  /** Returns the unrounded amount, or null if the amount or a rate is missing. */
  calculateCurrency(amount: number | null | undefined, fromRate?: number, toRate?: number): number | null {
    return amount && fromRate && toRate ? amount * (fromRate / toRate) : null;
  }

  private start(answer: store.Currencies, initialBaseAmount?: number) {
    const { currencies, updated, disclaimer } = answer;
    const isUnderWay = initialBaseAmount === undefined;
    const choose = ({ currency }: store.CurrencySide, key: string, defaultCountryCode: string) =>
      (isUnderWay && currencies.find(({ countryCode }) => countryCode === currency.countryCode)) ||
      this.getCurrency(currencies, key, defaultCountryCode);
    const baseCurrency = choose(this.base(), this.baseKey, 'EU');
    const counterCurrency = choose(this.counter(), this.counterKey, 'DK');
    if (!baseCurrency || !counterCurrency) {
      const detail = 'Base or counter currency is missing';
      return store.loadCurrenciesFailure({ error: { detail, messageId: '', status: 0 } });
    }
    const base = { amount: isUnderWay ? this.base().amount : initialBaseAmount, currency: baseCurrency };
    const counter = this.worth(base, counterCurrency);
    return store.loadCurrenciesSuccess({ payload: { currencies, base, counter, updated, disclaimer } });
  }

  /** Converts the other side's amount to `currency`. */
  private worth(other: store.CurrencySide, currency: store.Currency): store.CurrencySide {
    return { currency, amount: this.calculateCurrency(other.amount, other.currency.meanRate, currency.meanRate) };
  }
}
