import { isBond } from '../../contract';

/** The unit of a quantity: nominal value for bonds, pieces for all other securities. */
export type QuantityUnit = 'nom' | 'pcs';

export const quantityUnitOf = (type: string | undefined): QuantityUnit | undefined =>
  type ? (isBond(type) ? 'nom' : 'pcs') : undefined;

export const QUANTITY_TEXTS: Readonly<Record<QuantityUnit, string>> = {
  nom: 'investment.securities.security-details.holding.nom',
  pcs: 'investment.securities.security-details.holding.pcs',
};
