import type { Background } from '../../core/contract';

export const outcome: Background = {};
