/*
 * Opens the details page at the empty child path and has the resolver request the details
 * beforehand, unless the store has them.
 */
import type { Routes } from '@angular/router';
import { RecurringPaymentsTransferDetailsComponent } from './recurring-payments-transfer-details.component';
import { RecurringTransferDetailsResolver } from './recurring-transfer-details.resolver';

export const recurringTransferRoutes: Routes = [
  {
    path: '',
    component: RecurringPaymentsTransferDetailsComponent,
    resolve: { requested: RecurringTransferDetailsResolver },
  },
];
