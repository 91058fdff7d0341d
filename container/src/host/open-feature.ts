import { inject } from '@angular/core';
import type { ActivatedRouteSnapshot, ResolveFn, Route } from '@angular/router';
import { MicroFrontendContainerComponent, OpsToggleGuard } from '@tx-q7700/corvelle-sdk';
import type { FeatureKeys } from '../core/contract';
import { MicroFrontendContainerService } from './micro-frontend-container.service';

/**
 * The route of a feature application: its element is the page, and deeper addresses are its own. Nobody gets there while
 * the operational notice `opsToggle` closes it.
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

/** Loads the application while the former page still stands. */
const openFeature: ResolveFn<unknown> = (route, { url }) =>
  inject(MicroFrontendContainerService).prepare(route.data['componentName'] as string, mountPath(route), url);

const mountPath = (route: ActivatedRouteSnapshot) =>
  `/${route.pathFromRoot.flatMap(({ url }) => url.map(({ path }) => path)).join('/')}`;
