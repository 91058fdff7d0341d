/*
 * Fetches one page of a budget's transactions and checks the answer with the `transactionsPage`
 * reader.
 */
import { inject, Injectable } from '@angular/core';
import { ParameterizedBffClient, understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import type { TransactionsPage, TransactionsPageRequest } from '../../contract';
import { transactionsPage } from './answers';
import { BudgetTransactionEndpoints } from './endpoints';

@Injectable({ providedIn: 'root' })
export class BudgetTransactionsService {
  private readonly gateway = inject(ParameterizedBffClient);

  getTransactions(budgetId: number, request: TransactionsPageRequest): Observable<TransactionsPage> {
    const { path, options } = BudgetTransactionEndpoints.getBooked.getEndpoint({
      pathParams: { budgetId: String(budgetId) },
    });
    // This is a POST although it only reads, because the page number and the category ids are sent
    // in the body, not in the address.
    return this.gateway.post(path, request, options).pipe(understand(transactionsPage));
  }
}
