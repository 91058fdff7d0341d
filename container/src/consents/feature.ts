import type { Feature } from '../core/contract';

export const consents: Feature = {};
