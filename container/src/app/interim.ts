import type { EnvironmentProviders, Provider } from '@angular/core';
import {
  API_ACQUISITION_STRATEGY,
  API_REGISTRATION_STRATEGY,
  FEATURE_TOGGLING_STRATEGY,
  OPS_TOGGLING_STRATEGY,
  TELEMETRY_STRATEGY,
} from '@tx-q7700/corvelle-sdk';
import { of } from 'rxjs';
import { AUTH_TOKEN_INTERCEPTOR, ContainerTelemetryStrategy, UNAUTHORIZED_INTERCEPTOR } from '../core/contract';

/**
 * Lets the app start while host, telemetry and session are being built. Their `feature.ts` shares come later in the list
 * and take the place of these; this file goes once all three have theirs.
 */
const ignore = () => undefined;
const telemetry = {
  trackMessage: ignore,
  trackError: ignore,
  trackUserAction: ignore,
  trackEvent: ignore,
  trackNetworkRequest: ignore,
  trackStoreAction: ignore,
  flush: () => Promise.resolve(),
};
const apis = new Map<string, object>();
const passOn = { intercept: (request: never, next: { handle(request: never): unknown }) => next.handle(request) };

export const interimProviders: (Provider | EnvironmentProviders)[] = [
  { provide: ContainerTelemetryStrategy, useValue: telemetry },
  { provide: TELEMETRY_STRATEGY, useValue: telemetry },
  {
    provide: API_REGISTRATION_STRATEGY,
    useValue: { registerApi: ({ id }: { id: string }, api: object) => void apis.set(id, api) },
  },
  {
    provide: API_ACQUISITION_STRATEGY,
    useValue: {
      getApi: async ({ id }: { id: string }) => apis.get(id) ?? Promise.reject(new Error(`API not available: ${id}`)),
      getApiSync: ({ id }: { id: string }) => apis.get(id),
    },
  },
  {
    provide: FEATURE_TOGGLING_STRATEGY,
    useValue: { isFeatureEnabled: () => of(false), getFeatureToggles: () => of({}) },
  },
  { provide: OPS_TOGGLING_STRATEGY, useValue: { getOpsToggle: () => of(undefined), getOpsToggles: () => of({}) } },
  { provide: AUTH_TOKEN_INTERCEPTOR, useValue: passOn },
  { provide: UNAUTHORIZED_INTERCEPTOR, useValue: passOn },
];
