import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { map, switchMap, withLatestFrom } from 'rxjs';
import { TransactionContext, TransactionsListActions } from '../../../accounts/contract';
import { selectUrl } from '../../../core/contract';
import { categoryChanges, categoryChangesIn } from '../../data/category-changes';
import { getSpendingOverviewState, SpendingAccountsActions } from '../../data/contract';
import { SpendingOverviewMainCategoriesActions as Main } from '../main-categories/contract';
import { SpendingOverviewSubCategoriesActions as Sub } from '../sub-categories/contract';
import { SpendingOverviewActions } from './contract';

/** Keeps the overview's figures true. */
@Injectable()
export class SpendingOverviewEffects {
  private readonly actions$ = inject(Actions);
  private readonly store = inject(Store);

  readonly tellCategoryChange$ = createEffect(() =>
    categoryChangesIn(TransactionContext.SpendingOverview).pipe(
      map((change) => SpendingOverviewActions.categoriesChanged(change)),
    ),
  );

  /** Wherever the customer changed something: the overview may hold what was true before. */
  readonly clear$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        ...categoryChanges,
        SpendingAccountsActions.saveSelectedAccountsResponse,
        TransactionsListActions.currentAccountsUpdated,
      ),
      map(() => Main.clearCategoryData()),
    ),
  );

  /** The page on screen; one that the customer returns to loads what it lacks, and that of transactions sees to itself. */
  readonly loadAnew$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Main.clearCategoryData),
      withLatestFrom(this.store.select(selectUrl), this.store.select(getSpendingOverviewState)),
      switchMap(([, url = '', { subCategoriesState }]): Action[] => {
        const [page] = url.split(/[?(#]/);
        if (page.endsWith('/spending/overview')) return [Main.loadChartData(), Main.loadSpendingCategoriesRequest()];
        const { categoryId: mainCategoryId } = subCategoriesState;
        return page.includes('/spending/overview/category/') ? [Sub.initialize({ mainCategoryId })] : [];
      }),
    ),
  );
}
