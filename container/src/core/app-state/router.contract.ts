import type { Location } from '@angular/common';
import type { Data, NavigationExtras, Params } from '@angular/router';
import {
  getRouterSelectors,
  type MinimalActivatedRouteSnapshot,
  type MinimalRouterStateSnapshot,
  type RouterReducerState,
} from '@ngrx/router-store';
import { type Action, createSelector } from '@ngrx/store';

/**
 * Opens a page of the app. The first command is an address, so encode the values in it. The others are plain values.
 */
export class Go implements Action {
  static readonly type = '[Routing] Go';
  readonly type = Go.type;

  constructor(readonly payload: { readonly commands: readonly unknown[]; readonly extras?: NavigationExtras }) {}

  static withCommands(commands: readonly unknown[], extras?: NavigationExtras): Go {
    return new Go({ commands, extras });
  }

  static withUrl(url: string, extras?: NavigationExtras): Go {
    return Go.withCommands([url], extras);
  }

  /** The path is relative to the current page: "../contact" is its sibling, "/feed" is below it. */
  static withRelativeUrl(relativePath: string, location: Pick<Location, 'path'>, extras?: NavigationExtras): Go {
    const page = location.path().split(/[?(]/)[0]; // "(" begins the address of the modal
    const path = `${page}/${relativePath}`.replace(/\/{2,}/g, '/');
    return Go.withUrl(new URL(path, 'https://app').pathname, extras);
  }
}

/** The router's state in the store. Parameters and data are those of the innermost page. */
export interface RouterStateUrl extends MinimalRouterStateSnapshot {
  params: Params;
  queryParams: Params;
  data: Data;
}

export const routerKey = 'router';
/** `createFeatureSelector` would warn if the store has no router. */
const selectRouter = createSelector(
  (state: object) => (state as { [routerKey]?: RouterReducerState<RouterStateUrl> })[routerKey],
  (router) => router,
);

export const selectRouteData = createSelector(selectRouter, (router): Data => router?.state?.data ?? {});
export const selectRouteDataKey = <T = unknown>(key: string) =>
  createSelector(selectRouteData, (data) => data[key] as T | undefined);

/** The parameters of all levels of the address. If two have the same name, the deeper one wins. */
export const selectMergedRouteParams = createSelector(selectRouter, (router) =>
  router?.state ? mergeParams(router.state.root) : {},
);
export const selectMergedRouteParam = (key: string) =>
  createSelector(selectMergedRouteParams, (params) => params[key] as string | undefined);

function mergeParams({ params, children }: MinimalActivatedRouteSnapshot): Params {
  return Object.assign({}, params, ...children.map(mergeParams));
}

export const { selectQueryParams, selectQueryParam, selectRouteParam, selectUrl } = getRouterSelectors(
  selectRouter as (state: object) => RouterReducerState<RouterStateUrl>,
);
