/*
 * Gathers what the first screen of an account's list needs and returns it as a single store
 * action. For an internal account, booked, reserved and upcoming transactions are requested
 * together, and a part that fails is listed as missing instead of stopping the others. The
 * balances are then worked out in a chain: the account's balance, the reserved transactions, the
 * awaiting ones, the upcoming months. External accounts take a shorter path with booked
 * transactions only. Errors from both paths end in `load`, which turns them into a failure action.
 */
import { inject, Injectable } from '@angular/core';
import { failAfter } from '@tx-q7700/corvelle-sdk';
import { catchError, forkJoin, map, type Observable, of, shareReplay } from 'rxjs';
import { toGatewayError } from '../../core/contract';
import { type Account, type AccountPart, type Amount, type CategoryMap, TransactionsListActions } from '../contract';
import { TransactionEnrichmentService } from '../enrichment/transaction-enrichment.service';
import { ReservedTransactionService, UpcomingTransactionService } from '../requests/account-requests.service';
import type { BookedPage } from '../requests/answers';
import { BookedTransactionService } from '../requests/booked-transaction.service';

type Actions = typeof TransactionsListActions;
export type LoadAnswer = ReturnType<
  Actions['loadInitialInternalTransactionsResponse' | 'invalidateSelectedAccount' | 'loadInitialTransactionsFailed']
>;

/**
 * Rounding to whole numbers makes balances comparable despite floating-point noise: 0.1 + 0.2 and
 * 0.3 both give 30.
 */
const inØre = ({ amount }: Amount) => Math.round(amount * 100);
/**
 * An unknown balance is either undefined or has the amount NaN. Zero is a known amount.
 */
export const isKnown = (amount: Amount | undefined): amount is Amount => !!amount && !Number.isNaN(amount.amount);

/**
 * Returns a request's answer or its error as a value, because an error would cancel the other requests of `forkJoin`.
 */
const outcomeOf = <T>(request: Observable<T>): Observable<{ answer?: T; error?: unknown }> =>
  request.pipe(
    map((answer) => ({ answer })),
    catchError((error: unknown) => of({ error })),
  );

/** `hasMoreTransactions` lets the customer load the first page again. */
const noPage: BookedPage = { transactions: [], hasMoreTransactions: true };

/**
 * Looks for the account's own entry among its shadow accounts. Without a list, an entry or the
 * flag, the result is false.
 */
export const isDefaultShadowAccount = (account: Account): boolean =>
  !!account.shadowAccounts?.find(({ publicId }) => publicId === account.publicId)?.defaultShadowAccount;

/** Loads the first screen of an account's list. */
@Injectable({ providedIn: 'root' })
export class InitialLoadService {
  private readonly booked = inject(BookedTransactionService);
  private readonly enrichment = inject(TransactionEnrichmentService);
  private readonly reserved = inject(ReservedTransactionService);
  private readonly upcoming = inject(UpcomingTransactionService);

  /**
   * If the balance doesn't match the transactions, the account is loaded again, but only once: if `isSecondTry` is set,
   * that is an error. An unknown balance is taken from the transactions.
   */
  load(account: Account, subCategoriesMap: CategoryMap, isSecondTry: boolean): Observable<LoadAnswer> {
    const load = account.isExternalAccount
      ? this.loadExternal(account, subCategoriesMap)
      : this.loadInternal(account, subCategoriesMap, isSecondTry);
    // Also catches what is thrown inside the `map` of `loadInternal`, so the caller receives a
    // failure action instead of an error.
    return load.pipe(
      catchError((error: unknown) =>
        of(TransactionsListActions.loadInitialTransactionsFailed({ error: toGatewayError(error) })),
      ),
    );
  }

