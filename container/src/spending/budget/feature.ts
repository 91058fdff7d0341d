import type { Feature } from '../../core/contract';

export const budget: Feature = {};
