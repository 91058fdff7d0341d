/*
 * Starts the micro frontend by registering its root component as a custom element, with the routes
 * deciding what it shows. It also offers the calculation to other code through the host's API
 * registry. Requests go to an address that is derived from the host's baseUrl.
 */
import { type ApplicationRef, type DoBootstrap, inject, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { MORTGAGE_CALCULATION_API } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  appModuleProviders,
  defineElements,
  MicroFrontendRootComponent,
  provideMockHandlers,
  STATIC_MODULE_PROPS,
} from '@tx-q7700/corvelle-sdk/micro-frontend';
import { BASE_PATH } from '@tx-q7700/mortgage';
import manifest from '../manifest.json';
import { basePathOf } from './base-path';
import { MortgageCalculationApiService } from './entry/mortgage-calculation-api.service';
import { routes } from './routes';

@NgModule({
  imports: [BrowserModule],
  providers: [
    appModuleProviders(manifest, { danishFallback: true }),
    provideMockHandlers(() => import('./mock')),
    provideRouter(routes),
    { provide: BASE_PATH, useFactory: () => basePathOf(inject(STATIC_MODULE_PROPS).baseUrl) },
  ],
})
export class AppModule implements DoBootstrap {
  constructor() {
    // Registered when the module is created, before ngDoBootstrap defines the element. Callers can
    // therefore use the API without an element on the page.
    inject(ApiRegistrationService).registerApi(MORTGAGE_CALCULATION_API, inject(MortgageCalculationApiService));
  }

  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, { 'rkp-mf-brolanta-mortgage-calculation': MicroFrontendRootComponent });
  }
}
