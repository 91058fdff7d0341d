/*
 * Sends each change straight to the gateway and returns the answer as it comes. Creating, changing
 * and deleting a comment share one address and differ only in the HTTP method.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { TransactionsEndpoints } from './transactions-endpoints';
import { TransactionsGateway } from './transactions-gateway';

interface TransactionComment {
  id?: string;
  comment: string;
}

/** Saves the customer's comments on transactions, and which ones he has marked as balanced. */
@Injectable({ providedIn: 'root' })
export class TransactionCommentService {
  private readonly gateway = inject(TransactionsGateway);

  createComment(transactionId: string, comment: TransactionComment): Observable<TransactionComment> {
    return this.gateway.post(TransactionsEndpoints.transactionComment.getEndpoint(transactionId), comment);
  }

  /**
   * The transaction is found by `transactionId` in the address, not by the optional `id` in the
   * body.
   */
  updateComment(transactionId: string, comment: TransactionComment): Observable<TransactionComment> {
    return this.gateway.put(TransactionsEndpoints.transactionComment.getEndpoint(transactionId), comment);
  }

  deleteComment(transactionId: string): Observable<unknown> {
    return this.gateway.delete(TransactionsEndpoints.transactionComment.getEndpoint(transactionId));
  }

  /**
   * Expects posting ids, unlike the comment methods above. The parts of a split posting share one,
   * so a single id stands for them together.
   */
  updateBalanced(balanced: boolean, postingIds: readonly string[], publicId: string): Observable<unknown> {
    return this.gateway.put(TransactionsEndpoints.updateBalanced.getEndpoint(), { balanced, postingIds, publicId });
  }
}
