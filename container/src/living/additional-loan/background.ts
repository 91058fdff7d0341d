/*
 * Exports a background for additional loans that sets no properties.
 */
import type { Background } from '../../core/contract';

export const additionalLoan: Background = {};
