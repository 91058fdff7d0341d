/*
 * Sets up the micro frontend: its providers, its store with effects, the API it offers to others
 * and its custom element. The constructor runs before ngDoBootstrap, so the API and the form
 * elements are registered by the time the element is defined.
 */
import { type ApplicationRef, type DoBootstrap, inject, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideStore } from '@ngrx/store';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { CARD_DISPUTE_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { appModuleProviders, defineElements, provideMockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { DynamicFormModule, DynamicFormRegistryService } from '@tx-q7700/forms';
import manifest from '../manifest.json';
import { CardDisputeApiService } from './card-dispute-api.service';
import { CardDisputeAppComponent } from './card-dispute-app.component';
import { registerDisputeElements } from './questionnaire/elements';
import {
  DisputeCategoriesEffects,
  DisputeIntroductionEffects,
  DisputeTransactionsEffects,
  DisputeViewControllerEffects,
} from './store/effects';
import { appReducers, clearStoreMetaReducer } from './store/reducers';

@NgModule({
  imports: [BrowserModule, DynamicFormModule],
  providers: [
    appModuleProviders(manifest),
    provideMockHandlers(() => import('./mock')),
    provideRouter([]),
    provideStore(appReducers, { metaReducers: [clearStoreMetaReducer] }),
    provideEffects(
      DisputeViewControllerEffects,
      DisputeIntroductionEffects,
      DisputeCategoriesEffects,
      DisputeTransactionsEffects,
    ),
  ],
})
export class CardDisputeModule implements DoBootstrap {
  constructor() {
    // From here on, others can open a dispute through the API, without the element being on a
    // page.
    inject(ApiRegistrationService).registerApi(CARD_DISPUTE_API, inject(CardDisputeApiService));
    // The questionnaire names its elements by type, so their components must be in the registry
    // before a form is rendered.
    registerDisputeElements(inject(DynamicFormRegistryService));
  }

  /**
   * The module has no bootstrap list, so Angular calls this method instead. It renders nothing
   * itself; a component is created when the element is used.
   */
  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, { 'cx2-mf-card-dispute': CardDisputeAppComponent });
  }
}
