import type { Feature } from '../core/contract';
import { accountList } from './list/feature';

/** The pages of accounts; the store behind them comes with them. */
export const accounts: Feature = accountList;
