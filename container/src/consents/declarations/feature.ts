/*
 * Registers one lazily loaded module twice: as an outer route that needs a session, and as the
 * root of the enrollment portal, which uses the same route object.
 */
import type { Route } from '@angular/router';
import type { Feature } from '../../core/contract';
import { requireSession } from '../../session/contract';

const loadModule = () => import('./nationality-and-tax.module').then((m) => m.NationalityAndTaxModule);
const mainRoute: Route = {
  path: 'enrollment/nationalityandtax',
  canActivate: [requireSession],
  loadChildren: loadModule,
};

/** The guard of the shell sends the customer to these pages. */
export const declarations: Feature = {
  outerRoutes: [mainRoute],
  portals: { enrollment: { portalRootModule: loadModule, portalMainRoute: mainRoute } },
};
