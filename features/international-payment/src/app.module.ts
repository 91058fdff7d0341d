/*
 * Starts the app without rendering anything. The module names no bootstrap component, so Angular
 * calls `ngDoBootstrap`, which creates `InternationalPaymentApiService` and registers it under
 * `INTERNATIONAL_PAYMENT_API` for other code to use.
 */
import { type ApplicationRef, type DoBootstrap, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { INTERNATIONAL_PAYMENT_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { appModuleProviders } from '@tx-q7700/corvelle-sdk/micro-frontend';
import manifest from '../manifest.json';
import { InternationalPaymentApiService } from './entry/international-payment-api.service';
import { services } from './entry/services';

/**
 * The empty route list still provides the router's services to classes that inject them.
 */
@NgModule({
  imports: [BrowserModule],
  providers: [appModuleProviders(manifest), provideRouter([]), services],
})
export class AppModule implements DoBootstrap {
  ngDoBootstrap({ injector }: ApplicationRef): void {
    injector
      .get(ApiRegistrationService)
      .registerApi(INTERNATIONAL_PAYMENT_API, injector.get(InternationalPaymentApiService));
  }
}
