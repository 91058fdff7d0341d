import type { DawaAddress } from '../../homes/contract';

/** The address register. The customer owns all these homes; `refusedAddress` belongs to somebody else. */
export const mockAddresses: readonly DawaAddress[] = [
  { id: '0a3f50b4-2737-32b8-e044-0003ba298018', address: 'Solsortevej 14, 8230 Åbyhøj' },
  { id: '0a3f50b4-2738-32b8-e044-0003ba298018', address: 'Solsortevej 16, 8230 Åbyhøj' },
  { id: '0a3f50b4-2739-32b8-e044-0003ba298018', address: 'Solbakken 3, 4300 Holbæk' },
  { id: '0a3f50b4-2740-32b8-e044-0003ba298018', address: 'Strandgade 27, 2. tv, 1401 København K' },
];
export const refusedAddress: DawaAddress = {
  id: '0a3f50b4-2741-32b8-e044-0003ba298018',
  address: 'Slotspladsen 1, 1218 København K',
};
