import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { id, record, understand } from '@tx-q7700/corvelle-sdk';
import { map, type Observable } from 'rxjs';
import { DestinationType } from '../destination';
import { DisputeGateway } from '../gateway/dispute-gateway';
import { InitialDestinationService } from '../gateway/dispute-services';
import { selectTransactionDetails } from '../store/selectors';

/** Asks the bank for the id to sign, and whether the transaction is disputed. */
@Injectable({ providedIn: 'root' })
export class DisputeSigningService {
  private readonly destinations = inject(InitialDestinationService);
  private readonly gateway = inject(DisputeGateway);
  private readonly transaction = inject(Store).selectSignal(selectTransactionDetails);

  getSignId(publicId: string, transactionId: string): Observable<{ signId: string }> {
    return this.gateway
      .get('/{publicId}/{transactionId}/signid', { pathParams: { publicId, transactionId } })
      .pipe(understand(record({ signId: id })));
  }

  /**
   * Whether the bank has a dispute about the current transaction. The result can be subscribed to later and several
   * times, and is always about the same transaction.
   */
  isDisputed(): Observable<boolean> {
    const { publicId = '', transactionId = '' } = this.transaction() ?? {};
    return this.destinations
      .getInitialDestination(publicId, transactionId)
      .pipe(map(({ initialDestination }) => initialDestination === DestinationType.DISPUTE_COMPLETED));
  }
}
