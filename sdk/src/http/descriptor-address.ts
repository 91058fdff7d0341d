import type { RequestDescriptor } from './request-descriptor';

/** Returns the full address of a request, with its parameters filled in. */
export function addressOf({ origin, pathPattern, pathParams, query }: RequestDescriptor): string {
  const path = pathPattern.replace(/:(\w+)/g, (segment, name: string) =>
    Object.hasOwn(pathParams, name) ? encodeURIComponent(pathParams[name]) : segment,
  );
  const search = new URLSearchParams(query).toString();
  return withOrigin(origin, path) + (search && `?${search}`);
}

/** Joins an origin, which may be a gateway's base address, and a path, with exactly one "/" between them. */
export function withOrigin(origin: string | undefined, path: string): string {
  return origin === undefined ? path : `${origin.replace(/\/$/, '')}/${path.replace(/^\//, '')}`;
}

/**
 * Refuses "." and ".." in a path. Ids may come from the app's address, which any link can set, and dots would lead to
 * another path of the gateway.
 */
export function refuseDots(address: string): string {
  const [path] = address.split(/[?#]/);
  if (/(^|\/)(\.|%(25)*2e){1,2}(\/|$)/i.test(path)) throw new Error(`Dots in the path ${path}`);
  return address;
}
