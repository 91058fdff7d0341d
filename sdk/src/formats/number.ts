import { formatNumber } from '@angular/common';
import { inject, Injectable, LOCALE_ID, Pipe, type PipeTransform } from '@angular/core';

export interface PercentageOptions {
  /** Puts "+" before what is above 0, as gains and changes have it. */
  signed?: boolean;
  decimals?: number;
}

/** Writes a true minus sign: a hyphen is read, and read aloud, as a dash. */
export const withMinus = (number: string) => number.replace('-', '−');

/** Whether there is a number to show: it is not missing, and no outcome of a division by zero. */
export const isKnown = (value: unknown): value is number => Number.isFinite(value);

/** Shows numbers in the customer's language. */
@Injectable({ providedIn: 'root' })
export class FormatNumberService {
  private readonly locale = inject(LOCALE_ID);

  /** A number as text, by default with two decimals; one that isn't known is empty. */
  formatNumber(value: number | null | undefined, digits?: string): string {
    return isKnown(value) ? withMinus(formatNumber(value, this.locale, digits || '1.2-2')) : '';
  }

  /** Does what `formatNumber` does, with "+" before what is above 0. */
  formatSigned(value: number | null | undefined, digits?: string): string {
    const text = this.formatNumber(value, digits);
    return /[1-9]/.test(text) && !text.startsWith('−') ? `+${text}` : text;
  }

  /** A value in percent, "12,50%"; what rounds to nothing is "0%". */
  formatPercentage(value: number | null | undefined, { signed, decimals = 2 }: PercentageOptions = {}): string {
    if (!isKnown(value)) return '';
    const digits = Math.abs(value) < 0.005 ? '1.0-0' : `1.${decimals}-${decimals}`;
    return `${signed ? this.formatSigned(value, digits) : this.formatNumber(value, digits)}%`;
  }

  /** Large numbers in millions, "1,23 mio.", others by their digits, by default in whole numbers. */
  formatMillions(value: number | null | undefined, digits = '1.0-0', suffix = 'mio.'): string {
    if (!isKnown(value)) return '';
    // From this number on, rounding to whole ones would give a million.
    if (Math.abs(value) < 999999.5) return this.formatNumber(value, digits);
    return `${this.formatNumber(value / 1e6)} ${suffix}`;
  }
}

/** Writes a number by `FormatNumberService.formatNumber`. */
@Pipe({ name: 'formatNumber' })
export class FormatNumberPipe implements PipeTransform {
  private readonly service = inject(FormatNumberService);

  transform(value: number | null | undefined, digits?: string): string {
    return this.service.formatNumber(value, digits);
  }
}
