import type { Amount, DateValue } from '@tx-q7700/corvelle-sdk';
import type { SortDirection } from '../../shell';

/** An option to sort a list by. */
export interface SortOption<T = object> {
  id: string;
  /** The translation key of the option. */
  text: string;
  direction: `${SortDirection}`;
  propertyName: keyof T & string;
  /** True by default: capital letters are sorted before small ones. */
  isCaseSensitive?: boolean;
}

/** A security in a list. */
export interface SecuritySummary {
  id: string;
  name: string;
  quote?: Amount | null;
  quoteTimestamp?: number;
  /** Today's change. */
  deltaQuotePercent?: number | null;
}

export interface MarketIndexDetail {
  id: string;
  name: string;
  shortName: string;
  exchangeCountry: string;
  quote?: Amount | null;
  quoteTimestamp?: number;
  deltaQuotePercent?: number | null;
  /** Only the selected index has these two lists. */
  indexSecuritiesWinners?: SecuritySummary[] | null;
  indexSecuritiesLosers?: SecuritySummary[] | null;
}

export interface ExchangeRate {
  country: string;
  countryCode: string;
  /** The foreign currency and its rate. */
  currency: Amount;
  rateEffectiveAt?: number;
}

export interface MarketInfo {
  marketIndexDetailList?: MarketIndexDetail[];
  selectedMarketIndexId?: string;
  topNews?: NewsArticleTeaser[] | null;
  exchange?: ExchangeRate[] | null;
  financialNewsUrl?: string | null;
}

export interface FavoriteListOption {
  idOfFavoriteList: string;
  nameOfFavoriteList: string;
  selected: boolean;
}

export interface FavoriteItem extends SecuritySummary {
  /** True for an index, false for a security. */
  marketIndex: boolean;
  /** The position in the order that the customer has chosen. */
  sortOrder: number;
}

export interface FavoriteList {
  id: string;
  name: string;
  favorites: FavoriteItem[];
  /** The app can't read all favourites of this list. Changing the list would delete the missing ones. */
  isIncomplete?: boolean;
}

export interface FavoritesData {
  favoriteOptions: FavoriteListOption[];
  selectedFavoriteList?: FavoriteList | null;
}

/** The changed values of a list. */
export interface FavoriteListChanges {
  name: string;
  /** The ids of the remaining favourites, in their new order. */
  favorites: string[];
}

/** A list to which a security can be added. */
export interface FavoriteListChoice {
  idOfFavoriteList: string;
  nameOfFavoriteList: string;
  /** True if the list contains the security. */
  selected: boolean;
  favoritesCount: number;
}

export interface FavoriteListChoices {
  favoriteLists: FavoriteListChoice[];
  maxFavoritesOnList: number;
}

export interface InspirationTheme {
  id: string;
  title: string;
  /** The address of an image. */
  image?: string;
}

export interface CountryCard {
  id: string;
  name: string;
  countryCode?: string;
}

export interface SecurityListCard {
  id: string;
  title: string;
  subtitle?: string;
}

export interface ProductCard {
  title: string;
  text?: string;
  /** An external address, or a navigation id of the container. */
  link: string;
  linkType: 'external' | 'internalCVX';
}

export interface Inspiration extends Partial<FavoritesData> {
  themes?: InspirationTheme[] | null;
  countries?: CountryCard[] | null;
  popularSecurities?: SecuritySummary[] | null;
  securityListCards?: SecurityListCard[] | null;
  productCards?: ProductCard[] | null;
}

export interface SecurityListDetails {
  title: string;
  subtitle: string;
  securitiesTypeName: string;
  aboutText: string;
  listOfSecurityDetails: SecuritySummary[];
}

/** The securities of one country. */
export interface CountryDetails {
  name: string;
  countrySecurities: SecuritySummary[];
  securityIndexId?: string | null;
}

export interface ThemeSecurity extends SecuritySummary {
  bidPrice?: Amount | null;
  offerPrice?: Amount | null;
  analysisLink?: string | null;
}

export interface ThemeAsset {
  header: string;
  text?: string | null;
  securities?: ThemeSecurity[];
}

export interface Theme {
  id?: string;
  title: string;
  videoEmbed?: string | null;
  time: string;
  subTitle?: string | null;
  text: string;
  disclaimer?: string | null;
  pdfName?: string | null;
  pdfUrl?: string | null;
  assets?: ThemeAsset[] | null;
  informationLink?: string | null;
}

export interface NewsArticleTeaser {
  newsId: string;
  headline: string;
  publishTime?: DateValue;
}

export interface NewsArticleGroup {
  /** Midnight at the start of the day. */
  publishDate?: number;
  articles: NewsArticleTeaser[];
}

export interface NewsArticlesPage {
  articleGroups: NewsArticleGroup[];
  hasNextPage?: boolean;
}

export interface NewsArticle {
  title: string;
  custom?: { publishTime?: DateValue; author?: string | null } | null;
  /** HTML. */
  text: string;
  securities?: SecuritySummary[];
}

export interface SearchResultItem {
  id: string;
  name: string;
  isin: string;
  currencyCode: string;
}

export interface PaperType {
  id: string;
  /** Already in the customer's language. */
  text: string;
}

/** The suggestions that the search shows before the customer types. */
export interface SecurityIdSearch {
  latestSearches?: SearchResultItem[];
  mostSearched?: SearchResultItem[];
  /** The types that results can be filtered by. The first one means all types. */
  paperTypes?: PaperType[];
}

export interface SearchResults {
  results: SearchResultItem[];
  hasNextPage?: boolean;
}
