import { SecurityType } from '../contract';
import type { HistoricTransaction } from '../gateway';

export const TRANSACTION_DETAILS = 'trade-overview.historic-transactions.transaction-details';

/** Of the text that tells how much was bought or sold; it takes the parameter `count`. */
export function quantityKeyOf({ buySell, securityType }: HistoricTransaction): string {
  const unit = securityType === SecurityType.Bond ? 'nom' : 'pcs';
  return `trade-overview.historic-transactions.transaction-details.quantity.${buySell.toLowerCase()}.${unit}`;
}

/** A share always has one, if only 0. */
export const hasPrice = ({ quote, securityType }: HistoricTransaction): boolean =>
  !!quote || securityType === SecurityType.Share;
