import type { MyFinancesFeature } from '../contract';

export const sharing: MyFinancesFeature = {};
