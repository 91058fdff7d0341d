/*
 * Connects the SDK with the container through injection tokens. `rootProviders` binds the tokens
 * to the container's services and factories, and the constructor of `ContainerSdkModule` then
 * registers the APIs, some of which it gets through those tokens. The HTTP handler and the
 * language settings both come from `CONTAINER_SDK_CONFIG`, so that there is one source for them.
 * The providers must therefore be in place before the module is created.
 */
import { type EnvironmentProviders, inject, type ModuleWithProviders, NgModule, type Provider } from '@angular/core';
import {
  API_ACQUISITION_STRATEGY,
  API_REGISTRATION_STRATEGY,
  ApiRegistrationService,
  APP_INFO_API,
  BANK_INFO_API,
  CorvelleSdkModule,
  createFetchHandler,
  createHandlerChain,
  createTelemetryInterceptor,
  DEVICE_INFO_API,
  DeviceInfoService,
  ENVIRONMENT_ID,
  EXTERNAL_LINKS_API,
  FEATURE_TOGGLING_STRATEGY,
  FetchStrategyService,
  HTTP_HANDLER,
  I18N_CONFIGURATION_TOKEN,
  LinkingService,
  MICRO_FRONTEND_ELEMENT_API,
  NATIVE_BRIDGE_TOKEN,
  NATIVE_HTTP_TOKEN,
  NATIVE_PLUGINS,
  NativePdfViewerStrategy,
  NAVIGATE_API,
  OPS_TOGGLING_STRATEGY,
  PDF_VIEWER_API,
  PDF_VIEWER_STRATEGY,
  type RequestHandler,
  tabStorage,
  TELEMETRY_STRATEGY,
  TelemetryService,
  WebPdfViewerStrategy,
} from '@tx-q7700/corvelle-sdk';
import { lastValueFrom, map } from 'rxjs';
import { NativeHttp } from '../core';
import { APP_VERSION, ContainerTelemetryStrategy, ENVIRONMENT } from '../core/contract';
import { AppInfoService } from './apis/app-info.service';
import { BankInfoService } from './apis/bank-info.service';
import { ContainerApiAcquisitionStrategy } from './apis/container-api-acquisition.strategy';
import { ContainerApiRegistrationStrategy } from './apis/container-api-registration.strategy';
import { NavigateApiService } from './apis/navigate-api.service';
import { ContainerElementApi } from './container-element-api';
import { createContainerSdkConfig } from './container-sdk-config';
import { APP_CONFIG, type AppConfig, CONTAINER_SDK_CONFIG } from './contract';
import { nativePlugins } from './native-plugins';
import { ContainerFeatureTogglingService } from './toggles/container-feature-toggling.service';
import { ContainerOpsToggleStrategy } from './toggles/container-ops-toggle.strategy';

/**
 * Has its provider only in `forRoot`, so importing the bare class binds no plugins.
 */
@NgModule()
export class ContainerNativePluginsModule {
  static forRoot(): ModuleWithProviders<ContainerNativePluginsModule> {
    return {
      ngModule: ContainerNativePluginsModule,
      providers: [{ provide: NATIVE_PLUGINS, useValue: nativePlugins }],
    };
  }
}

/**
 * The token is an alias through `useExisting`, so it shares one instance with those who inject the
 * strategy class directly. With `useClass` there would be two.
 */
@NgModule()
export class ContainerOpsTogglingModule {
  static forRoot(): ModuleWithProviders<ContainerOpsTogglingModule> {
    return {
      ngModule: ContainerOpsTogglingModule,
      providers: [{ provide: OPS_TOGGLING_STRATEGY, useExisting: ContainerOpsToggleStrategy }],
    };
  }
}

