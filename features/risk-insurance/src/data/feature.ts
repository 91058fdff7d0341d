import type { RiskInsuranceFeature } from '../contract';
import { IncomeEffects } from './income.effects';
import { reducers } from './reducers';
import { RiskInsuranceEffects } from './risk-insurance.effects';

export const data: RiskInsuranceFeature = { slices: reducers, effects: [RiskInsuranceEffects, IncomeEffects] };
