import type { Feature } from '../../core/contract';

export const signing: Feature = {};
