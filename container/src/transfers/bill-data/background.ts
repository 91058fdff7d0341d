/*
 * Exports an empty background entry for the bill data.
 */
import type { Background } from '../../core/contract';

export const billData: Background = {};
