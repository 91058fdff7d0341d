/*
 * Defines the NgRx actions by which an order moves from opening the screen, through the choice of
 * accounts, price and costs, to validation, signing and execution. The creators only build plain
 * objects with a type and a payload; loading, state changes and alerts are up to the reducers and
 * effects that listen. Requests and their outcomes are separate actions, so a listener can tell an
 * answer from a technical failure. NgRx matches actions by their type text, so each text must stay
 * unique.
 */
import type { Amount } from '@tx-q7700/corvelle-sdk';
import { createAction, props } from '@ngrx/store';
import type {
  CostsInput,
  OrderAnswer,
  StockExchangeType,
  TradeCosts,
  TradeFlowType,
  TradeRejection,
  TradeType,
  TradingAccount,
  TradingCustodyAccount,
  TradingSetupResponse,
} from './trading';

/**
 * Only `openTradingModal` has a payload, the security and the direction of the trade. The drawer
 * actions say nothing about the present choice, so their handlers must find it elsewhere, for
 * instance in the store.
 */
export const TradingModalActions = {
  /** Loads what the order needs, then opens the order screen. */
  openTradingModal: createAction(
    '[Investment/Trading] Open Trading Modal',
    props<{ securityId: string; flowType: TradeFlowType }>(),
  ),
  closedTradingModal: createAction('[Investment/Trading] Closed Trading Modal'),
  tradingModalOpened: createAction('[Investment/Trading] Trading Modal Opened'),
  openTradingCustodyAccountDrawer: createAction('[Investment/CustodyAccount] Open Custody Accounts Select Drawer'),
  openTradingAccountDrawer: createAction('[Investment/Account] Open Accounts Select Drawer'),
  openTradingDateDrawer: createAction('[Investment/Trading] Open Date Select Drawer'),
};

/**
 * Carries the whole account and not just its id, so the balance and the exchange rate arrive
 * together with the choice.
 */
export const TradingAccountActions = {
  setSelectedAccount: createAction(
    '[Investment/Trading] Set Selected Account',
    props<{ tradingAccount: TradingAccount }>(),
  ),
};

/**
 * A custody account brings its own `accounts` and `disposableQuantity`. After a switch, the cash
 * account chosen before may not be among the new `accounts`.
 */
export const TradingCustodyAccountActions = {
  setSelectedCustodyAccount: createAction(
    '[Investment/Trading] Set Selected Custody Account',
    props<{ tradingCustodyAccount: TradingCustodyAccount }>(),
  ),
};

/**
 * Leaves out `showAcceptTradingAgreement`, so listeners to the setup actions can't read that flag
 * from them. `message` stays optional and may also be null.
 */
type SetupAnswer = Pick<TradingSetupResponse, 'data' | 'message'>;

/**
 * The first load and a reload have the same payload but different actions, so a reducer can treat
 * them differently. Price, quantity and date are optional: an action without them says that there
 * is no value. `setSelectedTradePriceAndQuantity` passes three values in one action, so that no
 * state in between pairs a new price with an old quantity.
 */
export const TradingSetupActions = {
  retrieveTradingSetupResponse: createAction(
    '[Investment/Trading] Retrieve Trading Setup Response',
    props<SetupAnswer>(),
  ),
  retrieveTradingSetupFailed: createAction(
    '[Investment/Trading] Retrieve Trading Setup Failed',
    props<{ error: unknown }>(),
  ),
  setSelectedTradeType: createAction('[Investment/Trading] Set Selected Trade Type', props<{ tradeType: TradeType }>()),
  setSelectedTradePriceAndQuantity: createAction(
    '[Investment/Trading] Set Selected Price, Quantity And MinQuantity',
    props<{ price?: Amount; quantity?: number; minQuantity?: number }>(),
  ),
  setSelectedTradePrice: createAction('[Investment/Trading] Set Selected Trade Price', props<{ price?: Amount }>()),
  setSelectedTradeDate: createAction('[Investment/Trading] Set Selected Limit Date', props<{ date?: Date }>()),
  setSelectedStockExchangeType: createAction(
    '[Investment/Trading] Set Selected Stock Exchange Type',
    props<{ stockExchangeType: StockExchangeType }>(),
  ),
  reload: createAction('[Investment/Trading] Reload Trading Setup'),
  reloadResponse: createAction('[Investment/Trading] Reload Trading Setup Response', props<SetupAnswer>()),
  reloadFailed: createAction('[Investment/Trading] Reload Trading Setup Failed', props<{ error: unknown }>()),
};

