import type {
  SpendingMainCategoriesState,
  SpendingOverviewState,
  SpendingOverviewTransactionsState,
  SpendingPeriodView,
  SpendingSubCategoriesState,
} from '../../data/contract';

interface Changes {
  readonly main?: Partial<SpendingMainCategoriesState>;
  readonly sub?: Partial<SpendingSubCategoriesState>;
  readonly transactions?: Partial<SpendingOverviewTransactionsState>;
}

/**
 * The three pages pass the shown period on to each other, so an action of one page may change the state of all three.
 */
export const patch = (state: SpendingOverviewState, { main, sub, transactions }: Changes): SpendingOverviewState => ({
  mainCategoriesState: main ? { ...state.mainCategoriesState, ...main } : state.mainCategoriesState,
  subCategoriesState: sub ? { ...state.subCategoriesState, ...sub } : state.subCategoriesState,
  transactionsState: transactions ? { ...state.transactionsState, ...transactions } : state.transactionsState,
});

/** Only the chart of the shown view is loaded, and only if the store has none. */
export const loadingChartOf = (
  { isOnMonthlyOverview }: SpendingPeriodView,
  { monthlyChartData, yearlyChartData }: { monthlyChartData?: unknown; yearlyChartData?: unknown },
) => ({
  isLoadingMonthlyChart: isOnMonthlyOverview && !monthlyChartData,
  isLoadingYearlyChart: !isOnMonthlyOverview && !yearlyChartData,
});
