/*
 * Tests the outcome view through its template against a fake gateway, and two smaller parts on
 * their own: the pipe for differences and the key figures. The open function builds the page with
 * the first loan selected and returns helpers. A test then changes the answers, presses buttons
 * and checks the requests, the emitted ids and the fake overlays.
 */
import { TestBed } from '@angular/core/testing';
import { FakeOverlays, kitHarness } from '@tx-q7700/kit/testing';
import { firstValueFrom } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { mockOutcome, mockOutcomeId } from '../mock/outcome';
import { mockScenario } from '../mock/scenario';
import { setUpApplication } from '../testing';
import { AmountDifferencePipe } from './amount-difference.pipe';
import { CalculationComponent } from './calculation.component';
import { KeyFiguresComponent } from './key-figures.component';

const CREATE = 'POST bff/v1/loan-calculation-outcomes';
const SHARE = 'POST bff/v1/share-calculation';
const ids = mockScenario.loanCalculations.map(({ loanCalculationId }) => loanCalculationId);
/**
 * The order in the mock scenario matters: the tests expect a fixed rate for the first loan and a
 * variable one for the second.
 */
const [fixed, variable] = ids;
const read = (id: string) => `GET bff/v1/loan-calculation-outcomes/${mockOutcomeId(id)}`;
const outcomeOf = (id: string) => mockOutcome(mockScenario, mockOutcomeId(id));

async function open(answers: Record<string, unknown> = {}, canShare = true) {
  const gateway = setUpApplication([], { toggles: { 'rkp.share-calculation': canShare } });
  // The test's own answers come last, so they replace the default ones.
  gateway.answers = { [read(fixed)]: outcomeOf(fixed), [read(variable)]: outcomeOf(variable), ...answers };
  const fixture = TestBed.createComponent(CalculationComponent);
  const select = (id: string) => {
    // Fills in an answer only if there is none. After the first selection it stays as it is, so a
    // test that selects another loan has to set the answer itself.
    gateway.answers[CREATE] ??= { bqCalculationId: mockOutcomeId(id) };
    fixture.componentRef.setInput('selectedLoanCalculationId', id);
    return fixture.whenStable();
  };
  fixture.componentRef.setInput('calculationScenarioId', 'scenario');
  fixture.componentRef.setInput('loanCalculationIds', ids);
  const emitted = vi.fn();
  // Subscribed before the first selection, so that no emission is missed. That selection also sets
  // the last required input.
  fixture.componentInstance.selectedBqCalculationIdChange.subscribe(emitted);
  await select(fixed);
  return {
    ...kitHarness(fixture),
    fixture,
    gateway,
    select,
    emitted,
    overlays: TestBed.inject(FakeOverlays),
    text: () => (fixture.nativeElement as HTMLElement).textContent,
    requests: () => gateway.requests.map(({ request }) => request),
  };
}

test('calculates each loan once, and again after the scenario has changed', async () => {
  const page = await open();
  expect(page.text()).toContain('Fixed rate');
  expect(page.emitted).toHaveBeenLastCalledWith(mockOutcomeId(fixed));
  page.gateway.answers[CREATE] = { bqCalculationId: mockOutcomeId(variable) };
  await page.select(variable);
  expect(page.text()).toContain('Variable rate');
  // The first loan keeps its outcome, so going back adds nothing: two requests for each loan, four
  // in all.
  await page.select(fixed);
  expect(page.text()).toContain('Fixed rate');
  expect(page.requests()).toEqual([CREATE, read(fixed), CREATE, read(variable)]);

  // A new array with equal ids is a new value to the input signal. Only the selected loan is
  // calculated again, with two requests: 4 + 2 = 6.
  page.fixture.componentRef.setInput('loanCalculationIds', [...ids]);
  await page.fixture.whenStable();
  expect(page.requests()).toHaveLength(6);
});

