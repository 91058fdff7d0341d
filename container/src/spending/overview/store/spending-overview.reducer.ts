import type { ActionReducer } from '@ngrx/store';
import { transactionsAdapter } from '../../../accounts';
import type { TransactionsState } from '../../../accounts/contract';
import { initialSpendingOverviewState, type SpendingOverviewState } from '../../data/contract';
import { mainCategoriesReducer } from '../main-categories/main-categories.reducer';
import { subCategoriesReducer } from '../sub-categories/sub-categories.reducer';
import { SpendingOverviewTransactionsActions as Page } from '../transactions/contract';
import { overviewTransactionsReducer } from '../transactions/transactions.reducer';

type Loaded = ReturnType<typeof Page.loadTransactionsResponse | typeof Page.loadOnDemandTransactionsResponse>;
const loaded: readonly string[] = [Page.loadTransactionsResponse.type, Page.loadOnDemandTransactionsResponse.type];

/** Keeps the transactions' member `spendingOverviewState`; its transactions stand among all others, each once. */
export const spendingOverviewReducer = ((state: TransactionsState, action) => {
  const known = loaded.includes(action.type)
    ? transactionsAdapter.upsertMany((action as Loaded).transactions, state)
    : state;
  const former = (known.spendingOverviewState as SpendingOverviewState | undefined) ?? initialSpendingOverviewState;
  const handed = subCategoriesReducer(mainCategoriesReducer(former, action), action);
  const transactionsState = overviewTransactionsReducer(handed.transactionsState, action);
  const next = transactionsState === handed.transactionsState ? handed : { ...handed, transactionsState };
  return next === known.spendingOverviewState ? known : { ...known, spendingOverviewState: next };
}) as ActionReducer<TransactionsState>;
