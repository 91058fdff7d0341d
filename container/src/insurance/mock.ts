import type { MockData } from '../mock/contract';
import { insuranceCommandsMockData } from './commands/mock';
import { insuranceCoreMockData } from './core/mock';
import { insuranceDetailsMockData } from './details/mock';

export const insuranceMockData: readonly MockData[] = [
  // Details come before the core, which answers for every policy.
  insuranceDetailsMockData,
  insuranceCoreMockData,
  insuranceCommandsMockData,
];
