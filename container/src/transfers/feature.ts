import type { Feature } from '../core/contract';
import { billData } from './bill-data/feature';
import { currency } from './currency/feature';
import { destination } from './destination/feature';
import { directDebit } from './direct-debit/feature';
import { recurring } from './recurring/feature';
import { transferData } from './transfer-data/feature';

export const transfers: readonly Feature[] = [transferData, billData, destination, recurring, directDebit, currency];
