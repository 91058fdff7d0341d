import { inject, Injectable } from '@angular/core';
import { ComponentStore } from '@ngrx/component-store';
import { ApiAcquisitionService, ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import { TRANSACTIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import {
  catchError,
  defer,
  EMPTY,
  exhaustMap,
  filter,
  finalize,
  map,
  merge,
  type Observable,
  Subject,
  switchMap,
  tap,
} from 'rxjs';
import type { Budget, BudgetCategory, BudgetChange, CategoryRuleChange, NewBudget } from '../../contract';
import { CalculationBasis } from '../../contract';
import { BudgetEndpoints } from '../gateway/endpoints';
import { whenPresent } from './when-present';

const { budgets } = BudgetEndpoints;

export interface BudgetState {
  /** The one that the customer has opened. */
  budget?: Budget;
  isLoading?: boolean;
  /** Null after a success. */
  error?: unknown;
  /** How the last creation stands; nothing once it has succeeded. */
  creation?: 'running' | 'failed';
}

/**
 * The budget that the customer has opened. While another one loads, the former is still here: pages show and change it
 * only when its id is the one of their address.
 */
@Injectable({ providedIn: 'root' })
export class BudgetStore extends ComponentStore<BudgetState> {
  private readonly gateway = inject(ParameterizedBffClient);
  private readonly categoryChanges = inject(ApiAcquisitionService)
    .getApiSync(TRANSACTIONS_API)
    .getTransactionCategoryChangedEvent();
  private readonly fetches = new Subject<number>();
  private readonly creations = new Subject<number>();
  /** The budget that is being read. */
  private loadingId?: number;
  /** The budget that was read last. */
  private openedId?: number;

  readonly budget$ = this.select(({ budget }) => budget).pipe(whenPresent());
  readonly isLoading$ = this.select(({ isLoading }) => isLoading).pipe(whenPresent());
  readonly isError$ = this.select(({ error }) => error).pipe(whenPresent());
  /** The id of each budget that was created. */
  readonly budgetCreated: Observable<number> = this.creations;

  /** Asking again for the budget that is being read does nothing. */
  fetchBudget(budgetId: number): void {
    this.fetches.next(budgetId);
  }

  readonly updateBudgetCategoryRule = this.effect<CategoryRuleChange>((changes) =>
    changes.pipe(
      exhaustMap(({ budgetId, categoryId, calculationBasis, manualData }) => {
        const { path, options } = budgets.rule.updateCategory.getEndpoint({
          pathParams: { budgetId: String(budgetId), categoryId: String(categoryId) },
        });
        const isManual = calculationBasis === CalculationBasis.MANUAL;
        const body = { calculationBasis, ...(isManual && { manualData }) };
        return this.follow(this.gateway.post<BudgetCategory>(path, body, options), (category) =>
          this.patchState(({ budget }) => ({
            budget: budget?.id === budgetId ? withCategory(budget, category) : budget,
            error: null,
          })),
        );
      }),
    ),
  );

  readonly updateBudget = this.effect<BudgetChange>((changes) =>
    changes.pipe(
      map((change) => ({ change, budgetId: this.state().budget?.id })),
      filter(({ budgetId }) => budgetId !== undefined),
      exhaustMap(({ change, budgetId }) => {
        const { path, options } = budgets.update.getEndpoint({ pathParams: { budgetId: String(budgetId) } });
        return this.follow(this.gateway.patch<Budget>(path, change, options), (answer) =>
          this.patchState(({ budget }) => ({ budget: budget?.id === budgetId ? answer : budget, error: null })),
        );
      }),
    ),
  );

  readonly createBudget = this.effect<NewBudget>((newBudgets) =>
    newBudgets.pipe(
      exhaustMap((newBudget) => {
        const { path, options } = budgets.budget.create.getEndpoint();
        this.patchState({ creation: 'running' });
        return this.follow(
          this.gateway.post<Pick<Budget, 'id'>>(path, newBudget, options),
          ({ id }) => {
            this.patchState({ creation: undefined });
            this.creations.next(id);
          },
          { budget: undefined, creation: 'failed' },
        );
      }),
    ),
  );

  constructor() {
    super({});
    const opened = this.fetches.pipe(filter((id) => id !== this.loadingId));
    // The amounts that are here, or on their way, are out of date.
    const changed = this.categoryChanges.pipe(
      map(() => this.loadingId ?? this.openedId),
      whenPresent(),
    );
    this.effect(() => merge(opened, changed).pipe(switchMap((id) => this.load(id))))();
  }

  private load(budgetId: number): Observable<unknown> {
    const { path, options } = budgets.budget.get.getEndpoint({ pathParams: { budgetId: String(budgetId) } });
    return defer(() => {
      this.loadingId = budgetId;
      if (this.openedId !== budgetId) this.openedId = undefined;
      return this.follow(
        this.gateway.get<Budget>(path, options),
        (budget) => {
          this.openedId = budgetId;
          this.patchState({ budget, error: null });
        },
        { budget: undefined },
      );
    }).pipe(finalize(() => (this.loadingId = undefined)));
  }

  /** Tells that a request runs, and how it ended; after a failure the state also gets `onFailure`. */
  private follow<T>(
    request: Observable<T>,
    onAnswer: (answer: T) => void,
    onFailure: Partial<BudgetState> = {},
  ): Observable<unknown> {
    this.patchState({ isLoading: true });
    return request.pipe(
      tap({ next: onAnswer, complete: () => this.patchState({ isLoading: false }) }),
      catchError((error: unknown) => {
        this.patchState({ isLoading: false, error, ...onFailure });
        return EMPTY;
      }),
    );
  }
}

const withCategory = (budget: Budget, category: BudgetCategory): Budget => ({
  ...budget,
  categories: budget.categories.map((each) => (each.id === category.id ? category : each)),
});
