import type { Signal } from '@angular/core';
import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { createSelector, Store } from '@ngrx/store';
import { loadInView } from '@tx-q7700/kit';
import { filter, scan } from 'rxjs';
import { getTransactionsState, TransactionCategoryActions, TransactionsListActions } from '../../accounts/contract';
import { BudgetCategoriesActions, BudgetPlanActions } from '../budget/contract';
import { SpendingOverviewActions } from '../overview/contract';
import { SpendingAccountsActions, SpendingFeedActions } from './contract';

/**
 * Actions after which the figures may have changed. That includes failures, because only the answer may have been lost.
 */
const changes = [
  BudgetCategoriesActions.categoriesChanged,
  BudgetPlanActions.rollbackBudgetRules,
  BudgetPlanActions.rollbackCalculationBasis,
  BudgetPlanActions.rollbackCategoryIncluded,
  BudgetPlanActions.updateSucceeded,
  SpendingAccountsActions.saveSelectedAccountsFailed,
  SpendingAccountsActions.saveSelectedAccountsResponse,
  SpendingFeedActions.categoriesChanged,
  SpendingOverviewActions.categoriesChanged,
  TransactionCategoryActions.changeTransactionCategoryFailed,
  TransactionCategoryActions.updateMultipleTransactionCategoriesFailed,
  TransactionsListActions.currentAccountsUpdated,
] as const;

const getNames = createSelector(getTransactionsState, (state) => {
  const { ids = [], isLoading = false } = state?.categories ?? {};
  return ids.length > 0 ? 'known' : isLoading ? 'loading' : 'missing';
});

export interface Figures {
  /** Whether the names of the categories are loaded. Without them the figures can't be shown. */
  readonly names: Signal<'known' | 'loading' | 'missing'>;
  /** Loads the figures, and tries again after a failure. */
  readonly load: () => void;
}

/** Loads the data of a page of spending or of budgets, each time it comes into view and after each change on it. */
export function loadFigures(loadPage: () => void): Figures {
  const store = inject(Store);
  const names = store.selectSignal(getNames);
  const load = () => {
    if (names() !== 'known') store.dispatch(TransactionCategoryActions.requestTransactionCategories());
    loadPage();
  };
  const changed$ = inject(Actions).pipe(
    ofType(...changes),
    // Confirming a category doesn't change any sum.
    filter((action) => !('isConfirm' in action && action.isConfirm)),
    scan((count) => count + 1, 0),
  );
  loadInView(toSignal(changed$, { initialValue: 0 }), load);
  return { names, load };
}
