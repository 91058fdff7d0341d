import { importProvidersFrom, inject, provideEnvironmentInitializer } from '@angular/core';
import { NavigationEnd, type Route, Router } from '@angular/router';
import { filter, take } from 'rxjs';
import type { Feature } from '../core/contract';
import { ContainerSdkModule } from './container-sdk.module';

const loadUnavailablePage = () =>
  import('./feature-unavailable-page.component').then((m) => m.FeatureUnavailablePageComponent);

/** Takes the place of a feature application that could not be loaded, in the frame that this would have had. */
const unavailable: Route = { path: 'feature-unavailable', loadComponent: loadUnavailablePage };

/** That page is needed when nothing can be loaded, so it comes behind the app's first page. */
const loadUnavailablePageAhead = () =>
  inject(Router)
    .events.pipe(
      filter((event) => event instanceof NavigationEnd),
      take(1),
    )
    .subscribe(() => loadUnavailablePage().catch(() => undefined));

/**
 * The feature applications. With each comes a line in these lists, as far as it has pages: its route by `featureRoute`,
 * its row in the menu, whose text stands in `texts`, and its navigation ids, whose address inside the application is made
 * by `featureAddress`.
 */
export const host: Feature = {
  microRoutes: [unavailable],
  outerRoutes: [unavailable],
  providers: [
    ContainerSdkModule.rootProviders(),
    importProvidersFrom(ContainerSdkModule),
    provideEnvironmentInitializer(loadUnavailablePageAhead),
  ].flat(),
};
