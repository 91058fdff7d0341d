import type { EnvironmentProviders, Provider } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { RefinanceFlowHandler, refinancingKey } from './contract';
import { RefinanceFlowHandlerService } from './refinance-flow-handler.service';
import { RefinancingEffects } from './refinancing.effects';
import { refinancingReducer } from './refinancing.reducer';

/** Stores and effects that are created with the first page about homes and loans, and then stay. */
export const refinancingProviders: readonly (Provider | EnvironmentProviders)[] = [
  { provide: RefinanceFlowHandler, useClass: RefinanceFlowHandlerService },
  provideState(refinancingKey, refinancingReducer),
  provideEffects(RefinancingEffects),
];
