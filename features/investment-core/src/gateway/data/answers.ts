import { type Amount, amount, list, maybe, number, orEmpty, type Read, record, text } from '@tx-q7700/corvelle-sdk';
import type { InvestmentClassification, MarketIndex } from '../../contract';
import type {
  AccountGroup,
  ChartSmaSetup,
  ClassificationSummary,
  CountryCard,
  CountryDetails,
  CustodyAccount,
  CustodyAccountDetails,
  CustodyAccountDetailsV1,
  CustodyAccountReturn,
  CustodyAccountsHistorySetup,
  DataAnswer,
  ExchangeRate,
  FavoriteItem,
  FavoriteList,
  FavoriteListChoice,
  FavoriteListChoices,
  FavoriteListOption,
  FavoritesData,
  HistoricTransaction,
  HistoricTransactionsPage,
  HistoryCustodyAccount,
  HistorySecurity,
  IndexDetails,
  Inspiration,
  InspirationTheme,
  InvestmentAccountNumber,
  InvestmentTotal,
  InvestorInfoCost,
  MarketIndexDetail,
  MarketInfo,
  NewsArticle,
  NewsArticleGroup,
  NewsArticlesPage,
  NewsArticleTeaser,
  OngoingTrade,
  Overview,
  OverviewV2,
  PaperType,
  PoolAccount,
  PoolAccountDetails,
  PowersOfAttorneyData,
  ProductCard,
  RatePoint,
  RateSeries,
  ReturnGraph,
  SearchResultItem,
  SearchResults,
  SecurityCustodyAccount,
  SecurityDetails,
  SecurityGroup,
  SecurityHolding,
  SecurityHoldingReturn,
  SecurityHoldings,
  SecurityIdSearch,
  SecurityInHolding,
  SecurityListCard,
  SecurityListDetails,
  SecuritySummary,
  StockChartData,
  Theme,
  ThemeAsset,
  ThemeSecurity,
  YearlyReturn,
} from '../model';
import { StockChartPeriod } from '../model';

/** A list that the answer must have: without it the answer fails, in place of saying that there is nothing. */
export const required =
  <T>(read: Read<T[]>): Read<T[]> =>
  (value, place) => {
    if (!Array.isArray(value)) throw new Error(`${place} is no list`);
    return read(value, place);
  };
/** Without the years that aren't understood. */
const byYear = <T>(year: Read<T>): Read<Record<string, T> | undefined> =>
  maybe((value, place) => {
    const years = Object.entries(record<object>({})(value, place)) as [string, unknown][];
    return Object.fromEntries(years.flatMap(([no, each]) => list(year)([each], place).map((known) => [no, known])));
  });
const knownAmount = record<Amount>({ amount: number });
const amountsByYear = byYear(knownAmount);
const textIfAny: Read<string> = (value, place) => maybe(text)(value, place) ?? '';
const byClassification =
  <T>(read: Read<T>): Read<Partial<Record<InvestmentClassification, T>>> =>
  (value, place) => {
    const known = Object.entries(record<object>({})(value, place)) as [string, unknown][];
    return Object.fromEntries(known.map(([name, each]) => [name, read(each, `${place}.${name}`)]));
  };
export const answerWith = <T>(data: Read<T>): Read<DataAnswer<T>> => record<DataAnswer<T>>({ data });

/** An account without its number can't be opened, but the customer owns it all the same. */
const accountNumber = orEmpty(record<InvestmentAccountNumber>({ regNo: textIfAny, accountNo: textIfAny }));
const figures = { name: textIfAny, value: amount, accountNumber };
const day = record<{ epochMilli: number }>({ epochMilli: number });

const custodyAccount = record<CustodyAccount>(figures);
const poolAccount = record<PoolAccount>(figures);
const accountGroup = record<AccountGroup>({
  value: amount,
  custodyAccounts: list(custodyAccount),
  poolAccounts: list(poolAccount),
});
const holdings = list(record<SecurityInHolding>({ id: text }));
const securityGroup = record<SecurityGroup>({ securities: holdings });

const byClass = {
  classifications: required(list(text as Read<InvestmentClassification>)),
  totals: byClassification(record<InvestmentTotal>({ marketValue: amount })),
};
export const summary = record<ClassificationSummary>(byClass);
export const overview = record<Overview>({
  ...byClass,
  holdings: record<Overview['holdings']>({
    securities: byClassification(required(holdings)),
    custodyAccounts: byClassification(required(list(custodyAccount))),
    poolAccounts: byClassification(required(list(poolAccount))),
  }),
  preferences: record({}),
});

export const overviewV2 = record<OverviewV2>({
  total: record<OverviewV2['total']>({ marketValue: amount }),
  holdings: record<OverviewV2['holdings']>({
    accountsGroups: required(list(accountGroup)),
    securitiesGroups: required(list(securityGroup)),
  }),
  preferences: record({}),
});
export const custodyAccountDetails = record<CustodyAccountDetails>({
  ...figures,
  securitiesGroups: required(list(securityGroup)),
  preferences: record({}),
});
export const custodyAccountDetailsV1 = record<CustodyAccountDetailsV1>({
  ...figures,
  securities: required(holdings),
  returnsByYear: (value, place) => (value === null ? null : amountsByYear(value, place)!),
});
export const poolAccountDetails = record<PoolAccountDetails>(figures);
export const powersOfAttorney = record<PowersOfAttorneyData>({
  total: record<PowersOfAttorneyData['total']>({ marketValue: amount }),
  holdings: required(list(accountGroup)),
  preferences: record({}),
});

