import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { TransactionsGateway } from '../../../accounts';
import type { SpendingCard } from './contract';
import { SpendingEndpoints } from './spending-endpoints';

@Injectable({ providedIn: 'root' })
export class SpendingService {
  private readonly gateway = inject(TransactionsGateway);

  getCard(): Observable<SpendingCard> {
    return this.gateway.get(SpendingEndpoints.card.getEndpoint());
  }
}
