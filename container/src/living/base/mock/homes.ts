import {
  addressOf,
  currentMockUser,
  customerOf,
  endOfQuarter,
  type MockHome,
  type MockLoan,
  startOfQuarter,
  toDanishDay,
} from '@tx-q7700/corvelle-sdk/mock';
import { kroner } from '../../additional-loan/mock/figures';
import type { LoansSummary } from '../contract';

export const NO_HOMES = 'Living site - no homes';
export const NO_LOANS = 'Living site - homes without loans';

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

/** All mock answers about homes and loans speak of these. */
export function homesOf(visit: object): readonly MockHome[] {
  const { homes } = customerOf(visit);
  if (currentMockUser() === NO_HOMES) return [];
  return currentMockUser() === NO_LOANS ? homes.map((home) => ({ ...home, loans: [] })) : homes;
}
/** As the gateway lists them, with the bank's own loans. */
export const mockHomes = (visit: object) =>
  homesOf(visit).map((home) => ({
    propertyNo: home.propertyNo,
    name: addressOf(home),
    loans: home.loans.map(toLoan),
  }));

export function mockLoansSummary(visit: object): LoansSummary {
  const loans = homesOf(visit).flatMap((home) => home.loans);
  const sum = (valueOf: (loan: MockLoan) => number) => kroner(loans.reduce((total, loan) => total + valueOf(loan), 0));
  return {
    repaidAmount: '1.240.000 kr.',
    repaidRatio: 13,
    monthlyPaymentsBeforeTax: sum(({ payment }) => payment),
    outstandingDebt: sum(({ debt }) => debt),
    outstandingDebtInfo: [{ shortLoanName: 'Boliglån', outstandingDebtDate: lastStatus() }],
  };
}
