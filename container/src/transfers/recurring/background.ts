import type { Background } from '../../core/contract';

export const recurring: Background = {};
