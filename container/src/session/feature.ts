import type { Feature } from '../core/contract';

export const session: Feature = {};
