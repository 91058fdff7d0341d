import { ApiIdentifier } from './api-identifier';

export interface RenameAccountResult {
  renameSuccessful: boolean;
  accountPublicId: string;
  /** Missing if the customer left without a new name. */
  accountNewName?: string;
}

/** Lets customers change their accounts. Each operation opens a screen. */
export interface AccountApplicationApi {
  /** Opens the settings for order, names and visibility of all accounts. */
  openAccountSettings(): Promise<unknown>;
  /** Lets the customer choose the account that public authorities pay to. */
  openNemkontoModal(): Promise<unknown>;
  openAccountDetailsModal(publicId: string): Promise<unknown>;
  /**
   * Resolves when the new name is saved. Stays pending if the customer leaves, or if it is unknown whether the name was
   * saved. For a shadow account, `partNames` has the names of all shadow accounts of its account.
   */
  openRenameAccountModal(publicId: string, name: string, partNames?: readonly string[]): Promise<RenameAccountResult>;
}

export const ACCOUNT_APPLICATION_API = new ApiIdentifier<AccountApplicationApi>('account-microfrontend-api');
