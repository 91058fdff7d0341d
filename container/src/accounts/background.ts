import { importProvidersFrom, inject, provideEnvironmentInitializer } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { filter, take } from 'rxjs';
import type { Background } from '../core/contract';
import { TransactionFeatureHintsEffects } from './details/hints/transaction-feature-hints.effects';
import { TransactionsHostModule } from './list/transactions-host';

export const accounts: Background = {
  providers: [
    provideEffects(TransactionFeatureHintsEffects),
    importProvidersFrom(TransactionsHostModule),
    provideEnvironmentInitializer(preload),
  ],
};

/** Most customers open an account next, so its page is loaded in the first quiet moment after the login. */
function preload(): void {
  inject(Router)
    .events.pipe(
      filter((event) => event instanceof NavigationEnd && event.urlAfterRedirects.startsWith('/tmq/')),
      take(1),
    )
    .subscribe(() =>
      (window.requestIdleCallback ?? setTimeout)(() => void import('./list/routes').catch(() => undefined)),
    );
}
