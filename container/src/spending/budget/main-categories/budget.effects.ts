/*
 * Carries out the side effects of the budget pages. A request to initialize reads the budget
 * through one of two services, chosen by a toggle, and ends in a response or an error action; the
 * error is shown as a toast. Leaving the main area resets the chart's view unless the transaction
 * context is still the budget, and a tapped category leads to its transactions. A separate class
 * passes on category changes made in the budget's context.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { catchError, EMPTY, exhaustMap, filter, map, of, switchMap, take, tap, withLatestFrom } from 'rxjs';
import { getCategoryEntities, getTransactionContext, TransactionContext } from '../../../accounts/contract';
import { GeneralErrorHandlerService, RoutingFallbackService } from '../../../core';
import { categoryChangesIn } from '../../data/category-changes';
import { BudgetCategoriesActions } from '../categories/contract';
import { BudgetService, LegacyBudgetService } from '../requests/budget.service';
import { getActiveBudget } from '../store/contract';
import { legacyBudgetToggle } from '../toggle';
import { BudgetActions } from './contract';

@Injectable()
export class BudgetEffects {
  private readonly actions$ = inject(Actions);
  private readonly base = inject(RoutingFallbackService).fallbackBase;
  private readonly budgets = inject(BudgetService);
  private readonly errors = inject(GeneralErrorHandlerService);
  private readonly legacyBudgets = inject(LegacyBudgetService);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly toggling = inject(FeatureTogglingService);

  /**
   * switchMap drops a read that is still running when another one starts, so a late answer can't
   * replace the budget that was asked for last.
   */
  readonly loadBudget$ = createEffect(() =>
    this.actions$.pipe(
      ofType(BudgetActions.initialize),
      switchMap(({ budgetId }) => this.readBudget(budgetId)),
    ),
  );

  /**
   * tap lets the same action through, so without dispatch: false it would be dispatched again and
   * cause an endless loop.
   */
  readonly loadBudgetError$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(BudgetActions.loadBudgetError),
        tap(({ error }) => this.errors.showGeneralToast(error)),
      ),
    { dispatch: false },
  );

  /** The next time, the budget opens with the total of twelve months. */
  readonly leftBudgetMainArea$ = createEffect(() =>
    this.actions$.pipe(
      ofType(BudgetActions.leftBudgetMainArea),
      withLatestFrom(this.store.select(getTransactionContext)),
      filter(([, context]) => context !== TransactionContext.Budget),
      map(() => BudgetActions.toggleOverViewChanged({ isOnMonthlyOverviewChart: false })),
    ),
  );

  /**
   * The navigation yields a boolean and not an action, hence dispatch: false. exhaustMap ignores
   * further taps until the running navigation has settled.
   */
  readonly navigateToTransactions$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(BudgetActions.navigateToTransactions),
        withLatestFrom(this.store.select(getActiveBudget), this.store.select(getCategoryEntities)),
        exhaustMap(([{ categoryItem }, budget, categories]) => {
          // Compared with undefined below instead of tested for truth, so a parent with the id 0
          // would still count.
          const parentId = categories[categoryItem.id]?.parentId;
          // EMPTY completes at once, so without an active budget or a known parent the tap does
          // nothing and the next one is handled normally.
          return budget && parentId !== undefined
            ? this.router.navigate([this.base, 'budget', budget.id, parentId, categoryItem.id, 'transactions'])
            : EMPTY;
        }),
      ),
    { dispatch: false },
  );

  /**
   * Both services are used through the same type, so readBudget needs no branches of its own.
   */
  getBudgetService(isLegacy: boolean): BudgetService {
    return isLegacy ? this.legacyBudgets : this.budgets;
  }

  /**
   * take(1) fixes the choice of service for this read, so a later change of the toggle doesn't
   * load again. isLegacy travels with the response to tell which service answered. Errors of the
   * toggle and of the request are both caught here, inside the inner stream; caught further out,
   * the first failure would end the stream that listens for initialize.
   */
  private readBudget(budgetId: number) {
    return this.toggling.isFeatureEnabled(legacyBudgetToggle).pipe(
      take(1),
      switchMap((isLegacy) =>
        this.getBudgetService(isLegacy)
          .getBudgetCategories(budgetId)
          .pipe(map((response) => BudgetActions.loadBudgetResponse({ response, isLegacy }))),
      ),
      catchError((error: unknown) => of(BudgetActions.loadBudgetError({ error }))),
    );
  }
}

@Injectable()
export class BudgetCategoriesChangedEffects {
  /**
   * Translates each change reported for the budget's context into the budget's own action, with
   * the same category and transaction ids.
   */
  readonly budgetCategoriesChanged$ = createEffect(() =>
    categoryChangesIn(TransactionContext.Budget).pipe(
      map(({ categoryId, transactionIds }) =>
        BudgetCategoriesActions.categoriesChanged({ categoryId, transactionIds }),
      ),
    ),
  );
}
