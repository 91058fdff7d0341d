import type { Amount, Given } from '@tx-q7700/corvelle-sdk';
import type { GatewayDate } from './amounts';

export type TradeFlowType = 'BUY' | 'SELL';
export type TradeType = 'IMMEDIATE' | 'MARKET' | 'LIMIT' | 'STOCK_EXCHANGE';

export enum StockExchangeType {
  Standard = 'STANDARD',
  /** What can be traded at once is traded, the rest is dropped. */
  FillAndKill = 'FILL_AND_KILL',
  /** The bank trades all of it at once, or nothing. */
  FillOrKill = 'FILL_OR_KILL',
}

/** Which price the exchange quotes. */
export enum PriceType {
  Latest = 'LATEST',
  Market = 'MARKET',
  Offer = 'OFFER',
  Bid = 'BID',
}

/** The app's own names; the bank writes them in any letter case, and wants them back as they came. */
export enum SecurityType {
  Share = 'SHARE',
  Bond = 'BOND',
  Fund = 'FUND',
}

const letters = (text: unknown) => (typeof text === 'string' ? text.toLowerCase().replace(/[^a-z]/g, '') : undefined);
/** Which of those the bank means, whether it writes "FILL_AND_KILL" or "FillAndKill". */
export const meant = <T extends string>(known: readonly T[], written: unknown): T | undefined =>
  known.find((each) => letters(each) === letters(written));

export const securityTypeOf = (written: unknown): SecurityType | undefined =>
  meant(Object.values(SecurityType), written);
/** A bond's quantity counts in nominal value, so its price is one of a hundred. */
export const isBond = (type: string | null | undefined): boolean => securityTypeOf(type) === SecurityType.Bond;

export interface TradedSecurity {
  id: Given;
  name: string;
  isin: string;
  /** A `SecurityType` as the bank writes it. */
  type: string;
  /** The step of a bond's quantity. */
  nominalFold?: number;
}

/** Names an account to the gateway, which wants it back in an order whole and exactly as it came. */
export interface OrderAccountIdentifier {
  publicId: Given;
  [field: string]: unknown;
}

/** A cash account that pays for a purchase or receives what a sale brings. */
export interface TradingAccount {
  accountIdentifier: OrderAccountIdentifier;
  accountName: string;
  accountOwnerName?: string;
  accountOwnerRef?: number;
  accountBalance: Amount;
  accountAvailableBalance?: Amount;
  defaultSelected?: boolean;
  /** What one of the security's currency is worth in that of the account. */
  exchangeRate?: number;
}

export interface TradingCustodyAccount extends Omit<TradingAccount, 'accountAvailableBalance'> {
  portfolioInCustomerChosenCurrency: Amount;
  /** How much of the security can be sold from it. */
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
  /** The range of prices that the exchange takes. */
  top?: Amount;
  bottom?: Amount;
  /** A `PriceType` as the bank writes it. */
  priceType?: string;
  /** The last day that the order can stand. */
  lastValidDate?: GatewayDate;
  /** Days on which the exchange is closed. */
  disabledDates?: GatewayDate[];
}

/** The ways in which the security can be traded now; one that is missing is not offered. */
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

/** The first layer of an order book. */
export interface MarketDepth {
  /** Missing when the bank doesn't tell them. */
  bids?: MarketDepthLevel[];
  asks?: MarketDepthLevel[];
  /** What the customer pays for seeing it. */
  fee?: Amount;
  /** The customer has to accept the agreement on market depth before he sees the levels. */
  agreementRequired?: boolean;
}

export interface TradingSetup {
  securityDetails: TradedSecurity;
  tradeTypes?: TradeTypes;
  custodyAccounts: TradingCustodyAccount[];
  /** Per unit of nominal value for bonds. */
  securityPrice?: Amount;
  /** A `PriceType` as the bank writes it. */
  priceType?: string;
  minQuantity?: number;
  bankOffersStockExchange?: boolean;
  marketDepth?: MarketDepth;
}

export interface TradingSetupResponse {
  data: TradingSetup;
  /** Shown before the order screen goes on. */
  message?: string | null;
  showAcceptTradingAgreement?: boolean;
}

/** What an open order can be changed to; what it stands at now isn't in here. */
export interface EditTradeSetup {
  securityId: Given;
  securityName: string;
  isin: string;
  /** A `SecurityType` as the bank writes it. */
  securityType: string;
  buySell: TradeFlowType;
  nominalFold?: number;
  disposableQuantity?: number;
  marketOpen?: boolean;
  exchangeCountry: string;
  exchangeName: string;
  /** Only for an order that stands on the exchange; others can't be changed. */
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
  /** Empty when there is none. */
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
  /** Of the market value. */
  percentage?: number;
}

export interface AnnualRate {
  title: string;
  percentage: number;
}

/** What a trade costs, now and over time. */
export interface TradeCosts {
  orderDetails: {
    marketValue: Amount;
    /** What is paid or received in all. */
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
  /** The blocks of the costs in detail, in the order that they are shown in. */
  costCategories?: CostCategory[];
  overTimeCosts?: {
    costs?: CostItem[];
    averageAnnualPercentageRate?: AnnualRate;
    disclaimerText: string;
  };
}

/** An order, as the gateway checks and prepares it. */
export interface TradeRequest {
  buySell: TradeFlowType;
  securityId: Given;
  securityName: string;
  isin: string;
  /** As it came with the security. */
  securityType: string;
  quantity: number;
  minQuantity?: number | null;
  custodyAccount: OrderAccountIdentifier;
  custodyAccountName: string;
  account: OrderAccountIdentifier;
  accountName: string;
  price: string;
  /** Milliseconds. */
  limitOrderDate?: number;
  orderType: TradeType;
  stockExchangeType?: StockExchangeType;
  /** As it came with the setup. */
  priceType?: string | null;
  tradeCostAmount?: Amount;
  /** The open order that this one changes; without it the gateway places a new one. */
  orderId?: Given;
}

export interface PrepareTradeRequest {
  trade: TradeRequest;
  newPriceAccepted: boolean;
}

/** An order that waits for the customer's signature. */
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

/** The bank's no to an order. The customer may accept warnings and go on. */
export interface TradeRejection {
  severity: 'WARN' | 'ERROR';
  messages: TradeRejectionMessage[];
}

export function isTradeRejection(error: unknown): error is TradeRejection {
  const { severity, messages } = (error ?? {}) as Partial<TradeRejection>;
  return typeof severity === 'string' && Array.isArray(messages);
}

export type TradingInitiatedStep = 'VALIDATE' | 'PREPARE' | 'EXECUTE';
