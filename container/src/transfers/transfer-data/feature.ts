import type { Feature } from '../../core/contract';

export const transferData: Feature = {};
