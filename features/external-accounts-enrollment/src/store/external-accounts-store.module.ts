/*
 * Registers the reducer and the effects of external accounts with NgRx. The reducer sits one level
 * down, under `externalAccountsState` within the feature key. `selectExternalAccountsViewModel`
 * reads exactly this path, so both places must change together.
 */
import { NgModule } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { EnrollmentEffects } from '../linking/enrollment.effects';
import { PermissionEffects } from '../linking/permission.effects';
import { RenewLoginEffects } from '../linking/renew-login.effects';
import { ProviderEffects } from '../overview/provider.effects';
import { externalAccountsKey, externalAccountsReducer } from './external-accounts.store';
import { ModalEffects } from './modal.effects';

@NgModule({
  providers: [
    provideState(externalAccountsKey, { externalAccountsState: externalAccountsReducer }),
    provideEffects(EnrollmentEffects, PermissionEffects, ProviderEffects, RenewLoginEffects, ModalEffects),
  ],
})
export class ExternalAccountsStoreModule {}
