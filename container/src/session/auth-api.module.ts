import { inject, NgModule } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { AUTH_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { AuthApiService } from './auth-api.service';
import { OAuthEffects } from './oauth.effects';
import { OAuthModule } from './oauth.module';

/** Registers the session with the real issuer, also for feature applications. Mock mode uses another module instead. */
@NgModule({ imports: [OAuthModule], providers: [provideEffects(OAuthEffects)] })
export class AuthApiModule {
  constructor() {
    inject(ApiRegistrationService).registerApi(AUTH_API, inject(AuthApiService));
  }
}
