import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

export interface TransactionsApi {
  /** Tells every screen that shows spending or a budget that a transaction's category has changed. */
  emitTransactionCategoryChangedEvent(event: unknown): void;
  /** The changes from now on. */
  getTransactionCategoryChangedEvent(): Observable<unknown>;
  /** Opens the account's transactions; back leads to `backUrl`. With the account in `state` its balance shows at once. */
  navigateToTransactions(publicId: string, backUrl?: string, state?: object): void;
}

export const TRANSACTIONS_API = new ApiIdentifier<TransactionsApi>('transactions');
