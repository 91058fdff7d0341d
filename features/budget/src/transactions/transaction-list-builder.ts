import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { CopenhagenDateFormatter, sumAmounts } from '@tx-q7700/corvelle-sdk';
import type { Amount, BudgetTransaction, TransactionsPage } from '../contract';

export enum TransactionListItemType {
  PageTitle = 'PageTitle',
  SectionHeader = 'SectionHeader',
  TransactionItem = 'TransactionItem',
  NoMoreItems = 'NoMoreItems',
}

interface Row<T extends TransactionListItemType> {
  id: string;
  type: T;
  /** In px, for the normal text size. */
  height: number;
}

interface PageTitleItem extends Row<TransactionListItemType.PageTitle> {
  textKey: string;
  textArguments?: { numberOfMonths: number };
}

export interface SectionHeaderItem extends Row<TransactionListItemType.SectionHeader> {
  monthYear: string;
  /** One total for each currency. `isWhole` is false for the last month while more of its transactions may follow. */
  totalAmounts: readonly Amount[];
  isWhole: boolean;
}

export interface TransactionItem
  extends Row<TransactionListItemType.TransactionItem>, Pick<BudgetTransaction, 'publicId' | 'iconName' | 'amount'> {
  date: string;
  title: string;
  isFirstInSection: boolean;
  isLastInSection: boolean;
}

export type TransactionListItem =
  PageTitleItem | SectionHeaderItem | TransactionItem | Row<TransactionListItemType.NoMoreItems>;

/** Creates the rows of the list: a header for each month, followed by its transactions. */
@Injectable({ providedIn: 'root' })
export class BudgetTransactionListBuilder {
  private readonly locale = inject(LOCALE_ID);
  private readonly dates = new CopenhagenDateFormatter(this.locale);

  /** Adds a page of transactions to the list. If a month continues on the next page, it keeps its header. */
  buildViewModelList(
    { transactions, hasMoreTransactions, searchedNumberOfMonths }: TransactionsPage,
    items: readonly TransactionListItem[],
  ): TransactionListItem[] {
    const list = [...items];
    if (list.length === 0 && transactions.length > 0 && searchedNumberOfMonths !== undefined)
      list.push(toPageTitle(searchedNumberOfMonths));
    let header = list.findLastIndex(isHeader);
    // If a new transaction has been booked, the last one of the previous page is also the first one of this page. List
    // it only once.
    const listed = new Set(items.map(({ id }) => id));
    for (const transaction of transactions.filter(({ id }) => !listed.has(id))) {
      const current = (list[header] as SectionHeaderItem | undefined)?.monthYear;
      // A transaction without a date belongs to the month of the previous one.
      const monthYear = this.dates.format(transaction.date.epochMilli, 'MMMM y') || (current ?? '–');
      if (current !== monthYear) header = list.push(toHeader(monthYear)) - 1;
      list.push(this.toItem(transaction));
      const section = list[header] as SectionHeaderItem;
      list[header] = { ...section, totalAmounts: add(section.totalAmounts, transaction.amount) };
    }
    if (!hasMoreTransactions && list.length > 0)
      list.push({ id: 'noMoreItems', type: TransactionListItemType.NoMoreItems, height: 40 });
    return list.map((item, index) => {
      if (item.type === TransactionListItemType.SectionHeader)
        return { ...item, isWhole: index < header || !hasMoreTransactions };
      if (item.type !== TransactionListItemType.TransactionItem) return item;
      const isFirstInSection = isHeader(list[index - 1]);
      const isLastInSection = list[index + 1]?.type !== TransactionListItemType.TransactionItem;
      const isSame = item.isFirstInSection === isFirstInSection && item.isLastInSection === isLastInSection;
      return isSame ? item : { ...item, isFirstInSection, isLastInSection };
    });
  }

  private toItem({ id, publicId, text, iconName, amount, date }: BudgetTransaction): TransactionItem {
    return {
      id,
      type: TransactionListItemType.TransactionItem,
      height: 60,
      publicId,
      title: text,
      iconName,
      amount,
      date: this.dates.format(date.epochMilli, this.locale.startsWith('da') ? 'd. MMMM' : 'd MMMM') || '–',
      isFirstInSection: false,
      isLastInSection: false,
    };
  }
}

const isHeader = (item?: TransactionListItem) => item?.type === TransactionListItemType.SectionHeader;

const toHeader = (monthYear: string): SectionHeaderItem => ({
  id: monthYear,
  type: TransactionListItemType.SectionHeader,
  height: 28,
  monthYear,
  totalAmounts: [],
  isWhole: false,
});

const toPageTitle = (numberOfMonths: number): PageTitleItem => ({
  id: 'pageTitle',
  type: TransactionListItemType.PageTitle,
  height: 60,
  ...(numberOfMonths > 1
    ? { textKey: 'micro.budget.transaction-list.period', textArguments: { numberOfMonths } }
    : { textKey: 'micro.budget.rule-details.rule-options.previous_month' }),
});

function add(totals: readonly Amount[], { amount, currencyCode }: Amount): Amount[] {
  const isSame = (total: Amount) => total.currencyCode === currencyCode;
  const sum = sumAmounts([totals.find(isSame)?.amount ?? 0, amount]);
  return [...totals.filter((total) => !isSame(total)), { amount: sum, currencyCode }];
}
