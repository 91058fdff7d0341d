/*
 * Tracks one held payment while its details load, a code is resent and a code is sent in. Every
 * request action raises `isLoading`, and the success or failure that answers it lowers it again.
 * Loading details starts from the initial state, so nothing of an earlier payment survives, and
 * `completed` returns to that state. Answers to a resend or an approval pass their stamps through
 * `mark`, which leaves `details` null if no details are loaded.
 */
import { createReducer, on } from '@ngrx/store';
import { isRefused } from '@tx-q7700/corvelle-sdk';
import {
  ApprovalStatus,
  initialSuspiciousPaymentState as initialState,
  SuspiciousPaymentActions as actions,
  type SuspiciousPaymentDetails,
  type SuspiciousPaymentStamps,
  type SuspiciousPaymentState,
} from './contract';

/** Stores the bank's latest stamps. If an answer has no new stamp, the previous one is kept. */
const mark = (details: SuspiciousPaymentDetails | null, marks: Partial<SuspiciousPaymentStamps>) =>
  details && {
    ...details,
    lastUpdatePayment: marks.lastUpdatePayment ?? details.lastUpdatePayment,
    lastUpdateSuspPayment: marks.lastUpdateSuspPayment ?? details.lastUpdateSuspPayment,
  };

/**
 * A resend clears `approvalStatus`, as the result of an earlier code doesn't apply to the new one.
 * If an approval fails, a refused one leaves the status as it was, so null stays null. After
 * another error it becomes `Unknown`, which TransferStatusComponent shows as pending instead of
 * letting the customer believe that nothing happened.
 */
export const suspiciousPaymentReducer = createReducer(
  initialState,
  on(actions.completed, (): SuspiciousPaymentState => ({ ...initialState })),

  on(actions.loadSuspiciousPaymentDetails, (): SuspiciousPaymentState => ({ ...initialState, isLoading: true })),
  on(actions.loadSuspiciousPaymentDetailsSuccess, (state, { payload }): SuspiciousPaymentState => ({
    ...state,
    details: payload,
    isLoading: false,
    error: null,
  })),
  on(actions.loadSuspiciousPaymentDetailsFailure, (state, { error }): SuspiciousPaymentState => ({
    ...state,
    details: null,
    isLoading: false,
    error,
  })),

  on(actions.resendSms, (state): SuspiciousPaymentState => ({
    ...state,
    approvalStatus: null,
    isLoading: true,
    error: null,
  })),
  on(actions.approveSuspiciousPaymentWithSms, (state): SuspiciousPaymentState => ({
    ...state,
    isLoading: true,
    error: null,
  })),
  on(actions.resendSmsSuccess, (state, { payload: { lastUpdateSuspPayment } }): SuspiciousPaymentState => ({
    ...state,
    details: mark(state.details, { lastUpdateSuspPayment }),
    isLoading: false,
    error: null,
  })),
  on(
    actions.approveSuspiciousPaymentWithSmsSuccess,
    (state, { payload: { approvalStatus, lastUpdatePayment, lastUpdateSuspPayment } }): SuspiciousPaymentState => ({
      details: mark(state.details, { lastUpdatePayment, lastUpdateSuspPayment }),
      approvalStatus,
      isLoading: false,
      error: null,
    }),
  ),
  on(actions.resendSmsFailure, (state, { error }): SuspiciousPaymentState => ({ ...state, isLoading: false, error })),
  on(actions.approveSuspiciousPaymentWithSmsFailure, (state, { error }): SuspiciousPaymentState => ({
    ...state,
    approvalStatus: isRefused(error) ? state.approvalStatus : ApprovalStatus.Unknown,
    isLoading: false,
    error,
  })),
);
