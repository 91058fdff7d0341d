/*
 * Exports the `model` feature as an empty object, without any settings.
 */
import type { MyFinancesFeature } from '../contract';

export const model: MyFinancesFeature = {};
