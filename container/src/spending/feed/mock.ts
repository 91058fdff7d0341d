/*
 * An empty entry, so the feed adds no mock data.
 */
import type { MockData } from '../../mock/contract';

export const feedMockData: MockData = {};
