import type { Route } from '@angular/router';
import type { ModalRouteConfig } from '@tx-q7700/kit';

/** The route of a modal. The overview stays visible behind it. With `{}`, it has the default height. */
export function modalRoute(
  path: string,
  loadComponent: NonNullable<Route['loadComponent']>,
  modalConfig: ModalRouteConfig = { customHeight: '1000px' },
): Route {
  return { path, outlet: 'modal', loadComponent, data: { modalConfig } };
}
