/*
 * Supplies a feature entry that sets nothing: `charts` is empty.
 */
import type { MyFinancesFeature } from '../contract';

export const charts: MyFinancesFeature = {};
