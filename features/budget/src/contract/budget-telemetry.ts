enum Type {
  editCategories = 'bdg_edit_categories',
  budgetList = 'bdg_budget_list',
  categoryRule = 'bdg_budget_category_rule',
}

enum EditCategoryAction {
  open = 'open',
  dismiss = 'dismiss',
  confirm = 'confirm',
}

enum BudgetListAction {
  loaded = 'loaded',
}

enum RuleAction {
  ruleChanged = 'rule_changed',
}

/** What the application counts: `trackEvent({ type, action })`, each type with an action of its own. */
export const BudgetTelemetry = { Type, EditCategoryAction, BudgetListAction, RuleAction } as const;
