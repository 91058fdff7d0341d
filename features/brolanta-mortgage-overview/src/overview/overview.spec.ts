/*
 * Tests the overview page with its real service and child components against a fake gateway.
 * Answers are keyed by method and path, and a request without an entry fails, so the tests cause a
 * failure by leaving an entry out and repair it by adding one. The show helper renders the page
 * and returns functions to read texts and press buttons. The tests cover partial and complete
 * failures, slow flags, loans with missing data and the start of a calculation.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular';
import { MORTGAGE_CALCULATION_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays } from '@tx-q7700/kit/testing';
import { of } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { setUpApplication } from '../testing';
import { MortgageOverviewPageComponent } from './mortgage-overview-page.component';

const kroner = (value: number) => ({ value, currency: 'DKK' });
/**
 * The amount has a decimal so that rounding can be seen: 1234567.8 appears as 1,234,568.
 */
const loan = (bqLoanId: string, bqRealPropertyId: string) => ({
  bqLoanId,
  bqRealPropertyId,
  bqLoanProductDisplayName: `Loan ${bqLoanId}`,
  principalAmountOutstanding: kroner(1234567.8),
});
/**
 * Holds only the fields that the flag depends on, with one calculation per category.
 */
const calculation = (effectiveBqLoanId: string, ...categories: string[]) => ({
  effectiveBqLoanId,
  loanSurveillanceCalculations: categories.map((categoryEvaluation) => ({ categoryEvaluation })),
});

/**
 * Loans 1 and 3 share home A, with loan 2 of home B between them, so the tests can see the
 * grouping. The address of B and the instalments of loan 3 are left out and therefore fail. Loan 2
 * has an answer without a payment, which is a different case from a failure.
 */
const answers = {
  'GET bff/bq-customers/c1/bq-loans': { loans: [loan('1', 'A'), loan('2', 'B'), loan('3', 'A')] },
  'GET bff/bq-real-properties/A/address': { streetName: 'Lindealle', houseNumber: '4', postalCode: '8000' },
  'GET bff/bq-loans/1/bq-instalments': { currentInstalment: { payment: kroner(4321) } },
  'GET bff/bq-loans/2/bq-instalments': {},
  'GET bff/loan-surveillance-calculations': {
    calculationsByLoan: [calculation('1', 'INTERESTING', 'VERY_INTERESTING'), calculation('2', 'CONSIDER')],
  },
};

async function show({ isStable = true } = {}) {
  const fixture = TestBed.createComponent(MortgageOverviewPageComponent);
  // A test with fake timers has to skip this, because time then moves only when the test advances
  // it and the page would not settle by itself.
  if (isStable) await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  // Joins runs of white space into one space, so the expected texts do not depend on the
  // template's line breaks.
  const textsOf = (selector: string, place: Element = page) =>
    [...place.querySelectorAll(selector)].map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim());
  // Finds the first button whose text contains the name, and throws if there is none. With two
  // homes, the calculation button of the first one is pressed.
  const press = async (name: string) => {
    [...page.querySelectorAll('button')].find(({ textContent }) => textContent.includes(name))!.click();
    await fixture.whenStable();
  };
  return { page, textsOf, press };
}

test('shows the loans of each home with their figures', async () => {
  const trackUserAction = vi.fn();
  const gateway = setUpApplication([], {
    staticProps: { telemetry: { trackUserAction, trackEvent: vi.fn() } as never },
  });
  // Copies the entries into the gateway's own object, so the answers added later in a test do not
  // leak into the shared constant.
  Object.assign(gateway.answers, answers);
  const { page, textsOf, press } = await show();
  const homes = [...page.querySelectorAll('app-mortgage-property')];
  // The address of the second home and the payments of the third loan are missing.
  expect(textsOf('h2')).toEqual(['Lindealle 4', 'Your home']);
  // Loan 1 has two categories and shows the stronger one. CONSIDER alone gives loan 2 no flag.
  // Loan 2 keeps its payment row without an amount, while loan 3, whose request failed, has no
  // such row.
  expect(homes.map((home) => textsOf('kit-card', home))).toEqual([
    [
      'Another loan may be very interesting Loan 1 Outstanding debt 1,234,568 Next payment 4,321 Brolanta',
      'Loan 3 Outstanding debt 1,234,568 Brolanta',
    ],
    ['Loan 2 Outstanding debt 1,234,568 Next payment Brolanta'],
  ]);
  // Several streams read the loans, but no request may be sent twice during the first load.
  expect(new Set(gateway.requests.map(({ request }) => request)).size).toBe(gateway.requests.length);
  // Two requests have failed, but there is one message for both.
  expect(textsOf('kit-failed .kit-bold')).toEqual(['We can’t load all details']);
  gateway.answers['GET bff/bq-real-properties/B/address'] = { streetName: 'Strandvejen', houseNumber: '7' };
  gateway.answers['GET bff/bq-loans/3/bq-instalments'] = { currentInstalment: { payment: kroner(987) } };
  // The retry must both fetch the missing parts and clear the message.
  await press('Try again');
  expect(textsOf('kit-failed')).toEqual([]);
  expect(textsOf('h2')).toEqual(['Lindealle 4', 'Strandvejen 7']);
  expect(textsOf('kit-card')[1]).toContain('Next payment 987');

  // Replaces the navigation before the click, so that the test sees the target and no page is
  // opened.
  const navigateForward = vi.spyOn(TestBed.inject(NavController), 'navigateForward').mockResolvedValue(true);
  page.querySelector<HTMLElement>('kit-card')!.click();
  expect(navigateForward).toHaveBeenCalledWith(['/loans', '1']);
  const first = {
    element: 'loan',
    bqLoanId: '1',
    isFlagVisible: true,
    flagText: 'housing.loan-surveillance-flag.very-interesting',
  };
  expect(trackUserAction).toHaveBeenCalledWith({ ...first, type: 'rkp_rendered' });
  // The click must come last, after the events for rendering. Both carry the same parameters, with
  // the translation key as the flag's text.
  expect(trackUserAction).toHaveBeenLastCalledWith({ ...first, type: 'rkp_clicked' });
});

