import type { Background } from '../../core/contract';

export const destination: Background = {};
