import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { WritableSignal } from '@angular/core';
import type { MarketDepth } from '../../contract';
import type { InvestmentAccountNumber, ReturnsByYear } from './accounts';
import type { StockChartPeriod } from './charts';
import type { SecuritySummary } from './information';
import type { OngoingTrade } from './orders';

/** In the currency of the security's quote. 0 means that there is no price. */
interface SecurityPrice {
  price?: number | null;
}

export interface SecurityPrices {
  immediateBuyPrice?: SecurityPrice | null;
  offerPrice?: SecurityPrice | null;
  immediateSellPrice?: SecurityPrice | null;
  bidPrice?: SecurityPrice | null;
}

export interface SecurityExchange {
  /** In capital letters. */
  countryCode: string;
  country: string;
  /** The foreign currency, and its rate in the customer's own. */
  currency: Amount;
  rateEffectiveAt?: number;
}

interface HoldingFigures {
  marketValue?: Amount | null;
  returnSinceBought?: Amount | null;
  returnThisYear?: Amount | null;
  /** If present, this is shown instead of `returnThisYear`. */
  returnsByYear?: ReturnsByYear | null;
}

/** The part of the security that is in one custody account. */
export interface SecurityHolding extends HoldingFigures {
  name: string;
  accountNumber: InvestmentAccountNumber;
  /** If present, this is used instead of `quantity`. */
  amount?: number;
  quantity?: number;
  averagePurchasePrice?: Amount | null;
}

export interface SecurityHoldings extends HoldingFigures {
  byCustodyAccount: SecurityHolding[];
}

/** One kind of costs for investors in the security. */
export interface InvestorInfoCost {
  header: string;
  /** In percent. */
  rate: number;
  subCost?: { sign: string; rate: number; text: string };
  detailText?: string;
  disclaimer: string;
  url?: string;
}

export interface SecurityDetails {
  id: string;
  name: string;
  isin?: string;
  /** A `SecurityType`, as the bank writes it. */
  type: string;
  /** True if the security is on one of the customer's favourite lists. */
  isFavorite?: boolean;
  /** True if the customer can buy the security without an adviser. */
  openForSelfService: boolean;
  quote: Amount;
  /** 0 or missing if the security has never been traded. */
  quoteTimestamp?: number;
  deltaQuotePercent?: number | null;
  deltaQuotePoint?: number | null;
  realTimeQuote: boolean;
  /** The return of each period that the chart can show, in percent. */
  returnsByPeriod?: Partial<Record<StockChartPeriod, number | null>> | null;
  prices?: SecurityPrices | null;
  exchange?: SecurityExchange | null;
  securityHoldings: SecurityHoldings;
  trades: OngoingTrade[];
  marketDepth?: MarketDepth | null;
  marketIndex: boolean;
  informationList?: InvestorInfoCost[];
  priipsLink?: string | null;
}

/** An index. It has the fields of a security, because its chart needs them. */
export interface IndexDetails extends SecurityDetails {
  indexSecurities?: SecuritySummary[];
}

/** The return of a year: the amount in the customer's currency, and the time-weighted percentage. */
export interface YearlyReturn {
  amount: Amount;
  percentage: number | null;
}

export interface CustodyAccountReturn {
  /** True if the totals include this account. */
  selected: boolean;
  accountNumber: InvestmentAccountNumber;
  name: string;
  owner: boolean;
  ownerName?: string;
  quantity: number;
  averagePurchasePrice?: Amount | null;
  marketValue?: Amount | null;
  returnSinceBought?: Amount | null;
  returnSinceBoughtPercentage?: number | null;
}

/** The returns of the security in the selected custody accounts. */
export interface SecurityHoldingReturn {
  marketValue?: Amount | null;
  returnSinceBought?: Amount | null;
  returnSinceBoughtPercentage?: number | null;
  returnsByYear?: Record<string, YearlyReturn> | null;
  custodyAccounts: CustodyAccountReturn[];
}

export interface PageHeaderData {
  title: string;
  value?: number;
  valueUnit?: string;
  isFavorite?: boolean;
}

export interface LoadedData<T> {
  data: WritableSignal<T | null>;
  loading: WritableSignal<boolean>;
  /** True if the latest request failed. */
  hasFailed: WritableSignal<boolean>;
}

/** The state of a security's page. `SecurityDetailsDataService` loads its data. */
export interface SecurityPageState {
  security: LoadedData<SecurityDetails>;
  holding: LoadedData<SecurityHoldingReturn>;
}

export interface SecurityPageQueryParams {
  /** The custody account from which the customer opened the page. */
  publicId?: string;
  /** True if the customer opened the page from the securities of the overview. */
  fromOverview?: boolean;
}
