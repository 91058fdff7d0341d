/*
 * Wires the application together and offers it to a host page as custom elements. Routes, store
 * slices, effects and further providers come from `features`. When Angular creates the module, the
 * constructor registers the API and the icons; `ngDoBootstrap` runs afterwards and defines the
 * elements, so both are registered before an element can render.
 */
import { type ApplicationRef, type DoBootstrap, inject, NgModule, type Type } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideStore } from '@ngrx/store';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { INVESTMENT_PROFILING_API } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  appModuleProviders,
  defineElements,
  provideMockHandlers,
  STATIC_MODULE_PROPS,
} from '@tx-q7700/corvelle-sdk/micro-frontend';
import { IconRegistryService } from '@tx-q7700/kit';
import manifest from '../manifest.json';
import { icons } from './api/icons';
import { InvestmentProfilingApiService } from './api/investment-profiling-api.service';
import { InvestmentProfilingRootComponent } from './api/investment-profiling-root.component';
import { features } from './features';
import { InvestmentProfileInfoComponent } from './profiles/investment-profile-info.component';

/**
 * The keys are the tag names that host pages use, so renaming one breaks those pages. Custom
 * element names need a hyphen.
 */
const elements: Readonly<Record<string, Type<unknown>>> = {
  'inp-mf-investment-profiling': InvestmentProfilingRootComponent,
  'inp-mf-investment-profiling-info-card': InvestmentProfileInfoComponent,
};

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
  constructor() {
    inject(ApiRegistrationService).registerApi(INVESTMENT_PROFILING_API, inject(InvestmentProfilingApiService));
    // `deployUrl` is joined without a separator, so it must end with a slash.
    const folder = `${inject(STATIC_MODULE_PROPS).deployUrl}assets/icons/svg/`;
    // The entry `esg: 'esg.svg'` becomes the name `esg` with the address of `esg.svg` in this
    // folder.
    inject(IconRegistryService).addIcons(Object.entries(icons).map(([name, file]) => ({ name, svg: folder + file })));
  }

  /**
   * Angular calls this method because the module has no `bootstrap` list. The elements get the
   * application's injector, so they share its services and store.
   */
  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, elements);
  }
}
