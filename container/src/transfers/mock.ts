import type { MockData } from '../mock/contract';
import { billDataMockData } from './bill-data/mock';
import { currencyMockData } from './currency/mock';
import { destinationMockData } from './destination/mock';
import { directDebitMockData } from './direct-debit/mock';
import { outcomeMockData } from './outcome/mock';
import { recurringMockData } from './recurring/mock';
import { transferDataMockData } from './transfer-data/mock';
import { wizardMockData } from './wizard/mock';
import { wizardStepsMockData } from './wizard-steps/mock';

export const transferMockData: readonly MockData[] = [
  transferDataMockData,
  billDataMockData,
  wizardMockData,
  wizardStepsMockData,
  destinationMockData,
  outcomeMockData,
  recurringMockData,
  directDebitMockData,
  currencyMockData,
];
