/*
 * Exports mock data with no answers in it.
 */
import type { MockData } from '../../mock/contract';

export const insuranceOverviewMockData: MockData = {};
