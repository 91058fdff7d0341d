/*
 * Keeps the state of the dispute in four slices: view, introduction, categories and transactions.
 * A request sets a loading flag, and its response or error clears it. A choice reaches two slices:
 * its own, which stores it, and the view slice, which notes that there was one. The effects read
 * the transaction details, the batch count and the selected ids back from here. On clearStore, the
 * meta-reducer passes undefined as the state, which makes the slices begin with their initial
 * values again.
 */
import { type Action, type ActionReducer, createReducer, on } from '@ngrx/store';
import type { DestinationType } from '../destination';
import type {
  Category,
  DestinationInformative,
  IntroductionViewBundle,
  ListedTransaction,
  TransactionDetails,
  TransactionsBatch,
} from '../gateway/models';
import * as Dispute from './actions';

/**
 * Two things load independently: the view to show, with the flags at this level, and the disputed
 * transaction, with its own flags.
 */
export interface ViewState {
  /**
   * Null until the first destination is known. Then changeView and the responses for the initial
   * and the previous destination set it.
   */
  readonly currentView: DestinationType | null;
  /**
   * Comes with the initial destination, and is null if that has none. Later changes of the view
   * leave it as it is.
   */
  readonly currentViewInformative: DestinationInformative | null;
  /** Whether the customer has chosen a category or selected other transactions. */
  readonly hasChosen: boolean;
  readonly viewLoading: boolean;
  /** The action of the failed request. */
  readonly viewError: Action | null;
  /**
   * The details survive a reload, even a failed one, so they can be present together with loading
   * or error.
   */
  readonly transaction: {
    readonly details: TransactionDetails | null;
    readonly loading: boolean;
    readonly error: boolean;
  };
}

export interface IntroductionState extends IntroductionViewBundle {
  readonly loading: boolean;
  readonly error: Action | null;
}

export interface CategoriesState {
  readonly categories: readonly Category[];
  /**
   * Null again after each fetchCategories, also when a failed fetch is repeated.
   */
  readonly selected: Category | null;
  /**
   * Shared by fetching and posting, so it doesn't tell which of the two is running.
   */
  readonly loading: boolean;
  readonly error: Action | null;
}

/**
 * The flags viewLoading and viewError serve the first list and the submission. Further batches
 * have transactionsLoading, and their failure leaves no error in this slice.
 */
export interface TransactionsState {
  readonly heading: string;
  readonly description: string;
  readonly smallText: string;
  /**
   * Missing if the last response didn't say. Only false means the end of the list.
   */
  readonly moreTransactionsAvailable?: boolean;
  /**
   * Turns false with the response that ends the list, whatever that response says about loading on
   * demand.
   */
  readonly loadOnDemandEnabled: boolean;
  readonly transactions: readonly ListedTransaction[];
  /**
   * The last batch that was loaded, 0 after the first list. The bank may count from 0 or from 1, so a batch can repeat
   * listed transactions. `joined` drops them.
   */
  readonly lastBatchNo: number;
  /**
   * Without duplicates, the latest selection last: A, B and then A again gives B, A.
   */
  readonly selectedIds: readonly string[];
  readonly viewLoading: boolean;
  /** The action of the failed request. */
  readonly viewError: Action | null;
  readonly transactionsLoading: boolean;
}

/**
 * The keys must match those of appReducers and the names in the feature selectors.
 */
interface DisputeState {
  readonly viewState: ViewState;
  readonly introductionState: IntroductionState;
  readonly categoriesState: CategoriesState;
  readonly transactionsState: TransactionsState;
}

/**
 * Spread into a slice when a request begins. It removes the old error, so loading and an error
 * exclude each other.
 */
const started = { viewLoading: true, viewError: null };
/**
 * Also part of the initial states, where nothing loads and nothing has failed.
 */
const answered = { viewLoading: false, viewError: null };
/**
 * Takes the whole error action but keeps just the request in it, which is what a retry dispatches.
 */
