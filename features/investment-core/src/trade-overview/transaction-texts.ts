import { isBond, SecurityType, securityTypeOf } from '../contract';
import type { HistoricTransaction } from '../gateway';

const QUANTITIES = {
  BUY: {
    nom: 'trade-overview.historic-transactions.transaction-details.quantity.buy.nom',
    pcs: 'trade-overview.historic-transactions.transaction-details.quantity.buy.pcs',
  },
  SELL: {
    nom: 'trade-overview.historic-transactions.transaction-details.quantity.sell.nom',
    pcs: 'trade-overview.historic-transactions.transaction-details.quantity.sell.pcs',
  },
};

/** The key of the text that tells how much was bought or sold; it takes the parameter `count`. */
export function quantityKeyOf({ buySell, securityType }: HistoricTransaction): string {
  return QUANTITIES[buySell][isBond(securityType) ? 'nom' : 'pcs'];
}

/** A share always has one, if only 0. */
export const hasPrice = ({ quote, securityType }: HistoricTransaction): boolean =>
  !!quote || securityTypeOf(securityType) === SecurityType.Share;
