/*
 * Supplies an empty object typed as the core contract's feature part.
 */
import type { Feature } from '../../core/contract';

export const wizardSteps: Feature = {};
