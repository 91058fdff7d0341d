import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { AccountIdentifier } from '../../contract';

/** A security with its price. */
export interface ListedSecurity {
  id: string;
  name: string;
  quote?: Amount | null;
  quoteTimestamp?: number;
  deltaQuotePercent?: number | null;
}

/** A security that the customer owns. */
export interface HeldSecurity extends ListedSecurity {
  /** A `SecurityType`, as the bank writes it. */
  type: string;
  marketValue?: Amount | null;
  /** The number of units, or the nominal value of a bond. */
  amount?: number | null;
  returnSinceBought?: Amount | null;
  returnThisYear?: Amount | null;
  deltaQuotePoint?: number | null;
}

/** The holding of a security in one custody account, or in all of them. */
export interface SecurityHolding {
  marketValue?: Amount | null;
  quantity?: number | null;
  returnSinceBought?: Amount | null;
}

/** A security for a row, either as a holding or with all details of its page. */
export interface RowSecurity extends Omit<HeldSecurity, 'quote'> {
  /** A number is an amount in `currencyCode`. */
  quote?: Amount | number | null;
  currencyCode?: string;
  /** The number of custody accounts that contain the security. */
  accumulatedAmount?: number;
  hasTrades?: boolean;
  trades?: readonly unknown[];
  securityHoldings?: SecurityHolding & {
    byCustodyAccount: readonly (SecurityHolding & { accountNumber: AccountIdentifier })[];
  };
}
