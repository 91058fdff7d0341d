import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { deviceStorage, tabStorage } from '@tx-q7700/corvelle-sdk';
import { firstValueFrom, type Observable, of, share, tap } from 'rxjs';
import { GatewayClient } from '../gateway/contract';
import { EarlyAnswers } from '../gateway/early-answers';
import { type Contact, USER_PROFILE_PATH, type UserProfile, userProfilesBffPath } from './contract';

export const PROFILE_CACHE_KEY = 'dk.tmq.profile';
const SHARED_MS = 2000;

/** Loads the customer's name, personal identifier and contact details, and caches them on this device. */
@Injectable({ providedIn: 'root' })
export class UserProfilesService {
  private readonly gateway = inject(GatewayClient);
  /** A phone has one customer. In a browser, the data belongs to the customer who is logged in in this tab. */
  private readonly storage = inject(Platform).is('hybrid') ? deviceStorage : tabStorage;

  private readonly profile$ = inject(EarlyAnswers)
    .reuse(USER_PROFILE_PATH, this.gateway.get<UserProfile>(USER_PROFILE_PATH))
    .pipe(
      tap(({ name, lastName, firstName }) =>
        this.setCached(PROFILE_CACHE_KEY, {
          ...this.getCached<object>(PROFILE_CACHE_KEY),
          name,
          lastName,
          firstName,
        }),
      ),
    );
  private shared$ = this.profile$;
  private sharedAt = 0;

  /**
   * Calls at about the same time share one request. Later calls start a new one, so that they don't wait for one
   * without an answer.
   */
  getUserProfile(): Observable<UserProfile> {
    if (Date.now() - this.sharedAt > SHARED_MS) {
      this.sharedAt = Date.now();
      this.shared$ = this.profile$.pipe(share());
    }
    return this.shared$;
  }

  /** Returns the cached name. Without one, it is requested once, unless `cacheOnly` is true. */
  getUserName(cacheOnly: boolean): Observable<Partial<UserProfile> | undefined> {
    const cached = this.getCached<Partial<UserProfile>>(PROFILE_CACHE_KEY);
    if (cacheOnly || cached?.userPersonalId) return of(cached);
    return this.gateway
      .get<Partial<UserProfile>>(`${userProfilesBffPath}/name`)
      .pipe(tap((answer) => this.setCached(PROFILE_CACHE_KEY, answer)));
  }

  updateContacts(contacts: readonly Contact[]): Observable<unknown> {
    return this.gateway.post(`${userProfilesBffPath}/contacts`, contacts);
  }

  getCached<T>(key: string): T | undefined {
    try {
      return (JSON.parse(this.storage.getItem(key) ?? 'null') as T | null) ?? undefined;
    } catch {
      return undefined;
    }
  }

  setCached(key: string, value: unknown): void {
    this.storage.setItem(key, JSON.stringify(value));
  }

  clearCache(key: string): void {
    this.storage.removeItem(key);
  }
}

@Injectable()
export class UserPersonalIdService {
  private readonly profiles = inject(UserProfilesService);

  async getUserPersonalId(): Promise<string> {
    return (await firstValueFrom(this.profiles.getUserProfile())).userPersonalId;
  }
}
