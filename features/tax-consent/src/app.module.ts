/*
 * Sets up the tax consent application: its store with one reducer, its effects, its mock answers
 * and a router without routes. The constructor registers `TaxConsentItemService` as the API for
 * other applications. No component is bootstrapped; Angular calls `ngDoBootstrap` instead, which
 * defines a custom element, so the component is created wherever that element is placed.
 */
import { type ApplicationRef, type DoBootstrap, inject, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideStore } from '@ngrx/store';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { TAX_CONSENT_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { appModuleProviders, defineElements, provideMockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import manifest from '../manifest.json';
import { storeDevtools } from './store-devtools';
import { TaxConsentItemComponent } from './tax-consent-item.component';
import { TaxConsentItemService } from './tax-consent-item.service';
import { TaxConsentEffects } from './tax-consent.effects';
import { taxConsentReducer } from './tax-consent.store';

@NgModule({
  imports: [BrowserModule],
  providers: [
    appModuleProviders(manifest),
    provideMockHandlers(() => import('./mock')),
    provideRouter([]),
    provideStore({ taxConsent: taxConsentReducer }),
    provideEffects(TaxConsentEffects),
    storeDevtools,
  ],
})
export class TaxConsentAppModule implements DoBootstrap {
  constructor() {
    inject(ApiRegistrationService).registerApi(TAX_CONSENT_API, inject(TaxConsentItemService));
  }

  ngDoBootstrap({ injector }: ApplicationRef): void {
    // The element is given the application's injector, so its component uses the same store and
    // effects as the registered service.
    defineElements(injector, {
      'cx1-mf-tax-consent-item': TaxConsentItemComponent,
    });
  }
}
