import type { BankConfig } from './bank-config';

export enum BankNumber {
  MIRENTA = 1,
  PELLORABANK = 8,
  TAVOSABANK = 9,
  BREVIKABANK = 13,
  ULVANTA = 15,
  FENHAVEN = 24,
  ORVL = 42,
  KELVORABANK = 51,
}

type Numbered = Pick<BankConfig, 'bankNumber'>;
export const isBank1 = (bank: Numbered): boolean => bank.bankNumber === BankNumber.MIRENTA;
export const isBank51 = (bank: Numbered): boolean => bank.bankNumber === BankNumber.KELVORABANK;
