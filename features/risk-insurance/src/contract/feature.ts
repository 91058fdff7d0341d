import type { EnvironmentProviders, Provider, Type } from '@angular/core';
import type { Routes } from '@angular/router';
import type { ActionReducer } from '@ngrx/store';

/** What a folder adds to the application. It belongs to the first load, so pages stand behind an `import()`. */
export interface RiskInsuranceFeature {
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
