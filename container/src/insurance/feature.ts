import type { Feature } from '../core/contract';

export const insurance: Feature = {};
