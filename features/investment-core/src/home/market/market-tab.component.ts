/*
 * Connects the market data of the home service to the sections of the tab and turns their events
 * into navigation, tracking and new requests. The data arrives through signals made from the
 * service's streams; the methods here never set it themselves. Choosing another index for the
 * winners and losers has a loading state of its own, apart from that of the whole tab. Its
 * completion callback has to work out whether the request is still the current one and whether it
 * brought new data.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiAcquisitionService, IfFeatureEnabledDirective } from '@tx-q7700/corvelle-sdk';
import { KitFailed, KitLoading, KitSectionHeader } from '@tx-q7700/kit';
import { BehaviorSubject } from 'rxjs';
import {
  EnvironmentService,
  FadeAnimationDirective,
  NavigationService,
  openInBrowser,
  ToastHelperService,
  TrackService,
  TrackTag,
  TrackUserAction,
} from '../../shell';
import {
  INVESTMENT_HOME_SERVICE,
  type MarketIndexDetail,
  type NewsArticleTeaser,
  type SecuritySummary,
} from '../../gateway';
import { CurrenciesSectionComponent } from './currencies-section.component';
import { HotlineCardComponent } from './hotline-card.component';
import { MarketIndicesSectionComponent } from './market-indices-section.component';
import { FinancialNewsCardComponent, NewsArticlesSectionCardComponent } from './news-cards.components';
import { WinnerLoserSectionComponent } from './winner-loser-section.component';

/**
 * Marks navigation that starts in this tab. Events from the winners and losers use
 * `MARKET_WINNER_LOSER` instead, so that they can be told apart.
 */
const tag = TrackTag.MARKET;

/** The tab with today's indices, winners and losers, news and exchange rates. */
@Component({
  selector: 'cx3-market',
  imports: [
    CurrenciesSectionComponent,
    FadeAnimationDirective,
    FinancialNewsCardComponent,
    HotlineCardComponent,
    IfFeatureEnabledDirective,
    KitFailed,
    KitLoading,
    KitSectionHeader,
    MarketIndicesSectionComponent,
    NewsArticlesSectionCardComponent,
    TranslatePipe,
    WinnerLoserSectionComponent,
  ],
  templateUrl: './market-tab.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarketTabComponent {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly home = inject(INVESTMENT_HOME_SERVICE);
  private readonly navigation = inject(NavigationService);
  private readonly toasts = inject(ToastHelperService);
  private readonly tracking = inject(TrackService);
  protected readonly environment = inject(EnvironmentService);

  protected readonly market = toSignal(this.home.loadedMarket$);
  /**
   * Counts as loading until the service emits, so the tab doesn't start out looking empty.
   */
  protected readonly isLoading = toSignal(this.home.isLoadingMarket$, { initialValue: true });
  protected readonly loadingWinnersLosers$ = new BehaviorSubject(false);
  /**
   * The id of the latest choice in the dropdown. It may differ from the index on the screen while
   * a request is running.
   */
  private chosenIndexId?: string;

  protected retry(): void {
    // Sends no index id, unlike a choice in the dropdown.
    this.home.fetchMarketInfo();
  }

  protected onMarketIndexClicked({ id, name }: MarketIndexDetail): void {
    this.navigation.goToIndex(id, { tag, data: { name } });
  }

  protected navigateToNewsArticle({ newsId }: NewsArticleTeaser): void {
    this.navigation.goToNewsArticle(newsId, { tag });
  }

  protected navigateToNewsArticles(): void {
    this.navigation.goToNewsArticles({ tag });
  }

  /**
   * Requests the market again for the chosen index. The old data stays in place until the new data
   * arrives, so after a failure the previous index is still shown.
   */
  protected onSelectedMarketIndexChange({ id, name }: MarketIndexDetail): void {
    this.tracking.track(TrackUserAction.CX3_MARKET_INDEX_DROPDOWN_WINNER_LOSER_CLICK, {
      tag: TrackTag.MARKET_WINNER_LOSER,
      data: { name },
    });
    this.loadingWinnersLosers$.next(true);
    this.chosenIndexId = id;
    // Keeps a reference to the data on the screen, to be compared when the request ends.
    const shown = this.market();
    const complete = () => {
      // Ignores the end of an outdated request. If SE and then DK are chosen, the end of the
      // request for SE must not stop the loading state, because DK is still on its way.
      if (id !== this.chosenIndexId) return;
      this.loadingWinnersLosers$.next(false);
      // `complete` is not told whether the request succeeded. If the signal still holds the same
      // object, no new data came and an error is shown. This needs the service to publish a new
      // object before it calls `complete`.
      if (this.market() === shown) this.toasts.showToast();
    };
    this.home.fetchMarketInfo(id, { complete });
  }

  protected onSecurityClicked({ id, name }: SecuritySummary): void {
    this.navigation.goToSecurityWithId(id, { tag: TrackTag.MARKET_WINNER_LOSER, data: { name } });
  }

  protected onFinancialNewsLinkClicked(url: string): void {
    // Opening the browser is asynchronous, so a failure arrives as a rejected promise and is shown
    // as a toast.
    openInBrowser(url, this.apis).catch(() => this.toasts.showToast());
  }
}
