import type { EnvironmentProviders } from '@angular/core';
import { provideStoreDevtools } from '@ngrx/store-devtools';
import { withoutSecrets } from '../core';

/** Not in production: there the build leaves the tool out. */
declare const STORE_DEVTOOLS: boolean;

/** Given as the present depth, so that nothing of the store lies too deep to be masked. */
const ALL = -20;

/** The browser's tool for the store; PINs and tokens never reach it. */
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
