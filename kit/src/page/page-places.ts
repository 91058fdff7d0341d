import type { Params, Route, Router, Routes } from '@angular/router';

/** Knows how the pages of an application lie above each other, so that no page has to say it. */
export abstract class PagePlaces {
  /** Where "back" leads from the page at that address when no page stack can go back. */
  abstract above(address: string, parameters?: Params): string | undefined;
}

/** The nearest address above that one at which the router has another page. */
export function addressAbove(router: Router, address: string): string | undefined {
  const present = find(router.config, address);
  for (let above = address; above;) {
    above = above.slice(0, above.lastIndexOf('/'));
    const page = find(router.config, above || '/');
    if (page && page.address !== address && !(present && isLike(page, present))) return page.address;
  }
  return undefined;
}

/** That address if the router has a page there, or the one to which it redirects. */
export function pageAt({ config }: Router, address: string): string | undefined {
  return find(config, address)?.address;
}

interface Page {
  readonly address: string;
  /** The address with the names of its parameters, such as ":id". */
  readonly pattern: readonly string[];
  readonly load?: Route['loadComponent'];
}

/** Whether two addresses show the same page, or what names a kind in one of them is taken for an id by the other. */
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
    // Routes that aren't loaded yet are taken to begin with a page.
    if (route.component || route.loadComponent || (route.loadChildren && !children))
      return { address: address || '/', pattern, load: route.loadComponent };
  }
  return undefined;
}

/** The routes below that one, as far as they are loaded. */
export function childrenOf(route: Route & { readonly _loadedRoutes?: Routes }): Routes | undefined {
  // The router itself keeps there what `loadChildren` has brought.
  return route.children ?? route._loadedRoutes;
}
