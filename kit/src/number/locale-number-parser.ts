import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { RoundingMode } from './rounding-mode';

/** Reads and writes numbers with the separators of the application's language. */
@Injectable({ providedIn: 'root' })
export class LocaleNumberParser {
  private readonly locale = inject(LOCALE_ID);
  /** Both as they stand in a pattern. */
  readonly decimalChar = this.locale.startsWith('da') ? ',' : '\\.';
  readonly groupingChar = this.locale.startsWith('da') ? '\\.' : ',';

  /** The number in the text; null when it holds anything that belongs to no number. */
  parseFromString(text: string, decimals?: number, mode = RoundingMode.RoundHalfUp): number | null {
    const trimmed = text.trim();
    if (new RegExp(`[^\\d${this.decimalChar}${this.groupingChar}-]`).test(trimmed)) return null;
    const plain = trimmed
      .replace(new RegExp(`[^\\d${this.decimalChar}-]`, 'g'), '')
      .replace(new RegExp(this.decimalChar), '.');
    const number = parseFloat(plain);
    return decimals ? this.round(number, decimals, mode) : number;
  }

  formatAsString(value: number | null | undefined, digits: number | { min?: number; max?: number } = 2): string {
    const { min, max } = typeof digits === 'number' ? { min: digits, max: digits } : digits;
    return value?.toLocaleString(this.locale, { minimumFractionDigits: min, maximumFractionDigits: max }) ?? '';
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
