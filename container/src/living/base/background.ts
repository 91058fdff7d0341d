import type { Background } from '../../core/contract';

export const livingBase: Background = {};
