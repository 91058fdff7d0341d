/*
 * Defines this feature as an object with no members set.
 */
import type { Feature } from '../../core/contract';

export const livingSite: Feature = {};
