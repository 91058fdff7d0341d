export interface AccountNumbers {
  readonly regNo: string;
  readonly accountNo: string;
}

const REG_NO = 4;
const LONGEST = 14;

/**
 * The two numbers of an account, which are mostly copied as one: "7065 0001035364". Nothing when the text is none, or may
 * be no more than the one number that goes into the field: "7065 123456" is both where `regNo`, as it was typed already,
 * is the same or empty, and else an account number that is written in groups.
 */
export function splitAccountNumber(text: string, mostInField: number, regNo: string): AccountNumbers | null {
  const digits = text.replace(/[\s.-]/g, '');
  if (!/^\d+$/.test(digits) || digits.length <= REG_NO + 1 || digits.length > LONGEST) return null;
  const numbers = { regNo: digits.slice(0, REG_NO), accountNo: digits.slice(REG_NO) };
  const isParted = /^\s*\d{4}[\s.-]+\d+\s*$/.test(text) && ['', numbers.regNo].includes(regNo);
  return digits.length > mostInField || isParted ? numbers : null;
}
