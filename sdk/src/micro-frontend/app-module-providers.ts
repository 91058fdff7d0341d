/*
 * Builds the providers that connect the root module of a feature application to the container. The
 * props read for the manifest are provided under two tokens, and `fromProps` makes single fields
 * of the static ones available under tokens of their own. The differences of the major decide
 * which handler sends the requests and whether the back button is overridden. Providers that an
 * application lists after these replace them, except those with `multi`, which are added.
 */
import { LocationStrategy, PathLocationStrategy } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { APP_ID, ErrorHandler, inject, LOCALE_ID, type Provider, Sanitizer } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { type NavigationError, RouteReuseStrategy, withNavigationErrorHandler } from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular';
import { BackButtonOverride, PagePlaces, provideKit } from '@tx-q7700/kit';
import { of } from 'rxjs';
import { ApiAcquisitionService } from '../apis/api-acquisition.service';
import { API_ACQUISITION_STRATEGY, API_REGISTRATION_STRATEGY } from '../apis/api-strategies';
import { isNotLoaded } from '../apis/not-loaded';
import { PDF_VIEWER_API } from '../apis/sdk-apis';
import { CorvelleSdkModule } from '../corvelle-sdk.module';
import { PDF_VIEWER_STRATEGY } from '../device/pdf-viewer.service';
import { createFetchHandler, createHandlerChain } from '../http/handler-chain';
import { HTTP_HANDLER, HTTP_INTERCEPTORS, type RequestHandler } from '../http/request-descriptor';
import { majors, SDK_DIFFERENCES, type SdkDifferences } from '../majors/differences';
import { createTelemetryInterceptor } from '../telemetry/telemetry-interceptor';
import { TELEMETRY_STRATEGY, TelemetryService } from '../telemetry/telemetry.service';
import { FEATURE_TOGGLING_STRATEGY } from '../toggles/feature-toggling.service';
import { OPS_TOGGLING_STRATEGY } from '../toggles/ops-toggling.service';
import { ENVIRONMENT_ID, I18N_CONFIGURATION_TOKEN, NATIVE_PLUGINS } from '../tokens';
import { MicroFrontendApiAcquisitionStrategy, MicroFrontendApiRegistrationStrategy } from './api-strategies';
import { MicroFrontendBackButtonOverride, MicroFrontendPagePlaces } from './back-button-override';
import { MicroFrontendDomSanitizer } from './dom-sanitizer';
import { MICRO_FRONTEND_ELEMENT_API } from './element-api';
import { MicroFrontendErrorHandler } from './error-handler';
import { MicroFrontendLocationStrategy } from './location-strategy';
import type { MicroFrontendManifest } from './manifest';
import { afterMockHandlers } from './mock-handlers';
import { DYNAMIC_MODULE_PROPS, STATIC_MODULE_PROPS, type StaticProps } from './module-props';
import { readProps } from './props-entry';
import { DynamicPropsFeatureToggleStrategy, DynamicPropsOpsToggleStrategy } from './toggle-strategies';
import { provideTranslations } from './translations';

/**
 * Both the options and the field may be left out; `provideTranslations` then receives undefined.
 */
export interface AppModuleOptions {
  /** Shows the Danish texts if those in the customer's language can't be loaded. */
  danishFallback?: boolean;
}

/** Everything that the root module of a feature application needs. Put it first among the providers. */
export const appModuleProviders = appModuleProvidersOf(majors[39]);

