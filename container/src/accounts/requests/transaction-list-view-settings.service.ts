import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { TransactionListViewSettings } from '../contract';
import { TransactionsEndpoints } from './transactions-endpoints';
import { TransactionsGateway } from './transactions-gateway';

@Injectable({ providedIn: 'root' })
export class TransactionListViewSettingsService {
  private readonly gateway = inject(TransactionsGateway);

  getViewSettings(): Observable<TransactionListViewSettings> {
    return this.gateway.get(TransactionsEndpoints.viewSettings.getViewSettings.getEndpoint());
  }

  putViewSettings(settings: TransactionListViewSettings): Observable<unknown> {
    return this.gateway.put(TransactionsEndpoints.viewSettings.putViewSettings.getEndpoint(), settings);
  }
}
