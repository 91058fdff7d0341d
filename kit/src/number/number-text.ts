/** How a language writes numbers. */
export interface NumberSigns {
  readonly decimal: string;
  readonly grouping: string;
}

/** A number, or the beginning of one, in its digits. Without a decimal sign `fraction` is null. */
export interface NumberText {
  readonly isNegative: boolean;
  readonly whole: string;
  readonly fraction: string | null;
}

export const MINUS = '−';

export function numberSigns(locale: string): NumberSigns {
  return locale.startsWith('da') ? { decimal: ',', grouping: '.' } : { decimal: '.', grouping: ',' };
}

/**
 * Reads what every field of the app takes for a number, be it whole or still being typed; null when it is none. A
 * separator that cannot part thousands where it stands is the decimal sign, whatever the language: "10.50" is never 1050.
 */
export function readNumberText(text: string, { decimal, grouping }: NumberSigns): NumberText | null {
  const [, sign, number] = /^([-−+]?)([\d.,]*)$/.exec(text) ?? [];
  if (number === undefined) return null;
  const give = (whole: string, fraction: string | null = null) => ({
    isNegative: sign === '-' || sign === MINUS,
    whole: digitsOf(whole).replace(/^0+(?=\d)/, ''),
    fraction,
  });
  // "1,234,567" has one meaning in Danish, too; "1,234" has not.
  if (/^\d*$/.test(number) || isGrouped(number, grouping) || isGrouped(number, decimal, 2)) return give(number);
  const at = Math.max(number.lastIndexOf('.'), number.lastIndexOf(','));
  const whole = number.slice(0, at);
  const isWhole =
    /^\d*$/.test(whole) || isGrouped(whole, grouping) || (number[at] === grouping && isGrouped(whole, decimal));
  return isWhole ? give(whole, number.slice(at + 1)) : null;
}

/** Whether the text can be the beginning of a number with its thousands parted, in this language or the other one. */
export const mayBecomeNumber = (text: string, { decimal, grouping }: NumberSigns) =>
  [decimal, grouping].some((sign) => new RegExp(`^[-−+]?[1-9]\\d{0,2}(\\${sign}\\d{3})*\\${sign}\\d{0,3}$`).test(text));

/** "12.000" may be thousands of the other language: its zeros are no surplus, as those of "0.500" or "12.0000" are. */
export const mayPartThousands = (text: string) => /^[-−+]?[1-9]\d{0,2}[.,]\d{3}$/.test(text);

/** Writes the number as the language does, with all digits that it has. */
export function writeNumberText({ isNegative, whole, fraction }: NumberText, signs: NumberSigns): string {
  const digits = whole || (fraction === null ? '' : '0');
  const grouped = digits.replace(/\B(?=(\d{3})+$)/g, signs.grouping);
  return `${isNegative ? MINUS : ''}${grouped}${fraction === null ? '' : signs.decimal + fraction}`;
}

export const numberOf = ({ isNegative, whole, fraction }: NumberText) =>
  Number(`${isNegative ? '-' : ''}${whole || 0}.${fraction || 0}`);

/**
 * A currency behind a number, in letters or as a sign. "mia." and the like are none: without them the number would be
 * another one.
 */
const CURRENCY_BEHIND = /([\d.,\s])(?!(?:m|mio|mia|mrd|bn|k|t)\b)[\p{L}\p{Sc}]{1,3}\.?$/iu;

/**
 * A number copied from elsewhere, without blanks between thousands, a currency, or the ",-" of a price tag, and with
 * millions written out, which the app itself shortens to "1,98 mio."
 */
export function plainNumber(text: string, signs: NumberSigns): string {
  const number = text
    .trim()
    .replace(/^[\p{L}\p{Sc}]{1,3}\.?\s*(?=[-−+\d.,])/u, '')
    .replace(CURRENCY_BEHIND, '$1')
    .replace(/,-$/, '')
    .trim()
    .replace(/(\d)\s(?=\d{3}(?!\d))/g, '$1');
  const [, millions = ''] = /^(\S+)\s*(?:mio\.?|m)$/i.exec(number) ?? [];
  const read = millions ? readNumberText(millions, signs) : null;
  const { fraction } = read ?? {};
  if (!read?.whole || (fraction?.length ?? 0) > 6) return number;
  return `${read.isNegative ? MINUS : ''}${read.whole}${(fraction ?? '').padEnd(6, '0')}`;
}

/** How many decimals amounts of a currency have, by its code; two where it is told otherwise, as in "kr." */
export function currencyDecimals(currency: string | null | undefined): number {
  if (!/^[a-z]{3}$/i.test(currency ?? '')) return 2;
  const format = new Intl.NumberFormat('en', { style: 'currency', currency: currency! });
  return Math.min(format.resolvedOptions().maximumFractionDigits ?? 2, 2);
}

const digitsOf = (text: string) => text.replace(/\D/g, '');

function isGrouped(text: string, sign: string, fewest = 1): boolean {
  return new RegExp(`^[1-9]\\d{0,2}(\\${sign}\\d{3}){${fewest},}$`).test(text);
}
