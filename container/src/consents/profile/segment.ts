import { inject, Injectable } from '@angular/core';
import { maybe, record, text, understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { GatewayClient } from '../../core/contract';

/** What kind of customer the bank sees, and what that gives him. */
export interface CustomerSegment {
  title: string;
  description?: string;
  /** Markup. */
  footnote?: string;
}

@Injectable({ providedIn: 'root' })
export class CustomerSegmentService {
  private readonly gateway = inject(GatewayClient);

  /** Nothing for who has none. */
  getSegment(): Observable<CustomerSegment | undefined> {
    return this.gateway
      .get('cvx/general/userprofiles/segment')
      .pipe(understand(maybe(record<CustomerSegment>({ title: text }))));
  }
}
