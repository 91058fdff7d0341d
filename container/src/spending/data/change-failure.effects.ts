import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { TranslateService } from '@ngx-translate/core';
import { isRefused } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { tap } from 'rxjs';
import { GeneralErrorHandlerService } from '../../core';
import { BudgetOverviewActions, BudgetPlanActions } from '../budget/contract';
import { SpendingAccountsActions } from './contract';

const { createBudgetFailed, deleteBudgetFailed } = BudgetOverviewActions;

/** Tells the customer that a change was refused; where its answer got lost, it says where to look before he tries again. */
@Injectable()
export class ChangeFailureEffects {
  private readonly errors = inject(GeneralErrorHandlerService);
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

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
          if (isRefused(error)) return this.errors.showGeneralToast(error);
          const what =
            type === createBudgetFailed.type ? 'created' : type === deleteBudgetFailed.type ? 'deleted' : 'changed';
          const message = this.translate.instant(`micro.transactions.change-unknown.${what}`) as string;
          this.overlays.showToast({ message, messageType: 'warning' });
        }),
      ),
    { dispatch: false },
  );
}
