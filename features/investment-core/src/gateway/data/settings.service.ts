import { inject, Injectable, signal } from '@angular/core';
import {
  HttpHeaderService,
  list,
  ParameterizedBffClient,
  type Read,
  record,
  text,
  understand,
} from '@tx-q7700/corvelle-sdk';
import { AsyncSubject, catchError, concatMap, EMPTY, map, type Observable, Subject } from 'rxjs';
import {
  defaultPreferences,
  type InvestmentPreferenceKey,
  type InvestmentPreferences,
  InvestmentRestUrls,
  type PreferenceItem,
} from '../../contract';
import { buildRequestOptions } from './request-options';

const PREFERENCES = '/cvx/investment/user/preferences';

const items = list(record<PreferenceItem>({ key: text as Read<InvestmentPreferenceKey> }));

type PreferenceKeys = readonly InvestmentPreferenceKey[] | Readonly<Record<string, InvestmentPreferenceKey>>;

/** The customer's settings for the investment pages, which the bank stores. Save only the ones that have changed. */
@Injectable({ providedIn: 'root' })
export class SettingsService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  /** Settings changed since the app started. The bank's answers may still contain the old ones. */
  private readonly chosen = signal<InvestmentPreferences>({});
  private readonly saves = new Subject<{ request: Observable<unknown>; answer: AsyncSubject<unknown> }>();

  constructor() {
    // Sends one change after the other, even if its page is closed, so that the last one is stored.
    this.saves
      .pipe(
        concatMap(({ request, answer }) => {
          request.subscribe(answer);
          return answer.pipe(catchError(() => EMPTY));
        }),
      )
      .subscribe();
  }

  /** The bank's settings, overwritten by the customer's later changes. */
  current(preferences: InvestmentPreferences): InvestmentPreferences {
    return { ...preferences, ...this.chosen() };
  }

  /** Uses version 1 of the request. Settings that the bank hasn't stored get their defaults. */
  getSettings(keys?: PreferenceKeys): Observable<InvestmentPreferences> {
    return this.gateway.get(InvestmentRestUrls.preferences.all, this.options(1, keys)).pipe(
      understand(items),
      map((items) => this.current(mapFromDto(items))),
    );
  }

  saveOne(item: PreferenceItem): Observable<unknown> {
    return this.saveMultiple([item]);
  }

  saveMultiple(items: readonly PreferenceItem[]): Observable<unknown> {
    const changes = Object.fromEntries(items.map(({ key, value }) => [key, value]));
    return this.save(changes, this.gateway.put(InvestmentRestUrls.preferences.all, items, this.options(1)));
  }

  getSettingsV2(keys?: PreferenceKeys): Observable<InvestmentPreferences> {
    return this.gateway.get(PREFERENCES, this.options(2, keys)).pipe(
      understand(record<InvestmentPreferences>({})),
      map((preferences) => this.current(preferences)),
    );
  }

  saveSettingsV2(preferences: InvestmentPreferences): Observable<unknown> {
    return this.save(preferences, this.gateway.put(PREFERENCES, preferences, this.options(2)));
  }

  saveSettings(preferences: InvestmentPreferences): Observable<unknown> {
    return this.save(preferences, this.gateway.put(PREFERENCES, preferences, this.options(3)));
  }

  /** Forgets changes that could not be saved. Call it after telling the customer. */
  takeBack(changes: InvestmentPreferences): void {
    const stays = ([key, value]: [string, unknown]) => changes[key as InvestmentPreferenceKey] !== value;
    this.chosen.update((chosen) => Object.fromEntries(Object.entries(chosen).filter(stays)));
  }

  /**
   * Sends the request even without a subscriber. The change stays in effect until the app ends, even if saving fails.
   */
  private save(changes: InvestmentPreferences, request: Observable<unknown>): Observable<unknown> {
    const answer = new AsyncSubject<unknown>();
    this.chosen.update((chosen) => ({ ...chosen, ...changes }));
    this.saves.next({ request, answer });
    return answer;
  }

  private options(version: number, keys: PreferenceKeys = []) {
    const key = Object.values(keys);
    return buildRequestOptions(this.headers, { version, queryParams: { key: key.length > 0 ? key : undefined } });
  }
}

function mapFromDto(items: readonly PreferenceItem[]): InvestmentPreferences {
  return { ...defaultPreferences, ...Object.fromEntries(items.map(({ key, value }) => [key, value])) };
}
