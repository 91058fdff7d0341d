export enum BudgetRoute {
  onboarding = 'onboarding',
  help = 'help',
  create = 'create',
  categoryGroups = 'categorygroups',
}

/** The steps for a new budget. Each one is a modal. */
export enum CreateBudgetRoute {
  CATEGORIZATION_OPTIN = 'categorization-optin',
  BUDGET_NAME = 'budget-name',
  BUDGET_ACCOUNT = 'budget-account',
}

/** The steps of the introduction. Each one is a modal. */
export enum OnboardingRoute {
  PART_1_AUTOMATIC_BUDGET = 'automatic-budget',
  PART_2_ADJUST_BUDGET = 'adjust-budget',
  PART_3_START_BUDGET = 'start-budget',
}

/** The names of the parameters in addresses. */
export enum BudgetRouteParam {
  budgetId = 'budgetId',
  categoryGroupId = 'categoryGroupId',
  categoryId = 'categoryId',
  /** A query parameter: ids separated by commas. */
  categoryIds = 'categoryIds',
}

/** The names of the navigation state that the page of a budget reads. */
export enum BudgetRouteState {
  /** Shows a hint that the budget includes all categories. */
  groupShowCategoryHint = 'showCategoryHint',
  groupMonthSegmentFilter = 'isMonthlySegment',
}

/** The last part of the links in a list of categories. The part before it is the id. */
export enum CategoryItemPath {
  /** From the groups of a budget to the categories of a group. */
  categories = 'categories',
  /** From the categories to the rule of a category. */
  rule = 'rule',
}

const groups = `${BudgetRoute.categoryGroups}/:${BudgetRouteParam.budgetId}`;
const categories = `${groups}/:${BudgetRouteParam.categoryGroupId}/${CategoryItemPath.categories}`;

/** The route paths of a budget's pages. */
export const budgetPaths = {
  groups,
  /** Needs the query parameter `categoryIds`. */
  transactions: `${groups}/transactions`,
  categories,
  rule: `${categories}/:${BudgetRouteParam.categoryId}/${CategoryItemPath.rule}`,
} as const;

export const budgetAddress = (budgetId: number): string => `/${BudgetRoute.categoryGroups}/${budgetId}`;
export const transactionsAddress = (budgetId: number): string => `${budgetAddress(budgetId)}/transactions`;
