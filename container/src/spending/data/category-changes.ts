/*
 * Turns three different category actions into one `CategoryChange` shape, for consumers that have
 * to follow changes made in their own context. The context is compared at the moment of each
 * action, not when the stream is created.
 */
import { inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, map, type Observable, withLatestFrom } from 'rxjs';
import {
  getTransactionContext,
  TransactionCategoryActions as Category,
  type TransactionContext,
} from '../../accounts/contract';
import type { CategoryChange } from './feed/contract';

/** Emits the changes of categories that the customer makes on pages of this context. */
export function categoryChangesIn(context: TransactionContext): Observable<CategoryChange> {
  // `inject` requires a call from an injection context, such as a field initializer. A single
  // `transactionId` is wrapped in a list, and `categoryId` stays undefined for actions that don't
  // carry one.
  return inject(Actions).pipe(
    ofType(Category.categoriesChanged, Category.confirmCategoryResponse, Category.confirmCategoriesResponse),
    withLatestFrom(inject(Store).select(getTransactionContext)),
    filter(([, current]) => current === context),
    map(([action]) => ({
      categoryId: 'categoryId' in action ? action.categoryId : undefined,
      transactionIds: 'transactionId' in action ? [action.transactionId] : action.transactionIds,
      isConfirm: action.type !== Category.categoriesChanged.type,
    })),
  );
}
