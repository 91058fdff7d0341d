import type { Background } from '../../core/contract';

export const directDebit: Background = {};
