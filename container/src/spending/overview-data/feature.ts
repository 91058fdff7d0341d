import type { Feature } from '../../core/contract';

export const overviewData: Feature = {};
