import type { Feature } from '../../core/contract';

export const livingBase: Feature = {};
