import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideMicro, provideTransactions } from '../../../accounts';
import { BudgetCategoriesChangedEffects, BudgetEffects } from '../main-categories/budget.effects';
import { BudgetOptionsEffects } from '../overview/budget-options.effects';
import { BudgetTransactionsEffects } from '../transactions/budget-transactions.effects';
import { budgetReducer } from './budget.reducer';

/**
 * The store behind every page of budgets, for the route above them. `BudgetOverviewEffects` and `BudgetPlanEffects` come
 * with the pages that have the modals which they open.
 */
export function provideBudgetData(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideTransactions(),
    provideMicro({ transactions: [budgetReducer] }),
    provideEffects(BudgetEffects, BudgetCategoriesChangedEffects, BudgetOptionsEffects, BudgetTransactionsEffects),
  ]);
}
