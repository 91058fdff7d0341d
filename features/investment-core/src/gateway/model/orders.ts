import type { Amount, Given } from '@tx-q7700/corvelle-sdk';
import type { GatewayDate, TradeFlowType } from '../../contract';
import type { InvestmentAccountNumber } from './accounts';

/** An open order. Its texts are ready to be shown. */
export interface OngoingTrade {
  /** Empty if the order can't be changed in the app. Requests send it back unchanged. */
  id: Given;
  securityId: string;
  securityName: string;
  /** The public id of the order's custody account. */
  custodyAccount?: string;
  amountText: string;
  priceText: string | null;
  typeText: string;
  statusText: string;
  detailValues?: { key: string; values?: string[] }[];
  editable: boolean;
  deletable: boolean;
  isExecuting: boolean;
}

export interface HistoryCustodyAccount {
  name: string;
  ownerName: string;
  value: Amount;
  accountNumber: InvestmentAccountNumber;
}

/** The accounts and the dates that the history can be filtered by. */
export interface CustodyAccountsHistorySetup {
  custodyAccounts: HistoryCustodyAccount[];
  minDate: GatewayDate;
  endDate: GatewayDate;
}

export interface HistorySecurity {
  name: string;
  securityId: string;
}

export interface HistoricTransaction {
  /** Identifies the trade and its receipt. */
  tradeOrderNo: string;
  name: string;
  isin: string;
  securityId: string;
  /** A `SecurityType`, as the bank writes it. */
  securityType: string;
  buySell?: TradeFlowType;
  /** The number of units, or the nominal value of a bond. */
  quantity?: number;
  quote?: Amount | null;
  /** The day of the trade. */
  atDisposalDate?: GatewayDate;
  description?: string;
}

export interface HistoricTransactionsPage {
  transactions: HistoricTransaction[];
  hasNextPage?: boolean;
}

export interface TradeHistoryPeriod {
  from: Date;
  to: Date;
}

export enum HistoryExportFileType {
  excel = 'EXCEL',
  csv = 'CSV',
}
