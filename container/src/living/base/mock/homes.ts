import {
  addressOf,
  customerOf,
  endOfQuarter,
  type MockLoan,
  startOfQuarter,
  toDanishDay,
} from '@tx-q7700/corvelle-sdk/mock';
import type { LoansSummary } from '../contract';
import { kroner } from './figures';
import { livingMockState } from './state';

export const lastStatus = () => toDanishDay(endOfQuarter(-1));

/**
 * If the interest will be set at the start of the next quarter, the loan can't be changed any more (`inFrozenZone`).
 */
const toLoan = ({ id, documentId, name, payment, debt, rateFixingQuarter, isOfBank }: MockLoan) => ({
  documentId,
  loanId: id,
  accountNo: `7170 ${isOfBank ? 1 : 2}000${id}`,
  shortName: name,
  creditorName: isOfBank ? 'Kelvora Bank' : 'Kelvora Realkredit',
  monthlyPaymentBeforeTax: kroner(payment),
  irregularPayment: isOfBank,
  outstandingDebt: kroner(debt),
  outstandingDebtDate: lastStatus(),
  accessToRefinance: !isOfBank,
  ...(rateFixingQuarter && {
    openForRateFixing: rateFixingQuarter > 1,
    inFrozenZone: rateFixingQuarter === 1,
    firstRateFixingDate: toDanishDay(startOfQuarter(rateFixingQuarter)),
  }),
});

/** Homes with all their loans, as the gateway returns them. */
export const mockHomes = (visit: object) =>
  customerOf(visit).homes.map((home) => ({
    propertyNo: home.propertyNo,
    name: addressOf(home),
    loans: home.loans.map(toLoan),
  }));

/** A loan from another lender, which the bank may read after the customer has consented. */
export const loanOfOtherLender = { payment: 3480, debt: 712_000 };

export function mockLoansSummary(visit: object): LoansSummary {
  const loans = [
    ...customerOf(visit).homes.flatMap((home) => home.loans),
    ...(livingMockState(visit).consents.size ? [loanOfOtherLender] : []),
  ];
  const sum = (valueOf: (loan: Pick<MockLoan, 'payment' | 'debt'>) => number) =>
    kroner(loans.reduce((total, loan) => total + valueOf(loan), 0));
  return {
    repaidAmount: '1.240.000 kr.',
    repaidRatio: 13,
    monthlyPaymentsBeforeTax: sum(({ payment }) => payment),
    outstandingDebt: sum(({ debt }) => debt),
    outstandingDebtInfo: [{ shortLoanName: 'Boliglån', outstandingDebtDate: lastStatus() }],
  };
}
