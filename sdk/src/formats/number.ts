import { formatNumber } from '@angular/common';
import { inject, Injectable, LOCALE_ID, Pipe, type PipeTransform } from '@angular/core';

/** Shows numbers in the customer's language. */
@Injectable({ providedIn: 'root' })
export class FormatNumberService {
  private readonly locale = inject(LOCALE_ID);

  /** A number as text, by default with two decimals; a missing one is empty. */
  formatNumber(value: number | null | undefined, digits?: string): string {
    return value === null || value === undefined ? '' : formatNumber(value, this.locale, digits || '1.2-2');
  }
}

/** As `FormatNumberService.formatNumber`. */
@Pipe({ name: 'formatNumber' })
export class FormatNumberPipe implements PipeTransform {
  private readonly service = inject(FormatNumberService);

  transform(value: number | null | undefined, digits?: string): string {
    return this.service.formatNumber(value, digits);
  }
}
