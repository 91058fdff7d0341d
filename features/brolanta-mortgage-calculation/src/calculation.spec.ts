/*
 * Tests the calculation feature from its services and pipes up to its components, with a fake
 * gateway that returns prepared answers and records the requests. Most tests set gateway.answers,
 * call a service or render a component, and compare the mapped result. Failures are a common
 * thread: whatever goes wrong has to end as a displayable error with either the gateway's texts or
 * the default ones. Each test calls setUpApplication before it injects or renders something.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ADVISOR_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { kitHarness } from '@tx-q7700/kit/testing';
import { firstValueFrom, type Observable } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { ErrorType } from './errors/display-error';
import { DisplayErrorMessageComponent } from './errors/display-error-message.component';
import { HttpErrorResponseHandlingService } from './errors/http-error-response-handling.service';
import { CalculationGlossaryApi, CalculationSettingsApi } from './gateway/apis';
import { CalculationGlossaryComponent } from './information/calculation-glossary.component';
import { CalculationInformationMessagesComponent } from './information/calculation-information-messages.component';
import { CalculationInformationMessagesService } from './information/calculation-information-messages.service';
import { LoanProductCharacteristicsService } from './information/loan-product-characteristics.service';
import { mockGlossary, mockInformationMessages } from './mock/information';
import { mockScenario } from './mock/scenario';
import { CalculationScenarioType } from './scenario/calculation-scenario';
import { CalculationScenarioService } from './scenario/calculation-scenario.service';
import { Iso8601DurationTranslatePipe } from './scenario/iso8601-duration-translate.pipe';
import { Iso8601DurationPipe } from './scenario/iso8601-duration.pipe';
import { setUpApplication } from './testing';

const SCENARIOS = 'bff/v3/self-service-calculation-scenarios';
const MESSAGES = 'GET bff/bq-calculation-information-messages';
/**
 * Turns a failure into a value that can be compared. A stream that succeeds returns its normal
 * value instead, so the comparison with an expected error then fails.
 */
const failureOf = (stream: Observable<unknown>) => firstValueFrom(stream).catch((error: unknown) => error);
/**
 * The error that is expected whenever a failure brings no usable texts of its own. It allows both
 * actions, which the test of the error message relies on.
 */
const defaultError = {
  errorType: ErrorType.WARNING,
  errorMessage: {
    title: 'We can’t load the calculation',
    message: 'Try again in a moment, or contact your adviser.',
    retryEnabled: true,
    contactAdvisorEnabled: true,
  },
};
/**
 * The body of a failure in the gateway's format. Its displayTitle and displayMessage have to
 * arrive as title and message, and both actions are switched off to tell it apart from the default
 * error.
 */
const refusal = (errorType: string) => ({
  errorRepresentation: {
    errorType,
    displayErrorMessage: {
      displayTitle: 'No loan',
      displayMessage: 'The value is too low',
      retryEnabled: false,
      contactAdvisorEnabled: false,
    },
  },
});

async function show<T>(component: Type<T>, inputs: Record<string, unknown> = {}) {
  const fixture = TestBed.createComponent(component);
  // Inputs are set before the first rendering, so a component with required inputs can start.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  return { ...kitHarness(fixture), fixture, element };
}

// The type ERROR is shown as a warning, while INFO stays as it is. The texts and the two flags are
// the same in both rows.
test.each([
  ['INFO', ErrorType.INFO],
  ['ERROR', ErrorType.WARNING],
])('shows the gateway’s own texts for a failure of type %s', async (type, errorType) => {
  setUpApplication();
  const errors = TestBed.inject(HttpErrorResponseHandlingService);
  expect(await failureOf(errors.handleErrorResponse({ error: refusal(type) }))).toEqual({
    errorType,
    errorMessage: {
      title: 'No loan',
      message: 'The value is too low',
      retryEnabled: false,
      contactAdvisorEnabled: false,
    },
  });
});

// The rows go from no error at all, through an exception in the code and bodies that are null or
// plain text, to incomplete refusals. One lacks the texts and one has an empty type: neither may
// be shown half filled.
test.each([
  undefined,
  new TypeError('mapping'),
  { error: null },
  { error: 'Bad gateway' },
  { error: { errorRepresentation: { errorType: 'INFO' } } },
  { error: refusal('') },
])('shows default texts for any other failure', async (failure) => {
  setUpApplication();
  const errors = TestBed.inject(HttpErrorResponseHandlingService);
  expect(await failureOf(errors.handleErrorResponse(failure))).toEqual(defaultError);
});

