/*
 * Builds the SDK's configuration from the environment, the locale, the currency and the feature
 * applications of the release. The navigation service and the gateway interceptor are created
 * later, when they are first used, so that they can themselves depend on the configuration.
 */
import { EnvironmentInjector, inject, Injector, LOCALE_ID, runInInjectionContext } from '@angular/core';
import { featureApplications } from '@tx-q7700/config/build';
import type { RequestInterceptor } from '@tx-q7700/corvelle-sdk';
import { type Observable, of } from 'rxjs';
import { ENVIRONMENT, FeatureKeys, PRESENTATION_CURRENCY } from '../core/contract';
import type { ContainerSdkConfig, OpsTogglingConfig } from './contract';
import { createGatewayInterceptor } from './gateway-interceptors';
import { NavigationService } from './navigation.service';

/**
 * Needs an injection context. The observable must complete, because the handler chain waits for
 * its last value.
 */
export function createContainerSdkConfig(): Observable<ContainerSdkConfig> {
  const { appInsightsInstrumentationKey, baseUrl, piBaseUrl, oauth, healthUrl } = inject(ENVIRONMENT);
  const injector = inject(Injector);
  return of({
    microFrontends: Object.fromEntries(featureApplications.map(({ packageName, location }) => [packageName, location])),
    httpInterceptors: [whenFirstAsked(createGatewayInterceptor)],
    i18n: { presentationCurrency: inject(PRESENTATION_CURRENCY), locale: inject(LOCALE_ID) },
    opsToggling,
    navigate: { navigateToId: (id, params) => injector.get(NavigationService).navigateToId(id, params) },
    appInsights: { enabled: appInsightsInstrumentationKey !== '' },
    backendApi: { bffUrl: baseUrl, piBffUrl: piBaseUrl, oauthBaseUrl: oauth.baseUrl, healthUrl },
  });
}

/** Creates the interceptor at the first request, because its dependencies may need this configuration. */
function whenFirstAsked(create: () => RequestInterceptor): RequestInterceptor {
  // Taken now, because there is no injection context when a request arrives.
  const injector = inject(EnvironmentInjector);
  let interceptor: RequestInterceptor | undefined;
  return (descriptor, next) => {
    // Later requests share the first interceptor. If `create` throws, nothing is kept and the next
    // request tries again.
    interceptor ??= runInInjectionContext(injector, create);
    return interceptor(descriptor, next);
  };
}

const message = {
  da: 'Denne del af appen virker ikke, som den skal. Vi arbejder på at løse det.',
  en: 'This part of the app is not working as it should. We are working on it.',
};
/**
 * The order matters: the first spread gives every feature key the general message, and the `TMQ`
 * entry after it replaces that one with a text about the whole app.
 */
const opsToggling: OpsTogglingConfig = {
  defaultTitle: { da: 'Midlertidige problemer', en: 'Temporary problems' },
  toggles: {
    ...Object.fromEntries(Object.values(FeatureKeys).map((key) => [key, { message }])),
    [FeatureKeys.TMQ]: {
      message: {
        da: 'Appen virker ikke, som den skal. Vi arbejder på at løse det.',
        en: 'The app is not working as it should. We are working on it.',
      },
    },
  },
};
