import { inject, Injectable } from '@angular/core';
import { ComponentStore } from '@ngrx/component-store';
import { ParameterizedBffClient, understand } from '@tx-q7700/corvelle-sdk';
import {
  catchError,
  concatMap,
  defer,
  EMPTY,
  exhaustMap,
  finalize,
  from,
  type Observable,
  Subject,
  takeUntil,
  tap,
} from 'rxjs';
import type { Budget, BudgetChange, CategoryRuleChange, NewBudget } from '../../contract';
import { CalculationBasis } from '../../contract';
import { BudgetChanges } from '../budget-changes.service';
import { budget, budgetCategory, createdBudget } from '../gateway/answers';
import { BudgetEndpoints } from '../gateway/endpoints';
import { whenPresent } from './when-present';

const { budgets } = BudgetEndpoints;

interface BudgetState {
  /** The budget that was opened last. */
  budget?: Budget;
  /** True while the store sends a request. */
  isLoading?: boolean;
  /** True while the store sends a change of the budget. */
  isSaving?: boolean;
  /** The reason why the budget could not be loaded. Null after a success. */
  error?: unknown;
  isCreating?: boolean;
}

/**
 * Stores the open budget. While another budget is loading, the previous one is still here, so pages compare its id with
 * the id in their address.
 */
@Injectable({ providedIn: 'root' })
export class BudgetStore extends ComponentStore<BudgetState> {
  private readonly changes = inject(BudgetChanges);
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly requests = new Subject<() => Observable<unknown>>();
  private readonly creations = new Subject<number>();

  readonly budget$ = this.select(({ budget }) => budget).pipe(whenPresent());
  readonly isLoading$ = this.select(({ isLoading }) => isLoading).pipe(whenPresent());
  readonly isError$ = this.select(({ error }) => error).pipe(whenPresent());
  /** Emits the id of each new budget. */
  readonly budgetCreated: Observable<number> = this.creations;

  readonly createBudget = this.effect<NewBudget>((newBudgets) =>
    newBudgets.pipe(
      exhaustMap((newBudget) => {
        const { path, options } = budgets.budget.create.getEndpoint();
        this.patchState({ isLoading: true, isCreating: true });
        const creation = this.gateway.post(path, newBudget, options).pipe(understand(createdBudget));
        return from(this.changes.save(creation, 'created', newBudget)).pipe(
          tap(({ outcome, answer }) => outcome === 'done' && this.creations.next(answer!.id)),
          finalize(() => this.patchState({ isLoading: false, isCreating: false })),
        );
      }),
    ),
  );

  constructor() {
    super({});
    // Runs the requests one after the other, so that an older answer can't replace a newer one.
    this.effect(() => this.requests.pipe(concatMap((request) => request())))();
  }

  fetchBudget(budgetId: number): void {
    // The next request cancels this one, because its answer would be outdated.
    this.requests.next(() => this.load(budgetId).pipe(takeUntil(this.requests)));
  }

  updateBudgetCategoryRule({ budgetId, categoryId, calculationBasis, manualData }: CategoryRuleChange): void {
    const { path, options } = budgets.rule.updateCategory.getEndpoint({
      pathParams: { budgetId: String(budgetId), categoryId: String(categoryId) },
    });
    const isManual = calculationBasis === CalculationBasis.MANUAL;
    const body = { calculationBasis, ...(isManual && { manualData }) };
    this.save(
      budgetId,
      [categoryId, body],
      this.gateway.post(path, body, options).pipe(understand(budgetCategory)),
      (budget, category) => ({
        ...budget,
        categories: budget.categories.map((each) => (each.id === category.id ? category : each)),
      }),
    );
  }

  updateBudget({ budgetId, ...change }: BudgetChange): void {
    const { path, options } = budgets.update.getEndpoint({ pathParams: { budgetId: String(budgetId) } });
    this.save(
      budgetId,
      change,
      this.gateway.patch(path, change, options).pipe(
        understand(budget),
        // the answer contains the whole budget, so an earlier error no longer matters
        tap(() => this.patchState({ error: null })),
      ),
      (_, budget) => budget,
    );
  }

  private save<T>(
    budgetId: number,
    change: unknown,
    request: Observable<T>,
    apply: (budget: Budget, answer: T) => Budget,
  ): void {
    const updateBudget = (update: (budget: Budget) => Budget) =>
      this.patchState(({ budget }) => ({ budget: budget?.id === budgetId ? update(budget) : budget }));
    this.requests.next(() => {
      this.patchState({ isLoading: true, isSaving: true });
      return from(this.changes.save(request, 'changed', change)).pipe(
        tap(({ outcome, answer }) => {
          if (outcome === 'done') return updateBudget((budget) => apply(budget, answer!));
          // The new object makes all pages show the saved values again. The request then loads the bank's current
          // values.
          updateBudget((budget) => ({ ...budget }));
          this.fetchBudget(budgetId);
        }),
        finalize(() => this.patchState({ isLoading: false, isSaving: false })),
      );
    });
  }

  private load(budgetId: number): Observable<unknown> {
    const { path, options } = budgets.budget.get.getEndpoint({ pathParams: { budgetId: String(budgetId) } });
    return defer(() => {
      this.patchState({ isLoading: true });
      return this.gateway.get(path, options).pipe(understand(budget));
    }).pipe(
      tap((budget) => this.patchState({ budget, error: null })),
      catchError((error: unknown) => {
        // If the same budget was loaded before, keep it.
        this.patchState(({ budget }) => ({ budget: budget?.id === budgetId ? budget : undefined, error }));
        return EMPTY;
      }),
      finalize(() => this.patchState({ isLoading: false })),
    );
  }
}
