/*
 * Keeps the order that is being entered in four slices: the setup with the customer's input, the
 * custody accounts, the cash accounts and the costs. Opening the modal puts the first three back
 * to their initial state, while the costs wait for an action of their own. A setup answer, whether
 * first or reloaded, reaches three reducers at once, and each takes its part of it. Selections are
 * stored as ids beside the loaded accounts, and the selectors join the two.
 */
import { createEntityAdapter, type EntityState } from '@ngrx/entity';
import { createReducer, on } from '@ngrx/store';
import type { Amount } from '@tx-q7700/corvelle-sdk';
import {
  StockExchangeType,
  type TradeCosts,
  type TradeFlowType,
  type TradeType,
  type TradingAccount,
  TradingAccountActions,
  TradingCostsActions,
  type TradingCustodyAccount,
  TradingCustodyAccountActions,
  TradingModalActions,
  type TradingSetup,
  TradingSetupActions,
} from '../contract';
import { firstOfferedTradeType, stillOfferedTradeType } from '../order-flow/order-terms';

/** The options of the order, and the customer's input. */
export interface TradingSetupState {
  /**
   * Null from the opening of the modal until the first setup answer.
   */
  data: TradingSetup | null;
  flowType: TradeFlowType | null;
  tradeType: TradeType | null;
  price: Amount | null;
  /**
   * 0 means that no quantity is entered. Such an order is incomplete for selectTradeRequest.
   */
  quantity: number;
  /**
   * May stay null: the trade request is built without it.
   */
  minQuantity: number | null;
  limitDate: Date | null;
  stockExchangeType: StockExchangeType;
}

const initialSetup: TradingSetupState = {
  data: null,
  flowType: null,
  tradeType: null,
  price: null,
  quantity: 0,
  minQuantity: null,
  limitDate: null,
  stockExchangeType: StockExchangeType.Standard,
};

/** A new order type resets the fields. Otherwise the date of the previous type would be sent with it. */
const emptyFields = { price: null, quantity: 0, minQuantity: null, limitDate: null };

/**
 * Opening starts from initialSetup and not from the present state, so nothing of the previous
 * order remains. The first answer picks an order type, while a reload passes the present type on
 * and leaves price, quantity and date as they are. Values that an action leaves out are stored as
 * null, or as 0 for the quantity. A new price alone doesn't touch the quantity, so the order stays
 * complete.
 */
export const tradingSetupReducer = createReducer(
  initialSetup,
  on(TradingModalActions.openTradingModal, (_, { flowType }) => ({ ...initialSetup, flowType })),
  on(TradingSetupActions.retrieveTradingSetupResponse, (state, { data }) => ({
    ...state,
    data,
    tradeType: firstOfferedTradeType(data.tradeTypes),
  })),
  on(TradingSetupActions.reloadResponse, (state, { data }) => ({
    ...state,
    data,
    tradeType: stillOfferedTradeType(data.tradeTypes, state.tradeType),
  })),
  on(TradingSetupActions.setSelectedTradeType, (state, { tradeType }) => ({ ...state, ...emptyFields, tradeType })),
  on(TradingSetupActions.setSelectedStockExchangeType, (state, { stockExchangeType }) => ({
    ...state,
    ...emptyFields,
    stockExchangeType,
  })),
  on(TradingSetupActions.setSelectedTradePriceAndQuantity, (state, { price, quantity, minQuantity }) => ({
    ...state,
    price: price ?? null,
    quantity: quantity ?? 0,
    minQuantity: minQuantity ?? null,
  })),
  on(TradingSetupActions.setSelectedTradePrice, (state, { price }) => ({ ...state, price: price ?? null })),
  on(TradingSetupActions.setSelectedTradeDate, (state, { date }) => ({ ...state, limitDate: date ?? null })),
);

export interface TradingCustodyAccountsState extends EntityState<TradingCustodyAccount> {
  /**
   * Null when the bank marks no custody account as the default.
   */
  defaultCustodyAccountId: string | null;
  /**
   * Null until the customer selects one himself. Until then selectSelectedCustodyAccountId falls
   * back to the bank's default.
   */
  selectedCustodyAccountId: string | null;
  /** The public ids of the cash accounts, by the public id of their custody account. */
  accountIds: Record<string, string[]>;
}

/**
 * The fields that custody accounts and cash accounts share, so that idOf and defaultOf work for
 * both.
 */
type Account = Pick<TradingAccount, 'accountIdentifier' | 'defaultSelected'>;
/** The public id as a text, because the keys of records are texts. */
export const idOf = ({ accountIdentifier }: Account): string => `${accountIdentifier.publicId}`;
/**
 * Takes the first if several are marked, and gives undefined if none is.
 */
const defaultOf = <T extends Account>(accounts: T[]) => accounts.find(({ defaultSelected }) => defaultSelected);

/**
 * Without selectId the adapter would look for a property named id.
 */
