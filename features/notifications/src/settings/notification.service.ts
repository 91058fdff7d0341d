import { inject, Injectable } from '@angular/core';
import { id, list, maybe, ParameterizedBffClient, type Read, record, understand } from '@tx-q7700/corvelle-sdk';
import { firstValueFrom, type Observable } from 'rxjs';
import { SETTINGS_PATH } from './paths';
import type {
  DetailsSection,
  PageType,
  PushRecord,
  SettingsAnswer,
  SettingsPage,
  SummaryItem,
  SummaryPage,
  SummarySection,
} from './records';

/** The exact spelling of the page types is unknown. */
const pageType: Read<PageType> = (value) => (/detail/i.test(String(value)) ? 'DETAILS_PAGE' : 'SUMMARY_PAGE');
const summary = record<SummaryPage>({
  sections: maybe(
    list(
      record<SummarySection>({
        items: maybe(list(record<SummaryItem>({ targetPageType: pageType, targetPageKey: maybe(id) }))),
      }),
    ),
  ),
});
const page: Read<SettingsPage> = (value, place) => {
  const known = record<SettingsPage>({
    key: (key, at) => maybe(id)(key, at) ?? '',
    pageType: pageType as Read<never>,
  })(value, place);
  // The sections of a details page stay unchanged, because they are sent back to the bank.
  return known.pageType === 'DETAILS_PAGE' ? known : summary(known, place);
};
const settings = record<SettingsAnswer>({
  pages: (value, place) => {
    const pages = list(page)(value, place);
    const summaries = pages.filter((page) => page.pageType === 'SUMMARY_PAGE');
    // The first page has no key, or else it is the one that no other page leads to.
    const targets = summaries
      .flatMap(({ sections = [] }) => sections.flatMap(({ items = [] }) => items))
      .filter(({ targetPageType }) => targetPageType === 'SUMMARY_PAGE')
      .map(({ targetPageKey }) => targetPageKey);
    const first =
      summaries.find(({ key }) => !key) ?? summaries.find(({ key }) => !targets.includes(key)) ?? summaries[0];
    if (!first) throw new Error(`${place} has no first page`);
    return pages.map((page) => (page === first ? { ...page, key: '' } : page));
  },
  pushStatus: (value) => (value ?? null) as PushRecord | null,
});

/** Loads and saves the customer's notification settings. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly gateway = inject(ParameterizedBffClient);

  getSettings(): Promise<SettingsAnswer> {
    return firstValueFrom(this.gateway.get(SETTINGS_PATH).pipe(understand(settings)));
  }

  /** Returns all settings after the change. */
  saveSettings(postUrl: string, updatedSections: readonly DetailsSection[]): Observable<SettingsAnswer> {
    return this.gateway.post<SettingsAnswer>(SETTINGS_PATH + postUrl, updatedSections).pipe(understand(settings));
  }
}
