/** To the øre: sums of fractions would drift. */
export const addAmounts = (...amounts: readonly number[]): number =>
  amounts.reduce((øre, amount) => øre + Math.round(amount * 100), 0) / 100;
