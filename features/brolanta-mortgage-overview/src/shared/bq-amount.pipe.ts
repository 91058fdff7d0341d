import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { type AmountArguments, AmountService } from '@tx-q7700/corvelle-sdk';
import type { PartnerAmount } from '../gateway/records';

/** Formats an amount of the partner like the SDK's amount pipe. Empty if the amount is missing. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'bqAmount' })
export class BqAmountPipe implements PipeTransform {
  private readonly amounts = inject(AmountService);

  transform(amount: PartnerAmount | null | undefined, ...options: AmountArguments): string {
    if (!amount) return '';
    return this.amounts.formatAmount({ amount: amount.value, currencyCode: amount.currency }, ...options);
  }
}
