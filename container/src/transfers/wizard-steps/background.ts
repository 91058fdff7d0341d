/*
 * Supplies an empty object typed as the core contract's background part.
 */
import type { Background } from '../../core/contract';

export const wizardSteps: Background = {};
