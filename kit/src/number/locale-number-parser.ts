import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { MINUS, numberOf, numberSigns, readNumberText } from './number-text';
import { RoundingMode } from './rounding-mode';

/** Reads and writes numbers with the separators of the application's language, as all its fields do. */
@Injectable({ providedIn: 'root' })
export class LocaleNumberParser {
  private readonly locale = inject(LOCALE_ID);
  readonly signs = numberSigns(this.locale);
  /** The language's two separators, escaped for a regular expression. */
  readonly decimalChar = this.signs.decimal.replace('.', '\\.');
  readonly groupingChar = this.signs.grouping.replace('.', '\\.');

  /** The number in the text; null when the text is none, not-a-number when it is empty. */
  parseFromString(text: string, decimals?: number, mode = RoundingMode.RoundHalfUp): number | null {
    // A minus ends the number before it.
    const read = readNumberText(text.trim().replace(/(\d)[-−][\d.,−-]*$/, '$1'), this.signs);
    if (!read) return null;
    if (!read.whole && !read.fraction) return NaN;
    const number = numberOf(read);
    return decimals ? this.round(number, decimals, mode) : number;
  }

  formatAsString(value: number | null | undefined, digits: number | { min?: number; max?: number } = 2): string {
    const { min, max } = typeof digits === 'number' ? { min: digits, max: digits } : digits;
    const text = value?.toLocaleString(this.locale, { minimumFractionDigits: min, maximumFractionDigits: max }) ?? '';
    return text.replace('-', MINUS);
  }

  /** Rounds the decimal text of the number: 1.005 is 1.01, whatever lies behind it in binary. */
  round(value: number, decimals: number, mode = RoundingMode.RoundHalfUp): number {
    const moved = movePoint(value, decimals);
    const whole = {
      [RoundingMode.Floor]: Math.floor(moved),
      [RoundingMode.Ceil]: Math.ceil(moved),
      [RoundingMode.RoundHalfUp]: Math.round(moved),
      [RoundingMode.RoundHalfDown]: -Math.round(-moved),
    }[mode];
    return movePoint(whole, -decimals) + 0; // no minus before a zero
  }
}

function movePoint(value: number, places: number): number {
  const [digits, exponent = 0] = `${value}`.split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
}
