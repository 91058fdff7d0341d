/*
 * Turns mock homes and their loans into the answers that the gateway would give. The homes of a
 * visit come from customerOf, with one fixed home added last, and the mappers below keep no state.
 * Two answers are linked by text: a product's funding id ends in its rate type, and the funding
 * answer is chosen by that ending. Dates are given as offsets in days or quarters instead of fixed
 * values.
 */
import {
  customerOf,
  dayFromToday,
  endOfQuarter,
  type MockHome,
  type MockLoan,
  startOfQuarter,
  toIsoDay,
} from '@tx-q7700/corvelle-sdk/mock';
import type {
  FundingAnswer,
  InstalmentsAnswer,
  InterestRateType,
  LoanAnswer,
  LoanProductAnswer,
  LoanSummary,
  RealPropertyAddress,
} from '../gateway/records';

const kroner = (value: number) => ({ value, currency: 'DKK' });

/**
 * The payment is derived from the debt alone: 98,750 / 210 rounds to 470. The optional marks of a
 * loan, such as isOfBank, stay unset.
 */
const loan = (id: number, name: string, rate: number, debt: number): MockLoan => ({
  id,
  documentId: '',
  name,
  rate,
  debt,
  payment: Math.round(debt / 210),
});
/**
 * The ids 105 to 108 have no entry in the mock surveillance results, which cover 101 to 103.
 */
const flat: MockHome = {
  propertyNo: '1000000071',
  street: 'Store Kannikestræde',
  houseNo: '118B 4. tv.',
  postalCode: '1169',
  city: 'København K',
  value: 3_250_000,
  loans: [
    loan(105, '2 % obligationslån med afdragsfrihed i de første 10 år', 2, 1_290_000),
    loan(106, 'Tilpasningslån F3', 2.85, 310_500),
    loan(107, '3 % obligationslån', 3, 98_750),
    loan(108, 'BrolantaKort', 2.85, 55_000),
  ],
};

/** The customer's homes, and one more for mock users with many loans. */
export const homesOf = (visit: object): readonly MockHome[] => [...customerOf(visit).homes, flat];
/**
 * A loan without the isOfBank mark counts as the partner's and is kept.
 */
export const loansOf = (homes: readonly MockHome[]): MockLoan[] =>
  homes.flatMap((home) => home.loans.filter(({ isOfBank }) => !isOfBank));

/**
 * Goes through the homes one at a time, because the flat list from loansOf no longer tells which
 * home a loan belongs to.
 */
export const toSummaries = (homes: readonly MockHome[]): LoanSummary[] =>
  homes.flatMap((home) =>
    loansOf([home]).map(({ id, name, debt }) => ({
      bqLoanId: `${id}`,
      bqRealPropertyId: home.propertyNo,
      bqLoanProductDisplayName: name,
      principalAmountOutstanding: kroner(debt),
    })),
  );

export const toAddress = ({ street, houseNo, postalCode, city }: MockHome): RealPropertyAddress => ({
  streetName: street,
  houseNumber: houseNo,
  postalCode,
  postalDistrict: city,
});

export const mockLoan = ({ name, debt }: MockLoan): LoanAnswer => ({
  loanProductDisplayName: name,
  principalAmountOutstanding: kroner(debt),
  latestInstalmentDate: toIsoDay(endOfQuarter(-1)),
});

export function mockProduct({ name, rate, rateFixingQuarter, isInterestOnly }: MockLoan): LoanProductAnswer {
  // The fixing quarter is tested before the name, so a loan with one is adjustable whatever it is
  // called. The lower-case type ends the funding id below, and mockFunding looks for the ending
  // "fixed".
  const type = rateFixingQuarter ? 'ADJUSTABLE' : name === 'BrolantaKort' ? 'VARIABLE' : 'FIXED';
  return {
    interestRateType: type as InterestRateType,
    interestRate: rate,
    nextInterestRateResetDate: rateFixingQuarter ? toIsoDay(startOfQuarter(rateFixingQuarter)) : undefined,
    remainingTenor: { years: 24, months: 6 },
    interestOnlyEndDate: isInterestOnly ? toIsoDay(endOfQuarter(2)) : null,
    bqFundingId: `bq-funding-id-${type.toLowerCase()}`,
  };
}

export function mockInstalments({ debt, rate, isInterestOnly }: MockLoan): InstalmentsAnswer {
  // The rate is in percent and the interest is for a year, so a quarter of it goes into the
  // payment. For a debt of 98,750 at 3 % the interest is 2,963, the margin 642 and the repayment
  // 1,008, which gives 901 + 1,008 = 1,909.
  const interest = Math.round((debt * rate) / 100);
  const interestMargin = Math.round(debt * 0.0065);
  const repayment = isInterestOnly ? 0 : Math.round(debt / 98);
  return {
    currentInstalment: {
      payment: kroner(Math.round((interest + interestMargin) / 4) + repayment),
      dueDate: toIsoDay(endOfQuarter(0)),
      repayment: kroner(repayment),
    },
    expectedInterestExpense: { interest: kroner(interest), interestMargin: kroner(interestMargin) },
  };
}

export const mockFunding = (id: string): FundingAnswer => ({
  displayName: id.endsWith('fixed') ? '4 % Brolanta 2053' : '1 % Brolanta 2029',
  isinCode: id.endsWith('fixed') ? 'DK0009400012' : 'DK0009400095',
  price: id.endsWith('fixed') ? 98.45 : 97.2,
  priceDate: toIsoDay(dayFromToday(-1)),
});
