import { inject, Pipe, type PipeTransform } from '@angular/core';
import { type AmountOptions, AmountService } from '@tx-q7700/corvelle-sdk';

/** An amount of an account; foreign money has its unit. */
@Pipe({ name: 'currency' })
export class CurrencyPipe implements PipeTransform {
  private readonly amounts = inject(AmountService);

  transform(
    amount: number,
    currencyCode: string,
    showCurrencyCode: AmountOptions['showCurrencyCode'] = 'showForeignCurrency',
  ): string {
    return this.amounts.formatAmount({ amount, currencyCode }, { showCurrencyCode });
  }
}
