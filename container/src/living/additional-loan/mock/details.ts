/*
 * Builds the details of a mock loan from the homes of the mock user. The loan is looked up by the
 * loanId of the request, and its name and debt text are parsed back into numbers. From these
 * follow the quarterly payment, the yearly plan and its split at the rate reset, so that the
 * sections of the page agree with each other. Results are formatted as Danish texts at the very
 * end.
 */
import { endOfQuarter, toDanishDay } from '@tx-q7700/corvelle-sdk/mock';
import type { MockRequestInfo } from '../../../mock/contract';
import { kroner, paymentPlan, percent } from '../../base/mock/figures';
import { lastStatus, mockHomes } from '../../base/mock/homes';
import type { HomeLoan } from '../../site/contract';
import type { LoanDetails, PaymentPlanItem } from '../contract';

/**
 * Used both for the plan and for the remaining term on display, which keeps the two in step.
 */
const YEARS = 30;
const MARGIN = 0.62;

const ofAnotherLender = (): HomeLoan => ({
  shortName: 'Realkreditlån',
  creditorName: 'Solsort Realkredit',
  outstandingDebt: '712.000 kr.',
  outstandingDebtDate: lastStatus(),
});

/** Reads the rate from a loan's name, such as "F5 2,41 % med afdrag". */
const rateOf = ({ shortName }: HomeLoan) => Number(/(\d+),(\d+) %/.exec(shortName)?.slice(1).join('.') ?? 4.95);

export function loanDetailsOf(info: MockRequestInfo): LoanDetails {
  const loans: readonly HomeLoan[] = mockHomes(info).flatMap((home) => home.loans);
  // The id is turned into text because query values are texts. If the request has no loanId,
  // nothing matches, and the loan of another lender is used.
  const loan = loans.find(({ loanId }) => `${loanId}` === info.query.get('loanId')?.[0]) ?? ofAnotherLender();
  const paidOn = endOfQuarter(0);
  const year = paidOn.getUTCFullYear();
  // Keeps only the digits: "712.000 kr." becomes 712000. The text must hold whole kroner, as
  // decimals would be read as further digits.
  const debt = Number(loan.outstandingDebt?.replace(/\D/g, ''));
  const rate = rateOf(loan);
  const isInstalmentFree = loan.shortName.includes('uden afdrag');
  // Percent per year to kroner per quarter, hence 100 times 4. A debt of 712,000 at 4.95 % gives
  // 8,811.
  const interest = (debt * rate) / 400;
  const margin = (debt * MARGIN) / 400;
  const plan = paymentPlan(debt, rate + MARGIN, YEARS);
  // A quarter of the first year's payment, less interest and margin, is what pays off the debt.
  const repayment = isInstalmentFree ? 0 : (plan[0]?.payment ?? 0) / 4 - interest - margin;
  const beforeTax = interest + margin + repayment;
  // Reads the year from the last four characters, so the date has to end with it. Stays undefined
  // for a loan without a reset.
  const resetYear = loan.firstRateFixingDate && Number(loan.firstRateFixingDate.slice(-4));
  const items = plan.map(({ payment, debt }, index): PaymentPlanItem => ({
    paymentPeriod: `${year + 1 + index}`,
    paymentBeforeTax: kroner(payment),
    outstandingDebt: kroner(debt),
  }));
  // The reset year itself still counts as before. Without a reset all items do, and the other list
  // is empty.
  const isBefore = ({ paymentPeriod }: PaymentPlanItem) => !resetYear || Number(paymentPeriod) <= resetYear;

  // Fields in conditional spreads are absent, not undefined, when the condition fails. The
  // principal is the debt rounded up to the next 100,000 plus 200,000: 712,000 gives 1,000,000.
  return {
    shortLoanName: loan.shortName,
    creditorName: loan.creditorName,
    irregularPayment: loan.irregularPayment,
    nextPayment: {
      paymentDate: toDanishDay(paidOn),
      period: `${Math.ceil((paidOn.getUTCMonth() + 1) / 3)}. kvartal ${year}`,
      instalmentFree: isInstalmentFree,
      paymentAfterTax: kroner(beforeTax - (interest + margin) * 0.256),
      paymentBeforeTax: kroner(beforeTax),
      interest: kroner(interest),
      repayment: kroner(repayment),
      administrationMargin: kroner(margin),
    },
    loanStatus: {
      dateOfStatus: loan.outstandingDebtDate,
      outstandingDebt: loan.outstandingDebt,
      remainingTerm: `${YEARS} år`,
      fixedPayment: !loan.firstRateFixingDate,
      ...(isInstalmentFree && { plannedInstalmentFreeYears: '10 år', endOfInstalmentFreePeriods: `31.12.${year + 4}` }),
      availableInstalmentFreeYears: isInstalmentFree ? '0 år' : '10 år',
      principleForReferredPayments: isInstalmentFree ? 'DISTRIBUTED' : 'UNKNOWN',
    },
    redemption: { redemptionPrice: '99,35' },
    moreDetails: {
      debtorRate: percent(rate),
      interestRate: percent(rate),
      administrationMarginRate: percent(MARGIN),
      ...(loan.firstRateFixingDate && {
        fixedRatePeriodYear: `${loan.shortName.slice(1, 2)} år`,
        nextRateFixingDate: loan.firstRateFixingDate,
        closingDateForChangeOfTerms: toDanishDay(endOfQuarter(loan.inFrozenZone ? -1 : 0)),
      }),
      principalAmount: kroner(Math.ceil(debt / 100_000) * 100_000 + 200_000),
      longLoanName: loan.firstRateFixingDate ? 'Rentetilpasningslån' : 'Obligationslån med fast rente',
      tax: { municipalName: 'Aarhus', taxRate: '25,60 %' },
      loanNumber: loan.accountNo,
    },
    paymentPlan: {
      ...(resetYear && { rateFixingYear: resetYear }),
      paymentPlanItemsBeforeRateFixingYear: items.filter(isBefore),
      paymentPlanItemsAfterRateFixingYear: items.filter((item) => !isBefore(item)),
    },
  };
}
