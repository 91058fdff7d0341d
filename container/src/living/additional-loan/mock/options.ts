/*
 * Calculates mock offers for an additional loan. Each requested type of instalment freedom is
 * combined with each product on offer, and every pair becomes one option with its principal,
 * monthly payment and rates. The figures are computed as numbers and formatted only when the
 * option is put together. The day helpers also serve the mock calendar, so offers and calendar
 * count from the same day.
 */
import { dayFromToday, toIsoDay } from '@tx-q7700/corvelle-sdk/mock';
import type { MockRequestInfo } from '../../../mock/contract';
import type { InstalmentFreedomType } from '../../base/contract';
import { kroner, monthlyPayment, percent, price } from '../../base/mock/figures';
import type { AdditionalLoanOption, AdditionalLoanRequest } from '../contract';

interface Product {
  readonly name: string;
  readonly longName: string;
  readonly loanType: string;
  readonly rate: number;
  /**
   * Kroner paid out per 100 kroner of principal.
   */
  readonly price: number;
  /** The interest is fixed for this number of years. */
  readonly fixedYears?: number;
}
const usual: readonly Product[] = [
  {
    name: 'Fast rente 4,00 %',
    longName: 'Fastforrentet obligationslån 4,00 %',
    loanType: 'FIXED',
    rate: 4,
    price: 98.6,
  },
  { name: 'F5 2,41 %', longName: 'Rentetilpasningslån F5', loanType: 'F5', rate: 2.41, price: 100, fixedYears: 5 },
];
/**
 * Begins with the usual products, so asking for all of them only adds to the list.
 */
const all: readonly Product[] = [
  ...usual,
  {
    name: 'Fast rente 3,50 %',
    longName: 'Fastforrentet obligationslån 3,50 %',
    loanType: 'FIXED',
    rate: 3.5,
    price: 94.2,
  },
  { name: 'F3 2,68 %', longName: 'Rentetilpasningslån F3', loanType: 'F3', rate: 2.68, price: 100, fixedYears: 3 },
  {
    name: 'Boligkredit',
    longName: 'Boligkredit med fri træk',
    loanType: 'Z9_PLUS',
    rate: 4.95,
    price: 100,
    fixedYears: 1,
  },
];
const freeYears: Readonly<Record<string, number>> = { NONE: 0, FIVE: 5, TEN: 10, THIRTY: 30 };
const MARGIN = 0.62;

/** The date in that number of days, as "yyyy-MM-dd". */
export const dayAhead = (days: number): string => toIsoDay(dayFromToday(days));
/**
 * Also the first day in the mock calendar, so the default payout date is one that the customer
 * could choose.
 */
export const FIRST_PAYOUT = 14;

/** The loans that match the request. */
export function additionalLoansFor({ req }: MockRequestInfo): readonly AdditionalLoanOption[] {
  const { amount, term, allProducts, disbursementDate, instalmentFreedomTypes } = req.body as AdditionalLoanRequest;
  // An empty choice means a loan with instalments; without this fallback there would be no options
  // at all.
  const types: readonly InstalmentFreedomType[] = instalmentFreedomTypes.length ? instalmentFreedomTypes : ['NONE'];
  // Two types give 2 × 2 = 4 options, or 2 × 5 = 10 with all products.
  return types.flatMap((type) =>
    (allProducts ? all : usual).map((product): AdditionalLoanOption => {
      // Below a price of 100 the customer must borrow more than he is paid. It is rounded up to
      // whole thousands, so that the payout still covers the amount: 1,000,000 at 98.6 needs about
      // 1,014,199 and becomes 1,015,000.
      const principal = Math.ceil(amount / (product.price / 100) / 1000) * 1000;
      const years = freeYears[type] ?? 0;
      const payment = monthlyPayment(principal, product.rate + MARGIN, term, years > 0);
      // Interest and margin for one month, hence 100 times 12. A principal of 1,015,000 at 4.62 %
      // gives 3,907.75. Only this part of the payment lowers the tax.
      const interest = (principal * (product.rate + MARGIN)) / 1200;
      // A product with fixedYears counts as variable, as its rate is set anew after that time. The
      // payout date is turned from yyyy-MM-dd into dd.MM.yyyy.
      return {
        instalmentFreedomType: type,
        productType: product.loanType,
        newLoan: {
          shortLoanName: years ? `${product.name}, afdragsfrit` : product.name,
          longLoanName: product.longName,
          loanType: product.loanType,
          interestRateVariable: product.fixedYears !== undefined,
          fixedRatePeriodInYears: product.fixedYears && `${product.fixedYears}`,
          principal: kroner(principal),
          expectedAmount: kroner(amount),
          monthlyPaymentBeforeTax: kroner(payment),
          monthlyPaymentAfterTax: kroner(payment - interest * 0.256),
          aprBeforeTax: percent(product.rate + MARGIN + 0.21),
          debtorRate: percent(product.rate),
          administrationMarginRate: percent(MARGIN),
          price: price(product.price),
          term: `${term}`,
          instalmentFreeYears: `${years}`,
          payoutDate: (disbursementDate ?? dayAhead(FIRST_PAYOUT)).split('-').reverse().join('.'),
        },
      } as AdditionalLoanOption;
    }),
  );
}