  private loadInternal(account: Account, subCategoriesMap: CategoryMap, isSecondTry: boolean): Observable<LoadAnswer> {
    const { publicId } = account;
    // `forkJoin` uses this stream and `failAfter` receives it twice. `shareReplay` lets them share
    // one request and its answer. Errors become values before that point, so a failed request is
    // shared as well.
    const booked = outcomeOf(
      this.booked.get({
        publicId,
        page: 0,
        balance: account.balance.amount,
        defaultShadowAccount: isDefaultShadowAccount(account),
      }),
    ).pipe(shareReplay({ bufferSize: 1, refCount: true }));
    const requests = {
      booked,
      // The booked transactions can be shown without these two.
      reserved: outcomeOf(this.reserved.get(publicId).pipe(failAfter(booked))),
      upcoming: outcomeOf(this.upcoming.get(publicId).pipe(failAfter(booked))),
    };
    return forkJoin(requests).pipe(
      map(({ booked, reserved, upcoming }): LoadAnswer => {
        // The property names become the values in `missing`, so they have to match `AccountPart`.
        const parts = Object.entries({ booked, reserved, upcoming });
        const missing = parts.filter(([, { error }]) => error).map(([part]) => part as AccountPart);
        // With one or two parts missing the list can still be shown. If all three failed there is
        // nothing to show, and the error of the booked transactions stands for them all.
        if (missing.length === parts.length) throw booked.error;
        const { transactions, hasMoreTransactions } = booked.answer ?? noPage;
        const newest = transactions[0]?.balance;
        // If the account's balance is NaN and the first booked transaction has 250, the balance
        // becomes 250. If there are no transactions either, it stays unknown.
        const balance = isKnown(account.balance) ? account.balance : (newest ?? account.balance);
        // Compared only if both are known. A balance of 250 against 200 gives 25000 and 20000: the
        // first try invalidates the account, the second one fails.
        if (isKnown(newest) && isKnown(balance) && inØre(newest) !== inØre(balance))
          return isSecondTry
            ? TransactionsListActions.loadInitialTransactionsFailed({
                error: { error: 'hasInvalidBalance', messageId: '', status: 0, detail: 'hasInvalidBalance' },
              })
            : TransactionsListActions.invalidateSelectedAccount();

        // If the reserved transactions are missing, an empty list with the amount 0 takes their
        // place, in the currency of the balance.
        const summary = this.enrichment.enrichReservedTransactionSummary(
          reserved.answer ?? { amount: { ...balance, amount: 0 }, reservedTransactions: [] },
          balance,
        );
        // The upcoming balances start after the reserved transactions. If those are missing, the start is unknown.
        const unreserved = reserved.error ? { ...balance, amount: NaN } : balance;
        // If `hasReserved` is false, a balance of 500 is itself the start. After a failed request
        // the start is NaN, which `isKnown` treats as unknown.
        const start = summary.hasReserved ? summary.balance! : unreserved;
        const awaitingTransactions = this.enrichment.enrichAwaitingTransactions(
          upcoming.answer?.awaitingTransactionsSummary.awaitingTransactions,
          start,
          balance.currencyCode,
        );
        // Continues from the balance of the first awaiting transaction, or from `start` if there
        // is none, so the awaiting transactions have to be enriched first.
        const upcomingTransactionMonths = this.enrichment.enrichUpcomingTransactionMonths(
          upcoming.answer?.upcomingMonths ?? [],
          awaitingTransactions[0]?.balance ?? start,
          balance.currencyCode,
        );
        return TransactionsListActions.loadInitialInternalTransactionsResponse({
          publicId,
          account: { ...account, balance },
          missing,
          upcomingTransactionMonths,
          reservedTransactionSummary: summary,
          bookedTransactions: transactions,
          upcomingTransactions: upcomingTransactionMonths.flatMap((month) => month.upcomingTransactions),
          reservedTransactions: summary.reservedTransactions,
          awaitingTransactions,
          hasNoMoreTransactions: !hasMoreTransactions,
          subCategoriesMap,
        });
      }),
    );
  }

  /** The bank has only the booked transactions of accounts in other banks. */
  private loadExternal(account: Account, subCategoriesMap: CategoryMap): Observable<LoadAnswer> {
    const { publicId } = account;
    // The error isn't turned into a value here: this is the only request, so its failure goes
    // straight to `load`. The balance isn't compared with the transactions, and the account is
    // passed on as it came.
    return this.booked.get({ publicId, page: 0, external: true }).pipe(
      map(({ transactions, hasMoreTransactions }) =>
        TransactionsListActions.loadInitialInternalTransactionsResponse({
          publicId,
          account,
          upcomingTransactionMonths: [],
          bookedTransactions: transactions,
          upcomingTransactions: [],
          reservedTransactions: [],
          awaitingTransactions: [],
          hasNoMoreTransactions: !hasMoreTransactions,
          subCategoriesMap,
        }),
      ),
    );
  }
}