test('an error message only offers the actions that the error allows', async () => {
  const showAdvisorModal = vi.fn();
  setUpApplication([provideApi(ADVISOR_MODAL_API, { showAdvisorModal })]);
  const { fixture, element, click } = await show(DisplayErrorMessageComponent, { displayErrorMessage: defaultError });
  const retry = vi.fn();
  fixture.componentInstance.retryButtonClick.subscribe(retry);
  await click('retry');
  await click('contact-advisor');
  expect(retry).toHaveBeenCalledOnce();
  await vi.waitFor(() => expect(showAdvisorModal).toHaveBeenCalledExactlyOnceWith(true));

  const errorMessage = { ...defaultError.errorMessage, retryEnabled: false, contactAdvisorEnabled: false };
  // The same component gets a new error, so the buttons have to disappear when the input changes
  // and not just be absent at the start.
  fixture.componentRef.setInput('displayErrorMessage', { errorType: ErrorType.INFO, errorMessage });
  await fixture.whenStable();
  expect(element.querySelector('kit-card')?.textContent).toContain(errorMessage.title);
  expect(element.querySelector('button')).toBeNull();
});

test('sends requests with and without query parameters', async () => {
  const gateway = setUpApplication();
  const get = vi.spyOn(gateway.client, 'get');
  // The answers don't matter here. Wrapping the calls in failureOf keeps a failed request from
  // ending the test before the addresses are compared.
  await failureOf(TestBed.inject(CalculationSettingsApi).getCalculationSettingsV0());
  await failureOf(TestBed.inject(CalculationSettingsApi).getCalculationSettingsV0('a b'));
  await failureOf(TestBed.inject(CalculationGlossaryApi).getCalculationGlossary());
  // Without an id the question mark remains but no parameter follows, so the text undefined never
  // gets into the address. The space in the id becomes %20.
  expect(get.mock.calls).toEqual([
    ['bff/calculation-settings?'],
    ['bff/calculation-settings?bqRealPropertyId=a%20b'],
    ['bff/calculation-glossary'],
  ]);
});

test('groups the messages about a calculation, and leaves out empty groups', async () => {
  const gateway = setUpApplication();
  const service = TestBed.inject(CalculationInformationMessagesService);
  // Replaces parts of the complete answer and reduces the result to what matters: the last part of
  // each title id, and the titles of its messages.
  const titles = async (answer: object) => {
    gateway.answers = { [MESSAGES]: { ...mockInformationMessages, ...answer } };
    const { groups } = await firstValueFrom(service.getCalculationInformationMessages('1'));
    return groups.map(({ titleId, items }) => [titleId?.split('.').pop(), items.map(({ title }) => title)]);
  };
  const [first] = mockInformationMessages.calculationNewLoanInformation;
  // The same message is sent twice but listed once. The order of the groups is part of the
  // expectation too.
  expect(await titles({ calculationNewLoanInformation: [first, first] })).toEqual([
    ['general-information-title', ['Beregningen er vejledende', 'Hvor længe gælder tallene?']],
    ['new-loan-title', ['Kurstab']],
    ['effective-loan-title', ['Indfrielse']],
  ]);
  // Two of the three lists are empty, so only the group for the new loan is left, without empty
  // headings around it.
  expect(await titles({ calculationInformationMessageSection: [], calculationEffectiveLoanInformation: [] })).toEqual([
    ['new-loan-title', ['Kurstab']],
  ]);
  // Lists that are absent altogether are different from empty ones: the answer counts as a
  // failure.
  gateway.answers = { [MESSAGES]: {} };
  expect(await failureOf(service.getCalculationInformationMessages('1'))).toEqual(defaultError);
});

test('the messages show an error without a calculation id, and load again when the id changes', async () => {
  const gateway = setUpApplication();
  gateway.answers = { [MESSAGES]: mockInformationMessages };
  const { fixture, element } = await show(CalculationInformationMessagesComponent);
  expect(element.textContent).toContain(defaultError.errorMessage.title);
  // Without an id there is nothing to ask for, so the error must appear without a request.
  expect(gateway.requests).toEqual([]);

  // Keeps the first answer back, so that the id can change while the request for the old one is
  // still running.
  const release = gateway.hold(MESSAGES);
  fixture.componentRef.setInput('bqPortfolioCalculationId', 'old');
  fixture.detectChanges();
  // The id may only change once the first request has been sent, otherwise there would be no race
  // to test.
  await vi.waitFor(() => expect(gateway.requests).toHaveLength(1));
  fixture.componentRef.setInput('bqPortfolioCalculationId', 'new');
  await fixture.whenStable();
  // The late answer is empty, which on its own would lead to an error, as the test above shows.
  // Seeing Kurstab afterwards means that it didn't replace the messages of the new id.
  await release({});
  expect(gateway.requests.map(({ query }) => query)).toEqual([
    { bqPortfolioCalculationId: 'old' },
    { bqPortfolioCalculationId: 'new' },
  ]);
  expect(element.textContent).toContain('Kurstab');
});

