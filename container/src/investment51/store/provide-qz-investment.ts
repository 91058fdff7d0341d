import { makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { InvestmentEffects } from './investment.effects';
import { contactScreeningReducer, qzInvestmentReducers } from './reducers';
import { contactScreeningKey, qzInvestmentKey } from './state';

/** The investment overview and each page add this store, because any of them may open first. */
export const provideQzInvestment = () =>
  makeEnvironmentProviders([
    provideState(qzInvestmentKey, qzInvestmentReducers),
    provideState(contactScreeningKey, contactScreeningReducer),
    provideEffects(InvestmentEffects),
  ]);
