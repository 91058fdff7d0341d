/*
 * Starts the planner application: it offers an API to other applications, sets up the routes, and
 * defines two custom elements that share one injector. Angular creates the module before it calls
 * `ngDoBootstrap`, so the API is registered before the elements exist.
 */
import { type ApplicationRef, type DoBootstrap, inject, NgModule } from '@angular/core';
import { BrowserModule } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { ApiIdentifier, ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { appModuleProviders, defineElements, MicroFrontendRootComponent } from '@tx-q7700/corvelle-sdk/micro-frontend';
import manifest from '../manifest.json';
import { CardComponent } from './card.component';
import { DetailsPage, ListPage } from './pages';
import { PlannerApi } from './planner.api';

@NgModule({
  imports: [BrowserModule],
  providers: [
    appModuleProviders(manifest),
    provideRouter([
      { path: '', component: ListPage },
      { path: 'details/:id', component: DetailsPage },
      { path: 'next', redirectTo: 'details/næste' },
      { path: 'late', loadComponent: () => import('./late-page').then((m) => m.LatePage) },
    ]),
  ],
})
export class AppModule implements DoBootstrap {
  constructor() {
    // The name must equal the one that other applications ask for, such as the clock's
    // `PLANNER_API`.
    inject(ApiRegistrationService).registerApi(new ApiIdentifier('planner'), inject(PlannerApi));
  }

  ngDoBootstrap({ injector }: ApplicationRef): void {
    defineElements(injector, {
      'e2e-mf-planner': MicroFrontendRootComponent,
      'e2e-mf-planner-card': CardComponent,
    });
  }
}
