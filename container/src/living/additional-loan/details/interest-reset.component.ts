/*
 * Shows when the interest of a loan is next reset and until when its terms can be changed. The
 * rows follow from the input, and without any row nothing is rendered, which lets the page hide
 * the section.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { MoreLoanDetails } from '../contract';
import { givenRows, LoanDetailsRowsComponent } from './loan-details-rows.component';

@Component({
  selector: 'qzl-living-loan-details-interest-reset',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoanDetailsRowsComponent, TranslatePipe],
  template: `
    @if (rows().length) {
      <qzl-loan-details-rows [title]="'livingDetails_interestRateChange' | translate" [rows]="rows()" />
    }
  `,
})
export class InterestResetComponent {
  readonly moreDetails = input<MoreLoanDetails | null | undefined>({});

  /**
   * givenRows leaves out a date without a value: with "1.1." and null, one row remains.
   */
  protected readonly rows = computed(() =>
    givenRows([
      ['livingDetails_moreDetails_nextRateFixingDate', this.moreDetails()?.nextRateFixingDate],
      ['livingDetails_moreDetails_closingDateForChangeOfTerms', this.moreDetails()?.closingDateForChangeOfTerms],
    ]),
  );
}
