/*
 * Registers no mock data for the transfer data.
 */
import type { MockData } from '../../mock/contract';

export const transferDataMockData: MockData = {};
