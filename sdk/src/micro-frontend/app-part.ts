import type { EnvironmentProviders, Provider, Type } from '@angular/core';
import type { Routes } from '@angular/router';

/** What a folder adds to its application. It is part of the first load, so import screens with `import()`. */
export interface AppPart {
  /** Routes from the application's root; the first match wins. */
  routes?: Routes;
  /** Reducers of the store by the key of their slice. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  slices?: Record<string, (state: any, action: any) => any>;
  effects?: Type<unknown>[];
  /** Pictures, by the name that `kit-icon` takes as `customName`. */
  icons?: Readonly<Record<string, string>>;
  providers?: (Provider | EnvironmentProviders)[];
}

/** Joins the parts of all folders. Unknown addresses lead to the application's first page. */
export function joinParts(parts: readonly AppPart[]): Required<AppPart> {
  return {
    routes: [...parts.flatMap(({ routes = [] }) => routes), { path: '**', redirectTo: '' }],
    slices: Object.assign({}, ...parts.map(({ slices }) => slices)),
    effects: parts.flatMap(({ effects = [] }) => effects),
    icons: Object.assign({}, ...parts.map(({ icons }) => icons)),
    providers: parts.flatMap(({ providers = [] }) => providers),
  };
}
