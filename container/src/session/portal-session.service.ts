import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { catchError, map, type Observable, of, tap, timeout } from 'rxjs';
import { DEFAULT_TIMEOUT } from '../core/contract';
import { OAUTH_CONFIG } from './oauth-config';

/** A customer who is logged in to the old web bank needs no other login in the same browser. */
@Injectable({ providedIn: 'root' })
export class PortalSessionService {
  private readonly http = inject(HttpClient);
  private readonly refreshUrl = inject(OAUTH_CONFIG).legacyWebAuth?.refreshUrl;
  private readonly telemetry = inject(TelemetryService);
  private readonly timeoutMs = inject(DEFAULT_TIMEOUT);

  /** Whether the web bank's session lives on; never fails. */
  refreshAuthentication(trackErrors = false): Observable<boolean> {
    if (!this.refreshUrl) return of(false);
    return this.http.get(this.refreshUrl, { responseType: 'text', withCredentials: true }).pipe(
      timeout(this.timeoutMs),
      tap(() => this.telemetry.trackMessage('cx1_portal_cookie_refreshed')),
      map(() => true),
      catchError((error: unknown) => {
        if (trackErrors) this.telemetry.trackError(error);
        return of(false);
      }),
    );
  }
}
