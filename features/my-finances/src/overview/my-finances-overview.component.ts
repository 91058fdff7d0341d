/*
 * Loads the wealth overview at each visit and passes the store's state to the template. Data flows
 * one way: `load()` dispatches a request, effects and reducers change the store, and the signals
 * and `follow()` react to the new state. `follow()` also starts the live updates and decides
 * whether the view is remembered, or forgotten in favour of the default view. `restoredView` links
 * the two methods: it is set before a request and used up by the first state that isn't loading.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { KitFailed, KitLoadingOverlay, KitPage, KitPageHeader, KitPlaceholder, loadInView } from '@tx-q7700/kit';
import { AdvisorMenuComponent } from '../adviser/advisor-menu.component';
import { ErrorDisplayComponent, NameplateComponent } from '../base';
import { ViewSelectorComponent } from '../cards/view-selector.component';
import { LoadingStatus, selectManipulatedItem, selectWealthState, WealthActions, type WealthState } from '../contract';
import { MyFinancesLayoutComponent } from '../layout/layout.component';
import { PubSubNotificationService, WeaTelemetry } from '../live';
import { LackingComponent } from '../model';
import { type LastView, LastViewService } from './last-view.service';

/** The page that shows everything that a customer owns and owes. */
@Component({
  selector: 'my-finances-overview',
  imports: [
    AdvisorMenuComponent,
    AmountPipe,
    ErrorDisplayComponent,
    KitFailed,
    KitLoadingOverlay,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    LackingComponent,
    MyFinancesLayoutComponent,
    NameplateComponent,
    TranslatePipe,
    ViewSelectorComponent,
  ],
  templateUrl: './my-finances-overview.component.html',
  styleUrl: './my-finances-overview.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyFinancesOverviewComponent {
  private readonly store = inject(Store);
  private readonly liveNews = inject(PubSubNotificationService);
  private readonly lastView = inject(LastViewService);
  private readonly toggles = inject(FeatureTogglingService);
  /**
   * `toggle()` reads `toggles`, so that field must be initialised first.
   */
  private readonly clientSyncEnabled = this.toggle('wea.client-sync');
  private readonly historicalDevelopmentEnabled = this.toggle('wea.historical-development');

  protected readonly LoadingStatus = LoadingStatus;
  protected readonly isAdvisor = inject(STATIC_MODULE_PROPS).role === 'advisor';
  protected readonly state = this.store.selectSignal(selectWealthState);
  private readonly changedItem = this.store.selectSignal(selectManipulatedItem);
  /** The category of the item that is being saved. Its card shows a spinner. */
  protected readonly changedCategory = computed(() => this.changedItem()?.category);
  /**
   * The view id stays in the state during a reload, so the page can go on showing the old data.
   */
  protected readonly hasAnswer = computed(() => this.state().viewId !== undefined);
  /**
   * The type is tested because a plain truth test would miss a status of 0.
   */
  protected readonly isLoading = computed(() => typeof this.state().status.loadingStatus === 'number');
  /** A customer who sees only his own wealth needs no names above it. */
  protected readonly showsNames = computed(() => this.isAdvisor || this.state().currentView?.type === 'SHARED');

  /** The view of the last visit, until the gateway has answered. */
  private restoredView?: LastView;

  constructor() {
    // Logged once for each instance, whereas the callback below runs again when the user comes
    // back.
    inject(WeaTelemetry).logAction('user_opened');
    loadInView(() => this.load());
    this.store
      .select(selectWealthState)
      .pipe(takeUntilDestroyed())
      .subscribe((state) => this.follow(state));
  }

  protected load(): void {
    const view = this.lastView.read();
    // Must be set before the dispatch, because `follow()` may run during it. Once there is an
    // answer, a failed reload must not discard the view, so nothing is set then.
    if (!this.hasAnswer()) this.restoredView = view;
    // An empty request asks for the default view.
    this.store.dispatch(WealthActions.bffRequest(view ? { viewId: view.id, viewFilter: view.filter } : {}));
    if (this.historicalDevelopmentEnabled()) this.store.dispatch(WealthActions.getHistoricalData());
  }

  /**
   * Runs at each change of the wealth state, also while loading, so `subscribe()` can receive the
   * same address repeatedly.
   */
  private follow(state: WealthState): void {
    const { url, currentUserIdentifier, groups } = state.clientNotification ?? {};
    if (this.clientSyncEnabled() && url && currentUserIdentifier && groups?.length)
      this.liveNews.subscribe({ url, currentUserIdentifier, groups });

    const { error, loadingStatus } = state.status;
    if (typeof loadingStatus === 'number') return;
    const { restoredView } = this;
    // Cleared before the dispatch below. If the default view fails too, the next run finds no
    // restored view and doesn't ask again.
    this.restoredView = undefined;
    if (restoredView && (error || restoredView.customerId !== state.customerId)) {
      // The restored view no longer exists, or it belongs to another customer.
      this.lastView.forget();
      this.store.dispatch(WealthActions.bffRequest({}));
    } else if (!error) this.lastView.keep(state);
  }

  /**
   * `toSignal` needs an injection context, so call this from field initialisers or the
   * constructor.
   */
  private toggle(key: string) {
    return toSignal(this.toggles.isFeatureEnabled(key), { initialValue: false });
  }
}
