/*
 * Lists the remaining terms of a loan, from its rates to its number, as rows under one title. The
 * computed list pairs label keys with fields of the input, and the template passes it to the
 * shared rows component if there are any details. A field appears only if it has a pair here, so a
 * new one needs both a label key and a place in the order.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { MoreLoanDetails } from '../contract';
import { givenRows, LoanDetailsRowsComponent } from './loan-details-rows.component';

@Component({
  selector: 'qzl-loan-details-more-details',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoanDetailsRowsComponent, TranslatePipe],
  template: `
    @if (moreDetails()) {
      <qzl-loan-details-rows [title]="'livingDetails_moreDetails_title' | translate" [rows]="rows()" />
    }
  `,
})
export class MoreDetailsComponent {
  readonly moreDetails = input<MoreLoanDetails | null>();

  /**
   * The pairs are split in three because the municipality's row alone gets hasMarkup. Joining the
   * groups would either lose that flag or set it on values that are plain text.
   */
  protected readonly rows = computed(() => {
    // The fallback lets the fields be read without details. Tax is optional in itself and needs
    // its own check.
    const details = this.moreDetails() ?? {};
    return [
      ...givenRows([
        ['livingDetails_moreDetails_debtorRate', details.debtorRate],
        ['livingDetails_moreDetails_interestRate', details.interestRate],
        ['livingDetails_moreDetails_baseRate', details.baseRate],
        ['livingDetails_moreDetails_interestRatePremium', details.interestRatePremium],
        ['livingDetails_moreDetails_administrationMarginRate', details.administrationMarginRate],
        ['livingDetails_moreDetails_fixedRatePeriodYear', details.fixedRatePeriodYear],
        ['livingDetails_moreDetails_interestRateCeiling', details.interestRateCeiling],
        ['livingDetails_moreDetails_interestRateCeilingExpiryDate', details.interestRateCeilingExpiryDate],
        ['livingDetails_moreDetails_principal', details.principalAmount],
        ['livingDetails_moreDetails_longLoanName', details.longLoanName],
      ]),
      ...givenRows([['livingDetails_moreDetails_tax_municipalName', details.tax?.municipalName]]).map((row) => ({
        ...row,
        hasMarkup: true,
      })),
      ...givenRows([
        ['livingDetails_moreDetails_tax_taxRate', details.tax?.taxRate],
        ['livingDetails_moreDetails_loanNumber', details.loanNumber],
      ]),
    ];
  });
}
