import { InjectionToken, type Type } from '@angular/core';
import type { Route } from '@angular/router';
import type { ModalRouteConfig } from '@tx-q7700/kit';

/** The route of a modal. The page behind it stays open. */
export function modalRoute(
  path: string,
  loadComponent: NonNullable<Route['loadComponent']>,
  modalConfig: ModalRouteConfig,
): Route {
  return { path, outlet: 'modal', loadComponent, data: { modalConfig } };
}

/** Loads the modal in which the customer selects the categories of a budget. */
export const EDIT_CATEGORIES_COMPONENT_TOKEN = new InjectionToken<() => Promise<Type<unknown>>>(
  'EDIT_CATEGORIES_COMPONENT_TOKEN',
);
