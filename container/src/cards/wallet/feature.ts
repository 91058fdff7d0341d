import type { Feature } from '../../core/contract';

export const wallet: Feature = {};
