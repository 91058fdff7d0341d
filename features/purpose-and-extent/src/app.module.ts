/*
 * Starts an Angular application that has no root component but offers custom elements, and an API
 * for other code to call. Creating the module registers the API and the icons; Angular then calls
 * `ngDoBootstrap`, which defines the elements with the application's injector.
 */
import { type ApplicationRef, type DoBootstrap, inject, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { PURPOSE_AND_EXTENT_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { appModuleProviders, defineElements, provideMockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { DynamicFormModule } from '@tx-q7700/forms';
import { IconRegistryService } from '@tx-q7700/kit';
import manifest from '../manifest.json';
import { countryFlagUrls } from './country-flags';
import { CountryPickerModule } from './country-picker/country-picker.module';
import { PurposeAndExtentEscalationLaunchComponent } from './escalation/purpose-and-extent-escalation-launch.component';
import { purposeExtentCustomIcons } from './icons';
import { PurposeAndExtentApiService } from './purpose-and-extent-api.service';
import { PurposeAndExtentDemoComponent } from './purpose-and-extent-demo.component';

/**
 * The mocks sit behind a dynamic import, so their code is loaded when that function is called. The
 * empty route list makes the router's services available without defining a page.
 */
@NgModule({
  imports: [BrowserModule, DynamicFormModule, CountryPickerModule.forRoot({ countryFlagUrls })],
  providers: [appModuleProviders(manifest), provideMockHandlers(() => import('./mock')), provideRouter([])],
})
export class AppModule implements DoBootstrap {
  /**
   * Runs before `ngDoBootstrap`. An element already on the page can be created as soon as it is
   * defined, so the icons must be registered by then.
   */
  constructor() {
    inject(ApiRegistrationService).registerApi(PURPOSE_AND_EXTENT_API, inject(PurposeAndExtentApiService));
    inject(IconRegistryService).addIcons(purposeExtentCustomIcons);
  }

  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, {
      'cx1-mf-purpose-and-extent': PurposeAndExtentDemoComponent,
      'cx1-mf-purpose-and-extent-escalation': PurposeAndExtentEscalationLaunchComponent,
    });
  }
}
