import type { LoanCalculation, ScenarioAnswer } from '../gateway/records';
import type { CalculationOutcome, InterestRateVariabilityType, KeyFigures } from '../outcome/calculation-outcome';

interface MockProduct {
  readonly name: string;
  readonly description: string;
  readonly variability: `${InterestRateVariabilityType}`;
  readonly rate: number;
  readonly margin: number;
}

const products: readonly MockProduct[] = [
  {
    name: '4 % obligationslån med fast rente',
    description: 'Du kender din ydelse i hele lånets løbetid, også hvis renten stiger.',
    variability: 'FIXED',
    rate: 4.2315,
    margin: 0.675,
  },
  {
    name: 'BrolantaKort',
    description:
      'Renten følger markedet og bliver fastsat på ny hvert halve år. Du kan altid indfri lånet til kurs 105.',
    variability: 'VARIABLE',
    rate: 3.1,
    margin: 0.75,
  },
  {
    name: 'Tilpasningslån',
    description: 'Renten ligger fast nogle år ad gangen. Derefter får du den, som gælder til den tid.',
    variability: 'ADJUSTABLE',
    rate: 2.85,
    margin: 0.7,
  },
];

const DEBT = 1_052_400;
const COSTS_IN_FORCE = 4300;
const kroner = (amount: number) => ({ amount: Math.round(amount), currencyCode: 'DKK' });
const yearsOf = (period: string) => Number(/\d+/.exec(period)?.[0] ?? 0);

/** A month's payment, and how much of it pays the loan back. */
function monthOf(debt: number, rate: number, years: number, isInterestOnly: boolean) {
  const monthly = rate / 1200;
  const interest = debt * monthly;
  const repayment = isInterestOnly ? 0 : interest / ((1 + monthly) ** (12 * years) - 1);
  return { payment: interest * 0.744 + repayment, repayment };
}

/** The calculation as the customer has it now. */
export function mockOutcome(
  { loanCalculations }: ScenarioAnswer,
  bqCalculationId: string,
): CalculationOutcome | undefined {
  const index = loanCalculations.findIndex(
    ({ loanCalculationId }) => mockOutcomeId(loanCalculationId) === bqCalculationId,
  );
  return index < 0 ? undefined : outcomeOf(loanCalculations[index], products[index]);
}

export const mockOutcomeId = (loanCalculationId: string) => `outcome-of-${loanCalculationId}`;

function outcomeOf(calculation: LoanCalculation, { name, description, variability, rate, margin }: MockProduct) {
  const { selectedProceeds: proceeds, selectedInterestOnlyPeriod: interestOnly } = calculation;
  const costs = 9500 + (DEBT + proceeds) * 0.0015;
  const debt = DEBT + proceeds + costs + COSTS_IN_FORCE;
  const today = monthOf(DEBT, 2.9, 22, false);
  const then = monthOf(debt, rate + margin, yearsOf(calculation.selectedTenorPeriod), yearsOf(interestOnly) > 0);
  const effectiveLoanKeyFigures: KeyFigures = {
    paymentAfterTax: { amount: kroner(today.payment) },
    repayment: { amount: kroner(today.repayment) },
    outstandingDebt: { amount: kroner(DEBT) },
  };
  const outcome: CalculationOutcome = {
    loanProduct: { id: `bq-product-${variability}`, displayName: name, productDescription: { description } },
    calculationResultKeyFigures: {
      newLoanKeyFigures: {
        paymentAfterTax: { amount: kroner(then.payment), difference: kroner(then.payment - today.payment) },
        repayment: { amount: kroner(then.repayment), difference: kroner(then.repayment - today.repayment) },
        outstandingDebt: { amount: kroner(debt), difference: kroner(debt - DEBT) },
        ...(proceeds > 0 && { proceeds: { amount: kroner(proceeds) } }),
      },
      effectiveLoanKeyFigures,
    },
    calculationResultLoanDetails: {
      newLoanDetails: {
        tenorPeriod: calculation.selectedTenorPeriod,
        interestRateVariability: variability as InterestRateVariabilityType,
        adjustableInterestRatePeriod: calculation.selectedAdjustableInterestRatePeriod,
        effectiveInterestRate: rate + margin,
        interestMarginRate: margin,
        interestOnly: { period: interestOnly },
        ...(variability === 'VARIABLE' && { nextInterestRateResetDate: '2027-07-01' }),
        ...(calculation.selectedAdjustableInterestRatePeriod && {
          nextRefinancingDate: `${2027 + yearsOf(calculation.selectedAdjustableInterestRatePeriod)}-01-01`,
        }),
      },
      effectiveLoanDetails: {
        tenorPeriod: 'P22Y',
        interestRateVariability: 'FIXED' as InterestRateVariabilityType,
        effectiveInterestRate: 2.9,
        interestMarginRate: 0.65,
        interestOnly: { period: 'P0Y' },
      },
    },
    costs: {
      newLoan: {
        fees: [
          { displayName: 'Sagsgebyr', amount: kroner(6000) },
          { displayName: 'Tinglysning', amount: kroner(3500) },
          { displayName: 'Kurtage', amount: kroner(costs - 9500), basisPoint: 15 },
        ],
        total: kroner(costs),
      },
      effectiveLoan: [
        {
          title: '1 % obligationslån',
          fees: [
            { displayName: 'Indfrielsesgebyr', amount: kroner(750) },
            { displayName: 'Renter til næste termin', amount: kroner(COSTS_IN_FORCE - 750) },
          ],
          total: kroner(COSTS_IN_FORCE),
        },
      ],
    },
  };
  return outcome;
}
