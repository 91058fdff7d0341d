import { InjectionToken, type Type } from '@angular/core';
import type { Route } from '@angular/router';
import type { ModalRouteConfig } from '@tx-q7700/kit';

/** A modal with an address of its own; the page stays behind it. */
export function modalRoute(
  path: string,
  loadComponent: NonNullable<Route['loadComponent']>,
  modalConfig: ModalRouteConfig,
): Route {
  return { path, outlet: 'modal', loadComponent, data: { modalConfig } };
}

/** Loads the modal in which the customer chooses the categories of a budget. */
export const EDIT_CATEGORIES_COMPONENT_TOKEN = new InjectionToken<() => Promise<Type<unknown>>>(
  'EDIT_CATEGORIES_COMPONENT_TOKEN',
);
