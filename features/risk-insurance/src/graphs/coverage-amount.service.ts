import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Amount, AmountService } from '@tx-q7700/corvelle-sdk';

/** Formats the amounts above the columns of the graphs. */
@Injectable({ providedIn: 'root' })
export class CoverageAmountService {
  private readonly amounts = inject(AmountService);
  private readonly translate = inject(TranslateService);

  /** Formats the amount in whole kroner. */
  format(amount: Amount | undefined): string {
    return this.amounts.formatAmount(amount, { digitsInfo: '1.0-0' });
  }

  /** Formats the amount in whole kroner. Returns "no coverage" for 0, and "–" for an unknown amount. */
  formatCoverage(amount: number): string {
    return amount <= 0
      ? (this.translate.instant('risk-insurance.no-coverage') as string)
      : this.format({ amount, currencyCode: 'DKK' });
  }
}
