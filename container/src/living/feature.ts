import type { Feature } from '../core/contract';

export const living: Feature = {};