const failed = ({ request }: { request: Action }) => ({ viewLoading: false, viewError: request });

/**
 * Removing a transaction leaves hasChosen true; the reset after the dispute makes it false. A
 * failed request keeps the current view and only adds the error, so the customer stays where he
 * is.
 */
const viewState = createReducer<ViewState>(
  {
    currentView: null,
    currentViewInformative: null,
    hasChosen: false,
    ...answered,
    transaction: { details: null, loading: false, error: false },
  },
  on(Dispute.changeView, (state, { nextView }) => ({ ...state, currentView: nextView })),
  on(Dispute.updateSelectedCategory, Dispute.selectTransaction, (state) => ({ ...state, hasChosen: true })),
  on(Dispute.goToInitialDestination, Dispute.getAndGoToPreviousDestination, (state) => ({ ...state, ...started })),
  on(
    Dispute.goToInitialDestinationResponse,
    (state, { initialDestination, initialDestinationInformative: informative }) => ({
      ...state,
      ...answered,
      currentView: initialDestination,
      currentViewInformative: informative ?? null,
    }),
  ),
  on(Dispute.getAndGoToPreviousDestinationResponse, (state, { previousDestination }) => ({
    ...state,
    ...answered,
    currentView: previousDestination,
  })),
  on(Dispute.goToInitialDestinationError, Dispute.getAndGoToPreviousDestinationError, (state, error) => ({
    ...state,
    ...failed(error),
  })),
  on(Dispute.fetchTransactionDetails, (state) => ({
    ...state,
    transaction: { ...state.transaction, loading: true, error: false },
  })),
  on(Dispute.transactionDetailsResponse, (state, { response }) => ({
    ...state,
    transaction: { details: response.transactionDetails, loading: false, error: false },
  })),
  on(Dispute.transactionDetailsError, (state) => ({
    ...state,
    transaction: { ...state.transaction, loading: false, error: true },
  })),
);

/**
 * A response replaces the whole slice, while a failed fetch keeps the previous bundle and adds the
 * request.
 */
const introductionState = createReducer<IntroductionState>(
  { url: '', hotline: '', serviceFeePriceListUrl: '', displayServiceFeeAlert: false, loading: false, error: null },
  on(Dispute.fetchIntroductionViewBundle, (state) => ({ ...state, loading: true, error: null })),
  on(Dispute.introductionViewBundleResponse, (_, { response }) => ({ ...response, loading: false, error: null })),
  on(Dispute.introductionViewBundleError, (state, { request }) => ({ ...state, loading: false, error: request })),
);

/**
 * Both the initial state and the base of each new fetch, so it must not be changed in place.
 */
const noCategories: CategoriesState = { categories: [], selected: null, loading: false, error: null };
/**
 * After a failed fetch the list is empty, because the request has cleared it. After a failed post,
 * list and selection are still there and the same choice can be posted again. The responses
 * needn't clear the error, as the requests have done so.
 */
const categoriesState = createReducer<CategoriesState>(
  noCategories,
  // Clears the selection, because each level has its own categories.
  on(Dispute.fetchCategories, () => ({ ...noCategories, loading: true })),
  on(Dispute.fetchCategoriesResponse, (state, { response }) => ({
    ...state,
    categories: response.categories,
    loading: false,
  })),
  on(Dispute.updateSelectedCategory, (state, { category }) => ({ ...state, selected: category })),
  on(Dispute.postSelectedCategoryAndNavigateNext, (state) => ({ ...state, loading: true, error: null })),
  on(Dispute.postSelectedCategoryResponse, (state) => ({ ...state, loading: false })),
  on(Dispute.fetchCategoriesError, Dispute.postSelectedCategoryError, (state, { request }) => ({
    ...state,
    loading: false,
    error: request,
  })),
);

/**
 * Suppose C is selected and the list is A, B, C. A new first list of A, B gives A, B, C again, and
 * a next batch of C, D then gives A, B, C, D. A new first list also ends transactionsLoading,
 * since it cancels a running batch whose answer would have done that. The handlers can use joined,
 * although it is declared below, because they run only after the module has loaded.
 */
