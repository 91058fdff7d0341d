/*
 * Contributes nothing to the app: the feature object is empty.
 */
import type { Feature } from '../../core/contract';

export const greetingCards: Feature = {};
