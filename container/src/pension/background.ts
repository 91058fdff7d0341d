import type { Background } from '../core/contract';

export const pension: Background = {};
