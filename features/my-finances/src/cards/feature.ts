import type { MyFinancesFeature } from '../contract';

export const cards: MyFinancesFeature = {};
