/*
 * Sets up the root module for mock mode and starts the app with it. Providers swap the session for
 * a mock one and supply the mock library and both languages' texts. Angular runs the constructor
 * before `ngDoBootstrap`, so the gateway handler, the login action and the picker's route are in
 * place before the root is bootstrapped.
 */
import { Location } from '@angular/common';
import { type ApplicationRef, type DoBootstrap, inject, NgModule } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { bankOfTab, mockEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { FetchStrategyService, MOCK_LIBRARY } from '@tx-q7700/corvelle-sdk';
import da from 'container-texts/da.json';
import en from 'container-texts/en.json';
import { http } from 'msw';
import { setupWorker } from 'msw/browser';
import { bootstrapRoot } from '../app/bootstrap-root';
import { CoreAppModule } from '../app/core-app.module';
import { ENVIRONMENT, TRANSLATIONS_DA, TRANSLATIONS_EN } from '../core/contract';
import { OAuthActions } from '../session/contract';
import { mockSession } from './auth-api-mock.module';
import { createGatewayHandler } from './gateway-handler';
import { AppMockDataModule, MockDataModule } from './mock-data.module';

/** The app with mock data. At "/mock" you choose the mock user. */
@NgModule({
  imports: [CoreAppModule.forRoot(mockEnvironment(bankOfTab(bank))), AppMockDataModule, MockDataModule.forRoot()],
  providers: [
    mockSession,
    { provide: MOCK_LIBRARY, useValue: { http, setupWorker } },
    { provide: TRANSLATIONS_DA, useValue: da },
    { provide: TRANSLATIONS_EN, useValue: en },
  ],
})
export class AppMockModule implements DoBootstrap {
  constructor() {
    const { baseUrl, piBaseUrl } = inject(ENVIRONMENT);
    // If `getMockApi()` returns nothing, no handler is added and startup goes on.
    inject(FetchStrategyService)
      .getMockApi()
      ?.use(createGatewayHandler([baseUrl, piBaseUrl]));

    // The customer is logged in from the start, unless the app opens at a page of the login.
    if (!inject(Location).path().startsWith('/login')) inject(Store).dispatch(OAuthActions.initializeAuthorization());

    const router = inject(Router);
    // The picker's code is loaded only when the router first needs this route.
    const picker = { path: 'mock', loadChildren: () => import('./mock.module').then((m) => m.MockModule) };
    // `resetConfig` replaces the whole list, so the existing routes are copied in. The router
    // takes the first match: after a wildcard route such as `**`, `mock` would never be reached.
    router.resetConfig([picker, ...router.config]);
  }

  ngDoBootstrap(app: ApplicationRef): void {
    bootstrapRoot(app);
  }
}
