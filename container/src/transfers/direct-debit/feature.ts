import type { Feature } from '../../core/contract';

export const directDebit: Feature = {};
