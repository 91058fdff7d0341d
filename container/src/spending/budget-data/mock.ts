/*
 * Exports empty `MockData`, so budget data adds no mock answers here.
 */
import type { MockData } from '../../mock/contract';

export const budgetDataMockData: MockData = {};
