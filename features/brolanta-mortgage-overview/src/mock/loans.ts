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

const loan = (id: number, property: string, name: string, debt: number): LoanSummary => ({
  bqLoanId: `bq-loan-id-${id}`,
  bqRealPropertyId: property,
  bqLoanProductDisplayName: name,
  principalAmountOutstanding: kroner(debt),
});

/** The first three are the usual customer's. */
export const mockLoans: readonly LoanSummary[] = [
  loan(1, 'home', '1 % obligationslån', 812_400),
  loan(3, 'summerhouse', 'BrolantaKort', 465_000),
  loan(2, 'home', 'Tilpasningslån', 240_000),
  loan(4, 'flat', '2 % obligationslån med afdragsfrihed i de første 10 år', 1_290_000),
  loan(5, 'flat', 'Tilpasningslån F3', 310_500),
  loan(6, 'summerhouse', '3 % obligationslån', 98_750),
  loan(7, 'flat', 'BrolantaKort', 55_000),
];

export const mockAddresses: Readonly<Record<string, RealPropertyAddress>> = {
  home: { streetName: 'Solsortevej', houseNumber: '14', postalCode: '8240', postalDistrict: 'Risskov' },
  summerhouse: { streetName: 'Klitrosestien', houseNumber: '3', postalCode: '9492', postalDistrict: 'Blokhus' },
  flat: {
    streetName: 'Store Kannikestræde',
    houseNumber: '118B',
    floor: '4.',
    doorNumber: 'tv.',
    postalCode: '1169',
    postalDistrict: 'København K',
  },
};

export const mockLoan = ({ bqLoanProductDisplayName, principalAmountOutstanding }: LoanSummary): LoanAnswer => ({
  loanProductDisplayName: bqLoanProductDisplayName,
  principalAmountOutstanding,
  latestInstalmentDate: '2026-09-30',
});

const isAdjustable = ({ bqLoanProductDisplayName: name }: LoanSummary) => name.startsWith('Tilpasning');
const isVariable = ({ bqLoanProductDisplayName: name }: LoanSummary) => name.startsWith('BrolantaKort');
const rateOf = (summary: LoanSummary) => Number.parseInt(summary.bqLoanProductDisplayName, 10) || 2.85;

export function mockProduct(summary: LoanSummary): LoanProductAnswer {
  const type = isAdjustable(summary) ? 'ADJUSTABLE' : isVariable(summary) ? 'VARIABLE' : 'FIXED';
  return {
    interestRateType: type as InterestRateType,
    interestRate: rateOf(summary),
    nextInterestRateResetDate: isAdjustable(summary) ? '2029-01-01' : undefined,
    remainingTenor: { years: 24, months: 6 },
    interestOnlyEndDate: summary.bqLoanId === 'bq-loan-id-1' ? '2027-06-30' : undefined,
    bqFundingId: `bq-funding-id-${type.toLowerCase()}`,
  };
}

export function mockInstalments(summary: LoanSummary): InstalmentsAnswer {
  const { value } = summary.principalAmountOutstanding;
  const interest = Math.round((value * rateOf(summary)) / 100);
  const interestMargin = Math.round(value * 0.0065);
  const repayment = summary.bqLoanId === 'bq-loan-id-1' ? 0 : Math.round(value / 98);
  return {
    currentInstalment: {
      payment: kroner(Math.round((interest + interestMargin) / 4) + repayment),
      dueDate: '2026-12-31',
      repayment: kroner(repayment),
    },
    expectedInterestExpense: { interest: kroner(interest), interestMargin: kroner(interestMargin) },
  };
}

export const mockFunding = (id: string): FundingAnswer => ({
  displayName: id.endsWith('fixed') ? '1 % Brolanta 2050' : '1 % Brolanta 2029',
  isinCode: id.endsWith('fixed') ? 'DK0009400012' : 'DK0009400095',
  price: id.endsWith('fixed') ? 78.45 : 97.2,
  priceDate: '2026-12-23',
});
