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

/** The telemetry events of budgets. Each type has its own actions: `trackEvent({ type, action })`. */
export const BudgetTelemetry = { Type, EditCategoryAction, BudgetListAction, RuleAction } as const;
