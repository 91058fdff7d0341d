import type { Feature } from '../../core/contract';

export const spendingOverview: Feature = {};
