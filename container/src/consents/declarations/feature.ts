import { inject } from '@angular/core';
import { type Route, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import type { Feature } from '../../core/contract';
import { AuthSelectors } from '../../session/contract';

const loadModule = () => import('./nationality-and-tax.module').then((m) => m.NationalityAndTaxModule);
const mainRoute: Route = {
  path: 'enrollment/nationalityandtax',
  canActivate: [
    () => inject(Store).selectSignal(AuthSelectors.getIsAuthenticated)() || inject(Router).parseUrl('/tmq'),
  ],
  loadChildren: loadModule,
};

/** Outside the shell, whose guard sends the customer here; whoever is not logged in goes through the app's door. */
export const declarations: Feature = {
  outerRoutes: [mainRoute],
  portals: { enrollment: { portalRootModule: loadModule, portalMainRoute: mainRoute } },
};
