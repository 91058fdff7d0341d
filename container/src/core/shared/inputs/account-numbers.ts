export interface AccountNumbers {
  readonly regNo: string;
  readonly accountNo: string;
}

const REG_NO = 4;
const LONGEST = 14;

/**
 * Splits a copied account such as "7065 0001035364" into its two numbers. Returns null if the text is no number, or may be
 * only the number that belongs in the field. "7065 123456" has both if `regNo` is empty or already 7065, else it is an
 * account number written in groups. So is "0001 035364", because no registration number begins with "000".
 */
export function splitAccountNumber(copied: string, mostInField: number, regNo: string): AccountNumbers | null {
  const text = copied.replace(/\p{Cf}/gu, ''); // invisible characters
  const digits = text.replace(/[\s.-]/g, '');
  if (!/^\d+$/.test(digits) || digits.length <= REG_NO + 1 || digits.length > LONGEST) return null;
  const numbers = { regNo: digits.slice(0, REG_NO), accountNo: digits.slice(REG_NO) };
  const isParted = /^\s*(?!000)\d{4}[\s.-]+\d+\s*$/.test(text) && ['', numbers.regNo].includes(regNo);
  return digits.length > mostInField || isParted ? numbers : null;
}
