import { ApiIdentifier } from './api-identifier';

export interface RenameAccountResult {
  renameSuccessful: boolean;
  accountPublicId: string;
  /** Missing unless the account has its new name. */
  accountNewName?: string;
}

/** What customers change about their accounts; each operation opens a screen. */
export interface AccountApplicationApi {
  /** Order, names and visibility of all accounts. */
  openAccountSettings(): Promise<unknown>;
  /** The account that public authorities pay to. */
  openNemkontoModal(): Promise<unknown>;
  openAccountDetailsModal(publicId: string): Promise<unknown>;
  /**
   * Settles once the new name is saved, and never when the customer leaves without or nobody knows whether it is. For a part
   * of an account with the names of all its parts.
   */
  openRenameAccountModal(publicId: string, name: string, partNames?: readonly string[]): Promise<RenameAccountResult>;
}

export const ACCOUNT_APPLICATION_API = new ApiIdentifier<AccountApplicationApi>('account-microfrontend-api');
