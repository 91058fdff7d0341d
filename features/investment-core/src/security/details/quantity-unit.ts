import { isBond } from '../../contract';

/** What a quantity counts: the nominal value of a bond, pieces of all else. */
export type QuantityUnit = 'nom' | 'pcs';

export const quantityUnitOf = (type: string | undefined): QuantityUnit | undefined =>
  type ? (isBond(type) ? 'nom' : 'pcs') : undefined;

export const QUANTITY_TEXTS: Readonly<Record<QuantityUnit, string>> = {
  nom: 'investment.securities.security-details.holding.nom',
  pcs: 'investment.securities.security-details.holding.pcs',
};
