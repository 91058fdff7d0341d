import type { Feature } from '../../core/contract';

export const cardSecurity: Feature = {};
