import type { Action } from '@ngrx/store';
import { initialSpendingOverviewState, type SpendingOverviewState } from '../../data/contract';
import { reduceMember } from '../../data/listed-pages';
import { mainCategoriesReducer } from '../main-categories/main-categories.reducer';
import { subCategoriesReducer } from '../sub-categories/sub-categories.reducer';
import { SpendingOverviewTransactionsActions } from '../transactions/contract';
import { overviewTransactionsReducer } from '../transactions/transactions.reducer';

function reduce(former: SpendingOverviewState = initialSpendingOverviewState, action: Action): SpendingOverviewState {
  const handed = subCategoriesReducer(mainCategoriesReducer(former, action), action);
  const transactionsState = overviewTransactionsReducer(handed.transactionsState, action);
  return transactionsState === handed.transactionsState ? handed : { ...handed, transactionsState };
}

export const spendingOverviewReducer = reduceMember(
  'spendingOverviewState',
  reduce,
  SpendingOverviewTransactionsActions,
);
