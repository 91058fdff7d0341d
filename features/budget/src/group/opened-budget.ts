import { Location } from '@angular/common';
import { computed, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, sumAmounts } from '@tx-q7700/corvelle-sdk';
import { TRANSACTIONS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { loadInView } from '@tx-q7700/kit';
import { combineLatest, distinctUntilChanged, filter, map, type Observable, scan, shareReplay, take } from 'rxjs';
import { BudgetCategoryUtils, BudgetStore, CategoryStore } from '../base';
import {
  type Budget,
  budgetAddress,
  type BudgetCategory,
  BudgetRouteParam,
  type CategoryGroupModel,
  type CategoryModel,
  type CategoryRuleChange,
  CategoryType,
} from '../contract';

export type CategoryGroups = readonly (CategoryGroupModel | undefined)[];
export type Categories = Readonly<Record<number, CategoryModel | undefined>>;

interface OpenedBudgetContent {
  budget: Budget;
  /** The array index of each group is its id. */
  categoryGroups: CategoryGroups;
  categories: Categories;
}

const unnamed = 'micro.budget.category-group.unnamed';

/** Adds a group for categories without a name, because the budget's total includes them. */
function nameAll(content: OpenedBudgetContent, name: string): OpenedBudgetContent {
  const { budget, categoryGroups, categories } = content;
  const others = budget.categories.filter(({ id }) => !categories[id]);
  if (!others.length) return content;
  const sum = sumOf(others);
  const categoryType = sum > 0 ? CategoryType.Income : CategoryType.Expenses;
  const models = others.map(({ id }) => ({ id, name, categoryType, parentId: 0 }));
  return {
    budget,
    categoryGroups: Object.assign([...categoryGroups], { 0: { id: 0, name, categories: models } }),
    categories: { ...categories, ...Object.fromEntries(models.map((model) => [model.id, model])) },
  };
}

const sumOf = (categories: readonly BudgetCategory[]) =>
  sumAmounts(categories.flatMap(({ budgetItems }) => budgetItems.map(({ budgetValue }) => budgetValue.amount)));

/** The budget whose id is in the page's address. Each page provides its own instance. */
@Injectable()
export class OpenedBudget {
  private readonly budgets = inject(BudgetStore);
  private readonly categoryStore = inject(CategoryStore);
  private readonly location = inject(Location);
  private readonly params = inject(ActivatedRoute).snapshot.params;
  private readonly translate = inject(TranslateService);

  readonly id = this.param(BudgetRouteParam.budgetId);
  readonly categoryGroupId = this.param(BudgetRouteParam.categoryGroupId);
  readonly categoryId = this.param(BudgetRouteParam.categoryId);

  private readonly states$ = combineLatest([this.budgets.state$, this.categoryStore.state$]).pipe(
    map(([budgets, categories]) => {
      const isKnown = budgets.budget?.id === this.id && !!categories.categoryGroups;
      const isLoading = !isKnown && (!!budgets.isLoading || categories.isLoading);
      return {
        isBusy: isLoading || !!budgets.isSaving,
        error: isKnown || isLoading ? null : (budgets.error ?? categories.error ?? null),
      };
    }),
  );
  /** True while a change is being saved, and while there is nothing to show yet. */
  readonly isLoading$ = this.states$.pipe(
    map(({ isBusy }) => isBusy),
    distinctUntilChanged(),
  );
  /** Null while the budget is loading, and if there is something to show. */
  readonly error$: Observable<unknown> = this.states$.pipe(
    map(({ error }) => error),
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
    map(([budget, categoryGroups, categories]) =>
      nameAll({ budget: budget!, categoryGroups, categories }, this.translate.instant(unnamed) as string),
    ),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  /** The name and the total of the budget, for the case that the names of its categories can't be loaded. */
  readonly sum = computed(() => {
    const { budget } = this.budgets.state();
    if (budget?.id !== this.id || !Number.isNaN(this.categoryGroupId)) return undefined;
    return { name: budget.name, amount: sumOf(BudgetCategoryUtils.getActiveIncludedCategories(budget.categories)) };
  });

  /** Whether the budget could not be loaded again, so that the shown amounts may be outdated. */
  readonly isOutdated = computed(() => {
    const { budget, error, isLoading } = this.budgets.state();
    return budget?.id === this.id && !!error && !isLoading;
  });

  constructor() {
    // When a transaction gets another category, the amounts change, so the budget is loaded again.
    const changed$ = inject(ApiAcquisitionService)
      .getApiSync(TRANSACTIONS_API)
      .getTransactionCategoryChangedEvent()
      .pipe(scan((count) => count + 1, 0));
    loadInView(toSignal(changed$, { initialValue: 0 }), () => this.retry());

    // If the budget doesn't have the group or category in the address, as in an old link, go to the page of the budget.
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
    if (!this.categoryStore.state().categoryGroups) this.categoryStore.fetchCategories();
    this.budgets.fetchBudget(this.id);
  }

  include(categoryIds: ReadonlySet<number>): void {
    this.budgets.updateBudget({ budgetId: this.id, categoryIds: [...categoryIds] });
  }

  changeRule(change: Omit<CategoryRuleChange, 'budgetId' | 'categoryId'>): void {
    this.budgets.updateBudgetCategoryRule({ ...change, budgetId: this.id, categoryId: this.categoryId });
  }

  /** The state that the previous page has passed, with the changes that `remember` has saved. */
  navigationState(): Readonly<Record<string, unknown>> {
    return { ...(this.location.getState() as object | null) };
  }

  /** Saves values in the browser's history entry, so that they are kept after "back" and after a reload. */
  remember(change: Readonly<Record<string, unknown>>): void {
    this.location.replaceState(this.location.path(), '', { ...this.navigationState(), ...change });
  }

  /** The month that was selected on the previous page, or 0 for all months. */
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