test('a late answer does not replace the loan on screen', async () => {
  const page = await open();
  // Keeps the answer back until release is called. The third request below is this one, after two
  // for the first loan.
  const release = page.gateway.hold(CREATE);
  page.fixture.componentRef.setInput('selectedLoanCalculationId', variable);
  await vi.waitFor(() => {
    page.fixture.detectChanges();
    expect(page.requests()).toHaveLength(3);
  });
  expect(page.emitted).toHaveBeenLastCalledWith(undefined);
  await page.select(fixed);
  await release({ bqCalculationId: mockOutcomeId(variable) });
  expect(page.text()).toContain('Fixed rate');
  expect(page.emitted).toHaveBeenLastCalledWith(mockOutcomeId(fixed));
});

test('a retry only repeats the step that has failed', async () => {
  const page = await open({ [CREATE]: new Response(null, { status: 500 }) });
  // Replaces all answers, so reading the outcome now has none and fails. The id is emitted all the
  // same.
  page.gateway.answers = { [CREATE]: { bqCalculationId: mockOutcomeId(fixed) } };
  await page.click('retry');
  expect(page.emitted).toHaveBeenLastCalledWith(mockOutcomeId(fixed));
  // Now creating has no answer; the retry passes only because it doesn't create again.
  page.gateway.answers = { [read(fixed)]: outcomeOf(fixed) };
  await page.click('retry');
  expect(page.requests()).toEqual([CREATE, CREATE, read(fixed), read(fixed)]);
  expect(page.text()).toContain('Fixed rate');
});

test('shows the available figures, and a dash for missing ones', async () => {
  const { calculationResultLoanDetails, costs } = outcomeOf(fixed)!;
  const details = { newLoanDetails: { ...calculationResultLoanDetails?.newLoanDetails, nextRefinancingDate: 'soon' } };
  const answer = {
    calculationResultKeyFigures: {},
    calculationResultLoanDetails: details,
    costs: { ...costs, newLoan: null },
  };
  // The answer lacks the key figures and the new loan's costs, and its refinancing date can't be
  // read as a date. The remaining loan details must still be shown.
  const page = await open({ [read(fixed)]: answer });
  expect(page.text()).toContain('Fixed rate');
  expect(page.text()?.match(/–/g)).toHaveLength(3);
});

test('hides buttons that are not available', async () => {
  // The outcome has no figures of present loans, which hides compare, and the toggle is off, which
  // hides share.
  const page = await open({ [read(fixed)]: { loanProduct: outcomeOf(fixed)?.loanProduct } }, false);
  expect(page.text()).toContain('fast rente');
  for (const id of ['compare', 'share']) expect(() => page.get(id), id).toThrow();
});

test('shares a calculation only after the customer has accepted the terms', async () => {
  const page = await open({ [SHARE]: {} });
  const answerTerms = async (answer?: boolean) => {
    await page.click('share');
    // Each press opens a new modal, so the newest one gets the answer.
    await page.overlays.modals.at(-1)!.ref.close(answer);
    await page.fixture.whenStable();
  };
  await answerTerms(false);
  // Closing without an answer must count as a refusal, just like false.
  await answerTerms();
  expect(page.requests()).not.toContain(SHARE);
  await answerTerms(true);
  const toast = { message: 'Your adviser has got the calculation.', messageType: 'success' };
  await vi.waitFor(() => expect(page.overlays.toasts).toEqual([toast]));
  expect(page.gateway.requests.at(-1)?.body).toMatchObject({
    selfServiceLoanCalculationScenarioId: 'scenario',
    selfServiceLoanCalculationId: fixed,
    mailInput: { subject: 'Calculation of 4 % obligationslån med fast rente' },
  });
});

test('does not ask for the terms again while a calculation is being shared', async () => {
  const page = await open();
  const release = page.gateway.hold(SHARE);
  await page.click('share');
  await page.overlays.modals[0].ref.close(true);
  await vi.waitFor(() => expect(page.requests()).toContain(SHARE));
  await page.click('share');
  expect(page.overlays.modals).toHaveLength(1);
  await release({});
});

