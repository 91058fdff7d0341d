import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Amount, AmountService } from '@tx-q7700/corvelle-sdk';

/** The amounts above the columns. */
@Injectable({ providedIn: 'root' })
export class CoverageAmountService {
  private readonly amounts = inject(AmountService);
  private readonly translate = inject(TranslateService);

  /** Writes the amount in whole kroner. */
  format(amount: Amount | undefined): string {
    return this.amounts.formatAmount(amount, { digitsInfo: '1.0-0' });
  }

  /** Writes the amount in whole kroner, or says that there is none; one that isn't known is "–". */
  formatCoverage(amount: number): string {
    return amount <= 0
      ? (this.translate.instant('risk-insurance.no-coverage') as string)
      : this.format({ amount, currencyCode: 'DKK' });
  }
}
