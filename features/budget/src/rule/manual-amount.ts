import type { Amount } from '../contract';

export enum AmountSign {
  negative = -1,
  unsigned = 0,
  positive = 1,
}

/** How often an amount is repeated. `ANNUALLY` means that it is not repeated, because a budget has twelve months. */
export enum RepeatFrequency {
  MONTHLY = 'MONTHLY',
  BIMONTHLY = 'BIMONTHLY',
  QUARTERLY = 'QUARTERLY',
  BIANNUALLY = 'BIANNUALLY',
  ANNUALLY = 'ANNUALLY',
}

const monthsBetween: Readonly<Record<RepeatFrequency, number>> = {
  [RepeatFrequency.MONTHLY]: 1,
  [RepeatFrequency.BIMONTHLY]: 2,
  [RepeatFrequency.QUARTERLY]: 3,
  [RepeatFrequency.BIANNUALLY]: 6,
  [RepeatFrequency.ANNUALLY]: 12,
};

export interface ManualAmountEntry {
  /** 1 to 12. */
  monthIndex: number;
  amount: Pick<Amount, 'amount'>;
}

export interface ManualAmountResult {
  /** 0 to 11. */
  monthIndex: number;
  amount: number;
}

/** Returns 0 instead of -0, which would be shown as "−0,00". */
const withSign = (amount: number, sign: AmountSign): number =>
  (sign === AmountSign.unsigned ? Math.abs(amount) : sign * Math.abs(amount)) || 0;

/** Returns all months. The edited month and its repetitions get the new amount, the others keep theirs. */
export function repeatAmount(
  entries: readonly ManualAmountEntry[],
  sign: AmountSign,
  edited: { index: number; amount: number; frequency: RepeatFrequency },
): ManualAmountResult[] {
  const step = monthsBetween[edited.frequency];
  const newAmount = withSign(edited.amount, sign);
  return entries.map(({ monthIndex, amount }, index) => {
    const isEdited = index >= edited.index && (index - edited.index) % step === 0;
    return { monthIndex: monthIndex - 1, amount: isEdited ? newAmount : amount.amount };
  });
}
