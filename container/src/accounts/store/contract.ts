import { InjectionToken, type Type } from '@angular/core';
import { createAction, createFeatureSelector, createSelector, props } from '@ngrx/store';
import type {
  Account,
  AccountPart,
  Category,
  CategoryMap,
  TransactionEntity,
  TransactionListViewSettings,
  TransactionSearchInput,
  TransactionsSummary,
  UpcomingTransactionMonth,
} from '../requests/contract';

/**
 * The key of the store's feature that accounts, transfers, cards and spending share. Each folder adds its own slices.
 */
export const microKey = 'micro';

export interface CategoriesState {
  ids: readonly string[];
  entities: CategoryMap;
  /** All main categories in the order of display, each with its sub-categories. */
  mainCategories: readonly Category[];
  isLoading: boolean;
  error: unknown;
}

export interface TransactionSearchState {
  transactionIds: readonly string[];
  searchMode: boolean;
  input: TransactionSearchInput;
  /** The next page to load. */
  page: number;
  hasNoMoreSearchResults: boolean;
  isLoadingMoreTransactions: boolean;
}

export type CommentResponseState = 'waiting' | 'failed' | 'success';

export interface TransactionDetailsState {
  errorTransactionDetails: unknown;
  commentResponseState?: CommentResponseState;
  updatingTransaction: boolean;
  isCreatingSplitTransaction: boolean;
  tempSplitTransaction?: TransactionEntity;
  hasToggledBalance: boolean;
  hasOpenedCategoryPicker: boolean;
}

export enum TransactionContext {
  Budget = 'Budget',
  SpendingOverview = 'SpendingOverview',
  SpendingFeed = 'SpendingFeed',
}

export interface TransactionsState {
  ids: string[];
  entities: Record<string, TransactionEntity>;
  /** The shown account's transactions, in the order of its list. */
  transactionListIds: readonly string[];
  categories: CategoriesState;
  search: TransactionSearchState;
  isLoadingInitialTransactions: boolean;
  /** The parts of the shown account that could not be loaded, or are outdated. */
  missing: readonly AccountPart[];
  isLoadingMoreTransactions: boolean;
  hasNoMoreTransactions: boolean;
  /** The next page of booked transactions to load. */
  nextPage: number;
  failedRequestMoreBookedTransactions: boolean;
  currentTransactionSplitId?: string;
  transactionDetailsState: TransactionDetailsState;
  /** Postings whose mark is being saved. */
  balancingPostingIds: readonly string[];
  selectedAccount?: Account;
  error: unknown;
  isEditingTransactions: boolean;
  areUpcomingExpanded: boolean;
  upcomingTransactionMonths: readonly UpcomingTransactionMonth[];
  viewSettings: TransactionListViewSettings;
  summary?: TransactionsSummary;
  isSummaryMissing: boolean;
  hasFeatureHintBeenShown: boolean;
  context?: TransactionContext;
  backUrl?: string;
  /** These belong to the spending folder. */
  spending?: unknown;
  spendingOverviewState?: unknown;
  budget?: unknown;
}

const selectMicro = createFeatureSelector<{ transactions: TransactionsState } | undefined>(microKey);
export const getTransactionsState = createSelector(selectMicro, (micro) => micro?.transactions);

export const getSelectedAccount = createSelector(getTransactionsState, (state) => state?.selectedAccount);
export const getSelectedPublicId = createSelector(getSelectedAccount, (account) => account?.publicId);
export const getCategoryEntities = createSelector(getTransactionsState, (state) => state?.categories.entities ?? {});
export const getTransactionContext = createSelector(getTransactionsState, (state) => state?.context);
export const isInSearchMode = createSelector(getTransactionsState, (state) => !!state?.search.searchMode);
export const getTransactionListViewSettingsState = createSelector(getTransactionsState, (state) => state?.viewSettings);
export const getIsEditingTransactions = createSelector(getTransactionsState, (state) => !!state?.isEditingTransactions);

/** Sets the page of spending or budget on which a transaction is being changed; undefined for an account's list. */
export const setTransactionContext = createAction(
  '[Transaction Context] Set Transaction Context',
  props<{ context?: TransactionContext }>(),
);
/** The type of the action that spending or budget receives after a change on one of its pages. */
export const contextActionType = (context: TransactionContext, type: string): string => `[${context}] ${type}`;

// --- Modals that the folder for spending provides ---------------------------------------------------------------------

export const SPENDING_ACCOUNT_PICKER_CONFIG = new InjectionToken<{ readonly component: Type<unknown> }>(
  '[Transactions/Spending] SPENDING_ACCOUNT_PICKER_CONFIG',
);
export const ONBOARDING_SPENDING_OPT_IN_MODAL_TOKEN = new InjectionToken<Type<unknown>>(
  '[Transactions/Spending/Onboarding] ONBOARDING_SPENDING_OPT_IN_MODAL_TOKEN',
);
export const ONBOARDING_SPENDING_ACCOUNTS_MODAL_TOKEN = new InjectionToken<Type<unknown>>(
  '[Transactions/Spending/Onboarding] ONBOARDING_SPENDING_ACCOUNTS_MODAL_TOKEN',
);
