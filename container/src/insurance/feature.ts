/*
 * Lists the insurance features, at present just the core one.
 */
import type { Feature } from '../core/contract';
import { insuranceCore } from './core/feature';

export const insurance: readonly Feature[] = [insuranceCore];
