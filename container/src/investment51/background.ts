import type { Background } from '../core/contract';

export const investment51: Background = {};
