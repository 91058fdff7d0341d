/*
 * Listens for failed or rolled back changes of budgets and spending accounts and hands their
 * errors to the general error handler. The action's type picks the text for the case that the
 * outcome is unknown.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { tap } from 'rxjs';
import { GeneralErrorHandlerService } from '../../core';
import { BudgetOverviewActions, BudgetPlanActions } from '../budget/contract';
import { SpendingAccountsActions } from './contract';

/**
 * Taken out by name because each is used twice: as a key of the table and in the list of actions.
 */
const { createBudgetFailed, deleteBudgetFailed } = BudgetOverviewActions;

/**
 * Holds just the exceptions, creating and deleting. `Partial` makes a lookup possibly undefined,
 * so the compiler accepts the fallback below.
 */
const UNKNOWN: Partial<Record<string, string>> = {
  [createBudgetFailed.type]: 'micro.transactions.change-unknown.created',
  [deleteBudgetFailed.type]: 'micro.transactions.change-unknown.deleted',
};

/** Tells the customer that a change was refused; where its answer got lost, it says where to look before he tries again. */
@Injectable()
export class ChangeFailureEffects {
  /**
   * Must be initialized before a failure can arrive, as `tell$` reads it for each one.
   */
  private readonly errors = inject(GeneralErrorHandlerService);

  readonly tell$ = createEffect(
    () =>
      inject(Actions).pipe(
        ofType(
          createBudgetFailed,
          deleteBudgetFailed,
          BudgetPlanActions.rollbackBudgetRules,
          BudgetPlanActions.rollbackCalculationBasis,
          BudgetPlanActions.rollbackCategoryIncluded,
          SpendingAccountsActions.saveSelectedAccountsFailed,
        ),
        tap(({ type, error }) => {
          // A rolled back budget rule has no entry in the table and therefore gets the text for
          // 'changed'.
          this.errors.showFailedChange(error, UNKNOWN[type] ?? 'micro.transactions.change-unknown.changed');
        }),
      ),
    { dispatch: false },
  );
}
