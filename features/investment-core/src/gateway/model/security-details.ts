import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { WritableSignal } from '@angular/core';
import type { MarketDepth } from '../../contract';
import type { InvestmentAccountNumber, ReturnsByYear } from './accounts';
import type { StockChartPeriod } from './charts';
import type { SecuritySummary } from './information';
import type { OngoingTrade } from './orders';

/** In the currency of the security's quote; 0 stands for none. */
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
  /** In upper case. */
  countryCode: string;
  country: string;
  /** The currency, with the rate into the customer's own. */
  currency: Amount;
  rateEffectiveAt?: number;
}

interface HoldingFigures {
  marketValue?: Amount | null;
  returnSinceBought?: Amount | null;
  returnThisYear?: Amount | null;
  /** Stands for the return of this year alone. */
  returnsByYear?: ReturnsByYear | null;
}

/** What one custody account holds of the security. */
export interface SecurityHolding extends HoldingFigures {
  name: string;
  accountNumber: InvestmentAccountNumber;
  /** Counts before `quantity`. */
  amount?: number;
  quantity?: number;
  averagePurchasePrice?: Amount | null;
}

export interface SecurityHoldings extends HoldingFigures {
  byCustodyAccount: SecurityHolding[];
}

/** A part of what the security costs its investors. */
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
  /** A `SecurityType` as the bank writes it. */
  type: string;
  /** One of the customer's lists of favourites has the security. */
  isFavorite?: boolean;
  /** The customer may buy it himself. */
  openForSelfService: boolean;
  quote: Amount;
  /** 0 or missing when nobody has traded it. */
  quoteTimestamp?: number;
  deltaQuotePercent?: number | null;
  deltaQuotePoint?: number | null;
  realTimeQuote: boolean;
  /** In percent, of each period that its chart can show. */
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

/** An index; its chart reads it as a security. */
export interface IndexDetails extends SecurityDetails {
  indexSecurities?: SecuritySummary[];
}

/** The return of a year, in the customer's currency and time-weighted in percent. */
export interface YearlyReturn {
  amount: Amount;
  percentage: number | null;
}

export interface CustodyAccountReturn {
  /** The account counts in the figures of the whole. */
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

/** What the security has brought in the custody accounts that the customer has chosen. */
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
  /** The latest request brought no answer. */
  hasFailed: WritableSignal<boolean>;
}

/** Belongs to the page of a security; `SecurityDetailsDataService` fills it. */
export interface SecurityPageState {
  security: LoadedData<SecurityDetails>;
  holding: LoadedData<SecurityHoldingReturn>;
}

export interface SecurityPageQueryParams {
  /** The custody account that the customer comes from. */
  publicId?: string;
  /** The customer comes from the securities of the overview. */
  fromOverview?: boolean;
}
