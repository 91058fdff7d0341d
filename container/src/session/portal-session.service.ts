import { HttpClient } from '@angular/common/http';
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { id, record, TelemetryService, understand, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { catchError, defer, map, type Observable, of, tap, timeout } from 'rxjs';
import { DEFAULT_TIMEOUT, UnauthGatewayClient, USER_PROFILE_PATH, type UserProfile } from '../core/contract';
import { OAUTH_CONFIG } from './oauth-config';
import { TokenStorageService } from './token-storage.service';

/** Whether the web bank has answered that the session has ended. */
export const isSessionOver = (error: unknown): boolean => (error as { status?: number }).status === 401;

/** The session of the old web bank. A customer who is logged in there needs no other login in the same browser. */
@Injectable({ providedIn: 'root' })
export class PortalSessionService {
  private readonly document = inject(DOCUMENT);
  /** This client sends only the cookies, even if the app has another session. */
  private readonly gateway = inject(UnauthGatewayClient);
  private readonly http = inject(HttpClient);
  private readonly refreshUrl = inject(OAUTH_CONFIG).legacyWebAuth?.refreshUrl;
  private readonly telemetry = inject(TelemetryService);
  private readonly timeoutMs = inject(DEFAULT_TIMEOUT);
  private readonly tokens = inject(TokenStorageService);
  private readonly window = inject(WINDOW_TOKEN);

  /** Whether the web bank's session is still active. Never fails. */
  refreshAuthentication(trackErrors = false): Observable<boolean> {
    if (!this.refreshUrl) return of(false);
    return this.prolong().pipe(
      map(() => true),
      catchError((error: unknown) => {
        if (trackErrors) this.telemetry.trackError(error);
        return of(false);
      }),
    );
  }

  /** Prolongs the web bank's session. Fails with the web bank's error. */
  prolong(): Observable<unknown> {
    return defer(() => this.http.get(this.refreshUrl!, { responseType: 'text', withCredentials: true })).pipe(
      timeout(this.timeoutMs),
      tap(() => this.telemetry.trackMessage('cx1_portal_cookie_refreshed')),
    );
  }

  /** Returns the id of the customer who is logged in to the web bank now. Fails if the bank doesn't name him. */
  findCustomer(): Observable<string> {
    return this.findProfile().pipe(map(({ userPersonalId }) => userPersonalId));
  }

  findProfile(): Observable<UserProfile> {
    return this.gateway
      .get(USER_PROFILE_PATH, { withCredentials: true })
      .pipe(timeout(this.timeoutMs), understand(record<UserProfile>({ userPersonalId: id })));
  }

  /**
   * After a log-out or a login at the issuer, the web bank's session may belong to another customer. Then it is
   * accepted only if the customer arrives by a link of the web bank.
   */
  acceptsWebBankSession(): boolean {
    return this.tokens.allowsAutomaticLogin('web-bank') || this.hasOpenedPage();
  }

  private hasOpenedPage(): boolean {
    const { referrer } = this.document;
    const [load] = this.window.performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
    // "Back" and a reload don't count as a link, although the browser still reports the old referrer.
    const isLink = load?.type === 'navigate' && !!referrer && !!this.refreshUrl;
    return isLink && new URL(referrer).origin === new URL(this.refreshUrl).origin;
  }
}
