import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, type OnInit, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountPipe, FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { KitLoadingOverlay, KitPage, KitPageHeader, KitPlaceholder } from '@tx-q7700/kit';
import { filter } from 'rxjs';
import { AdvisorMenuComponent } from '../adviser/advisor-menu.component';
import { ErrorDisplayComponent, NameplateComponent } from '../base';
import { ViewSelectorComponent } from '../cards/view-selector.component';
import {
  LoadingStatus,
  selectManipulatedItem,
  selectVisible,
  selectWealthState,
  WealthActions,
  type WealthState,
} from '../contract';
import { MyFinancesLayoutComponent } from '../layout/layout.component';
import { PubSubNotificationService, WeaTelemetry } from '../live';
import { type LastView, LastViewService } from './last-view.service';

/** All that a customer owns and owes. Reads it anew each time he comes to the page. */
@Component({
  selector: 'my-finances-overview',
  imports: [
    AdvisorMenuComponent,
    AmountPipe,
    ErrorDisplayComponent,
    KitLoadingOverlay,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    MyFinancesLayoutComponent,
    NameplateComponent,
    TranslatePipe,
    ViewSelectorComponent,
  ],
  templateUrl: './my-finances-overview.component.html',
  styleUrl: './my-finances-overview.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyFinancesOverviewComponent implements OnInit {
  private readonly store = inject(Store);
  private readonly telemetry = inject(WeaTelemetry);
  private readonly liveNews = inject(PubSubNotificationService);
  private readonly lastView = inject(LastViewService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly toggles = inject(FeatureTogglingService);
  private readonly clientSyncEnabled = this.toggle('wea.client-sync');
  private readonly historicalDevelopmentEnabled = this.toggle('wea.historical-development');

  protected readonly LoadingStatus = LoadingStatus;
  protected readonly isAdvisor = inject(STATIC_MODULE_PROPS).role === 'advisor';
  protected readonly state = this.store.selectSignal(selectWealthState);
  private readonly changedItem = this.store.selectSignal(selectManipulatedItem);
  /** Where an item is being stored. */
  protected readonly changedCategory = computed(() => this.changedItem()?.category);
  protected readonly hasAnswer = computed(() => this.state().viewId !== undefined);
  /** Until it is read for this visit, all that the page could build would be covered, and soon be built anew. */
  protected readonly isRead = signal(false);
  protected readonly loadingStatus = computed(() => {
    const { loadingStatus, error } = this.state().status;
    return loadingStatus ?? (this.isRead() || error ? undefined : LoadingStatus.FULL);
  });
  protected readonly isLoading = computed(() => this.loadingStatus() !== undefined);
  /** A customer who sees only his own knows whose it is. */
  protected readonly showsNames = computed(() => this.isAdvisor || this.state().currentView?.type === 'SHARED');

  /** Asked for as it was kept, and not answered yet. */
  private restoredView?: LastView;
  private wasAsked = false;

  ngOnInit(): void {
    this.telemetry.logAction('user_opened');
    this.store
      .select(selectWealthState)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((state) => this.follow(state));
    this.store
      .select(selectVisible)
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.load());
  }

  private load(): void {
    this.wasAsked = true;
    const view = (this.restoredView = this.lastView.read());
    this.store.dispatch(WealthActions.bffRequest(view ? { viewId: view.id, viewFilter: view.filter } : {}));
    if (this.historicalDevelopmentEnabled()) this.store.dispatch(WealthActions.getHistoricalData());
  }

  private follow(state: WealthState): void {
    const { url, currentUserIdentifier, groups } = state.clientNotification ?? {};
    if (this.clientSyncEnabled() && url && currentUserIdentifier && groups?.length)
      this.liveNews.subscribe({ url, currentUserIdentifier, groups });

    const { error, loadingStatus } = state.status;
    if (typeof loadingStatus === 'number') return;
    const { restoredView } = this;
    this.restoredView = undefined;
    if (restoredView && (error || restoredView.customerId !== state.customerId)) {
      // It is gone, or was another customer's.
      this.lastView.forget();
      this.store.dispatch(WealthActions.bffRequest({}));
    } else if (!error) {
      this.lastView.keep(state);
      this.isRead.set(this.wasAsked);
    }
  }

  private toggle(key: string) {
    return toSignal(this.toggles.isFeatureEnabled(key), { initialValue: false });
  }
}