export const securityCustodyAccounts = required(list(record<SecurityCustodyAccount>(figures)));

export const ongoingTrade = record<OngoingTrade>({
  id: text,
  detailValues: list(record<OngoingTrade['detailValues'][number]>({ values: list(text) })),
});
export const ongoingTrades = required(list(ongoingTrade));
export const historySetup = record<CustodyAccountsHistorySetup>({
  custodyAccounts: required(list(record<HistoryCustodyAccount>(figures))),
  minDate: day,
  endDate: day,
});
export const historySecurities = required(list(record<HistorySecurity>({ name: text })));
export const transactionsPage = record<HistoricTransactionsPage>({
  transactions: required(list(record<HistoricTransaction>({ atDisposalDate: day }))),
});

const securityFields = {
  id: text,
  quote: amount,
  trades: list(ongoingTrade),
  informationList: list(record<InvestorInfoCost>({})),
};
export const securityDetails = record<SecurityDetails>({
  ...securityFields,
  securityHoldings: record<SecurityHoldings>({
    byCustodyAccount: list(record<SecurityHolding>({ name: textIfAny, accountNumber })),
    returnsByYear: amountsByYear,
  }),
});
export const holdingReturn = record<SecurityHoldingReturn>({
  marketValue: maybe(amount),
  returnsByYear: byYear(record<YearlyReturn>({ amount: knownAmount })),
  custodyAccounts: required(list(record<CustodyAccountReturn>({ name: textIfAny, accountNumber }))),
});

const teaser = record<NewsArticleTeaser>({ newsId: text, publishTime: number });
const security = record<SecuritySummary>({ id: text });
const securities = list(security);
export const summaries = required(securities);
export const marketInfo = record<MarketInfo>({
  marketIndexDetailList: required(
    list(
      record<MarketIndexDetail>({
        id: text,
        exchangeCountry: textIfAny,
        indexSecuritiesWinners: maybe(required(securities)),
        indexSecuritiesLosers: maybe(required(securities)),
      }),
    ),
  ),
  topNews: list(teaser),
  exchange: list(record<ExchangeRate>({ currency: amount })),
});
export const marketIndices = list(record<MarketIndex>({ id: text, name: text }));
export const indexDetails = record<IndexDetails>({ ...securityFields, indexSecurities: summaries });

const favoriteOptions = list(record<FavoriteListOption>({ idOfFavoriteList: text, nameOfFavoriteList: text }));
const favoriteList = record<FavoriteList>({ id: text, favorites: required(list(record<FavoriteItem>({ id: text }))) });
/** Who has no list yet has none selected; one that isn't understood is something else. */
export const favorites = record<FavoritesData>({
  favoriteOptions: required(favoriteOptions),
  selectedFavoriteList: (value, place) => (value ? favoriteList(value, place) : undefined),
});
export const favoriteChoices = record<FavoriteListChoices>({
  favoriteLists: required(list(record<FavoriteListChoice>({ idOfFavoriteList: text, nameOfFavoriteList: text }))),
});
export const inspiration = record<Inspiration>({
  favoriteOptions,
  selectedFavoriteList: maybe(favoriteList),
  themes: list(record<InspirationTheme>({ id: text, title: text })),
  countries: list(record<CountryCard>({ id: text, name: text })),
  popularSecurities: securities,
  securityListCards: list(record<SecurityListCard>({ id: text, title: text })),
  productCards: list(record<ProductCard>({ title: text, link: text })),
});

export const securityList = record<SecurityListDetails>({ title: text, listOfSecurityDetails: summaries });
export const country = record<CountryDetails>({ name: text, countrySecurities: summaries });
export const theme = record<Theme>({
  id: text,
  title: text,
  assets: list(record<ThemeAsset>({ securities: list(record<ThemeSecurity>({ id: text })) })),
});

const found = list(record<SearchResultItem>({ id: text }));
export const searchStart = record<SecurityIdSearch>({
  latestSearches: found,
  mostSearched: found,
  paperTypes: list(record<PaperType>({ id: text, text })),
});
export const searchResults = record<SearchResults>({ results: required(found) });

export const newsPage = record<NewsArticlesPage>({
  articleGroups: required(list(record<NewsArticleGroup>({ publishDate: number, articles: list(teaser) }))),
});
export const newsArticle = record<NewsArticle>({ title: text, text, securities });

const rates = list(record<RatePoint>({ epochMilli: number, rate: number }));
const series = record<RateSeries & { id: string }>({ rates });
export const chart = record<StockChartData>({
  securityRates: series,
  compareRates: list(series),
  smaRates: list(record<RateSeries>({ rates })),
});
export const smaSetup = record<ChartSmaSetup>({
  defaultPeriod: number,
  defaultPeriod2: number,
  minimum: number,
  maximum: number,
});
const period: Read<StockChartPeriod> = (value, place) => {
  const known = Object.values(StockChartPeriod).find((each) => each === value);
  if (!known) throw new Error(`${place} is no period`);
  return known;
};
export const returnGraph = record<ReturnGraph>({
  returns: list(record<ReturnGraph['returns'][number]>({ period })),
  points: list(record<ReturnGraph['points'][number]>({ epochMilli: number, twr: number, result: amount })),
});
