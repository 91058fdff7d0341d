import { StockExchangeType, type TradeType } from '../contract';

export const TRADE_TYPE_NAMES: Readonly<Record<TradeType, string>> = {
  IMMEDIATE: 'investment.trading.trade-type-selector.immediate',
  MARKET: 'investment.trading.trade-type-selector.market',
  LIMIT: 'investment.trading.trade-type-selector.limit',
  STOCK_EXCHANGE: 'investment.trading.trade-type-selector.stock_exchange',
};

export const STOCK_EXCHANGE_TYPE_NAMES: Readonly<Record<StockExchangeType, string>> = {
  [StockExchangeType.Standard]: 'investment.trading.stock-exchange-trade.types.standard-extended',
  [StockExchangeType.FillAndKill]: 'investment.trading.stock-exchange-trade.types.fill-and-kill-extended',
  [StockExchangeType.FillOrKill]: 'investment.trading.stock-exchange-trade.types.fill-or-kill-extended',
};

interface OrderKind {
  orderType?: TradeType | null;
  stockExchangeType?: StockExchangeType | null;
}

/** The translation key of the order type's name. */
export function getKindKey({ orderType, stockExchangeType }: OrderKind): string {
  if (orderType === 'STOCK_EXCHANGE' && stockExchangeType && stockExchangeType !== StockExchangeType.Standard)
    return STOCK_EXCHANGE_TYPE_NAMES[stockExchangeType];
  return orderType ? TRADE_TYPE_NAMES[orderType] : '';
}

/** True if the customer must enter a price. */
export const hasOwnPrice = (tradeType: TradeType | null | undefined): boolean =>
  tradeType === 'LIMIT' || tradeType === 'STOCK_EXCHANGE';

/** True if the order can be valid for several days, until a date that the customer chooses. */
export const hasLastDay = ({ orderType, stockExchangeType }: OrderKind): boolean =>
  orderType === 'LIMIT' || (orderType === 'STOCK_EXCHANGE' && stockExchangeType === StockExchangeType.Standard);

/** True if the customer can enter a minimum quantity. */
export const hasMinQuantity = ({ orderType, stockExchangeType }: OrderKind): boolean =>
  orderType === 'STOCK_EXCHANGE' && stockExchangeType === StockExchangeType.FillAndKill;
