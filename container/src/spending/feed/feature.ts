import type { Feature } from '../../core/contract';

export const feed: Feature = {};
