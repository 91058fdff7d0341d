/*
 * Collects the features of the transfer area into one read-only list; a new one has to be added
 * here to belong.
 */
import type { Feature } from '../core/contract';
import { bill } from './bill/feature';
import { currency } from './currency/feature';
import { directDebit } from './direct-debit/feature';
import { paymentTypes } from './payment-types/feature';
import { recurring } from './recurring/feature';
import { transfer } from './transfer/feature';

export const transfers: readonly Feature[] = [transfer, bill, paymentTypes, recurring, directDebit, currency];
