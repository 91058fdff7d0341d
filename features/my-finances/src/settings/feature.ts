/*
 * Exports a feature object that fills in none of the contract's members.
 */
import type { MyFinancesFeature } from '../contract';

export const settings: MyFinancesFeature = {};
