/*
 * Produces returns that look varied but repeat exactly for the same order of calls. Two counters
 * in the generator, one for the sign and one for the percentage, move on with each use, so a
 * result depends on all calls before it. A new generator starts the sequence again.
 */
import type { Amount } from '@tx-q7700/corvelle-sdk';
import { kroner } from './market';

interface MockReturns {
  returnSinceBought: Amount;
  returnThisYear: Amount;
  /**
   * In percent, so a factor of 0.2543 appears here as 25.43.
   */
  returnSinceBoughtPercentage: number;
  returnThisYearPercentage: number;
  /** Market values, by year. */
  returnsByYear: Record<string, Amount>;
}

/** Generates gains and losses in turn, with percentages from a fixed list. */
export class MockReturnsGenerator {
  private readonly percentages = [0, 0.2543, 0.3938, 0.2354, 0.1282, 0.2943, 0.8453];
  private percentageIndex = -1;
  private useNegativeReturns = false;

  /**
   * The sign changes between calls only for the return since purchase. For a value of 1000, the
   * first call gives 0 and 254.3, the second 393.8 and 235.4.
   */
  createReturnsForSecurity(value: number): MockReturns {
    const sinceBought = this.getNextMarketValue(value) * this.getNextPercentage();
    return this.createReturns(sinceBought, value * this.getNextPercentage(), value);
  }

  /**
   * Takes two signs, so the two returns have opposite signs unless one is 0, and the sign counter
   * ends where it began.
   */
  createReturnsForCustodyAccount(value: number): MockReturns {
    const sinceBought = this.getNextMarketValue(value) * this.getNextPercentage();
    return this.createReturns(sinceBought, this.getNextMarketValue(value) * this.getNextPercentage(), value);
  }

  createReturns(sinceBought: number, thisYear: number, base: number): MockReturns {
    // Turns -0 into 0.
    [sinceBought, thisYear] = [sinceBought + 0, thisYear + 0];
    const year = new Date().getFullYear();
    // A base of 0 would otherwise give NaN or Infinity, which JSON turns into null.
    const percentageOf = (amount: number) => (base === 0 ? 0 : (amount / base) * 100);
    return {
      returnSinceBought: kroner(sinceBought),
      returnThisYear: kroner(thisYear),
      returnSinceBoughtPercentage: percentageOf(sinceBought),
      returnThisYearPercentage: percentageOf(thisYear),
      returnsByYear: Object.fromEntries(
        [1, 0.8, 0.95, 0.5, 0.35].map((part, yearsAgo) => [year - yearsAgo, kroner(base * part)]),
      ),
    };
  }

  getNextMarketValue(value: number): number {
    this.useNegativeReturns = !this.useNegativeReturns;
    return this.useNegativeReturns ? -value : value;
  }

  getNextPercentage(): number {
    // Starts at -1 so that the first call returns the first entry, and wraps around after the
    // last.
    this.percentageIndex = (this.percentageIndex + 1) % this.percentages.length;
    return this.percentages[this.percentageIndex]!;
  }
}