export const custodyAccountsAdapter = createEntityAdapter<TradingCustodyAccount>({ selectId: idOf });
const initialCustodyAccounts: TradingCustodyAccountsState = custodyAccountsAdapter.getInitialState({
  defaultCustodyAccountId: null,
  selectedCustodyAccountId: null,
  accountIds: {},
});

export const tradingCustodyAccountsReducer = createReducer(
  initialCustodyAccounts,
  on(TradingModalActions.openTradingModal, () => initialCustodyAccounts),
  on(
    TradingSetupActions.retrieveTradingSetupResponse,
    TradingSetupActions.reloadResponse,
    (state, { data: { custodyAccounts } }) => {
      const defaultAccount = defaultOf(custodyAccounts);
      // Replaces all accounts, so those missing from a reloaded answer disappear, but the
      // customer's selection is kept. A custody account 7 with the cash accounts 1 and 2 gives
      // accountIds { '7': ['1', '2'] }.
      return custodyAccountsAdapter.setAll(custodyAccounts, {
        ...state,
        defaultCustodyAccountId: defaultAccount ? idOf(defaultAccount) : null,
        accountIds: Object.fromEntries(custodyAccounts.map((account) => [idOf(account), account.accounts.map(idOf)])),
      });
    },
  ),
  on(TradingCustodyAccountActions.setSelectedCustodyAccount, (state, { tradingCustodyAccount }) => ({
    ...state,
    selectedCustodyAccountId: idOf(tradingCustodyAccount),
  })),
);

export interface TradingAccountsState extends EntityState<TradingAccount> {
  /** The public id of the default cash account, by the public id of its custody account. */
  defaultAccountIds: Record<string, string>;
  /**
   * Set by a setup answer, by a change of the custody account or by the customer's own choice,
   * whichever came last; a setup answer only fills it while it is null.
   */
  selectedAccountId: string | null;
}

export const accountsAdapter = createEntityAdapter<TradingAccount>({ selectId: idOf });
const initialAccounts: TradingAccountsState = accountsAdapter.getInitialState({
  defaultAccountIds: {},
  selectedAccountId: null,
});

/**
 * Must follow the custody account: when the customer changes that, the cash account switches to
 * the default of the new one. Otherwise the order would pair a custody account with a cash account
 * of another.
 */
export const tradingAccountsReducer = createReducer(
  initialAccounts,
  on(TradingModalActions.openTradingModal, () => initialAccounts),
  on(
    TradingSetupActions.retrieveTradingSetupResponse,
    TradingSetupActions.reloadResponse,
    (state, { data: { custodyAccounts } }) => {
      const defaultAccountIds: Record<string, string> = {};
      for (const custodyAccount of custodyAccounts) {
        // Without a marked default the first cash account is used. For custody account 7 with the
        // cash accounts 1 and 2, of which 2 is the default, the entry is { '7': '2' }; with no
        // default it is { '7': '1' }.
        const account = defaultOf(custodyAccount.accounts) ?? custodyAccount.accounts[0];
        // A custody account without cash accounts gets no entry. Selecting it later sets
        // selectedAccountId to null.
        if (account) defaultAccountIds[idOf(custodyAccount)] = idOf(account);
      }
      const custodyAccount = defaultOf(custodyAccounts);
      // The cash accounts of all custody accounts go into one flat collection, where an account
      // that occurs twice is stored once.
      return accountsAdapter.setAll(
        custodyAccounts.flatMap(({ accounts }) => accounts),
        {
          ...state,
          defaultAccountIds,
          selectedAccountId:
            state.selectedAccountId ?? (custodyAccount && defaultAccountIds[idOf(custodyAccount)]) ?? null,
        },
      );
    },
  ),
  on(TradingCustodyAccountActions.setSelectedCustodyAccount, (state, { tradingCustodyAccount }) => ({
    ...state,
    selectedAccountId: state.defaultAccountIds[idOf(tradingCustodyAccount)] ?? null,
  })),
  on(TradingAccountActions.setSelectedAccount, (state, { tradingAccount }) => ({
    ...state,
    selectedAccountId: idOf(tradingAccount),
  })),
);

export interface TradingCostsState {
  costs: TradeCosts | null;
  loading: boolean;
  error: unknown;
}

const initialCosts: TradingCostsState = { costs: null, loading: false, error: null };

/**
 * Each case starts from initialCosts, so costs, loading and error are never set together. A
 * response with null costs is the same as the empty state.
 */
export const tradingCostsReducer = createReducer(
  initialCosts,
  on(TradingCostsActions.resetCosts, () => initialCosts),
  on(TradingCostsActions.getCostsRequest, () => ({ ...initialCosts, loading: true })),
  on(TradingCostsActions.getCostsResponse, (_, { costs }) => ({ ...initialCosts, costs })),
  on(TradingCostsActions.getCostsFailed, (_, { error }) => ({ ...initialCosts, error })),
);
