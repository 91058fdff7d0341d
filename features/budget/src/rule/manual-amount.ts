import type { Amount } from '../contract';

export enum AmountSign {
  negative = -1,
  unsigned = 0,
  positive = 1,
}

/** How often an amount comes again; the last one, never. */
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
  /** Counted from 1. */
  monthIndex: number;
  amount: Pick<Amount, 'amount'>;
}

export interface ManualAmountResult {
  /** Counted from 0. */
  monthIndex: number;
  amount: number;
}

/** Never "-0", which would be written with its minus. */
const withSign = (amount: number, sign: AmountSign): number =>
  (sign === AmountSign.unsigned ? Math.abs(amount) : sign * Math.abs(amount)) || 0;

/** All months, with the new amount in the edited one and in those that repeat it. */
export function repeatAmount(
  entries: readonly ManualAmountEntry[],
  sign: AmountSign,
  edited: { index: number; amount: number; frequency: RepeatFrequency },
): ManualAmountResult[] {
  const step = monthsBetween[edited.frequency];
  return entries.map(({ monthIndex, amount }, index) => {
    const isEdited = index >= edited.index && (index - edited.index) % step === 0;
    return { monthIndex: monthIndex - 1, amount: withSign(isEdited ? edited.amount : amount.amount, sign) };
  });
}
