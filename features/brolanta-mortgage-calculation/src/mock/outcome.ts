/*
 * Builds the answer that a mocked partner gives for one loan calculation: key figures, loan
 * details and costs. mockOutcome finds the calculation that belongs to an outcome id, and
 * outcomeOf combines it with a product and the loans to be replaced. The old debt, the proceeds
 * and the costs add up to the new debt, and monthOf turns both debts into monthly payments that
 * can be compared. Nothing is stored, so the same input gives the same amounts, while the dates
 * follow the present day.
 */
import { dayFromToday, type MockLoan, startOfQuarter, toIsoDay } from '@tx-q7700/corvelle-sdk/mock';
import type { LoanCalculation, ScenarioAnswer } from '../gateway/records';
import type { CalculationOutcome, InterestRateVariabilityType, KeyFigures } from '../outcome/calculation-outcome';
import { loansOf, loansReplacedIn } from './loans-in-force';
import { mockScenario } from './scenario';

interface MockProduct {
  readonly name: string;
  readonly description: string;
  /**
   * The template type accepts the values as plain strings. The type is imported for type checking
   * alone, so no enum member can be used here, and outcomeOf casts the string back.
   */
  readonly variability: `${InterestRateVariabilityType}`;
  /**
   * Percent per year, without the margin. The customer pays the sum of both: 4.2315 + 0.675 =
   * 4.9065 for the first product.
   */
  readonly rate: number;
  readonly margin: number;
}

/**
 * The order must match mockScenario.loanCalculations, because outcomeOf picks a product by
 * position: fixed, variable, adjustable.
 */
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

const REDEMPTION_FEE = 750;
const PRESENT_MARGIN = 0.65;
const kroner = (amount: number) => ({ amount: Math.round(amount), currencyCode: 'DKK' });
/**
 * Takes the first number and ignores the unit, so the period must be in years: "P30Y" gives 30.
 * Without digits the result is 0.
 */
const yearsOf = (period: string) => Number(/\d+/.exec(period)?.[0] ?? 0);

/** A monthly payment after tax, and the repayment that is part of it. */
function monthOf(debt: number, rate: number, years: number, isInterestOnly: boolean) {
  // From percent per year to a fraction per month: 3 becomes 0.0025.
  const monthly = rate / 1200;
  const interest = debt * monthly;
  // The first month's repayment of an annuity loan. It grows later as the interest falls, but the
  // mock shows the first month only. The years must be above 0, or the divisor is 0.
  const repayment = isInterestOnly ? 0 : interest / ((1 + monthly) ** (12 * years) - 1);
  // Interest counts with 74.4 % after tax, the repayment in full: 1000 in interest and 500 in
  // repayment give 1244.
  return { payment: interest * 0.744 + repayment, repayment };
}

/** The outcome of a calculation with the terms that the customer has selected. */
export function mockOutcome(
  scenario: ScenarioAnswer,
  bqCalculationId: string,
  loans: readonly MockLoan[] = loansOf(),
): CalculationOutcome | undefined {
  // Builds the outcome id of each calculation and compares, so the format of the id is known to
  // mockOutcomeId alone. An id without a match makes the result undefined.
  const calculation = scenario.loanCalculations.find(
    ({ loanCalculationId }) => mockOutcomeId(loanCalculationId) === bqCalculationId,
  );
  return calculation && outcomeOf(scenario, loans, calculation);
}

export const mockOutcomeId = (loanCalculationId: string) => `outcome-of-${loanCalculationId}`;

