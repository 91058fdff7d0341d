import { CopenhagenDateFormatter } from '@tx-q7700/corvelle-sdk';
import type { TradeFlowType } from '../../contract';
import type { TimeOrDateService } from '../../shell';
import type { SecurityDetails, SecurityHolding, SecurityHoldings, SecurityPrices } from '../model';

type PricedSecurity = Pick<SecurityDetails, 'prices' | 'quote' | 'quoteTimestamp' | 'realTimeQuote'>;

/** A translation key and its parameters. */
interface SecurityLabel {
  key: string;
  params?: { time: string };
}

const PRICES = {
  BUY: {
    immediate: 'investment.securities.security-details.buy-sell.immediate-buy-quote',
    market: 'investment.securities.security-details.buy-sell.market-buy-quote',
  },
  SELL: {
    immediate: 'investment.securities.security-details.buy-sell.immediate-sell-quote',
    market: 'investment.securities.security-details.buy-sell.market-sell-quote',
  },
};
/** The prices to use for each direction, the best one first. */
const sources: Record<TradeFlowType, readonly [immediate: keyof SecurityPrices, market: keyof SecurityPrices]> = {
  BUY: ['immediateBuyPrice', 'offerPrice'],
  SELL: ['immediateSellPrice', 'bidPrice'],
};

/** The present price for a purchase or a sale, in the currency of the quote. */
export function getSecurityPrice(security: PricedSecurity, direction: TradeFlowType): number {
  return findPrice(security, direction)?.price ?? security.quote.amount;
}

/** The label of the price that `getSecurityPrice` returns. */
export function getSecurityPriceLabel(
  security: PricedSecurity,
  direction: TradeFlowType,
  timeOrDate: TimeOrDateService,
): SecurityLabel {
  const type = findPrice(security, direction)?.type;
  return type
    ? { key: PRICES[direction][type] }
    : getSecurityQuoteLabel(security.quoteTimestamp, security.realTimeQuote, timeOrDate);
}

/** A label with the time or the date of a quote. */
export function getSecurityQuoteLabel(
  quoteTimestamp: number | null | undefined,
  isRealTime: boolean,
  timeOrDate: TimeOrDateService,
): SecurityLabel {
  const time = timeOrDate.getFormattedTimeOrDate(quoteTimestamp);
  if (!quoteTimestamp || !time) return { key: 'investment.securities.security-details.quote.quote-time-empty' };
  const today = isRealTime
    ? 'investment.securities.security-details.quote.quote-time'
    : 'investment.securities.security-details.quote.quote-time-delayed';
  return {
    key: isToday(quoteTimestamp) ? today : 'investment.securities.security-details.quote.quote-date',
    params: { time },
  };
}

/** The figures to show for one custody account, or for all together. */
export function getHoldingFigures(
  holding: SecurityHolding | SecurityHoldings,
): Pick<SecurityHoldings, 'marketValue' | 'returnSinceBought' | 'returnsByYear' | 'returnThisYear'> {
  const { marketValue, returnSinceBought, returnsByYear } = holding;
  return {
    marketValue,
    returnSinceBought,
    returnsByYear,
    returnThisYear: returnsByYear ? null : holding.returnThisYear,
  };
}

function findPrice({ prices }: PricedSecurity, direction: TradeFlowType) {
  if (!(direction in sources)) throw new Error('A price is one to buy or to sell for');
  const [immediate, market] = sources[direction].map((source) => prices?.[source]?.price);
  if (immediate) return { price: immediate, type: 'immediate' as const };
  return market ? { price: market, type: 'market' as const } : undefined;
}

const formatter = new CopenhagenDateFormatter('en');
const isToday = (timestamp: number) =>
  formatter.format(timestamp, 'yyyy-MM-dd') === formatter.format(Date.now(), 'yyyy-MM-dd');
