/*
 * Sends the two requests of a new link: one for a login address, one to exchange the code from
 * that login. EnrollmentEffects calls them in this order, with the web view login in between.
 */
import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient, understand } from '@tx-q7700/corvelle-sdk';
import type { Observable } from 'rxjs';
import { EXTERNAL_ACCOUNTS_PATH } from '../external-accounts-path';
import { type WebViewRequest, webViewRequest } from './web-view.service';

@Injectable({ providedIn: 'root' })
export class EnrollmentService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  /** Returns the address where the customer chooses a bank and logs in. */
  createEnrollmentUrl({ redirectUrl }: { redirectUrl: string }): Observable<WebViewRequest> {
    // The answer passes through the webViewRequest record, so the effects get the enrollmentUrl
    // and redirectUrl that openWebView needs.
    return this.gateway
      .post(
        `${EXTERNAL_ACCOUNTS_PATH}/enrollment/enrollment-url`,
        { clientRedirectUrl: redirectUrl },
        { headers: this.headers.getVersionHeader('1.0') },
      )
      .pipe(understand(webViewRequest));
  }

  /** Adds the bank whose login has returned this code. */
  enrollProvider(code: string): Observable<unknown> {
    // The body of the answer isn't interpreted, hence unknown; EnrollmentEffects goes by the
    // outcome that BankChangesService reports.
    return this.gateway.post(
      `${EXTERNAL_ACCOUNTS_PATH}/enrollment/enroll-provider`,
      { code },
      { headers: this.headers.getVersionHeader('1.0') },
    );
  }
}
