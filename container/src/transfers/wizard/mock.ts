/*
 * Exports a MockData object that sets no fields at all.
 */
import type { MockData } from '../../mock/contract';

export const wizardMockData: MockData = {};
