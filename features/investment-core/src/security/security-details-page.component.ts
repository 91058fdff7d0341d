/*
 * Shows a security with its price, the customer's holding and the ways to trade it. The page owns
 * a state object of signals and hands it to SecurityDetailsDataService, which fetches the security
 * and the holding in separate requests. The query parameters name the custody account from which
 * the page was opened; a change of them clears the holding and loads again. Whether the holding is
 * still null decides if the next request is for that account or for the customer's own selection,
 * so the order of clearing and fetching matters.
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type ParamMap } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitCard, KitFailed, KitPage, KitPlaceholder, loadInView, type RefreshEvent } from '@tx-q7700/kit';
import { map } from 'rxjs';
import { FadeAnimationDirective } from '../shell';
import {
  type CustodyAccountReturn,
  type OngoingTrade,
  type SecurityDetails,
  SecurityDetailsDataService,
  SecurityDetailsService,
  type SecurityHoldingReturn,
  type SecurityPageQueryParams,
  type SecurityPageState,
} from '../gateway';
import type { QuotePoint } from './chart/security-chart';
import { StockMarketChartComponent } from './chart/stock-market-chart.component';
import { DetailPageHeaderComponent, FavoriteButtonComponent } from './detail-page-header.component';
import { SecurityDetailsBuySellComponent } from './details/buy-sell.component';
import { CurrencyCardComponent } from './details/currency-card.component';
import { InfoContentsComponent } from './details/info-contents.component';
import { ReturnOnInvestmentComponent } from './details/return-on-investment.component';
import { YourInvestmentComponent } from './details/your-investment.component';
import { pageHeaderOf } from './page-header-data';
import { SecurityActionsService } from './security-actions.service';

/**
 * Turns absent parameters into undefined. Just the exact text "true" sets fromOverview, and it is
 * never false: "?publicId=K1&fromOverview=false" gives K1 and undefined.
 */
const readQuery = (params: ParamMap): SecurityPageQueryParams => ({
  publicId: params.get('publicId') ?? undefined,
  fromOverview: params.get('fromOverview') === 'true' || undefined,
});

