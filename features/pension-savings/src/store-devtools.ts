import type { EnvironmentProviders } from '@angular/core';
import { provideStoreDevtools } from '@ngrx/store-devtools';

declare const ngDevMode: unknown;

/**
 * Connects the store to the browser's devtools during development. A release must not show the customer's pensions
 * there.
 */
export const storeDevtools: EnvironmentProviders[] = ngDevMode
  ? [provideStoreDevtools({ name: 'Pension savings', maxAge: 30, autoPause: true })]
  : [];
