import type { Amount } from '@tx-q7700/corvelle-sdk';
import { type AccountIdentifier, isBond } from '../../contract';
import type { RowSecurity, SecurityHolding } from './security';

interface RowValues {
  quote?: Amount | null;
  quoteTimestamp?: number;
  marketValue?: Amount | null;
  /** Undefined if it is unknown. */
  quantity?: number;
  quantityKey: string;
  accumulated: number;
  /** Undefined if the bank should have sent it but hasn't. */
  returnSinceBought?: Amount | null;
  returnThisYear?: Amount | null;
  deltaQuotePoint?: number | null;
  hasTrades: boolean;
}

/**
 * The values that a row shows: those of the security itself, or else those of its holding in the given custody account.
 */
export function rowValuesOf(security: RowSecurity, context?: AccountIdentifier | null): RowValues {
  const holding = holdingOf(security, context);
  const { quote, currencyCode = '' } = security;
  const quantity = 'amount' in security ? security.amount : holding?.quantity;
  const hasQuantity = 'amount' in security || (holding !== undefined && 'quantity' in holding);
  // Without the type, the unit is unknown, so the quantity is left out.
  return {
    quote: typeof quote === 'number' ? { amount: quote, currencyCode } : quote,
    quoteTimestamp: security.quoteTimestamp,
    marketValue: 'marketValue' in security ? security.marketValue : holding?.marketValue,
    quantity: hasQuantity && security.type ? (quantity ?? 0) : undefined,
    quantityKey: isBond(security.type) ? 'investment.security-row.nom' : 'investment.security-row.pcs',
    accumulated: security.accumulatedAmount || 0,
    returnSinceBought:
      'returnSinceBought' in security ? (security.returnSinceBought ?? null) : holding?.returnSinceBought,
    returnThisYear: security.returnThisYear,
    deltaQuotePoint: security.deltaQuotePoint,
    hasTrades: security.hasTrades ?? !!security.trades?.length,
  };
}

function holdingOf({ securityHoldings }: RowSecurity, context?: AccountIdentifier | null): SecurityHolding | undefined {
  if (!context) return securityHoldings;
  return securityHoldings?.byCustodyAccount.find(({ accountNumber }) => accountNumber.publicId === context.publicId);
}
