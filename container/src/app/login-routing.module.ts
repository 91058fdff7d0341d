import { inject, NgModule } from '@angular/core';
import { type CanActivateFn, type Route, ROUTES, type Routes } from '@angular/router';
import { OpsToggleGuard } from '@tx-q7700/corvelle-sdk';
import { FeatureKeys, type LoginPage, type LoginPath } from '../core/contract';
import { requireSession } from '../session/contract';
import { startBackground, startLoginBackground } from './background.service';
import { FEATURES } from './features';
import { classGuard, guard, inOrder } from './guards';

/** The pages of the login, in the order in which addresses are matched. The folders provide the components. */
const table: readonly (Route & { path: LoginPath })[] = [
  {
    path: '',
    pathMatch: 'full',
    canActivate: [
      inOrder(
        guard('NetworkGuard'),
        guard('AppStatusGuard'),
        classGuard(OpsToggleGuard),
        guard('UnauthenticatedGuard'),
        guard('EnrolledDeviceGuard'),
      ),
    ],
    data: { opsToggle: FeatureKeys.TMQ, blockingModalDismissible: false },
    // The guards also run again when the customer comes back, after a log-out or from the offline page.
    runGuardsAndResolvers: 'always',
  },
  { path: 'disconnected' },
  { path: 'create-pincode', canActivate: [guard('UnauthenticatedGuard')] },
  { path: 'verify-pincode', canActivate: [guard('UnauthenticatedGuard')] },
  { path: 'login-pincode', canActivate: [guard('UnauthenticatedGuard')] },
  { path: 'auth-error', canActivate: [guard('UnauthenticatedGuard')] },
  // The page "logged out" must not open during a session, for example by "back".
  { path: 'logout', canActivate: [guard('UnauthenticatedGuard')] },
  { path: 'onboarding' },
  { path: 'new-user-onboarding' },
  { path: 'marketing', canActivate: [requireSession] },
  { path: 'cookie', canActivate: [requireSession] },
  { path: 'terms-and-conditions', canActivate: [requireSession] },
  { path: 'transfer', canActivate: [requireSession] },
  { path: 'credit', canActivate: [requireSession] },
  { path: 'closed-bank' },
  { path: 'update-app' },
  { path: 'update-os' },
  { path: 'marketing-partners', canActivate: [requireSession] },
];

/** Pages that need less code than the others before they open. */
const background: Partial<Record<LoginPath, CanActivateFn[]>> = {
  // The first page of the login may lead to the other pages.
  '': [startLoginBackground],
  'create-pincode': [startLoginBackground],
  'verify-pincode': [startLoginBackground],
  'login-pincode': [startLoginBackground],
  'auth-error': [startLoginBackground],
  logout: [],
  // These pages say why the app can't be used.
  disconnected: [],
  'closed-bank': [],
  'update-app': [],
  'update-os': [],
};

function loginRoutes(): Routes {
  const pages: Partial<Record<LoginPath, LoginPage>> = Object.assign(
    {},
    ...inject(FEATURES).map(({ loginPages }) => loginPages),
  );
  return table
    .filter(({ path }) => pages[path])
    .map((route) => ({
      ...route,
      ...pages[route.path],
      canActivate: [...(route.canActivate ?? []), ...(background[route.path] ?? [startBackground])],
    }));
}

@NgModule({ providers: [{ provide: ROUTES, multi: true, useFactory: loginRoutes }] })
export class LoginRoutingModule {}
