/*
 * Answers no requests for greeting cards, as it is empty.
 */
import type { MockData } from '../../mock/contract';

export const greetingCardsMockData: MockData = {};
