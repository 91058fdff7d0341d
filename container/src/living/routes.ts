import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { OpsToggleGuard } from '@tx-q7700/corvelle-sdk';
import { of, switchMap } from 'rxjs';
import { FeatureKeys } from '../core/contract';
import { featureRoute } from '../host';
import { additionalLoanProviders } from './additional-loan/providers';
import { livingBaseProviders } from './base/providers';
import { SettingsResolver } from './base/stores/settings.resolver';
import { homesProviders } from './homes/providers';
import { LivingCreditConsentGuard } from './loan-options/living-credit-consent.guard';
import { loanOptionsProviders } from './loan-options/providers';
import { refinancingProviders } from './refinancing/providers';
import { livingSiteProviders } from './site/providers';

/** Redirects to the overview if one of the query parameters `names` is missing from the address. */
const naming =
  (...names: string[]): CanActivateFn =>
  ({ queryParamMap }, { url }) =>
    names.every((name) => queryParamMap.get(name)) || inject(Router).parseUrl(url.replace(/[^/?]+(\?.*)?$/, 'site'));

/** Asks for the consent only after the customer has closed the notice about homes and loans, if there is one. */
const noticeThenConsent: CanActivateFn = (route, state) => {
  const consent = inject(LivingCreditConsentGuard);
  return inject(OpsToggleGuard)
    .canActivate(route)
    .pipe(switchMap((isOpen) => (isOpen ? consent.canActivate(route, state) : of(false))));
};

export const livingRoutes: Routes = [
  {
    path: '',
    providers: [
      ...livingBaseProviders,
      ...livingSiteProviders,
      ...homesProviders,
      ...loanOptionsProviders,
      ...refinancingProviders,
      ...additionalLoanProviders,
    ],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'site' },
      {
        path: 'site',
        canActivate: [noticeThenConsent],
        data: { opsToggle: FeatureKeys.QzLiving },
        resolve: { settingsResolver: SettingsResolver },
        runGuardsAndResolvers: 'always',
        loadComponent: () => import('./site/living-site-page.component').then((m) => m.LivingSitePageComponent),
      },
      {
        path: 'loan-details',
        canActivate: [naming('propertyNo')],
        resolve: { settingsResolver: SettingsResolver },
        loadComponent: () =>
          import('./additional-loan/details/loan-details-page.component').then((m) => m.LoanDetailsPageComponent),
      },
      {
        path: 'loan-list-options',
        canActivate: [naming('propertyNo', 'documentId'), LivingCreditConsentGuard],
        resolve: { settingsResolver: SettingsResolver },
        loadComponent: () =>
          import('./loan-options/loan-list-options-page.component').then((m) => m.LoanListOptionsPageComponent),
      },
      {
        path: 'new-loan-list-options',
        canActivate: [naming('propertyNo'), LivingCreditConsentGuard],
        resolve: { settingsResolver: SettingsResolver },
        loadComponent: () =>
          import('./additional-loan/additional-loan-list-options-page.component').then(
            (m) => m.AdditionalLoanListOptionsPageComponent,
          ),
      },
      {
        path: 'priority-loan',
        loadComponent: () =>
          import('./homes/priority-loan-notice.component').then((m) => m.PriorityLoanNoticeComponent),
      },
      featureRoute('pricelist', '@tavrex/qzb-mf-bolig', 'qzb-kursliste'),
    ],
  },
];
