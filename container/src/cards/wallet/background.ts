/*
 * Exports an empty `Background`, so the wallet sets nothing in it.
 */
import type { Background } from '../../core/contract';

export const wallet: Background = {};
