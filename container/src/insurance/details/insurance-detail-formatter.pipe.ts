import { inject, Pipe, type PipeTransform } from '@angular/core';
import { FormatNumberService } from '@tx-q7700/corvelle-sdk';
import { BancassuranceValueFormat, type InsuranceDetailField } from '../core/contract';

/** Returns a value of a policy with its prefix and suffix. The result may contain HTML. */
@Pipe({ name: 'insuranceDetailFormatter' })
export class InsuranceDetailFormatterPipe implements PipeTransform {
  private readonly numbers = inject(FormatNumberService);

  transform({ prefix, format, value, suffix }: InsuranceDetailField): string {
    const isNumber = format === BancassuranceValueFormat.NUMBER || format === BancassuranceValueFormat.MONETARY;
    // If the value can't be read as a number, it is returned unchanged.
    const number = isNumber && `${value ?? ''}`.trim() ? Number(value) : NaN;
    const text = Number.isFinite(number) ? this.numbers.formatNumber(number, '1.0-0') : value;
    return [prefix, text, suffix].filter(Boolean).join(' ');
  }
}