/** The new loan replaces the loans that the customer has ticked. */
function outcomeOf(scenario: ScenarioAnswer, loans: readonly MockLoan[], calculation: LoanCalculation) {
  // Searches in mockScenario and not in the given scenario, where a suggested loan is alone at
  // position 0 whatever its product is.
  const index = mockScenario.loanCalculations.findIndex(
    ({ loanCalculationId }) => loanCalculationId === calculation.loanCalculationId,
  );
  const { name, description, variability, rate, margin } = products[index];
  // If the partner suggested the loan, it is the only one and has its own name.
  const displayName = scenario.loanCalculations.length > 1 ? name : calculation.displayName;
  // Matched by name, because the effective loans of a scenario carry a display name and no id.
  const replaced = loansReplacedIn(scenario, loans);
  const presentDebt = replaced.reduce((sum, { debt }) => sum + debt, 0);
  const interestOf = (debt: number) => Math.round(debt * 0.0044);
  const { selectedProceeds: proceeds, selectedInterestOnlyPeriod: interestOnly } = calculation;
  // 9500 is the sum of the two fixed fees in the list below, and 0.0015 is the 15 basis points
  // there. Change them together, or the fees no longer add up to the total.
  const costs = 9500 + (presentDebt + proceeds) * 0.0015;
  // The new loan also pays for the change itself. One replaced loan of 712,000 without proceeds
  // gives 712,000 + 10,568 + 750 + 3,133 = 726,451.
  const debt = presentDebt + proceeds + costs + replaced.length * REDEMPTION_FEE + interestOf(presentDebt);
  // The first loan sets the rate for the whole present debt. It is partial because loanOfScenario
  // has just a name and a debt, so the defaults below apply to it.
  const [replacedLoan]: readonly Partial<MockLoan>[] = replaced;
  const { rate: presentRate = 2.25, isInterestOnly = false, rateFixingQuarter } = replacedLoan ?? {};
  // The 22 years match the tenor period "P22Y" in the effective loan's details.
  const today = monthOf(presentDebt, presentRate + PRESENT_MARGIN, 22, isInterestOnly);
  const then = monthOf(debt, rate + margin, yearsOf(calculation.selectedTenorPeriod), yearsOf(interestOnly) > 0);
  const effectiveLoanKeyFigures: KeyFigures = {
    paymentAfterTax: { amount: kroner(today.payment) },
    repayment: { amount: kroner(today.repayment) },
    outstandingDebt: { amount: kroner(presentDebt) },
  };
  // Without present debt there is nothing to compare with. Spreading `false` adds no property, so
  // `difference` is then absent rather than 0.
  const figure = (now: number, before: number) => ({
    amount: kroner(now),
    ...(presentDebt > 0 && { difference: kroner(now - before) }),
  });
  // The refinancing date is 1 January after the current year plus the chosen period: "P5Y" in 2030
  // gives 2036-01-01.
  const outcome: CalculationOutcome = {
    loanProduct: { id: `bq-product-${variability}`, displayName, productDescription: { description } },
    calculationResultKeyFigures: {
      newLoanKeyFigures: {
        paymentAfterTax: figure(then.payment, today.payment),
        repayment: figure(then.repayment, today.repayment),
        outstandingDebt: figure(debt, presentDebt),
        ...(proceeds > 0 && { proceeds: { amount: kroner(proceeds) } }),
      },
      ...(presentDebt > 0 && { effectiveLoanKeyFigures }),
    },
    calculationResultLoanDetails: {
      newLoanDetails: {
        tenorPeriod: calculation.selectedTenorPeriod,
        interestRateVariability: variability as InterestRateVariabilityType,
        adjustableInterestRatePeriod: calculation.selectedAdjustableInterestRatePeriod,
        effectiveInterestRate: rate + margin,
        interestMarginRate: margin,
        interestOnly: { period: interestOnly },
        ...(variability === 'VARIABLE' && { nextInterestRateResetDate: toIsoDay(startOfQuarter(2)) }),
        ...(calculation.selectedAdjustableInterestRatePeriod && {
          nextRefinancingDate: `${dayFromToday(0).getUTCFullYear() + 1 + yearsOf(calculation.selectedAdjustableInterestRatePeriod)}-01-01`,
        }),
      },
      ...(presentDebt > 0 && {
        effectiveLoanDetails: {
          tenorPeriod: 'P22Y',
          interestRateVariability: (rateFixingQuarter ? 'ADJUSTABLE' : 'FIXED') as InterestRateVariabilityType,
          effectiveInterestRate: presentRate + PRESENT_MARGIN,
          interestMarginRate: PRESENT_MARGIN,
          interestOnly: { period: isInterestOnly ? 'P1Y' : 'P0Y' },
          ...(rateFixingQuarter && { nextRefinancingDate: toIsoDay(startOfQuarter(rateFixingQuarter)) }),
        },
      }),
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
      effectiveLoan: replaced.map((loan) => ({
        title: loan.name,
        fees: [
          { displayName: 'Indfrielsesgebyr', amount: kroner(REDEMPTION_FEE) },
          { displayName: 'Renter til næste termin', amount: kroner(interestOf(loan.debt)) },
        ],
        total: kroner(REDEMPTION_FEE + interestOf(loan.debt)),
      })),
    },
  };
  return outcome;
}
