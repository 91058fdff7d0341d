import type { EnvironmentProviders, Provider } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { valuationsKey } from './contract';
import { DawaSearchService } from './dawa-search.service';
import { LivingGlobalEventsEffects } from './living-global-events.effects';
import { ValuationsEffects, valuationsReducer } from './valuations.store';

/** Stores and effects that are created with the first page about homes and loans, and then stay. */
export const homesProviders: readonly (Provider | EnvironmentProviders)[] = [
  DawaSearchService,
  provideState(valuationsKey, valuationsReducer),
  provideEffects(ValuationsEffects, LivingGlobalEventsEffects),
];
