import {
  type BudgetCategory,
  BudgetCalculationBasis as Basis,
  type BudgetRule,
  BudgetRuleFrequency as Frequency,
} from '../requests/contract';

/** How many of the last months are used. Amounts that the customer sets himself use none. */
const windows: Readonly<Partial<Record<Basis, number>>> = {
  [Basis.PREVIOUS_MONTH]: 1,
  [Basis.PREVIOUS_QUARTER]: 3,
  [Basis.PREVIOUS_HALF_YEAR]: 6,
  [Basis.PREVIOUS_YEAR]: 12,
  [Basis.AVERAGE_QUARTER]: 3,
  [Basis.AVERAGE_YEAR]: 12,
};
const steps: Readonly<Record<Frequency, number>> = {
  [Frequency.MONTHLY]: 1,
  [Frequency.BIMONTHLY]: 2,
  [Frequency.QUARTERLY]: 3,
  [Frequency.BIANNUALLY]: 6,
  [Frequency.ANNUALLY]: 12,
};

/** Both functions change the given months, so pass a copy. */
export const BudgetItemRecompute = {
  recomputeBudgetItems({
    budgetItems,
    spendItems,
    calculationBasis,
  }: Pick<BudgetCategory, 'budgetItems' | 'spendItems' | 'calculationBasis'>): void {
    const window = windows[calculationBasis] ?? 0;
    const recent = window > 0 ? spendItems.slice(-window).map(({ spendValue }) => spendValue.amount) : [];
    const isAverage = calculationBasis === Basis.AVERAGE_QUARTER || calculationBasis === Basis.AVERAGE_YEAR;
    // Doesn't use `sumAmounts`: mock answers import this file, and can't load modules that need Angular.
    const average = recent.reduce((sum, amount) => sum + amount, 0) / (recent.length || 1);
    for (const [index, { budgetValue }] of budgetItems.entries())
      budgetValue.amount = isAverage ? average : (recent[index % window] ?? 0);
  },

  recomputeBudgetItemsForRule(
    { budgetItems }: Pick<BudgetCategory, 'budgetItems'>,
    { year, month, frequency, value }: BudgetRule,
  ): void {
    const first = budgetItems.findIndex((item) => item.month === month && item.year === year);
    if (first < 0) return;
    for (let index = first; index < budgetItems.length; index += steps[frequency])
      budgetItems[index].budgetValue.amount = value;
  },
} as const;
