import type { Feature } from '../core/contract';

export const cards: Feature = {};
