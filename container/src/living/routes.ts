import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { OpsToggleGuard } from '@tx-q7700/corvelle-sdk';
import { FeatureKeys } from '../core/contract';
import { featureRoute } from '../host';
import { additionalLoanProviders } from './additional-loan/providers';
import { livingBaseProviders } from './base/providers';
import { SettingsResolver } from './base/stores/settings.resolver';
import { homesProviders } from './homes/providers';
import { LivingCreditConsentGuard } from './loan-options/living-credit-consent.guard';
import { loanOptionsProviders } from './loan-options/providers';
import { LivingSiteResolver, LoanOptionsResolver } from './loan-options/resolvers';
import { refinancingProviders } from './refinancing/providers';
import { livingSiteProviders } from './site/providers';

/** An address that names no loan opens the overview of all. */
const withLoan: CanActivateFn = ({ queryParamMap }, { url }) =>
  ['propertyNo', 'documentId'].every((name) => queryParamMap.has(name)) ||
  inject(Router).parseUrl(url.replace(/loan-list-options.*/, 'site'));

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
        canActivate: [OpsToggleGuard, LivingCreditConsentGuard],
        data: { opsToggle: FeatureKeys.QzLiving },
        resolve: { routeResolver: LivingSiteResolver, settingsResolver: SettingsResolver },
        runGuardsAndResolvers: 'always',
        loadChildren: () => import('./site/routes').then((m) => m.livingSiteRoutes),
      },
      {
        path: 'loan-details',
        resolve: { settingsResolver: SettingsResolver },
        loadChildren: () => import('./additional-loan/details/routes').then((m) => m.loanDetailsRoutes),
      },
      {
        path: 'loan-list-options',
        canActivate: [withLoan, LivingCreditConsentGuard],
        resolve: { loanOptions: LoanOptionsResolver, settingsResolver: SettingsResolver },
        loadChildren: () => import('./loan-options/routes').then((m) => m.loanListOptionsRoutes),
      },
      {
        path: 'new-loan-list-options',
        canActivate: [LivingCreditConsentGuard],
        resolve: { settingsResolver: SettingsResolver },
        loadChildren: () => import('./additional-loan/routes').then((m) => m.additionalLoanRoutes),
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
