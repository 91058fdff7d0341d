import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { deviceStorage, tabStorage } from '@tx-q7700/corvelle-sdk';
import { firstValueFrom, type Observable, of, share, tap } from 'rxjs';
import { GatewayClient } from '../gateway/contract';
import type { Contact, UserProfile } from './contract';

export const userProfilesBffPath = 'cvx/general/userprofiles';
export const PROFILE_CACHE_KEY = 'dk.tmq.profile';

/** The customer's name, personal identifier and contact details, and what this device remembers of them. */
@Injectable({ providedIn: 'root' })
export class UserProfilesService {
  private readonly gateway = inject(GatewayClient);
  /** A phone has one customer, a browser's tab the one who is logged in. */
  private readonly storage = inject(Platform).is('hybrid') ? deviceStorage : tabStorage;

  /** One request for all who ask before its answer has come. */
  private readonly profile = this.gateway.get<UserProfile>(`${userProfilesBffPath}/userprofile`).pipe(
    tap(({ name, lastName, firstName }) =>
      this.setCached(PROFILE_CACHE_KEY, {
        ...this.getCached<object>(PROFILE_CACHE_KEY),
        name,
        lastName,
        firstName,
      }),
    ),
    share(),
  );

  getUserProfile(): Observable<UserProfile> {
    return this.profile;
  }

  /** The remembered name; it is asked for once unless `cacheOnly`. */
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
