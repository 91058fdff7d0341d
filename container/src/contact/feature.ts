import type { Feature } from '../core/contract';

export const contact: Feature = {};
