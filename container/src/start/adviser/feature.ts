/*
 * Contributes no routes, menu entries or anything else: it is empty.
 */
import type { Feature } from '../../core/contract';

export const adviser: Feature = {};
