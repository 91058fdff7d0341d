import { inject } from '@angular/core';
import {
  type CanActivateFn,
  type RedirectFunction,
  type Route,
  Router,
  type Routes,
  type UrlMatcher,
  type UrlSegment,
} from '@angular/router';
import { Store } from '@ngrx/store';
import { OpsTogglingService } from '@tx-q7700/corvelle-sdk';
import { loadOwnIcons } from '@tx-q7700/kit';
import { filter, map, of, take, timeout } from 'rxjs';
import { startupServices } from '../boot/startup-services';
import { AppStatusService, FrontpageService, startSession } from '../core';
import { ContainerTelemetryStrategy, DEFAULT_TIMEOUT, type Feature, selectFrontpage } from '../core/contract';
import { AuthSelectors } from '../session/contract';
import { startBackground } from './background.service';
import { guard, inOrder } from './guards';

/** On the web all pages are directly below "/tmq", also those that the phone has below its menu. */
export function webRoutes(features: readonly Feature[]): Routes {
  const { routes, tabRoutes, microRoutes } = gather(features);
  return app(features, [
    { matcher: inMenu, redirectTo: outOfMenu },
    ...tabRoutes,
    { path: 'for-you', children: microRoutes },
    ...routes,
    ...microRoutes,
  ]);
}

/** On a phone every tab has its own pages. Pages without a tab are below the menu. */
export function phoneRoutes(features: readonly Feature[]): Routes {
  const { routes, tabRoutes, microRoutes } = gather(features);
  return app(features, [
    ...tabRoutes,
    { path: 'for-you', children: microRoutes },
    { path: 'menu', children: [...routes, ...microRoutes] },
    ...microRoutes,
    { matcher: outsideMenu, redirectTo: toMenu },
  ]);
}

function app(features: readonly Feature[], pages: Routes): Routes {
  const { outerRoutes, blockingRoutes, modalRoutes } = gather(features);
  const needsBackground = (route: Route) => ({
    ...route,
    canActivate: [...(route.canActivate ?? []), startBackground],
  });
  return [
    { path: '', pathMatch: 'full', redirectTo: 'tmq' },
    {
      path: 'login',
      loadChildren: () =>
        import(/* webpackChunkName: "login" */ './login-routing.module').then((m) => m.LoginRoutingModule),
    },
    shell(features, pages),
    ...outerRoutes.map(needsBackground),
    ...blockingRoutes,
    ...modalRoutes.map(needsBackground),
    { path: '**', outlet: 'modal', canActivate: [leaveOutModal], children: [] },
    { path: '**', loadComponent: () => import('./not-found-page.component').then((m) => m.NotFoundPageComponent) },
  ];
}

/** The pages behind the login. Each level runs its guards after those of the parent level. */
function shell(features: readonly Feature[], pages: Routes): Route {
  return {
    path: 'tmq',
    canActivate: [askForLogin(features), inOrder(guard('AuthGuard'), startBackground)],
    ...features.find(({ shellPage }) => shellPage)?.shellPage,
    children: [
      {
        path: '',
        canActivate: [startSession, guard('onboardingNavigationGuard')],
        // The customer is asked about cookies after he has accepted the terms.
        canActivateChild: [
          inOrder(guard('NavigationRuleGuard'), guard('TermsAndConditionsGuard'), guard('CookieConsentGuard')),
        ],
        children: [
          {
            path: '',
            pathMatch: 'full',
            canActivate: [openFrontpage],
            children: [],
            // Not shown here, but loaded early, because most customers start with this page.
            loadComponent: pages.find(({ path }) => path === 'for-you')?.loadComponent,
          },
          ...pages,
        ],
      },
    ],
  };
}

/** The bank's messages and campaigns may link to a modal that this version doesn't have. Opens only the page. */
const leaveOutModal: CanActivateFn = ({ url: modal }, { url }) => {
  const error = new Error(`There is no modal at ${modal.join('/')}`);
  inject(ContainerTelemetryStrategy).trackError(error, { tag: 'cxn_unknown_modal' });
  const address = inject(Router).parseUrl(url);
  delete address.root.children['modal'];
  return address;
};

function gather(features: readonly Feature[]) {
  const all = (
    list: 'routes' | 'tabRoutes' | 'microRoutes' | 'outerRoutes' | 'blockingRoutes' | 'modalRoutes',
  ): Routes => features.flatMap((feature) => feature[list] ?? []);
  return {
    routes: all('routes'),
    tabRoutes: all('tabRoutes'),
    microRoutes: all('microRoutes'),
    outerRoutes: all('outerRoutes'),
    blockingRoutes: all('blockingRoutes'),
    modalRoutes: all('modalRoutes'),
  };
}

/** Loads the login page while the session is still being checked. Without a session it opens next. */
const askForLogin =
  (features: readonly Feature[]): CanActivateFn =>
  () => {
    void loadOwnIcons();
    if (startupServices.isAtWebBank || inject(Store).selectSignal(AuthSelectors.getIsAuthenticated)()) return true;
    inject(AppStatusService).prefetch();
    inject(OpsTogglingService).getOpsToggles().pipe(take(1)).subscribe();
    const page = features.map(({ loginPages }) => loginPages?.['']).find(Boolean);
    // the router loads the page again, and reports the failure
    Promise.resolve(page?.loadComponent?.()).catch(() => undefined);
    return true;
  };

const openFrontpage: CanActivateFn = () => {
  const router = inject(Router);
  return inject(Store)
    .select(selectFrontpage)
    .pipe(
      filter((frontpage) => frontpage !== undefined),
      take(1),
      timeout({ first: inject(DEFAULT_TIMEOUT), with: () => of(FrontpageService.getDefaultFrontpage()) }),
      map(({ path }) => router.parseUrl(path)),
    );
};

const inMenu: UrlMatcher = (segments) => (segments[0]?.path === 'menu' ? { consumed: segments } : null);
const outsideMenu: UrlMatcher = (segments) => (segments[0]?.path === 'menu' ? null : { consumed: segments });

const toMenu: RedirectFunction = (route) => moveTo('/tmq/menu', route, route.url);
const outOfMenu: RedirectFunction = (route) => moveTo('/tmq', route, route.url.slice(1));

function moveTo(base: string, { queryParams, fragment }: Parameters<RedirectFunction>[0], url: readonly UrlSegment[]) {
  const options = { queryParams, fragment: fragment ?? undefined };
  return inject(Router).createUrlTree([base, ...url.map(({ path }) => path)], options);
}
