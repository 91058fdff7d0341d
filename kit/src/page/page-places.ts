import type { Params, Route, Router, Routes } from '@angular/router';

/** Finds the page to which "back" leads, so that pages don't have to set it. */
export abstract class PagePlaces {
  /** Where "back" leads from this address if the page stack has no other page. */
  abstract above(address: string, parameters?: Params): string | undefined;
}

/** The nearest parent address at which the router has a different page. */
export function addressAbove(router: Router, address: string): string | undefined {
  const present = find(router.config, address);
  for (let above = address; above;) {
    above = above.slice(0, above.lastIndexOf('/'));
    const page = find(router.config, above || '/');
    if (page && page.address !== address && !(present && isLike(page, present))) return page.address;
  }
  return undefined;
}

/** The address if the router has a page there, or the address to which it redirects. */
export function pageAt({ config }: Router, address: string): string | undefined {
  return find(config, address)?.address;
}

interface Page {
  readonly address: string;
  /** The path segments as the routes define them, with parameters such as ":id". */
  readonly pattern: readonly string[];
  readonly load?: Route['loadComponent'];
}

/**
 * Whether `above` isn't really a parent: it is the same page, or it would read a fixed segment of the present address
 * as a parameter such as ":id".
 */
const isLike = (above: Page, present: Page) =>
  (above.load && above.load === present.load) ||
  above.pattern.some((part, index) => part[0] === ':' && present.pattern[index]?.[0] !== ':');

function find(routes: Routes, address: string): Page | undefined {
  return findBelow(routes, address.split('/').filter(Boolean), { address: '', pattern: [] });
}

function findBelow(routes: Routes, segments: readonly string[], parent: Page): Page | undefined {
  for (const route of routes) {
    const { path, pathMatch, redirectTo, outlet = 'primary' } = route;
    const parts = path?.split('/').filter(Boolean) ?? ['**'];
    const rest = segments.slice(parts.length);
    const isMatch = parts.every((part, index) => segments[index] === part || (part[0] === ':' && segments[index]));
    if (!isMatch || outlet !== 'primary' || (pathMatch === 'full' && rest.length > 0)) continue;

    const address = [parent.address, ...segments.slice(0, parts.length)].join('/');
    const pattern = [...parent.pattern, ...parts];
    const children = childrenOf(route);
    const below = children && findBelow(children, rest, { address, pattern });
    if (below) return below;
    if (rest.length > 0) continue;
    if (typeof redirectTo === 'string')
      return { address: redirectTo.startsWith('/') ? redirectTo : `${parent.address}/${redirectTo}`, pattern };
    // Routes that aren't loaded yet are assumed to have a page at their start.
    if (route.component || route.loadComponent || (route.loadChildren && !children))
      return { address: address || '/', pattern, load: route.loadComponent };
  }
  return undefined;
}

/** The child routes, if they are loaded. */
export function childrenOf(route: Route & { readonly _loadedRoutes?: Routes }): Routes | undefined {
  // Angular stores the routes from `loadChildren` in this private field.
  return route.children ?? route._loadedRoutes;
}
