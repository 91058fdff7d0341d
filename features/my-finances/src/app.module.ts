/*
 * Wires the application together from the collected `features`: their routes, slices, effects and
 * providers go into the injector, and their icons into the kit's registry. No component is
 * bootstrapped; Angular calls `ngDoBootstrap` instead, which registers the root component as the
 * custom element `my-finances-root`.
 */
import { type ApplicationRef, type DoBootstrap, inject, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideStore } from '@ngrx/store';
import { appModuleProviders, defineElements, provideMockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { IconRegistryService } from '@tx-q7700/kit';
import manifest from '../manifest.json';
import { MyFinancesRootComponent } from './base/my-finances-root.component';
import { features } from './features';

@NgModule({
  imports: [BrowserModule],
  providers: [
    appModuleProviders(manifest, { danishFallback: true }),
    provideMockHandlers(() => import('./mock')),
    provideRouter(features.routes),
    provideStore(features.slices),
    provideEffects(features.effects),
    features.providers,
  ],
})
export class AppModule implements DoBootstrap {
  /**
   * Runs before `ngDoBootstrap`, so the icons are registered before the application defines its
   * element.
   */
  constructor() {
    const icons = Object.entries(features.icons);
    inject(IconRegistryService).addIcons(icons.map(([name, svg]) => ({ name, svg })));
  }

  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, { 'my-finances-root': MyFinancesRootComponent });
  }
}
