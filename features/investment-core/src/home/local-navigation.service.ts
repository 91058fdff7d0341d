import { inject, Injectable } from '@angular/core';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { distinctUntilChanged, map, type Observable } from 'rxjs';

export interface LocalNavigationItem {
  id: 'overview' | 'overview-v2' | 'market' | 'inspiration';
  /** A translation key. */
  text: string;
  /** The feature that must be enabled to show the tab. */
  toggle?: string;
}

const NEW_RETURNS = 'cx3.new-returns.RELEASE.v2';
const furtherItems: readonly LocalNavigationItem[] = [
  { id: 'market', text: 'investment.home.tabs.market' },
  { id: 'inspiration', text: 'investment.home.tabs.inspiration' },
];

/** Returns a filter for items whose feature is enabled. */
export const isEnabledBy =
  (toggles: Readonly<Record<string, boolean>>) =>
  ({ toggle }: { toggle?: string }): boolean =>
    !toggle || !!toggles[toggle];

@Injectable({ providedIn: 'root' })
export class LocalNavigationService {
  private readonly toggles = inject(FeatureTogglingService);

  /** Emits again only if a tab was added or removed. */
  getLocalNavigationConfig(): Observable<readonly LocalNavigationItem[]> {
    return this.toggles.getFeatureToggles().pipe(
      map((toggles) => {
        const id = toggles[NEW_RETURNS] ? 'overview-v2' : 'overview';
        const overview: LocalNavigationItem = { id, text: 'investment.home.tabs.overview' };
        return [overview, ...furtherItems].filter(isEnabledBy(toggles));
      }),
      distinctUntilChanged((before, now) => idsOf(before) === idsOf(now)),
    );
  }
}

const idsOf = (items: readonly LocalNavigationItem[]) => items.map(({ id }) => id).join();
