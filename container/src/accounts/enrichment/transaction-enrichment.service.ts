/*
 * Completes transactions for the account lists and filters out incoming ones that are already
 * listed. Booked transactions are only supplemented, while reserved, awaiting and upcoming ones go
 * through `walk`, which adds up balances from a start amount. Lists are ordered from the latest to
 * the earliest, so the first element after a walk holds the final balance, and callers build on
 * that. Inputs are copied, not changed.
 */
import { inject, Injectable } from '@angular/core';
import {
  type Amount,
  type ReservedTransactionSummary,
  type TransactionEntity,
  TransactionKind,
  type UpcomingTransactionMonth,
} from '../contract';
import { TransactionSectionService } from './transaction-section.service';

interface Walk {
  type: TransactionKind;
  iconName: string;
  /** The balance before the earliest transaction. */
  start: Amount;
  accountCurrency: string;
}

/** Adds what the bank doesn't send: kind, icon, running balance and section. */
@Injectable({ providedIn: 'root' })
export class TransactionEnrichmentService {
  private readonly sections = inject(TransactionSectionService);

  enrichBookedTransactions(transactions: readonly TransactionEntity[], publicId?: string): TransactionEntity[] {
    // The kind isn't set here, unlike in `walk`, so each transaction must arrive with its `type`
    // for the section to be found.
    return transactions.map((transaction) => ({
      ...transaction,
      inSync: !!transaction.inSync,
      hasDifferentCurrencyCode: false,
      publicId: publicId ?? transaction.publicId,
      sectionName: this.sections.getSectionName(transaction),
    }));
  }

  enrichReservedTransactionSummary<T extends ReservedTransactionSummary | null | undefined>(
    summary: T,
    accountBalance: Amount,
  ): T | ReservedTransactionSummary {
    if (!summary) return summary;
    const { currencyCode } = accountBalance;
    // A missing sum becomes NaN, which marks it as unknown rather than zero. With no reserved
    // transactions it is set to 0 after all.
    const total = summary.amount ?? { amount: NaN, currencyCode };
    const nothing = { amount: 0, currencyCode };
    if (!summary.reservedTransactions?.length)
      return {
        ...summary,
        amount: { ...total, amount: 0 },
        reservedTransactions: [],
        balance: nothing,
        hasReserved: false,
      };
    const reservedTransactions = this.walk(summary.reservedTransactions, {
      type: TransactionKind.reserved,
      iconName: 'reserved',
      start: { amount: accountBalance.amount, currencyCode: total.currencyCode },
      accountCurrency: currencyCode,
    });
    // The first element is the latest, so its balance includes all reserved amounts. It exists
    // because the empty list has returned above.
    const balance = { amount: reservedTransactions[0].balance!.amount, currencyCode };
    return { ...summary, amount: total, reservedTransactions, balance, hasReserved: true };
  }

  enrichAwaitingTransactions(
    transactions: readonly TransactionEntity[] | undefined,
    start: Amount,
    accountCurrency: string,
  ): TransactionEntity[] {
    return this.walk(transactions ?? [], {
      type: TransactionKind.awaiting,
      iconName: 'reserved',
      start,
      accountCurrency,
    });
  }

  /** Expects the earliest month first, and returns the latest first. */
  enrichUpcomingTransactionMonths<T extends readonly UpcomingTransactionMonth[] | undefined>(
    months: T,
    startBalance: Amount | undefined,
    accountCurrency: string,
  ): T | UpcomingTransactionMonth[] {
    if (!months) return months;
    // An unknown start balance (NaN) stays unknown.
    let start = startBalance && startBalance.amount !== 0 ? startBalance : { amount: 0, currencyCode: '' };
    // The callback changes `start`, so months must be handled earliest first and turned around
    // only afterwards.
    return months
      .map((month) => {
        const walk = { type: TransactionKind.upcoming, iconName: 'upcoming', start, accountCurrency };
        const upcomingTransactions = this.walk(month.upcomingTransactions, walk);
        // The closing balance of this month opens the next one. A month without transactions
        // passes its start on unchanged.
        start = upcomingTransactions[0]?.balance ?? start;
        return { ...month, upcomingTransactions };
      })
      .reverse();
  }

  /**
   * Adds the running balances, from the earliest transaction (the last one) to the latest. Counts in whole øre to avoid
   * rounding errors.
   */
  private walk(
    transactions: readonly TransactionEntity[],
    { type, iconName, start, accountCurrency }: Walk,
  ): TransactionEntity[] {
    // For example, 100.3 - 0.2 is counted as 10030 - 20 = 10010 and shown as 100.1.
    let øre = Math.round(start.amount * 100);
    // `toReversed` makes a copy, so the caller's list keeps its order. The closing `reverse` only
    // turns the new array back.
    return transactions
      .toReversed()
      .map((transaction) => {
        const { amount } = transaction;
        // An amount without a currency counts as being in the account's currency.
        const isForeign = !!amount.currencyCode && !!accountCurrency && amount.currencyCode !== accountCurrency;
        // A foreign amount that hasn't been converted can't be added. Its NaN makes this balance
        // and those of all later transactions in the walk unknown, instead of showing a wrong
        // number.
        const { convertedAmount = isForeign ? { amount: NaN, currencyCode: accountCurrency } : amount } = transaction;
        øre += Math.round(convertedAmount.amount * 100);
        const enriched: TransactionEntity = {
          ...transaction,
          convertedAmount,
          type,
          iconName,
          inSync: false,
          balance: { amount: øre / 100, currencyCode: start.currencyCode },
          hasDifferentCurrencyCode: amount.currencyCode !== accountCurrency,
        };
        // Uses the enriched copy, because the section depends on the kind that was just set.
        return { ...enriched, sectionName: this.sections.getSectionName(enriched) };
      })
      .reverse();
  }
}

@Injectable({ providedIn: 'root' })
export class TransactionDuplicatesService {
  /** Returns the incoming transactions that aren't in the list yet. */
  removedDuplicates(
    listed: readonly TransactionEntity[] | undefined,
    incoming: readonly TransactionEntity[] | undefined,
  ): readonly TransactionEntity[] {
    // The same id on another date is another transaction.
    const keyOf = ({ id, date }: TransactionEntity) => `${id} ${date.epoch}`;
    // Listed transactions without a section don't count as known, so an incoming one with the same
    // key is kept. Repeats within `incoming` itself are kept too.
    const known = new Set((listed ?? []).filter(({ sectionName }) => sectionName).map(keyOf));
    return (incoming ?? []).filter((each) => !known.has(keyOf(each)));
  }
}
