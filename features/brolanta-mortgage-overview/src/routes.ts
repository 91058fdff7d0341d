import { inject } from '@angular/core';
import { type CanActivateFn, type Route, Router, type Routes } from '@angular/router';
import { map } from 'rxjs';
import { DefaultLoanGuard } from './customer/default-loan.guard';

/**
 * Redirects to the first loan, or to the overview if there is none. Only links from outside this application use this
 * address.
 */
const openDefaultLoan: CanActivateFn = () => {
  const overview = inject(Router).createUrlTree(['/overview']);
  return inject(DefaultLoanGuard)
    .canActivateDefaultLoan()
    .pipe(map((loan) => loan || overview));
};

const overviewPage: Route = {
  loadComponent: () =>
    import('./overview/mortgage-overview-page.component').then((m) => m.MortgageOverviewPageComponent),
};

export const routes: Routes = [
  // The menu opens this address. It shows the overview without a redirect, because a redirect would add a back button
  // to the first page.
  { path: '', pathMatch: 'full', ...overviewPage },
  { path: 'overview', ...overviewPage },
  { path: 'loans', pathMatch: 'full', canActivate: [openDefaultLoan], children: [] },
  {
    path: 'loans/:bqLoanId',
    loadComponent: () => import('./loan/loan-page.component').then((m) => m.LoanPageComponent),
    children: [
      {
        path: 'details',
        loadComponent: () => import('./loan/loan-details.component').then((m) => m.LoanDetailsComponent),
      },
      {
        path: 'loan-surveillance',
        loadComponent: () =>
          import('./surveillance/loan-surveillance-results.component').then((m) => m.LoanSurveillanceResultsComponent),
      },
      { path: '**', redirectTo: 'details' },
    ],
  },
  { path: '**', redirectTo: 'overview' },
];
