import { type Amount, amount, type Given, given, id, list, maybe, record, text, yesOrNo } from '@tx-q7700/corvelle-sdk';
import type { AccountIdentifier, GatewayDate, TradeCosts, TradeFlowType } from '../contract';
import { day, required } from '../gateway/data/answers';

// The search for the costs that the customer was shown before earlier orders.

export interface CostAccountOwner {
  /** Sent back to the bank unchanged. */
  id: Given;
  name: string;
}

/** The options of the search. */
export interface CostInquiriesSetup {
  accountOwners: CostAccountOwner[];
  minDate: GatewayDate;
  endDate: GatewayDate;
}

/** Times are in milliseconds, and the period includes its end. The first page is 0. */
export interface CostInquiriesCriteria {
  /** Missing if the bank sends no owners. */
  accountOwnerId?: Given;
  periodStart: number;
  periodEnd: number;
  page: number;
}

export interface CostInquiry {
  inquiryId: string;
  assetName: string;
  inquiryTime?: GatewayDate;
  marketValue: Amount;
  buySell?: TradeFlowType;
}

export interface CostInquiriesAnswer {
  results: CostInquiry[];
  hasAdditionalResults?: boolean;
}

export const inquiriesSetup = record<CostInquiriesSetup>({
  accountOwners: required(list(record<CostAccountOwner>({ id: given, name: text }))),
  minDate: day,
  endDate: day,
});
export const inquiries = record<CostInquiriesAnswer>({
  results: required(list(record<CostInquiry>({ inquiryId: id, inquiryTime: maybe(day), marketValue: amount }))),
  hasAdditionalResults: maybe(yesOrNo),
});

/** The order for which the costs were calculated. */
export type HistoricOrderDetails = TradeCosts['orderDetails'] & {
  assetName?: string;
  isin?: string;
  custodyAccount?: AccountIdentifier;
  account?: AccountIdentifier;
  price?: Amount;
};
