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
  return ({ origin, pathPattern, pathParams, query, method, headers, body, withCredentials, abortSignal }) => {
    const path = pathPattern.replace(/:(\w+)/g, (segment, name: string) =>
      name in pathParams ? encodeURIComponent(pathParams[name]) : segment,
    );
    const search = new URLSearchParams(query).toString();
    const address = (origin ? `${origin}/${path}` : path) + (search && `?${search}`);
    return fetch(address, {
      method,
      headers: Object.entries(headers).flatMap(([name, values]) =>
        values.map((value): [string, string] => [name, value]),
      ),
      body,
      credentials: withCredentials ? 'include' : undefined,
      signal: abortSignal,
    });
  };
}
