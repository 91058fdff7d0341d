import type { Feature } from '../../core/contract';

export const onboarding: Feature = {};
