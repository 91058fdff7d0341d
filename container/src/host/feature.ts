import { importProvidersFrom } from '@angular/core';
import type { Route } from '@angular/router';
import { featureApplications } from '@tx-q7700/config/build';
import type { Feature } from '../core/contract';
import { applications } from './applications/feature';
import { ContainerSdkModule } from './container-sdk.module';

/** Replaces a page that could not be loaded, inside the same frame. */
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

/** The code that runs feature applications, and the pages of those in this release. */
export const host: readonly Feature[] = [
  runtime,
  ...applications.filter(({ application }) => released.has(`@tx-q7700/${application}`)),
];