/**
 * A response may hold null, which means an answer without costs and is not the same as
 * `getCostsFailed`. The response doesn't repeat its `CostsInput`, so matching it to the latest
 * request is up to the code that sends the request.
 */
export const TradingCostsActions = {
  resetCosts: createAction('[Investment/Trading] Costs Reset'),
  getCostsRequest: createAction('[Investment/Trading] Costs Request', props<{ costsInput: CostsInput }>()),
  getCostsResponse: createAction('[Investment/Trading] Costs Response', props<{ costs: TradeCosts | null }>()),
  getCostsFailed: createAction('[Investment/Trading] Costs Response Failed', props<{ error: unknown }>()),
  openCostsDetailsDrawer: createAction('[Investment/Trading] Open Costs Details Modal'),
};

/**
 * Validation can end in three ways: an answer to sign, a rejection with the bank's reasons, or a
 * failure of unknown shape. Preparation alone has no rejected action. The price alert needs
 * `securityType` because the same numbers mean different amounts: 10,000 at a price of 98.5 is
 * 985,000 for shares, but 9,850 for a bond, whose price is a percentage of the nominal value.
 */
export const TradeValidationActions = {
  validateAndPrepareTradingRequest: createAction('[Investment/Trading] Validate and Prepare trading request'),
  validateAndPrepareTradingResponse: createAction(
    '[Investment/Trading] Validate and Prepare trading response',
    props<{ response: OrderAnswer }>(),
  ),
  validateAndPrepareTradingRejected: createAction(
    '[Investment/Trading] Validate and Prepare trading rejected',
    props<{ rejection: TradeRejection; price: string }>(),
  ),
  validateAndPrepareTradingFailed: createAction(
    '[Investment/Trading] Validate and Prepare trading failed',
    props<{ error: unknown }>(),
  ),
  prepareTradingRequest: createAction('[Investment/Trading] Prepare trading request'),
  prepareTradingResponse: createAction(
    '[Investment/Trading] Prepare trading response',
    props<{ response: OrderAnswer }>(),
  ),
  prepareTradingFailed: createAction('[Investment/Trading] Prepare trading failed', props<{ error: unknown }>()),
  showPriceChangedAlert: createAction(
    '[Investment/Trading] Show price changed alert',
    props<{ oldPrice: Amount; newPrice: Amount; quantity: number; securityType: string }>(),
  ),
  showWarningMessagesAlert: createAction('[Investment/Trading] Show warning messages alert'),
  showRejectionMessagesAlert: createAction('[Investment/Trading] Show rejection messages alert'),
  newPriceAccepted: createAction('[Investment/Trading] New price accepted'),
  warningsNotAccepted: createAction('[Investment/Trading] Warnings not accepted'),
  rejected: createAction('[Investment/Trading] Trading rejected'),
};

/**
 * Signing and execution report their results separately, so a completed signature doesn't yet mean
 * an executed trade. A signing error has both a code and a message, while each field of an
 * execution error is optional, so a handler must cope with an empty object.
 */
export const TradeSignActions = {
  tradingSignCompleted: createAction('[Investment/Trading] Trade sign completed'),
  tradingSignFailed: createAction(
    '[Investment/Trading] Trade Sign failed',
    props<{ signError: { errorCode: number; errorMessage: string } }>(),
  ),
  tradingSignCancelled: createAction('[Investment/Trading] Trade Sign cancelled'),
  tradingSignUnavailable: createAction('[Investment/Trading] Trade Sign unavailable'),
  tradingSignNewPriceAccepted: createAction('[Investment/Trading] Sign New price accepted'),
  tradingExecuteCompleted: createAction('[Investment/Trading] Trade execute completed with no warnings'),
  tradingExecuteFailed: createAction(
    '[Investment/Trading] Trade execution failed',
    props<{ error: { status?: number; messageId?: string; detail?: string } }>(),
  ),
  tradingExecuteRejected: createAction(
    '[Investment/Trading] Trade execution rejected',
    props<{ rejection: TradeRejection; price: string; securityType: string }>(),
  ),
};
