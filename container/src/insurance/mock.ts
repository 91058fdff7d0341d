import type { MockData } from '../mock/contract';
import { insuranceCommandsMockData } from './commands/mock';
import { insuranceCoreMockData } from './core/mock';
import { insuranceDetailsMockData } from './details/mock';

export const insuranceMockData: readonly MockData[] = [
  // The details must come first, because the core's mock data answers for every policy.
  insuranceDetailsMockData,
  insuranceCoreMockData,
  insuranceCommandsMockData,
];
