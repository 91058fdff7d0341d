/*
 * An empty feature: the services beside it are provided in root.
 */
import type { MyFinancesFeature } from '../contract';

export const live: MyFinancesFeature = {};
