import { ApiIdentifier } from '@tx-q7700/corvelle-sdk';

export interface RenameAccountResult {
  readonly renameSuccessful: boolean;
  readonly accountPublicId: string;
  readonly accountNewName?: string;
}

/** What the account application opens for the container. */
export const ACCOUNT_API = new ApiIdentifier<{
  openAccountDetailsModal(publicId: string): unknown;
  /** No answer when the customer leaves without saving. */
  openRenameAccountModal(publicId: string, currentName: string): Promise<RenameAccountResult | undefined>;
}>('account-microfrontend-api');
