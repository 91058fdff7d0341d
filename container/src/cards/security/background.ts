/*
 * Exports an empty background definition, so card security adds nothing there.
 */
import type { Background } from '../../core/contract';

export const cardSecurity: Background = {};