/** The page of a security, with its price, the customer's holding, and buttons to buy and sell. */
@Component({
  selector: 'cx3-security-details-page',
  imports: [
    CurrencyCardComponent,
    DetailPageHeaderComponent,
    FadeAnimationDirective,
    FavoriteButtonComponent,
    InfoContentsComponent,
    KitButton,
    KitCard,
    KitFailed,
    KitPage,
    KitPlaceholder,
    ReturnOnInvestmentComponent,
    SecurityDetailsBuySellComponent,
    StockMarketChartComponent,
    TranslatePipe,
    YourInvestmentComponent,
  ],
  templateUrl: './security-details-page.component.html',
  styles: `
    .room {
      container-type: inline-size;
    }
    .columns {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--kit-space-m) var(--kit-space-l);
    }
    /* On wide screens, "Buy" and "Sell" are next to the chart, and the customer's holding is below it. */
    @container (min-width: 50rem) {
      .columns {
        grid-template-columns: minmax(0, 720px) minmax(20rem, 1fr);
        grid-template-rows: auto 1fr;
      }
      .beside {
        grid-area: 1 / 2 / span 2;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecurityDetailsPageComponent {
  private readonly actions = inject(SecurityActionsService);
  private readonly dataService = inject(SecurityDetailsDataService);
  /**
   * Passed along with each request, so that the data service knows the lifetime of this page.
   */
  private readonly lifetime = inject(DestroyRef);

  private readonly route = inject(ActivatedRoute);
  private readonly securityId = this.route.snapshot.paramMap.get('securityId')!;
  /** These can change while the page exists, if the customer opens it again from another custody account. */
  private readonly queryParams = toSignal(this.route.queryParamMap.pipe(map(readQuery)), {
    initialValue: readQuery(this.route.snapshot.queryParamMap),
    // Each emission creates a new object. Comparing the contents keeps the old object when nothing
    // has changed, which prevents needless reloads and lets the constructor compare by identity.
    equal: (a, b) => a.publicId === b.publicId && a.fromOverview === b.fromOverview,
  });
  /**
   * Filled by the data service, which receives the whole object. Security and holding have
   * separate flags, so one can load or fail while the other is already shown.
   */
  protected readonly state: SecurityPageState = {
    security: { data: signal<SecurityDetails | null>(null), loading: signal(false), hasFailed: signal(false) },
    holding: { data: signal<SecurityHoldingReturn | null>(null), loading: signal(false), hasFailed: signal(false) },
  };
  private readonly chart = viewChild(StockMarketChartComponent);
  /**
   * Writable, so a quote point can replace the price until the header is derived again from the
   * security.
   */
  protected readonly pageHeaderData = pageHeaderOf(this.state.security.data, this.chart);
  protected readonly canSell$ = computed(() => {
    const security = this.state.security.data();
    // Checks both answers, because the accounts may be missing in one of them.
    const accounts = [security?.securityHoldings.byCustodyAccount, this.state.holding.data()?.custodyAccounts];
    // Undefined means that the security hasn't arrived yet, which differs from false for a
    // customer who holds nothing. An empty list in the first answer and one account in the second
    // give true.
    return security ? accounts.some((each) => each?.length) : undefined;
  });

  constructor() {
    const orders = inject(SecurityDetailsService);
    // Remembers the query whose holding is in the state. On the first run it is the same object,
    // so nothing is cleared.
    let shown = this.queryParams();
    loadInView(this.queryParams, (query) => {
      // Removes the holding in the previous custody account.
      if (query !== shown) this.state.holding.data.set(null);
      // Updated after the comparison above, so a later run with the same query keeps the holding
      // and the accounts selected in it.
      shown = query;
      // New orders start with this account. Set it on each visit, because another page may have changed it.
      orders.setSelectedCustodyAccount(query.publicId);
      // Comes last, because fetchHolding looks at whether the holding was cleared to choose the
      // account for its request.
      this.reloadSecurityDetails();
    });
  }

  /**
   * Safe to pass around as a callback: it keeps `this` and ignores arguments, such as the action
   * that arrives when an order closes.
   */
  protected readonly reload = () => this.reloadSecurityDetails();

  protected reloadSecurityDetails(refresher?: RefreshEvent): void {
    this.dataService.fetchSecurityDetails(this.securityId, this.state, this.lifetime, refresher);
    // Runs alongside the request for the security. The refresher goes to that request alone, so it
    // isn't tied to the holding here.
    this.fetchHolding();
  }

  protected updatePageHeaderDataValue({ rate }: QuotePoint): void {
    this.pageHeaderData.update((header) => header && { ...header, value: rate });
  }

  protected showRealTimeQuoteDrawer(): void {
    this.actions.showRealTimeQuote(this.reload);
  }

  protected buy(): void {
    this.actions.trade(this.securityId, 'BUY', this.reload);
  }

  protected sell(): void {
    this.actions.trade(this.securityId, 'SELL', this.reload);
  }

  protected onOngoingTradeSelected(trade: OngoingTrade): void {
    this.actions.showOngoingTrade(trade, this.reload);
  }

  protected onCustodyAccountSelect({ accountNumber }: CustodyAccountReturn): void {
    // Toggles one account and leaves the others alone: with K1 selected, choosing K2 selects both,
    // and choosing K1 again leaves K2. New objects are needed because a signal doesn't notify its
    // readers if it gets the same reference.
    this.state.holding.data.update(
      (holding) =>
        holding && {
          ...holding,
          custodyAccounts: holding.custodyAccounts.map((account) =>
            account.accountNumber.publicId === accountNumber.publicId
              ? { ...account, selected: !account.selected }
              : account,
          ),
        },
    );
    this.state.holding.loading.set(true);
    // Must follow the toggle, because the request gets the selection through the state and not as
    // an argument.
    this.fetchHolding();
  }

  protected openInfoModal(): void {
    this.actions.showCalculationInfo();
  }

  protected showInvestDetailsInfo({ informationList }: SecurityDetails): void {
    // Needs a security with an information list, which the caller has to ensure.
    this.actions.showInvestorInfo(informationList!);
  }

  protected goToHistoricTransactions({ securityHoldings }: SecurityDetails): void {
    // Prefers the account from the query, then the first one that holds the security. If there is
    // neither, publicId is undefined, which goToHistory accepts.
    const publicId = this.queryParams().publicId ?? securityHoldings.byCustodyAccount[0]?.accountNumber.publicId;
    this.actions.goToHistory(this.securityId, publicId);
  }

  protected addToFavoriteList(): void {
    this.actions.addToFavorites(this.securityId, this.reload);
  }

  /**
   * The first request is for the account from which the customer opened the page, later ones for the accounts that he
   * has selected.
   */
  protected fetchHolding(): void {
    const { publicId, fromOverview } = this.queryParams();
    // Depends on the data and not on a counter, so if the first request leaves no holding behind,
    // the next one asks for the original account again. Once there is a holding, a reload sends no
    // publicId and the customer's selection stays in effect.
    const isFirst = !this.state.holding.data();
    this.dataService.fetchSecurityHolding(this.securityId, this.state, this.lifetime, {
      publicId: isFirst ? publicId : undefined,
      fromOverview,
    });
  }
}
