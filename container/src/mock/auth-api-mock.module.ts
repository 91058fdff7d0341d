import { inject, NgModule, type Provider } from '@angular/core';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { AUTH_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { AuthApiModule } from '../session/auth-api.module';
import { OAuthEffects } from '../session/oauth.effects';
import { OAuthMockEffects } from './oauth-mock.effects';

/** Feature applications get the same API; in mock mode no request can go out with an old token. */
@NgModule()
export class AuthApiMockModule {
  constructor() {
    inject(ApiRegistrationService).registerApi(AUTH_API, { refreshTokenBeforeCall: () => undefined });
  }
}

/** For the root module of mock mode: takes the place of the session with the real issuer. */
export const mockSession: Provider[] = [
  { provide: AuthApiModule, useClass: AuthApiMockModule },
  { provide: OAuthEffects, useClass: OAuthMockEffects },
];
