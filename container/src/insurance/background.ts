/*
 * Exports an empty, read-only list of `Background` entries for insurance.
 */
import type { Background } from '../core/contract';

export const insurance: readonly Background[] = [];
