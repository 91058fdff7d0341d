import type { Route } from '@angular/router';
import type { ModalRouteConfig } from '@tx-q7700/kit';

/** A modal with an address of its own; the overview stays behind it. */
export function modalRoute(
  path: string,
  loadComponent: NonNullable<Route['loadComponent']>,
  modalConfig: ModalRouteConfig = { customHeight: '1000px' },
): Route {
  return { path, outlet: 'modal', loadComponent, data: { modalConfig } };
}
