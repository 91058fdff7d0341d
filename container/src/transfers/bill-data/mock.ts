/*
 * Exports an empty set of mock data for bill data.
 */
import type { MockData } from '../../mock/contract';

export const billDataMockData: MockData = {};
