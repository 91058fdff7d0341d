import type { InvestmentClassification } from '@tx-q7700/corvelle-sdk/host-apis';

export type { InvestmentClassification };

/** The period that a return is calculated for. */
export type InvestmentReturnType = 'returnSinceBought' | 'returnThisYear';
