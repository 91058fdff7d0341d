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
import { refinancingProviders } from './refinancing/providers';
import { livingSiteProviders } from './site/providers';

/** An address that doesn't name its home or loan opens the overview of all. */
const naming =
  (...names: string[]): CanActivateFn =>
  ({ queryParamMap }, { url }) =>
    names.every((name) => queryParamMap.get(name)) || inject(Router).parseUrl(url.replace(/[^/?]+(\?.*)?$/, 'site'));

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
        resolve: { settingsResolver: SettingsResolver },
        runGuardsAndResolvers: 'always',
        loadChildren: () => import('./site/routes').then((m) => m.livingSiteRoutes),
      },
      {
        path: 'loan-details',
        canActivate: [naming('propertyNo')],
        resolve: { settingsResolver: SettingsResolver },
        loadChildren: () => import('./additional-loan/details/routes').then((m) => m.loanDetailsRoutes),
      },
      {
        path: 'loan-list-options',
        canActivate: [naming('propertyNo', 'documentId'), LivingCreditConsentGuard],
        resolve: { settingsResolver: SettingsResolver },
        loadChildren: () => import('./loan-options/routes').then((m) => m.loanListOptionsRoutes),
      },
      {
        path: 'new-loan-list-options',
        canActivate: [naming('propertyNo'), LivingCreditConsentGuard],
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
