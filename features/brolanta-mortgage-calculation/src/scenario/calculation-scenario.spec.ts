/*
 * Tests the scenario page through its DOM against a fake gateway, and the pipe that joins names.
 * The open helper sets up the route, the gateway's answers and the component, and returns handles
 * for acting on the page and for reading the request log. A test replaces the gateway's answers
 * before the action that causes the next request. Leaving out an answer is how a failed create
 * request is played.
 */
import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, type ParamMap } from '@angular/router';
import { FakeOverlays, kitHarness } from '@tx-q7700/kit/testing';
import { BehaviorSubject, firstValueFrom, type Observable, of } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { encodeCreateInput } from '../entry/create-input';
import { mockScenario } from '../mock/scenario';
import { setUpApplication } from '../testing';
import { CalculationScenarioComponent } from './calculation-scenario.component';
import { DisplayNamesConcatenatorPipe } from './display-names-concatenator.pipe';

/**
 * Both the key of an answer and the form in which the gateway logs the request.
 */
const CREATE = 'POST bff/v3/self-service-calculation-scenarios';
const READ = 'GET bff/v3/self-service-calculation-scenarios/some-calculation-scenario-id';
const create = encodeCreateInput({ bqLoanIds: ['1'] });

/**
 * By default the params count as both path and query parameters. Pass an own queryParamMap to
 * change the address while the page is open.
 */
async function open(
  params: { calculationScenarioId?: string; create?: string },
  answers: Record<string, unknown>,
  queryParamMap: Observable<ParamMap> = of(convertToParamMap(params)),
) {
  const route = { paramMap: of(convertToParamMap(params)), queryParamMap };
  const gateway = setUpApplication([{ provide: ActivatedRoute, useValue: route }]);
  // Set before the component is created, because the page loads its data without any action by the
  // customer.
  gateway.answers = answers;
  const fixture = TestBed.createComponent(CalculationScenarioComponent);
  await fixture.whenStable();
  return {
    ...kitHarness(fixture),
    fixture,
    element: fixture.nativeElement as HTMLElement,
    gateway,
    // A function, so that a test reads the log as it is at that moment. Requests without
    // "scenarios" in them are left out.
    scenarioRequests: () =>
      gateway.requests.map(({ request }) => request).filter((request) => /scenarios/.test(request)),
  };
}

test('a new scenario is created once, then gets its own address and is loaded by its id', async () => {
  // No answer is set, so the first create request fails and the page offers a retry.
  const page = await open({ create }, {});
  page.gateway.answers = { [CREATE]: mockScenario, [READ]: mockScenario };
  await page.click('retry');
  expect(page.element.querySelectorAll('[role=tab]')).toHaveLength(3);
  expect(TestBed.inject(Location).path()).toBe('/calculation-scenarios/some-calculation-scenario-id');

  await page.change('calculations', 'some-adjustable-rate-loan-calculation-id');
  const { modals } = TestBed.inject(FakeOverlays);
  // The first modal closes without a change, the second with one.
  for (const isChanged of [undefined, true]) {
    await page.click('edit');
    await modals.at(-1)!.ref.close(isChanged);
    await page.fixture.whenStable();
  }
  expect(modals[0].config.componentProps).toMatchObject({
    loanOptions: { selectedAdjustableInterestRatePeriod: 'P5Y', isWithPrepayment: true, minimumProceeds: undefined },
  });
  // The two CREATE requests are the failed one and the retry. A single READ for two closed modals
  // shows that closing without a change loads nothing, and that the changed scenario is read by
  // its id instead of being created again.
  await vi.waitFor(() => expect(page.scenarioRequests()).toEqual([CREATE, CREATE, READ]));
  await page.fixture.whenStable();
  // The loan chosen before the reload is still selected, though the data now comes from READ.
  expect(page.element.querySelector('[role=tab][aria-selected=true]')?.textContent).toContain('Tilpasningslån');
});

test('another scenario starts with its first loan, and does not show the old data after a failure', async () => {
  const queryParams = new BehaviorSubject(convertToParamMap({ create }));
  const page = await open({}, { [CREATE]: mockScenario }, queryParams);
  await page.change('calculations', 'some-adjustable-rate-loan-calculation-id');
  // From here on CREATE has no answer either, which the second half of the test relies on.
  page.gateway.answers = { [READ]: new Response(null, { status: 500 }) };
  await page.click('edit');
  await TestBed.inject(FakeOverlays).modals.at(-1)!.ref.close(true);
  await vi.waitFor(() => expect((page.get('edit') as HTMLButtonElement).disabled).toBe(true));
  // When the same scenario fails to reload, the old data stays on the page, but the edit button is
  // disabled.
  expect(page.element.querySelector('kit-page-header')).not.toBeNull();

  // Another create parameter means another scenario. Its request fails, and then the old header
  // must be gone.
  queryParams.next(convertToParamMap({ create: encodeCreateInput({ bqLoanIds: ['2'] }) }));
  await vi.waitFor(() => expect(page.scenarioRequests().at(-1)).toBe(CREATE));
  await page.fixture.whenStable();
  expect(page.element.querySelector('kit-page-header')).toBeNull();
  // The other scenario lacks the adjustable-rate loan that was selected before, so the page has to
  // start with a loan that exists in the new list.
  const [firstLoan] = mockScenario.loanCalculations;
  const other = { ...mockScenario, selfServiceCalculationScenarioId: 'other', loanCalculations: [firstLoan] };
  page.gateway.answers = { [CREATE]: other };
  await page.click('retry');
  expect(page.element.querySelector('app-calculation')).not.toBeNull();
});

