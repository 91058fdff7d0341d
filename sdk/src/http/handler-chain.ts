import { addressOf, refuseDots } from './descriptor-address';
import type { FetchStrategy } from './fetch-strategy';
import type { RequestHandler, RequestInterceptor } from './request-descriptor';

/** Puts the interceptors around the end; the first is outermost. */
export function createHandlerChain(interceptors: readonly RequestInterceptor[], end: RequestHandler): RequestHandler {
  return interceptors.reduceRight<RequestHandler>(
    (next, interceptor) => (descriptor) => interceptor(descriptor, next),
    end,
  );
}

/** The end of a chain: makes a real request of the descriptor. */
export function createFetchHandler(fetch: FetchStrategy['fetch']): RequestHandler {
  return async (descriptor) => {
    const { method, body, withCredentials, abortSignal } = descriptor;
    const headers = new Headers();
    // When a name comes in two spellings, the later one counts: that of the caller, not the detected one.
    for (const [name, values] of Object.entries(descriptor.headers)) headers.set(name, values.join(', '));
    return fetch(refuseDots(addressOf(descriptor)), {
      method,
      headers,
      body,
      credentials: withCredentials ? 'include' : undefined,
      signal: abortSignal,
    });
  };
}
