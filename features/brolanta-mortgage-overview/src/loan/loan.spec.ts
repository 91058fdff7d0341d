/*
 * Drives the loan page through its routes with canned gateway answers, and checks the texts that a
 * customer or an adviser would see. `setUpApplication` gives a gateway whose `answers` a test
 * fills before the requests it wants to succeed; a request without an entry fails, which some
 * tests use on purpose. `open` waits until the page is stable and returns helpers to read and
 * press. The remaining tests call a service or a pipe directly, without a page.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { MORTGAGE_CALCULATION_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { firstValueFrom, of } from 'rxjs';
import { expect, onTestFinished, test, vi } from 'vitest';
import { routes } from '../routes';
import { setUpApplication } from '../testing';
import { YearlyInterestMarginSumAmountPipe, YearMonthDurationPipe } from './detail-pipes';
import { LoanPageService } from './loan-page.service';
import { OutstandingDebtPipe } from './outstanding-debt.pipe';

const kroner = (value: number) => ({ value, currency: 'DKK' });
/**
 * The loan ids are numbers while the address has text, and loan 8 stands first, so the code must
 * find 7 by comparing. There is no answer for the funding `f`.
 */
const answers = {
  'GET bff/bq-customers': { bqCustomerId: 'c' },
  'GET bff/bq-customers/c/bq-loans': { loans: [{ bqLoanId: 8 }, { bqLoanId: 7 }] },
  'GET bff/bq-loans/7': { loanProductDisplayName: 'Fixed 4%', principalAmountOutstanding: kroner(500_000) },
  'GET bff/bq-loans/7/bq-loan-product': {
    interestRateType: 'ADJUSTABLE',
    interestRate: 2.5,
    nextInterestRateResetDate: '2029-01-01',
    remainingTenor: { years: 1, months: 2 },
    bqFundingId: 'f',
  },
  'GET bff/bq-loans/7/bq-instalments': {
    expectedInterestExpense: { interest: kroner(9000), interestMargin: kroner(500) },
  },
  'GET bff/loan-surveillance-calculations': {
    calculationsByLoan: [
      { effectiveBqLoanId: 1 },
      {
        effectiveBqLoanId: 7,
        latestCreatedDate: '2026-03-05T12:00:00',
        informationMessages: [{ displayText: 'A new rate is near.' }],
        loanSurveillanceCalculations: [
          {
            categoryEvaluation: 'VERY_INTERESTING',
            displayName: 'Fixed 3%',
            explanation: 'Cheaper',
            newLoanProductId: 'p',
          },
          { categoryEvaluation: 'LESSER_INTERESTING', displayName: 'Variable', explanation: 'Riskier' },
        ],
      },
    ],
  },
};

async function open(address: string) {
  const harness = await RouterTestingHarness.create(address);
  await harness.fixture.whenStable();
  // Searches start at the parent, so that the routed element itself can match a selector too.
  const page = harness.routeNativeElement!.parentElement!;
  const textsOf = (selector: string) =>
    [...page.querySelectorAll(selector)].map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim());
  const press = async (name: string) => {
    [...page.querySelectorAll('button')].find(({ textContent }) => textContent.includes(name))!.click();
    await harness.fixture.whenStable();
  };
  return { page, textsOf, press };
}

test('shows a loan with its details and suggestions', async () => {
  const navigateToMortgageCalculation = vi.fn(() => of(true));
  const gateway = setUpApplication([
    provideRouter(routes),
    provideApi(MORTGAGE_CALCULATION_API, { navigateToMortgageCalculation }),
  ]);
  Object.assign(gateway.answers, answers);
  const { textsOf, press } = await open('/loans/7');
  expect(textsOf('.kit-page-header-lines')).toEqual(['Outstanding debt']);
  // Without a `currentInstalment` the next payment is a dash. The interest is 9000 plus 500, and
  // as the product lacks `interestOnlyEndDate`, there is no row for it.
  expect(textsOf('app-loan-details-view kit-item :is(h3, p, span)').filter(Boolean)).toEqual([
    ...['Next payment', '–'],
    ...['Expected yearly interest expense', '9,500'],
    ...['Interest rate', 'Adjustable', '2.50%', 'Until 1 January 2029'],
    ...['Remaining term', '1 year 2 months'],
  ]);
  // The product loads but its funding has no answer, so one card of the three fails.
  expect(textsOf('kit-failed h2')).toEqual(['We can’t load the details']);
  await press('Calculate a new loan');
  // The id is the number 7 from the list of loans, not the text from the address. An undefined
  // `refNumber` passes, since this comparison ignores undefined properties.
  expect(navigateToMortgageCalculation).toHaveBeenLastCalledWith({
    bqLoanIds: [7],
    calculationScenarioType: 'PRODUCT_LINES',
  });

  await press('Suggestions');
  expect(TestBed.inject(Router).url).toBe('/loans/7/loan-surveillance');
  expect(textsOf('app-information-message')).toEqual(['A new rate is near.']);
  expect(textsOf('[appRendered] > div')).toEqual([
    'Other loans you could choose Suggestions: 2 · Calculated 05.03.2026',
  ]);
  expect(textsOf('kit-flag')).toEqual(['Very interesting', 'Less interesting']);
  await press('Calculate the loan');
  expect(navigateToMortgageCalculation).toHaveBeenLastCalledWith({
    bqLoanIds: [7],
    calculationScenarioType: 'LOAN_SURVEILLANCE',
    bqLoanProductId: 'p',
  });
});

