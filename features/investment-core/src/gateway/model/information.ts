import type { Amount, DateValue } from '@tx-q7700/corvelle-sdk';
import type { SortDirection } from '../../shell';

/** A way to sort a list. */
export interface SortOption<T = object> {
  id: string;
  /** The translation key of its name. */
  text: string;
  direction: `${SortDirection}`;
  propertyName: keyof T & string;
  /** Unless it is false, capitals come before small letters. */
  isCaseSensitive?: boolean;
}

/** A security in a list of those that can be looked at. */
export interface SecuritySummary {
  id: string;
  name: string;
  quote?: Amount | null;
  quoteTimestamp?: number;
  /** The change of today. */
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
  /** Only of the index that is chosen. */
  indexSecuritiesWinners?: SecuritySummary[] | null;
  indexSecuritiesLosers?: SecuritySummary[] | null;
}

export interface ExchangeRate {
  country: string;
  countryCode: string;
  /** The rate, and the currency that it is of. */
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
  /** This is an index, not a security. */
  marketIndex: boolean;
  /** The place in the customer's own order. */
  sortOrder: number;
}

export interface FavoriteList {
  id: string;
  name: string;
  favorites: FavoriteItem[];
  /** The bank has told of favourites that the app doesn't understand: whoever changed the list would delete them. */
  isIncomplete?: boolean;
}

export interface FavoritesData {
  favoriteOptions: FavoriteListOption[];
  selectedFavoriteList?: FavoriteList | null;
}

/** What the customer has changed of a list. */
export interface FavoriteListChanges {
  name: string;
  /** The ids of all that stay, in their new order. */
  favorites: string[];
}

/** A list that a security can be put on. */
export interface FavoriteListChoice {
  idOfFavoriteList: string;
  nameOfFavoriteList: string;
  /** The security is on the list. */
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
  /** The address of a picture. */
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
  /** An address outside the app, or a navigation id of the container. */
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

/** The answer for one country's securities. */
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
  /** The start of the day. */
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
  /** Markup. */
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
  /** Written in the customer's language. */
  text: string;
}

/** What the search offers before anything is typed. */
export interface SecurityIdSearch {
  latestSearches?: SearchResultItem[];
  mostSearched?: SearchResultItem[];
  /** What results can be narrowed to; the first stands for all. */
  paperTypes?: PaperType[];
}

export interface SearchResults {
  results: SearchResultItem[];
  hasNextPage?: boolean;
}
