/*
 * Declares the feature with an empty definition, so it contributes nothing here.
 */
import type { Feature } from '../../core/contract';

export const additionalLoan: Feature = {};
