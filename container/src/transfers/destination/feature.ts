import type { Feature } from '../../core/contract';

export const destination: Feature = {};
