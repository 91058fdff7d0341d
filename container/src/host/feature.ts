import { importProvidersFrom } from '@angular/core';
import type { Route } from '@angular/router';
import { featureApplications } from '@tx-q7700/config/build';
import type { Feature } from '../core/contract';
import { applications } from './applications/feature';
import { ContainerSdkModule } from './container-sdk.module';
import { FeatureUnavailablePageComponent } from './feature-unavailable-page.component';

/** Where it is needed, nothing can be loaded any more. */
const unavailable: Route = { path: 'feature-unavailable', component: FeatureUnavailablePageComponent };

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
