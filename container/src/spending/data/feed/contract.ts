import { sumAmounts } from '@tx-q7700/corvelle-sdk';
import { formatDate } from '@angular/common';
import { createAction, createSelector, props } from '@ngrx/store';
import { type CategoryMap, getCategoryEntities } from '../../../accounts/contract';
import { createErrorAction, errorProps } from '../../../core/contract';
import type { SpendingCategoryGroup, SpendingCategoryMonth, SpendingFeed } from '../requests/contract';
import { getSpendingState } from '../store/contract';

/** The transactions of one category in one month, shown in one row. */
export interface SpendingFeedGroup extends SpendingCategoryGroup {
  /** The section of the month: "00" is the newest month. */
  readonly sectionId: string;
  readonly categoryIcon?: string;
  readonly categoryName?: string;
}
export interface SpendingFeedMonth extends SpendingCategoryMonth {
  /** The position in the bank's answer: "0" is the newest month. */
  readonly id: string;
  readonly categoryGroups: readonly SpendingFeedGroup[];
}
export interface SpendingFeedVM {
  /** The oldest first, as in the chart. */
  readonly categoryMonths: readonly SpendingFeedMonth[];
  /** The rows of the month that is selected in the chart, or of all months. */
  readonly allCategoryGroups: readonly SpendingFeedGroup[];
  readonly numberOfUncertainCategories?: number;
}

/** A change of categories on a page of spending. */
export interface CategoryChange {
  /** Undefined if several categories were confirmed at once. */
  readonly categoryId?: string;
  readonly transactionIds: readonly string[];
  readonly isConfirm: boolean;
}

export const SpendingFeedActions = {
  loadSpendingFeedRequest: createAction('[Micro/Spending/Feed] Load Spending Feed Request'),
  categoriesChanged: createAction('[Micro/Spending/Feed] Categories Changed', props<CategoryChange>()),
  loadSpendingFeedResponse: createAction(
    '[Micro/Spending/Feed] Load Spending Feed Response',
    props<{ feed: SpendingFeed; subCategoriesMap: CategoryMap }>(),
  ),
  loadSpendingFeedFailed: createErrorAction(
    '[Micro/Spending/Feed] Load Spending Feed Failed',
    errorProps<{ error: unknown }>(),
    { showNotification: false }, // the page itself shows the error
  ),
  navigateToSpendingFeedTransactions: createAction(
    '[Micro/Spending/Feed] Go To Spending Feed Category Group Transactions',
    props<{ categoryGroup: SpendingFeedGroup }>(),
  ),
  feedResumeClicked: createAction('[Micro/Spending/Feed] Feed Resume Clicked'),
  /** Null selects all months again. */
  chartMonthSelected: createAction(
    '[Micro/Spending/Feed] Month Selected In Chart',
    props<{ selectedMonth: number | null }>(),
  ),
} as const;

/** Returns the id of a month's section. `id` is the month's position in the bank's answer. */
export const toSectionId = (id: string | number): string => `${id}`.padStart(2, '0');

const getSpendingFeedState = createSelector(getSpendingState, ({ feedState }) => feedState);
const getSelectedMonth = createSelector(getSpendingFeedState, ({ selectedMonth }) => selectedMonth);
const getSpendingFeedCache = createSelector(
  getSpendingFeedState,
  ({ categoryMonths, numberOfUncertainCategories }) => ({
    numberOfUncertainCategories,
    categoryMonths: categoryMonths.map((month) => ({ ...month })),
  }),
);
const getSpendingCategoryMonths = createSelector(
  getSpendingFeedCache,
  getCategoryEntities,
  ({ categoryMonths }, categories): readonly SpendingFeedMonth[] =>
    categoryMonths
      .map((month, index) => ({
        ...month,
        id: `${index}`,
        categoryGroups: (month.categoryGroups ?? []).map((group) => ({
          ...group,
          sectionId: toSectionId(index),
          categoryIcon: categories[`${group.categoryId}`]?.icon,
          categoryName: categories[`${group.categoryId}`]?.name,
        })),
      }))
      .reverse(),
);
const getNumberOfUncertainCategories = createSelector(
  getSpendingFeedCache,
  ({ numberOfUncertainCategories }) => numberOfUncertainCategories,
);
const getSpendingFeedVM = createSelector(
  getSpendingCategoryMonths,
  getNumberOfUncertainCategories,
  getSelectedMonth,
  (categoryMonths, numberOfUncertainCategories, selected): SpendingFeedVM => ({
    categoryMonths,
    allCategoryGroups: categoryMonths
      .filter((_, index) => selected === null || index === selected)
      .flatMap(({ categoryGroups }) => categoryGroups),
    numberOfUncertainCategories,
  }),
);
const getSpendingCategoriesForNewestMonthWithActivity = createSelector(
  getSpendingCategoryMonths,
  (months) => months.at(-1)?.categoryGroups ?? [],
);

export const SpendingFeedSelectors = {
  getSpendingState,
  getSpendingFeedState,
  getSelectedMonth,
  getSpendingFeedCache,
  getIsLoadingSpendingFeed: createSelector(getSpendingFeedState, ({ isLoadingFeed }) => isLoadingFeed),
  getSpendingFeedVM,
  getSpendingCategoriesForNewestMonthWithActivity,
  getSpendingCategoryMonths,
  getNumberOfUncertainCategories,
  getFeedFragmentVM: createSelector(
    getSpendingCategoriesForNewestMonthWithActivity,
    getNumberOfUncertainCategories,
    getSpendingCategoryMonths,
    (groups, numberOfUncertainCategories, months) => ({
      month: months.at(-1),
      topCategoryGroups: groups.slice(0, 5),
      numberOfUncertainCategories,
    }),
  ),
  /** The sum of all months, even if one of them is selected. Undefined if a month is unknown. */
  getIncomeExpensesSum: createSelector(getSpendingFeedState, ({ categoryMonths, isIncomplete }) =>
    isIncomplete ? undefined : sumAmounts(categoryMonths.map(({ monthlyAmount }) => monthlyAmount.amount)),
  ),
  getChartData: createSelector(getSpendingCategoryMonths, (months) => [...months]),
  /** The lines of each month's label. The first and the twelfth month also have the year. */
  getChartLabels: (locale: string) =>
    createSelector(getSpendingCategoryMonths, (months) =>
      months.map(({ year, monthIndex }, index) => {
        const name = formatDate(new Date(year, monthIndex, 1), 'MMMM', locale).slice(0, 3);
        return index === 0 || index === 11 ? [name, `${year}`.slice(-2)] : [name];
      }),
    ),
  getSpendingFeedError: createSelector(getSpendingFeedState, ({ loadFeedError }) => loadFeedError),
} as const;
