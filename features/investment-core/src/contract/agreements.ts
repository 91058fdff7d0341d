import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { GatewayDate } from './amounts';

export type AgreementType = 'TRADING' | 'REAL_TIME' | 'MARKET_DEPTH' | 'STOCK_EXCHANGE';

export interface Agreement {
  agreementType: AgreementType;
}

export interface AgreementSection {
  type: 'TITLE' | 'BODY_TEXT' | 'HEADER' | 'INNER_TABLE' | 'INNER_LIST';
  text?: string;
  /** The items of an "INNER_LIST". */
  items?: string[];
  /** The rows of an "INNER_TABLE". */
  rows?: string[][];
}

export interface AgreementDetails {
  agreementSigned: boolean;
  acceptedDate?: GatewayDate;
  unsubscribedDate?: GatewayDate;
  /** The customer may take his acceptance back. */
  deletable?: boolean;
  agreementText: AgreementSection[];
  showFee?: boolean;
  fee?: Amount;
  pricesLink?: string;
}
