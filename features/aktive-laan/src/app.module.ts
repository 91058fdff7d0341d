/*
 * Sets up the micro frontend without a root component. Creating the module registers the examples
 * service under `SAMPLE_API`; Angular then calls `ngDoBootstrap`, which defines the custom
 * element. The router's single route shows the property page at the empty path.
 */
import { type ApplicationRef, type DoBootstrap, inject, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { SAMPLE_API } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  appModuleProviders,
  defineElements,
  MicroFrontendRootComponent,
  provideMockHandlers,
} from '@tx-q7700/corvelle-sdk/micro-frontend';
import manifest from '../manifest.json';
import { EjendomsOverblikPageComponent } from './ejendomme/ejendoms-overblik-page.component';
import { ExamplesService } from './laan/examples.service';

@NgModule({
  imports: [BrowserModule],
  providers: [
    appModuleProviders(manifest, { danishFallback: true }),
    provideMockHandlers(() => import('./mock')),
    provideRouter([{ path: '', pathMatch: 'full', component: EjendomsOverblikPageComponent }]),
  ],
})
export class AppModule implements DoBootstrap {
  constructor() {
    inject(ApiRegistrationService).registerApi(SAMPLE_API, inject(ExamplesService));
  }

  /**
   * Runs in place of an automatic bootstrap, because the module lists no `bootstrap` components.
   * The element gets the application's own injector.
   */
  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, { 'vantor-mf-aktive-laan': MicroFrontendRootComponent });
  }
}
