/*
 * Hosts the homes and loans page: it starts the loading, shows an empty state if the customer has
 * nothing, and otherwise switches between tabs. Data isn't handed to the tabs through inputs; this
 * page dispatches actions, and the tabs are created without any bindings. Only the selected tab
 * exists in the page, so switching destroys the previous one together with its local state. Pull
 * to refresh runs the same load again and adds the search at other lenders, whose end also ends
 * the gesture.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitEmptyState, KitPage, KitSegments, loadInView, type RefreshEvent } from '@tx-q7700/kit';
import { catchError, filter, map, of, take } from 'rxjs';
import { MicroFrontendManifestService } from '../../host';
import { LoanNotificationsActions } from '../base/contract';
import { AddHomeButtonComponent } from '../homes/add-home-button.component';
import { ValuationsActions } from '../homes/contract';
import { HomePurchaseComponent } from '../homes/home-purchase.component';
import { ExternalLiabilitiesActions, LivingSiteActions } from './contract';
import { HomeLoansComponent } from './home-loans.component';
import { LivingOverviewComponent } from './living-overview.component';
import { LoansKeyFiguresFacade } from './loans-key-figures.facade';

/**
 * The order here is the order on the page. The ids must match the cases in the template, and as
 * const lets the compiler check them. The tab that can be left out stands last, so the indexes of
 * the others stay the same when it appears.
 */
const TABS = [
  { id: 'OVERBLIK', textKey: 'livingSite_tab_overview' },
  { id: 'BOLIG_LAAN', textKey: 'livingSite_tab_loans' },
  { id: 'BOLIG_KOEB', textKey: 'livingSite_tab_homePurchase' },
] as const;
/**
 * Key under which the manifests list the home purchase application. The tab appears only if this
 * exact name is found.
 */
const HOME_PURCHASE = '@tx-q7700/qzh-mf-boligkoeb';

/** The start page of homes and loans. */
@Component({
  selector: 'qzl-living-site-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddHomeButtonComponent,
    HomeLoansComponent,
    HomePurchaseComponent,
    KitEmptyState,
    KitPage,
    KitSegments,
    LivingOverviewComponent,
    TranslatePipe,
  ],
  template: `
    <kit-page [title]="'livingSite_title' | translate" (refresh)="refresh($event)">
      @if (noContent()) {
        <kit-empty-state
          size="page"
          iconName="home"
          [title]="'livingSite_noHomes_title' | translate"
          [subtitle]="'livingSite_noHomes_text' | translate"
        >
          <qzl-add-home-button />
        </kit-empty-state>
      } @else {
        <kit-segments
          look="tabs"
          [attr.aria-label]="'livingSite_title' | translate"
          [items]="tabs()"
          [(selectedIndex)]="selectedIndex"
        />
        @switch (tabs()[selectedIndex()]?.id) {
          @case ('OVERBLIK') {
            <qzl-living-overview />
          }
          @case ('BOLIG_LAAN') {
            <qzl-home-loans />
          }
          @case ('BOLIG_KOEB') {
            <qzl-boligkoeb />
          }
        }
      }
    </kit-page>
  `,
})
export class LivingSitePageComponent {
  private readonly facade = inject(LoansKeyFiguresFacade);

  protected readonly noContent = toSignal(this.facade.noContent$);
  /** Not every release contains the feature application for buying a home. */
  private readonly hasHomePurchase = toSignal(
    inject(MicroFrontendManifestService)
      .getManifests()
      .pipe(
        map((manifests) => manifests.has(HOME_PURCHASE)),
        catchError(() => of(false)),
      ),
  );
  /**
   * Uses a stream and not a single lookup, so the tab texts follow when translations arrive or the
   * language changes.
   */
  private readonly texts = toSignal<Record<string, string>>(
    inject(TranslateService).stream(TABS.map(({ textKey }) => textKey)),
  );
  /**
   * The home purchase tab is left out until the manifests have arrived, and stays out if they
   * can't be read. A text not yet translated becomes an empty string, so each tab exists from the
   * start.
   */
  protected readonly tabs = computed(() =>
    TABS.filter(({ id }) => id !== 'BOLIG_KOEB' || this.hasHomePurchase()).map(({ id, textKey }) => ({
      id,
      text: this.texts()?.[textKey] ?? '',
    })),
  );
  /**
   * An index into tabs(), not into TABS. Should it point past the end, the lookup in the template
   * gives undefined and no tab content is shown.
   */
  protected readonly selectedIndex = signal(0);

  constructor() {
    // Hands the load over as a callback, which leaves the moment of each load to the helper.
    loadInView(() => this.load());
  }

  /**
   * The entry action makes the effects load the bank's own figures. Loans from other lenders are
   * left out here, because they are searched for only on request or on pull to refresh.
   */
  private load(): void {
    this.facade.dispatch(ValuationsActions.load());
    this.facade.dispatch(LoanNotificationsActions.load());
    this.facade.dispatch(LivingSiteActions.entry());
  }

  /** Pull to refresh also loads the loans from other lenders. */
  protected refresh(event: RefreshEvent): void {
    this.load();
    this.facade.dispatch(ExternalLiabilitiesActions.pullToRefreshInitialize());
    // Must come after the dispatch. A store selection emits its current value at once, so an idle
    // state read earlier would pass the filter and complete the gesture before the search began.
    // With take(1) the event is completed once and the subscription ends. Only the search at other
    // lenders is waited for, not the valuations or the bank's figures.
    this.facade.liabilitiesPullToRefreshViewModel$
      .pipe(
        filter(({ isLoading }) => !isLoading),
        take(1),
      )
      .subscribe(() => event.complete());
  }
}
