import type { Feature } from '../../core/contract';

export const cardPages: Feature = {};
