import { importProvidersFrom } from '@angular/core';
import type { Route } from '@angular/router';
import type { Feature } from '../core/contract';
import { ContainerSdkModule } from './container-sdk.module';

/** Takes the place of a feature application that could not be loaded, in the frame that this would have had. */
const unavailable: Route = {
  path: 'feature-unavailable',
  loadComponent: () => import('./feature-unavailable-page.component').then((m) => m.FeatureUnavailablePageComponent),
};

/**
 * The feature applications. With each comes a line in these lists, as far as it has pages: its route by `featureRoute`,
 * its row in the menu, whose text stands in `texts`, and its navigation ids, whose address inside the application is made
 * by `featureAddress`.
 */
export const host: Feature = {
  microRoutes: [unavailable],
  outerRoutes: [unavailable],
  providers: [ContainerSdkModule.rootProviders(), importProvidersFrom(ContainerSdkModule)].flat(),
};
