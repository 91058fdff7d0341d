import { amount, list, maybe, number, type Read, record, text } from '@tx-q7700/corvelle-sdk';
import type {
  AccountGroup,
  CustodyAccount,
  CustodyAccountDetails,
  CustodyAccountReturn,
  CustodyAccountsHistorySetup,
  DataAnswer,
  HistoricTransaction,
  HistoricTransactionsPage,
  HistoryCustodyAccount,
  InvestmentAccountNumber,
  NewsArticleGroup,
  NewsArticlesPage,
  NewsArticleTeaser,
  OngoingTrade,
  OverviewV2,
  PoolAccount,
  PoolAccountDetails,
  PowersOfAttorneyData,
  RatePoint,
  RateSeries,
  ReturnGraph,
  SecurityDetails,
  SecurityGroup,
  SecurityHolding,
  SecurityHoldingReturn,
  SecurityHoldings,
  SecurityInHolding,
  SecuritySummary,
  StockChartData,
} from '../model';

/** One without its list tells nothing, not that there is none. */
const given =
  <T>(read: Read<T[]>): Read<T[]> =>
  (value, place) => {
    if (!Array.isArray(value)) throw new Error(`${place} is no list`);
    return read(value, place);
  };
export const answerWith = <T>(data: Read<T>): Read<DataAnswer<T>> => record<DataAnswer<T>>({ data });

const accountNumber = record<InvestmentAccountNumber>({});
const figures = { value: amount, accountNumber };
const day = record<{ epochMilli: number }>({ epochMilli: number });

const custodyAccount = record<CustodyAccount>(figures);
const poolAccount = record<PoolAccount>(figures);
const accountGroup = record<AccountGroup>({
  value: amount,
  custodyAccounts: list(custodyAccount),
  poolAccounts: list(poolAccount),
});
const securityGroup = record<SecurityGroup>({ securities: list(record<SecurityInHolding>({ id: text })) });

export const overviewV2 = record<OverviewV2>({
  total: record<OverviewV2['total']>({ marketValue: amount }),
  holdings: record<OverviewV2['holdings']>({
    accountsGroups: given(list(accountGroup)),
    securitiesGroups: given(list(securityGroup)),
  }),
  preferences: record({}),
});
export const custodyAccountDetails = record<CustodyAccountDetails>({
  ...figures,
  securitiesGroups: given(list(securityGroup)),
  preferences: record({}),
});
export const poolAccountDetails = record<PoolAccountDetails>(figures);
export const powersOfAttorney = record<PowersOfAttorneyData>({
  total: record<PowersOfAttorneyData['total']>({ marketValue: amount }),
  holdings: given(list(accountGroup)),
  preferences: record({}),
});

export const ongoingTrade = record<OngoingTrade>({
  id: text,
  detailValues: list(record<OngoingTrade['detailValues'][number]>({ values: list(text) })),
});
export const ongoingTrades = given(list(ongoingTrade));
export const historySetup = record<CustodyAccountsHistorySetup>({
  custodyAccounts: given(list(record<HistoryCustodyAccount>(figures))),
  minDate: day,
  endDate: day,
});
export const transactionsPage = record<HistoricTransactionsPage>({
  transactions: given(list(record<HistoricTransaction>({ atDisposalDate: day }))),
});

export const securityDetails = record<SecurityDetails>({
  id: text,
  quote: amount,
  securityHoldings: record<SecurityHoldings>({ byCustodyAccount: list(record<SecurityHolding>({ accountNumber })) }),
  trades: list(ongoingTrade),
  informationList: list(record({})),
});
export const holdingReturn = record<SecurityHoldingReturn>({
  marketValue: maybe(amount),
  custodyAccounts: given(list(record<CustodyAccountReturn>({ accountNumber }))),
});

export const summaries = given(list(record<SecuritySummary>({ id: text })));
export const newsPage = record<NewsArticlesPage>({
  articleGroups: given(
    list(
      record<NewsArticleGroup>({
        publishDate: number,
        articles: list(record<NewsArticleTeaser>({ newsId: text, publishTime: number })),
      }),
    ),
  ),
});

const rates = list(record<RatePoint>({ epochMilli: number, rate: number }));
const series = record<RateSeries & { id: string }>({ rates });
export const chart = record<StockChartData>({
  securityRates: series,
  compareRates: list(series),
  smaRates: list(record<RateSeries>({ rates })),
});
export const returnGraph = record<ReturnGraph>({
  returns: list(record<ReturnGraph['returns'][number]>({})),
  points: list(record<ReturnGraph['points'][number]>({ epochMilli: number, twr: number, result: amount })),
});
