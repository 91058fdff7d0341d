/*
 * Collects the mock answers of the transfer area into one read-only list, with a separate MockData
 * from each subfolder, so they can be registered together.
 */
import type { MockData } from '../mock/contract';
import { billMockData } from './bill/mock';
import { currencyMockData } from './currency/mock';
import { directDebitMockData } from './direct-debit/mock';
import { outcomeMockData } from './outcome/mock';
import { recurringMockData } from './recurring/mock';
import { transferMockData } from './transfer/mock';

export const transfersMockData: readonly MockData[] = [
  transferMockData,
  billMockData,
  outcomeMockData,
  recurringMockData,
  directDebitMockData,
  currencyMockData,
];
