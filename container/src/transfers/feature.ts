import type { Feature } from '../core/contract';

export const transfers: Feature = {};
