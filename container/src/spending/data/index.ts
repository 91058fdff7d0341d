// For the pages of spending, whose code is loaded with them.
export { SpendingGuard } from './accounts/spending.guard';
export { SpendingAccountsEffects } from './accounts/spending-accounts.effects';
export { SpendingCardEffects, SpendingInitEffects } from './card/spending-card.effects';
export { SpendingFeedEffects } from './feed/spending-feed.effects';
export { SpendingFeedTransactionsEffects } from './feed-transactions/spending-feed-transactions.effects';
export { type Figures, loadFigures } from './load-figures';
export { SpendingOptInEffects } from './onboarding/spending-opt-in.effects';
export { SpendingService } from './requests/spending.service';
export { SpendingAccountsService } from './requests/spending-accounts.service';
export { SpendingCategoriesService } from './requests/spending-categories.service';
export { SpendingChartService, SpendingFeedChartService } from './requests/spending-chart.service';
export { SpendingFeedService } from './requests/spending-feed.service';
export { provideSpendingData } from './store/provide-spending-data';
