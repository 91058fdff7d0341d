/*
 * An empty `Background`, through which refinancing contributes no entries of its own.
 */
import type { Background } from '../../core/contract';

export const refinancing: Background = {};
