/*
 * Derives from five slices of the NgRx store what the order screen and the effects need to know
 * about an order. Small memoised selectors take single values out of a slice, so what builds on
 * them is computed again only when such a value changes. The chosen accounts are looked up by id
 * among the loaded ones. Setup, accounts and costs meet in selectTradeRequest, which stays null
 * until the order is complete, and selectCostsInput is made from that.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { CostsInput, TradeRequest, TradingAccount } from '../contract';
import type { TradingSignState } from '../order-flow/order-progress';
import { hasOwnPrice } from '../order-form/order-kind';
import { getParties, getPriceText, toCostsInput } from '../order-flow/order-terms';
import type {
  TradingAccountsState,
  TradingCostsState,
  TradingCustodyAccountsState,
  TradingSetupState,
} from './order.store';
import { accountsAdapter, custodyAccountsAdapter, idOf } from './order.store';

/**
 * The text must equal the key under which the reducer is registered. Otherwise the slice is
 * undefined, and the selectors that destructure it throw.
 */
export const selectTradingSetupState = createFeatureSelector<TradingSetupState>('tradingSetup');
export const selectTradingSignState = createFeatureSelector<TradingSignState>('tradingSign');
export const selectTradingCustodyAccountsState =
  createFeatureSelector<TradingCustodyAccountsState>('tradingCustodyAccounts');
export const selectTradingAccountsState = createFeatureSelector<TradingAccountsState>('tradingAccounts');
export const selectTradingCostsState = createFeatureSelector<TradingCostsState>('tradingCosts');

/** The bank's answer, unchanged. */
export const selectTradingSetup = createSelector(selectTradingSetupState, ({ data }) => data);
/**
 * Null before the setup is loaded, and also when the answer names no security. In both cases there
 * is no trade request.
 */
export const selectSelectedSecurity = createSelector(selectTradingSetup, (data) => data?.securityDetails ?? null);
export const selectPriceType = createSelector(selectTradingSetup, (data) => data?.priceType ?? null);
export const selectSecurityPrice = createSelector(selectTradingSetup, (data) => data?.securityPrice ?? null);

export const selectTradeFlowType = createSelector(selectTradingSetupState, ({ flowType }) => flowType);
export const selectSelectedTradeType = createSelector(selectTradingSetupState, ({ tradeType }) => tradeType);
export const selectSelectedTradePrice = createSelector(selectTradingSetupState, ({ price }) => price);
export const selectSelectedQuantity = createSelector(selectTradingSetupState, ({ quantity }) => quantity);
export const selectMinQuantity = createSelector(selectTradingSetupState, ({ minQuantity }) => minQuantity);
export const selectSelectedLimitDate = createSelector(selectTradingSetupState, ({ limitDate }) => limitDate);
export const selectSelectedStockExchangeType = createSelector(
  selectTradingSetupState,
  ({ stockExchangeType }) => stockExchangeType,
);

const custodyAccounts = custodyAccountsAdapter.getSelectors(selectTradingCustodyAccountsState);
export const selectAllTradingCustodyAccounts = custodyAccounts.selectAll;
export const selectCustodyAccountAccountIds = createSelector(
  selectTradingCustodyAccountsState,
  ({ accountIds }) => accountIds,
);
/** The custody account that the customer has selected, or else the bank's default. */
export const selectSelectedCustodyAccountId = createSelector(
  selectTradingCustodyAccountsState,
  selectTradingSetup,
  ({ selectedCustodyAccountId }, data) =>
    selectedCustodyAccountId ??
    data?.custodyAccounts.filter(({ defaultSelected }) => defaultSelected).map(idOf)[0] ??
    null,
);
/**
 * A selected id survives a reload, but the loaded accounts are replaced. If the new answer lacks
 * that account, the lookup gives null, and selectTradeRequest becomes null too.
 */
export const selectSelectedCustodyAccount = createSelector(
  custodyAccounts.selectEntities,
  selectSelectedCustodyAccountId,
  (entities, id) => (id && entities[id]) || null,
);
/**
 * Also 0 when no custody account is selected, so that readers needn't handle null.
 */
