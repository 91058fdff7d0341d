import type { Background } from '../../core/contract';

export const currency: Background = {};
