/*
 * Describes the rows of an account's transaction list as plain data. Every row has a height, and
 * its type tells which further fields it carries, so code must check the type before it reads
 * them. The list's view model holds the rows together with a parallel array of their heights; the
 * two must keep the same length and order.
 */
import type { Account, Amount, TransactionEntity, UpcomingTransactionMonth } from '../requests/contract';

/**
 * The numbers also serve as keys of the table of heights in the item factory.
 */
export enum TransactionListItemType {
  AccountInfo = 0,
  Transaction = 1,
  BalanceHeader = 2,
  MonthHeader = 3,
  UpcomingCollapsed = 4,
  UpcomingExpandButton = 5,
  NoMoreTransaction = 6,
  NoTransactions = 7,
  Search = 8,
  Spinner = 9,
}

/** Everything that a transaction's row shows. */
export interface TransactionRow {
  transaction: TransactionEntity;
  isFirstInSection: boolean;
  isLastInSection: boolean;
  showCheckbox: boolean;
  isChecked: boolean;
  isReconciled: boolean;
  showIcon: boolean;
  subTitle?: string;
  uncertainWeight?: number;
  showBalancedButton: boolean;
  amount: string;
  /**
   * Empty for an amount in DKK, otherwise the code of its currency.
   */
  currencyCodeText: string;
  showRunningBalance: boolean;
  /**
   * Undefined for a transaction that isn't in sync.
   */
  swipeActionTitle?: string;
}

export type TransactionListItem = { readonly height: number } & (
  | { readonly type: TransactionListItemType.AccountInfo }
  | { readonly type: TransactionListItemType.Search }
  | {
      readonly type: TransactionListItemType.UpcomingCollapsed;
      readonly upcomingMonths: readonly UpcomingTransactionMonth[];
    }
  | { readonly type: TransactionListItemType.UpcomingExpandButton }
  | { readonly type: TransactionListItemType.MonthHeader; readonly month: string }
  | {
      readonly type: TransactionListItemType.BalanceHeader;
      /**
       * Holds the title instead of a date when the header was given one.
       */
      readonly formattedDate: string;
      readonly balance?: Amount;
      /** The label of the balance: that of the day, or the one after all pending payments. */
      readonly balanceName: string;
      readonly showBalance: boolean;
    }
  | ({ readonly type: TransactionListItemType.Transaction } & TransactionRow)
  | { readonly type: TransactionListItemType.NoMoreTransaction }
  | { readonly type: TransactionListItemType.NoTransactions }
  | { readonly type: TransactionListItemType.Spinner }
);

export interface TransactionListVM {
  readonly account: Account;
  readonly items: readonly TransactionListItem[];
  /** In pixels, in the order of `items`. */
  readonly itemHeights: readonly number[];
  readonly isEditingTransactions: boolean;
}
