import type { Amount } from '@tx-q7700/corvelle-sdk';
import {
  type CostsInput,
  isBond,
  type LimitTradeEntry,
  type TradedSecurity,
  type TradeFlowType,
  type TradeRequest,
  type TradeType,
  type TradeTypes,
  type TradingAccount,
  type TradingCustodyAccount,
  type TradingSetup,
} from '../contract';
import { todayAtMidnightUtc } from '../shell';
import { hasOwnPrice } from '../order-form/order-kind';

/** The exchange's prices and limits for an order type. Undefined if the type is not available now. */
export function getTradeTypeEntry(
  tradeTypes: TradeTypes | null | undefined,
  tradeType: TradeType | null | undefined,
): LimitTradeEntry | undefined {
  switch (tradeType) {
    case 'IMMEDIATE':
      return tradeTypes?.immediate;
    case 'MARKET':
      return tradeTypes?.market;
    case 'LIMIT':
      return tradeTypes?.limit;
    case 'STOCK_EXCHANGE':
      return tradeTypes?.stockExchange;
    default:
      return undefined;
  }
}

/** The initial order type. If none is available, returns the one whose description explains the reason. */
export function firstOfferedTradeType(tradeTypes: TradeTypes | undefined): TradeType | null {
  if (!tradeTypes) return null;
  const all: TradeType[] = ['IMMEDIATE', 'MARKET', 'LIMIT', 'STOCK_EXCHANGE'];
  const offered = all.find((tradeType) => getTradeTypeEntry(tradeTypes, tradeType));
  return offered ?? (tradeTypes.marketOpen === false ? 'MARKET' : 'IMMEDIATE');
}

/**
 * The selected order type, after the available types have been loaded again. `IMMEDIATE` and `MARKET` can replace each
 * other.
 */
export function stillOfferedTradeType<T extends TradeType | null | undefined>(
  tradeTypes: TradeTypes | undefined,
  chosen: T,
): T | TradeType {
  if (hasOwnPrice(chosen) || getTradeTypeEntry(tradeTypes, chosen)) return chosen;
  return (['IMMEDIATE', 'MARKET'] as const).find((each) => getTradeTypeEntry(tradeTypes, each)) ?? chosen;
}

/** The price of the order: the customer's own price if the order type has one, otherwise the quoted price. */
export function getOrderPrice(
  tradeTypes: TradeTypes | null | undefined,
  tradeType: TradeType | null | undefined,
  typedPrice: number | null | undefined,
): Amount | undefined {
  const quoted = getTradeTypeEntry(tradeTypes, tradeType)?.price;
  if (!hasOwnPrice(tradeType)) return quoted;
  return typedPrice ? { currencyCode: '', ...quoted, amount: typedPrice } : undefined;
}

/** The price in the format of a request. Empty if there is none. */
export const getPriceText = (price: Amount | null | undefined): string => (price?.amount ? String(price.amount) : '');

/** The price per unit for calculating amounts. Uses the same price as the form and the order. */
export function getUnitPrice(
  setup: TradingSetup | null | undefined,
  tradeType: TradeType | null | undefined,
): Amount | undefined {
  const quoted = getTradeTypeEntry(setup?.tradeTypes, tradeType)?.price;
  return quoted?.amount && setup ? getMarketValue(quoted, 1, setup.securityDetails.type) : setup?.securityPrice;
}

/** The price of a bond is for 100 units of nominal value. */
export function getMarketValue(price: Amount, quantity: number, securityType: string): Amount {
  return { ...price, amount: (price.amount * quantity) / (isBond(securityType) ? 100 : 1) };
}

/** The fields of an order that identify the security and the accounts. */
export const getParties = (
  security: TradedSecurity,
  custodyAccount: TradingCustodyAccount,
  account: TradingAccount,
) => ({
  securityId: security.id,
  securityName: security.name,
  securityType: security.type,
  isin: security.isin,
  custodyAccount: custodyAccount.accountIdentifier,
  custodyAccountName: custodyAccount.accountName,
  account: account.accountIdentifier,
  accountName: account.accountName,
});

/** The values of an order that its costs depend on. */
export const toCostsInput = (trade: TradeRequest): CostsInput => ({
  securityId: `${trade.securityId}`,
  account: `${trade.account.publicId}`,
  custodyAccount: `${trade.custodyAccount.publicId}`,
  tradeType: trade.orderType,
  buySell: trade.buySell,
  price: trade.price,
  quantity: trade.quantity,
});

/** The inputs of the drawer in which the customer chooses the last day of the order. */
export function getLimitDateChoices({ disabledDates = [], lastValidDate }: LimitTradeEntry) {
  return {
    disabledDates: disabledDates.map(({ epochMilli }) => new Date(epochMilli)),
    lastValidDate: lastValidDate && new Date(lastValidDate.epochMilli),
    todayAtMidnightUtc: todayAtMidnightUtc(),
  };
}

const TITLES: Readonly<Record<TradeFlowType, string>> = {
  BUY: 'investment.trading.container.title-buy',
  SELL: 'investment.trading.container.title-sell',
};

/** The translation key of the order screen's title. */
export const getTitleKey = (flowType: TradeFlowType | null, isCompleted: boolean): string =>
  isCompleted ? 'investment.trading.receipt.heading' : TITLES[flowType ?? 'BUY'];
