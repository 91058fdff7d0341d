import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { AccountsPickerComponent } from '../../../accounts';
import { BudgetOverviewEffects } from './budget-overview.effects';
import { BudgetAccountPickerConfig } from '../contract';

/** Adds the effects for the list of budgets. The page of a budget needs them, too, because the list has its name. */
export function provideBudgetOverview(): EnvironmentProviders {
  return makeEnvironmentProviders([
    { provide: BudgetAccountPickerConfig, useValue: { component: AccountsPickerComponent } },
    provideEffects(BudgetOverviewEffects),
  ]);
}
