import type { Amount } from '@tx-q7700/corvelle-sdk';
import {
  currencies,
  exchangeRateOf,
  findSecurity as find,
  lastTradeAt,
  type MockSecurity as Security,
  rateAt,
  securities as allSecurities,
  startOfYear,
} from '@tx-q7700/corvelle-sdk/mock';
import type { SecurityType } from '../contract/trading';
import { type RatePoint, type SecuritySummary, StockChartPeriod } from '../gateway/model';
import type { Translate } from './translate';

export { currencies, exchangeRateOf, lastTradeAt, rateAt, startOfYear };

export type MockSecurity = Omit<Security, 'type'> & { type: SecurityType };
export const securities = allSecurities as readonly MockSecurity[];
export const findSecurity = find as (id: string) => MockSecurity | undefined;

/** The type, written as the bank writes it. */
export const typeOf = ({ type }: MockSecurity): string => type.toLowerCase();

export const countryOf = (countryCode: string, t: Translate): string =>
  new Intl.DisplayNames([t('da', 'en')], { type: 'region' }).of(countryCode)!;

export const round = (value: number): number => Math.round(value * 100) / 100;
export const kroner = (amount: number): Amount => ({ amount: round(amount), currencyCode: 'DKK' });

const MINUTE = 60_000;
export const DAY = 86_400_000;
export function quoteOf(security: MockSecurity, now: number) {
  const time = lastTradeAt(now);
  const rate = rateAt(security, time);
  const before = rateAt(security, baseOf(StockChartPeriod.OneDay, now));
  const amount = { amount: rate, currencyCode: security.currencyCode };
  if (security.isNew) return { quote: amount, quoteTimestamp: 0, deltaQuotePercent: 0, deltaQuotePoint: 0 };
  return {
    quote: amount,
    quoteTimestamp: time,
    deltaQuotePercent: round((rate / before - 1) * 100),
    deltaQuotePoint: round(rate - before),
  };
}

export function summaryOf(security: MockSecurity, now: number): SecuritySummary {
  if (security.isNew) return { id: security.id, name: security.name, quote: null, deltaQuotePercent: null };
  const { quote, quoteTimestamp, deltaQuotePercent } = quoteOf(security, now);
  return { id: security.id, name: security.name, quote, quoteTimestamp, deltaQuotePercent };
}

const lengths: Partial<Record<string, number>> = {
  [StockChartPeriod.OneWeek]: 7,
  [StockChartPeriod.OneMonth]: 30,
  [StockChartPeriod.ThreeMonths]: 91,
  [StockChartPeriod.SixMonths]: 182,
  [StockChartPeriod.OneYear]: 365,
  [StockChartPeriod.FiveYears]: 1826,
  [StockChartPeriod.All]: 3652,
};

export function startOfPeriod(period: string, now: number): number {
  if (period === StockChartPeriod.OneDay) return Math.floor(lastTradeAt(now) / DAY) * DAY + DAY / 3;
  if (period === StockChartPeriod.YearToDate) return startOfYear(now);
  return now - lengths[period]! * DAY;
}

/** The times of the points in a chart: every few minutes for a day or a week, otherwise the end of each trading day. */
export function getChartTimes(period: string, now: number): number[] {
  const start = startOfPeriod(period, now);
  const end = lastTradeAt(now);
  const steps: Partial<Record<string, number>> = {
    [StockChartPeriod.OneDay]: 5 * MINUTE,
    [StockChartPeriod.OneWeek]: 30 * MINUTE,
  };
  const step = steps[period] ?? DAY;
  const first = step === DAY ? Math.floor(start / DAY) * DAY + (DAY * 2) / 3 : start;
  const times = Array.from({ length: Math.max(0, Math.ceil((end - first) / step)) }, (_, no) => first + no * step);
  return [...times.filter((time) => lastTradeAt(time) === time), end];
}

/** The time of the price with which a period starts. For a day, this is the last price of the previous day. */
export const baseOf = (period: string, now: number): number =>
  period === StockChartPeriod.OneDay ? lastTradeAt(startOfPeriod(period, now) - 1) : getChartTimes(period, now)[0]!;

export function ratesOf(security: MockSecurity, times: readonly number[], since = times[0]!): RatePoint[] {
  if (security.isNew) return [];
  const first = rateAt(security, since);
  return times.map((epochMilli) => {
    const rate = rateAt(security, epochMilli);
    return { epochMilli, rate, percentage: round((rate / first - 1) * 100) };
  });
}
