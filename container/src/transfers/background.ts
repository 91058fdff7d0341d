/*
 * Collects the background entries of five transfer folders into one list, so they can be
 * registered together.
 */
import type { Background } from '../core/contract';
import { bill } from './bill/background';
import { directDebit } from './direct-debit/background';
import { outcome } from './outcome/background';
import { recurring } from './recurring/background';
import { transfer } from './transfer/background';

export const transfers: readonly Background[] = [transfer, bill, outcome, recurring, directDebit];
