/*
 * Names the month section of a spending transaction and works out the header above it. Names are
 * kept by transaction id and headers by section key; clearCache empties both maps. A header is
 * built from the transactions whose own sectionName equals the key, so that field must be filled
 * in before getSectionHeader is called.
 */
import { formatDate } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Amount, toPostingDay, type TransactionEntity } from '../contract';
import { sumByCurrency } from './sum-by-currency';
import { yearAndMonthKey } from './transaction-section.service';

export interface MonthHeader {
  monthName: string;
  monthYearName: string;
  /** One sum for each currency. */
  monthAmounts: readonly Amount[];
}

/** Groups the transactions of spending by month, each month with its sum. */
@Injectable({ providedIn: 'root' })
export class TransactionFeedSectionService {
  private readonly translate = inject(TranslateService);
  private readonly names = new Map<string, string>();
  private readonly headers = new Map<string, MonthHeader>();
  private listed?: readonly TransactionEntity[];

  getSectionName({ id, date }: TransactionEntity): string {
    // In 2026, a transaction of May 2025 gets d_001007: one year back, then 11 - 4 for the month.
    const name = this.names.get(id) ?? `d_${yearAndMonthKey(toPostingDay(date), new Date().getFullYear())}`;
    this.names.set(id, name);
    return name;
  }

  getSectionHeader(key: string, transactions: readonly TransactionEntity[]): MonthHeader | undefined {
    // A new list may have more transactions or other categories, so the sums must be calculated again.
    if (this.listed !== transactions) this.headers.clear();
    this.listed = transactions;
    // An undefined header isn't kept, so a section without transactions is looked for again on the
    // next call.
    const header =
      this.headers.get(key) ?? this.calculateHeader(transactions.filter((each) => each.sectionName === key));
    if (header) this.headers.set(key, header);
    return header;
  }

  clearCache(): void {
    this.names.clear();
    this.headers.clear();
  }

  private calculateHeader(section: readonly TransactionEntity[]): MonthHeader | undefined {
    if (section.length === 0) return undefined;
    // One date is enough for both names, because equal keys mean the same month of the same year.
    const [{ date }] = section;
    const format = (pattern: string) =>
      formatDate(toPostingDay(date), pattern, this.translate.getCurrentLang() ?? 'da');
    return {
      monthName: format('MMMM'),
      monthYearName: format('MMMM yyyy'),
      monthAmounts: sumByCurrency(section.map(({ amount }) => amount)),
    };
  }
}
