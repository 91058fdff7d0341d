import type { Feature } from '../core/contract';

export const pension: Feature = {};
