/*
 * Sends one POST with an empty JSON object through the native HTTP client, to a fixed path below
 * the injected base URL. Failures reach the subscriber, because nothing here catches them.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { joinUrl } from '../../../core';
import { NativeHttpClient, SIGN_BASE_URL } from '../../../core/contract';
import { JSON_HEADERS } from './json-headers';

@Injectable({ providedIn: 'root' })
export class CodeAppCancelService {
  private readonly baseUrl = inject(SIGN_BASE_URL);
  private readonly http = inject(NativeHttpClient);

  /** Tells the signing service to stop waiting for the code app. */
  cancelCodeAppOTP(): Observable<unknown> {
    return this.http.post(joinUrl(this.baseUrl, '/sign/v1/cancel/otp/CODEAPP'), {}, { headers: JSON_HEADERS });
  }
}
