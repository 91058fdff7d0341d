import {
  type EnvironmentProviders,
  inject,
  InjectionToken,
  makeEnvironmentProviders,
  provideAppInitializer,
} from '@angular/core';
import type { RequestHandler } from '../http/request-descriptor';
import { type MockHandlers, STATIC_MODULE_PROPS } from './module-props';

/** Resolves when the application's mock handlers are registered. Outside mock mode it resolves at once. */
const MOCK_HANDLERS = new InjectionToken<Promise<void>>('MockHandlers');

/** Registers the application's answers for mock mode. They are loaded only there, before its first request. */
export function provideMockHandlers(load: () => Promise<{ mockHandlers: MockHandlers }>): EnvironmentProviders {
  const register = async () => {
    const props = inject(STATIC_MODULE_PROPS);
    const { mockEnabled, mockApi } = props;
    if (!mockEnabled || !mockApi) return;
    const { mockHandlers } = await load();
    mockApi.use(...mockHandlers({ ...props, mockApi }));
  };
  return makeEnvironmentProviders([
    { provide: MOCK_HANDLERS, useFactory: register },
    provideAppInitializer(() => inject(MOCK_HANDLERS)),
  ]);
}

/** Delays the requests that the application sends while it starts. Otherwise the container would answer them. */
export function afterMockHandlers(handler: RequestHandler): RequestHandler {
  const registered = inject(MOCK_HANDLERS, { optional: true });
  return registered ? (descriptor) => registered.then(() => handler(descriptor)) : handler;
}
