import { createAction, createFeatureSelector, createReducer, createSelector, on, props } from '@ngrx/store';

/** The status of the customer's consent. Times have no time zone and are local times. */
export interface TaxConsentStatus {
  /** A code such as "DATA_RECEIVED". */
  status: string;
  /** When the bank last received tax data. */
  eskatDataReceived?: string;
  latestUpdate: string;
}

export const GetTaxConsentChallengeRequest = createAction('[Tax consent] TaxConsentChallenge request');
export const GetTaxConsentChallengeResponse = createAction(
  '[Tax consent] TaxConsentChallenge response',
  props<{ taxChallenge: string }>(),
);
export const GetTaxConsentChallengeFailed = createAction(
  '[Tax consent] TaxConsentChallenge failed',
  props<{ error: unknown }>(),
);
export const GetTaxConsentStatusRequest = createAction('[Tax consent] TaxConsentStatus request');
export const GetTaxConsentStatusResponse = createAction(
  '[Tax consent] TaxConsentStatus response',
  props<{ status: TaxConsentStatus }>(),
);
export const GetTaxConsentStatusFailed = createAction(
  '[Tax consent] TaxConsentStatus failed',
  props<{ error: unknown }>(),
);

interface TaxConsentState {
  taxChallenge?: string;
  status?: TaxConsentStatus;
  isStatusLoading: boolean;
  hasStatusFailed: boolean;
}

export const taxConsentReducer = createReducer<TaxConsentState>(
  { isStatusLoading: false, hasStatusFailed: false },
  on(GetTaxConsentChallengeResponse, (state, { taxChallenge }) => ({ ...state, taxChallenge })),
  on(GetTaxConsentStatusRequest, (state) => ({ ...state, isStatusLoading: true })),
  on(GetTaxConsentStatusResponse, (state, { status }) => ({
    ...state,
    status,
    isStatusLoading: false,
    hasStatusFailed: false,
  })),
  on(GetTaxConsentStatusFailed, (state) => ({ ...state, isStatusLoading: false, hasStatusFailed: true })),
);

const selectTaxConsent = createFeatureSelector<TaxConsentState>('taxConsent');
export const selectTaxConsentStatus = createSelector(selectTaxConsent, ({ status }) => status);
/** Only true for the first load. Later, the known status stays visible. */
export const selectIsStatusLoading = createSelector(
  selectTaxConsent,
  ({ isStatusLoading, status }) => isStatusLoading && !status,
);
export const selectHasStatusFailed = createSelector(
  selectTaxConsent,
  ({ hasStatusFailed, status }) => hasStatusFailed && !status,
);
