/*
 * Exports a feature object that sets nothing of its own.
 */
import type { Feature } from '../feature';

export const shared: Feature = {};
