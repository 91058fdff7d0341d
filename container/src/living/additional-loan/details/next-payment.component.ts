/*
 * Shows when and how much the customer pays next. The computed list is undefined without a
 * payment, and this alone hides the whole section. Otherwise it holds the date and period, then
 * whether the loan is free of instalments, then the amounts.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { NextPayment } from '../contract';
import { givenRows, LoanDetailsRowsComponent } from './loan-details-rows.component';

/**
 * Inside the block, rows is the list itself and no longer the signal, so it is passed on without a
 * call.
 */
@Component({
  selector: 'qzl-loan-details-next-payment',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LoanDetailsRowsComponent, TranslatePipe],
  template: `
    @if (rows(); as rows) {
      <qzl-loan-details-rows [title]="'livingDetails_nextPayment_title' | translate" [rows]="rows" />
    }
  `,
})
export class NextPaymentComponent {
  readonly nextPayment = input<NextPayment | null>();

  protected readonly rows = computed(() => {
    const payment = this.nextPayment();
    if (!payment) return undefined;
    // Undefined means that the bank hasn't said, so there is no row. False is an answer and gets a
    // row with its own text, so a plain truth test wouldn't do here.
    const { instalmentFree } = payment;
    return [
      ...givenRows([
        ['livingDetails_nextPayment_paymentDate', payment.paymentDate],
        ['livingDetails_nextPayment_period', payment.period],
      ]),
      ...(instalmentFree === undefined
        ? []
        : [
            {
              labelKey: 'livingDetails_nextPayment_instalmentFree',
              valueKey: instalmentFree
                ? 'livingDetails_nextPayment_instalmentFree_true'
                : 'livingDetails_nextPayment_instalmentFree_false',
            },
          ]),
      ...givenRows([
        ['livingDetails_nextPayment_paymentAfterTax', payment.paymentAfterTax],
        ['livingDetails_nextPayment_paymentBeforeTax', payment.paymentBeforeTax],
        ['livingDetails_nextPayment_interest', payment.interest],
        ['livingDetails_nextPayment_repayment', payment.repayment],
        ['livingDetails_nextPayment_administrationMargin', payment.administrationMargin],
      ]),
    ];
  });
}
