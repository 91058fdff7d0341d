/*
 * Asks the gateway whether online booking is open to the customer.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { GatewayClient, HttpHeaderService } from '../../core/contract';

const PATH = 'cvx/general/advisor/booking';

@Injectable({ providedIn: 'root' })
export class BookMeetingService {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  /** Whether the customer may book meetings with the external service. */
  getBookMeetingAvailability(): Observable<boolean> {
    // The version ends up in the Accept header, as application/vnd.corvelle-v1.0+json.
    return this.gateway.get(`${PATH}/allowed`, { headers: this.headers.getVersionHeader('1.0') });
  }
}
