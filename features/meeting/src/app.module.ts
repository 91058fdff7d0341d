/*
 * Sets up the meeting feature as an Angular module that registers its API when the module is
 * created, and then defines a custom element for its main component instead of rendering a root
 * component.
 */
import { type ApplicationRef, type DoBootstrap, inject, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { INSURANCE_MEETING_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { appModuleProviders, defineElements, provideMockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import manifest from '../manifest.json';
import { MeetingApiService } from './meeting-api.service';
import { MeetingAppComponent } from './meeting-app.component';

@NgModule({
  imports: [BrowserModule],
  providers: [
    appModuleProviders(manifest, { danishFallback: true }),
    provideMockHandlers(() => import('./mock')),
    provideRouter([]),
  ],
})
export class AppModule implements DoBootstrap {
  constructor() {
    inject(ApiRegistrationService).registerApi(INSURANCE_MEETING_API, inject(MeetingApiService));
  }

  /**
   * Angular calls this because the module lists no bootstrap components; the injector gives the
   * element access to the module's providers.
   */
  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, { 'boo-mf-meeting': MeetingAppComponent });
  }
}