/** Returns `appModuleProviders` for one major. */
export function appModuleProvidersOf(major: SdkDifferences) {
  return (manifest: MicroFrontendManifest, options: AppModuleOptions = {}): Provider[] => [
    { provide: SDK_DIFFERENCES, useValue: major },
    CorvelleSdkModule.rootProviders(),
    [provideKit(), provideHttpClient()],
    // Keeps the scoped styles of two applications on one page apart.
    { provide: APP_ID, useValue: manifest.name.replace(/^@[^/]+\//, '') },
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    // Must come first: after an error the router returns to the previous address, and the container must not take that
    // for a navigation.
    withNavigationErrorHandler(reportPageNotLoaded).ɵproviders,
    provideTranslations(options.danishFallback),

    { provide: STATIC_MODULE_PROPS, useFactory: () => readProps(manifest).staticProps },
    { provide: DYNAMIC_MODULE_PROPS, useFactory: () => readProps(manifest).dynamicProps },
    fromProps(LOCALE_ID, ({ locale }) => locale),
    fromProps(ENVIRONMENT_ID, ({ environmentId }) => environmentId),
    fromProps(TELEMETRY_STRATEGY, ({ telemetry }) => telemetry),
    fromProps(MICRO_FRONTEND_ELEMENT_API, ({ microFrontendElementApi }) => microFrontendElementApi),
    fromProps(NATIVE_PLUGINS, ({ nativePlugins }) => nativePlugins),
    fromProps(I18N_CONFIGURATION_TOKEN, ({ locale }) => of({ presentationCurrency: 'DKK', locale })),
    fromProps(LocationStrategy, ({ standalone }) =>
      standalone ? inject(PathLocationStrategy) : new MicroFrontendLocationStrategy(),
    ),
    major.hasBackButtonOverride
      ? [
          { provide: BackButtonOverride, useExisting: MicroFrontendBackButtonOverride },
          { provide: PagePlaces, useExisting: MicroFrontendPagePlaces },
        ]
      : [],

    { provide: HTTP_INTERCEPTORS, multi: true, useFactory: () => createTelemetryInterceptor(inject(TelemetryService)) },
    fromProps(HTTP_HANDLER, (props) => afterMockHandlers(handlers[major.requests](props))),
    { provide: API_REGISTRATION_STRATEGY, useExisting: MicroFrontendApiRegistrationStrategy },
    { provide: API_ACQUISITION_STRATEGY, useExisting: MicroFrontendApiAcquisitionStrategy },
    { provide: FEATURE_TOGGLING_STRATEGY, useExisting: DynamicPropsFeatureToggleStrategy },
    { provide: OPS_TOGGLING_STRATEGY, useExisting: DynamicPropsOpsToggleStrategy },
    { provide: PDF_VIEWER_STRATEGY, useFactory: () => inject(ApiAcquisitionService).getApiSync(PDF_VIEWER_API) },
    { provide: ErrorHandler, useExisting: MicroFrontendErrorHandler },
    { provide: DomSanitizer, useExisting: MicroFrontendDomSanitizer },
    // Templates inject the sanitizer under this name.
    { provide: Sanitizer, useExisting: MicroFrontendDomSanitizer },
  ];
}

/**
 * The router calls this in an injection context, so `inject` works as long as nothing is awaited
 * before it. It returns nothing, so the router goes on handling the error as usual. Errors that
 * `isNotLoaded` doesn't recognize are not reported here, nor is anything if the container gives no
 * `routingApi`.
 */
function reportPageNotLoaded({ error }: NavigationError): void {
  if (isNotLoaded(error)) inject(STATIC_MODULE_PROPS).routingApi?.reportNotLoaded(error, true);
}

/**
 * Who sends the requests of a major. In the own chain the container's interceptors come before the
 * application's, so they see a request first and its answer last. Major 37 takes over the values
 * of 38 but sets 'host-handler': there `HTTP_INTERCEPTORS`, and with it the telemetry interceptor,
 * isn't used. The legacy SDK runs only those interceptors and needs `bffApi` among the props. This
 * constant gets its value after `appModuleProviders` has been made, so it may be read only inside
 * a factory, as `HTTP_HANDLER` does.
 */
const handlers: Record<SdkDifferences['requests'], (props: StaticProps) => RequestHandler> = {
  'own-chain': ({ httpInterceptors, fetchStrategy }) =>
    createHandlerChain([...httpInterceptors, ...inject(HTTP_INTERCEPTORS)], createFetchHandler(fetchStrategy)),
  'host-handler': ({ httpHandler }) => httpHandler,
  'host-fetch': ({ bffApi }) => createHandlerChain(inject(HTTP_INTERCEPTORS), createFetchHandler(bffApi!)),
};

/**
 * Neither the token nor the result has a type here, so the compiler doesn't notice if `take`
 * returns something that doesn't fit the token.
 */
function fromProps(provide: unknown, take: (props: StaticProps) => unknown): Provider {
  // `take` runs inside the factory and may call `inject` itself, as the entry for
  // `LocationStrategy` does. The injector keeps the result, so a field replaced in the props later
  // doesn't reach the token.
  return { provide, useFactory: () => take(inject(STATIC_MODULE_PROPS)) };
}
