import type { Amount, Given } from '@tx-q7700/corvelle-sdk';
import type { GatewayDate } from './amounts';

export type TradeFlowType = 'BUY' | 'SELL';
export type TradeType = 'IMMEDIATE' | 'MARKET' | 'LIMIT' | 'STOCK_EXCHANGE';

export enum StockExchangeType {
  Standard = 'STANDARD',
  /** Trades as much as possible at once and cancels the rest. */
  FillAndKill = 'FILL_AND_KILL',
  /** Trades the whole quantity at once, or nothing. */
  FillOrKill = 'FILL_OR_KILL',
}

/** The kind of price that the exchange quotes. */
export enum PriceType {
  Latest = 'LATEST',
  Market = 'MARKET',
  Offer = 'OFFER',
  Bid = 'BID',
}

/** Compare types by `securityTypeOf`, because the bank writes them in any letter case. Send them back unchanged. */
export enum SecurityType {
  Share = 'SHARE',
  Bond = 'BOND',
  Fund = 'FUND',
}

const letters = (text: unknown) => (typeof text === 'string' ? text.toLowerCase().replace(/[^a-z]/g, '') : undefined);
/**
 * Finds the known value that the bank means. Ignores letter case and underscores: "FILL_AND_KILL" equals "FillAndKill".
 */
export const findKnownValue = <T extends string>(known: readonly T[], written: unknown): T | undefined =>
  known.find((each) => letters(each) === letters(written));

export const securityTypeOf = (written: unknown): SecurityType | undefined =>
  findKnownValue(Object.values(SecurityType), written);
/** The quantity of a bond is its nominal value, and its price is a percentage of that. */
export const isBond = (type: string | null | undefined): boolean => securityTypeOf(type) === SecurityType.Bond;

export interface TradedSecurity {
  id: Given;
  name: string;
  isin: string;
  /** A `SecurityType`, as the bank writes it. */
  type: string;
  /** The quantity of a bond must be a multiple of this. */
  nominalFold?: number;
}

/** Identifies an account in an order. Send it back unchanged, with all its fields. */
export interface OrderAccountIdentifier {
  publicId: Given;
  [field: string]: unknown;
}

/** A cash account that pays for a purchase or receives the money of a sale. */
export interface TradingAccount {
  accountIdentifier: OrderAccountIdentifier;
  accountName: string;
  accountOwnerName?: string;
  accountOwnerRef?: number;
  accountBalance: Amount;
  accountAvailableBalance?: Amount;
  defaultSelected?: boolean;
  /** The value of one unit of the security's currency, in the account's currency. */
  exchangeRate?: number;
}

export interface TradingCustodyAccount extends Omit<TradingAccount, 'accountAvailableBalance'> {
  portfolioInCustomerChosenCurrency: Amount;
  /** The quantity of the security that can be sold from this custody account. */
  disposableQuantity?: number;
  settlementAccountIdentifier?: OrderAccountIdentifier;
  accounts: TradingAccount[];
}

export interface TradeTypeEntry {
  price?: Amount;
  /** When the price was quoted. */
  priceAt?: GatewayDate;
}

export interface LimitTradeEntry extends TradeTypeEntry {
  /** The highest and lowest price that the exchange accepts. */
  top?: Amount;
  bottom?: Amount;
  /** A `PriceType`, as the bank writes it. */
  priceType?: string;
  /** The last day on which the order can be valid. */
  lastValidDate?: GatewayDate;
  /** Days on which the exchange is closed. */
  disabledDates?: GatewayDate[];
}

/** The order types that the customer can choose now. Missing ones are not offered. */
export interface TradeTypes {
  immediate?: TradeTypeEntry;
  market?: TradeTypeEntry;
  limit?: LimitTradeEntry;
  stockExchange?: LimitTradeEntry;
  exchangeName: string;
  /** A country code. */
  exchangeCountry: string;
  marketOpen?: boolean;
  marketOpeningTime?: GatewayDate;
  marketOpeningToday?: boolean;
}

export interface MarketDepthLevel {
  quantity: number;
  price: Amount;
}

/** The best prices of an order book, for buyers and sellers. */
export interface MarketDepth {
  /** Missing if the bank doesn't send them. */
  bids?: MarketDepthLevel[];
  asks?: MarketDepthLevel[];
  /** The price of access to the market depth. */
  fee?: Amount;
  /** The customer must accept the agreement on market depth before he can see the prices. */
  agreementRequired?: boolean;
}

