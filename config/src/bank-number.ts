/**
 * Lists the bank numbers; the two tests below compare `bankNumber` with 1 and 51 and ignore the
 * bank's id.
 */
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

interface Numbered {
  readonly bankNumber: BankNumber;
}

export const isBank1 = (bank: Numbered): boolean => bank.bankNumber === BankNumber.MIRENTA;
export const isBank51 = (bank: Numbered): boolean => bank.bankNumber === BankNumber.KELVORABANK;
