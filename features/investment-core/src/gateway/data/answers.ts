/*
 * Turns the bank's raw answers into the app's typed models. A reader takes a value and its place
 * in the answer, and either returns the typed value or throws an error that can name the place.
 * Small readers are combined into records and lists, and the exported constants are the readers
 * for whole answers or shared parts of them. How strict a field is depends on the wrapper:
 * `maybe`, `orEmpty` and the `IfAny` readers tolerate gaps, whereas `required`, `needed` and
 * `whole` let the answer fail rather than mislead the customer. The constants are built when the
 * module loads, so one has to stand above those that use it.
 */
import {
  type Amount,
  amount,
  date,
  given,
  id,
  instant,
  list,
  maybe,
  needed,
  number,
  oneOf,
  orEmpty,
  type Read,
  record,
  text,
  whole,
  yesOrNo,
} from '@tx-q7700/corvelle-sdk';
import type { GatewayDate, InvestmentClassification, MarketDepth, MarketDepthLevel, MarketIndex } from '../../contract';
import { ReportPeriod } from '../../kit/report-period';
import type {
  AccountGroup,
  ChartSmaSetup,
  ChartTrade,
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
  InsightSummary,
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
  PerformanceReportInformation,
  PeriodReturn,
  PoolAccount,
  PoolAccountDetails,
  PowersOfAttorneyData,
  ProductCard,
  RatePoint,
  RateSeries,
  ReturnGraph,
  ReturnOnInvestmentOnboarding,
  SearchResultItem,
  SearchResults,
  SecurityCustodyAccount,
  SecurityDetails,
  SecurityExchange,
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

/** Throws if the list is missing. Otherwise the customer would be told that he has nothing. */
export const required =
  <T>(read: Read<T[]>): Read<T[]> =>
  (value, place) => {
    // An empty array passes, because having nothing is a valid answer. Null, a missing field or a
    // record throws.
    if (!Array.isArray(value)) throw new Error(`${place} is no list`);
    return read(value, place);
  };
/** Reads one of the values that the app knows. Throws for any other, so that `list` leaves out the row. */
const known = <const T extends string>(values: readonly T[]): Read<T> => {
  // `oneOf` gives the fallback undefined for an unknown value, which is turned into an error
  // below. Use `oneOf` directly where the row should stay.
  const read = oneOf(values, undefined);
  return (value, place) => {
    const found = read(value, place);
    if (found === undefined) throw new Error(`${place} is none that the app knows`);
    return found;
  };
};
/** Keeps years with an unknown amount, which is shown as "–". */
const byYear = <T>(year: Read<T>): Read<Record<string, T> | undefined> =>
  maybe((value, place) => {
    // A record without described fields keeps all its entries, so the years needn't be known in
    // advance.
    const years = Object.entries(record<object>({})(value, place)) as [string, unknown][];
    // Errors aren't caught here: if the reader of one year throws, the whole record fails, not
    // only that year.
    return Object.fromEntries(years.map(([no, each]) => [no, year(each, place)]));
  });
/**
 * For answers that send only an amount for each year. `yearlyReturn` below is for those that may
 * add a percentage.
 */
const amountsByYear = byYear(amount);
/** The bank sends either the amount alone, or a record with the amount and the return in percent. */
const yearlyReturn: Read<YearlyReturn> = (value, place) => {
  // `Object` makes the destructuring work for null and plain numbers too; both then have no
  // `amount`.
  const { amount: inner, percentage } = Object(value) as { amount?: unknown; percentage?: unknown };
  // In { amount: { amount: 5 }, percentage: 2 } the inner value is a record and is read as the
  // amount. In { amount: 5 } it is a number, so the value itself is the amount. Since `typeof
  // null` is also 'object', { amount: null, percentage: 2 } reads the null and not the record
  // around it.
  return {
    amount: amount(typeof inner === 'object' ? inner : value, place),
    percentage: maybe(number)(percentage, place) ?? null,
  };
};
/**
 * Only the number is checked here; the other fields of the amount pass through as they were sent.
 */
export const knownAmount = record<Amount>({ amount: number });
/**
 * For names and titles whose absence shouldn't cost the whole row. Callers get '' and never
 * undefined.
 */
export const textIfAny: Read<string> = (value, place) => maybe(text)(value, place) ?? '';
/** Items without an id are shown, but can't be opened. */
const idIfAny: Read<string> = (value, place) => maybe(id)(value, place) ?? '';
/** Reads a record with an entry for each classification. It may be missing if the customer has no investments. */
const byClassification = <T>(read: Read<T>): Read<Partial<Record<InvestmentClassification, T>>> =>
  orEmpty((value, place) => {
    // A classification that is sent as null is left out, so { total: {…}, pension: null } gives a
    // record with only `total`. The name is added to the place, so an error tells which
    // classification was unreadable.
    const entries = Object.entries(record<object>({})(value, place)) as [string, unknown][];
    return Object.fromEntries(
      entries.flatMap(([name, each]) => (each === null ? [] : [[name, read(each, `${place}.${name}`)]])),
    );
  });
/** The bank's message to the customer: a text, or a record in which some fields are texts. */
export const messageIfAny: Read<string | undefined> = (value, place) => {
  // Covers a plain text as well as a missing message. Only real records and arrays go on to the
  // search below.
  if (typeof value !== 'object' || value === null) return maybe(text)(value, place);
  // The end of the field's name decides, in upper or lower case: `errorMessage` counts,
  // `messageId` doesn't. Empty texts and values of other types are skipped.
  const isText = ([name, each]: [string, unknown]) =>
    /(title|header|headline|text|message|body|description|detail)$/i.test(name) && !!each && typeof each === 'string';
  // The texts keep the order in which the bank sent them, with an empty line between them. If none
  // is found, the joined '' becomes undefined, so that `dataOrMessage` doesn't take it for a
  // message.
  const texts = Object.entries(value).filter(isText);
  return texts.map(([, each]) => each as string).join('\n\n') || undefined;
};
/** The data may be missing only if the bank sends a message. */
export const dataOrMessage =
  <T>(data: Read<T>): Read<DataAnswer<T>> =>
  (value, place) => {
    // The message has to be read first, because it decides how strictly the data is read. With a
    // message, `data` may be undefined although its type doesn't say so, so callers have to look
    // at `message` before they use it.
    const answer = record<DataAnswer<T>>({ message: messageIfAny })(value, place);
    const read = answer.message ? (maybe(data) as Read<T>) : data;
    return { ...answer, data: read(answer.data, `${place}.data`) };
  };

/**
 * An account without a number is shown, but can't be opened. The number stays unchanged, because requests send it back.
 */
const partOfNumber: Read<string> = (value) => (value ?? '') as string;
/**
 * Shared by accounts and holdings. An empty `publicId` is the sign that the account can't be
 * opened.
 */
const accountNumber = orEmpty(
  record<InvestmentAccountNumber>({ regNo: partOfNumber, accountNo: partOfNumber, publicId: idIfAny }),
);
/**
 * The base of custody accounts, pool accounts, their details and the accounts in the history. A
 * stricter reader here would make rows disappear in all of those lists.
 */
const figures = { name: textIfAny, value: amount, accountNumber };
/**
 * Wraps the point in time in the record that the contract expects for dates.
 */
export const day: Read<GatewayDate> = (value, place) => ({ epochMilli: instant(value, place) });
/**
 * Only checks that this is a record. The single preferences pass through unread, and a customer
 * may have none.
 */
const preferences = orEmpty(record({}));

const custodyAccount = record<CustodyAccount>(figures);
const poolFigures = {
  ...figures,
  // A date that is sent as a text stays a text: as a point in time it could become another day.
  unsettledValueDate: maybe<string | number>((value, place) =>
    (typeof value === 'string' ? date : instant)(value, place),
  ),
};
/**
 * Separate from `poolFigures`, because the details of a pool account spread the same fields into a
 * larger record.
 */
const poolAccount = record<PoolAccount>(poolFigures);
/**
 * A group may have only one of the two kinds of account, so either list may be missing.
 */
const accountGroup = record<AccountGroup>({
  groupName: textIfAny,
  type: textIfAny,
  value: amount,
  custodyAccounts: maybe(list(custodyAccount)),
  poolAccounts: maybe(list(poolAccount)),
});
/**
 * Uses `idIfAny`, so a holding without an id stays visible. Compare `summaries` below, which needs
 * an id for each row.
 */
const holdings = list(
  record<SecurityInHolding>({ id: idIfAny, name: textIfAny, type: textIfAny, quoteTimestamp: maybe(instant) }),
);
const securityGroup = record<SecurityGroup>({ title: textIfAny, type: textIfAny, securities: holdings });

/**
 * The classifications must be there, but a name that the app doesn't know only drops that entry:
 * total and a new one give just total. The totals are looked up by the same names and may be
 * incomplete.
 */
const byClass = {
  classifications: required(list(known(['total', 'pension', 'misc', 'powerOfAttorney']))),
  totals: byClassification(record<InvestmentTotal>({ marketValue: amount })),
};
/**
 * The same fields as the overview, without the holdings.
 */
export const summary = record<ClassificationSummary>(byClass);
export const overview = record<Overview>({
  ...byClass,
  holdings: orEmpty(
    record<Overview['holdings']>({
      securities: byClassification(holdings),
      custodyAccounts: byClassification(list(custodyAccount)),
      poolAccounts: byClassification(list(poolAccount)),
    }),
  ),
  preferences,
  ongoingTrades: maybe(number),
});

/**
 * The groups of accounts are required, since an overview without them would look like an empty
 * portfolio. The groups of securities may be missing.
 */
export const overviewV2 = record<OverviewV2>({
  total: maybe(record<NonNullable<OverviewV2['total']>>({ marketValue: amount })),
  holdings: record<OverviewV2['holdings']>({
    accountsGroups: required(list(accountGroup)),
    securitiesGroups: maybe(list(securityGroup)),
  }),
  onboarding: maybe(record<ReturnOnInvestmentOnboarding>({ steps: maybe(list(record({}))) })),
  preferences,
  ongoingTrades: maybe(number),
  powerOfAttorney: maybe(number),
  powerOfAttorneySelected: maybe(number),
});
export const insightSummary = record<InsightSummary>({ lastLogin: maybe(instant) });
/**
 * The whole block is optional. Periods are checked against the values of `ReportPeriod`, so a new
 * one from the bank stays hidden until it is added there.
 */
const performanceReportInformation = maybe(
  record<PerformanceReportInformation>({
    startDate: day,
    endDate: day,
    possiblePeriods: list(known(Object.values(ReportPeriod))),
  }),
);
/**
 * Here the securities come in groups; the answer of V1 below has one flat list.
 */
export const custodyAccountDetails = record<CustodyAccountDetails>({
  ...figures,
  securitiesGroups: required(list(securityGroup)),
  preferences,
  ongoingTrades: maybe(number),
  performanceReportInformation,
});
/**
 * `required` wraps the same `holdings` reader that the groups use, so a missing list fails here
 * while a row without an id is still kept.
 */
export const custodyAccountDetailsV1 = record<CustodyAccountDetailsV1>({
  ...figures,
  securities: required(holdings),
  // Null is handed on as null, before `amountsByYear` sees it, so it stays distinct from a record
  // of years.
  returnsByYear: (value, place) => (value === null ? null : amountsByYear(value, place)!),
  performanceReportInformation,
});
/**
 * Spreads `poolFigures`, so the date is treated as in the list of accounts: a text stays a text.
 */
export const poolAccountDetails = record<PoolAccountDetails>({
  ...poolFigures,
  poolDistributions: maybe(
    list(record<NonNullable<PoolAccountDetails['poolDistributions']>[number]>({ value: amount })),
  ),
});
/**
 * The total may be missing, but the holdings may not. They are read like the account groups of the
 * overview.
 */
export const powersOfAttorney = record<PowersOfAttorneyData>({
  total: orEmpty(record<PowersOfAttorneyData['total']>({ marketValue: amount })),
  holdings: required(list(accountGroup)),
  preferences,
});

export const securityCustodyAccounts = list(record<SecurityCustodyAccount>(figures));

/**
 * Used only through `ongoingTrade`, which adds the rule for orders without an id.
 */
const orderFields = record<OngoingTrade>({
  // A missing id becomes '', which the check in `ongoingTrade` relies on.
  id: (value, place) => maybe(given)(value, place) ?? '',
  securityId: idIfAny,
  custodyAccount: maybe(id),
  detailValues: maybe(list(record<NonNullable<OngoingTrade['detailValues']>[number]>({ values: maybe(list(id)) }))),
});
/**
 * Reads an order in two steps, because what the customer may do with it depends on whether it has
 * an id.
 */
export const ongoingTrade: Read<OngoingTrade> = (value, place) => {
  const trade = orderFields(value, place);
  // An order without an id is shown, but can't be named in a request. Both flags are therefore set
  // to false after the spread, whatever the bank sent.
  return trade.id ? trade : { ...trade, editable: false, deletable: false };
};
/**
 * A missing list throws, so open orders can't silently vanish from the list.
 */
export const ongoingTrades = required(list(ongoingTrade));
export const historySetup = record<CustodyAccountsHistorySetup>({
  custodyAccounts: required(list(record<HistoryCustodyAccount>(figures))),
  minDate: day,
  endDate: day,
});
/**
 * The id is strict here, unlike in `holdings`: a security without one is left out.
 */
export const historySecurities = list(record<HistorySecurity>({ securityId: id, name: textIfAny }));
/**
 * An unknown `buySell` becomes undefined and the transaction stays in the list. With `known` the
 * row would be lost, and the history would have a gap.
 */
export const transactionsPage = record<HistoricTransactionsPage>({
  transactions: required(
    list(
      record<HistoricTransaction>({
        tradeOrderNo: idIfAny,
        securityId: idIfAny,
        atDisposalDate: maybe(day),
        buySell: oneOf(['BUY', 'SELL'], undefined),
        quantity: maybe(number),
        quote: maybe(knownAmount),
      }),
    ),
  ),
  hasNextPage: maybe(yesOrNo),
});

/**
 * Bids and asks have the same form, and each side may be missing on its own.
 */
const levels = maybe(list(record<MarketDepthLevel>({ price: amount })));
export const marketDepth = record<MarketDepth>({ fee: maybe(knownAmount), bids: levels, asks: levels });
/**
 * Shared by securities and indices. The id has no fallback here, because these are details of one
 * item and not a row that could be shown without it.
 */
const securityFields = {
  id,
  quote: amount,
  quoteTimestamp: maybe(instant),
  exchange: maybe(record<SecurityExchange>({ countryCode: text, currency: amount, rateEffectiveAt: maybe(instant) })),
  trades: list(ongoingTrade),
  marketDepth: maybe(marketDepth),
  informationList: maybe(list(record<InvestorInfoCost>({}))),
};
/**
 * A customer who doesn't own the security may get no holdings, which is not an error.
 */
export const securityDetails = record<SecurityDetails>({
  ...securityFields,
  securityHoldings: orEmpty(
    record<SecurityHoldings>({
      byCustodyAccount: list(record<SecurityHolding>({ name: textIfAny, accountNumber, returnsByYear: amountsByYear })),
      returnsByYear: amountsByYear,
    }),
  ),
});
/**
 * Here a year may come with a percentage, so it is read with `yearlyReturn` and not as a bare
 * amount.
 */
export const holdingReturn = record<SecurityHoldingReturn>({
  marketValue: maybe(amount),
  returnsByYear: byYear(yearlyReturn),
  custodyAccounts: list(record<CustodyAccountReturn>({ name: textIfAny, accountNumber })),
});

/**
 * A teaser needs its id; the time of publication may be missing.
 */
const teaser = record<NewsArticleTeaser>({ newsId: id, publishTime: maybe(instant) });
/**
 * The fields that a row needs in summaries, favourites and themes. A row without an id is left out
 * of these lists, one without a name stays with ''.
 */
const securityInList = { id, name: textIfAny, quoteTimestamp: maybe(instant) };
export const summaries = list(record<SecuritySummary>(securityInList));
/** An index has no currency. Its level may be an amount or only a number. */
const levelOfIndex: Read<Amount> = (value, place) =>
  amount(typeof value === 'number' ? { amount: value } : value, place);
/**
 * An index that can't be read costs only its own row. Winners and losers belong to the single
 * index, and either may be missing.
 */
export const marketInfo = record<MarketInfo>({
  marketIndexDetailList: maybe(
    list(
      record<MarketIndexDetail>({
        id,
        name: textIfAny,
        exchangeCountry: textIfAny,
        quote: levelOfIndex,
        quoteTimestamp: maybe(instant),
        indexSecuritiesWinners: maybe(summaries),
        indexSecuritiesLosers: maybe(summaries),
      }),
    ),
  ),
  selectedMarketIndexId: maybe(id),
  topNews: maybe(list(teaser)),
  exchange: maybe(
    list(record<ExchangeRate>({ countryCode: textIfAny, currency: amount, rateEffectiveAt: maybe(instant) })),
  ),
});
export const marketIndices = list(record<MarketIndex>({ id, name: text }));
export const indexDetails = record<IndexDetails>({ ...securityFields, indexSecurities: maybe(summaries) });

/**
 * Used for the favourites page and for the inspiration page, which treat a missing list
 * differently: the first fails, the second takes it as empty.
 */
const favoriteOptions = list(record<FavoriteListOption>({ idOfFavoriteList: id, nameOfFavoriteList: textIfAny }));
/**
 * A list whose favourites are missing throws instead of looking empty. A single favourite that
 * can't be read is only left out.
 */
const favoriteFields = record<FavoriteList>({
  id,
  name: textIfAny,
  favorites: required(list(record<FavoriteItem>(securityInList))),
});
/**
 * Adds `isIncomplete`, which tells the app that the bank has more favourites than could be read.
 */
const favoriteList: Read<FavoriteList> = (value, place) => {
  // Has to come before the comparison: it throws if `favorites` is no array, so the raw length
  // below can be read. If three were sent and one has no id, two are left, and 2 < 3 marks the
  // list as incomplete.
  const found = favoriteFields(value, place);
  return { ...found, isIncomplete: found.favorites.length < (value as FavoriteList).favorites.length };
};
/** The selected list may be missing if the customer has no lists. If it can't be read, the whole answer fails. */
export const favorites = record<FavoritesData>({
  favoriteOptions: required(favoriteOptions),
  // Not `maybe`, so that only a missing list becomes undefined, while an error inside a list is
  // passed on.
  selectedFavoriteList: (value, place) => (value ? favoriteList(value, place) : undefined),
});
/** `whole`, because saving removes the security from every list that is missing here. */
export const favoriteChoices = record<FavoriteListChoices>({
  favoriteLists: whole(record<FavoriteListChoice>({ idOfFavoriteList: id, nameOfFavoriteList: textIfAny })),
});
/**
 * Creating may succeed without the bank naming the new list, or with an empty answer. Callers
 * therefore have to expect an undefined id.
 */
export const newFavoriteList = orEmpty(record<{ newFavoriteListId?: string }>({ newFavoriteListId: maybe(id) }));
export const inspiration = record<Inspiration>({
  // For customers without any list, both fields may be missing.
  favoriteOptions: (value, place) => maybe(favoriteOptions)(value ?? [], place),
  selectedFavoriteList: maybe(favoriteList),
  themes: maybe(list(record<InspirationTheme>({ id, title: text }))),
  countries: maybe(list(record<CountryCard>({ id, name: text }))),
  popularSecurities: maybe(summaries),
  securityListCards: maybe(list(record<SecurityListCard>({ id, title: text }))),
  productCards: maybe(list(record<ProductCard>({ title: text, link: text }))),
});

/**
 * `needed` instead of `maybe`, because the page consists of these securities and has nothing to
 * show without them.
 */
export const securityList = record<SecurityListDetails>({
  title: textIfAny,
  securitiesTypeName: textIfAny,
  listOfSecurityDetails: needed(summaries),
});
export const country = record<CountryDetails>({ name: textIfAny, countrySecurities: needed(summaries) });
/**
 * A theme may come without assets, and an asset without securities; neither makes the answer fail.
 */
export const theme = record<Theme>({
  id: maybe(id),
  title: textIfAny,
  assets: maybe(
    list(record<ThemeAsset>({ header: textIfAny, securities: maybe(list(record<ThemeSecurity>(securityInList))) })),
  ),
});

/**
 * Used for the suggestions before a search as well as for the hits, so both need an id.
 */
const found = list(record<SearchResultItem>({ id }));
export const searchStart = record<SecurityIdSearch>({
  latestSearches: maybe(found),
  mostSearched: maybe(found),
  paperTypes: maybe(list(record<PaperType>({ id, text }))),
});
/**
 * An empty array means that nothing was found. Missing results throw, so a broken answer isn't
 * shown as a search without hits.
 */
export const searchResults = record<SearchResults>({ results: required(found), hasNextPage: maybe(yesOrNo) });

/**
 * `required` applies to the groups, so a page without any field for them fails instead of looking
 * like the end of the news.
 */
export const newsPage = record<NewsArticlesPage>({
  hasNextPage: maybe(yesOrNo),
  articleGroups: required(list(record<NewsArticleGroup>({ publishDate: maybe(instant), articles: list(teaser) }))),
});
/**
 * Apart from being a record, the article needs nothing: title and text fall back to '', and the
 * rest may be missing.
 */
export const newsArticle = record<NewsArticle>({
  title: textIfAny,
  custom: maybe(record<NonNullable<NewsArticle['custom']>>({ publishTime: maybe(instant) })),
  text: textIfAny,
  securities: maybe(summaries),
});

/**
 * A point needs both its time and its rate as numbers; there is no fallback such as 0, which would
 * draw a false drop.
 */
const rates = needed(list(record<RatePoint>({ epochMilli: number, rate: number })));
/**
 * The id tells the series of a comparison apart. The averages in `chart` have none and use `rates`
 * directly.
 */
const series = record<RateSeries & { id: string }>({ rates });
/**
 * Only the rates of the security itself are indispensable. Comparisons, averages and trades are
 * additions that may be missing.
 */
export const chart = record<StockChartData>({
  securityRates: series,
  compareRates: maybe(list(series)),
  smaRates: maybe(list(record<RateSeries>({ rates }))),
  aacRates: maybe(record<RateSeries>({ rates })),
  trades: maybe(list(record<ChartTrade>({ epochMilli: number, rate: number, amount: number }))),
});
/**
 * All four numbers are needed, because the defaults make sense only together with their limits.
 */
export const smaSetup = record<ChartSmaSetup>({
  defaultPeriod: number,
  defaultPeriod2: number,
  minimum: number,
  maximum: number,
});
/**
 * Shared by both cases of `returnGraphOf`, which decides from the period whether the points may be
 * missing.
 */
const points = list(record<ReturnGraph['points'][number]>({ epochMilli: number, twr: number, result: amount }));
/** For a single day the bank may send no points. */
export const returnGraphOf = (period: StockChartPeriod) =>
  record<ReturnGraph>({
    returns: maybe(needed(list(record<PeriodReturn>({ period: known(Object.values(StockChartPeriod)) })))),
    points: period === StockChartPeriod.OneDay ? points : needed(points),
  });
