/*
 * Joins the customer's cards from the dashboard state with the card types registered under
 * OVERVIEW_CARDS. fetchCards() only dispatches a request; the answer arrives through the store,
 * passes cards$ and createView() and comes out of vm$. A failure without a configuration yields an
 * empty view there and shows in isError$.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { filter, map, merge, type Observable, takeUntil, timer } from 'rxjs';
import { Go, type OverviewCard } from '../../core/contract';
import { DashboardActions, type DashboardCard, OVERVIEW_CARDS, selectDashboard } from '../contract';
import type { OverviewCardItem } from './component-loader.directive';

export interface OverviewVM {
  /** Above the accounts. */
  readonly top: readonly OverviewCardItem[];
  /** Beside them. */
  readonly insights: readonly OverviewCardItem[];
  readonly hasInsights: boolean;
}

/** Turns the customer's card configuration into what the page shows. */
@Injectable()
export class OverviewAdapter {
  /**
   * Looked up by type in createView(). If two cards are registered with the same type, the later
   * one wins.
   */
  private readonly types = new Map(inject(OVERVIEW_CARDS).map((card) => [card.type, card]));
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly state$ = this.store.select(selectDashboard).pipe(filter((state) => state !== undefined));

  /**
   * Silent while there is neither a configuration nor a failure. Its first value also ends the
   * timer in vm$: cards after 200 ms are shown directly, while cards after 800 ms follow an empty
   * view shown at 500 ms.
   */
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
    const shown = cards.filter(({ available, visible }) => available && visible);
    const inColumn = (column: OverviewCard['column']) =>
      shown.flatMap((data) => {
        // A card whose type isn't registered gives undefined here, matches neither column and is
        // left out.
        const type = this.types.get(data.type);
        // With flatMap an empty array drops the card and an array of one keeps it, so both columns
        // retain the order of the configuration.
        return type?.column === column ? [{ component: type.loadComponent, data }] : [];
      });
    const insights = inColumn('insights');
    return { top: inColumn('top'), insights, hasInsights: insights.length > 0 };
  }
}
