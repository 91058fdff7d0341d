import type { Feature } from '../../core/contract';

export const insuranceCore: Feature = {};
