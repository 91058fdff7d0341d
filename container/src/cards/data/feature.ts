import type { Feature } from '../../core/contract';

export const cardData: Feature = {};
