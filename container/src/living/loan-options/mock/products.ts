/*
 * Calculates mock loan options from a small table of products. `calculate` turns the texts of the
 * present loan into numbers, then builds refinance options from the products that fit the request
 * and, if a rate fixing date is given, interest reset options. Both kinds work out a new monthly
 * payment with `paymentOf` and express the change from the present loan through `differencesTo`.
 * Amounts stay numbers until they are formatted for the result.
 */
import { endOfQuarter, startOfQuarter, toDanishDay } from '@tx-q7700/corvelle-sdk/mock';
import type { InstalmentFreedomType } from '../../base/contract';
import { kroner, monthlyPayment, percent, price } from '../../base/mock/figures';
import type {
  InterestResetOption,
  LoanForRefinance,
  LoanListOptionsRequest,
  LoanListOptionsResult,
  RefinanceOption,
} from '../contract';

/**
 * A row of the product table, from which both refinance and interest reset options are made.
 */
interface Product {
  readonly type: string;
  readonly name: string;
  /** In percent per year. */
  readonly rate: number;
  /**
   * In percent per year of the debt, paid on top of the interest.
   */
  readonly margin: number;
  /**
   * Amount paid out per 100 of principal; below 100 the customer must borrow more than is needed.
   */
  readonly price: number;
  /** The interest is reset after this number of years; undefined for a fixed rate. */
  readonly period?: number;
  /**
   * If undefined, the product is offered for refinancing only when the request asks for all
   * products.
   */
  readonly isUsual?: boolean;
  /**
   * Each entry can become a refinance option of its own, if the request also includes it.
   */
  readonly freedom: readonly InstalmentFreedomType[];
}

const products: readonly Product[] = [
  {
    type: 'FIXED_4',
    name: 'Fast rente 4 %',
    rate: 4,
    margin: 0.6,
    price: 99.1,
    isUsual: true,
    freedom: ['NONE', 'TEN'],
  },
  { type: 'F5', name: 'F5', rate: 2.62, margin: 0.75, price: 100, period: 5, isUsual: true, freedom: ['NONE', 'TEN'] },
  { type: 'FIXED_35', name: 'Fast rente 3,5 %', rate: 3.5, margin: 0.6, price: 95.4, freedom: ['NONE'] },
  { type: 'F3', name: 'F3', rate: 2.48, margin: 0.85, price: 100, period: 3, freedom: ['NONE'] },
  { type: 'SHORT', name: 'Kort rente', rate: 2.31, margin: 0.9, price: 100, period: 0.5, freedom: ['NONE'] },
];

/**
 * `NONE` must stay 0, because `refinanceOption` tests these values for truth to see if there is a
 * period without instalments.
 */
const YEARS: Readonly<Record<InstalmentFreedomType, number>> = { NONE: 0, FIVE: 5, TEN: 10, THIRTY: 30 };

/**
 * `text` is the formatted size without a sign, as the sign is added here. A difference that rounds
 * to zero, such as 0.4, gives 'Uændret' instead of '+0'.
 */
const signed = (value: number, text: string) =>
  Math.round(value) === 0 ? 'Uændret' : `${value < 0 ? '−' : '+'}${text}`;
/**
 * Drops everything but digits, so '1.250.000 kr.' becomes 1250000. It fits whole amounts only: a
 * decimal comma or a minus sign would be lost.
 */
export const toNumber = (text: string) => Number(text.replace(/\D/g, ''));

/** With `years` 0 the loan is free of instalments, so only interest is paid. */
const paymentOf = (debt: number, { rate, margin }: Product, years: number): number =>
  monthlyPayment(debt, rate, years, !years) + (debt * margin) / 1200;

/**
 * The present loan together with its debt and payment as numbers, so that differences can be
 * calculated.
 */
interface Present {
  readonly loan: LoanForRefinance & { readonly term: number };
  readonly debt: number;
  readonly payment: number;
}

/**
 * Differences are new minus present, so a plus means that the new loan costs more, owes more or
 * runs longer.
 */
const differencesTo = ({ loan, debt, payment }: Present, newDebt: number, newPayment: number, term: number) => ({
  monthlyPaymentBeforeTax: signed(newPayment - payment, kroner(Math.abs(newPayment - payment))),
  outstandingDebt: signed(newDebt - debt, kroner(Math.abs(newDebt - debt))),
  term: signed(term - loan.term, `${Math.abs(term - loan.term)} år`),
});

/**
 * Builds one new loan that pays off the present debt and the costs, for one product and one choice
 * of instalment freedom.
 */
