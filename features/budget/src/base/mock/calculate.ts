/*
 * Works out the expected and actual amounts of a mock budget from its postings. `calculateBudget`
 * sends each category through `calculateCategory`, which sums the last twelve full months with
 * `spendOf` and turns those sums into twelve expected amounts, starting with the current month.
 * The category's rule decides how, and a category without a rule uses `DEFAULT_RULE`. Nothing is
 * cached or changed here, so a new rule counts from the next call.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import type { Budget, BudgetCategory, CalculationBasis, ManualData, SpendItem } from '../../contract/budget';
import { mockCategoryGroups, UNCATEGORIZED } from './categories';
import { monthAt, type Posting } from './postings';

export interface Rule {
  calculationBasis: `${CalculationBasis}`;
  manualData?: ManualData;
}

export interface MockBudget {
  id: number;
  name: string;
  accounts: { name: string; publicId: string }[];
  excludedIds: Set<number>;
  rules: Map<number, Rule>;
}

const DEFAULT_RULE: Rule = { calculationBasis: 'AVERAGE_YEAR' };
/** The number of months in each period. */
const monthsOfBasis: Readonly<Record<string, number>> = { MONTH: 1, QUARTER: 3, HALF_YEAR: 6, YEAR: 12 };

const sumOf = (amounts: readonly number[]) => amounts.reduce((sum, amount) => sum + amount, 0);
/**
 * Rounds to two decimals, which also removes floating-point noise from sums. Halves go up, so
 * 1.125 becomes 1.13 but -1.125 becomes -1.12.
 */
const round = (amount: number) => Math.round(amount * 100) / 100;
const numberOf = (month: Date) => month.getUTCMonth() + 1;

/** The actual amounts of the last twelve months, the oldest first. */
const spendOf = (postings: readonly Posting[], categoryId: number): SpendItem[] =>
  Array.from({ length: 12 }, (_, index) => {
    const month = monthAt(index - 12);
    const key = month.toISOString().slice(0, 7);
    const booked = postings.filter(
      (each) => each.categoryId === categoryId && new Date(each.date.epochMilli).toISOString().startsWith(key),
    );
    return { month: numberOf(month), spendValue: kroner(round(sumOf(booked.map(({ amount }) => amount.amount)))) };
  });

export function calculateCategory(budget: MockBudget, postings: readonly Posting[], id: number): BudgetCategory {
  const { calculationBasis, manualData } = budget.rules.get(id) ?? DEFAULT_RULE;
  const spendItems = spendOf(postings, id);
  // AVERAGE_QUARTER gives `AVERAGE` and `QUARTER`. MANUAL doesn't match, so both parts stay
  // undefined and the next line takes all twelve months.
  const [, kind, basis] = /^(PREVIOUS|AVERAGE)_(.+)$/.exec(calculationBasis) ?? [];
  const before = spendItems.slice(-(monthsOfBasis[basis] ?? 12)).map(({ spendValue }) => spendValue.amount);
  const average = round(sumOf(before) / before.length);
  const budgetItems = Array.from({ length: 12 }, (_, index) => {
    const month = monthAt(index);
    const manual = manualData?.find((each) => each.month === numberOf(month));
    // A manual amount wins, even if it is 0. A month without one falls back to the rule. PREVIOUS
    // repeats the period: with three months of -10, -20 and -30, the fourth expected month is -10
    // again.
    const amount = manual?.budgetValue.amount ?? (kind === 'PREVIOUS' ? before[index % before.length] : average);
    return { month: numberOf(month), year: month.getUTCFullYear(), budgetValue: kroner(amount) };
  });
  return {
    id,
    isIncluded: !budget.excludedIds.has(id),
    isActive: spendItems.some(({ spendValue }) => spendValue.amount !== 0),
    calculationBasis: calculationBasis as CalculationBasis,
    budgetItems,
    spendItems,
  };
}

export function calculateBudget(budget: MockBudget, postings: readonly Posting[]): Budget {
  const categories = mockCategoryGroups.flatMap((group) => group.categories);
  const spendItems = spendOf(postings, UNCATEGORIZED);
  return {
    id: budget.id,
    name: budget.name,
    startDate: { epochMilli: monthAt(0).getTime() },
    categories: categories.map(({ id }) => calculateCategory(budget, postings, id)),
    excludedCategories: [
      { id: UNCATEGORIZED, isActive: spendItems.some(({ spendValue }) => spendValue.amount !== 0), spendItems },
    ],
  };
}