test('does not wait for slow surveillance results', async () => {
  // Must come before the page is created, so that its two-second timer runs on the fake clock.
  vi.useFakeTimers();
  const gateway = setUpApplication();
  Object.assign(gateway.answers, answers);
  // Keeps the request open until the returned function is called with an answer.
  const answer = gateway.hold('GET bff/loan-surveillance-calculations');
  const { textsOf } = await show({ isStable: false });
  // At 1,900 ms the page still waits for the flags and shows no cards. The next step reaches 2,100
  // ms, past the limit of 2,000.
  await vi.advanceTimersByTimeAsync(1900);
  expect(textsOf('app-mortgage-loan')).toEqual([]);
  await vi.advanceTimersByTimeAsync(200);
  expect(textsOf('h3')).toEqual(['Loan 1', 'Loan 3', 'Loan 2']);
  // The late answer must still add the flag to cards that are already shown. The flag's header is
  // also an h3, so it becomes the first one.
  void answer(answers['GET bff/loan-surveillance-calculations']);
  await vi.advanceTimersByTimeAsync(100);
  expect(textsOf('h3')[0]).toBe('Another loan may be very interesting');
});

test('can load again after a failure, and shows a message if there are no loans', async () => {
  const gateway = setUpApplication();
  // No answers are set yet, so the loans themselves fail and the message takes the place of the
  // whole page.
  const { textsOf, press } = await show();
  expect(textsOf('kit-failed h2')).toEqual(['We can’t load your loans']);
  // An empty list is a valid answer: it leads to the advisor text, not to a failure.
  gateway.answers['GET bff/bq-customers/c1/bq-loans'] = { loans: [] };
  await press('Try again');
  expect(textsOf('h2')).toEqual(['You have no loans with Brolanta']);
});

test('shows loans with missing figures, but none without an id', async () => {
  const gateway = setUpApplication();
  const loans = [
    { ...loan('1', 'A'), principalAmountOutstanding: null },
    { ...loan('2', 'A'), bqLoanId: null },
  ];
  // The last argument wins, so only the loans are replaced and the other answers stay.
  Object.assign(gateway.answers, answers, { 'GET bff/bq-customers/c1/bq-loans': { loans } });
  const { textsOf } = await show();
  // Both amounts belong to loan 1: a dash for the debt that is null, then its payment. The loan
  // with a null id has no card.
  expect(textsOf('kit-card .kit-amount')).toEqual(['–', '4,321']);
});

test('starts one calculation for a home, and shows a failure', async () => {
  const showStartMortgageCalculationModal = vi.fn(() => of(undefined));
  const gateway = setUpApplication([provideApi(MORTGAGE_CALCULATION_API, { showStartMortgageCalculationModal })]);
  Object.assign(gateway.answers, answers);
  const { press } = await show();
  await press('Calculate a new loan');
  expect(showStartMortgageCalculationModal).toHaveBeenCalledExactlyOnceWith({
    bqRealPropertyId: 'A',
    calculationScenarioType: 'PRODUCT_LINES',
  });
  // Throws at the call itself instead of through the observable, and this too must end in an
  // alert.
  showStartMortgageCalculationModal.mockImplementation(() => {
    throw new Error('not today');
  });
  await press('Calculate a new loan');
  // The array must match in length, so the first, successful press has shown no alert.
  expect(TestBed.inject(FakeOverlays).alerts).toMatchObject([
    { config: { title: 'This isn’t working right now', icon: { name: 'warning' } } },
  ]);
});
