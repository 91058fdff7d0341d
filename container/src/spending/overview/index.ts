// What other pages of spending and budget use of the overview.
export { CategoryTransactionsComponent } from './category-transactions.component';
export {
  CategoryTransactionsPageBase,
  CategoryTransactionsPageBase as SpendingMultiSelectPageBase,
} from './category-transactions-page-base';
export { ChartInfoComponent } from './charts/chart-info.component';
export { type SpendingBars, SpendingBarsComponent } from './charts/spending-bars.component';
export { MonthlyOverviewChartComponent } from './charts/monthly-overview-chart.component';
export { SpendingChartLegendComponent } from './charts/spending-chart-legend.component';
export { SpendingOverviewChartsComponent } from './charts/spending-overview-charts.component';
export { YearlyOverviewChartComponent } from './charts/yearly-overview-chart.component';
export { tellPageEnd } from './page-end';
export { SpendingBarComponent } from './spending-bar.component';
export { SpendingCategoryItemComponent } from './spending-category-item.component';
export { SpendingListItemComponent } from './spending-list-item.component';
export {
  SpendingEffectsModule,
  SpendingOverviewCommonModule,
  SpendingSharedUiModule,
} from './spending-overview.modules';
export {
  SPENDING_TRANSACTIONS_PAGE_IMPORTS,
  SpendingTransactionsPageBase,
} from './transactions/spending-transactions-page-base';
