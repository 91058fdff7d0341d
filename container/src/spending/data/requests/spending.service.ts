/*
 * Fetches the spending card through the gateway and lets the `card` reader turn the body into a
 * `SpendingCard` before the caller gets it.
 */
import { inject, Injectable } from '@angular/core';
import { understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { TransactionsGateway } from '../../../accounts';
import { card } from './answers';
import type { SpendingCard } from './contract';
import { SpendingEndpoints } from './spending-endpoints';

@Injectable({ providedIn: 'root' })
export class SpendingService {
  private readonly gateway = inject(TransactionsGateway);

  getCard(): Observable<SpendingCard> {
    return this.gateway.get(SpendingEndpoints.card.getEndpoint()).pipe(understand(card));
  }
}
