import { inject, Injectable } from '@angular/core';
import { CONSOLE_TOKEN, ENVIRONMENT_ID, NATIVE_BRIDGE_TOKEN, WINDOW_TOKEN } from '../tokens/tokens';
import type { FetchStrategy } from './fetch-strategy';
import { MOCK_LIBRARY, type MockApi } from './mock-api';
import { NATIVE_HTTP_TOKEN } from './native-http';
import { NativeHttpFetchStrategy } from './native-http-fetch-strategy';
import { NativeMockFetchStrategy } from './native-mock-fetch-strategy';
import { ServiceWorkerMockFetchStrategy } from './service-worker-mock-fetch-strategy';
import { WindowFetchStrategy } from './window-fetch-strategy';

/** Sends the requests of the container and of the feature applications, after all interceptors. */
@Injectable({ providedIn: 'root' })
export class FetchStrategyService {
  private readonly strategy = chooseStrategy();
  private readonly mockLibrary = inject(MOCK_LIBRARY, { optional: true });

  /** A property instead of a method, so that it can be passed on without its `this`. */
  readonly fetch: FetchStrategy['fetch'] = (address, options) => this.strategy.fetch(address, options);

  constructor() {
    this.strategy.start();
  }

  /** Returns the API for mock handlers, or undefined outside mock mode. */
  getMockApi(): MockApi | undefined {
    if (!this.mockLibrary) return undefined;
    return { use: (...handlers) => this.strategy.use(...handlers), rest: this.mockLibrary.http as MockApi['rest'] };
  }
}

function chooseStrategy(): FetchStrategy {
  const window = inject(WINDOW_TOKEN);
  const isPhone = inject(NATIVE_BRIDGE_TOKEN).isNativePlatform();
  if (inject(ENVIRONMENT_ID) !== 'mock')
    return isPhone ? new NativeHttpFetchStrategy(inject(NATIVE_HTTP_TOKEN)) : new WindowFetchStrategy(window);
  return isPhone || !('serviceWorker' in window.navigator)
    ? new NativeMockFetchStrategy(inject(CONSOLE_TOKEN))
    : new ServiceWorkerMockFetchStrategy(window, inject(MOCK_LIBRARY).setupWorker);
}
