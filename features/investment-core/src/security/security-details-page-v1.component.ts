/*
 * Connects the first version of the security page to SecurityDetailsService, which holds the
 * loaded security, the loading state and the selected custody account. The page turns these
 * streams into signals and narrows them to its own security id and to the selected account.
 * Loading and selecting go back to the service, and the results return through the same streams.
 * Modals and orders go through SecurityActionsService, which calls reload when the data may have
 * changed.
 */
import { ChangeDetectionStrategy, Component, computed, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { KitCard, KitFailed, KitPage, KitPlaceholder, loadInView, type RefreshEvent } from '@tx-q7700/kit';
import { FadeAnimationDirective, NavigationService, TrackTag } from '../shell';
import { MarketDepthComponent } from '../order-form';
import { type OngoingTrade, type SecurityDetails, SecurityDetailsService, type SecurityHolding } from '../gateway';
import type { QuotePoint } from './chart/security-chart';
import { StockMarketChartComponent } from './chart/stock-market-chart.component';
import { DetailPageHeaderComponent, FavoriteButtonComponent } from './detail-page-header.component';
import { InfoContentsComponent } from './details/info-contents.component';
import { OngoingTradesComponent } from './details/ongoing-trades.component';
import { TradeActionComponent } from './details/trade-action.component';
import { AboutYourInvestmentComponent } from './first-version/about-your-investment.component';
import { FooterPortalComponent } from './first-version/footer-portal.component';
import { HoldingComponent } from './first-version/holding.component';
import { pageHeaderOf } from './page-header-data';
import { SecurityActionsService } from './security-actions.service';

/** The first version of the page of a security. It shows the holding in one custody account or in all. */
@Component({
  selector: 'cx3-security-details-page-v1',
  imports: [
    AboutYourInvestmentComponent,
    DetailPageHeaderComponent,
    FadeAnimationDirective,
    FavoriteButtonComponent,
    FooterPortalComponent,
    HoldingComponent,
    InfoContentsComponent,
    KitCard,
    KitFailed,
    KitPage,
    KitPlaceholder,
    MarketDepthComponent,
    OngoingTradesComponent,
    StockMarketChartComponent,
    TradeActionComponent,
    TranslatePipe,
  ],
  templateUrl: './security-details-page-v1.component.html',
  styles: `
    .kit-divider {
      margin-block: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurityDetailsPageV1Component {
  private readonly actions = inject(SecurityActionsService);
  private readonly navigation = inject(NavigationService);
  private readonly service = inject(SecurityDetailsService);
  /**
   * Stays fixed for the life of this instance. Both the requests and the checks on the shared
   * state use it, so the route must have a securityId parameter.
   */
  protected readonly securityId = inject(ActivatedRoute).snapshot.paramMap.get('securityId')!;

  /**
   * With requireSync, the stream must emit as soon as it is subscribed to, otherwise toSignal
   * throws an error. In return, the signal has no extra undefined for the time before the first
   * value.
   */
  private readonly loadedSecurity = toSignal(this.service.loadedSecurity, { requireSync: true });
  /** Null if the service has cached the security of another page. */
  protected readonly security = computed(() => {
    // If the service still holds security A when the page of B opens, the ids differ and the page
    // sees null until B arrives.
    const security = this.loadedSecurity();
    return security?.id === this.securityId ? security : null;
  });
  protected readonly isLoading = toSignal(this.service.isLoadingSecurity, { requireSync: true });
  protected readonly isReloading = toSignal(this.service.isReloadingSecurity, { requireSync: true });
  private readonly failedSecurity = toSignal(this.service.failedSecurity);
  /**
   * The service reports the id of the security that failed, so a failure on another page doesn't
   * show an error here. Before the first report the signal is undefined, which doesn't match the
   * id either.
   */
  protected readonly hasFailed = computed(() => this.failedSecurity() === this.securityId);
  private readonly chart = viewChild(StockMarketChartComponent);
  protected readonly pageHeaderData$ = pageHeaderOf(this.security, this.chart);

  /**
   * The selection belongs to the service and not to this page, so it may name an account without
   * this security. The lookup below then finds nothing, and the page falls back to all accounts.
   */
  protected readonly selectedCustodyAccountId$ = toSignal(this.service.selectedCustodyAccount$);
  /** Undefined if all accounts are selected, or if the selected one doesn't contain this security. */
  protected readonly selectedHolding$ = computed(() =>
    this.security()?.securityHoldings.byCustodyAccount.find(
      ({ accountNumber }) => accountNumber.publicId === this.selectedCustodyAccountId$(),
    ),
  );
  protected readonly selectedOngoingTrades$ = computed(() => {
    // Uses the holding that was found rather than the selected id, so a selected account without
    // this security doesn't hide the trades of the others.
    const publicId = this.selectedHolding$()?.accountNumber.publicId;
    // Keeps a trade if no account applies, if the trade names none, or if the two match. With K1
    // selected, trades of K1, of K2 and without an account leave the first and the last.
    return (this.security()?.trades ?? []).filter(
      ({ custodyAccount }) => !publicId || !custodyAccount || custodyAccount === publicId,
    );
  });
  /**
   * Looks at all accounts, whatever the selection, and is false while the security is still
   * missing.
   */
  protected readonly isHeld = computed(() => !!this.security()?.securityHoldings.byCustodyAccount.length);

  constructor() {
    loadInView(() => this.load());
  }

  /**
   * Callbacks may be called with an argument, such as the store action after an order. This
   * wrapper drops it, so it can't end up as the refresher.
   */
  protected readonly reload = () => this.reloadSecurityDetails();

  protected reloadSecurityDetails(refresher?: RefreshEvent): void {
    this.service.reloadSecurityDetails(refresher, this.securityId);
  }

  /**
   * Used for the first load, while reloadSecurityDetails uses a separate method of the service
   * that also accepts a refresher.
   */
  protected load(): void {
    this.service.loadSecurityDetails(this.securityId);
  }

  protected updatePageHeaderDataValue({ rate }: QuotePoint): void {
    // Overwrites the derived header with a rate until it is derived again. A header that is still
    // null stays null.
    this.pageHeaderData$.update((header) => header && { ...header, value: rate });
  }

  protected showRealTimeQuoteDrawer(): void {
    this.actions.showRealTimeQuote(this.reload);
  }

  protected buy(securityId: string): void {
    this.actions.trade(securityId, 'BUY', this.reload);
  }

  protected sell(securityId: string): void {
    this.actions.trade(securityId, 'SELL', this.reload);
  }

  protected selectCustodyAccountPublicId(publicId: string | undefined): void {
    // Undefined selects all accounts. The new value comes back through selectedCustodyAccountId$,
    // which updates the holding and the trades.
    this.service.setSelectedCustodyAccount(publicId);
  }

  protected showDetailsForOngoingTrade(trade: OngoingTrade): void {
    this.actions.showOngoingTrade(trade, this.reload);
  }

  protected onSecurityHoldingSelected({ accountNumber }: SecurityHolding): void {
    this.navigation.goToCustodyAccount(accountNumber.publicId, { tag: TrackTag.SECURITY_DETAILS });
  }

  protected goToHistoricTransactions({ id, securityHoldings }: SecurityDetails): void {
    // Without a selected holding, the first account is used. There must be at least one then, so
    // this is meant for a security that the customer holds.
    const { accountNumber } = this.selectedHolding$() ?? securityHoldings.byCustodyAccount[0]!;
    this.actions.goToHistory(id, accountNumber.publicId);
  }

  protected showCalculationInfo(): void {
    this.actions.showCalculationInfo();
  }

  protected showInvestDetailsInfo({ informationList }: SecurityDetails): void {
    // The caller must make sure that the security has an information list, because the assertion
    // doesn't check it.
    this.actions.showInvestorInfo(informationList!);
  }

  protected addToFavoriteList(): void {
    this.actions.addToFavorites(this.securityId, this.reload);
  }
}
