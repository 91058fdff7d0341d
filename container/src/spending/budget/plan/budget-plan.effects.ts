/*
 * Opens the modals of the plan page and saves the changes of a plan at the bank. Choosing a month
 * or the basis opens a modal; the first modal dispatches its own change, while the result of the
 * second is turned into an action here. All changes then pass through one queue, which picks the
 * service for the budget, sends the request and answers with success or a rollback. For rules and
 * the basis, the queue first dispatches an "OrRollback" action and keeps the earlier category for
 * undoing.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, Store } from '@ngrx/store';
import { Overlays } from '@tx-q7700/kit';
import { concat, concatMap, defer, EMPTY, exhaustMap, filter, map, type Observable, of } from 'rxjs';
import { ChangesService } from '../../../accounts';
import { BudgetPlanService, LegacyBudgetPlanService } from '../requests/budget-plan.service';
import { BudgetCalculationBasis } from '../requests/contract';
import { getBudgetState } from '../store/contract';
import {
  BUDGET_PLAN_CALCULATION_BASIS_MODAL_TOKEN,
  BUDGET_PLAN_MANUAL_AMOUNT_MODAL_TOKEN,
  BudgetPlanActions as Plan,
  type BudgetPlanCalculationBasisResult,
  BudgetPlanSelectors,
  type SelectableCalculationBasis,
} from './contract';

@Injectable()
export class BudgetPlanEffects {
  private readonly actions$ = inject(Actions);
  private readonly basisPicker = inject(BUDGET_PLAN_CALCULATION_BASIS_MODAL_TOKEN);
  private readonly changes = inject(ChangesService);
  private readonly legacyPlans = inject(LegacyBudgetPlanService);
  private readonly manualAmount = inject(BUDGET_PLAN_MANUAL_AMOUNT_MODAL_TOKEN);
  private readonly overlays = inject(Overlays);
  private readonly plans = inject(BudgetPlanService);
  private readonly store = inject(Store);
  private readonly state = this.store.selectSignal(getBudgetState);

  /** Saves one change after the other, so that undoing a refused change doesn't undo another one. */
  readonly change$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Plan.categoryIncludedChanged, Plan.calculationBasisChanged, Plan.addBudgetRules),
      concatMap((action) => this.change(action)),
    ),
  );

  /**
   * Emits no action, since the modal dispatches `addBudgetRules` itself. `exhaustMap` ignores
   * further taps until the modal has closed, so that two can't be stacked.
   */
  readonly enterAmount$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(Plan.budgetItemSelected),
        exhaustMap(({ selectedIndex }) => {
          // The signal is read once, so the modal gets the values of this moment and keeps them
          // while it is open.
          const budgetPlanManualVM = this.store.selectSignal(
            BudgetPlanSelectors.selectBudgetPlanManualVM(selectedIndex),
          )();
          // Without an active budget, a selected category or a month at this index there is
          // nothing to edit, and no modal opens.
          if (!budgetPlanManualVM) return EMPTY;
          const { component } = this.manualAmount;
          return this.overlays.showModal({ component, componentProps: { budgetPlanManualVM } }).closed;
        }),
      ),
    { dispatch: false },
  );

  readonly chooseBasis$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Plan.showCalculationBasis),
      exhaustMap(async ({ budgetId, categoryId, calculationBasis: current }) => {
        // Offers every basis of the enum, MANUAL included, and marks the one in use.
        const calculationBasis = Object.values(BudgetCalculationBasis).map((each): SelectableCalculationBasis => ({
          calculationBasis: each,
          selected: each === current,
        }));
        const result = await this.overlays.showModal<BudgetPlanCalculationBasisResult>({
          component: this.basisPicker.component,
          flavor: 'drawer',
          componentProps: { calculationBasis },
        }).closed;
        // Both a modal dismissed without a result and an unchanged choice give undefined, which
        // the filter below drops before it reaches the store.
        return result?.hasChanged
          ? Plan.calculationBasisChanged({ budgetId, categoryId, calculationBasis: result.calculationBasics })
          : undefined;
      }),
      filter((action) => !!action),
    ),
  );

  private change(
    action: ReturnType<
      typeof Plan.categoryIncludedChanged | typeof Plan.calculationBasisChanged | typeof Plan.addBudgetRules
    >,
  ): Observable<Action> {
    const { budgetId, categoryId } = action;
    // Read when the change has its turn, not when the customer made it, so the state includes
    // earlier changes and their rollbacks.
    const { budgets, legacyBudgetIds } = this.state();
    const service = legacyBudgetIds.includes(budgetId) ? this.legacyPlans : this.plans;
    // `defer` holds the request back until `concat` subscribes, after the "OrRollback" action has
    // gone out. Any outcome other than 'done' leads to the rollback.
    const send = (request: () => Observable<unknown>, rollback: (error: unknown) => Action) =>
      defer(() =>
        this.changes.save(request(), {
          nameKey: 'micro.transactions.budget.order',
          about: `budget ${budgetId}`,
          change: action,
        }),
      ).pipe(map(({ outcome, error }) => (outcome === 'done' ? Plan.updateSucceeded() : rollback(error))));

    // The earlier category isn't needed here: the opposite value undoes the change. If leaving out
    // a category is refused, the rollback carries `isIncluded: true`.
    if (action.type === Plan.categoryIncludedChanged.type) {
      const { isIncluded } = action;
      return send(
        () => service.updateCategoryIncluded(budgetId, categoryId, isIncluded),
        (error) => Plan.rollbackCategoryIncluded({ budgetId, categoryId, isIncluded: !isIncluded, error }),
      );
    }

    // Must be read before the "OrRollback" action goes out, or it could already contain the change
    // it is meant to undo. Undefined if the budget or category isn't in the state.
    const previous = budgets.find(({ id }) => id === budgetId)?.categories.find(({ id }) => id === categoryId);
    if (action.type === Plan.addBudgetRules.type) {
      const { rule } = action;
      return concat(
        of(Plan.addBudgetRulesOrRollback({ budgetId, categoryId, rule })),
        send(
          () => service.addBudgetRules(budgetId, categoryId, [rule]),
          (error) => Plan.rollbackBudgetRules({ budgetId, categoryId, previous, error }),
        ),
      );
    }
    // After the two returns above, only `calculationBasisChanged` is left. A new kind of action in
    // `change$` needs its own branch before this.
    const { calculationBasis } = action;
    return concat(
      of(Plan.changeCalculationBasisOrRollback({ budgetId, categoryId, calculationBasis })),
      send(
        () => service.updateCalculationBasis(budgetId, categoryId, calculationBasis),
        (error) => Plan.rollbackCalculationBasis({ budgetId, categoryId, previous, error }),
      ),
    );
  }
}
