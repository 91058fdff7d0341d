import { type EnvironmentProviders, importProvidersFrom, type Provider } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideState } from '@ngrx/store';
import { livingSettingsKey, loanNotificationsKey, orderInterestResetKey, settlementAccountsKey } from './contract';
import { LoanChangesService } from './loan-changes.service';
import { LivingApiModule } from './requests/clients';
import { LoanNotificationsEffects, loanNotificationsReducer } from './stores/loan-notifications';
import { OrderInterestResetEffects, orderInterestResetReducer } from './stores/order-interest-reset';
import { LivingSettingsEffects, livingSettingsReducer } from './stores/settings';
import { SettlementAccountsEffects, settlementAccountsReducer } from './stores/settlement-accounts';

/** Providers that all pages about homes and loans share. */
export const livingBaseProviders: readonly (Provider | EnvironmentProviders)[] = [
  importProvidersFrom(LivingApiModule),
  LoanChangesService,
  provideState(livingSettingsKey, livingSettingsReducer),
  provideState(loanNotificationsKey, loanNotificationsReducer),
  provideState(orderInterestResetKey, orderInterestResetReducer),
  provideState(settlementAccountsKey, settlementAccountsReducer),
  provideEffects(LivingSettingsEffects, LoanNotificationsEffects, OrderInterestResetEffects, SettlementAccountsEffects),
];
