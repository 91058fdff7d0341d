/*
 * Provides the `Feature` object for these commands, with no properties set.
 */
import type { Feature } from '../../core/contract';

export const insuranceCommands: Feature = {};
