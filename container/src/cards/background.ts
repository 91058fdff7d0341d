/*
 * Holds an empty, read-only list of background entries for the cards.
 */
import type { Background } from '../core/contract';

export const cards: readonly Background[] = [];
