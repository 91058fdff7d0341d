/*
 * Shows the customer's investments for one classification, with sections and lists arranged by his
 * preferences. Data, loading state and the selected classification come as streams from the home
 * service and are turned into signals. The computed values pick the part for the current
 * classification out of that data. Actions go the other way, to the home service, the navigation
 * or a modal, and the tab keeps no copy of the data that it would have to update itself.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, KitFailed, KitIcon, KitLoading } from '@tx-q7700/kit';
import { map } from 'rxjs';
import {
  type InvestmentClassification,
  InvestmentPreferenceKey as Key,
  type InvestmentReturnType,
  type PreferenceValue,
} from '../contract';
import {
  FadeAnimationDirective,
  InvestmentModalsService,
  NavigationService,
  openInBrowser,
  showAdvisorModal,
  ToastHelperService,
  TrackService,
  TrackTag,
  TrackUserAction,
} from '../shell';
import { SecurityTableWithHoldingComponent, ThrottleClicksDirective, VisibleDirective } from '../kit';
import {
  type CustodyAccount,
  INVESTMENT_HOME_SERVICE,
  type ListItemViewMode,
  type PoolAccount,
  type SecurityInHolding,
} from '../gateway';
import { InvestmentPortalComponent, qzPortalDataOf } from './investment-portal.component';
import { CustodyAccountsSectionTableComponent } from './overview/custody-accounts-section-table.component';
import { CustodyAccountsSectionComponent } from './overview/custody-accounts-section.component';
import { offerInAppRating } from './overview/in-app-rating';
import { availableClassificationOf, OverviewTotalsComponent } from './overview/overview-totals.component';
import { PoolAccountsSectionTableComponent } from './overview/pool-accounts-section-table.component';
import { PoolAccountsSectionComponent } from './overview/pool-accounts-section.component';
import { SecuritiesSectionComponent } from './overview/securities-section.component';
import { YourOrdersSectionComponent } from './overview/your-orders-section.component';

/** The customer's investments in one classification. He can change the order of the sections. */
@Component({
  selector: 'cx3-overview',
  imports: [
    CustodyAccountsSectionComponent,
    CustodyAccountsSectionTableComponent,
    FadeAnimationDirective,
    InvestmentPortalComponent,
    KitButton,
    KitEmptyState,
    KitFailed,
    KitIcon,
    KitLoading,
    OverviewTotalsComponent,
    PoolAccountsSectionComponent,
    PoolAccountsSectionTableComponent,
    SecuritiesSectionComponent,
    SecurityTableWithHoldingComponent,
    ThrottleClicksDirective,
    TranslatePipe,
    VisibleDirective,
    YourOrdersSectionComponent,
  ],
  templateUrl: './overview-tab.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OverviewTabComponent {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly home = inject(INVESTMENT_HOME_SERVICE);
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);
  private readonly toasts = inject(ToastHelperService);
  private readonly tracking = inject(TrackService);

  protected readonly Key = Key;
  protected readonly narrow = { breakpoints: ['sm', 'md', 'lg'] } as const;
  /**
   * With requireSync, the stream must emit as soon as it is subscribed to, otherwise toSignal
   * throws while the tab is being created. In return, the signal has no initial undefined.
   */
  protected readonly data = toSignal(this.home.loadedOverview$, { requireSync: true });
  protected readonly loading = toSignal(this.home.isLoadingOverview$, { requireSync: true });
  /**
   * The service may hold no classification, which counts as 'total' here.
   */
  private readonly selectedClassification = toSignal(
    this.home.selectedClassification$.pipe(map((classification) => classification ?? 'total')),
    { requireSync: true },
  );
  /**
   * Fields are initialised from top to bottom, so this must stay below home and
   * selectedClassification.
   */
  protected readonly qzPortalData = qzPortalDataOf(this.home, this.selectedClassification());

  /**
   * The stored choice need not be among the classifications of the current data, so it is checked
   * against them first. The values below use this result as their key, not the raw choice. Before
   * any data has come, the check gets an empty list.
   */
  protected readonly classification = computed(() =>
    availableClassificationOf(this.selectedClassification(), this.data()?.classifications ?? []),
  );
  /** True if the data of the selected classification is missing, although there is data of others. */
  protected readonly isMissing = computed(() => {
    // Without data, totals becomes an empty object, so a first load or a failure does not count as
    // missing.
    const { totals = {}, holdings } = this.data() ?? {};
    const parts = [totals, holdings?.securities, holdings?.custodyAccounts, holdings?.poolAccounts];
    // If totals has an entry for 'total' alone and another classification is current, no part has
    // an entry for it and the result is true. An empty array still counts as an entry, because it
    // is truthy.
    return Object.keys(totals).length > 0 && !parts.some((part) => part?.[this.classification()]);
  });
  /**
   * Falls back to empty arrays, so the sections need not tell absent data from an empty list.
   */
  protected readonly holdings = computed(() => {
    const { securities, custodyAccounts, poolAccounts } = this.data()?.holdings ?? {};
    return {
      securities: securities?.[this.classification()] ?? [],
      custodyAccounts: custodyAccounts?.[this.classification()] ?? [],
      poolAccounts: poolAccounts?.[this.classification()] ?? [],
    };
  });
  /**
   * The array gives both the sections that exist and their order for customers who have saved
   * none.
   */
  protected readonly blocks = computed(() =>
    inOrderOf(this.data()?.preferences[Key.overviewSortOrder], ['HOLDING', 'YOUR_ORDERS']),
  );
  /**
   * Sorted by a preference of its own, so moving a section within the holdings leaves the outer
   * blocks as they are.
   */
  protected readonly holdingBlocks = computed(() =>
    inOrderOf(this.data()?.preferences[Key.holdingSortOrder], [
      'PORTAL_INVESTMENT',
      'SECURITIES',
      'CUSTODY_ACCOUNTS',
      'POOL_ACCOUNTS',
    ]),
  );
  /** How the customer wants to see the lists. */
  protected readonly lists = computed(() => {
    const preferences = this.data()?.preferences ?? {};
    // The casts check nothing at runtime, so a stored value of another kind would reach the lists
    // as it is. Expansion is compared with true, so a list without a stored setting starts
    // collapsed.
    return {
      securityViewMode: preferences[Key.overviewSecurityViewMode] as ListItemViewMode | undefined,
      returnViewMode: preferences[Key.overviewCustodyAccountsReturnViewMode] as InvestmentReturnType | undefined,
      securitiesExpanded: preferences[Key.overviewSecuritiesListExpanded] === true,
      custodyAccountsExpanded: preferences[Key.overviewCustodyAccountsListExpanded] === true,
      poolAccountsExpanded: preferences[Key.overviewPoolAccountsListExpanded] === true,
    };
  });

  constructor() {
    // Runs once for each instance of the tab, and within the injection context that a constructor
    // provides.
    offerInAppRating();
  }

  protected selectClassification(classification: InvestmentClassification): void {
    // Must come before the fetch, which is not told the classification here.
    this.home.setSelectedClassification(classification);
    this.home.fetchOverview();
  }

  protected retry(): void {
    // The same call as after a change in the settings modal. A mere change of classification
    // leaves out both arguments.
    this.home.fetchOverview(undefined, true);
  }

  protected goToSecurity({ id, name }: SecurityInHolding): void {
    // A security without an id has no page to open, so the click does nothing and no navigation is
    // tracked.
    if (id) this.navigation.goToSecurityWithId(id, { tag: TrackTag.OVERVIEW_SECURITIES, data: { name } });
  }

  protected goToCustodyAccount({ accountNumber: { publicId }, name }: CustodyAccount): void {
    // Accounts are addressed by their public id. Without one, the click is ignored.
    if (publicId) this.navigation.goToCustodyAccount(publicId, { tag: TrackTag.OVERVIEW_SECURITIES, data: { name } });
  }

  protected goToPoolAccount({ accountNumber: { publicId }, name }: PoolAccount): void {
    if (publicId) this.navigation.goToPoolAccount(publicId, { tag: TrackTag.OVERVIEW_SECURITIES, data: { name } });
  }

  protected goToTradeOverview(): void {
    this.navigation.goToTradeOverview({ segment: 'ongoing' }, { tag: TrackTag.OVERVIEW_YOUR_ORDERS });
  }

  protected saveSetting(key: Key, value: PreferenceValue): void {
    // The key itself is the tracked name, so renaming a preference key also changes the tracking
    // data.
    this.tracking.track(TrackUserAction.CX3_CHANGE_SETTINGS, {
      tag: TrackTag.OVERVIEW_SECURITIES,
      data: { name: key, value },
    });
    this.home.saveOverviewSetting({ key, value });
  }

  protected showSettingsModal(): void {
    this.tracking.track(TrackUserAction.CX3_CLICK_SHOW_SETTINGS_MODAL);
    // The modal gets this callback as a property and reports whether anything was changed. Closing
    // it without a change costs no request.
    const onClose = (hasChanged: boolean) => hasChanged && this.home.fetchOverview(undefined, true);
    this.modals.showModal('OVERVIEW_SETTINGS', { modalConfig: { componentProps: { onClose } } });
  }

  protected openReadMoreURL(address: string): void {
    // Opening may fail asynchronously. Without the catch, the customer would see nothing and the
    // rejection would go unhandled.
    openInBrowser(address, this.apis).catch(() => this.toasts.showToast());
  }

  protected contactAdvisor(): void {
    showAdvisorModal(this.apis);
  }
}

/** Sorts the sections in the customer's order. New sections, which he hasn't sorted yet, come first. */
function inOrderOf<T extends string>(arranged: PreferenceValue | undefined, blocks: readonly T[]): T[] {
  // A preference can hold other kinds of values, so anything but an array counts as no order. All
  // positions are then -1, and the stable sort keeps the blocks as given.
  const positions: readonly string[] = Array.isArray(arranged) ? arranged : [];
  // For the holdings and a saved order of SECURITIES, PORTAL_INVESTMENT, the positions are 1 for
  // PORTAL_INVESTMENT, 0 for SECURITIES and -1 for the two account sections. The result is
  // CUSTODY_ACCOUNTS, POOL_ACCOUNTS, SECURITIES, PORTAL_INVESTMENT. Saved names that are not among
  // the blocks add no section.
  return blocks.toSorted((first, second) => positions.indexOf(first) - positions.indexOf(second));
}
