import { HttpClient } from '@angular/common/http';
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { id, record, TelemetryService, understand, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { catchError, defer, map, type Observable, of, tap, timeout } from 'rxjs';
import { DEFAULT_TIMEOUT, UnauthGatewayClient, type UserProfile } from '../core/contract';
import { OAUTH_CONFIG } from './oauth-config';
import { TokenStorageService } from './token-storage.service';

/** Whether the web bank has said that there is no such session any more. */
export const isSessionOver = (error: unknown): boolean => (error as { status?: number }).status === 401;

/** A customer who is logged in to the old web bank needs no other login in the same browser. */
@Injectable({ providedIn: 'root' })
export class PortalSessionService {
  private readonly document = inject(DOCUMENT);
  /** This client sends the cookies alone, whatever session the app has. */
  private readonly gateway = inject(UnauthGatewayClient);
  private readonly http = inject(HttpClient);
  private readonly refreshUrl = inject(OAUTH_CONFIG).legacyWebAuth?.refreshUrl;
  private readonly telemetry = inject(TelemetryService);
  private readonly timeoutMs = inject(DEFAULT_TIMEOUT);
  private readonly tokens = inject(TokenStorageService);
  private readonly window = inject(WINDOW_TOKEN);

  /** Whether the web bank's session lives on; never fails. */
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

  /** Prolongs the session; fails with what the web bank answers. */
  prolong(): Observable<unknown> {
    return defer(() => this.http.get(this.refreshUrl!, { responseType: 'text', withCredentials: true })).pipe(
      timeout(this.timeoutMs),
      tap(() => this.telemetry.trackMessage('cx1_portal_cookie_refreshed')),
    );
  }

  /** Tells whose session it is now; fails when nobody can say. */
  findCustomer(): Observable<string> {
    return this.gateway.get('cvx/general/userprofiles/userprofile', { withCredentials: true }).pipe(
      timeout(this.timeoutMs),
      understand(record<Pick<UserProfile, 'userPersonalId'>>({ userPersonalId: id })),
      map(({ userPersonalId }) => userPersonalId),
    );
  }

  /** After a log-out or a login at the issuer only the web bank's own link lets in: its session may be another customer's. */
  letsIn(): boolean {
    return this.tokens.isOpen('web-bank') || this.hasOpenedPage();
  }

  private hasOpenedPage(): boolean {
    const { referrer } = this.document;
    const [load] = this.window.performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
    // Going back and reloading don't count, though they bring the former referrer along.
    const isLink = load?.type === 'navigate' && !!referrer && !!this.refreshUrl;
    return isLink && new URL(referrer).origin === new URL(this.refreshUrl).origin;
  }
}
