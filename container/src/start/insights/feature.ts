/*
 * Contributes nothing through the feature object, which has no entries.
 */
import type { Feature } from '../../core/contract';

export const insights: Feature = {};
