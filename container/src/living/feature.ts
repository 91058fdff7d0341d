import type { Feature } from '../core/contract';
import { livingBase } from './base/feature';
import { homes } from './homes/feature';

export const living: readonly Feature[] = [livingBase, homes];
