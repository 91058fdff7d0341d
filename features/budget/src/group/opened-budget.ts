import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { combineLatest, distinctUntilChanged, filter, map, type Observable, shareReplay, take } from 'rxjs';
import { BudgetStore, CategoryStore } from '../base';
import {
  type Budget,
  budgetAddress,
  BudgetRouteParam,
  type CategoryGroupModel,
  type CategoryModel,
  type CategoryRuleChange,
} from '../contract';

export type CategoryGroups = readonly (CategoryGroupModel | undefined)[];
export type Categories = Readonly<Record<number, CategoryModel | undefined>>;

export interface OpenedBudgetContent {
  /** With those categories alone that have a name. */
  budget: Budget;
  /** Each at the position of its id. */
  categoryGroups: CategoryGroups;
  categories: Categories;
}

/** The budget that the address of a page names; each page provides its own. */
@Injectable()
export class OpenedBudget {
  private readonly budgets = inject(BudgetStore);
  private readonly categoryStore = inject(CategoryStore);
  private readonly location = inject(Location);
  private readonly params = inject(ActivatedRoute).snapshot.params;

  readonly id = this.param(BudgetRouteParam.budgetId);
  readonly categoryGroupId = this.param(BudgetRouteParam.categoryGroupId);
  readonly categoryId = this.param(BudgetRouteParam.categoryId);

  private readonly states$ = combineLatest([this.budgets.state$, this.categoryStore.state$]);
  readonly isLoading$ = this.states$.pipe(
    map((states) => states.some(({ isLoading }) => isLoading)),
    distinctUntilChanged(),
  );
  /** Null while it is tried again. */
  readonly error$: Observable<unknown> = this.states$.pipe(
    map((states) => (states.some(({ isLoading }) => isLoading) ? null : (states[0].error ?? states[1].error ?? null))),
    distinctUntilChanged(),
  );
  readonly content$: Observable<OpenedBudgetContent> = combineLatest([
    this.budgets.state$.pipe(
      map(({ budget }) => budget),
      filter((budget) => budget?.id === this.id),
      distinctUntilChanged(),
    ),
    this.categoryStore.categoryModels.categoryGroups$,
    this.categoryStore.categoryModels.categories$,
  ]).pipe(
    map(([budget, categoryGroups, categories]) => ({
      budget: { ...budget!, categories: budget!.categories.filter(({ id }) => categories[id]) },
      categoryGroups,
      categories,
    })),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  constructor() {
    const { budget, error } = this.budgets.state();
    if (budget?.id !== this.id || error) this.budgets.fetchBudget(this.id);

    // An address with a group or a category that the budget doesn't have, as in an old link, leads to the budget.
    const router = inject(Router);
    this.content$
      .pipe(
        take(1),
        filter((content) => !this.isPartOf(content)),
        takeUntilDestroyed(),
      )
      .subscribe(() => void router.navigateByUrl(budgetAddress(this.id), { replaceUrl: true }));
  }

  retry(): void {
    if (this.categoryStore.state().error) this.categoryStore.fetchCategories();
    this.budgets.fetchBudget(this.id);
  }

  include(categoryIds: ReadonlySet<number>): void {
    if (this.budgets.state().budget?.id === this.id) this.budgets.updateBudget({ categoryIds: [...categoryIds] });
  }

  changeRule(change: Omit<CategoryRuleChange, 'budgetId' | 'categoryId'>): void {
    this.budgets.updateBudgetCategoryRule({ ...change, budgetId: this.id, categoryId: this.categoryId });
  }

  /** What the page was opened with, or has remembered since. */
  navigationState(): Readonly<Record<string, unknown>> {
    return { ...(this.location.getState() as object | null) };
  }

  /** Holds for this place in the history, also after a reload. */
  remember(change: Readonly<Record<string, unknown>>): void {
    this.location.replaceState(this.location.path(), '', { ...this.navigationState(), ...change });
  }

  /** The month that the page before had chosen; 0 for all of them. */
  selectedMonth(): number {
    const { selectedMonth: month } = this.navigationState();
    return typeof month === 'number' && month >= 1 && month <= 12 ? month : 0;
  }

  private isPartOf({ budget, categoryGroups }: OpenedBudgetContent): boolean {
    const { categoryGroupId, categoryId } = this;
    return (
      (Number.isNaN(categoryGroupId) || !!categoryGroups[categoryGroupId]) &&
      (Number.isNaN(categoryId) || budget.categories.some(({ id }) => id === categoryId))
    );
  }

  private param(name: BudgetRouteParam): number {
    return Number(this.params[name]);
  }
}
