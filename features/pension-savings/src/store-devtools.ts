import type { EnvironmentProviders } from '@angular/core';
import { provideStoreDevtools } from '@ngrx/store-devtools';

declare const ngDevMode: unknown;

/** The browser's tool for the store, while the app runs from its sources: a release shows nobody's pension there. */
export const storeDevtools: EnvironmentProviders[] = ngDevMode
  ? [provideStoreDevtools({ name: 'Pension savings', maxAge: 30, autoPause: true })]
  : [];
