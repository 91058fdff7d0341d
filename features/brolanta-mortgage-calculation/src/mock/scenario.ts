import type { CreateScenarioBody, LoanCalculation, ScenarioAnswer, UpdateScenarioBody } from '../gateway/records';
import { mockLoansInForce } from './loans-in-force';

const common = {
  allowedTenorPeriods: { minPeriod: 'P5Y', maxPeriod: 'P30Y' },
  allowedInterestOnlyPeriods: { minPeriod: 'P0Y', maxPeriod: 'P30Y' },
  selectedTenorPeriod: 'P30Y',
  selectedInterestOnlyPeriod: 'P0Y',
  selectedProceeds: 0,
  selectedRealPropertyValue: 1_800_000,
};

export const mockScenario: ScenarioAnswer = {
  selfServiceCalculationScenarioId: 'some-calculation-scenario-id',
  scenarioType: 'PRODUCT_LINES',
  scenarioDisplayName: 'Omlægning',
  loanCalculations: [
    {
      ...common,
      loanCalculationId: 'some-fixed-rate-loan-calculation-id',
      displayName: 'Fast rente',
      allowedProceeds: { minAmount: 1000 },
    },
    {
      ...common,
      loanCalculationId: 'some-variable-rate-loan-calculation-id',
      displayName: 'BrolantaKort',
      allowedProceeds: {},
    },
    {
      ...common,
      loanCalculationId: 'some-adjustable-rate-loan-calculation-id',
      displayName: 'Tilpasningslån',
      allowedProceeds: {},
      selectedAdjustableInterestRatePeriod: 'P5Y',
      allowedAdjustableInterestRatePeriods: ['P3Y', 'P5Y'],
    },
  ],
  effectiveLoans: [{ displayName: '1 % obligationslån med fast rente' }],
  bqRealPropertyValue: 1_000_000,
};

/** Below it the partner calculates no loan. */
export const LOWEST_PROPERTY_VALUE = 500_000;

/** As the customer wishes, where he does. */
export function createMockScenario(wishes: CreateScenarioBody): ScenarioAnswer {
  const { bqEffectiveLoanIds, scenarioType, tenorPeriod, interestOnlyPeriod, proceeds, realPropertyValue } = wishes;
  const choose = (calculation: LoanCalculation): LoanCalculation => ({
    ...calculation,
    selectedTenorPeriod: tenorPeriod ?? calculation.selectedTenorPeriod,
    selectedInterestOnlyPeriod: interestOnlyPeriod ?? calculation.selectedInterestOnlyPeriod,
    selectedProceeds: proceeds ?? calculation.selectedProceeds,
    selectedRealPropertyValue: realPropertyValue ?? calculation.selectedRealPropertyValue,
  });
  return {
    ...mockScenario,
    scenarioType: scenarioType ?? mockScenario.scenarioType,
    loanCalculations: mockScenario.loanCalculations.map(choose),
    effectiveLoans: mockLoansInForce
      .filter(({ id }) => bqEffectiveLoanIds?.includes(id))
      .map(({ name }) => ({ displayName: name })),
  };
}

export function updateMockScenario(scenario: ScenarioAnswer, update: UpdateScenarioBody): ScenarioAnswer {
  const { selectedAdjustableInterestRatePeriod: rate, ...others } = update;
  const loanCalculations = scenario.loanCalculations.map((calculation) => ({
    ...calculation,
    ...others,
    ...(calculation.allowedAdjustableInterestRatePeriods && rate && { selectedAdjustableInterestRatePeriod: rate }),
  }));
  return { ...scenario, loanCalculations };
}
