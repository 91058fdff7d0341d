import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { GatewayDate } from './amounts';

/** The agreements that the app itself asks for. The customer may have others. */
export const AGREEMENT_TYPES = ['TRADING', 'REAL_TIME', 'MARKET_DEPTH', 'STOCK_EXCHANGE'] as const;
export type AgreementType = (typeof AGREEMENT_TYPES)[number];

export interface Agreement {
  /** An `AgreementType` or another one, in any letter case. */
  agreementType: string;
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
  /** True if the customer may end the agreement. */
  deletable?: boolean;
  agreementText: AgreementSection[];
  showFee?: boolean;
  fee?: Amount;
  pricesLink?: string;
}
