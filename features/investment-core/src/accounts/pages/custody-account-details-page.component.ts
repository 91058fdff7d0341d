/*
 * Shows a custody account that CustodyAccountDetailsService loads and keeps. The constructor hands
 * the base page that service and a callback that starts a load, and the inherited account() signal
 * then feeds the computed state here. Handlers change nothing in the account: they save a setting,
 * track a click, open a modal or navigate. The view mode goes out through SettingsService when it
 * is chosen and comes back through it when it is read.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import {
  KitButton,
  KitCard,
  KitEmptyState,
  KitFailed,
  KitIcon,
  KitPage,
  KitPageHeader,
  KitPlaceholder,
} from '@tx-q7700/kit';
import { ReturnChartCardComponent } from '../../charts';
import { InvestmentPreferenceKey as Keys } from '../../contract';
import { FadeAnimationDirective, NavigationService, TrackService, TrackTag, TrackUserAction } from '../../shell';
import { SettingsService } from '../../gateway';
import { FormatAmountPipe, ReturnSinceBoughtSectionCardComponent } from '../../kit';
import {
  type CustodyAccountDetails,
  type ListItemViewMode,
  type StockChartPeriod,
  TradeOverviewSectionCardComponent,
} from '../../gateway';
import { SecuritiesInHoldingGroupingComponent } from '../grouping';
import { AccountActionsService } from './account-actions.service';
import { AccountLinePipe } from './account-line.pipe';
import { AccountPage } from './account-page';
import { AccountPageActionsComponent } from './account-page-actions.component';
import { AccountProfileCardComponent } from './account-profile-card.component';
import { CustodyAccountDetailsService } from './custody-account-details.service';
import { TradesNotAllowedComponent } from './trades-not-allowed.component';

/**
 * The page for the first version uses the same tag, so the tag alone doesn't tell the two pages
 * apart in tracking.
 */
const tag = TrackTag.CUSTODY_ACCOUNT_DETAILS;

/** One custody account with its value, its returns and its securities. */
@Component({
  selector: 'cx3-custody-account-details-page',
  imports: [
    AccountLinePipe,
    AccountPageActionsComponent,
    AccountProfileCardComponent,
    FadeAnimationDirective,
    FormatAmountPipe,
    FormatNumberPipe,
    KitButton,
    KitCard,
    KitEmptyState,
    KitFailed,
    KitIcon,
    KitPage,
    KitPageHeader,
    KitPlaceholder,
    ReturnChartCardComponent,
    ReturnSinceBoughtSectionCardComponent,
    SecuritiesInHoldingGroupingComponent,
    TradeOverviewSectionCardComponent,
    TradesNotAllowedComponent,
    TranslatePipe,
  ],
  templateUrl: './custody-account-details-page.component.html',
  styles: `
    .cards {
      display: flex;
      flex-wrap: wrap;
      gap: var(--kit-space-s);
    }
    /* At most two cards in a line. A single one is as wide as the page. */
    .cards > * {
      flex: 1 1 max(17rem, 40%);
    }
    .report {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
      gap: var(--kit-space-xs) var(--kit-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustodyAccountDetailsPageComponent extends AccountPage<CustodyAccountDetails> {
  private readonly navigation = inject(NavigationService);
  private readonly settings = inject(SettingsService);
  private readonly tracking = inject(TrackService);
  protected readonly actions = inject(AccountActionsService);
  /**
   * Templates see members of the class but not imports, so the keys need a field.
   */
  protected readonly Keys = Keys;

  /**
   * This is the same signal that load() in the service raises by one. It rises when a request
   * starts, not when its answer arrives: a refresh takes it from 3 to 4 while the old account is
   * still cached.
   */
  protected readonly graphDataKeyVersion$ = inject(CustodyAccountDetailsService).loads;
  /** True if the customer can't trade in the account and there is nothing else to show. */
  protected readonly showTradingNotAllowedEmptyState$ = computed(() => {
    const account = this.account();
    // Only an explicit false counts as not allowed. With no account yet, or with tradesAllowed
    // undefined, the result is false. For tradesAllowed false, no groups, no graph key, 0 ongoing
    // trades and no report information it is true; a single ongoing trade makes it false.
    if (account?.tradesAllowed !== false) return false;
    const { securitiesGroups, graphDataKey, ongoingTrades, performanceReportInformation } = account;
    return !securitiesGroups.length && !graphDataKey && !ongoingTrades && !performanceReportInformation?.reportAllowed;
  });

  constructor() {
    // The service is a local constant because this can't be used before super() returns. The
    // callback closes over the constant, so it doesn't depend on the fields of this class being
    // set.
    const service = inject(CustodyAccountDetailsService);
    super(service, (publicId, refresher) => service.loadCustodyAccountDetails(publicId, refresher));
  }

  protected viewModeOf({ preferences }: CustodyAccountDetails): ListItemViewMode | undefined {
    // Preferences pass through SettingsService instead of being read straight from the account,
    // since a newly chosen mode is saved there and not written into the account.
    return this.settings.current(preferences)[Keys.overviewSecurityViewMode] as ListItemViewMode | undefined;
  }

  protected onSelectedChartPeriodChange(period: StockChartPeriod): void {
    this.tracking.track(TrackUserAction.CX3_CLICK_RETURN_CHART_PERIOD, { tag, data: { period } });
  }

  protected openInformationModal(key: string): void {
    this.actions.openInformationModal(key, tag);
  }

  protected onSecuritiesViewModeSelected(mode: ListItemViewMode): void {
    this.settings.saveSettings({ [Keys.overviewSecurityViewMode]: mode });
  }

  protected onTradeOverviewCardClicked(ongoingTrades: number | undefined, publicId: string): void {
    // Only a count of exactly 0 leads to the history. With 2 ongoing trades, or with an undefined
    // count, the ongoing segment opens.
    this.navigation.goToTradeOverview({ segment: ongoingTrades === 0 ? 'history' : 'ongoing', publicId }, { tag });
  }
}
