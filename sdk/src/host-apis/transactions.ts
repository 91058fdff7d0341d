import type { Observable } from 'rxjs';
import { ApiIdentifier } from './api-identifier';

export interface TransactionsApi {
  /** Tells all screens with spending or budgets that the category of a transaction has changed. */
  emitTransactionCategoryChangedEvent(event: unknown): void;
  /** Emits each change from now on. */
  getTransactionCategoryChangedEvent(): Observable<unknown>;
  /**
   * Opens the transactions of an account. "Back" leads to `backUrl`. With the account in `state`, its balance is shown
   * at once.
   */
  navigateToTransactions(publicId: string, backUrl?: string, state?: object): void;
}

export const TRANSACTIONS_API = new ApiIdentifier<TransactionsApi>('transactions');
