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

/** What the exchange says to one kind of order; nothing when it can't be placed now. */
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

/** What the form starts with. With nothing on offer it is the kind that tells why. */
export function firstOfferedTradeType(tradeTypes: TradeTypes | undefined): TradeType | null {
  if (!tradeTypes) return null;
  const all: TradeType[] = ['IMMEDIATE', 'MARKET', 'LIMIT', 'STOCK_EXCHANGE'];
  const offered = all.find((tradeType) => getTradeTypeEntry(tradeTypes, tradeType));
  return offered ?? (tradeTypes.marketOpen === false ? 'MARKET' : 'IMMEDIATE');
}

/** What stays chosen when the offer is read again. "Now" may be offered in another way than before, or at last. */
export function stillOfferedTradeType<T extends TradeType | null | undefined>(
  tradeTypes: TradeTypes | undefined,
  chosen: T,
): T | TradeType {
  if (hasOwnPrice(chosen) || getTradeTypeEntry(tradeTypes, chosen)) return chosen;
  return (['IMMEDIATE', 'MARKET'] as const).find((each) => getTradeTypeEntry(tradeTypes, each)) ?? chosen;
}

/** The price that an order goes out with: the customer's own where he names one, else the quoted one. */
export function getOrderPrice(
  tradeTypes: TradeTypes | null | undefined,
  tradeType: TradeType | null | undefined,
  typedPrice: number | null | undefined,
): Amount | undefined {
  const quoted = getTradeTypeEntry(tradeTypes, tradeType)?.price;
  if (!hasOwnPrice(tradeType)) return quoted;
  return typedPrice ? { currencyCode: '', ...quoted, amount: typedPrice } : undefined;
}

/** A price as an order sends it: empty where the customer names none and nobody has quoted one. */
export const getPriceText = (price: Amount | null | undefined): string => (price?.amount ? String(price.amount) : '');

/** Amounts are counted with the price that the form shows and the order goes out with. */
export function getUnitPrice(
  setup: TradingSetup | null | undefined,
  tradeType: TradeType | null | undefined,
): Amount | undefined {
  const quoted = getTradeTypeEntry(setup?.tradeTypes, tradeType)?.price;
  return quoted?.amount && setup ? getMarketValue(quoted, 1, setup.securityDetails.type) : setup?.securityPrice;
}

/** The price of a bond is one of a hundred. */
export function getMarketValue(price: Amount, quantity: number, securityType: string): Amount {
  return { ...price, amount: (price.amount * quantity) / (isBond(securityType) ? 100 : 1) };
}

/** What an order is about, and the accounts that it is placed in. */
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

/** Gives as much of an order as its costs depend on. */
export const toCostsInput = (trade: TradeRequest): CostsInput => ({
  securityId: `${trade.securityId}`,
  account: `${trade.account.publicId}`,
  custodyAccount: `${trade.custodyAccount.publicId}`,
  tradeType: trade.orderType,
  buySell: trade.buySell,
  price: trade.price,
  quantity: trade.quantity,
});

/** The days on which an order may end, as inputs of the drawer that asks for one. */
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
