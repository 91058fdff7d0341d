import { type Amount, amount, type Given, given, id, list, maybe, record, text, yesOrNo } from '@tx-q7700/corvelle-sdk';
import type { AccountIdentifier, GatewayDate, TradeCosts, TradeFlowType } from '../contract';
import { day, required } from '../gateway/data/answers';

// Costs that the customer has been shown before an order.

export interface CostAccountOwner {
  /** The search gives it back as it came. */
  id: Given;
  name: string;
}

/** What can be searched for. */
export interface CostInquiriesSetup {
  accountOwners: CostAccountOwner[];
  minDate: GatewayDate;
  endDate: GatewayDate;
}

/** Milliseconds, both ends included; pages count from 0. */
export interface CostInquiriesCriteria {
  /** Missing where the bank names no owners. */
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

/** The order that the costs were calculated for. */
export type HistoricOrderDetails = TradeCosts['orderDetails'] & {
  assetName?: string;
  isin?: string;
  custodyAccount?: AccountIdentifier;
  account?: AccountIdentifier;
  price?: Amount;
};
