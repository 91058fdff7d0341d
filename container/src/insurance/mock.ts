import type { MockData } from '../mock/contract';
import { insuranceCommandsMockData } from './commands/mock';
import { insuranceCoreMockData } from './core/mock';
import { insuranceDetailsMockData } from './details/mock';

export const insuranceMockData: readonly MockData[] = [
  // Before the core's, which answers for every policy.
  insuranceDetailsMockData,
  insuranceCoreMockData,
  insuranceCommandsMockData,
];
