/*
 * Ties the resolver to the loan page; the 'requested' key carries no value, since resolve returns
 * nothing.
 */
import type { Routes } from '@angular/router';
import { RecurringLoanDetailsResolver } from './recurring-loan-details.resolver';
import { RecurringPaymentsLoanDetailsComponent } from './recurring-payments-loan-details.component';

export const loanPaymentRoutes: Routes = [
  {
    path: '',
    component: RecurringPaymentsLoanDetailsComponent,
    resolve: { requested: RecurringLoanDetailsResolver },
  },
];
