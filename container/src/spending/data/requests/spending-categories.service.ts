/*
 * Fetches the sums per category and the transactions of one category for a period. Both calls go
 * through the gateway and let a reader from `answers` turn the body into a typed answer. Each page
 * of transactions is then copied and marked with its kind and a section name.
 */
import { inject, Injectable } from '@angular/core';
import { understand } from '@tx-q7700/corvelle-sdk';
import { map, type Observable } from 'rxjs';
import { TransactionFeedSectionService, TransactionsGateway } from '../../../accounts';
import { TransactionKind } from '../../../accounts/contract';
import { categories, transactionsPage } from './answers';
import type { SpendingCategoriesResponse, SpendingTransactionsPage } from './contract';
import { SpendingEndpoints } from './spending-endpoints';

/** Periods include both their first and their last day, in the form "yyyy-MM-dd". */
@Injectable({ providedIn: 'root' })
export class SpendingCategoriesService {
  private readonly gateway = inject(TransactionsGateway);
  private readonly sections = inject(TransactionFeedSectionService);

  getSpendings(periodFrom: string, periodTo: string): Observable<SpendingCategoriesResponse> {
    return this.gateway
      .get(SpendingEndpoints.spendingMainCategories.getEndpoint(periodFrom, periodTo))
      .pipe(understand(categories));
  }

  getTransactions(
    page: number | undefined,
    categoryId: string,
    periodFrom: string,
    periodTo: string,
  ): Observable<SpendingTransactionsPage> {
    // Without a page number the request is for page 0, where the count begins.
    const endpoint = SpendingEndpoints.spendingTransactions.getEndpoint(page ?? 0, categoryId, periodFrom, periodTo);
    return this.gateway.get(endpoint).pipe(
      understand(transactionsPage),
      map(({ transactions, hasMoreTransactions }) => {
        // The section service keeps a cache between calls, so it is emptied once before a page is
        // named. It must not be emptied between two transactions of the same page.
        this.sections.clearCache();
        return {
          transactions: transactions.map((each) => ({
            ...each,
            type: TransactionKind.spending,
            sectionName: this.sections.getSectionName(each),
          })),
          hasMoreTransactions: !!hasMoreTransactions,
        };
      }),
    );
  }
}