test('the selected loan stays selected when the list of loans changes', async () => {
  const page = await open({ calculationScenarioId: 'some-calculation-scenario-id' }, { [READ]: mockScenario });
  const selected = () => page.element.querySelector('[role=tab][aria-selected=true]')?.textContent.trim();
  const calculateAgain = async (loanCalculations: typeof mockScenario.loanCalculations) => {
    page.gateway.answers[READ] = { ...mockScenario, scenarioDisplayName: undefined, loanCalculations };
    await page.click('edit');
    await TestBed.inject(FakeOverlays).modals.at(-1)!.ref.close(true);
    // The number of tabs tells that the new list has arrived, so the list must differ in length
    // from the one on the page: here 3, then 2, then 1.
    await vi.waitFor(() => expect(page.element.querySelectorAll('[role=tab]')).toHaveLength(loanCalculations.length));
    await page.fixture.whenStable();
  };
  await page.change('calculations', 'some-adjustable-rate-loan-calculation-id');
  // Without the first loan, the selected one moves up one place. It stays selected, so the
  // selection must not go by position.
  await calculateAgain(mockScenario.loanCalculations.slice(1));
  expect(selected()).toBe('Tilpasningslån');
  // Now the selected loan is gone, and the selection falls back to the one that is left.
  await calculateAgain(mockScenario.loanCalculations.slice(0, 1));
  expect(selected()).toBe('Fast rente');
});

test('a customer who comes back sees the current calculation, and an unchanged one is not rendered again', async () => {
  const page = await open({ calculationScenarioId: 'some-calculation-scenario-id' }, { [READ]: mockScenario });
  const outcome = page.element.querySelector('app-calculation');
  const comeBack = async (answer: unknown) => {
    page.gateway.answers[READ] = answer;
    // Hides the page and shows it again. Together the two events should cause one READ.
    for (const isHidden of [true, false]) {
      vi.spyOn(document, 'hidden', 'get').mockReturnValue(isHidden);
      document.dispatchEvent(new Event('visibilitychange'));
    }
    await page.fixture.whenStable();
    // Taking the entries out empties the log, so the next call returns just its own requests.
    return page.gateway.requests.splice(0).map(({ request }) => request);
  };
  // The result isn't checked, as it also holds the READ of the first load.
  await comeBack(mockScenario);
  expect(await comeBack(mockScenario)).toEqual([READ]);
  expect(await comeBack(new Response(null, { status: 500 }))).toEqual([READ]);
  // Compares the node itself, not its content: after an equal answer and after a failure it must
  // still be the same element.
  expect(page.element.querySelector('app-calculation')).toBe(outcome);
  await comeBack({ ...mockScenario, scenarioDisplayName: 'Changed elsewhere' });
  expect(page.element.querySelector('kit-page-header')?.textContent).toContain('Changed elsewhere');
  // Puts back the real document.hidden, which would otherwise stay mocked for the tests below.
  vi.restoreAllMocks();
});

test('a calculation from the surveillance can not be changed', async () => {
  const answers = { [READ]: { ...mockScenario, scenarioType: 'LOAN_SURVEILLANCE' } };
  const page = await open({ calculationScenarioId: 'some-calculation-scenario-id' }, answers);
  expect(page.element.querySelector('app-calculation')).not.toBeNull();
  // The harness throws when the element doesn't exist, so this checks that there is no edit
  // button.
  expect(() => page.get('edit')).toThrow();
});

test('a damaged address shows an error without a request', async () => {
  const page = await open({ create: 'damaged' }, {});
  expect(page.get('contact-advisor')).toBeDefined();
  // Trying again can't repair a damaged address, so the page offers contact with an adviser and no
  // retry.
  expect(() => page.get('retry')).toThrow();
  expect(page.gateway.requests).toEqual([]);
});

test.each([
  [[], ''],
  [['A'], 'A'],
  [['A', 'B'], 'A and B'],
  [['A', 'B', 'C'], 'A, B and C'],
])('joins %j', async (names, text) => {
  // The pipe is registered as a provider so that it can be injected and called without a template.
  setUpApplication([DisplayNamesConcatenatorPipe]);
  expect(await firstValueFrom(TestBed.inject(DisplayNamesConcatenatorPipe).transform(of(names)))).toBe(text);
});
