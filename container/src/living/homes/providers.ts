import type { EnvironmentProviders, Provider } from '@angular/core';

/** Stores and effects that live from the first page of homes and loans on. */
export const homesProviders: readonly (Provider | EnvironmentProviders)[] = [];
