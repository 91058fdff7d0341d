import { inject } from '@angular/core';
import { type ActivatedRouteSnapshot, RedirectCommand, type ResolveFn, type Route, Router } from '@angular/router';
import { MicroFrontendContainerComponent, OpsToggleGuard } from '@tx-q7700/corvelle-sdk';
import type { FeatureKeys } from '../core/contract';
import { showLoadingBar } from './feature-loading-bar.component';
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

/** Loads the application while the former page still stands; after a failure the address stays, and can be tried again. */
const openFeature: ResolveFn<unknown> = (route, state) => {
  const frame = /^\/tmq(\/menu|\/for-you)?(?=\/)/.exec(state.url)?.[0] ?? '';
  const unavailable = inject(Router).parseUrl(`${frame}/feature-unavailable`);
  const applications = inject(MicroFrontendContainerService);
  showLoadingBar();
  return applications
    .prepare(route.data['componentName'] as string, mountPath(route), state.url)
    .catch(() => new RedirectCommand(unavailable, { browserUrl: state.url }));
};

const mountPath = (route: ActivatedRouteSnapshot) =>
  `/${route.pathFromRoot.flatMap(({ url }) => url.map(({ path }) => path)).join('/')}`;
