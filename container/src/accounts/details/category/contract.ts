/*
 * Defines the store actions for loading categories, choosing one for one or several transactions
 * and confirming a category, and the contract for opening the picker. Work that can fail has a
 * request, a response and a failure action, and the failures are silent. The picker itself is
 * reached through an injection token, so code that opens it depends only on the interface here.
 */
import { InjectionToken } from '@angular/core';
import { createAction, props } from '@ngrx/store';
import type { Observable } from 'rxjs';
import { createErrorAction, errorProps } from '../../../core/contract';
import type { Category, CategoryMap, TransactionEntity } from '../../requests/contract';

const silent = { showNotification: false }; // the page itself shows the error

/**
 * What the multi-select action carries once its creator has brought the two accepted shapes into
 * one.
 */
interface TransactionsToCategorise {
  selectedTransactions: readonly TransactionEntity[];
  /** Called when the customer has chosen a category. */
  onChangeCategory?: () => void;
}

/**
 * NgRx tells actions apart by their type strings, so each must stay unique. The multi-select
 * creator turns `{ transactions: [a, b] }` into `{ selectedTransactions: [a, b] }` and passes the
 * other shape through unchanged. It decides by the key `transactions` alone, so an object with
 * that key loses its `onChangeCategory`. That callback is a function inside an action, which
 * NgRx's strict serializability check for actions would reject. A category change carries
 * `previousSplits` in both the request and the failure, so a handler of the failure has them
 * without reading the state.
 */
export const TransactionCategoryActions = {
  requestTransactionCategories: createAction('[Micro/Transaction/Category] Request Transaction Categories'),
  getTransactionCategoriesResponse: createAction(
    '[Micro/Transaction/Category] Get Transaction Categories Reponse',
    props<{ mainCategories: readonly Category[] }>(),
  ),
  getTransactionCategoriesFailed: createErrorAction(
    '[Micro/Transaction/Category] Get Transaction Categories Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  openTransactionCategoryPicker: createAction(
    '[Micro/Transaction/Category] Open Transaction Category Picker',
    props<{ transaction: TransactionEntity }>(),
  ),
  openTransactionCategoryPickerMultiSelect: createAction(
    '[Micro/Transaction/Category] Open Transaction Category Picker For Multiple Transactions',
    (chosen: TransactionsToCategorise | { transactions: readonly TransactionEntity[] }): TransactionsToCategorise =>
      'transactions' in chosen ? { selectedTransactions: chosen.transactions } : chosen,
  ),
  requestChangeTransactionCategory: createAction(
    '[Micro/Transaction/Category] Change Transaction Category',
    props<{ categoryId: string; previousSplits: readonly TransactionEntity[] }>(),
  ),
  changeTransactionCategoryResponse: createAction('[Micro/Transaction/Category] Change Transaction Category Response'),
  changeTransactionCategoryFailed: createErrorAction(
    '[Micro/Transaction/Category] Change Transaction Category Failed',
    errorProps<{ error: unknown; previousSplits: readonly TransactionEntity[] }>(),
    silent,
  ),
  changeCategoryTempSplitTransaction: createAction(
    '[Micro/Transaction/Category] Change Category Temp Split Transaction',
    props<{ categoryId: string; subCategoriesMap: CategoryMap }>(),
  ),
  categoriesChanged: createAction(
    '[Micro/Transaction/Category] Categories Changed',
    props<{ categoryId: string; transactionIds: readonly string[] }>(),
  ),
  updateMultipleTransactionCategoriesRequest: createAction(
    '[Micro/Transaction/Category] Change Multiple Transaction Categories Request',
    props<{ categoryId: string; transactionIds: readonly string[] }>(),
  ),
  updateMultipleTransactionCategoriesResponse: createAction(
    '[Micro/Transaction/Category] Change Multiple Transaction Categories Response',
    props<{ categoryId: string; transactionIds: readonly string[] }>(),
  ),
  updateMultipleTransactionCategoriesFailed: createErrorAction(
    '[Micro/Transaction/Category] Change Multiple Transaction Categories Failed',
    errorProps<{ error: unknown }>(),
    silent,
  ),
  confirmCategory: createAction(
    '[Micro/Transaction/Category] Confirm Category',
    props<{ transactionId: string; categoryId: string }>(),
  ),
  confirmCategoryResponse: createAction(
    '[Micro/Transaction/Category] Confirm Category Response',
    props<{ transactionId: string; categoryId: string }>(),
  ),
  confirmCategoryFailed: createErrorAction(
    '[Micro/Transaction/Category] Confirm Category Failed',
    errorProps<{ transactionId: string }>(),
    silent,
  ),
  confirmCategories: createAction(
    '[Micro/Transaction/Category] Confirm Categories',
    props<{ transactionIds: readonly string[] }>(),
  ),
  confirmCategoriesResponse: createAction(
    '[Micro/Transaction/Category] Confirm Categories Response',
    props<{ transactionIds: readonly string[] }>(),
  ),
  confirmCategoriesFailed: createErrorAction(
    '[Micro/Transaction/Category] Confirm Categories Failed',
    errorProps<{ transactionIds: readonly string[] }>(),
    silent,
  ),
} as const;

/** Opens the category picker; the streams emit each category that the customer chooses. */
export interface TransactionCategoryPicker {
  /**
   * Takes a list even though this is not the multi variant. The result is a stream, so callers
   * must allow for several choices and for none.
   */
  openTransactionCategoryPicker(transactions: readonly TransactionEntity[]): Observable<Category>;
  /**
   * Hands the chosen category to `onSelect` as well as to the stream. The callback has the same
   * shape as the picker drawer's `categorySelectedCallback` input, so it can be passed on as it
   * is.
   */
  openTransactionCategoryPickerMulti(
    transactions: readonly TransactionEntity[],
    onSelect: (category: Category) => void,
  ): Observable<Category>;
}
/** Provided for the whole app, because the store's effects live longer than the page that opened them. */
export const TRANSACTION_CATEGORY_PICKER = new InjectionToken<TransactionCategoryPicker>(
  '[Transactions] TRANSACTION_CATEGORY_PICKER',
);
