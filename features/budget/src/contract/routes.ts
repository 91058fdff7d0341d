export enum BudgetRoute {
  onboarding = 'onboarding',
  help = 'help',
  create = 'create',
  categoryGroups = 'categorygroups',
}

/** The steps of the creation, each a modal. */
export enum CreateBudgetRoute {
  CATEGORIZATION_OPTIN = 'categorization-optin',
  BUDGET_NAME = 'budget-name',
  BUDGET_ACCOUNT = 'budget-account',
}

/** The steps of the introduction, each a modal. */
export enum OnboardingRoute {
  PART_1_AUTOMATIC_BUDGET = 'automatic-budget',
  PART_2_ADJUST_BUDGET = 'adjust-budget',
  PART_3_START_BUDGET = 'start-budget',
}

/** Parameters of addresses. */
export enum BudgetRouteParam {
  budgetId = 'budgetId',
  categoryGroupId = 'categoryGroupId',
  categoryId = 'categoryId',
  /** Stands in the query: ids joined by ",". */
  categoryIds = 'categoryIds',
}

/** What the page of the category groups reads from its navigation. */
export enum BudgetRouteState {
  /** Tells the customer that all categories are chosen. */
  groupShowCategoryHint = 'showCategoryHint',
  groupMonthSegmentFilter = 'isMonthlySegment',
}

/** What follows the id in the link of a category item, relative to the page that lists it. */
export enum CategoryItemPath {
  /** Leads from the groups of a budget to the categories of one. */
  categories = 'categories',
  /** Leads from the categories to the rule of one. */
  rule = 'rule',
}

const groups = `${BudgetRoute.categoryGroups}/:${BudgetRouteParam.budgetId}`;
const categories = `${groups}/:${BudgetRouteParam.categoryGroupId}/${CategoryItemPath.categories}`;

/** Where the pages of an opened budget stand, from the application's root. */
export const budgetPaths = {
  groups,
  /** Takes `categoryIds`. */
  transactions: `${groups}/transactions`,
  categories,
  rule: `${categories}/:${BudgetRouteParam.categoryId}/${CategoryItemPath.rule}`,
} as const;

export const budgetAddress = (budgetId: number): string => `/${BudgetRoute.categoryGroups}/${budgetId}`;
export const transactionsAddress = (budgetId: number): string => `${budgetAddress(budgetId)}/transactions`;
