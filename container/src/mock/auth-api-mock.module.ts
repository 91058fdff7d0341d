import { inject, NgModule, type Provider } from '@angular/core';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { AUTH_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { AuthApiModule } from '../session/auth-api.module';
import { OAuthEffects } from '../session/oauth.effects';
import { OAuthMockEffects } from './oauth-mock.effects';

/** Provides the same API to feature applications. In mock mode tokens never expire. */
@NgModule()
export class AuthApiMockModule {
  constructor() {
    inject(ApiRegistrationService).registerApi(AUTH_API, { refreshTokenBeforeCall: () => undefined });
  }
}

/** For the root module of mock mode: replaces the session with the real issuer. */
export const mockSession: Provider[] = [
  { provide: AuthApiModule, useClass: AuthApiMockModule },
  { provide: OAuthEffects, useClass: OAuthMockEffects },
];
