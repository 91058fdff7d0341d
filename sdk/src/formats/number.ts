import { formatNumber } from '@angular/common';
import { inject, Injectable, LOCALE_ID, Pipe, type PipeTransform } from '@angular/core';

export interface PercentageOptions {
  /** Puts "+" before positive numbers, for gains and changes. */
  signed?: boolean;
  decimals?: number;
}

/** Writes a real minus sign, because screen readers read a hyphen as a dash. */
export const withMinus = (number: string) => number.replace('-', '−');

/** Whether there is a number to show: it is not missing, and not the result of a division by zero. */
export const isKnown = (value: unknown): value is number => Number.isFinite(value);

/** Shows numbers in the customer's language. */
@Injectable({ providedIn: 'root' })
export class FormatNumberService {
  private readonly locale = inject(LOCALE_ID);

  /** Formats a number, by default with two decimals. An unknown number gives an empty text. */
  formatNumber(value: number | null | undefined, digits?: string): string {
    return isKnown(value) ? withMinus(formatNumber(value, this.locale, digits || '1.2-2')) : '';
  }

  /** Like `formatNumber`, with "+" before positive numbers. */
  formatSigned(value: number | null | undefined, digits?: string): string {
    const text = this.formatNumber(value, digits);
    return /[1-9]/.test(text) && !text.startsWith('−') ? `+${text}` : text;
  }

  /** Formats a percentage, "12,50%". If it rounds to zero, returns "0%". */
  formatPercentage(value: number | null | undefined, { signed, decimals = 2 }: PercentageOptions = {}): string {
    if (!isKnown(value)) return '';
    const digits = Math.abs(value) < 0.005 ? '1.0-0' : `1.${decimals}-${decimals}`;
    return `${signed ? this.formatSigned(value, digits) : this.formatNumber(value, digits)}%`;
  }

  /** Formats numbers from a million on as "1,23 mio.", and smaller ones in full, by default without decimals. */
  formatMillions(value: number | null | undefined, digits = '1.0-0', suffix = 'mio.'): string {
    if (!isKnown(value)) return '';
    // From this number on, rounding to a whole number would give a million.
    if (Math.abs(value) < 999999.5) return this.formatNumber(value, digits);
    return `${this.formatNumber(value / 1e6)} ${suffix}`;
  }
}

/** Formats a number with `FormatNumberService.formatNumber`. */
@Pipe({ name: 'formatNumber' })
export class FormatNumberPipe implements PipeTransform {
  private readonly service = inject(FormatNumberService);

  transform(value: number | null | undefined, digits?: string): string {
    return this.service.formatNumber(value, digits);
  }
}
