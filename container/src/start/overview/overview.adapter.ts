import { inject, Injectable, InjectionToken } from '@angular/core';
import { Store } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { filter, map, merge, type Observable, takeUntil, timer } from 'rxjs';
import { Go } from '../../core/contract';
import { DashboardActions, type DashboardCard, selectDashboard } from '../contract';
import type { OverviewCardItem } from './component-loader.directive';

export interface OverviewVM {
  /** Above the accounts. */
  readonly top: readonly OverviewCardItem[];
  /** Beside them. */
  readonly insights: readonly OverviewCardItem[];
  readonly hasInsights: boolean;
}

/** Which component shows the cards of a type, and in which column. */
export interface OverviewCardEntry {
  readonly component: OverviewCardItem['component'];
  readonly column: 'top' | 'insights';
}
export const OVERVIEW_CARDS = new InjectionToken<Readonly<Record<string, OverviewCardEntry>>>('overview cards', {
  factory: () => ({}),
});

/** Turns the customer's card configuration into what the page shows. */
@Injectable()
export class OverviewAdapter {
  private readonly components = inject(OVERVIEW_CARDS);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly state$ = this.store.select(selectDashboard).pipe(filter((state) => state !== undefined));

  private readonly cards$ = this.state$.pipe(
    filter(({ config, hasFailed }) => !!config || hasFailed),
    map(({ config }) => config?.cards ?? []),
  );

  /** The accounts wait only a moment for the cards around them. */
  readonly vm$: Observable<OverviewVM> = merge(
    timer(500).pipe(
      map(() => []),
      takeUntil(this.cards$),
    ),
    this.cards$,
  ).pipe(map((cards) => this.createView(cards)));
  readonly isError$ = this.state$.pipe(map(({ hasFailed }) => hasFailed));

  fetchCards(): void {
    this.store.dispatch(DashboardActions.getCards());
  }

  dismissCard(cardId: string): void {
    this.store.dispatch(DashboardActions.dismiss({ cardId }));
  }

  redirectToAccountListFallback(): void {
    this.store.dispatch(Go.withUrl('/tmq/for-you/accounts'));
  }

  trackUserAction(type: string): void {
    this.telemetry.trackUserAction({ type });
  }

  private createView(cards: readonly DashboardCard[]): OverviewVM {
    const shown = cards.filter(({ available, visible, type }) => available && visible && this.components[type]);
    const inColumn = (column: OverviewCardEntry['column']) =>
      shown
        .filter(({ type }) => this.components[type].column === column)
        .map((data) => ({ component: this.components[data.type].component, data }));
    const insights = inColumn('insights');
    return { top: inColumn('top'), insights, hasInsights: insights.length > 0 };
  }
}
