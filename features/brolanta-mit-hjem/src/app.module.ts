/*
 * Starts the micro frontend by registering MitHjemComponent as a custom element, so the page
 * appears wherever a host places that tag. The module has no bootstrap component, which is why
 * Angular calls ngDoBootstrap. The gateway address is derived from the host's baseUrl when
 * BASE_PATH is first injected.
 */
import { type ApplicationRef, type DoBootstrap, inject, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { LINK_DECORATOR_TOKEN, NoopLinkDecorator } from '@tx-q7700/corvelle-sdk';
import {
  appModuleProviders,
  defineElements,
  provideMockHandlers,
  STATIC_MODULE_PROPS,
} from '@tx-q7700/corvelle-sdk/micro-frontend';
import { IconRegistryService } from '@tx-q7700/kit';
import { BASE_PATH, ClientConfiguration, customIcons } from '@tx-q7700/mortgage';
import manifest from '../manifest.json';
import { basePathOf } from './base-path';
import { MitHjemComponent } from './mit-hjem.component';

@NgModule({
  imports: [BrowserModule],
  providers: [
    appModuleProviders(manifest),
    provideMockHandlers(() => import('./mock')),
    provideRouter([]),
    { provide: BASE_PATH, useFactory: () => basePathOf(inject(STATIC_MODULE_PROPS).baseUrl) },
    { provide: ClientConfiguration, useFactory: () => new ClientConfiguration({}, ['jwt']) },
    { provide: LINK_DECORATOR_TOKEN, useExisting: NoopLinkDecorator },
  ],
})
export class AppModule implements DoBootstrap {
  constructor() {
    // The constructor runs before ngDoBootstrap, so the icons are registered before an element can
    // ask for them.
    inject(IconRegistryService).addIcons(customIcons);
  }

  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, { 'rkp-mf-brolanta-mit-hjem': MitHjemComponent });
  }
}
