import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { GatewayClient } from '../../core/contract';

/** What kind of customer the bank sees, and what that gives him. */
export interface CustomerSegment {
  title: string;
  description: string;
  /** Markup. */
  footnote: string;
}

@Injectable({ providedIn: 'root' })
export class CustomerSegmentService {
  private readonly gateway = inject(GatewayClient);

  getSegment(): Observable<CustomerSegment | null> {
    return this.gateway.get('cvx/general/userprofiles/segment');
  }
}
