import type { Feature } from '../core/contract';
import { billData } from './bill-data/feature';
import { currency } from './currency/feature';
import { destination } from './destination/feature';
import { directDebit } from './direct-debit/feature';
import { outcome } from './outcome/feature';
import { recurring } from './recurring/feature';
import { transferData } from './transfer-data/feature';
import { wizard } from './wizard/feature';
import { wizardSteps } from './wizard-steps/feature';

export const transfers: readonly Feature[] = [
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
