/*
 * Maps the feature's addresses to pages that are each loaded on their first visit. Two guards
 * protect the health declarations: one admits a single bank, the other makes sure that the data is
 * requested.
 */
import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { Store } from '@ngrx/store';
import { ApiAcquisitionService, BANK_INFO_API } from '@tx-q7700/corvelle-sdk';
import { PensionSavingsActions, selectPensionSavings } from './data';

const overview = () =>
  import('./overview/pension-savings-overview.component').then((m) => m.PensionSavingsOverviewComponent);

/**
 * Returns a `UrlTree` rather than false for other banks, so the router redirects to the start
 * instead of just cancelling.
 */
const onlyAtOrvella: CanActivateFn = () =>
  inject(ApiAcquisitionService).getApiSync(BANK_INFO_API).getBankNumber() === 42 || inject(Router).parseUrl('/');

/** Loads the health declarations, unless the overview has already loaded them. */
const fetchDeclarations: CanActivateFn = () => {
  const store = inject(Store);
  // Dispatches without waiting for the answer, so the page can open before the data is there.
  if (!store.selectSignal(selectPensionSavings)()) store.dispatch(PensionSavingsActions.pensionSavingsRequest());
  return true;
};

/**
 * The router takes the first match, so the wildcard has to stay last.
 */
export const routes: Routes = [
  { path: '', pathMatch: 'full', loadComponent: overview },
  // The address of links from "My finances".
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
    canActivate: [onlyAtOrvella, fetchDeclarations],
    loadComponent: () =>
      import('./overview/orvl-health-declarations.component').then((m) => m.OrvlHealthDeclarationsComponent),
  },
  { path: '**', redirectTo: '' },
];
