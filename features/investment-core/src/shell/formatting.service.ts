import { formatNumber } from '@angular/common';
import { inject, Injectable, LOCALE_ID } from '@angular/core';

type Value = number | null | undefined;

const MILLION = 1_000_000;

/** Formats quotes, amounts and percentages. Returns undefined for a missing value. */
@Injectable({ providedIn: 'root' })
export class FormattingService {
  private readonly locale = inject(LOCALE_ID);

  getFormattedQuote(value: Value): string | undefined {
    if (!this.isPresent(value)) return undefined;
    return this.format(value, value < 1 ? '1.3-3' : '1.2-2');
  }

  /**
   * Large amounts are written in millions, and amounts below 100 with up to four decimals if `showDecimals` is true.
   */
  getFormattedAmount(value: Value, showDecimals = false): string | undefined {
    if (!this.isPresent(value)) return undefined;
    const size = Math.abs(value);
    if (showDecimals && size > 0 && size < 100) return this.format(value, '1.2-4');
    // The limit is half a unit lower, because such amounts would be rounded up to 1,000,000.
    if (size >= MILLION - 0.5) return `${this.format(value / MILLION, '1.2-2')} mio.`;
    return this.format(value, showDecimals ? '1.2-2' : '1.0-0');
  }

  getFormattedAmountPrefixed(value: Value): string | undefined {
    return this.prefixed(value, this.getFormattedAmount(value));
  }

  getFormattedPercentage(value: Value, hideDecimals = false): string | undefined {
    if (!this.isPresent(value)) return undefined;
    return `${this.format(value, hideDecimals || Math.abs(value) < 0.005 ? '1.0-0' : '1.2-2')}%`;
  }

  getFormattedPercentagePrefixed(value: Value): string | undefined {
    return this.prefixed(value, this.getFormattedPercentage(value));
  }

  /** Returns "+" for positive values. Negative ones already have a minus sign. */
  getPrefix(value: Value): string {
    return this.isPresent(value) && value > 0 ? '+' : '';
  }

  isPresent(value: Value): value is number {
    return Number.isFinite(value);
  }

  private prefixed(value: Value, text: string | undefined): string | undefined {
    return text && this.getPrefix(value) + text;
  }

  private format(value: number, digits: string): string {
    const text = formatNumber(value, this.locale, digits);
    // A value that is rounded to 0 has no sign. Others get the same minus sign as amounts in the rest of the app.
    return /[1-9]/.test(text) ? text.replace('-', '−') : text.replace('-', '');
  }
}
