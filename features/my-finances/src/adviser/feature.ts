import type { MyFinancesFeature } from '../contract';

export const adviser: MyFinancesFeature = {};
