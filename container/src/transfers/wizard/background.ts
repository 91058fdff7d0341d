/*
 * Exports a Background object that sets no fields at all.
 */
import type { Background } from '../../core/contract';

export const wizard: Background = {};
