/*
 * Gives pages one method per destination, so that callers need to know neither paths nor telemetry
 * events. Most methods first report the action and then call `goTo`, which builds the address and
 * starts the Angular navigation. Where a page takes its filters from a shared service, these are
 * set before the navigation starts. The methods return nothing and don't wait, so a caller can't
 * tell from them when the page is open.
 */
import { inject, Injectable } from '@angular/core';
import { type Params, Router } from '@angular/router';
import { ApiAcquisitionService, NAVIGATE_API } from '@tx-q7700/corvelle-sdk';
import {
  type AccountIdentifier,
  InvestmentRoutePaths as Paths,
  SECURITY_DETAILS_SERVICE,
  TRADE_OVERVIEW_SERVICE,
  type TradeOverviewSegment,
} from '../contract';
import { TrackUserAction } from './track-events';
import { TrackService, type TrackingOptions } from './track.service';

interface TradeOverviewSelection {
  segment: TradeOverviewSegment;
  /**
   * Omitting this or `securityId` clears that filter, as `goToTradeOverview` passes null for it.
   */
  publicId?: string;
  securityId?: string;
}

/** Opens the investment pages, and reports this to the telemetry. */
@Injectable({ providedIn: 'root' })
export class NavigationService {
  private readonly apis = inject(ApiAcquisitionService);
  private readonly router = inject(Router);
  private readonly securityDetails = inject(SECURITY_DETAILS_SERVICE);
  private readonly tracking = inject(TrackService);
  private readonly tradeOverview = inject(TRADE_OVERVIEW_SERVICE);

  goToCustodyAccount(publicId: string, options?: TrackingOptions): void {
    // The options can change or suppress the event, for example with `track: false`, but the
    // navigation takes place regardless.
    this.tracking.track(TrackUserAction.CX3_GOTO_CUSTODY_ACCOUNT, options);
    this.goTo(Paths.custodyAccounts, publicId);
  }

  goToPoolAccount(publicId: string, options?: TrackingOptions): void {
    this.tracking.track(TrackUserAction.CX3_GOTO_POOL_ACCOUNT, options);
    this.goTo(Paths.poolAccounts, publicId);
  }

  /**
   * Unlike most of its neighbours, this sends no event and therefore takes no tracking options.
   */
  goToTradingAccess(): void {
    this.goTo(Paths.tradingAccess);
  }

  /** Opens the account's transactions, a page of the container. */
  goToTransactions({ accountNumber }: { accountNumber: AccountIdentifier }): void {
    // Goes through the container's API and not the Angular router, so the router's address isn't
    // changed by this call itself.
    this.apis.getApiSync(NAVIGATE_API).navigateToId('micro.transactions', { publicId: accountNumber.publicId });
  }

  goToIndex(id: string, options?: TrackingOptions): void {
    this.tracking.track(TrackUserAction.CX3_GOTO_INDEX, options);
    this.goTo(Paths.indexes, id);
  }

  /** If `queryParams` contains a `publicId`, the page opens with this custody account selected. */
  goToSecurityWithId(securityId: string, options?: TrackingOptions, queryParams?: Params): void {
    this.tracking.track(TrackUserAction.CX3_GOTO_SECURITY, options);
    const publicId = queryParams?.['publicId'] as string | undefined;
    // Must precede the navigation, so that the page finds the account already selected. Without a
    // `publicId` the service is left alone and keeps any earlier selection.
    if (publicId) this.securityDetails.setSelectedCustodyAccount(publicId);
    this.goTo(Paths.securities, securityId, queryParams);
  }

  goToFavorites(listId: string, options?: TrackingOptions): void {
    this.tracking.track(TrackUserAction.CX3_GOTO_FAVORITES, options);
    const address = this.router.createUrlTree([`/${Paths.favorites}`, listId]);
    // By default the router ignores a navigation to the address that is already open. With
    // 'reload' it runs again, so opening the current list once more takes effect. `goTo` lacks
    // this option, hence the separate call.
    void this.router.navigateByUrl(address, { onSameUrlNavigation: 'reload' });
  }

  goToFavoritesV1(options?: TrackingOptions): void {
    this.tracking.track(TrackUserAction.CX3_GOTO_FAVORITES, options);
    this.goTo(Paths.favoritesV1);
  }

  goToSearch(options?: TrackingOptions): void {
    this.tracking.track(TrackUserAction.CX3_GOTO_PAPER_SEARCH, options);
    this.goTo(Paths.search);
  }

  goToInspiration(options?: TrackingOptions): void {
    this.tracking.track(TrackUserAction.CX3_GOTO_PAPER_SEARCH, options);
    // The empty page name makes the address "/", the root of the router.
    this.goTo('');
  }

  /** Without a selection, the page keeps its last filters. */
  goToTradeOverview(selection?: TradeOverviewSelection, options?: TrackingOptions): void {
    this.tracking.track(TrackUserAction.CX3_GOTO_TRADE_OVERVIEW, options);
    // A given selection replaces all three filters together. With only a segment and a `publicId`,
    // the security is set to null, so one left from an earlier visit doesn't narrow the list.
    if (selection) {
      this.tradeOverview.setSelectedSegmentId(selection.segment, false);
      this.tradeOverview.setSelectedCustodyAccount(selection.publicId ?? null, false);
      this.tradeOverview.setSelectedSecurity(selection.securityId ?? null, false);
    }
    this.goTo(Paths.tradeOverview);
  }

  goToTheme(id: string, options?: TrackingOptions): void {
    this.tracking.track(TrackUserAction.CX3_GOTO_THEME, options);
    this.goTo(Paths.themes, id);
  }

  goToCountryList(id: string, options?: TrackingOptions): void {
    this.tracking.track(TrackUserAction.CX3_GOTO_COUNTRY_LIST, options);
    this.goTo(Paths.countryList, id);
  }

  goToPowersOfAttorney(options?: TrackingOptions): void {
    this.tracking.track(TrackUserAction.CX3_GOTO_POWERS_OF_ATTORNEY, options);
    this.goTo(Paths.powersOfAttorney);
  }

  goToPortfolio(options?: TrackingOptions): void {
    this.tracking.track(TrackUserAction.CX3_GOTO_PORTFOLIO, options);
    this.goTo(Paths.portfolio);
  }

  goToSecurityList(id: string, options?: TrackingOptions): void {
    this.tracking.track(TrackUserAction.CX3_GOTO_SECURITY_LIST, options);
    this.goTo(Paths.securityList, id);
  }

  goToNewsArticles(options?: TrackingOptions): void {
    this.tracking.track(TrackUserAction.CX3_GOTO_NEWS_ARTICLES, options);
    this.goTo(Paths.newsArticles);
  }

  goToNewsArticle(id: string, options?: TrackingOptions): void {
    this.tracking.track(TrackUserAction.CX3_GOTO_NEWS_ARTICLE, options);
    // The article's address is the list's address plus the id, such as /news/articles/n1.
    this.goTo(Paths.newsArticles, id);
  }

  /**
   * Passes the id as a segment of its own, so the router escapes it: "a/b" becomes a%2Fb instead
   * of two segments. A missing id must be left out of the array, since the router throws on an
   * undefined segment. `page` may itself contain slashes. Without `queryParams`, those of the
   * current address are dropped.
   */
  private goTo(page: string, id?: string, queryParams?: Params): void {
    void this.router.navigate([`/${page}`, ...(id === undefined ? [] : [id])], { queryParams });
  }
}
