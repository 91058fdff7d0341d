import type { EnvironmentProviders, Provider } from '@angular/core';
import { AUTH_TOKEN_INTERCEPTOR, UNAUTHORIZED_INTERCEPTOR } from '../core/contract';

/**
 * Lets the app start while the session is being built. Its `feature.ts` share comes later in the list and takes the
 * place of these; this file goes once it has it.
 */
const passOn = { intercept: (request: never, next: { handle(request: never): unknown }) => next.handle(request) };

export const interimProviders: (Provider | EnvironmentProviders)[] = [
  { provide: AUTH_TOKEN_INTERCEPTOR, useValue: passOn },
  { provide: UNAUTHORIZED_INTERCEPTOR, useValue: passOn },
];
