import { inject, Injector } from '@angular/core';
import { catchError, defer, of, switchMap, timeout } from 'rxjs';
import { DeactivatePermissionsService as LogoutQuestion, type Feature } from '../../core/contract';

/** In milliseconds: how long the log-out waits for the code that asks about unsaved choices. */
const IMPORT_TIMEOUT = 5000;

/** The menu's log-out first asks about unsaved choices. If the code for that doesn't load, it logs out at once. */
function askAtLogout(): LogoutQuestion {
  const injector = inject(Injector);
  return {
    checkMarketingDeactivation: () =>
      defer(() => import('./deactivate-permissions.service')).pipe(
        timeout(IMPORT_TIMEOUT),
        switchMap((m) => injector.get(m.DeactivatePermissionsService).checkMarketingDeactivation()),
        catchError(() => of(true)),
      ),
  };
}

/** The consents that have a page of their own, during the login and in the settings. */
export const consentPages: Feature = {
  routes: [
    {
      path: 'settings/profile',
      loadChildren: () =>
        import('../settings/settings-profile-routing.module').then((m) => m.SettingsProfileRoutingModule),
    },
  ],
  menu: [
    {
      place: 505,
      item: {
        id: 'profile',
        title: 'menu.profile',
        icon: 'person-outline',
        link: { relativeLink: '/tmq/settings/profile', mobileLink: 'settings/profile' },
      },
    },
  ],
  loginPages: {
    'terms-and-conditions': {
      loadComponent: () => import('./terms-and-conditions.component').then((m) => m.TermsAndConditionsComponent),
    },
    cookie: { loadComponent: () => import('./cookie-consent.component').then((m) => m.CookieConsentComponent) },
    marketing: {
      loadComponent: () => import('./marketing-permission.component').then((m) => m.MarketingPermissionV2Component),
    },
    'marketing-partners': {
      loadComponent: () =>
        import('./marketing-partners-permission.component').then((m) => m.MarketingPartnersPermissionComponent),
    },
    transfer: {
      loadComponent: () => import('./transfer-permission.component').then((m) => m.TransferPermissionComponent),
    },
    credit: { loadComponent: () => import('./credit-permission.component').then((m) => m.CreditPermissionComponent) },
  },
  providers: [{ provide: LogoutQuestion, useFactory: askAtLogout }],
};
