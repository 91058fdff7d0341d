import { addressOf, refuseDots } from './descriptor-address';
import type { FetchStrategy } from './fetch-strategy';
import type { RequestHandler, RequestInterceptor } from './request-descriptor';

/** Puts the interceptors around `end`. The first interceptor is the outermost. */
export function createHandlerChain(interceptors: readonly RequestInterceptor[], end: RequestHandler): RequestHandler {
  return interceptors.reduceRight<RequestHandler>(
    (next, interceptor) => (descriptor) => interceptor(descriptor, next),
    end,
  );
}

/** The end of a chain: turns the descriptor into a real request. */
export function createFetchHandler(fetch: FetchStrategy['fetch']): RequestHandler {
  return async (descriptor) => {
    const { method, body, withCredentials, abortSignal } = descriptor;
    const headers = new Headers();
    // If a header occurs in two spellings, the later one wins: the caller's, not the detected one.
    for (const [name, values] of Object.entries(descriptor.headers)) headers.set(name, values.join(', '));
    return fetch(refuseDots(addressOf(descriptor)), {
      method,
      headers,
      body,
      credentials: withCredentials ? 'include' : undefined,
      signal: abortSignal,
      // Otherwise, Chromium delays a retry by 20 seconds while the first request has no answer.
      cache: 'no-store',
    });
  };
}
