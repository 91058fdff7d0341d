/*
 * Builds account statements with gains, with losses and without figures, so that pages can be
 * shown and tested in all three cases. Each call returns a new object, so changing one statement
 * does not affect another.
 */
import type { AccountStatement } from '../records';

/** Account statements for mock mode and tests. */
export class AccountStatementMocks {
  static createPositiveAccountStatement(): AccountStatement {
    // The sums agree: costs of 5000 and 10,000 make 15,000, and a price of 2500 with a payback of
    // -500 makes 2000.
    return {
      returnAmountThisYear: 174.35,
      returnPercentageThisYear: 19.31,
      depositedThisYearSoFar: 100_000,
      unfiledTaxReturn: 3100,
      laborMarketContribution: 8000,
      costs: { administrationCosts: 5000, investmentCosts: 10_000, totalCost: 15_000 },
      payoutProtectionCover: { totalCostOfPayoutProtection: 2000, paybackFromProtectionCoverAmount: -500, price: 2500 },
    };
  }

  static createNegativeAccountStatement(): AccountStatement {
    // The same figures with opposite signs, so the sums still agree: -2500 and 500 make -2000.
    return {
      returnAmountThisYear: -174.35,
      returnPercentageThisYear: -19.31,
      depositedThisYearSoFar: -100_000,
      unfiledTaxReturn: -3100,
      laborMarketContribution: -8000,
      costs: { administrationCosts: -5000, investmentCosts: -10_000, totalCost: -15_000 },
      payoutProtectionCover: {
        totalCostOfPayoutProtection: -2000,
        paybackFromProtectionCoverAmount: 500,
        price: -2500,
      },
    };
  }

  /** A year without any figures yet. */
  static createNullAccountStatement(): AccountStatement {
    // The nested objects exist but are empty, so reading a cost gives undefined instead of
    // throwing.
    return { costs: {}, payoutProtectionCover: {} };
  }
}
