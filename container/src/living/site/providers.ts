import type { EnvironmentProviders, Provider } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { loansKeyFiguresKey } from './contract';
import { LoansKeyFiguresEffects } from './loans-key-figures.effects';
import { loansKeyFiguresReducer } from './loans-key-figures.store';

/** Stores and effects that are created with the first page about homes and loans, and then stay. */
export const livingSiteProviders: readonly (Provider | EnvironmentProviders)[] = [
  provideState(loansKeyFiguresKey, loansKeyFiguresReducer),
  provideEffects(LoansKeyFiguresEffects),
];
