import type { Feature } from '../core/contract';

export const accounts: Feature = {};
