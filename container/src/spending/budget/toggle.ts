/** On for banks whose budgets are still at the old addresses. */
export const legacyBudgetToggle = 'transactions.budget-meniga';
