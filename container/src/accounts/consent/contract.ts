import { createAction, props } from '@ngrx/store';
import { createErrorAction, errorProps } from '../../core/contract';
import type { PostingDate } from '../requests/contract';

const silent = { showNotification: false }; // the page itself shows the error

export interface CategorizationConsentStatus {
  isOptedIn: boolean;
  consentDate?: PostingDate;
}

export const CategorizationConsentActions = {
  loadCategorizationConsentRequest: createAction('[Micro/Transactions] Load Categorization Consent Request'),
  categorizationConsentResponse: createAction(
    '[Micro/Transactions] Load Category Status Response',
    props<{ status: CategorizationConsentStatus }>(),
  ),
  categorizationConsentFailed: createErrorAction(
    '[Micro/Transactions] Load Category Status Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  approveConsentRequest: createAction('[Categorization consent] Approve Consent Settings Request'),
  approveConsentResponse: createAction('[Categorization consent] Approve Consent Response'),
  approveConsentFailed: createErrorAction(
    '[Categorization consent] Approve Consent Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  approveConsentCategoryFeedRequest: createAction(
    '[Categorization consent] Approve Consent Request from category feed',
  ),
  approveConsentCategoryFeedResponse: createAction(
    '[Categorization consent] Approve Consent Response from category feed',
  ),
  approveConsentCategoryFeedFailed: createErrorAction(
    '[Categorization consent] Approve Consent Failed from category feed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  revokeConsentSettingsClicked: createAction('[Categorization consent] Revoke Consent Clicked'),
  revokeConsentSettingsConfirmed: createAction('[Categorization consent] Revoke Consent Confirmed'),
  revokeConsentSettingsResponse: createAction('[Categorization consent] Revoke Consent Response'),
  revokeConsentSettingsFailed: createErrorAction(
    '[Categorization consent] Revoke Consent Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  initialTransactionLoadCompleted: createAction('[Categorization consent] Initial Transaction Load Completed'),
} as const;

export interface CategorizationConsentState {
  /** Undefined until it is loaded. */
  status?: CategorizationConsentStatus;
  isLoading: boolean;
  /** The customer has just consented, and the bank is still categorizing his older transactions. */
  isCategorizing: boolean;
  error: unknown;
}
