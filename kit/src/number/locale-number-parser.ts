import { inject, Injectable, LOCALE_ID } from '@angular/core';
import { RoundingMode } from './rounding-mode';

/** Reads and writes numbers with the separators of the application's language. */
@Injectable({ providedIn: 'root' })
export class LocaleNumberParser {
  private readonly locale = inject(LOCALE_ID);
  readonly decimalChar = this.locale.startsWith('da') ? ',' : '\\.';
  readonly groupingChar = this.locale.startsWith('da') ? '\\.' : ',';

  parseFromString(text: string, decimals?: number, mode = RoundingMode.RoundHalfUp): number | null {
    const number = parseFloat(
      text.trim().replace(new RegExp(this.groupingChar, 'g'), '').replace(new RegExp(this.decimalChar), '.'),
    );
    return decimals ? this.round(number, decimals, mode) : number;
  }

  formatAsString(value: number | null | undefined, digits: number | { min?: number; max?: number } = 2): string {
    const { min, max } = typeof digits === 'number' ? { min: digits, max: digits } : digits;
    return value?.toLocaleString(this.locale, { minimumFractionDigits: min, maximumFractionDigits: max }) ?? '';
  }

  round(value: number, decimals: number, mode = RoundingMode.RoundHalfUp): number {
    const moved = Number(`${value}e${decimals}`);
    const whole = {
      [RoundingMode.Floor]: Math.floor(moved),
      [RoundingMode.Ceil]: Math.ceil(moved),
      [RoundingMode.RoundHalfUp]: Math.round(moved),
      [RoundingMode.RoundHalfDown]: -Math.round(-moved),
    }[mode];
    return Number(`${whole}e${-decimals}`);
  }
}
