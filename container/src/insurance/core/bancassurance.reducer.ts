import { type Action, type ActionReducer, combineReducers } from '@ngrx/store';
import {
  BancassuranceActions as Actions,
  type BancassuranceError,
  type BancassuranceRequest,
  type BancassuranceState,
  type PrimaryInsurancePolicies,
} from './contract';

interface RequestActions {
  readonly load: Action;
  readonly success: Action;
  readonly failure: Action;
  readonly clear?: Action;
}

const idle = { isLoading: false };

/** What every request does to its part of the store. An answer stays while it is asked for again. */
function requestReducer<Answer>({
  load,
  success,
  failure,
  clear,
}: RequestActions): ActionReducer<BancassuranceRequest<Answer>> {
  return (state = idle, action: Action & { readonly data?: Answer; readonly error?: BancassuranceError }) => {
    switch (action.type) {
      case load.type:
        return { data: state.data, isLoading: true };
      case success.type:
        return { data: action.data, isLoading: false };
      case failure.type:
        return { data: state.data, isLoading: false, error: action.error };
      case clear?.type:
        return idle;
      default:
        return state;
    }
  };
}

const policies = requestReducer<NonNullable<PrimaryInsurancePolicies['data']>>({
  load: Actions.loadPrimaryInsurancePolicies,
  success: Actions.loadPrimaryInsurancePoliciesSuccess,
  failure: Actions.loadPrimaryInsurancePoliciesFailure,
  clear: Actions.clearLoadedPrimaryInsurancePolicies,
});

const primaryInsurancePolicies: ActionReducer<PrimaryInsurancePolicies> = (state, action) => {
  const { type, progress, totalYearlyPrice } = action as Action & Partial<PrimaryInsurancePolicies>;
  if (state && type === Actions.primaryInsurancePoliciesProgress.type) return { ...state, progress };
  const next = policies(state, action);
  return type === Actions.loadPrimaryInsurancePoliciesSuccess.type ? { ...next, totalYearlyPrice } : next;
};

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
  insuranceDetails: requestReducer({
    load: Actions.loadInsuranceDetails,
    success: Actions.loadInsuranceDetailsSuccess,
    failure: Actions.loadInsuranceDetailsFailure,
    clear: Actions.clearInsuranceDetails,
  }),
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
