import { createReducer, on } from '@ngrx/store';
import { type Amount, isRefused } from '@tx-q7700/corvelle-sdk';
import {
  type TradeRejection,
  TradeSignActions,
  TradeValidationActions,
  type TradingInitiatedStep,
  TradingModalActions,
} from '../contract';

/** The progress of the order after the customer has sent it. */
export interface TradingSignState {
  contractId: string | null;
  rejection: TradeRejection | null;
  price: string | null;
  error: unknown;
  newPriceAccepted: boolean;
  initiatedStep: TradingInitiatedStep | null;
  tradingInProgress: boolean;
  tradingCompleted: boolean;
  /** True if the last answer was lost: the order may have been executed. */
  isOutcomeUnknown: boolean;
  /** The new price, if the price has changed and the customer has accepted it. */
  acceptedPrice: Amount | null;
}

const UNKNOWN: Amount = { amount: NaN, currencyCode: '' };

export const initialSign: TradingSignState = {
  contractId: null,
  rejection: null,
  price: null,
  error: null,
  newPriceAccepted: false,
  initiatedStep: null,
  tradingInProgress: false,
  tradingCompleted: false,
  isOutcomeUnknown: false,
  acceptedPrice: null,
};

const noAnswer = { contractId: null, rejection: null, price: null, error: null };

export const tradingSignReducer = createReducer(
  initialSign,
  on(TradingModalActions.openTradingModal, () => initialSign),
  on(TradeValidationActions.validateAndPrepareTradingRequest, (): TradingSignState => ({
    ...initialSign,
    initiatedStep: 'VALIDATE',
    tradingInProgress: true,
  })),
  // Keeps `newPriceAccepted`, which is part of this request.
  on(TradeValidationActions.prepareTradingRequest, (state): TradingSignState => ({
    ...state,
    ...noAnswer,
    initiatedStep: 'PREPARE',
  })),
  on(
    TradeValidationActions.validateAndPrepareTradingResponse,
    TradeValidationActions.prepareTradingResponse,
    (state, { response }) => ({ ...state, ...noAnswer, contractId: response.contractId, newPriceAccepted: false }),
  ),
  on(
    TradeValidationActions.validateAndPrepareTradingFailed,
    TradeValidationActions.prepareTradingFailed,
    (state, { error }) => ({ ...state, ...noAnswer, error, newPriceAccepted: false, tradingInProgress: false }),
  ),
  on(TradeValidationActions.validateAndPrepareTradingRejected, (state, { rejection, price }) => ({
    ...state,
    ...noAnswer,
    rejection,
    price,
    newPriceAccepted: false,
  })),
  // Keeps `contractId`: if the customer accepts, the same contract is executed again.
  on(TradeSignActions.tradingExecuteRejected, (state, { rejection, price }) => ({
    ...state,
    rejection,
    price,
    error: null,
    newPriceAccepted: false,
  })),
  on(TradeValidationActions.newPriceAccepted, (state) => ({
    ...state,
    newPriceAccepted: true,
    // If the bank mentions the new price only in its text, the price is unknown. The old price would be wrong.
    acceptedPrice: state.rejection?.messages.find(({ priceChanged }) => priceChanged)?.price ?? UNKNOWN,
  })),
  on(
    TradeSignActions.tradingSignCompleted,
    TradeSignActions.tradingSignNewPriceAccepted,
    (state): TradingSignState => ({ ...state, initiatedStep: 'EXECUTE' }),
  ),
  on(
    TradeValidationActions.rejected,
    TradeValidationActions.warningsNotAccepted,
    TradeSignActions.tradingSignCancelled,
    TradeSignActions.tradingSignFailed,
    TradeSignActions.tradingSignUnavailable,
    () => initialSign,
  ),
  on(TradeSignActions.tradingExecuteFailed, ({ acceptedPrice }, { error }) =>
    isRefused(error) ? initialSign : { ...initialSign, acceptedPrice, isOutcomeUnknown: true },
  ),
  on(TradeSignActions.tradingExecuteCompleted, ({ acceptedPrice }) => ({
    ...initialSign,
    acceptedPrice,
    tradingCompleted: true,
  })),
);

/** True if the order to change no longer exists, because it has been traded or deleted. */
export const isGone = (error: unknown): boolean =>
  [404, 410].includes((error as { status?: number } | null)?.status ?? 0);
