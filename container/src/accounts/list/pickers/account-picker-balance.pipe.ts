import { inject, Pipe, type PipeTransform } from '@angular/core';
import { AmountService } from '@tx-q7700/corvelle-sdk';

/** Formats an amount; the currency is shown only if it is a foreign one. */
@Pipe({ name: 'accountPickerBalance' })
export class AccountPickerBalancePipe implements PipeTransform {
  private readonly amounts = inject(AmountService);

  transform(amount: number, currencyCode: string): string {
    return this.amounts.formatAmount({ amount, currencyCode }, 'showForeignCurrency');
  }
}
