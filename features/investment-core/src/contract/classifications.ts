import type { InvestmentClassification } from '@tx-q7700/corvelle-sdk/host-apis';

export type { InvestmentClassification };

export const investmentClassifications: readonly InvestmentClassification[] = [
  'total',
  'pension',
  'powerOfAttorney',
  'misc',
];

/** What a return counts from. */
export type InvestmentReturnType = 'returnSinceBought' | 'returnThisYear';
