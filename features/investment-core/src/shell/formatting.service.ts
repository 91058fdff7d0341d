import { formatNumber } from '@angular/common';
import { inject, Injectable, LOCALE_ID } from '@angular/core';

type Value = number | null | undefined;

const MILLION = 1_000_000;

/** Quotes, amounts and percentages as texts; nothing for a missing value. */
@Injectable({ providedIn: 'root' })
export class FormattingService {
  private readonly locale = inject(LOCALE_ID);

  getFormattedQuote(value: Value): string | undefined {
    if (!this.isPresent(value)) return undefined;
    return this.format(value, value < 1 ? '1.3-3' : '1.2-2');
  }

  /** Large amounts in millions; small ones with up to four decimals, if any. */
  getFormattedAmount(value: Value, showDecimals = false): string | undefined {
    if (!this.isPresent(value)) return undefined;
    const size = Math.abs(value);
    if (showDecimals && size > 0 && size < 100) return this.format(value, '1.2-4');
    // From here on an amount without decimals would read as a million.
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

  /** Negative values bring their own sign. */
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
    // Nothing is left of the value, so it has no sign; others get the sign that amounts have all over the app.
    return /[1-9]/.test(text) ? text.replace('-', '−') : text.replace('-', '');
  }
}
