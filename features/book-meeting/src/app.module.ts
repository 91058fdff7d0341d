import { type ApplicationRef, type DoBootstrap, inject, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { BOOK_MEETING_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { appModuleProviders, defineElements } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { DynamicFormModule } from '@tx-q7700/forms';
import manifest from '../manifest.json';
import { BookMeetingApiService } from './book-meeting-api.service';
import { BookMeetingAppComponent } from './book-meeting-app.component';

@NgModule({
  imports: [BrowserModule, DynamicFormModule],
  providers: [appModuleProviders(manifest, { danishFallback: true }), provideRouter([])],
})
export class AppModule implements DoBootstrap {
  constructor() {
    inject(ApiRegistrationService).registerApi(BOOK_MEETING_API, inject(BookMeetingApiService));
  }

  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, { 'cx2-mf-book-meeting': BookMeetingAppComponent });
  }
}
