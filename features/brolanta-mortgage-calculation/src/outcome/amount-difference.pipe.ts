/*
 * Turns a signed amount into a translated comparison, returned as a stream that emits again when
 * the language changes.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Amount, type AmountArguments, AmountService } from '@tx-q7700/corvelle-sdk';
import { type Observable, of } from 'rxjs';

/** Returns a text such as "1,200 less than today". Takes the same options as the amount pipe. */
@Pipe({ name: 'amountDifference' })
export class AmountDifferencePipe implements PipeTransform {
  private readonly amounts = inject(AmountService);
  private readonly translate = inject(TranslateService);

  transform(difference: Amount, ...options: AmountArguments): Observable<string> {
    const { amount } = difference;
    if (amount === 0) return this.translate.stream('brolanta-mortgage-calculation.key-figures.unchanged');
    // NaN is neither below nor above 0 and gives an empty text.
    if (!(amount < 0 || amount > 0)) return of('');
    const text =
      amount < 0
        ? 'brolanta-mortgage-calculation.key-figures.decreasing-amount'
        : 'brolanta-mortgage-calculation.key-figures.increasing-amount';
    // The choice of text carries the sign, so the number is formatted without it: -1200.4 becomes
    // 1200.4 with the decreasing text.
    const absolute = this.amounts.formatAmount({ ...difference, amount: Math.abs(amount) }, ...options);
    return this.translate.stream(text, { amount: absolute });
  }
}
