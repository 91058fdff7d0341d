import { inject, Injectable, InjectionToken } from '@angular/core';
import { type SafeStorage, tabStorage } from '@tx-q7700/corvelle-sdk';
import { type Observable, of } from 'rxjs';
import { isValidToken, type OAuthTokenRecord } from './contract';

export const WINDOW_SESSION_STORAGE = new InjectionToken<SafeStorage>('Window session storage', {
  providedIn: 'root',
  factory: () => tabStorage,
});

/** Keeps the session through a new page load, as long as the tab lives. Each operation acts at once. */
@Injectable({ providedIn: 'root' })
export class TokenStorageService {
  private readonly storage = inject(WINDOW_SESSION_STORAGE);

  /** False when the token is not valid, or could not be written. */
  store(token: OAuthTokenRecord): Observable<boolean> {
    if (!isValidToken(token)) return of(false);
    return of(this.storage.setItem(key(token.issuer, token.clientId), JSON.stringify(token)));
  }

  get(issuer: string, clientId: string): Observable<OAuthTokenRecord | null> {
    try {
      const stored = this.storage.getItem(key(issuer, clientId)) ?? '{}';
      const token = { issuer, clientId, isWebPortal: false, timestamp: Date.now(), ...JSON.parse(stored) };
      return of(isValidToken(token) ? token : null);
    } catch {
      return of(null);
    }
  }

  remove(issuer: string, clientId: string): Observable<boolean> {
    return of(this.storage.removeItem(key(issuer, clientId)));
  }
}

const key = (issuer: string, clientId: string) => `token_${issuer}_${clientId}`;
