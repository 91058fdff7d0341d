/*
 * Gives access to the four slices and derives two values for display: the rows with a mark for the
 * selected ones, and the introduction together with the disputed transaction. A derived value is
 * computed again only when a slice it uses has changed.
 */
import { createFeatureSelector, createSelector } from '@ngrx/store';
import type { CategoriesState, IntroductionState, TransactionsState, ViewState } from './reducers';

export const selectView = createFeatureSelector<ViewState>('viewState');
export const selectTransactionDetails = createSelector(selectView, ({ transaction }) => transaction.details);
export const selectIntroduction = createFeatureSelector<IntroductionState>('introductionState');
export const selectCategories = createFeatureSelector<CategoriesState>('categoriesState');
export const selectTransactions = createFeatureSelector<TransactionsState>('transactionsState');

/**
 * Any change of the slice, even of a loading flag, creates new row objects, so rows should be
 * compared by transactionId and not by identity.
 */
export const selectTransactionsWithSelection = createSelector(selectTransactions, ({ transactions, selectedIds }) =>
  transactions.map((each) => ({ ...each, selected: selectedIds.includes(each.transactionId) })),
);

/** Also loading while the transaction is being loaded, because its type decides what the introduction shows. */
export const selectIntroductionView = createSelector(
  selectIntroduction,
  selectView,
  (introduction, { transaction }) => ({
    ...introduction,
    loading: introduction.loading || transaction.loading,
    transactionDetails: transaction.details,
  }),
);
