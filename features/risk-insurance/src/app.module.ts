import { type ApplicationRef, type DoBootstrap, inject, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideStore } from '@ngrx/store';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { RISK_INSURANCE_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { appModuleProviders, defineElements, provideMockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { IconRegistryService } from '@tx-q7700/kit';
import manifest from '../manifest.json';
import { features } from './features';
import { RiskInsuranceApiService } from './start/risk-insurance-api.service';
import { RiskInsuranceElementComponent } from './start/risk-insurance-element.component';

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
    inject(ApiRegistrationService).registerApi(RISK_INSURANCE_API, inject(RiskInsuranceApiService));
    const icons = Object.entries(features.icons);
    inject(IconRegistryService).addIcons(icons.map(([name, svg]) => ({ name, svg })));
  }

  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, { 'prg-mf-risk-insurance': RiskInsuranceElementComponent });
  }
}
