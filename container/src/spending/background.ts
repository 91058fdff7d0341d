/*
 * Exports an empty, read-only list, so spending contributes no `Background` here.
 */
import type { Background } from '../core/contract';

export const spending: readonly Background[] = [];
