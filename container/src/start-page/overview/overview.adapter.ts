import { inject, Injectable } from '@angular/core';
import { Platform } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { OpsTogglingService, type OpsToggleStatus, PressService, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import {
  combineLatest,
  distinctUntilChanged,
  filter,
  first,
  map,
  merge,
  type Observable,
  of,
  startWith,
  switchMap,
  takeUntil,
  timer,
} from 'rxjs';
import { UserProfilesService } from '../../core';
import { getUserProfile, Go, type OverviewCard } from '../../core/contract';
import { DashboardActions, type DashboardCard, type DisturbedCard, OVERVIEW_CARDS, selectDashboard } from '../contract';
import { insightOf } from '../insights/insight-cards';
import type { OverviewCardItem } from './component-loader.directive';

export interface OverviewVM {
  /** The cards above the accounts. */
  readonly top: readonly OverviewCardItem[];
  /**
   * Cards for the place above the accounts that were loaded too late. They are shown below, so that the accounts don't
   * move under the customer's finger.
   */
  readonly late: readonly OverviewCardItem[];
  /** The cards beside the accounts. Empty if the customer has hidden all that are available. */
  readonly insights: readonly OverviewCardItem[];
  readonly hasInsights: boolean;
}
type Notices = Readonly<Record<string, OpsToggleStatus | undefined>>;

const loadNotice = () =>
  import('../greeting-cards/notices/ops-toggle-overview-card.component').then((m) => m.OpsToggleOverviewCardComponent);

/** Converts the customer's card configuration into what the page shows. */
@Injectable()
export class OverviewAdapter {
  private readonly types = new Map(inject(OVERVIEW_CARDS).map((card) => [card.type, card]));
  private readonly isPhone = inject(Platform).is('hybrid');
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);
  private readonly profiles = inject(UserProfilesService);
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  /** True if the accounts were shown before the cards were loaded. */
  private beginsWithAccounts?: boolean;
  private readonly state$ = this.store.select(selectDashboard).pipe(filter((state) => state !== undefined));

  private readonly cards$ = this.state$.pipe(
    filter(({ config, hasFailed }) => !!config || hasFailed),
    map(({ config }) => config?.cards ?? []),
  );
  /** Starts without notices, so that the page doesn't wait for them. */
  private readonly notices$ = inject(OpsTogglingService)
    .getOpsToggles()
    .pipe(
      startWith<Notices>({}),
      distinctUntilChanged((one, other) => JSON.stringify(one) === JSON.stringify(other)),
    );

  /** Shows the accounts after 1.5 seconds, even if the cards aren't loaded by then. */
  readonly vm$: Observable<OverviewVM> = merge(
    timer(1500).pipe(
      map(() => []),
      takeUntil(this.cards$),
    ),
    combineLatest([this.cards$, this.notices$]).pipe(
      map(([cards, notices]) => cards.map((card) => this.withNotice(card, notices))),
    ),
  ).pipe(map((cards) => this.createView(cards)));
  /** No error is shown while cards are known. */
  readonly isError$ = this.state$.pipe(map(({ config, hasFailed }) => hasFailed && !config));
  /** The customer whom the cards greet. Loaded here only if that has failed at the start of the session. */
  readonly profile$ = this.store.select(getUserProfile).pipe(
    first(),
    switchMap((known) => (known ? of(known) : this.profiles.getUserProfile())),
  );

  fetchCards(): void {
    this.store.dispatch(DashboardActions.getCards());
  }

  dismissCard(cardId: string): void {
    this.store.dispatch(DashboardActions.dismiss({ cardId }));
  }

  async editInsights(): Promise<void> {
    const editor = await this.presses.unlessCustomerLeft(import('../insights/insights-editor.component'));
    if (editor) this.overlays.showModal({ component: editor.InsightsEditorComponent });
  }

  redirectToAccountListFallback(): void {
    this.store.dispatch(Go.withUrl('/tmq/for-you/accounts'));
  }

  trackUserAction(type: string): void {
    this.telemetry.trackUserAction({ type });
  }

  /** A closed feature has no link, because its page can't be opened. */
  private withNotice(card: DashboardCard, notices: Notices): DashboardCard | DisturbedCard {
    const insight = insightOf(card);
    const notice = insight && notices[insight.feature];
    if (!notice) return card;
    const link = notice.blocking ? undefined : insight.link[this.isPhone ? 'phone' : 'web'];
    return { ...card, opsToggle: { ...notice, titleId: insight.titleKey, link } };
  }

  private createView(cards: readonly DashboardCard[]): OverviewVM {
    const inColumn = (column: OverviewCard['column']) =>
      cards.flatMap((data) => {
        const type = this.types.get(data.type);
        if (!data.available || type?.column !== column) return [];
        return [{ component: 'opsToggle' in data ? loadNotice : type.loadComponent, data, isRare: type.isRare }];
      });
    const isVisible = ({ data }: OverviewCardItem) => data.visible;
    const insights = inColumn('insights');
    const top = inColumn('top').filter(isVisible);
    this.beginsWithAccounts ??= top.length === 0;
    return {
      top: this.beginsWithAccounts ? [] : top,
      late: this.beginsWithAccounts ? top : [],
      insights: insights.filter(isVisible),
      hasInsights: insights.length > 0,
    };
  }
}
