import type { Amount } from '../../../accounts/contract';

// The types of the bank's answers about budgets. Expenses are negative, income is positive.

/** How the amounts of a category's months are calculated. */
export enum BudgetCalculationBasis {
  PREVIOUS_MONTH = 'PREVIOUS_MONTH',
  PREVIOUS_QUARTER = 'PREVIOUS_QUARTER',
  PREVIOUS_HALF_YEAR = 'PREVIOUS_HALF_YEAR',
  PREVIOUS_YEAR = 'PREVIOUS_YEAR',
  AVERAGE_QUARTER = 'AVERAGE_QUARTER',
  AVERAGE_YEAR = 'AVERAGE_YEAR',
  /** The customer sets the amounts himself. */
  MANUAL = 'MANUAL',
}
export enum BudgetRuleFrequency {
  MONTHLY = 'MONTHLY',
  BIMONTHLY = 'BIMONTHLY',
  QUARTERLY = 'QUARTERLY',
  BIANNUALLY = 'BIANNUALLY',
  ANNUALLY = 'ANNUALLY',
}
export enum BudgetAmountSign {
  negative = -1,
  positive = 1,
  unsigned = 0,
}

export interface BudgetMonthItem {
  /** January is 1. */
  readonly month: number;
  readonly year: number;
  readonly budgetValue: Amount;
  readonly spendValue: Pick<Amount, 'amount'>;
}
export interface BudgetCategory {
  /** The id of a sub-category. */
  readonly id: number;
  readonly isIncluded: boolean;
  readonly isActive: boolean;
  readonly calculationBasis: BudgetCalculationBasis;
  /** The twelve months of the budget. */
  readonly budgetItems: readonly BudgetMonthItem[];
  /** The twelve months before the budget, the oldest first. */
  readonly spendItems: readonly BudgetMonthItem[];
}
export interface Budget {
  readonly id: number;
  /** The first day of the budget's first month. */
  readonly startDate: { readonly epochMilli: number };
  /** The ids of the accounts that the budget covers. */
  readonly publicIds: readonly string[];
  readonly categories: readonly BudgetCategory[];
}

/** A line in the list of budgets. */
export interface BudgetOverviewEntry {
  readonly id: number;
  readonly name: string;
  readonly accountNames: string;
}
export interface BudgetShadowAccount {
  readonly publicId: string;
  readonly name: string;
  readonly balance?: Amount;
  readonly selected: boolean;
}
/** An account that can be included in a new budget. */
export interface BudgetAccount {
  readonly accountId: { readonly publicId: string };
  readonly name: string;
  readonly balance?: Amount;
  readonly selected: boolean;
  readonly shadowAccounts?: readonly BudgetShadowAccount[];
}
export interface NewBudget {
  readonly publicIds: readonly string[];
}

/** An amount for one month, which `frequency` repeats in later months. */
export interface BudgetRule {
  readonly year: number;
  readonly month: number;
  readonly frequency: BudgetRuleFrequency;
  readonly value: number;
}
