import type { Background } from '../core/contract';

export const contact: Background = {};
