/*
 * Exports an empty set of mock data for onboarding.
 */
import type { MockData } from '../../mock/contract';

export const onboardingMockData: MockData = {};
