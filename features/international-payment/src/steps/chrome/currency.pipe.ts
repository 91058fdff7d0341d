/*
 * Formats an amount for templates through `AmountService`. The code is passed on as given, and a
 * third argument replaces the default way of naming the currency.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { type AmountOptions, AmountService } from '@tx-q7700/corvelle-sdk';

/** Formats an amount. By default, only foreign currencies are named. */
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
