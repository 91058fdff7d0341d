import type { Feature } from '../core/contract';

export const investment51: Feature = {};
