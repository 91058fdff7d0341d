import { DOCUMENT, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { themeValue } from '@tx-q7700/kit';
import { catchError, map, type Observable, of, startWith } from 'rxjs';
import type { UserProfile } from '../../../core/contract';
import { OverviewAdapter } from '../../overview/overview.adapter';
import type { OverviewCardData } from '../../overview/overview-card.component';

interface Greeting {
  readonly color: string;
  readonly data: OverviewCardData;
  readonly profile?: UserProfile;
}

/**
 * Returns what a greeting card shows. The card is shown at once, and gets its title when the customer's name is loaded
 * or could not be loaded.
 */
export function greet(titleKey: string, titleKeyWithoutName?: string): Observable<Greeting> {
  const translate = inject(TranslateService);
  const color = themeValue(inject(DOCUMENT), 'white');
  const withTitle = (title: string, profile?: UserProfile): Greeting => ({
    color,
    data: { title, hasHeader: true, hasContent: true, hasFooter: true, hasPadding: false },
    profile,
  });
  const text = (key?: string) => (key ? (translate.instant(key) as string) : '');
  return inject(OverviewAdapter).profile$.pipe(
    map((profile) => withTitle([text(titleKey), profile.firstName].filter(Boolean).join(', '), profile)),
    catchError(() => of(withTitle(text(titleKeyWithoutName)))),
    startWith(withTitle('')),
  );
}
