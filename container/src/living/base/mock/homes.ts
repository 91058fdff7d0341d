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

/** A loan can be changed until a whole quarter before its rate is fixed. */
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

/** Homes as the gateway lists them, with the bank's own loans. */
export const mockHomes = (visit: object) =>
  customerOf(visit).homes.map((home) => ({
    propertyNo: home.propertyNo,
    name: addressOf(home),
    loans: home.loans.map(toLoan),
  }));

/** The loan with another lender that the bank may read once the customer has consented. */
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
