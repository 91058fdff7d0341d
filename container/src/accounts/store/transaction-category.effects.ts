/*
 * Turns category actions into requests, and their outcome into further actions. A choice in the
 * picker becomes a request action, which a second effect saves. A successful change is followed by
 * categoriesChanged, which passes the news to the host, and refreshList$ has the list read again
 * where the stored data may be out of date. Loading and picking use switchMap, so a newer action
 * replaces the older one. Saving uses mergeMap, so a second change doesn't cancel the first.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { isRefused, type OrderEnd } from '@tx-q7700/corvelle-sdk';
import {
  catchError,
  EMPTY,
  filter,
  map,
  mergeMap,
  type Observable,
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
import { ChangesService } from './changes.service';

/** Loads the categories, lets the customer choose one, and saves the choice. */
@Injectable()
export class TransactionCategoryEffects {
  private readonly actions$ = inject(Actions);
  private readonly categories = inject(TransactionCategoryService);
  private readonly changes = inject(ChangesService);
  private readonly host = inject(TransactionsHostService);
  /**
   * Optional, because the token may not be provided where these effects run. Opening the picker
   * then does nothing.
   */
  private readonly picker = inject(TRANSACTION_CATEGORY_PICKER, { optional: true });
  private readonly store = inject(Store);

