import type { Amount, Given } from '@tx-q7700/corvelle-sdk';
import type { GatewayDate, TradeFlowType } from '../../contract';
import type { InvestmentAccountNumber } from './accounts';

/** An open order; its texts come ready to be shown. */
export interface OngoingTrade {
  /** Empty for one that can't be changed from here; a change gives it back as it came. */
  id: Given;
  securityId: string;
  securityName: string;
  /** The public id of the one that it is placed in. */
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

/** What the history of trades can be asked for. */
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
  /** Names the trade, and its receipt. */
  tradeOrderNo: string;
  name: string;
  isin: string;
  securityId: string;
  /** A `SecurityType` as the bank writes it. */
  securityType: string;
  buySell?: TradeFlowType;
  /** Pieces; of a bond its nominal value. */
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