/** Configures the SDK for the container, and connects feature applications with the container's services. */
@NgModule({
  imports: [CorvelleSdkModule, ContainerOpsTogglingModule.forRoot(), ContainerNativePluginsModule.forRoot()],
})
export class ContainerSdkModule {
  /**
   * Runs once, when the injector creates the module. Each service below is created here if it
   * doesn't exist yet, so an error in one of their constructors stops the start.
   */
  constructor() {
    const apis = inject(ApiRegistrationService);
    // Asked for by its token, so applications get the viewer that the factory below chose for the
    // platform.
    apis.registerApi(PDF_VIEWER_API, inject(PDF_VIEWER_STRATEGY));
    apis.registerApi(DEVICE_INFO_API, inject(DeviceInfoService));
    apis.registerApi(EXTERNAL_LINKS_API, inject(LinkingService));
    apis.registerApi(BANK_INFO_API, inject(BankInfoService));
    apis.registerApi(NAVIGATE_API, inject(NavigateApiService));
    apis.registerApi(APP_INFO_API, inject(AppInfoService));
  }

  /**
   * The SDK's own providers come first, because for a token that is provided twice the last
   * provider wins, and that must be the container's.
   */
  static rootProviders(): (Provider | EnvironmentProviders)[] {
    return [
      CorvelleSdkModule.rootProviders(),
      { provide: ENVIRONMENT_ID, useFactory: environmentId },
      { provide: APP_CONFIG, useFactory: appConfig },
      { provide: CONTAINER_SDK_CONFIG, useFactory: createContainerSdkConfig },
      { provide: NATIVE_HTTP_TOKEN, useExisting: NativeHttp },
      { provide: HTTP_HANDLER, useFactory: httpHandler },
      { provide: TELEMETRY_STRATEGY, useExisting: ContainerTelemetryStrategy },
      { provide: API_REGISTRATION_STRATEGY, useExisting: ContainerApiRegistrationStrategy },
      { provide: API_ACQUISITION_STRATEGY, useExisting: ContainerApiAcquisitionStrategy },
      { provide: FEATURE_TOGGLING_STRATEGY, useExisting: ContainerFeatureTogglingService },
      {
        provide: I18N_CONFIGURATION_TOKEN,
        useFactory: () => inject(CONTAINER_SDK_CONFIG).pipe(map(({ i18n }) => i18n)),
      },
      {
        provide: PDF_VIEWER_STRATEGY,
        // Injects only the viewer that fits the platform. The choice holds for the life of the
        // injector.
        useFactory: () =>
          inject(NATIVE_BRIDGE_TOKEN).isNativePlatform()
            ? inject(NativePdfViewerStrategy)
            : inject(WebPdfViewerStrategy),
      },
      { provide: MICRO_FRONTEND_ELEMENT_API, useExisting: ContainerElementApi },
    ];
  }
}

/** The container's handler chain. Requests wait until the configuration is complete. */
function httpHandler(): RequestHandler {
  // The first interceptor is the outermost, so telemetry, which is put last, sits closest to the
  // fetch.
  const telemetry = createTelemetryInterceptor(inject(TelemetryService));
  const end = createFetchHandler(inject(FetchStrategyService).fetch);
  // Begins when the handler is created, and all requests share the promise. If the configuration
  // fails or completes without a value, the promise rejects and so does each request.
  const chain = lastValueFrom(inject(CONTAINER_SDK_CONFIG)).then(({ httpInterceptors }) =>
    createHandlerChain([...httpInterceptors, telemetry], end),
  );
  return async (descriptor) => (await chain)(descriptor);
}

/**
 * Only `prod` gets another name for the SDK. A name such as `mock` passes unchanged.
 */
function environmentId() {
  const { name } = inject(ENVIRONMENT);
  return name === 'prod' ? 'production' : name;
}

/** In mock mode the page can run as another app of the bank, such as that for advisers. */
function appConfig(): AppConfig {
  // Read once, when the token is first injected, so another stored id counts from the next load of
  // the page. Outside mock mode the storage isn't read, and the id is `cvx-private`.
  const posesAs = inject(ENVIRONMENT).name === 'mock' ? tabStorage.getItem('dk.tmq.mock-app-id') : null;
  return { id: posesAs ?? 'cvx-private', version: inject(APP_VERSION).app };
}
