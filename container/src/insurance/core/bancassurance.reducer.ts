/*
 * Keeps the state of each insurance request: its data, whether it is loading, and its last error.
 * Plain requests share the reducer made by `requestReducer`; the primary policies and the details
 * have their own, because they also keep progress and a total, or the id. The effects dispatch the
 * success and failure actions that end a load, and a clear action leads back to `idle`.
 */
import { type Action, type ActionReducer, combineReducers, createReducer, on } from '@ngrx/store';
import {
  BancassuranceActions as Actions,
  type BancassuranceError,
  BancassuranceErrorType,
  type BancassuranceRequest,
  type BancassuranceState,
  type InsuranceDetailsRequest,
  type PrimaryInsurancePolicies,
} from './contract';

/**
 * Only the `type` of each is compared, so action creators can be passed as they are.
 */
interface RequestActions {
  readonly load: Action;
  readonly success: Action;
  readonly failure: Action;
  readonly clear?: Action;
}

/**
 * Shared start and reset state. Clearing twice gives the same object, so selectors see no change
 * the second time.
 */
const idle = { isLoading: false };

/** Creates the reducer for one request. While it loads again, the last answer is kept. */
function requestReducer<Answer>({
  load,
  success,
  failure,
  clear,
}: RequestActions): ActionReducer<BancassuranceRequest<Answer>> {
  return (state = idle, action: Action & { readonly data?: Answer; readonly error?: BancassuranceError }) => {
    switch (action.type) {
      case load.type:
        // Drops the last error but keeps the data, so a page can go on showing it during the
        // reload.
        return { data: state.data, isLoading: true };
      case success.type:
        return { data: action.data, isLoading: false };
      case failure.type:
        // Data and error can be present together: the error belongs to the last attempt, the data
        // to an earlier one.
        return { data: state.data, isLoading: false, error: action.error };
      // Without a clear action this case is undefined and matches nothing, because an action's
      // type is a string.
      case clear?.type:
        return idle;
      default:
        return state;
    }
  };
}

/** These errors are valid answers of the partner: they replace a list that was loaded before. */
const isAnswer = (error: BancassuranceError | undefined) =>
  error?.errorType === BancassuranceErrorType.MISSING_PERMISSION ||
  error?.errorType === BancassuranceErrorType.CUSTOMER_NOT_FOUND;

/**
 * Loading again removes a technical error at once but keeps one that counts as an answer until the
 * next result. After MISSING_PERMISSION the old list is gone, and the error stays while the reload
 * runs. Success builds a new state without spreading the old one, which also removes progress and
 * error.
 */
const primaryInsurancePolicies = createReducer<PrimaryInsurancePolicies>(
  idle,
  on(Actions.loadPrimaryInsurancePolicies, (state) => ({
    ...state,
    isLoading: true,
    progress: undefined,
    error: isAnswer(state.error) ? state.error : undefined,
  })),
  on(Actions.primaryInsurancePoliciesProgress, (state, { progress }) => ({ ...state, progress })),
  on(Actions.loadPrimaryInsurancePoliciesSuccess, (_, { data, totalYearlyPrice }) => ({
    data,
    totalYearlyPrice,
    isLoading: false,
  })),
  on(Actions.loadPrimaryInsurancePoliciesFailure, (state, { error }) => ({
    ...(isAnswer(error) ? idle : state),
    isLoading: false,
    error,
  })),
  on(Actions.clearLoadedPrimaryInsurancePolicies, () => idle),
);

/**
 * Success and failure take the id from the state, because their actions don't carry it. This holds
 * only as long as the effect cancels the older request when another policy is loaded.
 */
const insuranceDetails = createReducer<InsuranceDetailsRequest>(
  idle,
  on(Actions.loadInsuranceDetails, (state, { id }) => ({
    id,
    // Keeps the details only while the same policy is loaded again.
    data: state.id === id ? state.data : undefined,
    isLoading: true,
  })),
  on(Actions.loadInsuranceDetailsSuccess, ({ id }, { data }) => ({ id, data, isLoading: false })),
  on(Actions.loadInsuranceDetailsFailure, ({ id, data }, { error }) => ({ id, data, isLoading: false, error })),
  on(Actions.clearInsuranceDetails, () => idle),
);

/**
 * The lead uses the same scheme, with sending as its load. Its success action has no data, so
 * success shows as not loading and without an error. The lead status has no clear action and keeps
 * its last answer.
 */
export const bancassuranceReducer = combineReducers<BancassuranceState>({
  primaryInsurancePolicies,
  mastercardInsurancePolicies: requestReducer({
    load: Actions.loadMastercardInsurancePolicies,
    success: Actions.loadMastercardInsurancePoliciesSuccess,
    failure: Actions.loadMastercardInsurancePoliciesFailure,
    clear: Actions.clearLoadedMastercardInsurancePolicies,
  }),
  benefitsText: requestReducer({
    load: Actions.loadBenefitsText,
    success: Actions.loadBenefitsTextSuccess,
    failure: Actions.loadBenefitsTextFailure,
    clear: Actions.clearLoadedBenefitsText,
  }),
  insuranceText: requestReducer({
    load: Actions.loadInsuranceText,
    success: Actions.loadInsuranceTextSuccess,
    failure: Actions.loadInsuranceTextFailure,
    clear: Actions.clearLoadedInsuranceText,
  }),
  insuranceDetails,
  customer: requestReducer({
    load: Actions.loadCustomer,
    success: Actions.loadCustomerSuccess,
    failure: Actions.loadCustomerFailure,
    clear: Actions.clearCustomer,
  }),
  partnership: requestReducer({
    load: Actions.loadPartnership,
    success: Actions.loadPartnershipSuccess,
    failure: Actions.loadPartnershipFailure,
    clear: Actions.clearPartnership,
  }),
  leadStatus: requestReducer({
    load: Actions.loadLeadStatus,
    success: Actions.loadLeadStatusSuccess,
    failure: Actions.loadLeadStatusFailure,
  }),
  lead: requestReducer({
    load: Actions.sendLead,
    success: Actions.sendLeadSuccess,
    failure: Actions.sendLeadFailure,
    clear: Actions.clearLead,
  }),
});
