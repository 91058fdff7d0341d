import { inject, Pipe, type PipeTransform } from '@angular/core';
import { AmountService } from '@tx-q7700/corvelle-sdk';

/** An amount of an account. */
@Pipe({ name: 'currency' })
export class CurrencyPipe implements PipeTransform {
  private readonly amounts = inject(AmountService);

  transform(amount: number, currencyCode: string): string {
    return this.amounts.formatAmount({ amount, currencyCode });
  }
}
