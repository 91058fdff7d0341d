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
  /** The one that the customer has opened. */
  budget?: Budget;
  /** A request of the store is running. */
  isLoading?: boolean;
  /** The request changes the budget. */
  isSaving?: boolean;
  /** Why the budget could not be read; null after a success. */
  error?: unknown;
  isCreating?: boolean;
}

/**
 * The budget that the customer has opened. While another one loads, the former is still here: pages show and change it
 * only when its id is the one of their address.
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
  /** The id of each budget that was created. */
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
    // One after the other: no older answer takes the place of a newer one.
    this.effect(() => this.requests.pipe(concatMap((request) => request())))();
  }

  fetchBudget(budgetId: number): void {
    // What comes after it needs no older figures.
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
        tap(() => this.patchState({ error: null })), // the answer is the whole budget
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
          // All pages of the budget show again how it stands, and ask the bank.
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
        // What is known of it stays.
        this.patchState(({ budget }) => ({ budget: budget?.id === budgetId ? budget : undefined, error }));
        return EMPTY;
      }),
      finalize(() => this.patchState({ isLoading: false })),
    );
  }
}
