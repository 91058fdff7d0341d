import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { isRefused } from '@tx-q7700/corvelle-sdk';
import {
  catchError,
  concatMap,
  EMPTY,
  exhaustMap,
  filter,
  forkJoin,
  map,
  mergeMap,
  of,
  switchMap,
  take,
  tap,
  withLatestFrom,
} from 'rxjs';
import {
  getCategoryEntities,
  getSelectedPublicId,
  getTransactionsState,
  TRANSACTION_CATEGORY_PICKER,
  TransactionCategoryActions as Categories,
  TransactionsListActions,
} from '../contract';
import { TransactionsHostService } from '../list/transactions-host';
import { TransactionCategoryService } from '../requests/transaction-category.service';

/** Reads the categories, lets the customer choose one, and keeps what is chosen. */
@Injectable()
export class TransactionCategoryEffects {
  private readonly actions$ = inject(Actions);
  private readonly categories = inject(TransactionCategoryService);
  private readonly host = inject(TransactionsHostService);
  private readonly picker = inject(TRANSACTION_CATEGORY_PICKER, { optional: true });
  private readonly store = inject(Store);

  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Categories.requestTransactionCategories),
      exhaustMap(() =>
        this.categories.getAllCategories().pipe(
          map(({ mainCategories }) => Categories.getTransactionCategoriesResponse({ mainCategories })),
          catchError((error: unknown) => of(Categories.getTransactionCategoriesFailed({ error }))),
        ),
      ),
    ),
  );

  readonly pick$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Categories.openTransactionCategoryPicker),
      switchMap(({ transaction }) =>
        (this.picker?.openTransactionCategoryPicker([transaction]) ?? EMPTY).pipe(
          take(1),
          withLatestFrom(this.store.select(getTransactionsState), this.store.select(getCategoryEntities)),
          map(([{ id: categoryId }, state, subCategoriesMap]) => {
            // A part that is only being made has no id yet.
            if (!transaction.id) return Categories.changeCategoryTempSplitTransaction({ categoryId, subCategoriesMap });
            const stored = Object.values(state?.entities ?? {});
            const splits = stored.filter(({ postingId }) => postingId === transaction.postingId);
            const previousSplits = splits.some(({ id }) => id === transaction.id) ? splits : [transaction];
            return Categories.requestChangeTransactionCategory({ categoryId, previousSplits });
          }),
        ),
      ),
    ),
  );

  readonly pickForMany$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Categories.openTransactionCategoryPickerMultiSelect),
      switchMap(({ selectedTransactions, onChangeCategory = () => undefined }) =>
        (this.picker?.openTransactionCategoryPickerMulti(selectedTransactions, onChangeCategory) ?? EMPTY).pipe(
          take(1),
          map(({ id: categoryId }) => {
            const transactionIds = selectedTransactions.map(({ id }) => id);
            return Categories.updateMultipleTransactionCategoriesRequest({ categoryId, transactionIds });
          }),
        ),
      ),
    ),
  );

  readonly change$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Categories.requestChangeTransactionCategory),
      withLatestFrom(this.store.select(getTransactionsState)),
      concatMap(([{ categoryId, previousSplits }, state]) => {
        const id = state?.currentTransactionSplitId ?? '';
        return this.categories.updateCategory(id, categoryId).pipe(
          mergeMap((): Action[] => [
            Categories.changeTransactionCategoryResponse(),
            Categories.categoriesChanged({ categoryId, transactionIds: [id] }),
          ]),
          catchError((error: unknown) => of(Categories.changeTransactionCategoryFailed({ error, previousSplits }))),
        );
      }),
    ),
  );

  /** When the answer got lost, the bank may have changed it all the same. */
  readonly refreshList$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        Categories.changeTransactionCategoryResponse,
        Categories.changeTransactionCategoryFailed,
        Categories.updateMultipleTransactionCategoriesFailed,
      ),
      filter((action) => !('error' in action && isRefused(action.error))),
      withLatestFrom(this.store.select(getSelectedPublicId)),
      filter(([, publicId]) => !!publicId),
      map(([, publicId]) => TransactionsListActions.transactionsUpdated({ accountIds: [publicId!] })),
    ),
  );

  readonly changeMany$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Categories.updateMultipleTransactionCategoriesRequest),
      concatMap(({ categoryId, transactionIds }) =>
        this.categories.updateMultipleTransactionCategories(categoryId, transactionIds).pipe(
          mergeMap((): Action[] => [
            Categories.updateMultipleTransactionCategoriesResponse({ categoryId, transactionIds }),
            Categories.categoriesChanged({ categoryId, transactionIds }),
          ]),
          catchError((error: unknown) => of(Categories.updateMultipleTransactionCategoriesFailed({ error }))),
        ),
      ),
    ),
  );

  readonly confirm$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Categories.confirmCategory),
      mergeMap(({ transactionId, categoryId }) =>
        this.categories.updateCategory(transactionId, categoryId).pipe(
          map(() => Categories.confirmCategoryResponse({ transactionId, categoryId })),
          catchError(() => of(Categories.confirmCategoryFailed({ transactionId }))),
        ),
      ),
    ),
  );

  readonly confirmMany$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Categories.confirmCategories),
      withLatestFrom(this.store.select(getTransactionsState)),
      mergeMap(([{ transactionIds }, state]) => {
        const categoryOf = (id: string) => state?.entities[id]?.category?.id;
        const categoryIds = [...new Set(transactionIds.map(categoryOf))].filter((id) => id !== undefined);
        const requests = categoryIds.map((categoryId) =>
          this.categories.updateMultipleTransactionCategories(
            categoryId,
            transactionIds.filter((id) => categoryOf(id) === categoryId),
          ),
        );
        return forkJoin(requests).pipe(
          map(() => Categories.confirmCategoriesResponse({ transactionIds })),
          catchError(() => of(Categories.confirmCategoriesFailed({ transactionIds }))),
        );
      }),
    ),
  );

  readonly tellApplications$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(Categories.categoriesChanged),
        tap(({ categoryId, transactionIds }) =>
          this.host.emitTransactionCategoryChangedEvent({ categoryId, transactionIds }),
        ),
      ),
    { dispatch: false },
  );
}
