import { InjectionToken } from '@angular/core';
import type { http, RequestHandler as MockHandler } from 'msw';
import type { setupWorker } from 'msw/browser';

/** Answers requests to one address in mock mode. Made by `MockApi.rest`. */
export type { MockHandler };

export type MockResolver = (info: { request: Request; params: Record<string, string> }) => Response | Promise<Response>;

/** Lets applications register their answers for mock mode. */
export interface MockApi {
  /** Handlers of later calls come first. Within one call, the first match answers. */
  use(...handlers: MockHandler[]): void;
  rest: Record<'get' | 'post' | 'put' | 'patch' | 'delete', (address: string, resolver: MockResolver) => MockHandler>;
}

/**
 * The parts of the library `msw` that mock mode needs. Only the root module for mock mode provides them, so customers
 * don't load the library.
 */
export const MOCK_LIBRARY = new InjectionToken<{ http: typeof http; setupWorker: typeof setupWorker }>('MockLibrary');
