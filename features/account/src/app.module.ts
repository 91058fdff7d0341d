/*
 * Wires up the account application as a custom element and offers its functions to other
 * applications. The providers set up the store, its effects and the mock handlers, which are
 * imported only on demand. Angular creates the module first, which registers the API, and then
 * calls ngDoBootstrap, which defines the element.
 */
import { type ApplicationRef, type DoBootstrap, inject, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideStore } from '@ngrx/store';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { ACCOUNT_APPLICATION_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { appModuleProviders, defineElements, provideMockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import manifest from '../manifest.json';
import { AccountAppComponent } from './account-app.component';
import { AccountMicroFrontendApiService } from './account-micro-frontend-api.service';
import { AccountSettingsEffects } from './settings/account-settings.effects';
import { accountSettingsReducer } from './settings/account-settings.store';

@NgModule({
  imports: [BrowserModule],
  providers: [
    appModuleProviders(manifest),
    provideMockHandlers(() => import('./mock')),
    provideRouter([]),
    provideStore({ accountSettings: accountSettingsReducer }),
    provideEffects(AccountSettingsEffects),
  ],
})
export class AppModule implements DoBootstrap {
  constructor() {
    // Registering needs no rendered element, so it is done while the module is created.
    inject(ApiRegistrationService).registerApi(ACCOUNT_APPLICATION_API, inject(AccountMicroFrontendApiService));
  }

  /**
   * Angular calls this because the module lists no bootstrap component. The injector gives the
   * element access to the module's services.
   */
  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, { 'pac-mf-account': AccountAppComponent });
  }
}
