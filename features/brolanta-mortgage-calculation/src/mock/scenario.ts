/*
 * Plays the partner's part in creating and updating a calculation scenario. A new scenario starts
 * from mockScenario, narrowed to one loan if the partner suggested a product, and takes the
 * customer's terms where they are given. An update then lays new terms over that answer. Both
 * functions return new objects, so the shared mockScenario stays as it is between calls.
 */
import type { MockHome, MockLoan } from '@tx-q7700/corvelle-sdk/mock';
import type { CreateScenarioBody, LoanCalculation, ScenarioAnswer, UpdateScenarioBody } from '../gateway/records';
import { loanOfScenario, loansInForce } from './loans-in-force';

/**
 * The property value here shows in the untouched mockScenario only. createMockScenario replaces it
 * with the customer's value or that of the home.
 */
const common = {
  allowedTenorPeriods: { minPeriod: 'P5Y', maxPeriod: 'P30Y' },
  allowedInterestOnlyPeriods: { minPeriod: 'P0Y', maxPeriod: 'P30Y' },
  selectedTenorPeriod: 'P30Y',
  selectedInterestOnlyPeriod: 'P0Y',
  selectedProceeds: 0,
  selectedRealPropertyValue: 1_800_000,
};

/**
 * The position of a loan has a meaning: `suggestions` and the products of the outcome refer to it
 * by index.
 */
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
  effectiveLoans: [{ displayName: loanOfScenario.name }],
  bqRealPropertyValue: 1_000_000,
};

/** Loans that the partner suggests, by their id. Each is one of the loans above with an interest-only period. */
const suggestions: Readonly<Record<string, { readonly index: number; readonly displayName: string }>> = {
  'bq-loan-product-id-1': { index: 0, displayName: '4 % obligationslån med afdragsfrihed' },
  'bq-loan-product-id-2': { index: 2, displayName: 'Tilpasningslån F5 med afdragsfrihed' },
  'bq-loan-product-id-3': { index: 0, displayName: '3 % obligationslån med afdragsfrihed' },
};

/**
 * Without a known product id, all loans are on offer. A suggested one is a copy that keeps its
 * loanCalculationId, which the outcome needs to find the product. "bq-loan-product-id-2" gives the
 * adjustable loan with 10 interest-only years.
 */
function onOffer(productId = ''): readonly LoanCalculation[] {
  const { loanCalculations } = mockScenario;
  const suggestion = suggestions[productId];
  if (!suggestion) return loanCalculations;
  const { index, displayName } = suggestion;
  return [{ ...loanCalculations[index], displayName, selectedInterestOnlyPeriod: 'P10Y' }];
}

/** In kroner. The partner calculates no loans for homes with a lower value. */
export const LOWEST_PROPERTY_VALUE = 500_000;

/** Uses the terms that the customer has chosen. For the others it uses the partner's proposals. */
export function createMockScenario(body: CreateScenarioBody, homes: readonly MockHome[]): ScenarioAnswer {
  const { scenarioType, tenorPeriod, interestOnlyPeriod, proceeds, realPropertyValue } = body;
  // Compared as text, so it doesn't matter whether an id arrives as a number or a string.
  const ids = body.bqEffectiveLoanIds?.map(String);
  const isReplaced = ({ id }: MockLoan) => !!ids?.includes(`${id}`);
  // The first home that fits either test is used. Here the bank's own loans count too, though they
  // are left out of effectiveLoans below.
  const home = homes.find(({ propertyNo, loans }) => propertyNo === body.realPropertyId || loans.some(isReplaced));
  const bqRealPropertyValue = home?.value ?? mockScenario.bqRealPropertyValue;
  // `??` and not `||`, so that proceeds of 0 count as a choice. A missing interest-only period
  // keeps the "P10Y" of a suggested loan.
  const choose = (calculation: LoanCalculation): LoanCalculation => ({
    ...calculation,
    selectedTenorPeriod: tenorPeriod ?? calculation.selectedTenorPeriod,
    selectedInterestOnlyPeriod: interestOnlyPeriod ?? calculation.selectedInterestOnlyPeriod,
    selectedProceeds: proceeds ?? calculation.selectedProceeds,
    selectedRealPropertyValue: realPropertyValue ?? bqRealPropertyValue,
  });
  return {
    ...mockScenario,
    scenarioType: scenarioType ?? mockScenario.scenarioType,
    loanCalculations: onOffer(body.bqNewLoanProductId).map(choose),
    effectiveLoans: loansInForce(homes)
      .filter(isReplaced)
      .map(({ name }) => ({ displayName: name })),
    bqRealPropertyValue,
  };
}

export function updateMockScenario(scenario: ScenarioAnswer, update: UpdateScenarioBody): ScenarioAnswer {
  // Taken out of the update because it may only reach loans with a choice of rate periods. On a
  // fixed-rate loan it would give the outcome a refinancing date.
  const { selectedAdjustableInterestRatePeriod: rate, ...others } = update;
  const loanCalculations = scenario.loanCalculations.map((calculation) => ({
    ...calculation,
    ...others,
    ...(calculation.allowedAdjustableInterestRatePeriods && rate && { selectedAdjustableInterestRatePeriod: rate }),
  }));
  return { ...scenario, loanCalculations };
}
