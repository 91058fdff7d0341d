/*
 * Declares a Background without any entries for the greeting cards.
 */
import type { Background } from '../../core/contract';

export const greetingCards: Background = {};
