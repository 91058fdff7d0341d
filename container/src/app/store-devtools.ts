import type { EnvironmentProviders } from '@angular/core';
import { provideStoreDevtools } from '@ngrx/store-devtools';
import type { Environment } from '@tx-q7700/config';
import { withoutSecrets } from '../core';

declare const ngDevMode: unknown;

/** As a depth to start from: nothing of the store lies too deep. */
const ALL = -20;

/** The browser's tool for the store, while the app runs from its sources; PINs and tokens never reach it. */
export const storeDevtools = ({ production }: Environment): EnvironmentProviders[] =>
  ngDevMode && !production
    ? [
        provideStoreDevtools({
          maxAge: 25,
          actionSanitizer: (action) => withoutSecrets(action, ALL),
          stateSanitizer: (state: unknown) => withoutSecrets(state, ALL),
        }),
      ]
    : [];
