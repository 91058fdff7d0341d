import type { Feature } from '../core/contract';

export const start: Feature = {};