const transactionsState = createReducer<TransactionsState>(
  {
    heading: '',
    description: '',
    smallText: '',
    loadOnDemandEnabled: false,
    transactions: [],
    lastBatchNo: 0,
    selectedIds: [],
    ...answered,
    transactionsLoading: false,
  },
  on(Dispute.fetchInitialTransactionListView, (state) => ({ ...state, ...started, transactionsLoading: false })),
  on(Dispute.fetchInitialTransactionListViewResponse, (state, { response }) => ({
    ...withTextsOf(state, response),
    ...answered,
    // Keeps the selected transactions in the list, even if they are not in its first part: they will be sent to the
    // bank.
    transactions: joined(
      response.transactions,
      state.transactions.filter(({ transactionId }) => state.selectedIds.includes(transactionId)),
    ),
    lastBatchNo: 0,
  })),
  on(Dispute.fetchNextTransactionsBatch, (state) => ({ ...state, transactionsLoading: true })),
  on(Dispute.fetchNextTransactionsResponse, (state, { response }) => ({
    ...withTextsOf(state, response),
    transactions: joined(state.transactions, response.transactions),
    lastBatchNo: state.lastBatchNo + 1,
    transactionsLoading: false,
  })),
  // Keeps the list. The next batch is requested again when the customer scrolls to the end.
  on(Dispute.fetchNextTransactionsError, (state) => ({ ...state, transactionsLoading: false })),
  on(Dispute.selectTransaction, (state, { transactionId }) => ({
    ...state,
    selectedIds: [...state.selectedIds.filter((id) => id !== transactionId), transactionId],
  })),
  on(Dispute.removeTransaction, (state, { transactionId }) => ({
    ...state,
    selectedIds: state.selectedIds.filter((id) => id !== transactionId),
  })),
  on(Dispute.submitTransactionIds, (state) => ({ ...state, ...started })),
  on(Dispute.submitTransactionIdsResponse, (state) => ({ ...state, ...answered })),
  on(Dispute.fetchInitialTransactionListViewError, Dispute.submitTransactionIdsError, (state, error) => ({
    ...state,
    ...failed(error),
  })),
);

/** Adds the rows that are not in the list yet. */
const joined = (rows: readonly ListedTransaction[], more: readonly ListedTransaction[]) => [
  ...rows,
  ...more.filter((row) => !rows.some((each) => each.transactionId === row.transactionId)),
];

/**
 * Takes over what accompanies the rows; the callers set the rows themselves. A text that is
 * missing in the response keeps its previous value, so a later batch needn't repeat the heading.
 */
function withTextsOf(state: TransactionsState, response: TransactionsBatch): TransactionsState {
  // Unlike the texts, this isn't carried over: if the response leaves it out, it becomes
  // undefined.
  const { moreTransactionsAvailable } = response;
  // If loadOnDemandEnabled is true in the state and the response has neither flag, it stays true.
  // If moreTransactionsAvailable is false, it becomes false even if the response enables it.
  return {
    ...state,
    heading: response.heading ?? state.heading,
    description: response.description ?? state.description,
    smallText: response.smallText ?? state.smallText,
    moreTransactionsAvailable,
    loadOnDemandEnabled:
      moreTransactionsAvailable !== false && (response.loadOnDemandEnabled ?? state.loadOnDemandEnabled),
  };
}

/**
 * None of these reducers handles clearStore itself. They need clearStoreMetaReducer around them,
 * or the next dispute would begin with the selection and the view of the last one.
 */
export const appReducers = { viewState, introductionState, categoriesState, transactionsState };

/** Resets the whole state after a dispute. */
export const clearStoreMetaReducer =
  (reducer: ActionReducer<DisputeState>): ActionReducer<DisputeState> =>
  (state, action) =>
    reducer(action.type === Dispute.clearStore.type ? undefined : state, action);