export interface TradingSetup {
  securityDetails: TradedSecurity;
  tradeTypes?: TradeTypes;
  custodyAccounts: TradingCustodyAccount[];
  /** For bonds, the price per unit of nominal value. */
  securityPrice?: Amount;
  /** A `PriceType`, as the bank writes it. */
  priceType?: string;
  minQuantity?: number;
  bankOffersStockExchange?: boolean;
  marketDepth?: MarketDepth;
}

export interface TradingSetupResponse {
  data: TradingSetup;
  /** The customer must close this message before the order screen continues. */
  message?: string | null;
  showAcceptTradingAgreement?: boolean;
}

/** What an open order can be changed to. The order's present values are not included. */
export interface EditTradeSetup {
  securityId: Given;
  securityName: string;
  isin: string;
  /** A `SecurityType`, as the bank writes it. */
  securityType: string;
  buySell: TradeFlowType;
  nominalFold?: number;
  disposableQuantity?: number;
  marketOpen?: boolean;
  exchangeCountry: string;
  exchangeName: string;
  /** Only for orders on the exchange. Others can't be changed. */
  stockExchange?: LimitTradeEntry;
  marketDepth?: MarketDepth;
  accountName: string;
  accountOwnerName?: string;
  accountValue: Amount;
  accountIdentifier: OrderAccountIdentifier;
  settlementAccountIdentifier: OrderAccountIdentifier;
  settlementAccountName: string;
  settlementAccountOwnerName?: string;
  settlementAccountBalance: Amount;
  settlementAccountAvailableBalance?: Amount;
}

export interface CostsInput {
  securityId: string;
  /** Public ids. */
  account: string;
  custodyAccount: string;
  tradeType?: TradeType;
  buySell?: TradeFlowType;
  /** An empty text if the order has no price. */
  price: string;
  quantity: number;
}

export interface CostItem {
  title: string;
  value: Amount;
  percentage?: number;
}

export interface CostSubCategory {
  title: string;
  hasFootnotes?: boolean;
  costs?: CostItem[];
}

export interface CostCategory {
  title: string;
  description?: string;
  subCategories?: CostSubCategory[];
  footnotes?: string[];
  value: Amount;
  /** A percentage of the market value. */
  percentage?: number;
}

export interface AnnualRate {
  title: string;
  percentage: number;
}

/** The costs of a trade, at once and over the years. */
export interface TradeCosts {
  orderDetails: {
    marketValue: Amount;
    /** The total that the customer pays or receives. */
    netValue?: Amount;
    buySell?: TradeFlowType;
    quantity?: number;
    inquiryTime?: GatewayDate;
    [further: string]: unknown;
  };
  firstYearCosts?: CostItem;
  serviceCosts?: CostItem;
  productCosts?: CostItem;
  commissionCosts?: CostItem;
  /** The detailed costs, in the order in which they are shown. */
  costCategories?: CostCategory[];
  overTimeCosts?: {
    costs?: CostItem[];
    averageAnnualPercentageRate?: AnnualRate;
    disclaimerText: string;
  };
}

/** An order that the gateway checks and prepares for the signature. */
export interface TradeRequest {
  buySell: TradeFlowType;
  securityId: Given;
  securityName: string;
  isin: string;
  /** Unchanged from `TradedSecurity`. */
  securityType: string;
  quantity: number;
  minQuantity?: number | null;
  custodyAccount: OrderAccountIdentifier;
  custodyAccountName: string;
  account: OrderAccountIdentifier;
  accountName: string;
  price: string;
  /** In milliseconds. */
  limitOrderDate?: number;
  orderType: TradeType;
  stockExchangeType?: StockExchangeType;
  /** Unchanged from `TradingSetup`. */
  priceType?: string | null;
  tradeCostAmount?: Amount;
  /** The open order to change. Without it, this is a new order. */
  orderId?: Given;
}

export interface PrepareTradeRequest {
  trade: TradeRequest;
  newPriceAccepted: boolean;
}

/** The bank's answer to an accepted order: what the customer has to sign. */
export interface OrderAnswer {
  contractId: string;
  signId: string;
}

export interface TradeRejectionMessage {
  text: string;
  priceChanged?: boolean;
  oldPrice?: Amount;
  price?: Amount;
}

/** The bank's reasons against an order. If they are only warnings, the customer can accept them and continue. */
export interface TradeRejection {
  severity: 'WARN' | 'ERROR';
  messages: TradeRejectionMessage[];
}

export function isTradeRejection(error: unknown): error is TradeRejection {
  const { severity, messages } = (error ?? {}) as Partial<TradeRejection>;
  return typeof severity === 'string' && Array.isArray(messages);
}

export type TradingInitiatedStep = 'VALIDATE' | 'PREPARE' | 'EXECUTE';
