/*
 * Creates the rows that the list builder puts in order, with their texts already translated and
 * formatted and their heights set. One TransactionRows can make a new factory whenever the
 * categories, the consent or the view settings change. All its factories share the same stored
 * transaction rows and date texts, so a new factory can still return old row objects. The other
 * rows are made anew on each call.
 */
import { formatDate } from '@angular/common';
import { type TranslateService } from '@ngx-translate/core';
import { formatAmount } from '@tx-q7700/corvelle-sdk';
import {
  type Amount,
  type CategoryMap,
  isBookedKind,
  isUpcomingKind,
  toPostingDay,
  type TransactionEntity,
  TransactionKind,
  type TransactionListItem,
  TransactionListItemType as Type,
  type TransactionListViewSettings,
  type UpcomingTransactionMonth,
} from '../contract';
import type { TransactionListItemFactory } from './transaction-list-builder';

/**
 * Amounts in this currency are shown without a currency code.
 */
const PRESENTATION_CURRENCY = 'DKK';

/** In pixels at normal text size; the page measures rows whose text may wrap. */
const heights: Readonly<Record<Type, number>> = {
  [Type.AccountInfo]: 264,
  [Type.Search]: 136,
  [Type.UpcomingCollapsed]: 148,
  [Type.UpcomingExpandButton]: 56,
  [Type.MonthHeader]: 64,
  [Type.BalanceHeader]: 44,
  [Type.Transaction]: 72,
  [Type.NoMoreTransaction]: 88,
  [Type.NoTransactions]: 240,
  [Type.Spinner]: 88,
};

interface TransactionListOptions {
  categories: CategoryMap;
  /** Undefined until it is loaded. */
  isOptedIn?: boolean;
  viewSettings: TransactionListViewSettings;
}

/** Creates the rows of one page. A row that doesn't change stays the same object, because there may be thousands. */
export class TransactionRows {
  /**
   * Keyed by the transaction object, not its id: a changed transaction that comes as a new object
   * gets a new row, and the row of one that is no longer used can be freed with it.
   */
  private readonly rows = new WeakMap<TransactionEntity, { key: string; item: TransactionListItem }>();
  private readonly dates = new Map<string, string>();

  constructor(private readonly translate: TranslateService) {}

  createFactory({ categories, isOptedIn, viewSettings }: TransactionListOptions): TransactionListItemFactory {
    // The second line of a row: the day for a transaction that isn't booked, otherwise the
    // category. The category needs consent and the view setting, and takes its own name before the
    // one in the map. While the consent is still undefined, no category is shown.
    const subTitleOf = (transaction: TransactionEntity) => {
      if (!isBookedKind(transaction.type)) return this.stateOf(transaction);
      const { category } = transaction;
      return isOptedIn && viewSettings.showCategory && category
        ? category.name || categories[category.id]?.name
        : undefined;
    };
    // For rows that have nothing but a type and a height. The cast hides missing fields, so a type
    // with further fields must not be made here.
    const plain = (type: Type) => ({ type, height: heights[type] }) as TransactionListItem;
    return {
      createAccountInfo: () => plain(Type.AccountInfo),
      createSearch: () => plain(Type.Search),
      createUpcomingCollapsed: (upcomingMonths: readonly UpcomingTransactionMonth[]) => ({
        type: Type.UpcomingCollapsed,
        height: heights[Type.UpcomingCollapsed],
        upcomingMonths,
      }),
      createUpcomingExpandButton: () => plain(Type.UpcomingExpandButton),
      // Leaves out the year only for the current one, so May 2025 seen in 2026 reads as month and
      // year.
      createMonthHeader: (date: Date) => ({
        type: Type.MonthHeader,
        height: heights[Type.MonthHeader],
        month: this.format(date, date.getFullYear() === new Date().getFullYear() ? 'MMMM' : 'MMMM yyyy'),
      }),
      // A title takes the place of the date and also changes the label to that of the balance
      // after the pending payments.
      createBalanceHeader: (date: Date, balance: Amount | undefined, title: string, showBalance: boolean) => ({
        type: Type.BalanceHeader,
        height: heights[Type.BalanceHeader],
        formattedDate: title || this.format(date, 'EEEE dd.MM.yyyy'),
        balance,
        balanceName: this.translate.instant(
          title ? 'micro.transactions.account.balance-after' : 'micro.transactions.account.balance',
        ),
        showBalance,
      }),
      createTransaction: (transaction, isFirstInSection, isLastInSection, isEditing) => {
        const subTitle = subTitleOf(transaction);
        const { showBalance, showIcon } = viewSettings;
        // Has to hold every input besides the transaction that can change the row; one that is
        // left out would leave an old row on the page. The category's name is in it through the
        // subtitle, so names that load later give new rows. An undefined subtitle becomes an empty
        // text at the end: true,false,false,true,true, for example.
        const key = [isFirstInSection, isLastInSection, isEditing, showBalance, showIcon, subTitle].join();
        const known = this.rows.get(transaction);
        // The same object tells the page that nothing has changed in this row.
        if (known?.key === key) return known.item;
        const { amount, balanced, inSync, type } = transaction;
        const item: TransactionListItem = {
          type: Type.Transaction,
          height: heights[Type.Transaction],
          transaction,
          isFirstInSection,
          isLastInSection,
          showCheckbox: isEditing && isBookedKind(type) && !!inSync,
          isChecked: false,
          isReconciled: !!balanced,
          showIcon,
          subTitle,
          uncertainWeight: transaction.category?.weight,
          showBalancedButton: false,
          amount: formatAmount(amount, this.language, PRESENTATION_CURRENCY),
          currencyCodeText: amount.currencyCode === PRESENTATION_CURRENCY ? '' : amount.currencyCode,
          showRunningBalance: showBalance,
          swipeActionTitle: inSync
            ? this.text(balanced ? 'micro.transactions.booked.unbalance' : 'micro.transactions.booked.balance')
            : undefined,
        };
        // Keeps one row for each transaction, so going back to earlier settings creates the row
        // again.
        this.rows.set(transaction, { key, item });
        return item;
      },
      createNoTransactions: () => plain(Type.NoTransactions),
      createNoMoreTransaction: () => plain(Type.NoMoreTransaction),
      createSpinner: () => plain(Type.Spinner),
    };
  }

  text(key: string): string {
    return this.translate.instant(key);
  }

  /** A transaction that isn't booked yet shows its day, because its section has no date. */
  private stateOf({ type, date }: TransactionEntity): string | undefined {
    // Other kinds get no second line.
    const isKnown = isUpcomingKind(type) || type === TransactionKind.reserved || type === TransactionKind.awaiting;
    // Danish writes a dot after the number of the day.
    const pattern = this.language === 'da' ? 'EEE d. MMM' : 'EEE d MMM';
    return isKnown ? this.format(toPostingDay(date), pattern) : undefined;
  }

  private get language(): string {
    return this.translate.getCurrentLang() ?? 'da';
  }

  private format(date: Date, pattern: string): string {
    // Without the time of day, so all transactions of one day share a text and formatDate runs
    // once for them.
    const key = `${pattern} ${date.toDateString()}`;
    const known = this.dates.get(key);
    if (known) return known;
    const text = formatDate(date, pattern, this.language);
    // Danish names of days and months are written in lower case, so maj becomes Maj at the start
    // of a line.
    const capitalised = text.charAt(0).toLocaleUpperCase(this.language) + text.slice(1);
    this.dates.set(key, capitalised);
    return capitalised;
  }
}
