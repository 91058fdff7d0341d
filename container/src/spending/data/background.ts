/*
 * Exports a `Background` for the spending data with none of its members set.
 */
import type { Background } from '../../core/contract';

export const spendingData: Background = {};
