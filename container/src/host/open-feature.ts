import { inject } from '@angular/core';
import type { ActivatedRouteSnapshot, ResolveFn, Route } from '@angular/router';
import { MicroFrontendContainerComponent, OpsToggleGuard } from '@tx-q7700/corvelle-sdk';
import type { FeatureKeys } from '../core/contract';
import { MicroFrontendContainerService } from './micro-frontend-container.service';

/**
 * Makes the route of a feature application: the page is its element, and the application handles all deeper addresses.
 * The operational notice `opsToggle` can close it.
 */
export function featureRoute(
  path: string,
  microFrontend: string,
  componentName: string,
  opsToggle?: FeatureKeys,
): Route {
  return {
    path,
    component: MicroFrontendContainerComponent,
    canActivate: opsToggle && [OpsToggleGuard],
    data: { microFrontend, componentName, opsToggle },
    resolve: { opened: openFeature },
    children: [{ path: '**', component: MicroFrontendContainerComponent }],
  };
}

/** Loads the application while the previous page is still shown. */
const openFeature: ResolveFn<unknown> = (route, { url }) =>
  inject(MicroFrontendContainerService).prepare(route.data['componentName'] as string, mountPath(route), url);

const mountPath = (route: ActivatedRouteSnapshot) =>
  `/${route.pathFromRoot.flatMap(({ url }) => url.map(({ path }) => path)).join('/')}`;
