import type { EnvironmentProviders, Provider } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { AdditionalLoanEffects, additionalLoanReducer } from './additional-loan.store';
import { additionalLoanKey } from './contract';

/** Stores and effects that live from the first page of homes and loans on. */
export const additionalLoanProviders: readonly (Provider | EnvironmentProviders)[] = [
  provideState(additionalLoanKey, additionalLoanReducer),
  provideEffects(AdditionalLoanEffects),
];
