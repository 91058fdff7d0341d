import { inject, Injectable } from '@angular/core';
import { HttpHeaderService, ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import { map, type Observable } from 'rxjs';
import {
  defaultPreferences,
  type InvestmentPreferenceKey,
  type InvestmentPreferences,
  InvestmentRestUrls,
  type PreferenceItem,
} from '../contract';
import { buildRequestOptions } from './request-options';

const PREFERENCES = '/cvx/investment/user/preferences';

type PreferenceKeys = readonly InvestmentPreferenceKey[] | Readonly<Record<string, InvestmentPreferenceKey>>;

/** The customer's choices on the investment screens, kept by the bank. Whoever saves sends only what has changed. */
@Injectable({ providedIn: 'root' })
export class SettingsService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  /** The first version: what the bank has not kept has its default. */
  getSettings(keys?: PreferenceKeys): Observable<InvestmentPreferences> {
    return this.gateway
      .get<PreferenceItem[]>(InvestmentRestUrls.preferences.all, this.options(1, keys))
      .pipe(map((items) => mapFromDto(items)));
  }

  saveOne(item: PreferenceItem): Observable<unknown> {
    return this.saveMultiple([item]);
  }

  saveMultiple(items: readonly PreferenceItem[]): Observable<unknown> {
    return this.gateway.put(InvestmentRestUrls.preferences.all, items, this.options(1));
  }

  getSettingsV2(keys?: PreferenceKeys): Observable<InvestmentPreferences> {
    return this.gateway.get(PREFERENCES, this.options(2, keys));
  }

  saveSettingsV2(preferences: InvestmentPreferences): Observable<unknown> {
    return this.gateway.put(PREFERENCES, preferences, this.options(2));
  }

  saveSettings(preferences: InvestmentPreferences): Observable<unknown> {
    return this.gateway.put(PREFERENCES, preferences, this.options(3));
  }

  private options(version: number, keys: PreferenceKeys = []) {
    const key = Object.values(keys);
    return buildRequestOptions(this.headers, { version, queryParams: { key: key.length > 0 ? key : undefined } });
  }
}

function mapFromDto(items: readonly PreferenceItem[]): InvestmentPreferences {
  return { ...defaultPreferences, ...Object.fromEntries(items.map(({ key, value }) => [key, value])) };
}
