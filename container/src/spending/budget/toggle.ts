/** On for banks whose budgets still stand at the former addresses. */
export const legacyBudgetToggle = 'transactions.budget-meniga';
