/*
 * Contributes nothing in the background: the object has no entries.
 */
import type { Background } from '../../core/contract';

export const adviser: Background = {};
