import type { MockData } from '../mock/contract';
import { billDataMockData } from './bill-data/mock';
import { currencyMockData } from './currency/mock';
import { directDebitMockData } from './direct-debit/mock';
import { outcomeMockData } from './outcome/mock';
import { recurringMockData } from './recurring/mock';
import { transferDataMockData } from './transfer-data/mock';

export const transferMockData: readonly MockData[] = [
  transferDataMockData,
  billDataMockData,
  outcomeMockData,
  recurringMockData,
  directDebitMockData,
  currencyMockData,
];
