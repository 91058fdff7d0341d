import type { Background } from '../../core/contract';

export const spendingOverview: Background = {};
