/*
 * Sets up the store state and the effects of signing, and hands `SignApiService` to the API
 * registry under `SIGN_API`. The registration happens when Angular creates the module.
 */
import { inject, NgModule } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { SIGN_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { signKey } from './contract';
import { SignApiService } from './sign-api.service';
import { SignEffects } from './sign.effects';
import { signReducer } from './sign.reducer';

/** Provides signing for the container's features and, as a host API, for feature applications. */
@NgModule({ providers: [provideState(signKey, signReducer), provideEffects(SignEffects)] })
export class SignApiModule {
  constructor() {
    // `inject` works here because a constructor runs in an injection context. In a later callback
    // it would throw.
    inject(ApiRegistrationService).registerApi(SIGN_API, inject(SignApiService));
  }
}
