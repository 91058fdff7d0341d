/*
 * Joins the reducers for accounts, feed, card and feed transactions into one, which
 * createSliceReducer wraps under the name 'spending'.
 */
import { combineReducers } from '@ngrx/store';
import { spendingAccountsReducer } from '../accounts/spending-accounts.reducer';
import { spendingCardReducer } from '../card/spending-card.reducer';
import { spendingFeedReducer } from '../feed/spending-feed.reducer';
import { SpendingFeedTransactionsActions } from '../feed-transactions/contract';
import { spendingFeedTransactionsReducer } from '../feed-transactions/spending-feed-transactions.reducer';
import { createSliceReducer } from '../listed-pages';
import type { SpendingState } from './contract';

/**
 * combineReducers passes each action to all four reducers, and each gets only the part under its
 * own key. A renamed key must therefore change in SpendingState too.
 */
export const spendingReducer = createSliceReducer(
  'spending',
  combineReducers<SpendingState>({
    accountState: spendingAccountsReducer,
    feedState: spendingFeedReducer,
    cardState: spendingCardReducer,
    feedTransactionsState: spendingFeedTransactionsReducer,
  }),
  SpendingFeedTransactionsActions,
);
