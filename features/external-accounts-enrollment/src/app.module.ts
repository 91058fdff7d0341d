/*
 * Sets up the root module of the application for accounts in other banks, with its store, effects
 * and mock answers. Creating the module registers the API through which the host can open the
 * enrollment as a modal.
 */
import { type ApplicationRef, type DoBootstrap, inject, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideStore } from '@ngrx/store';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { EXTERNAL_ACCOUNTS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { appModuleProviders, defineElements, provideMockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import manifest from '../manifest.json';
import { ExternalAccountsApi } from './external-accounts-api';
import { ExternalAccountsShellComponent } from './overview/external-accounts-shell.component';
import { ExternalAccountsStoreModule } from './store/external-accounts-store.module';

@NgModule({
  imports: [BrowserModule, ExternalAccountsStoreModule],
  providers: [
    appModuleProviders(manifest),
    provideMockHandlers(() => import('./mock')),
    provideRouter([]),
    provideStore(),
    provideEffects(),
  ],
})
export class AppModule implements DoBootstrap {
  constructor() {
    inject(ApiRegistrationService).registerApi(EXTERNAL_ACCOUNTS_API, inject(ExternalAccountsApi));
  }

  /**
   * No root component is started here. The shell becomes a custom element that uses this
   * application's injector, and it is drawn wherever a page contains that element.
   */
  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, { 'xkt-mf-external-accounts-enrollment': ExternalAccountsShellComponent });
  }
}
