/*
 * Puts each HTTP client together from a list of interceptors and one shared backend, joined by a
 * `HandlerChain`. The flags of the environment decide in `forRoot` which interceptors and which
 * backend are used, while the instances are made later, when a client is first injected. Angular's
 * own chain isn't part of this, so the interceptors registered with Angular are added to each list
 * by hand.
 */
import {
  HTTP_INTERCEPTORS,
  HttpBackend,
  HttpClient,
  type HttpInterceptor,
  provideHttpClient,
  withInterceptorsFromDi,
} from '@angular/common/http';
import {
  type FactoryProvider,
  inject,
  type InjectionToken,
  type ModuleWithProviders,
  NgModule,
  type Type,
} from '@angular/core';
import { Platform } from '@ionic/angular';
import type { Environment } from '@tx-q7700/config';
import { type ParameterizedHttpClient, TelemetryInterceptor } from '@tx-q7700/corvelle-sdk';
import { ReplayIdService } from '../../boot/replay-id.service';
import { APP_VERSION } from '../app-state/contract';
import {
  AUTH_TOKEN_INTERCEPTOR,
  BFF_API_KEY,
  BFF_BACKEND,
  BFF_BASE_URL,
  BFF_INTERCEPTORS,
  GatewayClient,
  NativeHttpClient,
  PI_BFF_API_KEY,
  PI_BFF_BASE_URL,
  PiGatewayClient,
  SIGN_BASE_URL,
  SignGatewayClient,
  UNAUTH_BFF_INTERCEPTORS,
  UNAUTHORIZED_INTERCEPTOR,
  UnauthGatewayClient,
} from './contract';
import { HandlerChain } from './handler-chain';
import {
  ApiKeyInterceptor,
  BaseUrlInterceptor,
  CorrelationIdInterceptor,
  DebugRequestLoggingInterceptor,
  TimeLimitInterceptor,
} from './interceptors';
import { NativeMultipartHttpBackend } from './native-multipart-http-backend';

/** Provides all HTTP clients of the container, with their addresses, keys and interceptors. */
@NgModule()
export class BffHttpModule {
  static forRoot(environment: Environment): ModuleWithProviders<BffHttpModule> {
    const { stubbedData, automationMode, production, debugLogRequests } = environment;
    return {
      ngModule: BffHttpModule,
      providers: [
        provideHttpClient(withInterceptorsFromDi()),
        debugLogRequests && !production
          ? {
              provide: HTTP_INTERCEPTORS,
              multi: true,
              // Needs the flag and a build that isn't for production, so the flag alone logs
              // nothing there.
              useFactory: () => new DebugRequestLoggingInterceptor(environment),
            }
          : [],
        stubbedData ? [] : { provide: HTTP_INTERCEPTORS, multi: true, useExisting: TelemetryInterceptor },
        {
          provide: BFF_INTERCEPTORS,
          // Created once and shared by the three clients that use this token. With stubbed data
          // the token interceptor is left out, but the one for unauthorized answers stays.
          useFactory: () => [
            ...generalInterceptors(),
            ...(stubbedData ? [] : [inject(AUTH_TOKEN_INTERCEPTOR)]),
            inject(UNAUTHORIZED_INTERCEPTOR),
            new CorrelationIdInterceptor(inject(ReplayIdService)),
          ],
        },
        {
          provide: UNAUTH_BFF_INTERCEPTORS,
          // For requests without a session: neither a token is added nor an unauthorized answer
          // handled here.
          useFactory: () => [...generalInterceptors(), new CorrelationIdInterceptor(inject(ReplayIdService))],
        },
        {
          provide: BFF_BACKEND,
          // All three conditions must hold for the native backend. A phone in automation mode, for
          // example, gets Angular's backend, and so does every browser.
          useFactory: () =>
            !stubbedData && !automationMode && inject(Platform).is('hybrid')
              ? inject(NativeMultipartHttpBackend)
              : inject(HttpBackend),
        },

        { provide: BFF_BASE_URL, useValue: environment.baseUrl },
        { provide: SIGN_BASE_URL, useValue: environment.sign.baseUrl },
        { provide: PI_BFF_BASE_URL, useValue: environment.piBaseUrl },
        { provide: BFF_API_KEY, useValue: environment.apiKey },
        { provide: PI_BFF_API_KEY, useValue: environment.piApiKey },

        provideGatewayClient(GatewayClient, BFF_INTERCEPTORS, BFF_BASE_URL, BFF_API_KEY, 'TX'),
        provideGatewayClient(SignGatewayClient, BFF_INTERCEPTORS, SIGN_BASE_URL, BFF_API_KEY, 'TX'),
        provideGatewayClient(UnauthGatewayClient, UNAUTH_BFF_INTERCEPTORS, BFF_BASE_URL, BFF_API_KEY, 'TX_UNAUTH'),
        provideGatewayClient(PiGatewayClient, BFF_INTERCEPTORS, PI_BFF_BASE_URL, PI_BFF_API_KEY, 'PI'),
        {
          provide: NativeHttpClient,
          // Gets no base address, key, time limit or token from this module, so callers give the
          // full address. In a browser it uses Angular's backend too.
          useFactory: () => new HttpClient(new HandlerChain(inject(BFF_BACKEND), generalInterceptors())),
        },
      ],
    };
  }
}

/** The interceptors for every request of the container. */
const generalInterceptors = () => inject(HTTP_INTERCEPTORS, { optional: true }) ?? [];

/**
 * Takes tokens instead of values, because `inject` works only once the factory runs. The clients
 * differ in address, key, interceptors and `targetId`.
 */
function provideGatewayClient(
  client: Type<ParameterizedHttpClient>,
  interceptors: InjectionToken<readonly HttpInterceptor[]>,
  baseUrl: InjectionToken<string>,
  apiKey: InjectionToken<string>,
  targetId: string,
): FactoryProvider {
  return {
    provide: client,
    useFactory: () => {
      // The first three interceptors are new for each client, as two of them hold its own address
      // and key. Those from the list are shared, so state kept in one would affect several
      // clients.
      const chain = new HandlerChain(inject(BFF_BACKEND), [
        new TimeLimitInterceptor(),
        new BaseUrlInterceptor(inject(baseUrl)),
        new ApiKeyInterceptor(inject(APP_VERSION), inject(apiKey)),
        ...inject(interceptors),
      ]);
      return new GatewayClient(new HttpClient(chain), targetId);
    },
  };
}
