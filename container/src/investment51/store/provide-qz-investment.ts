import { makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { InvestmentEffects } from './investment.effects';
import { contactScreeningReducer, qzInvestmentReducers } from './reducers';
import { contactScreeningKey, qzInvestmentKey } from './state';

/** For the portal and for each page, whichever opens first. */
export const provideQzInvestment = () =>
  makeEnvironmentProviders([
    provideState(qzInvestmentKey, qzInvestmentReducers),
    provideState(contactScreeningKey, contactScreeningReducer),
    provideEffects(InvestmentEffects),
  ]);
