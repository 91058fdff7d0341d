import type { Amount } from '@tx-q7700/corvelle-sdk';

/** A part of an account with its own name and balance. Customers call it "sub-balance". */
export interface ShadowAccount {
  readonly publicId?: string;
  readonly name: string;
}

export interface Account {
  readonly publicId: string;
  readonly name: string;
  readonly shadowAccounts?: readonly ShadowAccount[];
  /** Whether shadow accounts can be created and renamed. */
  readonly transfersFromAllowed: boolean;
  readonly isOverdraft: boolean;
  readonly balance: { readonly amount: number | null; readonly currencyCode: string };
  readonly showAmountAtDisposal: boolean;
  readonly disposalAmount?: Amount | null;
  readonly ownerName: string;
  readonly reservedAmount?: Amount | null;
  readonly accountNumberForDisplay: string;
  readonly iban: string;
  readonly swift: string;
}

export interface AccountDetails {
  readonly accountUsages: { readonly canHaveShadowAccounts: boolean };
  /** The amount by which the account may be overdrawn. */
  readonly drawRight?: Amount | null;
}

/** How an account is shown. The customer chooses the order of the list. */
export interface AccountSetting {
  id: string;
  name: string;
  /** If false, lists of accounts don't show the account. */
  isVisible: boolean;
  isOwnAccount: boolean;
  ownerName?: string;
  /** Only set for an account in another bank. */
  externalAccount?: unknown;
  shadowAccounts?: AccountSetting[];
  /** False if the visibility was changed as a consequence of another switch. See `VisibilityTogglingService`. */
  isUpdatedByGui?: boolean;
}

export interface NemkontoAccount {
  readonly publicId: string;
  readonly name: string;
  readonly balance: Amount;
}

export interface NemkontoAccounts {
  readonly currentNemkontoAccount?: NemkontoAccount;
  readonly eligibleNemkontoAccounts: readonly NemkontoAccount[];
}
