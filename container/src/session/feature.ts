/*
 * Puts together what the session adds to the app: the login feature, and a feature for the web
 * login that brings a route, the three guards and the providers of an NgModule.
 */
import { importProvidersFrom } from '@angular/core';
import type { Feature } from '../core/contract';
import { AuthApiModule } from './auth-api.module';
import { AuthGuard } from './guards/auth.guard';
import { EnrolledDeviceGuard } from './guards/enrolled-device.guard';
import { UnauthenticatedGuard } from './guards/unauthenticated.guard';
import { login } from './login/feature';
import { returnFromIssuer } from './web-login/return-from-issuer.guard';

const webLogin: Feature = {
  outerRoutes: [
    {
      path: 'nemid',
      canActivate: [returnFromIssuer],
      // The page's code is fetched when the route is opened, so it doesn't have to be loaded at
      // the start of the app.
      loadComponent: () => import('./web-login/web-login-page.component').then((m) => m.WebLoginPageComponent),
    },
  ],
  guards: { AuthGuard, EnrolledDeviceGuard, UnauthenticatedGuard },
  providers: [importProvidersFrom(AuthApiModule)],
};

export const session: readonly Feature[] = [login, webLogin];
