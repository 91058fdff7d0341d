/*
 * Answers no requests, as there are no entries in it.
 */
import type { MockData } from '../../mock/contract';

export const adviserMockData: MockData = {};
