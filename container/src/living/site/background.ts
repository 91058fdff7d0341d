import type { Background } from '../../core/contract';

export const livingSite: Background = {};
