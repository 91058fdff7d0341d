import { InjectionToken } from '@angular/core';
import type { http, RequestHandler as MockHandler } from 'msw';
import type { setupWorker } from 'msw/browser';

/** Answers the requests of mock mode to one address; made by `MockApi.rest`. */
export type { MockHandler };

export type MockResolver = (info: { request: Request; params: Record<string, string> }) => Response | Promise<Response>;

/** Where applications say what mock mode answers. */
export interface MockApi {
  /** A later call wins; within one call the first match. */
  use(...handlers: MockHandler[]): void;
  rest: Record<'get' | 'post' | 'put' | 'patch' | 'delete', (address: string, resolver: MockResolver) => MockHandler>;
}

/**
 * The parts of the request-mocking library that mock mode needs; only its root module provides them, so no customer loads
 * that.
 */
export const MOCK_LIBRARY = new InjectionToken<{ http: typeof http; setupWorker: typeof setupWorker }>('MockLibrary');
