import { InjectionToken } from '@angular/core';
import { featureApplications } from '@tx-q7700/config/build';
import { type Observable, of } from 'rxjs';

/** How the container sets the SDK up for itself and for feature applications. */
export interface ContainerSdkConfig {
  /** Name of the manifest to the address of the application's folder. */
  readonly microFrontends: Readonly<Record<string, string>>;
}

/** Gives the record once and completes. */
export const CONTAINER_SDK_CONFIG = new InjectionToken<Observable<ContainerSdkConfig>>('ContainerSdkConfig', {
  providedIn: 'root',
  factory: () =>
    of({
      microFrontends: Object.fromEntries(
        featureApplications.map(({ packageName, location }) => [packageName, location]),
      ),
    }),
});
