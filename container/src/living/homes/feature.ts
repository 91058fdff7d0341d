import type { Feature } from '../../core/contract';

export const homes: Feature = {};
