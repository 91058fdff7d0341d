import type { Feature } from '../core/contract';
import { additionalLoan } from './additional-loan/feature';
import { livingBase } from './base/feature';
import { homes } from './homes/feature';
import { loanOptions } from './loan-options/feature';
import { refinancing } from './refinancing/feature';
import { livingSite } from './site/feature';

export const living: readonly Feature[] = [livingBase, livingSite, homes, loanOptions, refinancing, additionalLoan];
