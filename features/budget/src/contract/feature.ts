import { type EnvironmentProviders, InjectionToken, type Provider, type Type } from '@angular/core';
import type { Route, Routes } from '@angular/router';
import type { ModalRouteConfig } from '@tx-q7700/kit';

/** What a folder adds to the application. It belongs to the first load, so screens stand behind an `import()`. */
export interface BudgetFeature {
  /** From the application's root; the first match wins. */
  routes?: Routes;
  providers?: (Provider | EnvironmentProviders)[];
}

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
