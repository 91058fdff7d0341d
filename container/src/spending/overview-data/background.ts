import type { Background } from '../../core/contract';

export const overviewData: Background = {};
