import type { Action } from '@ngrx/store';
import { initialSpendingOverviewState, type SpendingOverviewState } from '../../data/contract';
import { createSliceReducer } from '../../data/listed-pages';
import { mainCategoriesReducer } from '../main-categories/main-categories.reducer';
import { subCategoriesReducer } from '../sub-categories/sub-categories.reducer';
import { SpendingOverviewTransactionsActions } from '../transactions/contract';
import { overviewTransactionsReducer } from '../transactions/transactions.reducer';

function reduce(state: SpendingOverviewState = initialSpendingOverviewState, action: Action): SpendingOverviewState {
  const categoriesState = subCategoriesReducer(mainCategoriesReducer(state, action), action);
  const transactionsState = overviewTransactionsReducer(categoriesState.transactionsState, action);
  return transactionsState === categoriesState.transactionsState
    ? categoriesState
    : { ...categoriesState, transactionsState };
}

export const spendingOverviewReducer = createSliceReducer(
  'spendingOverviewState',
  reduce,
  SpendingOverviewTransactionsActions,
);
