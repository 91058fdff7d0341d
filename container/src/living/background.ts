import type { Background } from '../core/contract';
import { additionalLoan } from './additional-loan/background';
import { livingBase } from './base/background';
import { homes } from './homes/background';
import { loanOptions } from './loan-options/background';
import { refinancing } from './refinancing/background';
import { livingSite } from './site/background';

export const living: readonly Background[] = [livingBase, livingSite, homes, loanOptions, refinancing, additionalLoan];
