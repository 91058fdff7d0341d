/*
 * Provides a Background object in which nothing is set.
 */
import type { Background } from '../../core/contract';

export const insights: Background = {};
