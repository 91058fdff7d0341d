import { createReducer, on } from '@ngrx/store';
import { type Amount, isRefused } from '@tx-q7700/corvelle-sdk';
import {
  type TradeRejection,
  TradeSignActions,
  TradeValidationActions,
  type TradingInitiatedStep,
  TradingModalActions,
} from '../contract';

/** How far the order has come after the customer's last press. */
export interface TradingSignState {
  contractId: string | null;
  rejection: TradeRejection | null;
  price: string | null;
  error: unknown;
  newPriceAccepted: boolean;
  initiatedStep: TradingInitiatedStep | null;
  tradingInProgress: boolean;
  tradingCompleted: boolean;
  /** The order may have been carried out: its last answer got lost. */
  isOutcomeUnknown: boolean;
  /** The price that the customer accepted in place of the one that he entered the order with. */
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
  // The customer's yes to a new price goes out with this request.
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
  // The contract stays: it is executed again once the customer accepts.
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
    // A price that only the bank's own words tell is not the one that the order was entered with.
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

/** The open order that was to be changed: traded or deleted meanwhile. */
export const isGone = (error: unknown): boolean =>
  [404, 410].includes((error as { status?: number } | null)?.status ?? 0);
