/*
 * Opens the loan details page at the root of wherever these routes are mounted.
 */
import type { Routes } from '@angular/router';
import { LoanDetailsPageComponent } from './loan-details-page.component';

export const loanDetailsRoutes: Routes = [{ path: '', component: LoanDetailsPageComponent }];
