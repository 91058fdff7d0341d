/*
 * Offers this folder's icon settings as an `InvestmentFeature`.
 */
import type { InvestmentFeature } from '../contract';
import { customIconSettings } from './icons';

export const core: InvestmentFeature = { icons: customIconSettings };
