import type { Params, Route, Router, Routes } from '@angular/router';

/** Knows how the pages of an application lie above each other, so that no page has to say it. */
export abstract class PagePlaces {
  /** Where "back" leads from the page at that address when no page stack can go back. */
  abstract above(address: string, parameters?: Params): string | undefined;
}

/** The nearest address above that one at which the router has another page. */
export function addressAbove(router: Router, address: string): string | undefined {
  for (let above = address; above;) {
    above = above.slice(0, above.lastIndexOf('/'));
    const page = pageAt(router, above || '/');
    if (page !== undefined && page !== address) return page;
  }
  return undefined;
}

/** That address if the router has a page there, or the one to which it redirects. */
export function pageAt({ config }: Router, address: string): string | undefined {
  return find(config, address.split('/').filter(Boolean), '');
}

function find(routes: Routes, segments: readonly string[], parent: string): string | undefined {
  for (const route of routes) {
    const { path, pathMatch, redirectTo, outlet = 'primary' } = route;
    const parts = path?.split('/').filter(Boolean) ?? ['**'];
    const rest = segments.slice(parts.length);
    const isMatch = parts.every((part, index) => segments[index] === part || (part[0] === ':' && segments[index]));
    if (!isMatch || outlet !== 'primary' || (pathMatch === 'full' && rest.length > 0)) continue;

    const address = [parent, ...segments.slice(0, parts.length)].join('/');
    const children = childrenOf(route);
    const below = children && find(children, rest, address);
    if (below !== undefined) return below;
    if (rest.length > 0) continue;
    if (typeof redirectTo === 'string') return redirectTo.startsWith('/') ? redirectTo : `${parent}/${redirectTo}`;
    // Routes that aren't loaded yet are taken to begin with a page.
    if (route.component || route.loadComponent || (route.loadChildren && !children)) return address || '/';
  }
  return undefined;
}

/** The routes below that one, as far as they are loaded. */
export function childrenOf(route: Route & { readonly _loadedRoutes?: Routes }): Routes | undefined {
  // The router itself keeps there what `loadChildren` has brought.
  return route.children ?? route._loadedRoutes;
}
