import { importProvidersFrom } from '@angular/core';
import type { Feature } from '../core/contract';
import { AuthApiModule } from './auth-api.module';
import { AuthGuard } from './guards/auth.guard';
import { EnrolledDeviceGuard } from './guards/enrolled-device.guard';
import { UnauthenticatedGuard } from './guards/unauthenticated.guard';
import { login } from './login/feature';
import { signing } from './signing/feature';
import { returnFromIssuer } from './web-login/return-from-issuer.guard';

/** Login and signing keep their shares in their own folders. */
export const session: Feature = {
  loginPages: login.loginPages,
  outerRoutes: [
    {
      path: 'nemid',
      canActivate: [returnFromIssuer],
      loadComponent: () => import('./web-login/web-login-page.component').then((m) => m.WebLoginPageComponent),
    },
    ...(login.outerRoutes ?? []),
  ],
  guards: { AuthGuard, EnrolledDeviceGuard, UnauthenticatedGuard },
  providers: [importProvidersFrom(AuthApiModule), ...(login.providers ?? []), ...(signing.providers ?? [])],
  icons: [...(login.icons ?? []), ...(signing.icons ?? [])],
};
