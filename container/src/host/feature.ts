import { importProvidersFrom } from '@angular/core';
import type { Route } from '@angular/router';
import { featureApplications } from '@tx-q7700/config/build';
import type { Feature } from '../core/contract';
import { applications } from './applications/feature';
import { ContainerSdkModule } from './container-sdk.module';

/** Takes the place of a page that could not be loaded, in the frame that this would have had. */
const unavailable: Route = {
  path: 'feature-unavailable',
  loadComponent: () => import('./feature-unavailable-page.component').then((m) => m.FeatureUnavailablePageComponent),
};

const runtime: Feature = {
  microRoutes: [unavailable],
  blockingRoutes: [unavailable],
  providers: [ContainerSdkModule.rootProviders(), importProvidersFrom(ContainerSdkModule)].flat(),
};

const released = new Set(featureApplications.map(({ packageName }) => packageName));

/** What feature applications run in, and the places of those that this release holds. */
export const host: readonly Feature[] = [
  runtime,
  ...applications.filter(({ application }) => released.has(`@tx-q7700/${application}`)),
];
