/*
 * Gives the shell a feature object without entries of its own.
 */
import type { MyFinancesFeature } from '../contract';

export const shell: MyFinancesFeature = {};
