import type { Feature } from '../../core/contract';

export const login: Feature = {};
