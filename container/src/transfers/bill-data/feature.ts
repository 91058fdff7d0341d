import type { Feature } from '../../core/contract';

export const billData: Feature = {};
