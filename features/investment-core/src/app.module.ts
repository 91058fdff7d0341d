/*
 * Wires the investment feature into its host as a set of custom elements instead of one root
 * component. The collected `features` object supplies routes, store slices, effects, providers and
 * icons. Creating the module registers the API and the icons, and only then does Angular call the
 * bootstrap hook, which defines the elements.
 */
import { type ApplicationRef, type DoBootstrap, inject, NgModule, type Type } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideStore } from '@ngrx/store';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { INVESTMENT_API } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  appModuleProviders,
  defineElements,
  provideMockHandlers,
  STATIC_MODULE_PROPS,
} from '@tx-q7700/corvelle-sdk/micro-frontend';
import { IconRegistryService } from '@tx-q7700/kit';
import manifest from '../manifest.json';
import { INVESTMENT_MODALS } from './contract';
import { AgreementListingComponent } from './shell/agreement-listing.component';
import { InvestmentApiService } from './shell/investment-api.service';
import { InvestmentCoreComponent } from './shell/investment-core.component';
import { features } from './features';
import { InvestmentReturnComponent } from './kit/investment-return.component';
import { InvestmentSectionHeaderComponent } from './kit/investment-section-header.component';
import { investmentModals } from './modals';

/**
 * The keys are the tag names that a host page uses, so renaming one breaks the pages that contain
 * it.
 */
const elements: Readonly<Record<string, Type<unknown>>> = {
  'cx3-mf-investment-core': InvestmentCoreComponent,
  'cx3-mf-investment-core-agreement-listing': AgreementListingComponent,
  'cx3-mf-investment-core-section-header': InvestmentSectionHeaderComponent,
  'cx3-mf-investment-core-return-v2': InvestmentReturnComponent,
};

@NgModule({
  imports: [BrowserModule],
  providers: [
    appModuleProviders(manifest, { danishFallback: true }),
    provideMockHandlers(() => import('./mock')),
    provideRouter(features.routes),
    provideStore(features.slices),
    provideEffects(features.effects),
    { provide: INVESTMENT_MODALS, useValue: investmentModals },
    features.providers,
  ],
})
export class AppModule implements DoBootstrap {
  constructor() {
    inject(ApiRegistrationService).registerApi(INVESTMENT_API, inject(InvestmentApiService));
    // The parts are joined without a separator, so `deployUrl` must end with a slash or be empty:
    // "/app/" gives "/app/assets/icons/svg/".
    const folder = `${inject(STATIC_MODULE_PROPS).deployUrl}assets/icons/svg/`;
    inject(IconRegistryService).addIcons(
      Object.entries(features.icons).map(([name, file]) => ({ name, svg: folder + file })),
    );
  }

  /**
   * Angular calls this because the module names no `bootstrap` component. The application's
   * injector is handed on, so that the elements share the providers above.
   */
  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, elements);
  }
}
