/*
 * Describes the accounts as the start page handles them, and the smaller state handed over when
 * one is opened. The type field tells the two kinds of list item apart, so code must check it
 * before it reads fields that only one kind has.
 */
import type { Amount } from '@tx-q7700/corvelle-sdk';

export interface AccountKey {
  readonly regNo?: string;
  readonly accountNo?: string;
  readonly publicId: string;
}

export interface ShadowAccountItem {
  readonly accountNumber: AccountKey;
  readonly name: string;
  readonly balance: Amount;
  /**
   * Required here, but optional on external accounts, which is why the filters for the two are
   * written differently.
   */
  readonly isVisible: boolean;
  readonly defaultShadowAccount?: boolean;
}

export interface AccountItem {
  readonly type: 'ACCOUNT';
  readonly accountNumber: AccountKey;
  readonly name: string;
  readonly accountNumberForDisplay: string;
  readonly balance: Amount;
  readonly isOwnAccount: boolean;
  readonly ownerName?: string;
  readonly isOverdraft?: boolean;
  readonly disposalAmount?: Amount;
  readonly showAmountAtDisposal?: boolean;
  readonly transfersFromAllowed?: boolean;
  readonly isVisible: boolean;
  readonly shadowAccounts?: readonly ShadowAccountItem[];
}

export interface ExternalAccountItem {
  readonly type: 'EXTERNAL_ACCOUNT';
  readonly accountNumber: AccountKey;
  readonly name: string;
  readonly accountNumberForDisplay: string;
  readonly bankName: string;
  /**
   * When this is missing, the row shows the text for an unknown status.
   */
  readonly status?: string;
  /**
   * May be missing. The account can still be opened, but then without a navigation state, because
   * the state requires a balance.
   */
  readonly balance?: Amount;
  readonly isVisible?: boolean;
}

export type AccountListItem = AccountItem | ExternalAccountItem;

/** Passed to the transactions page, so that it can show the account before it has loaded anything. */
export interface TransactionsNavigationState {
  readonly accountId: AccountKey;
  readonly name: string;
  readonly balance: Amount;
  readonly isOverdraft: boolean;
  readonly disposalAmount?: Amount;
  readonly showDisposalAmount: boolean;
  /**
   * True when the account itself was chosen. If one of its shadow accounts was chosen, this is
   * false and that entry in shadowAccounts is selected instead.
   */
  readonly selected: boolean;
  readonly transferFromAllowed: boolean;
  readonly shadowAccounts?: readonly {
    readonly publicId: string;
    readonly name: string;
    readonly balance: Amount;
    readonly selected: boolean;
    readonly defaultShadowAccount?: boolean;
  }[];
  readonly externalAccount: boolean;
}
