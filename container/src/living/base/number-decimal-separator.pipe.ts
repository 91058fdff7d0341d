import { formatNumber } from '@angular/common';
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** Formats a whole number with thousands separators and without a currency. */
@Pipe({ name: 'numberDecimalSeparator' })
export class NumberDecimalSeparatorPipe implements PipeTransform {
  private readonly translate = inject(TranslateService);

  transform(value: number): string {
    return formatNumber(value, this.translate.getCurrentLang()?.toLowerCase() || 'da', '1.0-0');
  }
}
