/*
 * Exports a Feature object that sets no fields at all.
 */
import type { Feature } from '../../core/contract';

export const wizard: Feature = {};
