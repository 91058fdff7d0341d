export interface AccountNumbers {
  readonly regNo: string;
  readonly accountNo: string;
}

const REG_NO = 4;
const LONGEST = 14;

/**
 * The two numbers of an account, which are mostly copied as one: "7065 0001035364". Nothing when the text is none, or has
 * no more digits than the one number that stands in the field.
 */
export function splitAccountNumber(text: string, mostInField: number): AccountNumbers | null {
  const digits = text.replace(/[\s.-]/g, '');
  if (!/^\d+$/.test(digits) || digits.length <= Math.max(mostInField, REG_NO + 1) || digits.length > LONGEST)
    return null;
  return { regNo: digits.slice(0, REG_NO), accountNo: digits.slice(REG_NO) };
}
