/*
 * Shows the newer overview, which covers all investments at once instead of one classification.
 * The home service supplies the data and the loading state, and settings changed in the child
 * components are saved through it. The other handlers track what the customer did and open a page,
 * a modal or the browser. Nothing is cached here, so a retry simply asks the service again.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitEmptyState, KitFailed, KitIcon, KitLoading } from '@tx-q7700/kit';
import { ReturnChartCardComponent } from '../../charts';
import { InvestmentPreferenceKey as Keys } from '../../contract';
import {
  CollapseAnimationDirective,
  FadeAnimationDirective,
  InvestmentModalsService,
  NavigationService,
  openInBrowser,
  showAdvisorModal,
  ToastHelperService,
  TrackService,
  TrackTag,
  TrackUserAction,
} from '../../shell';
import { FormatAmountPipe, MarketValueHeaderComponent, ReturnSinceBoughtSectionCardComponent } from '../../kit';
import {
  type CustodyAccount,
  INVESTMENT_HOME_SERVICE,
  type ListItemViewMode,
  type PoolAccount,
  type ReturnOnInvestmentOnboarding,
  type SecurityInHolding,
  type StockChartPeriod,
  TradeOverviewSectionCardComponent,
} from '../../gateway';
import { InvestmentPortalComponent, qzPortalDataOf } from '../investment-portal.component';
import { OverviewHoldingsComponent } from './overview-holdings.component';
import { ReturnOnInvestmentOnboardingCardComponent } from './return-on-investment-onboarding-card.component';

/** The second version of the overview: the value of all investments, their return over time, and the holdings. */
@Component({
  selector: 'cx3-overview-v2',
  imports: [
    CollapseAnimationDirective,
    FadeAnimationDirective,
    FormatAmountPipe,
    InvestmentPortalComponent,
    KitButton,
    KitEmptyState,
    KitFailed,
    KitIcon,
    KitLoading,
    MarketValueHeaderComponent,
    OverviewHoldingsComponent,
    ReturnChartCardComponent,
    ReturnOnInvestmentOnboardingCardComponent,
    ReturnSinceBoughtSectionCardComponent,
    TradeOverviewSectionCardComponent,
    TranslatePipe,
  ],
  templateUrl: './overview-v2-tab.component.html',
  styles: `
    .cards {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 22rem), 1fr));
      gap: 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OverviewV2TabComponent {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly home = inject(INVESTMENT_HOME_SERVICE);
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);
  private readonly toasts = inject(ToastHelperService);
  private readonly tracking = inject(TrackService);

  protected readonly Keys = Keys;
  /**
   * The stream must emit on subscription, or toSignal throws while the component is being created.
   */
  protected readonly data = toSignal(this.home.loadedOverviewV2$, { requireSync: true });
  protected readonly loading = toSignal(this.home.isLoadingOverviewV2$, { requireSync: true });
  /**
   * Null stands for no classification, since this version has none to select.
   */
  protected readonly qzPortalData = qzPortalDataOf(this.home, null);
  /**
   * Handed on from the service as it is. The key of the graph data can stay the same from one load
   * to the next, so the key alone would not tell the chart that there are new figures.
   */
  protected readonly graphDataKeyVersion = this.home.overviewV2Loads;

  protected retry(): void {
    // Passes the same arguments as the retry of the first overview.
    this.home.fetchOverviewV2(undefined, true);
  }

  protected onCustodyAccountSelect({ accountNumber: { publicId }, name }: CustodyAccount): void {
    // An account without a public id has no address, so selecting it does nothing.
    if (publicId)
      this.navigation.goToCustodyAccount(publicId, { tag: TrackTag.OVERVIEW_CUSTODY_ACCOUNT, data: { name } });
  }

  protected onPoolAccountSelected({ accountNumber: { publicId }, name }: PoolAccount): void {
    if (publicId) this.navigation.goToPoolAccount(publicId, { tag: TrackTag.OVERVIEW_POOL_ACCOUNT, data: { name } });
  }

  protected onSecuritySelected({ id }: SecurityInHolding): void {
    if (!id) return;
    // Tracks the id, whereas the account handlers track the name.
    const tracking = { tag: TrackTag.OVERVIEW_SECURITIES, data: { id } };
    // The last argument ends up in the address as fromOverview=true, so the security page can tell
    // where the customer came from.
    this.navigation.goToSecurityWithId(id, tracking, { fromOverview: true });
  }

  protected onAccountsViewModeSelected(mode: ListItemViewMode): void {
    // The key must be the one that OverviewHoldingsComponent reads, or the saved mode would have
    // no effect there.
    this.home.saveOverviewV2Setting(Keys.overviewAccountsViewMode, mode);
  }

  protected onSecuritiesViewModeSelected(mode: ListItemViewMode): void {
    // The first overview reads its security view mode from the same key.
    this.home.saveOverviewV2Setting(Keys.overviewSecurityViewMode, mode);
  }

  protected onHoldingSegmentSelect(segment: string): void {
    // Saved under the key from which OverviewHoldingsComponent takes its initial segment, so the
    // choice is there on the next visit.
    this.home.saveOverviewV2Setting(Keys.segmentedControlOption, segment);
  }

  protected onPowerOfAttorneyCardClicked(): void {
    this.navigation.goToPowersOfAttorney({ tag: TrackTag.OVERVIEW_POWERS_OF_ATTORNEY });
  }

  protected onTradeOverviewCardClicked(ongoingTrades?: number): void {
    // Just an exact 0 leads to the history. An unknown number is undefined and opens the ongoing
    // trades, as 2 would.
    const segment = ongoingTrades === 0 ? 'history' : 'ongoing';
    this.navigation.goToTradeOverview({ segment }, { tag: TrackTag.OVERVIEW_YOUR_ORDERS });
  }

  protected onSelectedChartPeriodChange(period: StockChartPeriod): void {
    // Records the choice and changes nothing else in this tab.
    this.tracking.track(TrackUserAction.CX3_CLICK_RETURN_CHART_PERIOD, { tag: TrackTag.OVERVIEW, data: { period } });
  }

  protected startOnboardingFlow(onboarding: ReturnOnInvestmentOnboarding): void {
    this.tracking.track(TrackUserAction.CX3_CLICK_START_OVERVIEW_ONBOARDING);
    // The whole object becomes the properties of the modal, so its field names have to match what
    // the modal expects.
    this.modals.showModal('RETURN_ON_INVESTMENT_ONBOARDING', { modalConfig: { componentProps: onboarding } });
  }

  /**
   * Without an argument, the close counts as not completed. That affects the tracking alone: in
   * both cases the card is marked as displayed and stays away.
   */
  protected onCloseOnboardingCard(completed = false): void {
    this.tracking.track(TrackUserAction.CX3_CLICK_CLOSE_OVERVIEW_ONBOARDING_CARD, { data: { completed } });
    this.home.saveOverviewV2Setting(Keys.overviewReturnOnInvestmentOnboardingDisplayed, true);
  }

  protected openInformationModal(key: string): void {
    this.tracking.track(TrackUserAction.CX3_CLICK_ON_INFORMATION_LINK, {
      tag: TrackTag.OVERVIEW,
      data: { modal: key },
    });
    // The same key names the text in the modal and in the tracking data.
    this.modals.showModal('INFO_TEXT', { modalConfig: { componentProps: { key } } });
  }

  protected onInvestmentProductButtonClicked(address: string): void {
    // A failure to open the page ends in a toast rather than in an unhandled rejection.
    openInBrowser(address, this.apis).catch(() => this.toasts.showToast());
  }

  protected onContactAdvisorButtonClicked(): void {
    showAdvisorModal(this.apis);
  }
}
