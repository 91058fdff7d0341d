import { SecurityType } from '../../contract';

/** What a quantity counts: the nominal value of a bond, pieces of all else. A part of the keys of its texts. */
export type QuantityUnit = 'nom' | 'pcs';

export const quantityUnitOf = (type: SecurityType): QuantityUnit => (type === SecurityType.Bond ? 'nom' : 'pcs');
