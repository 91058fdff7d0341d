/*
 * Fetches the number of booked transactions that match a search in one account, with their income,
 * expenses and total, and checks the answer before returning it.
 */
import { inject, Injectable } from '@angular/core';
import { understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import type { TransactionSearchInput, TransactionsSummary } from '../contract';
import { transactionsSummary } from './answers';
import { TransactionsEndpoints } from './transactions-endpoints';
import { TransactionsGateway } from './transactions-gateway';

@Injectable({ providedIn: 'root' })
export class TransactionSummaryService {
  private readonly gateway = inject(TransactionsGateway);

  /**
   * The `postingid` and `id` of the input aren't sent, so they don't narrow the summary.
   */
  get(publicId: string, input: TransactionSearchInput): Observable<TransactionsSummary> {
    return this.gateway
      .get(TransactionsEndpoints.transactionsSummary.getEndpoint(publicId, input))
      .pipe(understand(transactionsSummary));
  }
}
