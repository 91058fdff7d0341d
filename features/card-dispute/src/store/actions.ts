/*
 * Declares the messages that drive the dispute. A request action starts an effect, and a response
 * or error action brings the outcome to the reducers. Requests come with their response and error;
 * the other actions change the state at once. The ids of the disputed transaction travel in the
 * request where it needs them, but the initial destination, the next batch and the submission also
 * take values from the store.
 */
import { type Action, createAction, props } from '@ngrx/store';
import type { CategoryType, DestinationType } from '../destination';
import type {
  Category,
  CategoryRequest,
  InitialDestination,
  IntroductionViewBundle,
  NextDestination,
  PreviousDestinationRequest,
  TransactionDetails,
  TransactionsBatch,
} from '../gateway/models';

/** The ids of the disputed transaction. */
interface TransactionIds {
  publicId: string;
  transactionId: string;
}
/** The action of the failed request. It is dispatched again when the customer tries again. */
interface FailedRequest {
  request: Action;
}
/**
 * Both list requests need the card log id as well; submitting the selection does not.
 */
type CardTransactionIds = TransactionIds & { cardLogId: string };

/** Dispatched when the modal closes, whatever the result of the dispute. */
export const clearStore = createAction('[ViewController] Clear Store');

/**
 * Sets the view without a request. The effects dispatch it with the next destination after a
 * category or the selected transactions were posted.
 */
export const changeView = createAction('[ViewController] Change View', props<{ nextView: DestinationType }>());
/**
 * Carries no ids: the effect reads them from the transaction details in the store, so those must
 * be loaded first. A retry uses the details that are in the store by then.
 */
export const goToInitialDestination = createAction('[Introduction/StartDispute] Go To Initial Destination');
export const goToInitialDestinationResponse = createAction(
  '[Introduction/StartDispute] Go To Initial Destination Response',
  props<InitialDestination>(),
);
export const goToInitialDestinationError = createAction(
  '[Introduction/StartDispute] Go To Initial Destination Error',
  props<FailedRequest>(),
);
/**
 * Also cancels running requests for categories and transactions, because a late answer could move
 * the customer forward again.
 */
export const getAndGoToPreviousDestination = createAction(
  '[ViewController] Get Previous Destination',
  props<{ req: PreviousDestinationRequest }>(),
);
export const getAndGoToPreviousDestinationResponse = createAction(
  '[ViewController] Get Previous Destination Response',
  props<{ previousDestination: DestinationType }>(),
);
export const getAndGoToPreviousDestinationError = createAction(
  '[ViewController] Get Previous Destination Error',
  props<FailedRequest>(),
);

export const fetchTransactionDetails = createAction(
  '[ViewController/TransactionDetails] Fetch TransactionDetails',
  props<TransactionIds>(),
);
export const transactionDetailsResponse = createAction(
  '[ViewController/TransactionDetails] TransactionDetails Response',
  props<{ response: { transactionDetails: TransactionDetails } }>(),
);
/**
 * The reducer keeps just a flag for this error, not the request, so a retry has to supply the ids
 * again.
 */
export const transactionDetailsError = createAction(
  '[ViewController/TransactionDetails] TransactionDetails Error',
  props<FailedRequest>(),
);

export const fetchIntroductionViewBundle = createAction('[Introduction] Fetch Introduction View Bundle');
export const introductionViewBundleResponse = createAction(
  '[Introduction] Introduction View Bundle Response',
  props<{ response: IntroductionViewBundle }>(),
);
export const introductionViewBundleError = createAction(
  '[Introduction] Introduction View Bundle Error',
  props<FailedRequest>(),
);

export const fetchCategories = createAction(
  '[CategoriesModal] Fetch Categories',
  props<TransactionIds & { categoryType: CategoryType }>(),
);
export const fetchCategoriesResponse = createAction(
  '[CategoriesModal]  Fetch Categories Response',
  props<{ response: { categories: readonly Category[] } }>(),
);
export const fetchCategoriesError = createAction('[CategoriesModal] Fetch Categories Error', props<FailedRequest>());
/**
 * Changes the state only; nothing is sent until postSelectedCategoryAndNavigateNext.
 */
export const updateSelectedCategory = createAction(
  '[CategoriesModal] Update Selection',
  props<{ category: Category }>(),
);
/**
 * The request is complete in the action: the effect doesn't read the selected category from the
 * store.
 */
export const postSelectedCategoryAndNavigateNext = createAction(
  '[CategoriesModal]  Post Selected Category',
  props<{ request: CategoryRequest; categoryType: CategoryType }>(),
);
export const postSelectedCategoryResponse = createAction(
  '[CategoriesModal]  Post Selected Category Response',
  props<{ response: NextDestination }>(),
);
export const postSelectedCategoryError = createAction(
  '[CategoriesModal]  Post Selected Category Error',
  props<FailedRequest>(),
);

export const fetchInitialTransactionListView = createAction(
  '[Transactions] Fetch Initial Transactions',
  props<CardTransactionIds>(),
);
export const fetchInitialTransactionListViewResponse = createAction(
  '[Transactions]  Fetch Transactions Response',
  props<{ response: TransactionsBatch }>(),
);
export const fetchInitialTransactionListViewError = createAction(
  '[Transactions] Fetch Transactions Error',
  props<FailedRequest>(),
);
/**
 * Names no batch, because the effect asks for the one after lastBatchNo in the store. With 0
 * there, it begins with batch 1.
 */
export const fetchNextTransactionsBatch = createAction(
  '[Transactions] Fetch Additional Transactions',
  props<CardTransactionIds>(),
);
/**
 * One fetch can bring two of these, if batch 1 only repeats listed rows. The reducer adds 1 to
 * lastBatchNo for each, so there must be exactly one per batch.
 */
export const fetchNextTransactionsResponse = createAction(
  '[Transactions] Fetch Additional Transactions Response',
  props<{ response: TransactionsBatch }>(),
);
/**
 * Leaves the list and lastBatchNo unchanged, so the next fetch asks for the same batch.
 */
export const fetchNextTransactionsError = createAction(
  '[Transactions] Fetch Additional Transactions Error',
  props<FailedRequest>(),
);
export const selectTransaction = createAction('[Transactions] Select Transaction', props<{ transactionId: string }>());
/**
 * Takes the id out of the selection; the row stays in the list.
 */
export const removeTransaction = createAction('[Transactions] Remove Transaction', props<{ transactionId: string }>());
/**
 * These ids are those of the disputed transaction. The selected ones come from the store, so a
 * retry sends the selection of that moment, not that of the failed try.
 */
export const submitTransactionIds = createAction('[Transactions] Submit Transaction Ids', props<TransactionIds>());
export const submitTransactionIdsResponse = createAction(
  '[Transactions] Submit Transaction Ids Response',
  props<{ response: NextDestination }>(),
);
export const submitTransactionIdsError = createAction(
  '[Transactions] Submit Transaction Ids Error',
  props<FailedRequest>(),
);
