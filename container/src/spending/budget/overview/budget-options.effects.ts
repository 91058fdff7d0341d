/*
 * Shows the options of the current budget and carries out a deletion. The customer is asked twice,
 * in an action sheet and in an alert, before the delete request is dispatched. A second effect
 * sends that request to the service that the budget belongs to and reports the outcome. After a
 * success it also leaves the budget's page, if that is still shown.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { exhaustMap, filter, map, mergeMap, withLatestFrom } from 'rxjs';
import { ChangesService } from '../../../accounts';
import { RoutingFallbackService } from '../../../core';
import { Go } from '../../../core/contract';
import { BudgetService, LegacyBudgetService } from '../requests/budget.service';
import { getBudgetState } from '../store/contract';
import { BudgetOverviewActions as Overview } from './contract';

/** The menu of the shown budget, and the deletion of a budget. */
@Injectable()
export class BudgetOptionsEffects {
  private readonly actions$ = inject(Actions);
  private readonly base = inject(RoutingFallbackService).fallbackBase;
  private readonly budgets = inject(BudgetService);
  private readonly changes = inject(ChangesService);
  private readonly legacyBudgets = inject(LegacyBudgetService);
  private readonly overlays = inject(Overlays);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  /**
   * The budget's id is read when the menu is requested, so a change of the active budget during
   * the dialogs does not alter which one is deleted. exhaustMap ignores further requests while the
   * dialogs are open. A refusal becomes null and stops at the filter.
   */
  readonly showOptions$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Overview.showBudgetOptions),
      withLatestFrom(this.store.select(getBudgetState)),
      exhaustMap(async ([, { activeBudgetId }]) => ((await this.isDeletionWanted()) ? activeBudgetId : null)),
      filter((budgetId) => budgetId !== null),
      map((budgetId) => Overview.deleteBudgetRequest({ budgetId })),
    ),
  );

  /**
   * mergeMap lets deletions run side by side, so a second one does not cancel the handling of the
   * first.
   */
  readonly delete$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Overview.deleteBudgetRequest),
      withLatestFrom(this.store.select(getBudgetState)),
      mergeMap(async ([{ budgetId }, { legacyBudgetIds }]): Promise<Action[]> => {
        // The id decides here and not the feature toggle, because a budget has to be deleted where
        // it was loaded from.
        const service = legacyBudgetIds.includes(budgetId) ? this.legacyBudgets : this.budgets;
        const { outcome, error } = await this.changes.save(service.deleteBudget(budgetId), {
          nameKey: 'micro.transactions.budget.order',
          about: `budget ${budgetId}`,
          change: 'delete',
          unknownKey: 'micro.transactions.change-unknown.deleted',
        });
        // Any outcome but 'done' is reported as a failure, and the customer stays on the page.
        // After a success the response is emitted before the navigation.
        return outcome === 'done'
          ? [Overview.deleteBudgetResponse({ budgetId }), ...this.leave(budgetId)]
          : [Overview.deleteBudgetFailed({ error })];
      }),
      mergeMap((actions) => actions),
    ),
  );

  /** Goes back to the start page of budgets, unless the customer has already opened another page. */
  private leave(budgetId: number): Action[] {
    // Checked after the saving, as the customer may have moved on meanwhile. The word boundary
    // keeps budget 12 from matching /budget/123, while pages below /budget/12 still count.
    const isShown = new RegExp(`/budget/${budgetId}\\b`).test(this.router.url);
    // Replacing the URL takes the deleted budget's page out of the history, so going back does not
    // open it.
    return isShown ? [Go.withUrl(`${this.base}/budget-overview`, { replaceUrl: true })] : [];
  }

  private async isDeletionWanted(): Promise<boolean> {
    const text = (name: string) => this.translate.instant(name) as string;
    const chosen = await this.overlays.showActionSheet({
      items: [{ id: 'delete', text: text('micro.transactions.budget.options.delete'), isDestructive: true }],
      cancelBtn: text('micro.transactions.budget.options.cancel'),
    });
    // Without a choice in the sheet the result is false, and the alert does not appear.
    return (
      !!chosen &&
      this.overlays.showAlert({
        title: text('micro.transactions.budget.options.confirm.title'),
        message: text('micro.transactions.budget.options.confirm.message'),
        okBtn: { text: text('micro.transactions.budget.options.confirm.ok'), isDestructive: true },
        cancelBtn: text('micro.transactions.budget.options.confirm.cancel'),
      })
    );
  }
}
