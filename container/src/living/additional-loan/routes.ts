/*
 * Shows the loan options page at whichever path these routes are mounted under.
 */
import type { Routes } from '@angular/router';
import { AdditionalLoanListOptionsPageComponent } from './additional-loan-list-options-page.component';

export const additionalLoanRoutes: Routes = [{ path: '', component: AdditionalLoanListOptionsPageComponent }];
