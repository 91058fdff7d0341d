/*
 * Reduces the result to one derived list, in which a missing input and missing present loans come
 * out the same way. The list is computed from the input and follows it. The pipes for dates,
 * numbers, durations and rate types are imported for the template, which is kept in its own HTML
 * file.
 */
import { AsyncPipe, DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FormatNumberPipe } from '@tx-q7700/corvelle-sdk';
import { KitSectionHeader } from '@tx-q7700/kit';
import { Iso8601DurationTranslatePipe } from '../scenario/iso8601-duration-translate.pipe';
import type { CalculationResultLoanDetails } from './calculation-outcome';
import { ComparisonCellComponent } from './comparison-cell.component';
import { ComparisonComponent } from './comparison.component';
import { InterestRateVariabilityPipe } from './interest-rate-variability.pipe';

/** Compares the terms of the present loans and the new one. */
@Component({
  selector: 'app-compare-calculation-loan-details',
  imports: [
    AsyncPipe,
    ComparisonCellComponent,
    ComparisonComponent,
    DatePipe,
    FormatNumberPipe,
    InterestRateVariabilityPipe,
    Iso8601DurationTranslatePipe,
    KitSectionHeader,
    TranslatePipe,
  ],
  templateUrl: './compare-calculation-loan-details.component.html',
  styles: `
    p {
      margin-top: var(--kit-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompareCalculationLoanDetailsComponent {
  readonly calculationResultLoanDetails = input<CalculationResultLoanDetails>();

  /** The present loans, then the new one. Empty if there are no present loans to compare with. */
  protected readonly loans = computed(() => {
    // The input is undefined until the parent sets it, and destructuring undefined throws. The
    // empty object makes both parts undefined instead.
    const { effectiveLoanDetails, newLoanDetails } = this.calculationResultLoanDetails() ?? {};
    // The present loans alone decide: { newLoanDetails: {} } gives an empty list, although there
    // is a new loan.
    return effectiveLoanDetails ? [effectiveLoanDetails, newLoanDetails] : [];
  });
}
