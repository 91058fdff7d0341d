import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LivingItemComponent } from '../base/inputs/living-item.component';
import type { RefinanceOption } from '../loan-options/contract';

/** Rows that explain the rate of a variable-rate loan. Their labels are always Danish. */
@Component({
  selector: 'qzl-variable-rate-rows',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LivingItemComponent],
  template: `
    <qzl-item label="Basisrente" [data]="details().basicRate" />
    <qzl-item label="Rentetillæg" [data]="details().interestRatePremium" />
    <qzl-item label="Renteloft over basisrenten" [data]="details().interestRateCeiling" />
    <qzl-item label="Udløbsdato for renteloft" [data]="details().interestRateCeilingExpiryDate" />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class VariableRateRowsComponent {
  readonly details = input.required<NonNullable<RefinanceOption['extraLoanDetails']>>();
}
