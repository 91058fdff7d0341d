/*
 * Builds the providers with which a feature's tests run on the real SDK without its container. The
 * options are split in two: `staticProps` is laid over a set of defaults, and everything else
 * becomes the dynamic props. Several tokens take their values from the same merged object, so a
 * test changes them all by overriding one prop.
 */
import { provideLocationMocks } from '@angular/common/testing';
import { inject, LOCALE_ID, type Provider } from '@angular/core';
import { provideRouter } from '@angular/router';
import { provideTranslateParser, provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, NEVER, of } from 'rxjs';
import { API_ACQUISITION_STRATEGY, API_REGISTRATION_STRATEGY, ApiAcquisitionService, PDF_VIEWER_API } from '../apis';
import { CorvelleSdkModule } from '../corvelle-sdk.module';
import { PDF_VIEWER_STRATEGY } from '../device';
import { ParameterizedBffClient } from '../http';
import { TextParser } from '../formats';
import { ORDER_LOOKS } from '../orders';
import { DYNAMIC_MODULE_PROPS, type DynamicProps, STATIC_MODULE_PROPS, type StaticProps } from '../micro-frontend';
import { MicroFrontendApiRegistrationStrategy } from '../micro-frontend/api-strategies';
import { MICRO_FRONTEND_ELEMENT_API } from '../micro-frontend/element-api';
import { DynamicPropsFeatureToggleStrategy, DynamicPropsOpsToggleStrategy } from '../micro-frontend/toggle-strategies';
import { TELEMETRY_STRATEGY } from '../telemetry';
import { FEATURE_TOGGLING_STRATEGY, OPS_TOGGLING_STRATEGY } from '../toggles';
import { ENVIRONMENT_ID, I18N_CONFIGURATION_TOKEN, NATIVE_PLUGINS } from '../tokens';
import { FakeApiAcquisitionStrategy } from './fake-apis';
import { FakeGateway } from './fake-gateway';

/**
 * Dynamic props stand directly in the options, static ones in their own object. Both can be left
 * out.
 */
export interface SdkTestingOptions extends DynamicProps {
  staticProps?: Partial<StaticProps>;
}

/** Replaces the container in tests: there are no routes, texts show their keys, and `FakeGateway` answers requests. */
export function provideSdkTesting({ staticProps, ...dynamicProps }: SdkTestingOptions = {}): Provider[] {
  const nothing = () => undefined;
  // Swallows all reports. To check them, pass a spy as `staticProps.telemetry`, which then also
  // becomes the strategy behind `TELEMETRY_STRATEGY`.
  const telemetry = {
    trackUserAction: nothing,
    trackEvent: nothing,
    trackNetworkRequest: nothing,
    trackMessage: nothing,
    trackError: nothing,
  };
  const device = { platform: 'web', model: 'Test', operatingSystem: 'unknown', osVersion: '1' };
  // The merge is shallow, and the test's values come last. Passing `nativePlugins` with one plugin
  // therefore replaces the whole object and drops `Device`, unless the test adds it again.
  const props = {
    locale: 'da',
    role: 'customer',
    environmentId: 'staging',
    bankNumber: 1,
    baseUrl: 'https://gateway.example/',
    deployUrl: 'https://app.example/feature/',
    mockEnabled: false,
    telemetry,
    nativePlugins: { Device: { getInfo: async () => device } },
    microFrontendElementApi: { onElementInit: async () => NEVER.subscribe() },
    ...staticProps,
  } as unknown as StaticProps;
  // The order matters: if a token is provided twice, Angular takes the later provider, so the
  // replacements must follow the SDK's own providers. `useExisting` lets a token and its class
  // share one instance. The factories run only on first injection, so a test needs a fake PDF
  // viewer only if its code asks for that strategy. The client comes from `FakeGateway`, so a test
  // that injects the gateway sees the requests of the code under test.
  return [
    CorvelleSdkModule.rootProviders(),
    [
      provideRouter([]),
      provideLocationMocks(),
      provideTranslateService({ parser: provideTranslateParser(TextParser) }),
    ],
    { provide: STATIC_MODULE_PROPS, useValue: props },
    { provide: DYNAMIC_MODULE_PROPS, useValue: new BehaviorSubject<DynamicProps>(dynamicProps) },
    { provide: LOCALE_ID, useValue: props.locale },
    { provide: ENVIRONMENT_ID, useValue: props.environmentId },
    { provide: I18N_CONFIGURATION_TOKEN, useValue: of({ presentationCurrency: 'DKK', locale: props.locale }) },
    { provide: NATIVE_PLUGINS, useValue: props.nativePlugins },
    { provide: TELEMETRY_STRATEGY, useValue: props.telemetry },
    { provide: MICRO_FRONTEND_ELEMENT_API, useValue: props.microFrontendElementApi },
    { provide: FEATURE_TOGGLING_STRATEGY, useExisting: DynamicPropsFeatureToggleStrategy },
    { provide: OPS_TOGGLING_STRATEGY, useExisting: DynamicPropsOpsToggleStrategy },
    { provide: API_REGISTRATION_STRATEGY, useExisting: MicroFrontendApiRegistrationStrategy },
    { provide: API_ACQUISITION_STRATEGY, useExisting: FakeApiAcquisitionStrategy },
    { provide: PDF_VIEWER_STRATEGY, useFactory: () => inject(ApiAcquisitionService).getApiSync(PDF_VIEWER_API) },
    { provide: ORDER_LOOKS, useValue: [0, 0, 0] },
    { provide: ParameterizedBffClient, useFactory: () => inject(FakeGateway).client },
  ];
}
