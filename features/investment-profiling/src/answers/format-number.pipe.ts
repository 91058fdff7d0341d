import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { FormatNumberService } from '@tx-q7700/corvelle-sdk';

/**
 * Formats a number in the customer's language, optionally with its currency. Returns an empty text if the value isn't a
 * number.
 */
@Pipe({ name: 'formatNumber' })
export class FormatNumberPipe implements PipeTransform {
  private readonly numbers = inject(FormatNumberService);
  private readonly translate = inject(TranslateService);

  transform(value: unknown, showCurrency = false, { format = '1.0' }: { format?: string } = {}): string {
    const number = value === null || value === undefined || value === '' ? NaN : Number(value);
    if (!Number.isFinite(number)) return '';
    const text = this.numbers.formatNumber(number, /^\d*\.(\d+(-\d+)?)?$/.test(format) ? format : '1.0');
    return showCurrency ? `${text} ${this.translate.instant('currencyLabel')}` : text;
  }
}
