import type { MyFinancesFeature } from '../contract';

export const add: MyFinancesFeature = {};
