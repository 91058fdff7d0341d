import { inject, Injectable } from '@angular/core';
import { catchError, forkJoin, map, type Observable, of } from 'rxjs';
import { toGatewayError } from '../../core/contract';
import { type Account, type Amount, type CategoryMap, TransactionsListActions } from '../contract';
import { TransactionEnrichmentService } from '../enrichment/transaction-enrichment.service';
import { ReservedTransactionService, UpcomingTransactionService } from '../requests/account-requests.service';
import { type BookedPage, BookedTransactionService } from '../requests/booked-transaction.service';

type Actions = typeof TransactionsListActions;
type LoadAnswer = ReturnType<
  Actions['invalidateSelectedAccount' | 'loadInitialInternalTransactionsResponse' | 'loadInitialTransactionsFailed']
>;

const inØre = (amount = 0) => Math.round(amount * 100);

export const isDefaultShadowAccount = (account: Account): boolean =>
  !!account.shadowAccounts?.find(({ publicId }) => publicId === account.publicId)?.defaultShadowAccount;

/** Reads the first screen of an account's list. */
@Injectable({ providedIn: 'root' })
export class InitialLoadService {
  private readonly booked = inject(BookedTransactionService);
  private readonly enrichment = inject(TransactionEnrichmentService);
  private readonly reserved = inject(ReservedTransactionService);
  private readonly upcoming = inject(UpcomingTransactionService);

  /** A balance that doesn't fit the transactions has the account read again, once: `isSecondTry` ends in a failure. */
  load(account: Account, subCategoriesMap: CategoryMap, isSecondTry: boolean): Observable<LoadAnswer> {
    const load = account.isExternalAccount
      ? this.loadExternal(account, subCategoriesMap)
      : this.loadInternal(account, subCategoriesMap, isSecondTry);
    return load.pipe(
      catchError((error: unknown) =>
        of(TransactionsListActions.loadInitialTransactionsFailed({ error: toGatewayError(error) })),
      ),
    );
  }

  private loadInternal(account: Account, subCategoriesMap: CategoryMap, isSecondTry: boolean): Observable<LoadAnswer> {
    const { publicId, balance } = account;
    const shadowAccount = account.shadowAccounts?.find((each) => each.publicId === publicId);
    const requests = {
      booked: this.booked.get({
        publicId,
        page: 0,
        balance: balance.amount,
        defaultShadowAccount: isDefaultShadowAccount(account),
      }),
      upcoming: this.upcoming.get(publicId),
      reserved: this.reserved.get(publicId),
    };
    return forkJoin(requests).pipe(
      map(({ booked, upcoming, reserved }): LoadAnswer => {
        const page = toPage(booked);
        const [first] = page.transactions;
        if (first && inØre(first.balance?.amount) !== inØre(balance.amount))
          return isSecondTry
            ? TransactionsListActions.loadInitialTransactionsFailed({
                error: { error: 'hasInvalidBalance', messageId: '', status: 0, detail: 'hasInvalidBalance' },
              })
            : TransactionsListActions.invalidateSelectedAccount();

        const summary = this.enrichment.enrichReservedTransactionSummary(reserved, balance);
        if (!summary) throw new Error('No reserved transactions in the answer');
        const ownBalance = shadowAccount?.balance ?? {
          amount: balance.amount,
          currencyCode: summary.amount.currencyCode,
        };
        const start: Amount = summary.hasReserved ? summary.balance! : ownBalance;
        const awaitingTransactions = this.enrichment.enrichAwaitingTransactions(
          upcoming?.awaitingTransactionsSummary?.awaitingTransactions,
          start,
          balance.currencyCode,
        );
        const upcomingTransactionMonths =
          this.enrichment.enrichUpcomingTransactionMonths(
            upcoming?.upcomingMonths,
            awaitingTransactions[0]?.balance ?? start,
            balance.currencyCode,
          ) ?? [];
        return TransactionsListActions.loadInitialInternalTransactionsResponse({
          publicId,
          account,
          upcomingTransactionMonths,
          reservedTransactionSummary: summary,
          bookedTransactions: page.transactions,
          upcomingTransactions: upcomingTransactionMonths.flatMap((month) => month.upcomingTransactions),
          reservedTransactions: summary.reservedTransactions,
          awaitingTransactions,
          hasNoMoreTransactions: !page.hasMoreTransactions,
          subCategoriesMap,
        });
      }),
    );
  }

  /** Of accounts in other banks only what is booked is known. */
  private loadExternal(account: Account, subCategoriesMap: CategoryMap): Observable<LoadAnswer> {
    const { publicId } = account;
    return this.booked.get({ publicId, page: 0, external: true }).pipe(
      map((booked) => {
        const { transactions, hasMoreTransactions } = toPage(booked);
        return TransactionsListActions.loadInitialInternalTransactionsResponse({
          publicId,
          account,
          upcomingTransactionMonths: [],
          bookedTransactions: transactions,
          upcomingTransactions: [],
          reservedTransactions: [],
          awaitingTransactions: [],
          hasNoMoreTransactions: !hasMoreTransactions,
          subCategoriesMap,
        });
      }),
    );
  }
}

const toPage = (page: BookedPage | null): BookedPage => page ?? { transactions: [], hasMoreTransactions: false };
