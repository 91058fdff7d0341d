import { inject } from '@angular/core';
import {
  type CanActivateFn,
  type RedirectFunction,
  type Route,
  Router,
  type Routes,
  type UrlMatcher,
} from '@angular/router';
import { Store } from '@ngrx/store';
import { filter, map, take } from 'rxjs';
import { startSession } from '../core';
import { type Feature, selectFrontpage } from '../core/contract';
import { features } from './features';
import { guard } from './guards';

type RouteList = 'routes' | 'tabRoutes' | 'microRoutes' | 'outerRoutes' | 'modalRoutes';
const all = (list: RouteList): Routes => features.flatMap((feature: Feature) => feature[list] ?? []);

const openFrontpage: CanActivateFn = () => {
  const router = inject(Router);
  return inject(Store)
    .select(selectFrontpage)
    .pipe(
      filter((frontpage) => frontpage !== undefined),
      take(1),
      map(({ path }) => router.parseUrl(path)),
    );
};

const outsideMenu: UrlMatcher = (segments) => (segments[0]?.path === 'menu' ? null : { consumed: segments });
const toMenu: RedirectFunction = ({ url, queryParams, fragment }) =>
  inject(Router).createUrlTree(['/tmq/menu', ...url.map(({ path }) => path)], {
    queryParams,
    fragment: fragment ?? undefined,
  });

/** The pages behind the login. Each level asks its guards only once those of the level above have let pass. */
const shell = (pages: Routes): Route => ({
  path: 'tmq',
  canActivate: [guard('AuthGuard')],
  ...features.find(({ shellPage }) => shellPage)?.shellPage,
  children: [
    {
      path: '',
      canActivate: [startSession, guard('onboardingNavigationGuard')],
      canActivateChild: [guard('NavigationRuleGuard'), guard('TermsAndConditionsGuard'), guard('CookieConsentGuard')],
      children: [{ path: '', pathMatch: 'full', canActivate: [openFrontpage], children: [] }, ...pages],
    },
  ],
});

const app = (pages: Routes): Routes => [
  { path: '', pathMatch: 'full', redirectTo: 'tmq' },
  { path: 'login', loadChildren: () => import('./login-routing.module').then((m) => m.LoginRoutingModule) },
  shell(pages),
  ...all('outerRoutes'),
  ...all('modalRoutes'),
  { path: '**', loadComponent: () => import('./not-found-page.component').then((m) => m.NotFoundPageComponent) },
];

/** On a phone every tab keeps its own pages, and what has no tab lies below the menu. */
export const phoneRoutes = (): Routes =>
  app([
    ...all('tabRoutes'),
    { path: 'for-you', children: all('microRoutes') },
    { path: 'menu', children: [...all('routes'), ...all('microRoutes')] },
    ...all('microRoutes'),
    { matcher: outsideMenu, redirectTo: toMenu },
  ]);

export const webRoutes = (): Routes =>
  app([
    ...all('tabRoutes'),
    { path: 'for-you', children: all('microRoutes') },
    ...all('routes'),
    ...all('microRoutes'),
  ]);
