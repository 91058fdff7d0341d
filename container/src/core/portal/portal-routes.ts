import type { Route, Routes } from '@angular/router';
import type { PortalsConfig } from './contract';

/** The route with the portal's module below it; none when there is no such portal. */
export function portalRoutes(portals: PortalsConfig, route: Route, name: string): Routes {
  const loadChildren = portals[name]?.portalRootModule;
  return loadChildren ? [{ ...route, loadChildren }] : [];
}
