import { type ApplicationRef, type DoBootstrap, inject, Injector, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import {
  appModuleProviders,
  defineElements,
  joinParts,
  MicroFrontendRootComponent,
  provideMockHandlers,
} from '@tx-q7700/corvelle-sdk/micro-frontend';
import { IconRegistryService } from '@tx-q7700/kit';
import manifest from '../manifest.json';
import { features } from './features';
import { icons } from './icons';

@NgModule({
  imports: [BrowserModule],
  providers: [
    appModuleProviders(manifest, { danishFallback: true }),
    provideMockHandlers(() => import('./mock')),
    provideRouter(joinParts(features).routes),
  ],
})
export class AppModule implements DoBootstrap {
  constructor() {
    const apis = inject(ApiRegistrationService);
    const injector = inject(Injector);
    for (const { id, service } of features.flatMap((feature) => feature.apis ?? [])) {
      apis.registerApi(id, injector.get(service));
    }
    inject(IconRegistryService).addIcons(Object.entries(icons).map(([name, svg]) => ({ name, svg })));
  }

  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, {
      'cx1-mf-inbox': MicroFrontendRootComponent,
      ...Object.assign({}, ...features.map(({ elements }) => elements)),
    });
  }
}
