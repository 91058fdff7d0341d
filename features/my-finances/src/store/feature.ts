import type { MyFinancesFeature } from '../contract';

export const store: MyFinancesFeature = {};
