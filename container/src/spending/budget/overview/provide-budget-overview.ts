import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { AccountsPickerComponent } from '../../../accounts';
import { BudgetOverviewEffects } from './budget-overview.effects';
import { BudgetAccountPickerConfig } from '../contract';

/** The list of budgets, which a budget's own page has its name from. */
export function provideBudgetOverview(): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: BudgetAccountPickerConfig, useValue: { component: AccountsPickerComponent } },
    provideEffects(BudgetOverviewEffects),
  ]);
}