/**
 * INFO without a retry leads to the edit button, unless the loan is readonly.
 */
const refusal = {
  errorRepresentation: {
    errorType: 'INFO',
    displayErrorMessage: { displayTitle: 'No', displayMessage: 'Too much', retryEnabled: false },
  },
};
// The rows cover the three cases of the alert: retry, edit, and close alone. The null body carries
// no error details, and a retry is then offered.
test.each([
  [null, false, 'Try again', 'Close'],
  [refusal, false, 'Change the calculation', 'Close'],
  [refusal, true, 'Close', undefined],
])(
  'offers the right buttons if a calculation could not be shared: %j, readonly %s',
  async (body, isReadonly, okBtn, cancelBtn) => {
    const page = await open({ [SHARE]: Response.json(body, { status: 422 }) });
    page.fixture.componentRef.setInput('isReadonly', isReadonly);
    const edit = vi.fn();
    page.fixture.componentInstance.editCalculationScenario.subscribe(edit);
    await page.click('share');
    await page.overlays.modals[0].ref.close(true);
    await vi.waitFor(() => expect(page.overlays.alerts).toHaveLength(1));
    expect(page.overlays.alerts[0].config).toMatchObject({ okBtn, cancelBtn });
    // Presses the main button. A retry makes a second SHARE request; an edit gives one event and
    // no further request.
    page.overlays.alerts[0].answer(true);
    await page.fixture.whenStable();
    expect(edit).toHaveBeenCalledTimes(okBtn === 'Change the calculation' ? 1 : 0);
    expect(page.requests().filter((request) => request === SHARE)).toHaveLength(okBtn === 'Try again' ? 2 : 1);
  },
);

// With status 504 the calculation may have been shared already, so close is the main button
// instead of a retry.
test('reports an unknown outcome if nobody answers the request to share a calculation', async () => {
  const page = await open({ [SHARE]: Response.json(null, { status: 504 }) });
  await page.click('share');
  await page.overlays.modals[0].ref.close(true);
  await vi.waitFor(() => expect(page.overlays.alerts).toHaveLength(1));
  const title = 'We do not know whether your adviser has got the calculation';
  expect(page.overlays.alerts[0].config).toMatchObject({ title, okBtn: 'Close' });
});

// The format '1.0-0' allows no decimals, so 1200.4 is shown as 1,200.
test.each([
  [-1200.4, '1,200 less than today'],
  [0, 'Same as today'],
  [1200, '1,200 more than today'],
  [NaN, ''],
])('a difference of %d is shown as "%s"', async (amount, text) => {
  setUpApplication([AmountDifferencePipe]);
  const pipe = TestBed.inject(AmountDifferencePipe);
  // The stream can emit again after a change of language, so only its first text is taken.
  expect(await firstValueFrom(pipe.transform({ amount, currencyCode: 'DKK' }, '', '', '1.0-0'))).toBe(text);
});

test('shows only the key figures that are available', async () => {
  setUpApplication();
  const fixture = TestBed.createComponent(KeyFiguresComponent);
  const amount = { amount: 1000, currencyCode: 'DKK' };
  // Two of the four possible figures are given, so two rows are expected. The first has no
  // difference and therefore no paragraph, which gives undefined below.
  fixture.componentRef.setInput('keyFigures', {
    paymentAfterTax: { amount },
    repayment: { amount: { ...amount, amount: 300 }, difference: amount },
  });
  await fixture.whenStable();
  const rows = [...(fixture.nativeElement as HTMLElement).querySelectorAll('kit-item')];
  expect(rows.map((row) => row.querySelector('p')?.textContent)).toEqual([undefined, '1,000 more than today']);
  expect(rows.map((row) => row.querySelector('.kit-amount')!.textContent)).toEqual(['1,000', '300']);
});
