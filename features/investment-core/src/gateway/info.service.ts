import { inject, Injectable } from '@angular/core';
import { understand } from '@tx-q7700/corvelle-sdk';
import { STATIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import type { Observable } from 'rxjs';
import { type InfoService as InfoServiceContract, InvestmentRestUrls, type MarketIndex } from '../contract';
import * as answers from './data/answers';
import { InvestmentGateway } from './data/investment-gateway';
import type {
  FavoriteListChanges,
  FavoriteListChoices,
  FavoritesData,
  IndexDetails,
  Inspiration,
  MarketInfo,
  NewsArticle,
  NewsArticlesPage,
  SearchResults,
  SecurityIdSearch,
  SecurityListDetails,
  Theme,
} from './model';

const { favorites, index, info, news, search, securityLists, themes } = InvestmentRestUrls;

/** Requests about markets, securities and the customer's favourites. Each one returns one answer or fails. */
@Injectable({ providedIn: 'root' })
export class InfoService implements InfoServiceContract {
  private readonly gateway = inject(InvestmentGateway);
  private readonly gatewayAddress = inject(STATIC_MODULE_PROPS).baseUrl;

  /** Includes the winners and losers of this index. Without an id, the bank chooses the index. */
  getMarketInfo(marketIndexId?: string | null): Observable<MarketInfo> {
    return this.gateway
      .get(info.market, { queryParams: { marketIndexId: marketIndexId || undefined } })
      .pipe(understand(answers.marketInfo));
  }

  getInspiration(): Observable<Inspiration> {
    return this.gateway.get(info.inspiration).pipe(understand(answers.inspiration));
  }

  getMarketIndices(): Observable<readonly MarketIndex[]> {
    return this.gateway.get(info.indices).pipe(understand(answers.marketIndices));
  }

  getIndexDetails(indexId: string): Observable<IndexDetails> {
    return this.gateway.get(index.details, { pathParams: { indexId } }).pipe(understand(answers.indexDetails));
  }

  getSecurityListDetails(id: string): Observable<SecurityListDetails> {
    return this.gateway.get(securityLists.details, { pathParams: { id } }).pipe(understand(answers.securityList));
  }

  getTheme(id: string): Observable<Theme> {
    return this.gateway.get(themes.details, { pathParams: { id } }).pipe(understand(answers.theme));
  }

  /** The app's security policy blocks requests to other servers. Their documents have to be opened in the browser. */
  isOnGateway(url: string): boolean {
    try {
      return new URL(url, this.gatewayAddress).href.startsWith(this.gatewayAddress);
    } catch {
      return false;
    }
  }

  getPdf(url: string): Observable<Blob> {
    const path = new URL(url, this.gatewayAddress).href.slice(this.gatewayAddress.length);
    return this.gateway.get(path, undefined, { responseType: 'blob' });
  }

  /** The suggestions that the search shows before the customer types. */
  getSearchStart(): Observable<SecurityIdSearch> {
    return this.gateway.get(search.start).pipe(understand(answers.searchStart));
  }

  /** The first page is 0. */
  searchSecurities(query: string, paperType: string | null = null, page = 0): Observable<SearchResults> {
    return this.gateway
      .get(search.results, { queryParams: { query, paperType, page } })
      .pipe(understand(answers.searchResults));
  }

  /** The list `listId`, or the one that the customer selected last. */
  getFavorites(listId?: string): Observable<FavoritesData> {
    return this.gateway.get(favorites.all, { queryParams: { listId } }).pipe(understand(answers.favorites));
  }

  saveNewList(name: string): Observable<{ newFavoriteListId?: string }> {
    return this.gateway.post(favorites.all, { name }).pipe(understand(answers.newFavoriteList));
  }

  saveList(listId: string, changes: FavoriteListChanges): Observable<unknown> {
    return this.gateway.put(favorites.list, changes, { pathParams: { listId } });
  }

  deleteList(listId: string): Observable<unknown> {
    return this.gateway.delete(favorites.list, { pathParams: { listId } });
  }

  /** `id` belongs to a security or an index. */
  removeFavorite(listId: string, id: string): Observable<unknown> {
    return this.gateway.delete(favorites.item, { pathParams: { listId, id } });
  }

  /** Returns all lists. `selected` is true for those that contain the security or index. */
  getFavoriteListsOfSecurity(id: string): Observable<FavoriteListChoices> {
    return this.gateway.get(favorites.security, { pathParams: { id } }).pipe(understand(answers.favoriteChoices));
  }

  /** Adds the security or index to these lists, and removes it from all others. */
  saveFavoriteListsOfSecurity(id: string, listIds: readonly string[]): Observable<unknown> {
    return this.gateway.put(favorites.security, listIds, { pathParams: { id } });
  }

  /** The first page is 0. The articles of one day can continue on the next page. */
  getNewsArticles(page = 0): Observable<NewsArticlesPage> {
    return this.gateway.get(news.articles, { queryParams: { page } }).pipe(understand(answers.newsPage));
  }

  getNewsArticle(newsId: string): Observable<NewsArticle> {
    return this.gateway.get(news.article, { pathParams: { newsId } }).pipe(understand(answers.newsArticle));
  }
}
