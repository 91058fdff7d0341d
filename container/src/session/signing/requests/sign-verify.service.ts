import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { GatewayClient } from '../../../core/contract';
import { JSON_HEADERS } from './json-headers';

export interface SignVerifyAnswer {
  /** "signed", "cancelled", "error" or "pending", in any letter case. */
  readonly status: string;
  readonly signText: string;
  readonly [field: string]: unknown;
}

/** Asks the gateway for the outcome of a signature. No other service knows it. */
@Injectable({ providedIn: 'root' })
export class SignVerifyService {
  private readonly http = inject(GatewayClient);

  verifySignBundle(signId: string): Observable<SignVerifyAnswer> {
    return this.http.post('cvx/signing/signing-events', { signId }, { headers: JSON_HEADERS, responseType: 'json' });
  }
}
