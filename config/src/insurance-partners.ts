import { BankNumber } from './bank-number';

/** The insurance partner of each bank that has one. */
export const insurancePartners: Readonly<Record<number, 'SOR_VANA' | 'TRYVENA' | undefined>> = {
  [BankNumber.MIRENTA]: 'SOR_VANA',
  [BankNumber.PELLORABANK]: 'TRYVENA',
  [BankNumber.TAVOSABANK]: 'TRYVENA',
  [BankNumber.BREVIKABANK]: 'TRYVENA',
  [BankNumber.ULVANTA]: 'TRYVENA',
  [BankNumber.FENHAVEN]: 'TRYVENA',
};
