import type { EIncome, Income } from '../contract';

/** An income that the user typed, as the device keeps it. */
export interface LocalStorageIncome {
  /** A monthly amount, with decimals when a yearly one was typed. */
  income: number;
  updatedAt: Date;
  customerId: string;
}

/** `eIncome` must be valid. */
export function createIncomeFromEIncome(eIncome: EIncome & { basisIncomeMonthlyAmount: number }): Income {
  const { basisIncomeMonthlyAmount, basisIncomeYearlyAmount } = eIncome;
  return {
    monthlyIncome: basisIncomeMonthlyAmount,
    yearlyIncome: basisIncomeYearlyAmount ?? 12 * basisIncomeMonthlyAmount,
  };
}

export function createIncomeFromLocalStorageIncome({ income }: Pick<LocalStorageIncome, 'income'>): Income {
  // A year's income that was divided by 12 comes back to the krone.
  return { monthlyIncome: income, yearlyIncome: Math.round(12 * income) };
}
