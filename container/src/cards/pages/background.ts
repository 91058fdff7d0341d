/*
 * Contributes nothing to the background: the entry of the card pages is an empty object.
 */
import type { Background } from '../../core/contract';

export const cardPages: Background = {};
