/*
 * Requests the login address for a bank that is already linked. RenewLoginEffects calls it and
 * gets the same WebViewRequest as for a new link, so the later steps don't differ.
 */
import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient, understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { EXTERNAL_ACCOUNTS_PATH } from '../external-accounts-path';
import { type WebViewRequest, webViewRequest } from './web-view.service';

@Injectable({ providedIn: 'root' })
export class RenewLoginService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  /** Returns the address where the customer renews his login at a bank. */
  createRenewLoginUrl({
    externalAccountProviderId,
    redirectUrl,
  }: {
    externalAccountProviderId: string;
    redirectUrl: string;
  }): Observable<WebViewRequest> {
    // The provider's id fills {providerId} in the path, and the body holds just the return
    // address. That path segment is what sets this request apart from createEnrollmentUrl in
    // EnrollmentService.
    return this.gateway
      .post(
        `${EXTERNAL_ACCOUNTS_PATH}/enrollment/enrollment-url/{providerId}`,
        { clientRedirectUrl: redirectUrl },
        { headers: this.headers.getVersionHeader('1.0'), pathParams: { providerId: externalAccountProviderId } },
      )
      .pipe(understand(webViewRequest));
  }
}
