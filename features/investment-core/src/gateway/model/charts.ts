import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { TradeFlowType } from '../../contract';

export enum StockChartPeriod {
  OneDay = 'one_day',
  OneWeek = 'one_week',
  OneMonth = 'one_month',
  ThreeMonths = 'three_months',
  SixMonths = 'six_months',
  OneYear = 'one_year',
  FiveYears = 'five_years',
  YearToDate = 'year_to_date',
  All = 'all',
}

export interface RatePoint {
  epochMilli: number;
  /** The price of a security or the level of an index. */
  rate: number;
  /** The change since the start of the period, in percent. */
  percentage?: number;
}

export interface RateSeries {
  id?: string;
  name: string;
  rates: RatePoint[];
}

export interface ChartTrade {
  buySell: TradeFlowType;
  epochMilli: number;
  rate: number;
  amount: number;
}

/** The prices of a security, and the series that the customer compares them with. */
export interface StockChartData {
  securityRates: RateSeries & { id: string };
  compareRates?: (RateSeries & { id: string })[];
  /** The moving averages that the customer has turned on. */
  smaRates?: RateSeries[];
  /** The customer's average purchase price. */
  aacRates?: RateSeries | null;
  trades?: ChartTrade[] | null;
  ratesPeriod?: string;
  periodStart?: number;
  periodEnd?: number;
}

/** The settings of the two moving averages. */
export interface ChartSmaSetup {
  enabled: boolean;
  /** 0 if the customer has never chosen a period. */
  chosenPeriod?: number;
  defaultPeriod: number;
  enabled2: boolean;
  chosenPeriod2?: number;
  defaultPeriod2: number;
  minimum: number;
  maximum: number;
}

export interface PeriodReturn {
  period: StockChartPeriod;
  percentage: number | null;
  amount: Amount | null;
}

interface ReturnPoint {
  epochMilli: number;
  /** The time-weighted return since the start of the period, in percent. */
  twr: number;
  result: Amount;
}

/** The return of a portfolio or a custody account over time. */
export interface ReturnGraph {
  /** The return of each period that can be selected, in the order of the periods. */
  returns?: PeriodReturn[];
  /** The points of the requested period. Empty for a single day. */
  points: ReturnPoint[];
}
