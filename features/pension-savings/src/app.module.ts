/*
 * Sets up the pension savings feature as a custom element instead of a page of its own. The module
 * provides translations, routes, store and effects, and its constructor registers the icons.
 * Angular then calls the bootstrap hook, which passes the application's injector on, so that the
 * element's component shares these providers.
 */
import { type ApplicationRef, type DoBootstrap, inject, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideStore } from '@ngrx/store';
import { TranslateLoader } from '@ngx-translate/core';
import { LINK_DECORATOR_TOKEN, NoopLinkDecorator } from '@tx-q7700/corvelle-sdk';
import {
  appModuleProviders,
  defineElements,
  MicroFrontendRootComponent,
  provideMockHandlers,
} from '@tx-q7700/corvelle-sdk/micro-frontend';
import { IconRegistryService } from '@tx-q7700/kit';
import manifest from '../manifest.json';
import { reducers } from './data';
import { PensionSavingsEffects } from './data/pension-savings.effects';
import { icons } from './icons';
import { routes } from './routes';
import { storeDevtools } from './store-devtools';
import { PensionSavingsTranslateLoader } from './translations/pension-savings-translate-loader';

/**
 * There is no bootstrap list, which is why the class has to implement the hook itself. The mock
 * handlers are imported lazily, so their code is loaded only when the function is called.
 */
@NgModule({
  imports: [BrowserModule],
  providers: [
    appModuleProviders(manifest),
    provideMockHandlers(() => import('./mock')),
    { provide: TranslateLoader, useClass: PensionSavingsTranslateLoader },
    { provide: LINK_DECORATOR_TOKEN, useExisting: NoopLinkDecorator },
    provideRouter(routes),
    provideStore(reducers),
    provideEffects(PensionSavingsEffects),
    storeDevtools,
  ],
})
export class AppModule implements DoBootstrap {
  /**
   * Runs when the module is created, before the bootstrap hook, so the icons are registered before
   * the element is defined.
   */
  constructor() {
    inject(IconRegistryService).addIcons(icons);
  }

  /**
   * The key is the tag name that a host page has to use; changing it breaks pages that contain the
   * old tag.
   */
  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, { 'prg-mf-pension-savings': MicroFrontendRootComponent });
  }
}
