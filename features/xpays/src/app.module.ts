import { type ApplicationRef, type DoBootstrap, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideStore } from '@ngrx/store';
import { appModuleProviders, defineElements, provideMockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import manifest from '../manifest.json';
import { GooglePayEffects } from './provisioning/google-pay.effects';
import { googlePayReducer } from './provisioning/google-pay.store';
import { XpaysComponent } from './xpays.component';

@NgModule({
  imports: [BrowserModule],
  providers: [
    appModuleProviders(manifest, { danishFallback: true }),
    provideMockHandlers(() => import('./mock')),
    provideRouter([]),
    provideStore({ googlePay: googlePayReducer }),
    provideEffects(GooglePayEffects),
  ],
})
export class AppModule implements DoBootstrap {
  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, { 'cad-mf-xpays': XpaysComponent });
  }
}
