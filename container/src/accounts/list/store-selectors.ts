/*
 * Reads single values from the transactions state for the list. The state may not exist yet, so
 * the selectors use optional access: flags read from it become false, while the error and the
 * summary stay undefined.
 */
import type { TranslateService } from '@ngx-translate/core';
import { createSelector } from '@ngrx/store';
import { getTransactionsState, type TransactionListVM } from '../contract';

export const getIsLoadingTransactions = createSelector(getTransactionsState, (s) => !!s?.isLoadingInitialTransactions);
/**
 * The list and a search load further transactions separately, so either flag is enough to report
 * loading.
 */
export const getIsLoadingMoreTransactions = createSelector(
  getTransactionsState,
  (s) => !!s?.isLoadingMoreTransactions || !!s?.search.isLoadingMoreTransactions,
);
/**
 * The cast only tells the compiler the shape and checks nothing at runtime. Without an error the
 * value is undefined, despite the type.
 */
export const getTransactionsError = createSelector(getTransactionsState, (s) => s?.error as { messageId: string });
export const getFailedRequestMoreBookedTransactions = createSelector(
  getTransactionsState,
  (s) => !!s?.failedRequestMoreBookedTransactions,
);
export const getHasFeatureHintBeenShown = createSelector(getTransactionsState, (s) => !!s?.hasFeatureHintBeenShown);
export const getHasToggledBalanced = createSelector(
  getTransactionsState,
  (s) => !!s?.transactionDetailsState.hasToggledBalance,
);
export const getTransactionsSummary = createSelector(getTransactionsState, (s) => s?.summary);
export const getIsOptedInForCategorization = createSelector(getTransactionsState, () => false);
export const getIsCategorizing = createSelector(getTransactionsState, () => false);
export const getTransactionListVM = (_: TranslateService) =>
  createSelector(getTransactionsState, (): TransactionListVM | undefined => undefined);
