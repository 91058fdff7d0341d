import type { Feature } from '../core/contract';

export const spending: Feature = {};
