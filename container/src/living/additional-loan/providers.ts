import type { EnvironmentProviders, Provider } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { AdditionalLoanEffects, additionalLoanReducer } from './additional-loan.store';
import { additionalLoanKey } from './contract';

/** Stores and effects that are created with the first page about homes and loans, and then stay. */
export const additionalLoanProviders: readonly (Provider | EnvironmentProviders)[] = [
  provideState(additionalLoanKey, additionalLoanReducer),
  provideEffects(AdditionalLoanEffects),
];
