import { inject } from '@angular/core';
import { Router, type Routes } from '@angular/router';
import { Store } from '@ngrx/store';
import { selectPensionSavings } from './data';

const overview = () =>
  import('./overview/pension-savings-overview.component').then((m) => m.PensionSavingsOverviewComponent);

export const routes: Routes = [
  { path: '', pathMatch: 'full', loadComponent: overview },
  // Who comes from "My finances" is sent here.
  { path: 'my-finances', loadComponent: overview },
  {
    path: 'details/:id',
    loadComponent: () => import('./pages/details/pension-details.component').then((m) => m.PensionDetailsComponent),
  },
  {
    path: 'account-statement/:id',
    loadComponent: () =>
      import('./pages/statement/account-statement.component').then((m) => m.AccountStatementComponent),
  },
  {
    path: 'pension-age',
    loadComponent: () => import('./pages/age/pension-age.component').then((m) => m.PensionAgeComponent),
  },
  { path: 'payout', loadComponent: () => import('./pages/age/payout.component').then((m) => m.PayoutComponent) },
  {
    path: 'orvl-health-declarations',
    // The overview fetches the declarations: whoever reloads the page chooses it there again.
    canActivate: [() => !!inject(Store).selectSignal(selectPensionSavings)() || inject(Router).parseUrl('/')],
    loadComponent: () =>
      import('./overview/orvl-health-declarations.component').then((m) => m.OrvlHealthDeclarationsComponent),
  },
  { path: '**', redirectTo: '' },
];
