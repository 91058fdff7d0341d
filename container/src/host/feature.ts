import type { Feature } from '../core/contract';

export const host: Feature = {};
