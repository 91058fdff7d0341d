/*
 * Loads the feed and, page by page, the transactions opened from it. The bodies are read by
 * functions from `answers`, and transactions are then marked as feed entries with a section name.
 */
import { inject, Injectable } from '@angular/core';
import { understand } from '@tx-q7700/corvelle-sdk';
import { map, type Observable } from 'rxjs';
import { TransactionFeedSectionService, TransactionsGateway } from '../../../accounts';
import { type TransactionEntity, TransactionKind } from '../../../accounts/contract';
import { feed, transactionsPage } from './answers';
import type { SpendingFeed, SpendingTransactionsPage } from './contract';
import { SpendingEndpoints } from './spending-endpoints';

@Injectable({ providedIn: 'root' })
export class SpendingFeedService {
  private readonly gateway = inject(TransactionsGateway);
  private readonly sections = inject(TransactionFeedSectionService);

  getFeed(): Observable<SpendingFeed> {
    return this.gateway.get(SpendingEndpoints.feed.getEndpoint()).pipe(understand(feed));
  }

  /** Returns undefined if the bank's answer is empty. */
  getFeedTransactions(
    page: number | undefined,
    categoryId: string,
    periodFrom: string,
    periodTo: string,
  ): Observable<SpendingTransactionsPage | undefined> {
    const endpoint = SpendingEndpoints.feedTransactions.getEndpoint(page ?? 0, categoryId, periodFrom, periodTo);
    // An empty body is caught before the reader sees it and becomes undefined, which the next step
    // passes on without touching the section cache.
    return this.gateway.get(endpoint).pipe(
      understand((body, place) => (body ? transactionsPage(body, place) : undefined)),
      map((answer) => {
        if (!answer) return undefined;
        // Must come before the enrichment in the next line, which fills in section names from the
        // same service and does not clear the cache itself.
        this.sections.clearCache();
        return { ...answer, transactions: this.enrichFeedTransactions(answer.transactions) };
      }),
    );
  }

  /**
   * Returns copies and leaves the given transactions unchanged; undefined gives an empty list.
   */
  enrichFeedTransactions(transactions: readonly TransactionEntity[] = []): TransactionEntity[] {
    return transactions.map((each) => ({
      ...each,
      type: TransactionKind.feed,
      sectionName: this.sections.getSectionName(each),
    }));
  }
}