export const selectDisposableQuantity = createSelector(
  selectSelectedCustodyAccount,
  (account) => account?.disposableQuantity ?? 0,
);

const { selectEntities: selectAccountEntities } = accountsAdapter.getSelectors(selectTradingAccountsState);
/**
 * Needs no fallback to a default, unlike the custody account: the reducer has already written the
 * default cash account into selectedAccountId.
 */
export const selectSelectedTradingAccount = createSelector(
  selectTradingAccountsState,
  ({ entities, selectedAccountId }) => (selectedAccountId && entities[selectedAccountId]) || null,
);
/**
 * Keeps the order of the bank's answer and drops ids that have no loaded account. If accountIds is
 * { '7': ['1', '2'] } and custody account '7' is selected, the result is the accounts 1 and 2.
 * Without a custody account it is an empty list.
 */
export const selectTradingAccountsOfCustodyAccount = createSelector(
  selectCustodyAccountAccountIds,
  selectSelectedCustodyAccountId,
  selectAccountEntities,
  (accountIds, id, entities): TradingAccount[] =>
    ((id && accountIds[id]) || []).map((accountId) => entities[accountId]).filter((account) => account !== undefined),
);

export const selectTradingCosts = createSelector(selectTradingCostsState, ({ costs }) => costs);
export const selectTradingCostsLoading = createSelector(selectTradingCostsState, ({ loading }) => loading);
export const selectTradingCostsError = createSelector(selectTradingCostsState, ({ error }) => error);
/**
 * A failure counts as something to show, just like costs. Before the first request both are null,
 * so the result is false.
 */
export const selectShowTradingCosts = createSelector(
  selectTradingCostsState,
  ({ costs, error, loading }) => !loading && !!(costs || error),
);

/** The order with its present values. Null if a value is missing. */
export const selectTradeRequest = createSelector(
  selectTradingSetupState,
  selectSelectedSecurity,
  selectSelectedCustodyAccount,
  selectSelectedTradingAccount,
  selectTradingCosts,
  (setup, security, custodyAccount, account, costs): TradeRequest | null => {
    const { data, flowType, tradeType, quantity } = setup;
    // A quantity of 0 counts as missing, because the reducer stores 0 when the customer has
    // entered none.
    if (!security || !custodyAccount || !account || !flowType || !tradeType || !quantity) return null;
    // Only order types with a price of their own are held back by an empty price text. The others
    // go through without one.
    const price = getPriceText(setup.price);
    if (hasOwnPrice(tradeType) && !price) return null;
    return {
      buySell: flowType,
      ...getParties(security, custodyAccount, account),
      quantity,
      minQuantity: setup.minQuantity,
      price,
      limitOrderDate: setup.limitDate?.getTime(),
      orderType: tradeType,
      stockExchangeType: setup.stockExchangeType,
      priceType: data?.priceType,
      tradeCostAmount: costs?.orderDetails.netValue,
    };
  },
);

/**
 * The trade carries the net value of the costs but can be built without it; otherwise the first
 * costs could never be requested. The costs effect reads this selector only when a price and
 * quantity are stored, so the arrival of a net value starts no second request.
 */
export const selectCostsInput = createSelector(
  selectTradeRequest,
  (trade): CostsInput | null => trade && toCostsInput(trade),
);

export const selectRejectionMessages = createSelector(
  selectTradingSignState,
  ({ rejection }) => rejection?.messages ?? null,
);
export const selectNewPriceAccepted = createSelector(selectTradingSignState, (state) => state.newPriceAccepted);
export const selectInitiatedStep = createSelector(selectTradingSignState, (state) => state.initiatedStep);
export const selectTradingInProgress = createSelector(selectTradingSignState, (state) => state.tradingInProgress);
export const selectTradingCompleted = createSelector(selectTradingSignState, (state) => state.tradingCompleted);
