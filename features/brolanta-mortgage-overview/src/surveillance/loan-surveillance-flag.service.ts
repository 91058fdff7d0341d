import { Injectable } from '@angular/core';
import type { ThemeColor } from '@tx-q7700/kit';
import { type CalculationsOfLoan, CategoryEvaluation, type LoanSurveillanceCalculation } from '../gateway/records';

/** Flag on the card of a loan if the partner suggests an interesting alternative. */
export interface LoanSurveillanceFlag {
  readonly isVisible: boolean;
  readonly flagLevel?: ThemeColor;
  /** A translation key, or empty. */
  readonly flagText: string;
}

const FLAG_TEXTS = new Map<CategoryEvaluation | undefined, string>([
  [CategoryEvaluation.VeryInteresting, 'housing.loan-surveillance-flag.very-interesting'],
  [CategoryEvaluation.Interesting, 'housing.loan-surveillance-flag.interesting'],
]);

/** Returns the most interesting suggestion for a loan. Undefined if none deserves a flag. */
export function findInterestingCalculation(
  calculations: CalculationsOfLoan | undefined,
): LoanSurveillanceCalculation | undefined {
  const suggestions = calculations?.loanSurveillanceCalculations ?? [];
  for (const category of FLAG_TEXTS.keys()) {
    const found = suggestions.find(({ categoryEvaluation }) => categoryEvaluation === category);
    if (found) return found;
  }
  return undefined;
}

@Injectable({ providedIn: 'root' })
export class LoanSurveillanceFlagService {
  getSurveillanceFlag(calculation?: LoanSurveillanceCalculation | null): LoanSurveillanceFlag {
    const flagText = FLAG_TEXTS.get(calculation?.categoryEvaluation);
    return flagText ? { isVisible: true, flagLevel: 'success', flagText } : { isVisible: false, flagText: '' };
  }
}
