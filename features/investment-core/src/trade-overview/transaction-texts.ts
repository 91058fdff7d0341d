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

/** The translation key for the quantity of a trade, with the parameter `count`. Empty if the quantity is unknown. */
export function quantityKeyOf({ buySell, quantity, securityType }: HistoricTransaction): string {
  return quantity === undefined ? '' : QUANTITIES[buySell ?? 'TRADED'][isBond(securityType) ? 'nom' : 'pcs'];
}

/** True for every share: a missing price is shown as "–". */
export const hasPrice = ({ quote, securityType }: HistoricTransaction): boolean =>
  !!quote || securityTypeOf(securityType) === SecurityType.Share;
