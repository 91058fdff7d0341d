// Everything that the other pages of spending and budgets may import from the overview.
export { CategoryTransactionsComponent } from './category-transactions.component';
export {
  CategoryTransactionsPageBase,
  CategoryTransactionsPageBase as SpendingMultiSelectPageBase,
} from './category-transactions-page-base';
export { secondBarColor } from './charts/bar-colors';
export { ChartInfoComponent } from './charts/chart-info.component';
export { type SpendingBars, SpendingBarsComponent } from './charts/spending-bars.component';
export { SpendingChartLegendComponent } from './charts/spending-chart-legend.component';
export { dispatchOnPageEnd } from './page-end';
export { SpendingCategoryItemComponent } from './spending-category-item.component';
export {
  SPENDING_TRANSACTIONS_PAGE_IMPORTS,
  SpendingTransactionsPageBase,
} from './transactions/spending-transactions-page-base';
