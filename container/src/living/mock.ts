/*
 * Gathers the mock data of the areas around homes and loans into one list, and passes on the car
 * mock data under its own name beside that list.
 */
import type { MockData } from '../mock/contract';
import { additionalLoanMockData } from './additional-loan/mock';
import { livingBaseMockData } from './base/mock';
import { homesMockData } from './homes/mock';
import { loanOptionsMockData } from './loan-options/mock';
import { refinancingMockData } from './refinancing/mock';
import { livingSiteMockData } from './site/mock';

export const homeLoanMockData: readonly MockData[] = [
  livingBaseMockData,
  livingSiteMockData,
  homesMockData,
  loanOptionsMockData,
  refinancingMockData,
  additionalLoanMockData,
];

export { carMockData } from './base/mock';
