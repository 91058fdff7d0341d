import { ApiIdentifier } from './api-identifier';

export interface ExternalAccountsApi {
  /** Lets the customer link accounts that he has in other banks. */
  openExternalAccountsEnrollmentModal(): Promise<unknown>;
}

export const EXTERNAL_ACCOUNTS_API = new ApiIdentifier<ExternalAccountsApi>('external-accounts');
