import type { Feature } from '../../core/contract';

export const spendingData: Feature = {};
