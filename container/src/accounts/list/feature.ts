import { importProvidersFrom, inject, provideEnvironmentInitializer } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, take } from 'rxjs';
import type { Feature } from '../../core/contract';
import { TransactionsHostModule } from './transactions-host';

const loadRoutes = () => import('./routes').then((m) => m.accountListRoutes);

/** Most customers open an account next: its page comes in the first quiet moment after the login, not at the press. */
function loadAhead(): void {
  inject(Router)
    .events.pipe(
      filter((event) => event instanceof NavigationEnd && event.urlAfterRedirects.startsWith('/tmq/')),
      take(1),
    )
    .subscribe(() => (window.requestIdleCallback ?? setTimeout)(() => void loadRoutes().catch(() => undefined)));
}

/** The accounts' lists of transactions; what else an account has stands beside them. */
export const accountList: Feature = {
  microRoutes: [
    {
      path: 'micro/transactions/:publicId',
      pathMatch: 'full',
      loadChildren: loadRoutes,
    },
  ],
  navigationIds: {
    'micro.transactions': ({ publicId }) => `/tmq/for-you/micro/transactions/${encodeURIComponent(publicId)}`,
  },
  toggles: {
    'transactions.category.show-weight-for-category': { enabled: { staging: false, production: false } },
  },
  providers: [importProvidersFrom(TransactionsHostModule), provideEnvironmentInitializer(loadAhead)],
};
