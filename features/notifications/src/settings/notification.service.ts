import { inject, Injectable } from '@angular/core';
import { list, ParameterizedBffClient, record, text, understand } from '@tx-q7700/corvelle-sdk';
import { firstValueFrom, type Observable } from 'rxjs';
import { SETTINGS_PATH } from './paths';
import type { DetailsSection, SettingsAnswer, SettingsPage } from './records';

const pages = list(record<SettingsPage>({ key: text }));
const settings = record<SettingsAnswer>({
  pages: (value, place) => {
    const known = pages(value, place);
    if (known.some(({ key, pageType }) => !key && pageType === 'SUMMARY_PAGE')) return known;
    throw new Error(`${place} has no first page`);
  },
});

/** The customer's settings of notifications at the bank. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly gateway = inject(ParameterizedBffClient);

  getSettings(): Promise<SettingsAnswer> {
    return firstValueFrom(this.gateway.get(SETTINGS_PATH).pipe(understand(settings)));
  }

  /** Answers all settings as they are now. */
  saveSettings(postUrl: string, updatedSections: readonly DetailsSection[]): Observable<SettingsAnswer> {
    return this.gateway.post<SettingsAnswer>(SETTINGS_PATH + postUrl, updatedSections).pipe(understand(settings));
  }
}
