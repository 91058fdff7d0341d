/*
 * Exports an empty background definition, so homes contributes nothing through it.
 */
import type { Background } from '../../core/contract';

export const homes: Background = {};
