import { type EnvironmentProviders, makeEnvironmentProviders } from '@angular/core';
import { provideEffects } from '@ngrx/effects';
import { provideMicro, provideTransactions } from '../../../accounts';
import { BudgetCategoriesChangedEffects, BudgetEffects } from '../main-categories/budget.effects';
import { BudgetOptionsEffects } from '../overview/budget-options.effects';
import { BudgetTransactionsEffects } from '../transactions/budget-transactions.effects';
import { budgetReducer } from './budget.reducer';

/**
 * Adds the store of budgets. Use it in the route above their pages. Pages that have the modals of
 * `BudgetOverviewEffects` and `BudgetPlanEffects` add these effects themselves.
 */
export function provideBudgetData(): EnvironmentProviders {
  return makeEnvironmentProviders([
    provideTransactions(),
    provideMicro({ transactions: [budgetReducer] }),
    provideEffects(BudgetEffects, BudgetCategoriesChangedEffects, BudgetOptionsEffects, BudgetTransactionsEffects),
  ]);
}
