import { inject } from '@angular/core';
import { type CanActivateFn, type Route, Router, type Routes } from '@angular/router';
import { map } from 'rxjs';
import { DefaultLoanGuard } from './customer/default-loan.guard';

/** Only an address from outside leads here: without a loan to open, the overview says why there is none. */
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
  // The menu leads here. To redirect it would be a step forward, and the first page had a way back.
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
