import type { EnvironmentProviders } from '@angular/core';
import type { Action } from '@ngrx/store';
import { provideStoreDevtools } from '@ngrx/store-devtools';

declare const ngDevMode: unknown;

/** Connects the store to the browser's devtools during development. The challenge is hidden there. */
export const storeDevtools: EnvironmentProviders[] = ngDevMode
  ? [
      provideStoreDevtools({
        name: 'Tax consent',
        maxAge: 25,
        logOnly: true,
        autoPause: true,
        actionSanitizer: withoutChallenge<Action>,
        stateSanitizer: withoutChallenge<unknown>,
      }),
    ]
  : [];

function withoutChallenge<T>(value: T): T {
  return JSON.parse(JSON.stringify(value), (key, part) => (key === 'taxChallenge' ? '***' : part));
}
