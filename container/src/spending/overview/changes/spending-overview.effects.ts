/*
 * Turns actions of the accounts and the spending data into actions of the overview: category
 * changes made in its context are announced as categoriesChanged, and a saved account selection
 * clears the main categories' data.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { map } from 'rxjs';
import { TransactionContext } from '../../../accounts/contract';
import { categoryChangesIn } from '../../data/category-changes';
import { SpendingAccountsActions } from '../../data/contract';
import { SpendingOverviewMainCategoriesActions } from '../main-categories/contract';
import { SpendingOverviewActions } from './contract';

@Injectable()
export class SpendingOverviewEffects {
  /**
   * The factory runs while the class is constructed, so inject() may be used inside it, as clear$
   * does.
   */
  readonly reportCategoryChange$ = createEffect(() =>
    categoryChangesIn(TransactionContext.SpendingOverview).pipe(
      map((change) => SpendingOverviewActions.categoriesChanged(change)),
    ),
  );

  /** Removes all data when other accounts are selected. */
  readonly clear$ = createEffect(() =>
    inject(Actions).pipe(
      ofType(SpendingAccountsActions.saveSelectedAccountsResponse),
      map(() => SpendingOverviewMainCategoriesActions.clearCategoryData()),
    ),
  );
}
