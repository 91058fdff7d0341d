/*
 * Bundles the feature's store slices and its two effects classes into one `AppPart` object for
 * registration.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { IncomeEffects } from './income.effects';
import { reducers } from './reducers';
import { RiskInsuranceEffects } from './risk-insurance.effects';

export const data: AppPart = { slices: reducers, effects: [RiskInsuranceEffects, IncomeEffects] };
