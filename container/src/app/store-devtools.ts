import type { EnvironmentProviders } from '@angular/core';
import { provideStoreDevtools } from '@ngrx/store-devtools';
import { withoutSecrets } from '../core';

/** False in production, so that the build leaves the tool out. */
declare const STORE_DEVTOOLS: boolean;

/** The start depth, so that all levels of the store are masked. */
const ALL = -20;

/** Connects the browser's tool for the store. PINs and tokens are masked. */
export const storeDevtools = (): EnvironmentProviders[] =>
  STORE_DEVTOOLS
    ? [
        provideStoreDevtools({
          maxAge: 25,
          actionSanitizer: (action) => withoutSecrets(action, ALL),
          stateSanitizer: (state: unknown) => withoutSecrets(state, ALL),
        }),
      ]
    : [];
