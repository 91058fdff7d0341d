// For the pages of the overview, whose code is loaded with them.
export { SpendingOverviewEffects } from './changes/spending-overview.effects';
export { SpendingOverviewMainCategoriesEffects } from './main-categories/main-categories.effects';
export { provideSpendingOverviewData } from './store/provide-spending-overview-data';
export { SpendingOverviewSubCategoriesEffects } from './sub-categories/sub-categories.effects';
export { SpendingOverviewTransactionsEffects } from './transactions/transactions.effects';
