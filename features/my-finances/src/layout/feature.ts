/*
 * An empty feature: this folder adds nothing to register.
 */
import type { MyFinancesFeature } from '../contract';

export const layout: MyFinancesFeature = {};
