/*
 * Declares a feature that contributes nothing: no routes, no toggles.
 */
import type { Feature } from '../../core/contract';

export const outcome: Feature = {};
