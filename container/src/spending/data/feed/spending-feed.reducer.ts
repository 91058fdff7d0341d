import { createReducer, on } from '@ngrx/store';
import { initialSpendingState, type SpendingFeedState } from '../store/contract';
import { SpendingAccountsActions } from '../accounts/contract';
import { SpendingFeedActions as Feed } from './contract';

export const spendingFeedReducer = createReducer(
  initialSpendingState.feedState,
  on(Feed.loadSpendingFeedRequest, (state): SpendingFeedState => ({ ...state, isLoadingFeed: true })),
  on(Feed.loadSpendingFeedResponse, (state, { feed }): SpendingFeedState => ({
    ...state,
    categoryMonths: feed.categoryMonths,
    isIncomplete: feed.isIncomplete,
    numberOfUncertainCategories: feed.numberOfUncertainCategories,
    isLoadingFeed: false,
    loadFeedError: null,
  })),
  on(Feed.loadSpendingFeedFailed, (state, { error }): SpendingFeedState => ({
    ...state,
    isLoadingFeed: false,
    loadFeedError: error,
  })),
  // Removes all data when other accounts are selected.
  on(SpendingAccountsActions.saveSelectedAccountsResponse, () => initialSpendingState.feedState),
  on(Feed.chartMonthSelected, (state, { selectedMonth }): SpendingFeedState => ({ ...state, selectedMonth })),
);
