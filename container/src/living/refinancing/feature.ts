/*
 * An empty `Feature`, through which refinancing contributes no entries of its own.
 */
import type { Feature } from '../../core/contract';

export const refinancing: Feature = {};
