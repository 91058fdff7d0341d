import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { MINUS, numberOf, numberSigns, readNumberText } from './number-text';
import { RoundingMode } from './rounding-mode';

/** Parses and formats numbers with the separators of the app's language. */
@Injectable({ providedIn: 'root' })
export class LocaleNumberParser {
  private readonly locale = inject(LOCALE_ID);
  readonly signs = numberSigns(this.locale);
  /** The two separators, escaped for regular expressions. */
  readonly decimalChar = this.signs.decimal.replace('.', '\\.');
  readonly groupingChar = this.signs.grouping.replace('.', '\\.');

  /** Returns null if the text isn't a number, and NaN if it is empty. */
  parseFromString(text: string, decimals?: number, mode = RoundingMode.RoundHalfUp): number | null {
    // Ignores a minus after the number and everything behind it.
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

  /**
   * Rounds the decimal digits, not the binary value: 1.005 becomes 1.01, although its binary value is slightly lower.
   */
  round(value: number, decimals: number, mode = RoundingMode.RoundHalfUp): number {
    const moved = movePoint(value, decimals);
    const whole = {
      [RoundingMode.Floor]: Math.floor(moved),
      [RoundingMode.Ceil]: Math.ceil(moved),
      [RoundingMode.RoundHalfUp]: Math.round(moved),
      [RoundingMode.RoundHalfDown]: -Math.round(-moved),
    }[mode];
    return movePoint(whole, -decimals) + 0; // avoids -0
  }
}

function movePoint(value: number, places: number): number {
  const [digits, exponent = 0] = `${value}`.split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
}
