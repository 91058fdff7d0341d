/*
 * Reads and saves which parts a transaction list shows. Reading may return an incomplete set,
 * while saving takes a complete one.
 */
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { TransactionListViewSettings } from '../contract';
import { TransactionsEndpoints } from './transactions-endpoints';
import { TransactionsGateway } from './transactions-gateway';

@Injectable({ providedIn: 'root' })
export class TransactionListViewSettingsService {
  private readonly gateway = inject(TransactionsGateway);

  /** Returns only the settings that the bank sends. */
  getViewSettings(): Observable<Partial<TransactionListViewSettings>> {
    // { showIcon: true, showBalance: null } gives { showIcon: true }, and a null answer gives {}.
    // Names aren't checked, so an unknown setting with a boolean value gets through.
    return this.gateway
      .get<object | null>(TransactionsEndpoints.viewSettings.getViewSettings.getEndpoint())
      .pipe(
        map((answer) =>
          Object.fromEntries(Object.entries(answer ?? {}).filter(([, shows]) => typeof shows === 'boolean')),
        ),
      );
  }

  putViewSettings(settings: TransactionListViewSettings): Observable<unknown> {
    return this.gateway.put(TransactionsEndpoints.viewSettings.putViewSettings.getEndpoint(), settings);
  }
}
