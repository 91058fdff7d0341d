import type { EnvironmentProviders, Provider, Type } from '@angular/core';
import type { Route, Routes } from '@angular/router';
import type { ActionReducer } from '@ngrx/store';
import type { ModalRouteConfig } from '@tx-q7700/kit';

/** What a folder adds to the application. It belongs to the first load, so screens stand behind an `import()`. */
export interface MyFinancesFeature {
  /** From the application's root; the first match wins. */
  routes?: Routes;
  /** Slices of the store by their key. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  slices?: Record<string, ActionReducer<any>>;
  effects?: Type<unknown>[];
  /** Markup by the name for `customName` of `kit-icon`. */
  icons?: Readonly<Record<string, string>>;
  providers?: (Provider | EnvironmentProviders)[];
}

/** A modal with an address of its own; the overview stays behind it. */
export function modalRoute(
  path: string,
  loadComponent: NonNullable<Route['loadComponent']>,
  modalConfig: ModalRouteConfig = { customHeight: '1000px' },
): Route {
  return { path, outlet: 'modal', loadComponent, data: { modalConfig } };
}
