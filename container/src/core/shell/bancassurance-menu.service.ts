/*
 * Wraps the one gateway request that tells whether the customer is an employee.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { GatewayClient, HttpHeaderService } from '../gateway/contract';

/** Checks for the menu whether the customer works for the bank. */
@Injectable({ providedIn: 'root' })
export class BancassuranceMenuService {
  private readonly gateway = inject(GatewayClient);
  private readonly headers = inject(HttpHeaderService);

  /**
   * `isEmployee` may be absent from the answer, so callers need a default. Errors aren't caught
   * here but reach the subscriber.
   */
  getCustomerEmployeeStatus(): Observable<{ isEmployee?: boolean }> {
    return this.gateway.get<{ isEmployee?: boolean }>('ban/bancassurance/customer/employee-status', {
      headers: this.headers.getVersionHeader('1'),
    });
  }
}
