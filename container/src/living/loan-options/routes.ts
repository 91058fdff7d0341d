/*
 * Maps the empty path to the page component, which is imported eagerly.
 */
import type { Routes } from '@angular/router';
import { LoanListOptionsPageComponent } from './loan-list-options-page.component';

export const loanListOptionsRoutes: Routes = [{ path: '', component: LoanListOptionsPageComponent }];
