import type { Feature } from '../../core/contract';

export const currency: Feature = {};
