import { createAction, createFeatureSelector, createReducer, createSelector, on, props, union } from '@ngrx/store';
import type { GatewayError } from '../../core/contract';

export interface Currency {
  /** In upper case; "EU" is the euro area. */
  readonly countryCode: string;
  readonly countryName: string;
  readonly code: string;
  readonly name: string;
  /** Relative to a reference that is the same for the whole answer, so use only the ratio of two rates. */
  readonly meanRate?: number;
}

export interface Currencies {
  readonly currencies: readonly Currency[];
  /** The date of the rates. */
  readonly updated?: number;
  readonly disclaimer?: string;
}

/** One side of the converter: an amount and its currency. */
export interface CurrencySide {
  readonly amount: number | null;
  readonly currency: Currency;
}

/** Without `initialBaseAmount` this refreshes the rates and keeps what the customer has entered. */
export const loadCurrencies = createAction('[Currency] Load Currencies', props<{ initialBaseAmount?: number }>());
export const loadCurrenciesSuccess = createAction(
  '[Currency] Load Currencies Success',
  props<{ payload: Currencies & { readonly base: CurrencySide; readonly counter: CurrencySide } }>(),
);
export const loadCurrenciesFailure = createAction(
  '[Currency] Load Currencies Failure',
  props<{ error: GatewayError }>(),
);

/** The customer has typed an amount; an effect calculates the other one. */
export const baseAmountChanged = createAction('[Currency] Base Amount Changed', props<{ payload: number | null }>());
export const counterAmountChanged = createAction(
  '[Currency] Counter Amount Changed',
  props<{ payload: number | null }>(),
);
export const baseAmountCalculated = createAction(
  '[Currency] Base Amount Calculated',
  props<{ payload: number | null }>(),
);
export const counterAmountCalculated = createAction(
  '[Currency] Counter Amount Calculated',
  props<{ payload: number | null }>(),
);

/**
 * The customer has chosen a currency. An effect stores it on the device and dispatches `baseChanged` or
 * `counterChanged`.
 */
export const newBaseCurrencySelected = createAction(
  '[Currency] New Base Currency Selected',
  props<{ payload: Currency }>(),
);
export const newCounterCurrencySelected = createAction(
  '[Currency] New Counter Currency Selected',
  props<{ payload: Currency }>(),
);
export const baseChanged = createAction('[Currency] Base Currency Changed', props<{ payload: CurrencySide }>());
export const counterChanged = createAction('[Currency] Counter Currency Changed', props<{ payload: CurrencySide }>());

export const swapBaseAndCounter = createAction('[Currency] Swap Base And Counter');

export const all = union({
  loadCurrencies,
  loadCurrenciesSuccess,
  loadCurrenciesFailure,
  baseAmountChanged,
  counterAmountChanged,
  baseAmountCalculated,
  counterAmountCalculated,
  newBaseCurrencySelected,
  newCounterCurrencySelected,
  baseChanged,
  counterChanged,
});

interface CalculatorState extends Currencies {
  readonly base: CurrencySide;
  readonly counter: CurrencySide;
  readonly isLoading: boolean;
  readonly error: GatewayError | null;
}

const noSide: CurrencySide = {
  amount: null,
  currency: { countryCode: '', countryName: '', code: '', name: '', meanRate: 1 },
};
const initialState: CalculatorState = {
  currencies: [],
  base: noSide,
  counter: noSide,
  disclaimer: '',
  isLoading: false,
  error: null,
};

export const calculatorReducer = createReducer(
  initialState,
  on(loadCurrencies, (state, { initialBaseAmount }): CalculatorState => ({
    ...state,
    isLoading: initialBaseAmount !== undefined,
  })),
  on(loadCurrenciesSuccess, (state, { payload }): CalculatorState => {
    const { currencies, base, counter, updated, disclaimer } = payload;
    return { currencies, base, counter, updated, disclaimer, isLoading: false, error: null };
  }),
  on(loadCurrenciesFailure, (state, { error }): CalculatorState => ({ ...state, isLoading: false, error })),
  on(baseAmountChanged, baseAmountCalculated, (state, { payload }): CalculatorState => ({
    ...state,
    base: { ...state.base, amount: payload },
  })),
  on(counterAmountChanged, counterAmountCalculated, (state, { payload }): CalculatorState => ({
    ...state,
    counter: { ...state.counter, amount: payload },
  })),
  on(baseChanged, (state, { payload }): CalculatorState => ({ ...state, base: payload })),
  on(counterChanged, (state, { payload }): CalculatorState => ({ ...state, counter: payload })),
  on(swapBaseAndCounter, (state): CalculatorState => ({ ...state, base: state.counter, counter: state.base })),
);

export const currencyKey = 'currency';

const selectCalculator = createSelector(
  createFeatureSelector<{ readonly calculator: CalculatorState }>(currencyKey),
  ({ calculator }) => calculator,
);
export const getCurrencies = createSelector(selectCalculator, ({ currencies }) => currencies);
export const getBase = createSelector(selectCalculator, ({ base }) => base);
export const getCounter = createSelector(selectCalculator, ({ counter }) => counter);
export const getUpdated = createSelector(selectCalculator, ({ updated }) => updated);
export const getDisclaimer = createSelector(selectCalculator, ({ disclaimer }) => disclaimer);
export const isLoading = createSelector(selectCalculator, (state) => state.isLoading);
export const getError = createSelector(selectCalculator, ({ error }) => error);
