import { createReducer, on } from '@ngrx/store';
import type { TransactionEntity, TransactionsState } from '../contract';
import { initialTransactionsState } from '../store/initial-state';
import { transactionsAdapter } from '../store/transactions-entity-adapter';
import { type ShownTransactionState, TransactionDetailsActions as Details } from './contract';
import { isPart } from './selectors';

const { transactionDetailsState: nothingShown } = initialTransactionsState;

const patch = (state: TransactionsState, change: Partial<ShownTransactionState>): TransactionsState => ({
  ...state,
  transactionDetailsState: { ...state.transactionDetailsState, ...change },
});

/**
 * Resets the state of the details page. Keeps only what the hints need: whether the customer has used these features.
 */
function show(state: TransactionsState, own: Partial<ShownTransactionState>): TransactionsState {
  const { hasToggledBalance, hasOpenedCategoryPicker } = state.transactionDetailsState;
  return {
    ...state,
    transactionDetailsState: { ...nothingShown, hasToggledBalance, hasOpenedCategoryPicker, ...own },
  };
}

/** Ends the saving of a comment, unless the page shows another transaction by now. */
const endComment = (
  state: TransactionsState,
  transactionId: string,
  commentResponseState: ShownTransactionState['commentResponseState'],
): TransactionsState =>
  (state.transactionDetailsState as ShownTransactionState).transactionId === transactionId
    ? patch(state, { commentResponseState, updatingTransaction: false })
    : state;

/** Ends the splitting of a posting, unless the page shows another transaction by now. */
function endSplit(state: TransactionsState, postingId: string, own: Partial<ShownTransactionState>): TransactionsState {
  const { transactionId, details } = state.transactionDetailsState as ShownTransactionState;
  const shown = state.entities[transactionId ?? ''] ?? details;
  return shown && shown.postingId !== postingId ? state : patch(state, { isCreatingSplitTransaction: false, ...own });
}

/** If the page shows a part that the customer has deleted, show the whole transaction instead. */
function showWhole(state: TransactionsState, transactions: readonly TransactionEntity[]): TransactionsState {
  const { transactionId = '', details } = state.transactionDetailsState as ShownTransactionState;
  const whole = transactions.find((each) => !isPart(each));
  const isGone =
    state.entities[transactionId]?.postingId === whole?.postingId &&
    !transactions.some(({ id }) => id === transactionId);
  if (!whole || !details || !isGone) return state;
  return patch(state, { transactionId: whole.id, details: { ...details, comment: undefined, ...whole } });
}

/**
 * Replaces the parts of a posting; new parts follow the first one in the lists. Keeps comments and marks from the
 * store, because they may have changed since the request.
 */
function replaceParts(
  before: TransactionsState,
  postingId: string,
  answer: readonly TransactionEntity[],
): TransactionsState {
  const state = showWhole(before, answer);
  const transactions = answer.map((each) => {
    const { balanced = each.balanced, comment = each.comment } = state.entities[each.id] ?? {};
    return { ...each, balanced, comment };
  });
  const ids = transactions.map(({ id }) => id);
  const isOfPosting = (id: string) => state.entities[id]?.postingId === postingId;
  const insert = (list: readonly string[]) => {
    const first = list.findIndex(isOfPosting);
    if (first < 0) return list;
    const others = list.filter((id) => !isOfPosting(id));
    return others.toSpliced(first, 0, ...ids);
  };
  const { search, transactionListIds } = state;
  const gone = Object.keys(state.entities).filter((id) => isOfPosting(id) && !ids.includes(id));
  const without = transactionsAdapter.removeMany(gone, state);
  return {
    ...transactionsAdapter.upsertMany(transactions, without),
    transactionListIds: insert(transactionListIds),
    search: { ...search, transactionIds: insert(search.transactionIds) },
  };
}

export const transactionDetailsReducer = createReducer(
  initialTransactionsState,
  // If the same transaction is loaded again, keep showing it, with what the customer is typing.
  on(Details.initializeInternal, Details.initializeExternal, (state, { type, transactionId }) =>
    (state.transactionDetailsState as ShownTransactionState).transactionId === transactionId
      ? patch(state, { isLoadingDetails: true, errorTransactionDetails: undefined })
      : show(state, { transactionId, isExternal: type === Details.initializeExternal.type, isLoadingDetails: true }),
  ),
  on(Details.transactionDetailsResponse, (before, { details, parts }): TransactionsState => {
    const state = parts ? replaceParts(before, details.postingId, parts) : before;
    const { transactionId } = state.transactionDetailsState as ShownTransactionState;
    if (details.id !== transactionId) return state;
    return patch(transactionsAdapter.upsertOne(details, state), { details, isLoadingDetails: false });
  }),
  on(Details.transactionDetailsFailed, (state, { transactionId, error }): TransactionsState =>
    transactionId === (state.transactionDetailsState as ShownTransactionState).transactionId
      ? patch(state, { errorTransactionDetails: error, isLoadingDetails: false })
      : state,
  ),
  on(Details.transactionDetailsClosed, (state) => show(state, {})),

  on(Details.cancelTransactionRequest, (state) => patch(state, { updatingTransaction: true })),
  on(Details.cancelTransactionFailed, (state) => patch(state, { updatingTransaction: false })),
  on(Details.cancelTransactionResponse, (state, { transactionId }) =>
    patch(transactionsAdapter.removeOne(transactionId, state), { updatingTransaction: false }),
  ),

  on(
    Details.createTransactionCommentRequest,
    Details.updateTransactionCommentRequest,
    Details.deleteTransactionCommentRequest,
    (state) => patch(state, { commentResponseState: 'waiting', updatingTransaction: true }),
  ),
  on(Details.transactionCommentResponse, (state, { transactionId, comment }) =>
    endComment(
      transactionsAdapter.updateOne({ id: transactionId, changes: { comment } }, state),
      transactionId,
      'success',
    ),
  ),
  on(Details.transactionCommentFailed, (state, { transactionId }) => endComment(state, transactionId, 'failed')),

  on(Details.splitClicked, (state, { parentSplitTransaction }) =>
    patch(state, {
      tempSplitTransaction: {
        ...parentSplitTransaction,
        id: '',
        amount: { ...parentSplitTransaction.amount, amount: 0 },
      },
    }),
  ),
  on(Details.removeTempSplit, Details.commentFocused, (state) => patch(state, { tempSplitTransaction: undefined })),
  on(
    Details.splitTransactionSubmitted,
    Details.deleteSplitTransactionClicked,
    Details.deleteAllSplitTransactionsClicked,
    (state) => patch(state, { isCreatingSplitTransaction: true }),
  ),
  on(Details.splitTransactionsResponse, (state, { postingId, transactions }) =>
    replaceParts(endSplit(state, postingId, { tempSplitTransaction: undefined }), postingId, transactions),
  ),
  on(Details.splitTransactionsFailed, (state, { postingId, error }) =>
    // No error means that the split was made, but its parts couldn't be loaded. Remove the new part, so that the
    // customer doesn't split it off twice.
    endSplit(state, postingId, error ? {} : { tempSplitTransaction: undefined }),
  ),
);