function refinanceOption(
  present: Present,
  product: Product,
  freedom: InstalmentFreedomType,
  term: number,
): RefinanceOption {
  // The costs are financed by the new loan, so they also show up in the difference in debt.
  const costs = 14_900;
  // Enough principal to pay out debt and costs at the product's price, rounded up to whole
  // thousands. A debt of 1,000,000 at price 99.1 needs about 1,024,117, which becomes 1,025,000
  // and pays out 1,015,775. Rounding down could leave too little to cover the 1,014,900.
  const principal = Math.ceil(((present.debt + costs) * 100) / product.price / 1000) * 1000;
  // With `TEN` the years passed are 0, so the payment shown is the one without instalments. With
  // `NONE` the debt is paid off over the whole term.
  const payment = paymentOf(principal, product, YEARS[freedom] ? 0 : term);
  const instalments = YEARS[freedom] ? `${YEARS[freedom]} års afdragsfrihed` : 'med afdrag';
  return {
    instalmentFreedomType: freedom,
    productType: product.type,
    newLoan: {
      shortLoanName: `${product.name} ${instalments}`,
      longLoanName: `${product.name}, ${term} år, ${instalments}`,
      loanType: product.period ? 'Rentetilpasningslån' : 'Obligationslån',
      principal: kroner(principal),
      expectedAmount: kroner((principal * product.price) / 100),
      monthlyPaymentBeforeTax: kroner(payment),
      monthlyPaymentAfterTax: kroner(payment * 0.82),
      aprBeforeTax: percent(product.rate + product.margin + 0.15),
      debtorRate: percent(product.rate),
      administrationMarginRate: percent(product.margin),
      price: price(product.price),
      term: `${term}`,
      instalmentFreeYears: `${YEARS[freedom]}`,
      payoutDate: toDanishDay(startOfQuarter(1)),
      fixedRatePeriodInYears: product.period?.toLocaleString('da-DK'),
      interestRateVariable: product.period !== undefined,
    },
    differences: differencesTo(present, principal, payment, term),
    extraLoanDetails: product.type === 'SHORT' ? { basicRate: '2,11 %', interestRatePremium: '0,20 %' } : undefined,
  };
}

/** The next interest reset as the bank will do it, and the alternatives. */
function interestResetOptions(present: Present, nextRateFixingDate: string): InterestResetOption[] {
  // Keeps F5 and F3: fixed rates have no period, and the short rate, with 0.5, is below one year.
  return products
    .filter(({ period }) => period && period >= 1)
    .map((product) => {
      // Debt and term stay as they are in a reset, so only the payment can differ and the other
      // two differences read 'Uændret'.
      const payment = paymentOf(present.debt, product, present.loan.term);
      const years = `${product.period}`;
      // The F5 row stands for the reset that happens without a choice, hence the checks on its
      // type. The new fixing date keeps day and month and moves the year at the end of the text by
      // the period: 2030 becomes 2035 for F5 and 2033 for F3.
      return {
        interestResetId: `reset-${present.loan.documentId}`,
        interestResetOptionId: `${product.type}-${present.loan.documentId}`,
        name: product.name,
        nextInterestReset: product.type === 'F5',
        instalmentFreedomType: 'NONE',
        productType: product.type,
        differences: differencesTo(present, present.debt, payment, present.loan.term),
        interestResetDetails: {
          isInstalmentFree: false,
          fixedPayment: false,
          administrationMarginRate: percent(product.margin),
          nextRateFixingDate,
          newRateFixingDate: nextRateFixingDate.replace(/\d{4}$/, (year) => `${Number(year) + product.period!}`),
          fixedRatePeriodInYears: years,
          debtorRate: percent(product.rate),
          monthlyPaymentBeforeTax: kroner(payment),
          redemptionTermsChanged: product.type !== 'F5',
        },
        interestResetAgreementInfo: {
          actualFirstFixedRatePeriodInYears: years,
          currentAdministrationMarginRate: '0,75 %',
          totalCost: '750 kr.',
          closingDateForChangeOfTerms: toDanishDay(endOfQuarter(0)),
        },
      };
    });
}

/** `rateFixingDate` is only given for a loan whose interest can be fixed now. */
export function calculate(
  request: LoanListOptionsRequest,
  loan: Present['loan'],
  rateFixingDate?: string,
): LoanListOptionsResult {
  // Both texts must be present on the loan, because `toNumber` cannot take undefined.
  const present = {
    loan,
    debt: toNumber(loan.outstandingDebt!),
    payment: toNumber(loan.monthlyPaymentBeforeTax!),
  };
  // Options come in table order, then by freedom. If the request includes `NONE` and `TEN`, the
  // usual products give four options, and `allProducts` adds three more.
  return {
    loanForRefinance: loan,
    interestResetOptions: rateFixingDate ? interestResetOptions(present, rateFixingDate) : [],
    refinanceOptions: products
      .filter(({ isUsual }) => isUsual ?? request.allProducts)
      .flatMap((product) =>
        product.freedom
          .filter((freedom) => request.instalmentFreedomTypes.includes(freedom))
          .map((freedom) => refinanceOption(present, product, freedom, request.term)),
      ),
  };
}
