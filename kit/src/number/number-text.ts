/** The separators of a language. */
export interface NumberSigns {
  readonly decimal: string;
  readonly grouping: string;
}

/** The digits of a number, also while it is being typed. `fraction` is null if there is no decimal separator. */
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
 * Parses a number that is complete or still being typed; null if it isn't a number. All number fields use it. A
 * separator that can't separate thousands at its position is the decimal separator in any language: "10.50" is never
 * 1050.
 */
export function readNumberText(text: string, { decimal, grouping }: NumberSigns): NumberText | null {
  const [, sign, number] = /^([-−+]?)([\d.,]*)$/.exec(text) ?? [];
  if (number === undefined) return null;
  const give = (whole: string, fraction: string | null = null) => ({
    isNegative: sign === '-' || sign === MINUS,
    whole: digitsOf(whole).replace(/^0+(?=\d)/, ''),
    fraction,
  });
  // "1,234,567" can't be a decimal number, so it is accepted in Danish, too. "1,234" could be one.
  if (/^\d*$/.test(number) || isGrouped(number, grouping) || isGrouped(number, decimal, 2)) return give(number);
  const at = Math.max(number.lastIndexOf('.'), number.lastIndexOf(','));
  const whole = number.slice(0, at);
  const isWhole =
    /^\d*$/.test(whole) || isGrouped(whole, grouping) || (number[at] === grouping && isGrouped(whole, decimal));
  return isWhole ? give(whole, number.slice(at + 1)) : null;
}

/** Whether more digits can turn the text into a number with thousands separators, in Danish or in English. */
export const mayBecomeNumber = (text: string, { decimal, grouping }: NumberSigns) =>
  [decimal, grouping].some((sign) => new RegExp(`^[-−+]?[1-9]\\d{0,2}(\\${sign}\\d{3})*\\${sign}\\d{0,3}$`).test(text));

/**
 * Whether the text may be thousands in the other language, such as "12.000". Its zeros must not be removed, but those
 * of "0.500" or "12.0000" may be.
 */
export const mayBeThousands = (text: string) => /^[-−+]?[1-9]\d{0,2}[.,]\d{3}$/.test(text);

/** Formats the number with the language's separators and keeps all its digits. */
export function writeNumberText({ isNegative, whole, fraction }: NumberText, signs: NumberSigns): string {
  const digits = whole || (fraction === null ? '' : '0');
  const grouped = digits.replace(/\B(?=(\d{3})+$)/g, signs.grouping);
  return `${isNegative ? MINUS : ''}${grouped}${fraction === null ? '' : signs.decimal + fraction}`;
}

export const numberOf = ({ isNegative, whole, fraction }: NumberText) =>
  Number(`${isNegative ? '-' : ''}${whole || 0}.${fraction || 0}`);

/**
 * A currency after a number, such as "kr." or "€". Excludes abbreviations like "mia." (billion), which change the
 * value.
 */
const CURRENCY_BEHIND = /([\d.,\s])(?!(?:m|mio|mia|mrd|bn|k|t)\b)[\p{L}\p{Sc}]{1,3}\.?$/iu;

/**
 * Prepares a copied number for parsing: removes spaces between thousands, the currency, and the ",-" of a price tag.
 * Writes millions out, because the app itself shortens them to "1,98 mio."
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

/** The number of decimals of a currency code such as "DKK", at most 2. Returns 2 if it isn't a code, such as "kr." */
export function currencyDecimals(currency: string | null | undefined): number {
  if (!/^[a-z]{3}$/i.test(currency ?? '')) return 2;
  const format = new Intl.NumberFormat('en', { style: 'currency', currency: currency! });
  return Math.min(format.resolvedOptions().maximumFractionDigits ?? 2, 2);
}

const digitsOf = (text: string) => text.replace(/\D/g, '');

function isGrouped(text: string, sign: string, fewest = 1): boolean {
  return new RegExp(`^[1-9]\\d{0,2}(\\${sign}\\d{3}){${fewest},}$`).test(text);
}
