import type { Background } from '../core/contract';
import { billData } from './bill-data/background';
import { currency } from './currency/background';
import { destination } from './destination/background';
import { directDebit } from './direct-debit/background';
import { outcome } from './outcome/background';
import { recurring } from './recurring/background';
import { transferData } from './transfer-data/background';
import { wizard } from './wizard/background';
import { wizardSteps } from './wizard-steps/background';

export const transfers: readonly Background[] = [
  transferData,
  billData,
  wizard,
  wizardSteps,
  destination,
  outcome,
  recurring,
  directDebit,
  currency,
];
