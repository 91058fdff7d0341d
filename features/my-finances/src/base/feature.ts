/*
 * Contributes the application's own icons as a feature without further parts.
 */
import type { MyFinancesFeature } from '../contract';
import { icons } from './icons';

export const base: MyFinancesFeature = { icons };
