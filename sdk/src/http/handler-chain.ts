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

/**
 * The end of a chain: turns the descriptor into a real request. While a request for the same address has no answer,
 * Chromium delays another one by up to 20 seconds, unless it bypasses the browser's cache. Other requests use the
 * cache, because Chromium would otherwise send a CORS preflight before each of them.
 */
export function createFetchHandler(fetch: FetchStrategy['fetch']): RequestHandler {
  const pending = new Set<string>();
  return async (descriptor) => {
    const { method, body, withCredentials, abortSignal } = descriptor;
    const address = refuseDots(addressOf(descriptor));
    const headers = new Headers();
    // If a header occurs in two spellings, the later one wins: the caller's, not the detected one.
    for (const [name, values] of Object.entries(descriptor.headers)) headers.set(name, values.join(', '));
    const request: RequestInit = {
      method,
      headers,
      body,
      credentials: withCredentials ? 'include' : undefined,
      signal: abortSignal,
    };
    if (pending.has(address)) return fetch(address, { ...request, cache: 'no-store' });
    pending.add(address);
    try {
      return await fetch(address, request);
    } finally {
      pending.delete(address);
    }
  };
}
