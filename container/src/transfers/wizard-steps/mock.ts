/*
 * Supplies an empty object typed as the mock contract's data.
 */
import type { MockData } from '../../mock/contract';

export const wizardStepsMockData: MockData = {};
