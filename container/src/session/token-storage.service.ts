import { inject, Injectable, InjectionToken } from '@angular/core';
import { deviceStorage, type SafeStorage, tabStorage } from '@tx-q7700/corvelle-sdk';
import { type Observable, of } from 'rxjs';
import { DOOR_KEY, tokenKey } from '../boot/asked-ahead';
import { InactivityService } from '../core';
import { isValidToken, type OAuthTokenRecord } from './contract';

export const WINDOW_SESSION_STORAGE = new InjectionToken<SafeStorage>('Window session storage', {
  providedIn: 'root',
  factory: () => tabStorage,
});

/** In the persistent storage, for all tabs: when the customer last logged out. */
export const LOGOUT_TIME_KEY = 'dk.tmq.logout-time';
/** In the persistent storage, for all tabs: which logins have ended by themselves. Those of other tabs may go on. */
export const ENDED_KEY = 'dk.tmq.ended-logins';
/** A browser brings back no more pages than these. */
const MOST_ENDED = 20;
/** A way in that may still know its customer when another one sits at the browser. */
type Door = 'issuer' | 'web-bank';

/** Keeps the session through a new page load, as long as the tab lives. Each operation acts at once. */
@Injectable({ providedIn: 'root' })
export class TokenStorageService {
  private readonly inactivity = inject(InactivityService);
  private readonly storage = inject(WINDOW_SESSION_STORAGE);

  /** False when the token is not valid, or could not be written. */
  store(token: OAuthTokenRecord): Observable<boolean> {
    if (!isValidToken(token)) return of(false);
    // The last log-out may bear the time of a clock that was put back since: when that time comes, it must not end this
    // session.
    if (loggedOutAt() > Date.now()) this.endAll(token.timestamp - 1);
    return of(this.storage.setItem(tokenKey(token.issuer, token.clientId), JSON.stringify(token)));
  }

  get(issuer: string, clientId: string): Observable<OAuthTokenRecord | null> {
    const token = this.find(issuer, clientId);
    return of(isValidToken(token) && !this.isEnded(token) ? token : null);
  }

  /** The token that an earlier page has left, whether its session goes on or not. */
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

  /** Ends the sessions of all tabs whose token is no younger. */
  endAll(time = Date.now()): void {
    deviceStorage.setItem(LOGOUT_TIME_KEY, `${time}`);
  }

  /** Ends the session of one login, with all pages that the browser may bring back. */
  end({ login = '' }: OAuthTokenRecord): void {
    deviceStorage.setItem(ENDED_KEY, [...new Set([login, ...endedLogins()])].slice(0, MOST_ENDED).join());
  }

  /** Ends the sessions whose customer was away for too long while no page was there to end them. */
  endForgotten(): void {
    const time = this.inactivity.timedOutAt();
    if (time) this.endAll(time);
  }

  /** Whether the session has ended since, or the customer has logged out, be it in another tab. */
  isEnded({ timestamp, login = '' }: OAuthTokenRecord): boolean {
    if (endedLogins().includes(login)) return true;
    const time = loggedOutAt();
    // A time to come is that of a clock which has been put right: nobody knows which of the two came first.
    return timestamp > Date.now() || (timestamp <= time && time <= Date.now());
  }

  /** Remembers how the customer came in, or that he has left. */
  setDoor(door: Door | 'none'): void {
    deviceStorage.setItem(DOOR_KEY, door);
  }

  /** Whether that door may let in without a question: a login opens its own, and closes the other one. */
  isOpen(door: Door): boolean {
    return (deviceStorage.getItem(DOOR_KEY) ?? door) === door;
  }

  remove(issuer: string, clientId: string): Observable<boolean> {
    return of(this.storage.removeItem(tokenKey(issuer, clientId)));
  }
}

const endedLogins = () => deviceStorage.getItem(ENDED_KEY)?.split(',') ?? [];
const loggedOutAt = () => Number(deviceStorage.getItem(LOGOUT_TIME_KEY));
