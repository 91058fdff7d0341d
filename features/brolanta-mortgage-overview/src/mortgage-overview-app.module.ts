/*
 * Sets up the Angular application behind the micro frontend: its providers, its routes and the
 * custom element that shows it. The module names no bootstrap component, so Angular calls
 * ngDoBootstrap, which passes the injector on to the element.
 */
import { type ApplicationRef, type DoBootstrap, inject, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import {
  appModuleProviders,
  defineElements,
  provideMockHandlers,
  STATIC_MODULE_PROPS,
} from '@tx-q7700/corvelle-sdk/micro-frontend';
import { BASE_PATH } from '@tx-q7700/mortgage';
import manifest from '../manifest.json';
import { basePathOf } from './base-path';
import { MortgageRouteHostComponent } from './mortgage-route-host.component';
import { routes } from './routes';

/**
 * The mocks are behind a dynamic import, so their code is loaded only when that function is
 * called. BASE_PATH uses a factory because inject works only while the injector is creating the
 * value.
 */
@NgModule({
  imports: [BrowserModule],
  providers: [
    appModuleProviders(manifest, { danishFallback: true }),
    provideMockHandlers(() => import('./mock')),
    provideRouter(routes),
    { provide: BASE_PATH, useFactory: () => basePathOf(inject(STATIC_MODULE_PROPS).baseUrl) },
  ],
})
export class MortgageOverviewAppModule implements DoBootstrap {
  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, { 'rkp-mf-brolanta-mortgage-overview': MortgageRouteHostComponent });
  }
}
