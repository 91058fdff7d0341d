import { inject, Injectable, InjectionToken } from '@angular/core';
import { deviceStorage, type SafeStorage, tabStorage } from '@tx-q7700/corvelle-sdk';
import { type Observable, of } from 'rxjs';
import { LOGIN_SOURCE_KEY, tokenKey } from '../boot/prefetch';
import { InactivityService } from '../core';
import { isValidToken, type OAuthTokenRecord } from './contract';

export const WINDOW_SESSION_STORAGE = new InjectionToken<SafeStorage>('Window session storage', {
  providedIn: 'root',
  factory: () => tabStorage,
});

/** In the device's storage, for all tabs: the time of the last log-out. */
export const LOGOUT_TIME_KEY = 'dk.tmq.logout-time';
/**
 * In the device's storage, for all tabs: the logins that have ended without a log-out. Sessions of other logins
 * continue.
 */
export const ENDED_KEY = 'dk.tmq.ended-logins';
/** How many ended logins are stored. The browser doesn't restore more pages than this. */
const MOST_ENDED = 20;
/** Where the customer has logged in. That login may still be active when another customer uses the browser. */
type LoginSource = 'issuer' | 'web-bank';

/**
 * Keeps the session after a reload, as long as the tab is open. Each method acts when it is called, even without a
 * subscription.
 */
@Injectable({ providedIn: 'root' })
export class TokenStorageService {
  private readonly inactivity = inject(InactivityService);
  private readonly storage = inject(WINDOW_SESSION_STORAGE);

  /** Emits false if the token is invalid or could not be stored. */
  store(token: OAuthTokenRecord): Observable<boolean> {
    if (!isValidToken(token)) return of(false);
    // If the device's clock was turned back, the last log-out may be in the future, and would end this session later.
    // So move it to the past.
    if (loggedOutAt() > Date.now()) this.endAll(token.timestamp - 1);
    return of(this.storage.setItem(tokenKey(token.issuer, token.clientId), JSON.stringify(token)));
  }

  get(issuer: string, clientId: string): Observable<OAuthTokenRecord | null> {
    const token = this.find(issuer, clientId);
    return of(isValidToken(token) && !this.isEnded(token) ? token : null);
  }

  /** The token that an earlier page has stored, even if its session has ended. */
  find(issuer: string, clientId: string): OAuthTokenRecord | undefined {
    const stored = this.storage.getItem(tokenKey(issuer, clientId));
    if (!stored) return undefined;
    const token = { issuer, clientId, isWebPortal: false, timestamp: Date.now() };
    try {
      return { ...token, ...JSON.parse(stored) };
    } catch {
      return token;
    }
  }

  /** Ends the sessions of all tabs whose token was created at that time or earlier. */
  endAll(time = Date.now()): void {
    deviceStorage.setItem(LOGOUT_TIME_KEY, `${time}`);
  }

  /** Ends the session of one login, also in pages that the browser may restore. */
  end({ login = '' }: OAuthTokenRecord): void {
    deviceStorage.setItem(ENDED_KEY, [...new Set([login, ...endedLogins()])].slice(0, MOST_ENDED).join());
  }

  /** Ends the sessions that have timed out while no page was open. */
  endForgotten(): void {
    const time = this.inactivity.timedOutAt();
    if (time) this.endAll(time);
  }

  /** Whether the session has ended or the customer has logged out, possibly in another tab. */
  isEnded({ timestamp, login = '' }: OAuthTokenRecord): boolean {
    if (endedLogins().includes(login)) return true;
    const time = loggedOutAt();
    // The clock may have been changed. A token from the future counts as ended, and a log-out in the future is ignored.
    return timestamp > Date.now() || (timestamp <= time && time <= Date.now());
  }

  /** Stores where the customer has logged in, or "none" after a log-out. */
  setLoginSource(source: LoginSource | 'none'): void {
    deviceStorage.setItem(LOGIN_SOURCE_KEY, source);
  }

  /**
   * Whether this kind of login (issuer or web bank) may log the customer in without asking. Before the first login both
   * may, then only the kind used last, and after a log-out neither.
   */
  allowsAutomaticLogin(source: LoginSource): boolean {
    return (deviceStorage.getItem(LOGIN_SOURCE_KEY) ?? source) === source;
  }

  remove(issuer: string, clientId: string): Observable<boolean> {
    return of(this.storage.removeItem(tokenKey(issuer, clientId)));
  }
}

const endedLogins = () => deviceStorage.getItem(ENDED_KEY)?.split(',') ?? [];
const loggedOutAt = () => Number(deviceStorage.getItem(LOGOUT_TIME_KEY));
