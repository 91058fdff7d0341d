/*
 * Prepares the header, the list and the chart for one category group of the opened budget. The
 * budget and the categories come from `OpenedBudget`, and `group$` narrows them to the group. The
 * list and the header also follow the local state, which holds the selected month and whether
 * categories without an amount are shown. The page changes that state only through `actions`.
 */
import { inject, Injectable } from '@angular/core';
import { ComponentStore } from '@ngrx/component-store';
import { combineLatest, type Observable, switchMap } from 'rxjs';
import { BudgetCategoryUtils } from '../base';
import { CategoryType } from '../contract';
import type { BudgetHeader } from '../group/category-group.controller';
import { OpenedBudget } from '../group/opened-budget';
import { type CategoryItem, CategoryItemMapper } from './category-item.mapper';
import { type ExpectedMonths, ExpectedMonthsMapper } from './expected-months';

interface CategoriesState {
  /** 1 to 12, or 0 for all months. */
  selectedMonth: number;
  showsAllCategories: boolean;
}

interface CategoryList {
  /** The visible categories. */
  categories: CategoryItem[];
  /**
   * True if at least one category has no amount for the selected month, whether or not the list
   * shows it now.
   */
  groupCategoriesWithoutTransactions: boolean;
}

/** The state and the actions of the page about one group of categories. */
@Injectable()
export class CategoriesController extends ComponentStore<CategoriesState> {
  private readonly opened = inject(OpenedBudget);
  private readonly months = inject(ExpectedMonthsMapper);

  readonly isLoading$ = this.opened.isLoading$;
  readonly error$ = this.opened.error$;
  readonly selectedMonth$ = this.select(({ selectedMonth }) => selectedMonth);
  readonly showsAllCategories$ = this.select(({ showsAllCategories }) => showsAllCategories);

  private readonly group$ = this.select(this.opened.content$, ({ budget, categories, categoryGroups }) => {
    // The budget's categories don't name their group, so the parent is looked up by id. A category
    // that the lookup doesn't know is left out.
    const isInGroup = ({ id }: { id: number }) => categories[id]?.parentId === this.opened.categoryGroupId;
    // A group that doesn't exist gives an empty name and no members, and its type then falls back
    // to expenses.
    const { name = '', categories: members = [] } = categoryGroups[this.opened.categoryGroupId] ?? {};
    return {
      name,
      type: members[0]?.categoryType ?? CategoryType.Expenses,
      startDate: budget.startDate,
      included: BudgetCategoryUtils.getIncludedCategories(budget.categories.filter(isInGroup)),
      categories,
    };
  });
  /**
   * Depends on the group but not on the selected month, so selecting a month doesn't build the
   * chart again. Unlike the list, it leaves out inactive categories.
   */
  private readonly chart$ = this.group$.pipe(
    switchMap(({ included, type, startDate }) =>
      this.months.toChart(BudgetCategoryUtils.getActiveIncludedCategories(included), type, startDate),
    ),
  );

  readonly viewModel: {
    header$: Observable<BudgetHeader>;
    list$: Observable<CategoryList>;
    chart$: Observable<ExpectedMonths>;
  } = {
    header$: combineLatest([this.group$, this.chart$, this.selectedMonth$]).pipe(
      switchMap(([{ name }, chart, month]) => this.months.toHeader(name, chart, month)),
    ),
    list$: this.select(this.group$, this.state$, ({ included, type, categories }, state) => {
      const items = CategoryItemMapper.toCategoryItemsVM(included, state.selectedMonth, categories);
      // With five categories, two of them at 0, the list shows three until the customer asks for
      // all.
      const withAmount = items.filter(({ amount }) => amount.amount !== 0);
      return {
        categories: (state.showsAllCategories ? items : withAmount).sort(
          BudgetCategoryUtils.createComparatorForCategoryType(type),
        ),
        groupCategoriesWithoutTransactions: withAmount.length < items.length,
      };
    }),
    chart$: this.chart$,
  };

  readonly actions = {
    /** Selecting the same month again shows all months. */
    selectedMonthChanged: (month: number): void =>
      this.patchState(({ selectedMonth }) => ({ selectedMonth: month === selectedMonth ? 0 : month })),
    showAllCategoriesChanged: (): void =>
      this.patchState(({ showsAllCategories }) => ({ showsAllCategories: !showsAllCategories })),
  };

  constructor() {
    super({ selectedMonth: 0, showsAllCategories: false });
    // `opened` is a field, so it can't be read before `super` returns. The 0 above is only a start
    // value, replaced here by the month of the opened budget.
    this.patchState({ selectedMonth: this.opened.selectedMonth() });
  }
}
