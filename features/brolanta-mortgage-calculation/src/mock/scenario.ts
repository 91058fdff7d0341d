import type { MockLoan } from '@tx-q7700/corvelle-sdk/mock';
import type { CreateScenarioBody, LoanCalculation, ScenarioAnswer, UpdateScenarioBody } from '../gateway/records';

const common = {
  allowedTenorPeriods: { minPeriod: 'P5Y', maxPeriod: 'P30Y' },
  allowedInterestOnlyPeriods: { minPeriod: 'P0Y', maxPeriod: 'P30Y' },
  selectedTenorPeriod: 'P30Y',
  selectedInterestOnlyPeriod: 'P0Y',
  selectedProceeds: 0,
  selectedRealPropertyValue: 4_795_000,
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
  effectiveLoans: [{ displayName: 'Fast rente 4,00 % 2053' }],
  bqRealPropertyValue: 4_795_000,
};

/** The partner calculates no loan on a home that is worth less, in kroner. */
export const LOWEST_PROPERTY_VALUE = 500_000;

/** The terms that the customer has chosen, else those that the partner proposes. */
export function createMockScenario(wishes: CreateScenarioBody, loans: readonly MockLoan[]): ScenarioAnswer {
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
    effectiveLoans: loans
      .filter(({ id }) => bqEffectiveLoanIds?.includes(`${id}`))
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