test('a page can load again after a failure', async () => {
  const gateway = setUpApplication();
  // No answer is prepared at this point, so the first attempt fails and offers the retry button.
  // The answer that is set next is only used by the second attempt.
  const { element, click } = await show(CalculationGlossaryComponent);
  gateway.answers = { 'GET bff/calculation-glossary': mockGlossary };
  await click('retry');
  expect(element.querySelectorAll('kit-expandable')).toHaveLength(mockGlossary.calculationGlossary.length);
  expect(element.querySelector('app-display-error-message')).toBeNull();
});

test('only the main characteristics of a product are shown', async () => {
  const gateway = setUpApplication();
  const service = TestBed.inject(LoanProductCharacteristicsService);
  const sectionsOf = async (id: string) => {
    // The first section has another id and no messages, so the service has to search by id and
    // can't rely on the position.
    const informationMessageSections = [{ id: 'other' }, { id, informationMessages: [{ displayText: 'Fixed' }] }];
    gateway.answers = { 'GET bff/bq-loan-product-characteristics': { informationMessageSections } };
    return (await firstValueFrom(service.getLoanProductCharacteristics('1'))).productCharacteristicsSections;
  };
  expect(await sectionsOf('main-loan-product-characteristics')).toEqual([{ displayText: 'Fixed' }]);
  // If no section has the expected id, the result is an empty list and not a failure.
  expect(await sectionsOf('more')).toEqual([]);
});

test('creates a scenario from the customer’s input, and loads one by its id', async () => {
  const gateway = setUpApplication();
  const service = TestBed.inject(CalculationScenarioService);
  // The loaded scenario has no type, to test the value that is used in its place.
  gateway.answers = {
    [`POST ${SCENARIOS}`]: { ...mockScenario, scenarioType: 'LOAN_SURVEILLANCE' },
    [`GET ${SCENARIOS}/asked`]: { ...mockScenario, scenarioType: undefined },
  };
  const created = await firstValueFrom(
    service.createCalculationScenario({
      bqLoanIds: ['loan'],
      calculationScenarioType: 'LOAN_SURVEILLANCE',
      bqLoanProductId: 'product',
      bqRealPropertyId: 'home',
      proceeds: 0,
    }),
  );
  // The request uses other names than the input, for example bqEffectiveLoanIds for bqLoanIds.
  // Proceeds of 0 are a real value and must be sent, which a check for truthiness would prevent.
  expect(gateway.requests[0].body).toEqual({
    bqEffectiveLoanIds: ['loan'],
    scenarioType: 'LOAN_SURVEILLANCE',
    bqNewLoanProductId: 'product',
    realPropertyId: 'home',
    proceeds: 0,
  });
  expect(created).toEqual({
    scenarioDisplayName: mockScenario.scenarioDisplayName,
    calculationScenarioId: 'some-calculation-scenario-id',
    scenarioType: CalculationScenarioType.LOAN_SURVEILLANCE,
    loanCalculations: mockScenario.loanCalculations,
    effectiveLoanProductDisplayNames: ['Obligationslån med fast rente 1 %'],
    bqRealPropertyValue: 1_000_000,
  });
  // A loaded scenario carries the id it was requested with, and a missing type becomes
  // PRODUCT_LINES.
  expect(await firstValueFrom(service.getCalculationScenario('asked'))).toMatchObject({
    calculationScenarioId: 'asked',
    scenarioType: CalculationScenarioType.PRODUCT_LINES,
  });
  // Both lists are needed for a usable scenario. If either is absent, the customer gets the
  // default error and not a partial result.
  for (const missing of [{ effectiveLoans: undefined }, { loanCalculations: undefined }]) {
    gateway.answers = { [`GET ${SCENARIOS}/asked`]: { ...mockScenario, ...missing } };
    expect(await failureOf(service.getCalculationScenario('asked'))).toEqual(defaultError);
  }
});

// Each row has the input, the expected year, month and day, and the text. Units count only in the
// order year, month, day: P1M2Y gives 1 month and drops the years. The part after T is ignored, so
// P1DT12H is 1 day. P0Y and PT30M can be parsed but contain nothing to show, so their text is
// null. Lower case, an empty string and undefined aren't parsed at all.
test.each([
  ['P30Y', [30, 0, 0], '30 years'],
  ['P1Y6M', [1, 6, 0], '1 year 6 months'],
  ['P1M2Y', [0, 1, 0], '1 month'],
  ['P1DT12H', [0, 0, 1], '1 day'],
  ['P0Y', [0, 0, 0], null],
  ['PT30M', [0, 0, 0], null],
  ['p5y', null, null],
  ['', null, null],
  [undefined, null, null],
])('parses the duration %s', async (period, parts, text) => {
  setUpApplication([Iso8601DurationTranslatePipe]);
  const read = new Iso8601DurationPipe().transform(period);
  // A failed parse gives null, which is passed on as it is, since reading the parts of null would
  // throw.
  expect(read && [read.year, read.month, read.day]).toEqual(parts);
  expect(await firstValueFrom(TestBed.inject(Iso8601DurationTranslatePipe).transform(period))).toBe(text);
});
