// Everything that the pages of spending import from this folder. It is loaded together with them.
export { SpendingGuard } from './accounts/spending.guard';
export { type Figures, loadFigures } from './load-figures';
export { SpendingOptInEffects } from './onboarding/spending-opt-in.effects';
export { SpendingCategoriesService } from './requests/spending-categories.service';
export { SpendingChartService } from './requests/spending-chart.service';
export { provideSpendingData } from './store/provide-spending-data';