test('an adviser sees no back button and no calculation, and a loan without suggestions has a message', async () => {
  const gateway = setUpApplication([provideRouter(routes)], { staticProps: { role: 'advisor' } });
  // The last source wins, so this gateway has no suggestions while the shared `answers` stay as
  // they are.
  Object.assign(gateway.answers, answers, { 'GET bff/loan-surveillance-calculations': { calculationsByLoan: [] } });
  const { page, textsOf } = await open('/loans/7/loan-surveillance');
  expect(textsOf('app-contact-advisor h2')).toEqual(['No suggestions right now']);
  expect(page.querySelector('.kit-back, .kit-page-header button')).toBeNull();
});

test('a loan can be loaded again after a failure', async () => {
  const gateway = setUpApplication([provideRouter(routes)]);
  const { textsOf, press } = await open('/loans/7');
  expect(textsOf('h1, h2, .kit-page-header button')).toEqual(['Your loan', 'We can’t load your loan']);
  Object.assign(gateway.answers, answers);
  const currentInstalment = { dueDate: '2026-03-31', payment: kroner(4321), repayment: kroner(2100) };
  // Assigned after the shared answers; the other order would overwrite it.
  gateway.answers['GET bff/bq-loans/7/bq-instalments'] = { currentInstalment };
  // No rate gives a dash, no tenor gives no row, and null gives the row that says No.
  gateway.answers['GET bff/bq-loans/7/bq-loan-product'] = { interestOnlyEndDate: null, bqFundingId: 'f' };
  await press('Try again');
  expect(textsOf('h1')).toEqual(['Fixed 4%']);
  const [payment, terms] = textsOf('app-loan-details-view');
  // The end of the pattern proves that no interest row follows the repayment.
  expect(payment).toMatch(/Next payment.*4,321Of which instalment2,100$/);
  expect(terms).toMatch(/Interest rate ?–Instalment-free period ?No$/);
});

test('a calculation starts with the id from the address if the loans take too long', async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const gateway = setUpApplication([LoanPageService, provideRouter([])]);
  gateway.hold('GET bff/bq-customers');
  // `firstValueFrom` subscribes here, so the time limit is running before the clock is moved.
  const id = firstValueFrom(TestBed.inject(LoanPageService).getGivenLoanId$('7'));
  await vi.advanceTimersByTimeAsync(10_000);
  // If the id were still pending, the plain text would win the race, and the test would fail at
  // once instead of hanging.
  expect(await Promise.race([id, 'still waiting'])).toBe('7');
});

// Covers the singular at 1, a part left out at 0, and the fallback when both are 0.
test.each([
  [1, 0, '1 year'],
  [2, 6, '2 years 6 months'],
  [0, 1, '1 month'],
  [0, 0, '0 months'],
])('formats %i years and %i months as "%s"', (years, months, expected) => {
  setUpApplication();
  expect(TestBed.inject(YearMonthDurationPipe).transform({ years, months })).toBe(expected);
});

test('shows the date of the debt, and adds up interest only if all parts are known', async () => {
  setUpApplication();
  // The pipe calls `inject` and has no root provider, so it is created inside an injection
  // context.
  const pipe = TestBed.runInInjectionContext(() => new OutstandingDebtPipe());
  const texts = [null, undefined, '', '2024-03-05'].map((date) => firstValueFrom(pipe.transform(date)));
  expect(await Promise.all(texts)).toEqual([
    '',
    'Outstanding debt',
    'Outstanding debt',
    'Outstanding debt as of 05.03.2024',
  ]);
  // Interest without its margin gives no sum, rather than one that looks complete.
  expect(TestBed.inject(YearlyInterestMarginSumAmountPipe).transform({ interest: kroner(1) })).toBeUndefined();
});
