import type { RequestDescriptor } from './request-descriptor';

/** The whole address of a request, its parameters filled in. */
export function addressOf({ origin, pathPattern, pathParams, query }: RequestDescriptor): string {
  const path = pathPattern.replace(/:(\w+)/g, (segment, name: string) =>
    Object.hasOwn(pathParams, name) ? encodeURIComponent(pathParams[name]) : segment,
  );
  const search = new URLSearchParams(query).toString();
  return withOrigin(origin, path) + (search && `?${search}`);
}

/** An origin may be a gateway's base address; whether it ends in "/", or the path begins with one, makes no difference. */
export function withOrigin(origin: string | undefined, path: string): string {
  return origin === undefined ? path : `${origin.replace(/\/$/, '')}/${path.replace(/^\//, '')}`;
}

/** Ids stand in the app's addresses, which anybody can write: as dots they would lead to another path of the gateway. */
export function refuseDots(address: string): string {
  const [path] = address.split(/[?#]/);
  if (/(^|\/)(\.|%(25)*2e){1,2}(\/|$)/i.test(path)) throw new Error(`Dots in the path ${path}`);
  return address;
}
