import { inject, Injectable } from '@angular/core';
import { maybe, record, text, understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { GatewayClient } from '../../core/contract';

/** The bank's category for the customer, with its advantages. */
export interface CustomerSegment {
  title: string;
  description?: string;
  /** HTML. */
  footnote?: string;
}

@Injectable({ providedIn: 'root' })
export class CustomerSegmentService {
  private readonly gateway = inject(GatewayClient);

  /** Emits undefined if the customer has no category. */
  getSegment(): Observable<CustomerSegment | undefined> {
    return this.gateway
      .get('cvx/general/userprofiles/segment')
      .pipe(understand(maybe(record<CustomerSegment>({ title: text }))));
  }
}
