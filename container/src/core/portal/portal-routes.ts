import type { Route, Routes } from '@angular/router';
import type { PortalsConfig } from './contract';

/** Returns the route with the portal's module below it, or no route if the portal doesn't exist. */
export function portalRoutes(portals: PortalsConfig, route: Route, name: string): Routes {
  const loadChildren = portals[name]?.portalRootModule;
  return loadChildren ? [{ ...route, loadChildren }] : [];
}
