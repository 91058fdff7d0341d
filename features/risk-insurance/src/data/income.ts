import type { EIncome, Income } from '../contract';

/** An income that the user typed, as it is stored on the device. */
export interface LocalStorageIncome {
  /** Per month. Has decimals if the user typed a yearly income. */
  income: number;
  updatedAt: Date;
  customerId: string;
}

/** Call it only with an `eIncome` that `isValidEIncome` accepts. */
export function createIncomeFromEIncome(eIncome: EIncome & { basisIncomeMonthlyAmount: number }): Income {
  const { basisIncomeMonthlyAmount, basisIncomeYearlyAmount } = eIncome;
  return {
    monthlyIncome: basisIncomeMonthlyAmount,
    yearlyIncome: basisIncomeYearlyAmount ?? 12 * basisIncomeMonthlyAmount,
  };
}

export function createIncomeFromLocalStorageIncome({ income }: Pick<LocalStorageIncome, 'income'>): Income {
  // Rounds, because a yearly income divided by 12 and multiplied again may not be a whole number.
  return { monthlyIncome: income, yearlyIncome: Math.round(12 * income) };
}
