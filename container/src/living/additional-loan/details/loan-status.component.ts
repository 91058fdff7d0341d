/*
 * Turns the status of a loan into label rows for the shared rows component. The input feeds a
 * computed list, and the template draws title and rows only if there is a status. Amounts and
 * terms are shown as they arrive; only the labels and the title are translated.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { LoanStatus } from '../contract';
import { givenRows, LoanDetailsRowsComponent } from './loan-details-rows.component';

/** Texts for the ways in which postponed payments are paid later. */
const principleKeys: Readonly<Record<string, string>> = {
  ACCUMULATED: 'livingDetails_loanStatus_principleForReferredPayments_accumulated',
  DISTRIBUTED: 'livingDetails_loanStatus_principleForReferredPayments_distributed',
};

/**
 * The date is appended to the title if the status has one. Otherwise a separate undated text is
 * used, so that the title doesn't end in the middle of a phrase.
 */
@Component({
  selector: 'qzl-loan-details-loan-status',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoanDetailsRowsComponent, TranslatePipe],
  template: `
    @if (loanStatus(); as status) {
      <qzl-loan-details-rows
        [title]="
          status.dateOfStatus
            ? ('livingDetails_loanStatus_title' | translate) + ' ' + status.dateOfStatus
            : ('livingDetails_loanStatus_title-undated' | translate)
        "
        [rows]="rows()"
      />
    }
  `,
})
export class LoanStatusComponent {
  readonly loanStatus = input<LoanStatus | null>();

  /**
   * The order of the parts is the order on screen. The row for a fixed payment has a label without
   * a value, which is why it is built apart from the pairs and splits them in two.
   */
  protected readonly rows = computed(() => {
    const status = this.loanStatus() ?? {};
    // A code without an entry in the table, such as UNKNOWN, finds no key, and its row is left out
    // below.
    const principleKey = principleKeys[status.principleForReferredPayments ?? ''];
    return [
      ...givenRows([
        ['livingDetails_loanStatus_outstandingDebt', status.outstandingDebt],
        ['livingDetails_loanStatus_remainingTerm', status.remainingTerm],
      ]),
      ...(status.fixedPayment ? [{ labelKey: 'livingDetails_loanStatus_fixedPayment' }] : []),
      ...givenRows([
        ['livingDetails_loanStatus_fixedPaymentPerYear', status.fixedPaymentPerYear],
        ['livingDetails_loanStatus_estimatedRemainingTerm', status.estimatedRemainingTerm],
        ['livingDetails_loanStatus_plannedInstalmentFreeOption', status.plannedInstalmentFreeYears],
        ['livingDetails_loanStatus_endOfInstalmentFreePeriods', status.endOfInstalmentFreePeriods],
        ['livingDetails_loanStatus_availableInstalmentFreePeriods', status.availableInstalmentFreeYears],
      ]),
      ...(principleKey ? [{ labelKey: principleKey }] : []),
    ];
  });
}
