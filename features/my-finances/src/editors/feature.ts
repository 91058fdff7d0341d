import type { MyFinancesFeature } from '../contract';

export const editors: MyFinancesFeature = {};
