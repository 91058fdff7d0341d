// For the pages of budgets, whose code is loaded with them.
export { BudgetCategoriesChangedEffects, BudgetEffects } from './budget/budget.effects';
export { BudgetOptionsEffects } from './overview/budget-options.effects';
export { BudgetOverviewEffects } from './overview/budget-overview.effects';
export { BudgetPlanEffects } from './plan/budget-plan.effects';
export { BudgetService, LegacyBudgetService } from './requests/budget.service';
export { BudgetPlanService, LegacyBudgetPlanService } from './requests/budget-plan.service';
export { BudgetCategoryResolver, BudgetResolver, BudgetTransactionsResolver } from './resolvers';
export { provideBudgetData } from './store/provide-budget-data';
export { BudgetTransactionsEffects } from './transactions/budget-transactions.effects';
