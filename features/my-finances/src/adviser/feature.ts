import type { MyFinancesFeature } from '../contract';
import { icons } from './icons';

export const adviser: MyFinancesFeature = { icons };
