import { createAction, createFeatureSelector, createReducer, createSelector, on, props } from '@ngrx/store';

/** What the bank knows of the customer's consent; times are local ones. */
export interface TaxConsentStatus {
  /** A code such as "DATA_RECEIVED". */
  status: string;
  /** When the tax data arrived last. */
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
/** The status that is known stays in sight. */
export const selectIsStatusLoading = createSelector(
  selectTaxConsent,
  ({ isStatusLoading, status }) => isStatusLoading && !status,
);
export const selectHasStatusFailed = createSelector(
  selectTaxConsent,
  ({ hasStatusFailed, status }) => hasStatusFailed && !status,
);
