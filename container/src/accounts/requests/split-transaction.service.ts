/*
 * Splits a posting by amount and category, and removes splits. The parts that come back from a
 * split are checked, marked as booked and then enriched, in that order. A deletion passes on the
 * answer as it comes.
 */
import { inject, Injectable } from '@angular/core';
import { maybe, understand, whole } from '@tx-q7700/corvelle-sdk';
import { map, type Observable } from 'rxjs';
import { type TransactionEntity, TransactionKind } from '../contract';
import { TransactionEnrichmentService } from '../enrichment/transaction-enrichment.service';
import { asSentByBank, transaction } from './answers';
import { TransactionsEndpoints } from './transactions-endpoints';
import { TransactionsGateway } from './transactions-gateway';

@Injectable({ providedIn: 'root' })
export class SplitTransactionService {
  private readonly enrichment = inject(TransactionEnrichmentService);
  private readonly gateway = inject(TransactionsGateway);

  /** Returns all parts of the posting after the split, or an empty list if the bank sends none. */
  createSplitTransaction(
    transactionId: string,
    amount: number,
    categoryId: string,
    publicId: string,
  ): Observable<TransactionEntity[]> {
    const endpoint = TransactionsEndpoints.splitTransaction.post.getEndpoint(transactionId, publicId);
    // `asSentByBank` returns a number only for ids that the categories reader has already met as
    // numbers. Load the categories first, or "12" is sent as text even if the bank uses 12.
    return this.gateway.post(endpoint, { amount, categoryId: asSentByBank(categoryId) }).pipe(
      understand(maybe(whole(transaction))),
      map((parts = []) => parts.map((part) => ({ ...part, type: TransactionKind.booked }))),
      map((parts) => this.enrichment.enrichBookedTransactions(parts, publicId)),
    );
  }

  /**
   * One request removes all the given splits.
   */
  deleteSplits(ids: readonly string[]): Observable<unknown> {
    return this.gateway.delete(TransactionsEndpoints.splitTransaction.delete.getEndpoint(ids));
  }
}
