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
  TRADED: { nom: 'investment.trading.receipt.nom', pcs: 'investment.trading.receipt.pcs' },
};

/** The key of the text that tells how much was bought or sold, if anybody knows; it takes the parameter `count`. */
export function quantityKeyOf({ buySell, quantity, securityType }: HistoricTransaction): string {
  return quantity === undefined ? '' : QUANTITIES[buySell ?? 'TRADED'][isBond(securityType) ? 'nom' : 'pcs'];
}

/** A share always has one, if only 0. */
export const hasPrice = ({ quote, securityType }: HistoricTransaction): boolean =>
  !!quote || securityTypeOf(securityType) === SecurityType.Share;
