import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { type AmountArguments, AmountService } from '@tx-q7700/corvelle-sdk';
import type { PartnerAmount } from '../gateway/records';

/** An amount of the partner as the SDK's pipe shows amounts; a missing one is empty. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'bqAmount' })
export class BqAmountPipe implements PipeTransform {
  private readonly amounts = inject(AmountService);

  transform(amount: PartnerAmount | null | undefined, ...options: AmountArguments): string {
    if (!amount) return '';
    return this.amounts.formatAmount({ amount: amount.value, currencyCode: amount.currency }, ...options);
  }
}
