import type { EnvironmentProviders, Provider } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { filtersKey, loanListOptionsKey, productGuideKey } from './contract';
import { FilterConfigurationEffects, filtersReducer } from './filter.store';
import { LoanListOptionsEffects, loanListOptionsReducer } from './loan-list-options.store';
import { ProductGuideEffects, productGuideReducer } from './product-guide.store';

/** Stores and effects that are created with the first page about homes and loans, and then stay. */
export const loanOptionsProviders: readonly (Provider | EnvironmentProviders)[] = [
  provideState(filtersKey, filtersReducer),
  provideState(loanListOptionsKey, loanListOptionsReducer),
  provideState(productGuideKey, productGuideReducer),
  provideEffects(FilterConfigurationEffects, LoanListOptionsEffects, ProductGuideEffects),
];
