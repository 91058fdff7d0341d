import type { Feature } from '../../core/contract';

export const recurring: Feature = {};
