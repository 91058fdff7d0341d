import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { TransactionSearchInput, TransactionsSummary } from '../contract';
import { TransactionsEndpoints } from './transactions-endpoints';
import { TransactionsGateway } from './transactions-gateway';

@Injectable({ providedIn: 'root' })
export class TransactionSummaryService {
  private readonly gateway = inject(TransactionsGateway);

  get(publicId: string, input: TransactionSearchInput): Observable<TransactionsSummary> {
    return this.gateway.get(TransactionsEndpoints.transactionsSummary.getEndpoint(publicId, input));
  }
}