  /**
   * The error is caught inside switchMap, so a failed request ends only itself and the effect goes
   * on listening for the next one.
   */
  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Categories.requestTransactionCategories),
      switchMap(() =>
        this.categories.getAllCategories().pipe(
          map(({ mainCategories }) => Categories.getTransactionCategoriesResponse({ mainCategories })),
          catchError((error: unknown) => of(Categories.getTransactionCategoriesFailed({ error }))),
        ),
      ),
    ),
  );

  /**
   * Takes one choice for each opening. The state is read when the customer chooses and not when
   * the picker opens, so changes made in between are included.
   */
  readonly pick$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Categories.openTransactionCategoryPicker),
      switchMap(({ transaction }) =>
        (this.picker?.openTransactionCategoryPicker([transaction]) ?? EMPTY).pipe(
          take(1),
          withLatestFrom(this.store.select(getTransactionsState), this.store.select(getCategoryEntities)),
          map(([{ id: categoryId }, state, subCategoriesMap]) => {
            // A part that is still being created has no id.
            if (!transaction.id) return Categories.changeCategoryTempSplitTransaction({ categoryId, subCategoriesMap });
            const stored = Object.values(state?.entities ?? {});
            // The parts of a split posting share its postingId. They travel with the request as
            // they were before the change, and come back in the failed action.
            const splits = stored.filter(({ postingId }) => postingId === transaction.postingId);
            // Falls back to the transaction itself if the store doesn't hold it. With parts a and
            // b of one posting stored, choosing for a gives [a, b], while choosing for a part c
            // that isn't stored gives [c].
            const previousSplits = splits.some(({ id }) => id === transaction.id) ? splits : [transaction];
            return Categories.requestChangeTransactionCategory({ categoryId, previousSplits });
          }),
        ),
      ),
    ),
  );

  /**
   * The callback is handed to the picker, and callers that don't need it may leave it out. The ids
   * are taken from the selection in the action, so a later change of the selection has no
   * influence.
   */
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

  /**
   * The async step returns a list of actions, and the second mergeMap dispatches them one by one
   * in their order.
   */
  readonly change$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Categories.requestChangeTransactionCategory),
      withLatestFrom(this.store.select(getTransactionsState)),
      mergeMap(async ([{ categoryId, previousSplits }, state]): Promise<Action[]> => {
        // The id comes from the state and not from the action, so currentTransactionSplitId must
        // already name the part to change when the request is dispatched.
        const id = state?.currentTransactionSplitId ?? '';
        const { outcome, error } = await this.saveOne(id, categoryId);
        if (outcome !== 'done') return [Categories.changeTransactionCategoryFailed({ error, previousSplits })];
        // The first action also starts refreshList$, and the second one starts
        // notifyApplications$.
        return [
          Categories.changeTransactionCategoryResponse(),
          Categories.categoriesChanged({ categoryId, transactionIds: [id] }),
        ];
      }),
      mergeMap((actions) => actions),
    ),
  );

  /** Also reloads the list if the answer was lost, because the bank may have changed the category. */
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

  /**
   * Differs from change$ after a success: refreshList$ doesn't listen to this response, so the
   * list isn't read again. The response carries the category and the ids instead. A failure does
   * lead to a reload, unless the bank has refused the change.
   */
  readonly changeMany$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Categories.updateMultipleTransactionCategoriesRequest),
      mergeMap(async ({ categoryId, transactionIds }): Promise<Action[]> => {
        const { outcome, error } = await this.saveMany(transactionIds, categoryId);
        if (outcome !== 'done') return [Categories.updateMultipleTransactionCategoriesFailed({ error })];
        return [
          Categories.updateMultipleTransactionCategoriesResponse({ categoryId, transactionIds }),
          Categories.categoriesChanged({ categoryId, transactionIds }),
        ];
      }),
      mergeMap((actions) => actions),
    ),
  );

  /**
   * Confirms a category by saving it, like a change. Neither refreshList$ nor notifyApplications$
   * listens to the two responses, so a confirmation isn't announced as a change.
   */
  readonly confirm$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Categories.confirmCategory),
      mergeMap(async ({ transactionId, categoryId }) => {
        const { outcome } = await this.saveOne(transactionId, categoryId);
        return outcome === 'done'
          ? Categories.confirmCategoryResponse({ transactionId, categoryId })
          : Categories.confirmCategoryFailed({ transactionId });
      }),
    ),
  );

  /** The bank accepts one category per request, and may refuse some of them. */
  readonly confirmMany$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Categories.confirmCategories),
      withLatestFrom(this.store.select(getTransactionsState)),
      mergeMap(([{ transactionIds }, state]) => {
        const categoryOf = (id: string) => state?.entities[id]?.category?.id;
        // Makes one group for each category. If a and c have category 5 and b has category 8, the
        // groups are 5 with [a, c] and 8 with [b]. Ids without a stored category belong to no
        // group, so nothing is sent for them.
        return [...new Set(transactionIds.map(categoryOf))]
          .filter((categoryId) => categoryId !== undefined)
          .map((categoryId) => ({
            categoryId,
            transactionIds: transactionIds.filter((id) => categoryOf(id) === categoryId),
          }));
      }),
      mergeMap(async ({ categoryId, transactionIds }) => {
        // Groups are saved independently, so one may fail while another succeeds. Each answer
        // therefore names the ids of its own group only.
        const { outcome } = await this.saveMany(transactionIds, categoryId);
        return outcome === 'done'
          ? Categories.confirmCategoriesResponse({ transactionIds })
          : Categories.confirmCategoriesFailed({ transactionIds });
      }),
    ),
  );

  /**
   * The stream still emits the action it has received. Without dispatch: false, ngrx would
   * dispatch that action again, and the effect would repeat itself forever.
   */
  readonly notifyApplications$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(Categories.categoriesChanged),
        tap(({ categoryId, transactionIds }) =>
          this.host.emitTransactionCategoryChangedEvent({ categoryId, transactionIds }),
        ),
      ),
    { dispatch: false },
  );

  private saveOne(id: string, categoryId: string): Promise<OrderEnd> {
    return this.save(this.categories.updateCategory(id, categoryId), [id]);
  }

  private saveMany(ids: readonly string[], categoryId: string): Promise<OrderEnd> {
    return this.save(this.categories.updateMultipleTransactionCategories(categoryId, ids), ids);
  }

  private save(change$: Observable<unknown>, ids: readonly string[]): Promise<OrderEnd> {
    // Names every transaction separately, for example "category 12" for id 12. The name is the
    // same whether the transaction is saved alone or with others.
    const things = ids.map((id) => `category ${id}`);
    return this.changes.saveEach(change$, things);
  }
}
