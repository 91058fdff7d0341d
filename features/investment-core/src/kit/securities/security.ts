import type { Amount } from '@tx-q7700/corvelle-sdk';
import type { AccountIdentifier } from '../../contract';

/** A security with its price, as in lists of those that can be bought. */
export interface ListedSecurity {
  id: string;
  name: string;
  quote?: Amount | null;
  quoteTimestamp?: number;
  deltaQuotePercent?: number | null;
}

/** A security that the customer holds. */
export interface HeldSecurity extends ListedSecurity {
  /** A `SecurityType` as the bank writes it. */
  type: string;
  marketValue?: Amount | null;
  /** Pieces; of a bond its nominal value. */
  amount?: number | null;
  returnSinceBought?: Amount | null;
  returnThisYear?: Amount | null;
  deltaQuotePoint?: number | null;
}

/** What one custody account, or all of them, hold of a security. */
export interface SecurityHolding {
  marketValue?: Amount | null;
  quantity?: number | null;
  returnSinceBought?: Amount | null;
}

/** A security in a row: as a holding, or with all that its page tells. */
export interface RowSecurity extends Omit<HeldSecurity, 'quote'> {
  /** A number alone is in the currency of `currencyCode`. */
  quote?: Amount | number | null;
  currencyCode?: string;
  /** The number of custody accounts that hold the security. */
  accumulatedAmount?: number;
  hasTrades?: boolean;
  trades?: readonly unknown[];
  securityHoldings?: SecurityHolding & {
    byCustodyAccount: readonly (SecurityHolding & { accountNumber: AccountIdentifier })[];
  };
}
