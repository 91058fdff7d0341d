/*
 * Combines the current customer and the loan on screen, loads the surveillance answer for them,
 * and picks out the part about that loan. Each suggestion then becomes a flat result with
 * translation keys and a flag, ready for the template. The order of the suggestions is that of the
 * answer. A loan without an entry gives an empty list and not an error.
 */
import { inject, Injectable } from '@angular/core';
import type { ThemeColor } from '@tx-q7700/kit';
import { combineLatest, map, type Observable, switchMap } from 'rxjs';
import { MortgageCustomerService } from '../customer/mortgage-customer.service';
import {
  type BqId,
  type CalculationsOfLoan,
  CategoryEvaluation,
  type LoanSurveillanceCalculation,
} from '../gateway/records';
import { LoanPageService } from '../loan/loan-page.service';
import { findCalculationsOfLoan, LoanSurveillanceCalculationsService } from './loan-surveillance-calculations.service';

/** A loan that could replace the present one. */
export interface LoanSurveillanceResult {
  readonly customerRefNumber?: number;
  /**
   * The loan the customer has now, taken from the group the suggestion belongs to. The "newLoan"
   * fields describe its possible replacement.
   */
  readonly effectiveBqLoanId: BqId;
  readonly newLoanBqProductId?: string;
  readonly newLoanDisplayName: string;
  /** A translation key, like the other fields that end in "Text". */
  readonly newLoanDisplaySubText: string;
  /**
   * Comes from the answer unchanged, like the display name, so neither is a translation key.
   */
  readonly explanation: string;
  readonly conversionTypeText: string;
  readonly flagText: string;
  readonly flagColor: ThemeColor;
}

interface LoanSurveillanceHitList {
  /**
   * Undefined if the answer has no entry for the loan.
   */
  readonly updatedAt?: string;
  readonly count: number;
  readonly results: readonly LoanSurveillanceResult[];
  /**
   * Independent of the results: there can be messages while the count is 0.
   */
  readonly informationMessages?: readonly string[];
}

/**
 * The colour carries meaning beyond its looks: the results component reads "success" as "has a
 * flag in the overview". Those two categories must therefore match the ones in the flag service.
 */
const FLAGS = new Map<CategoryEvaluation | undefined, { text: string; color: ThemeColor }>([
  [
    CategoryEvaluation.VeryInteresting,
    { text: 'housing.loan-surveillance-remortgage-category.very-interesting', color: 'success' },
  ],
  [
    CategoryEvaluation.Interesting,
    { text: 'housing.loan-surveillance-remortgage-category.interesting', color: 'success' },
  ],
  [CategoryEvaluation.Consider, { text: 'housing.loan-surveillance-remortgage-category.consider', color: 'warning' }],
  [
    CategoryEvaluation.LesserInteresting,
    { text: 'housing.loan-surveillance-remortgage-category.less-interesting', color: 'semi-light' },
  ],
  [
    CategoryEvaluation.NotInteresting,
    { text: 'housing.loan-surveillance-remortgage-category.not-interesting', color: 'transparent' },
  ],
]);

/** Loads the suggestions for the loan on screen. */
@Injectable()
export class LoanSurveillanceResultsService {
  private readonly customers = inject(MortgageCustomerService);
  private readonly page = inject(LoanPageService);
  private readonly calculations = inject(LoanSurveillanceCalculationsService);

  getLoanSurveillanceHitList$(): Observable<LoanSurveillanceHitList> {
    // Nothing loads until both the customer and the loan id are known. If either changes,
    // switchMap drops the pending answer, so suggestions for the previous loan can't appear under
    // the new one.
    return combineLatest([this.customers.getCurrentCustomer$(), this.page.getBqLoanId$()]).pipe(
      switchMap(([{ bqCustomerId }, loanId]) =>
        this.calculations
          .getLoansSurveillanceCalculations$(bqCustomerId, loanId)
          .pipe(map(({ calculationsByLoan }) => findCalculationsOfLoan(calculationsByLoan, loanId))),
      ),
      map((calculations) => {
        // Accepts undefined, which is what the search returns for a loan the answer doesn't
        // mention.
        const results = this.getResults(calculations);
        return {
          updatedAt: calculations?.latestCreatedDate,
          count: results.length,
          results,
          informationMessages: calculations?.informationMessages?.map(({ displayText }) => displayText),
        };
      }),
    );
  }

  /**
   * An entry without a list of suggestions counts as an empty one.
   */
  getResults(calculations: CalculationsOfLoan | undefined): LoanSurveillanceResult[] {
    if (!calculations) return [];
    const { effectiveBqLoanId, loanSurveillanceCalculations = [] } = calculations;
    return loanSurveillanceCalculations.map((each) => this.getResultFromCalculation(each, effectiveBqLoanId));
  }

  /**
   * The sub text and the conversion type are the same keys for every result. Only the name,
   * product, explanation and flag depend on the suggestion.
   */
  getResultFromCalculation(calculation: LoanSurveillanceCalculation, effectiveBqLoanId: BqId): LoanSurveillanceResult {
    return {
      customerRefNumber: this.customers.getCustomerRef(),
      effectiveBqLoanId,
      newLoanBqProductId: calculation.newLoanProductId,
      newLoanDisplayName: calculation.displayName,
      newLoanDisplaySubText: 'housing.loan-surveillance-suggestion',
      explanation: calculation.explanation,
      conversionTypeText: 'housing.loan-surveillance-remortgage-type',
      flagText: this.toFlagText(calculation.categoryEvaluation),
      flagColor: this.toFlagColor(calculation.categoryEvaluation),
    };
  }

  toFlagText(category: CategoryEvaluation | undefined): string {
    // A missing or unlisted category gives no text, so an empty text means that there is no flag
    // to show.
    return FLAGS.get(category)?.text ?? '';
  }

  toFlagColor(category: CategoryEvaluation | undefined): ThemeColor {
    // "NotInteresting" is transparent as well but does have a text, so the colour alone doesn't
    // tell whether the category was known.
    return FLAGS.get(category)?.color ?? 'transparent';
  }
}
