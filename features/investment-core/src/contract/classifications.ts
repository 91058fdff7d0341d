import type { InvestmentClassification } from '@tx-q7700/corvelle-sdk/host-apis';

export type { InvestmentClassification };

/** What a return counts from. */
export type InvestmentReturnType = 'returnSinceBought' | 'returnThisYear';
