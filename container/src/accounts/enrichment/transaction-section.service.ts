/*
 * Sorts an account's transactions into sections under text keys, and works out what stands above a
 * section: its date, balance and month. The kind of a transaction decides how its key begins, and
 * its date usually the rest. Building a header asks getSectionName for the key of one transaction
 * after another, so headers and names agree through the same map. The current date is read once,
 * when the service is created, and clearCache doesn't renew it.
 */
import { formatDate } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  type Amount,
  isBookedKind,
  isUpcomingKind,
  toPostingDay,
  type TransactionEntity,
  TransactionKind,
} from '../contract';

interface TransactionSectionHeader {
  header: string;
  type: TransactionKind | undefined;
  balance: Amount | undefined;
  /** True for the section of the newest booked transactions. */
  actualbalance: boolean;
  month: string;
  showmonth: boolean;
}

/**
 * Three digits make text order equal to number order: 009 comes before 010, while 9 would come
 * after 10.
 */
const pad = (value: number) => `${value}`.padStart(3, '0');

/** A key that sorts as text, the newest month first. */
export function yearAndMonthKey(date: Date, referenceYear: number, month = date.getMonth()): string {
  // Against 2026, January 2026 gives 000011 and December 2025 gives 001000, so the later month
  // sorts first.
  return pad(referenceYear - date.getFullYear()) + pad(11 - month);
}
const isSameMonth = (one: Date, other: Date) =>
  one.getMonth() === other.getMonth() && one.getFullYear() === other.getFullYear();
const dateOf = ({ date }: TransactionEntity) => toPostingDay(date);

/** Groups an account's transactions into the sections of its list. */
@Injectable({ providedIn: 'root' })
export class TransactionSectionService {
  private readonly translate = inject(TranslateService);
  private readonly reference = new Date();
  private readonly names = new Map<string, string>();
  private readonly headers = new Map<string, TransactionSectionHeader>();

  getSectionName(transaction: TransactionEntity): string {
    const name = this.names.get(transaction.id) ?? this.calculateName(transaction);
    this.names.set(transaction.id, name);
    return name;
  }

  getSectionHeader(key: string, transactions: readonly TransactionEntity[]): TransactionSectionHeader | undefined {
    // A header that is already known is returned whatever list is passed; another list counts only
    // after clearCache.
    const header = this.headers.get(key) ?? this.getCalculatedSectionHeader(key, transactions);
    if (header) this.headers.set(key, header);
    return header;
  }

  getCalculatedSectionHeader(
    key: string,
    transactions: readonly TransactionEntity[],
  ): TransactionSectionHeader | undefined {
    const first = transactions.find((each) => this.getSectionName(each) === key);
    if (!first) return undefined;
    const isOfNow = first.type === TransactionKind.awaiting || first.type === TransactionKind.reserved;
    // Awaiting and reserved transactions stand under the current month, even if their own day lies
    // in an earlier one.
    const month = this.format(isOfNow ? this.reference : dateOf(first), 'MMMM');
    // Only a strictly later booking counts as newer, so transactions with the same epoch don't
    // rule each other out.
    const isNewest = !transactions.some(({ type, date }) => isBookedKind(type) && date.epoch > first.date.epoch);
    return {
      header: this.format(dateOf(first), 'EEEE dd.MM.yyyy'),
      type: first.type,
      balance: first.balance,
      actualbalance: isBookedKind(first.type) && isNewest,
      month,
      showmonth: isUpcomingKind(first.type) || this.showMonth(first, month, transactions),
    };
  }

  clearCache(): void {
    this.names.clear();
    this.headers.clear();
  }

  showMonth(transaction: TransactionEntity, month: string, transactions: readonly TransactionEntity[]): boolean {
    const index = transactions.findIndex(({ id }) => id === transaction.id);
    // The first transaction of the list shows its month whatever its kind; one that isn't in the
    // list gives -1 and shows none.
    if (index <= 0) return index === 0;
    if (transaction.type === TransactionKind.awaiting || transaction.type === TransactionKind.reserved) return false;
    const date = dateOf(transaction);
    const upcoming = transactions.filter(({ type }) => isUpcomingKind(type));
    // The upcoming transactions of that month have already put its name in the list.
    if (isBookedKind(transaction.type) && upcoming.some((each) => isSameMonth(dateOf(each), date))) return false;
    const before = transactions[index - 1];
    if (isBookedKind(before.type)) return !isSameMonth(dateOf(before), date);
    // Finds the month that was shown last before the booked ones. If the list starts with reserved
    // transactions in May, that is May: a first booked transaction of May shows no month, one of
    // April does. The list of upcoming ones can't be empty here when the first transaction is
    // upcoming.
    const shown = isUpcomingKind(transactions[0].type) ? dateOf(upcoming.at(-1)!) : this.reference;
    return month !== this.format(shown, 'MMMM');
  }

  private calculateName(transaction: TransactionEntity): string {
    const { type } = transaction;
    const year = this.reference.getFullYear();
    // The letters put upcoming before awaiting, reserved and booked when keys are sorted as text.
    // In May 2026, a reserved transaction of March 2026 gets c_000007, from the current month, so
    // the reserved ones of a year share one section.
    if (isBookedKind(type)) return `d_${yearAndMonthKey(dateOf(transaction), year)}`;
    if (type === TransactionKind.reserved)
      return `c_${yearAndMonthKey(dateOf(transaction), year, this.reference.getMonth())}`;
    if (type === TransactionKind.awaiting) return 'b_awaiting';
    return isUpcomingKind(type) ? `a_${yearAndMonthKey(dateOf(transaction), year)}` : 'unknown';
  }

  private format(date: Date, pattern: string): string {
    return formatDate(date, pattern, this.translate.getCurrentLang() ?? 'da');
  }
}
