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

/** The customer's choices on the investment screens, kept by the bank. Whoever saves sends only what has changed. */
@Injectable({ providedIn: 'root' })
export class SettingsService {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly headers = inject(HttpHeaderService);

  /** Since the start; an answer of the bank may be older than these. */
  private readonly chosen = signal<InvestmentPreferences>({});
  private readonly saves = new Subject<{ request: Observable<unknown>; answer: AsyncSubject<unknown> }>();

  constructor() {
    // One after the other, also when their screen is gone: the last choice is the one that stays.
    this.saves
      .pipe(
        concatMap(({ request, answer }) => {
          request.subscribe(answer);
          return answer.pipe(catchError(() => EMPTY));
        }),
      )
      .subscribe();
  }

  /** What the bank told, with what the customer has chosen since. */
  current(preferences: InvestmentPreferences): InvestmentPreferences {
    return { ...preferences, ...this.chosen() };
  }

  /** The first version: what the bank has not kept has its default. */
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

  /** Those choices stand as before: the customer has learnt that they are not kept. */
  takeBack(changes: InvestmentPreferences): void {
    const stays = ([key, value]: [string, unknown]) => changes[key as InvestmentPreferenceKey] !== value;
    this.chosen.update((chosen) => Object.fromEntries(Object.entries(chosen).filter(stays)));
  }

  /** Begins at once, whoever listens. What the customer chose stands until the app ends, also when the bank has lost it. */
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
