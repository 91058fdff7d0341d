import type { Background } from '../core/contract';
import { billData } from './bill-data/background';
import { directDebit } from './direct-debit/background';
import { outcome } from './outcome/background';
import { recurring } from './recurring/background';
import { transferData } from './transfer-data/background';

export const transfers: readonly Background[] = [transferData, billData, outcome, recurring, directDebit];
