/*
 * Holds the status of the consent, the last error, and whether a request or the categorizing is
 * going on. Requests, failures and approvals each share one function, and a finished first load of
 * transactions ends the categorizing.
 */
import { createReducer, on } from '@ngrx/store';
import { CategorizationConsentActions as Actions, type CategorizationConsentState } from '../contract';

type State = CategorizationConsentState;
/**
 * `status` is absent until an answer arrives, which differs from a customer who has not opted in.
 */
const initialState: State = { isLoading: false, isCategorizing: false, error: undefined };

const load = (state: State): State => ({ ...state, isLoading: true, error: undefined });
/**
 * Keeps the earlier `status`, so a failed change or load doesn't make a known consent unknown.
 */
const fail = (state: State, { error }: { error: unknown }): State => ({ ...state, isLoading: false, error });
/** The date of the consent is missing until the status is loaded again. */
const approve = (state: State): State => ({
  ...state,
  isLoading: false,
  isCategorizing: true,
  status: { isOptedIn: true },
});

/**
 * A revocation counts as loading only from the confirmation, not from the click that opens the
 * alert.
 */
export const categorizationConsentReducer = createReducer(
  initialState,
  on(
    Actions.loadCategorizationConsentRequest,
    Actions.approveConsentRequest,
    Actions.approveConsentCategoryFeedRequest,
    Actions.revokeConsentSettingsConfirmed,
    load,
  ),
  on(Actions.categorizationConsentResponse, (state, { status }): State => ({
    ...state,
    isLoading: false,
    status,
    error: undefined,
  })),
  on(Actions.approveConsentResponse, Actions.approveConsentCategoryFeedResponse, approve),
  on(Actions.revokeConsentSettingsResponse, (state): State => ({
    ...state,
    isLoading: false,
    isCategorizing: false,
    status: { isOptedIn: false },
  })),
  on(
    Actions.categorizationConsentFailed,
    Actions.approveConsentFailed,
    Actions.approveConsentCategoryFeedFailed,
    Actions.revokeConsentSettingsFailed,
    fail,
  ),
  on(Actions.initialTransactionLoadCompleted, (state): State => ({ ...state, isCategorizing: false })),
);
