import { type ActionReducer, combineReducers } from '@ngrx/store';
import { transactionsAdapter } from '../../../accounts';
import type { TransactionsState } from '../../../accounts/contract';
import { spendingAccountsReducer } from '../accounts/spending-accounts.reducer';
import { spendingCardReducer } from '../card/spending-card.reducer';
import { spendingFeedReducer } from '../feed/spending-feed.reducer';
import { SpendingFeedTransactionsActions as Page } from '../feed-transactions/contract';
import { spendingFeedTransactionsReducer } from '../feed-transactions/spending-feed-transactions.reducer';
import type { SpendingState } from './contract';

const reduceSpending = combineReducers<SpendingState>({
  accountState: spendingAccountsReducer,
  feedState: spendingFeedReducer,
  cardState: spendingCardReducer,
  feedTransactionsState: spendingFeedTransactionsReducer,
});

type Loaded = ReturnType<typeof Page.loadTransactionsResponse | typeof Page.loadOnDemandTransactionsResponse>;
const loaded: readonly string[] = [Page.loadTransactionsResponse.type, Page.loadOnDemandTransactionsResponse.type];

/** Keeps the transactions' member `spending`; its transactions stand among all others, each once. */
export const spendingReducer = ((state: TransactionsState, action) => {
  const known = loaded.includes(action.type)
    ? transactionsAdapter.upsertMany((action as Loaded).transactions, state)
    : state;
  const spending = reduceSpending(known.spending as SpendingState | undefined, action);
  return spending === known.spending ? known : { ...known, spending };
}) as ActionReducer<TransactionsState>;
