/*
 * Declares a feature that contributes nothing, because its object is empty.
 */
import type { Feature } from '../feature';

export const portal: Feature = {};
