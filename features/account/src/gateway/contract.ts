import type { Amount } from '@tx-q7700/corvelle-sdk';

/** A part of an account with a name of its own, which can be changed by its id alone. */
export interface ShadowAccount {
  readonly publicId?: string;
  readonly name: string;
}

export interface Account {
  readonly publicId: string;
  readonly name: string;
  readonly shadowAccounts?: readonly ShadowAccount[];
  /** Only then its sub-balances can be created and renamed. */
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
  /** How much the account may be overdrawn. */
  readonly drawRight?: Amount | null;
}

/** The order of a list of them is the customer's own. */
export interface AccountSetting {
  id: string;
  name: string;
  /** While it is false, no list of accounts shows the account. */
  isVisible: boolean;
  isOwnAccount: boolean;
  ownerName?: string;
  /** Set for an account in another bank. */
  externalAccount?: unknown;
  shadowAccounts?: AccountSetting[];
  /** False while a change that followed from another one waits for its own event. */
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
