import { inject } from '@angular/core';
import { type CanActivateFn, type Route, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { first, map } from 'rxjs';
import type { Feature } from '../../core/contract';
import { AuthSelectors } from '../../session/contract';

/** Others go through the app's door, which leads back here as long as the bank wants the declaration. */
const loggedIn: CanActivateFn = () => {
  const router = inject(Router);
  return inject(Store)
    .select(AuthSelectors.getIsAuthenticated)
    .pipe(
      first(),
      map((isAuthenticated) => isAuthenticated || router.parseUrl('/tmq')),
    );
};

const loadModule = () => import('./nationality-and-tax.module').then((m) => m.NationalityAndTaxModule);
const mainRoute: Route = {
  path: 'enrollment/nationalityandtax',
  canActivate: [loggedIn],
  loadChildren: loadModule,
};

/** Outside the shell, whose guard sends the customer here. */
export const declarations: Pick<Feature, 'outerRoutes' | 'portals'> = {
  outerRoutes: [mainRoute],
  portals: { enrollment: { portalRootModule: loadModule, portalMainRoute: mainRoute } },
};
