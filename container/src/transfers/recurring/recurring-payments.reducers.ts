/*
 * Holds the state of the recurring payments pages in separate slices, which change only through
 * actions. Reloading keeps the former data visible where it still belongs to the same payment, and
 * clears it where it would belong to another account or transfer. Errors of details are stored
 * only if there is nothing older to show. A new overview also updates the transfer details, so
 * that a deleted transfer disappears from both.
 */
import { type ActionReducerMap, createReducer, on } from '@ngrx/store';
import * as actions from './contract';
import {
  loanKey,
  overviewLoadRecurringPayments,
  type RecurringPaymentsState as State,
  type TransferDeletionState,
} from './contract';

/**
 * A new request leaves the error flag as it was, so during a retry loading and error are both true
 * until the answer arrives. A failure keeps the former overview.
 */
const recurringOverview = createReducer<State['recurringOverview']>(
  { loading: false, error: false },
  on(overviewLoadRecurringPayments, (state) => ({ ...state, loading: true })),
  on(actions.overviewLoadRecurringPaymentsResponse, (_, { overview }) => ({ overview, loading: false, error: false })),
  on(actions.overviewLoadRecurringPaymentsFailed, (state) => ({ ...state, loading: false, error: true })),
);

const owners = createReducer<State['owners']>(
  { owners: [], hasError: false },
  // Clears the owners, so that those of the previous account aren't shown for this one.
  on(actions.ownersLoadRecurringPayments, () => ({ owners: [], hasError: false })),
  on(actions.ownersLoadRecurringPaymentsResponse, (_, { owners }) => ({ owners, hasError: false })),
  on(actions.ownersLoadRecurringPaymentsFailed, () => ({ owners: [], hasError: true })),
);

/**
 * The request builds a new state instead of spreading the old one, which also removes a former
 * error. If payment 5 is loaded and 6 is requested, the response of 5 is dropped; if 5 is
 * requested again, it stays.
 */
const transferDetails = createReducer<State['transferDetails']>(
  { isLoading: false },
  on(actions.getRecurringTransferDetailsRequest, (state, { paymentNo }) => ({
    paymentNo,
    isLoading: true,
    ...(state.paymentNo === paymentNo && { response: state.response }),
  })),
  on(actions.getRecurringTransferDetailsResponse, (_, { payload }) => ({
    paymentNo: payload.paymentNo,
    isLoading: false,
    response: payload,
  })),
  on(actions.getRecurringTransferDetailsFailed, ({ paymentNo, response }, { error }) => ({
    paymentNo,
    isLoading: false,
    ...(response ? { response } : { error }),
  })),
  // A transfer that is missing in the overview was deleted. Don't show it again if the customer comes back to its
  // address.
  on(actions.overviewLoadRecurringPaymentsResponse, (state, { overview }) =>
    !state.response || overview.transfers.some(({ paymentNo }) => paymentNo === state.paymentNo)
      ? state
      : { paymentNo: state.paymentNo, isLoading: false, error: 'The transfer is gone' },
  ),
);

/**
 * Resets all flags and then sets the given one, so a deletion that has ended can't still be
 * loading. Without an outcome it gives the initial state.
 */
const deletionEnded = (outcome: Partial<TransferDeletionState['behaviors']>) => ({
  loading: false,
  loaded: false,
  hasError: false,
  ...outcome,
});
/**
 * Tracks the deletion that was started last. Since deletions can overlap, a result for another
 * transfer is ignored: after starting 5 and then 6, the result of 5 changes nothing here.
 */
const transferDeletion = createReducer<State['transferDeletion']>(
  { behaviors: deletionEnded({}) },
  on(actions.recurringTransferDelete, (_, { transferId }) => ({
    transferId,
    behaviors: { loading: true, loaded: false, hasError: false },
  })),
  on(actions.recurringTransferDeleteResponse, (state, { transferId, transferDeletion }) =>
    transferId === state.transferId
      ? { transferId, behaviors: deletionEnded({ loaded: true }), transferDeletion }
      : state,
  ),
  on(actions.recurringTransferDeleteFailed, (state, { transferId, error }) =>
    transferId === state.transferId
      ? { transferId, behaviors: deletionEnded({ hasError: true }), httpErrorResponse: error }
      : state,
  ),
);

/**
 * Has one entry for each loan key, so several loans can load at once without overwriting each
 * other.
 */
const loanDetails = createReducer<State['loanDetails']>(
  {},
  on(actions.loadRecurringPaymentsLoanDetails, (state, { payload }) => ({
    ...state,
    [loanKey(payload)]: { isLoading: true, response: state[loanKey(payload)]?.response },
  })),
  on(actions.loadRecurringPaymentsLoanDetailsResponse, (state, { payload }) => ({
    ...state,
    [loanKey(payload)]: { isLoading: false, response: payload },
  })),
  on(actions.getRecurringLoanDetailsFailed, (state, { loan, error }) => {
    // Taken from the entry that is being replaced. With an earlier response the page goes on
    // showing it, and the error is left out.
    const response = state[loanKey(loan)]?.response;
    return { ...state, [loanKey(loan)]: { isLoading: false, ...(response ? { response } : { error }) } };
  }),
);

export const recurringPaymentsSlices: ActionReducerMap<State> = {
  recurringOverview,
  owners,
  transferDetails,
  transferDeletion,
  loanDetails,
};
