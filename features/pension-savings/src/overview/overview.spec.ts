/*
 * Runs the overview page and the page about health declarations against a fake gateway, with the
 * real effects and store between them. The helper open() sets up the providers, registers the
 * answer, creates the page and waits until Angular is stable. It returns the page's element along
 * with handles for later steps. A test then changes the gateway's answer, clicks or sends an
 * event, and has to await settle() before it looks at the page again. The last test sets up its
 * own component, because it starts from a failure that is already in the store.
 */
import { ApplicationRef, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { NAVIGATE_API, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { PENSIONS_INFO_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import type { PensionSavingsResponse } from '../data';
import { PensionSavingsEffects } from '../data/pension-savings.effects';
import { kroner, providePensionSavingsTesting, type PensionSavingsTestingOptions, scheme } from '../testing';
import { OrvlHealthDeclarationsComponent } from './orvl-health-declarations.component';
import { PensionSavingsOverviewComponent } from './pension-savings-overview.component';

/**
 * Method and path together are the key under which the tests register the gateway's answer.
 */
const SAVINGS = 'GET prg/pension-savings/v1/savings';
/**
 * Both cards of YourPensionComponent depend on these toggles. A test that passes its own toggles
 * to open() replaces the whole object, so it has to name both.
 */
const toggles = { 'prg.pension-age': true, 'prg.payout': true };
const navigateToId = vi.fn();
/**
 * What the faked modal resolves to. It is read when the modal opens, not when the providers are
 * set up, so a test can set it at any time before the click. The hook below sets it back to true
 * before each test.
 */
let isUpdated = true;

/**
 * A partial answer is laid over a default with one scheme and a total of 1000. The default has no
 * report date, so open({}) shows the reminder card. Pass a Response instead to make the request
 * fail.
 */
async function open(answer: Partial<PensionSavingsResponse> | Response, options: PensionSavingsTestingOptions = {}) {
  TestBed.configureTestingModule({
    providers: [
      providePensionSavingsTesting({ toggles, ...options }),
      provideEffects(PensionSavingsEffects),
      provideApi(NAVIGATE_API, { navigateToId }),
      provideApi(PENSIONS_INFO_MODAL_API, { openPensionsInfoModal: async () => isUpdated }),
    ],
  });
  // TestBed.inject creates the injector, so the providers above can't be changed after this line.
  const gateway = TestBed.inject(FakeGateway);
  const sent = vi.spyOn(TestBed.inject(TelemetryService), 'trackUserAction');
  // The answer has to be registered before the component exists, because the page requests the
  // savings by itself once it is shown.
  gateway.answers[SAVINGS] =
    answer instanceof Response ? answer : { savings: [scheme('Quillmar')], totalAmount: kroner(1000), ...answer };
  // Without this step the page would be detached from the document, and document.activeElement
  // could never be one of its elements. The test of the expandable list relies on that.
  const fixture = TestBed.createComponent(PensionSavingsOverviewComponent as Type<unknown>);
  document.body.append(fixture.nativeElement as HTMLElement);
  const settle = () => TestBed.inject(ApplicationRef).whenStable();
  fixture.autoDetectChanges();
  await settle();
  const page = fixture.nativeElement as HTMLElement;
  return { page, gateway, sent, settle, has: (selector: string) => page.querySelector(selector) !== null };
}
const updateButton = 'button[slot=actions]';

beforeEach(() => {
  // Only Date is faked, so the test decides what today is while the other timer functions stay
  // real. The time has no zone and therefore means noon in local time.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-24T12:00') });
  isUpdated = true;
});

// The limit is 90 days: from 25 September to 24 December it is exactly 90, which is still new, and
// from 24 September it is 91. The two cases with a time show that calendar days count. At noon
// both lie between 90 and 91 times 24 hours back, yet only the one of 25 September is new.
describe('the age of the report', () => {
  test.each([
    ['2026-09-25', true],
    ['2026-09-24', false],
    ['2026-09-25T00:10:00', true],
    ['2026-09-24T23:50:00', false],
    ['2027-04-03', false], // a date that far in the future is wrong, so it counts as old
  ])('with the date %s is new enough: %s', async (reportDate, isRecent) => {
    const { has } = await open({ reportDate });
    expect(has(updateButton)).toBe(isRecent);
    expect(has('pensions-info-reminder-card')).toBe(!isRecent);
  });

  // The update button follows the date alone, so it is there. The text of the reminder must appear
  // as well, and neither the sum nor the cards, as there is nothing to add up.
  test('without schemes, the customer is reminded even if his report is new', async () => {
    const { has, page } = await open({ reportDate: '2026-12-01', savings: [] });
    expect(has(updateButton)).toBe(true);
    expect(page.textContent).toContain('old-report.title');
    expect(has('pension-total') || has('your-pension')).toBe(false);
  });
});

// The first total is 1000 and the second 2200, so the flag must show a rise of 1200. The age 0 in
// the answer must reach telemetry as UNKNOWN.
test('after a new report, the schemes are loaded again and the change of the sum is shown', async () => {
  const { page, gateway, sent, settle } = await open({ customerAge: 0 });
  gateway.answers[SAVINGS] = { savings: [scheme('Quillmar')], totalAmount: kroner(2200), reportDate: '2026-12-24' };
  page.querySelector<HTMLElement>('pensions-info-reminder-card button')!.click();
  // Waits until the number has finished counting up.
  const counted = async () => {
    // If the flag isn't there yet, the optional chain gives undefined and the expectation fails,
    // which makes waitFor try again. White space is removed because the template may put some
    // around the number.
    await settle();
    expect(page.querySelector('kit-flag.kit-color-success')?.textContent?.replace(/\s/g, '')).toBe('+1.200');
  };
  // PensionTotalComponent lets the number count for 1000 ms, which is as long as waitFor waits by
  // default. The longer timeout leaves room for loading and rendering.
  await vi.waitFor(counted, { timeout: 4000 });
  expect(page.querySelector('pensions-info-reminder-card')).toBeNull();
  // The spy sees other events too, such as the one for the loaded page, so the update is searched
  // by the end of its type.
  const update = sent.mock.calls.map(([event]) => event).find(({ type }) => type?.endsWith('update_pensioninfo'));
  expect(update).toMatchObject({
    telemetryLocation: 'update_pensions_info_reminder_no_report',
    updated: true,
    customerAge: 'UNKNOWN',
    hasPensionBeingPaidOut: false,
  });
});

test('nothing is loaded if the customer closes the modal without a new report', async () => {
  isUpdated = false;
  const { page, gateway, settle } = await open({});
  page.querySelector<HTMLElement>('pensions-info-reminder-card button')!.click();
  await settle();
  // The one request is the load when the page opened.
  expect(gateway.requests).toHaveLength(1);
});

// Sorting by excludedSaving first gives B, C, B, A, D. Sorting that by hasDetails gives B, D, C,
// B, A, because a stable sort keeps the earlier order among equals. An amount of zero and a
// missing amount both appear as a dash.
test('schemes with a details page come first, then schemes that count as savings', async () => {
  const { page } = await open({
    savings: [
      scheme('A', { excludedSaving: true, hasDetails: false }),
      scheme('B'),
      scheme('C', { hasDetails: false, savedAmount: kroner(0), dataDelivered: false }),
      scheme('D', { excludedSaving: true, savedAmount: kroner(2400) }),
      scheme('B', { hasDetails: false, savedAmount: undefined, dataDelivered: false }),
    ],
  });
  const rows = [...page.querySelectorAll('pension-savings-accordion-item')];
  expect(rows.map((row) => row.querySelector('h3')?.textContent)).toEqual(['B', 'D', 'C', 'B', 'A']);
  const amounts = rows.map((row) => row.querySelector('[slot=end]')?.textContent);
  expect(amounts).toEqual(['1.000', '2.400', '-', '-', '1.000']);
  // C sent no data at all, so its plain name is shown. One scheme of B was delivered and one
  // wasn't, so B gets the text for some schemes at a provider. A and D are left out, since they
  // don't count as savings.
  expect(page.querySelector('pension-total kit-lacking')!.textContent).toBe(
    'Uden tal for C og pension-savings.total.some-at',
  );
  expect(rows.map((row) => row.querySelector('kit-item')?.getAttribute('role'))).toEqual([
    'button',
    'button',
    null,
    null,
    null,
  ]);
});

test('the whole list opens and closes by click and by key', async () => {
  const { page, settle } = await open({});
  const area = page.querySelector<HTMLElement>('[expandableArea]')!;
  const heading = page.querySelector<HTMLElement>('.expandable-heading')!;
  // Calling click() doesn't move the focus as a real click does, so the heading is focused by
  // hand. Closing the list must then hand the focus to the area, or a keyboard user would lose his
  // place.
  heading.focus();
  heading.click();
  await settle();
  expect(area.getAttribute('role')).toBe('button');
  expect(page.querySelector('pension-savings-accordion-item')).toBeNull();
  expect(document.activeElement).toBe(area);
  area.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
  await settle();
  expect(area.getAttribute('role')).toBeNull();
  expect(page.querySelector('pension-savings-accordion-item')).not.toBeNull();
});

// The bank and the report date both meet the conditions for the link to "My finances", so the
// payout alone must be what hides it.
test('a customer who already gets his pension sees no card about the pension age', async () => {
  const savings = [scheme('Quillmar', { beingPaidOut: true })];
  const { has, page } = await open({ savings, reportDate: '2026-12-01' }, { bankName: 'Kelvora Bank' });
  expect(has('retirement-age-card')).toBe(false);
  expect(has('payout-card')).toBe(true);
  expect(page.textContent).not.toContain('my-finances.title');
});

test.each([
  ['Kelvora Bank', true],
  ['Mirenta', false],
])('a customer of %s sees a link to "My finances": %s', async (bankName, isLed) => {
  const { page } = await open({ reportDate: '2026-12-01' }, { bankName });
  expect(page.textContent?.includes('my-finances.title')).toBe(isLed);
});

// The three requests counted at the end are the failed first load, the retry, and the load on
// return.
test('the list can be loaded again after a failure', async () => {
  const { page, gateway, has, settle } = await open(new Response(null, { status: 500 }));
  expect(has('error-display')).toBe(true);
  gateway.answers[SAVINGS] = { savings: [scheme('Quillmar')] };
  page.querySelector<HTMLElement>('error-display button')!.click();
  await settle();
  expect(has('pension-savings-accordion-item')).toBe(true);

  // The customer returns, and loading fails: the old list stays visible.
  gateway.answers[SAVINGS] = new Response(null, { status: 500 });
  // These are Ionic's lifecycle events, sent in the order in which a customer leaves the page and
  // comes back.
  for (const name of ['ionViewWillLeave', 'ionViewDidEnter']) page.dispatchEvent(new CustomEvent(name));
  await settle();
  expect(gateway.requests).toHaveLength(3);
  expect(has('pension-savings-accordion-item')).toBe(true);
});

// The same declaration is used for both banks, so only the bank number decides between the page
// inside the app and the direct address.
test.each([
  [42, '/orvl-health-declarations'],
  [1, 'https://health.example/'],
])('the link to the health declaration of bank %i leads to %s', async (bankNumber, address) => {
  const healthDeclarations = [{ url: 'https://health.example/' }];
  const { page } = await open({ healthDeclarations }, { bankNumber });
  expect(page.querySelector('health-declarations a')?.getAttribute('href')).toBe(address);
});

test('the page about health declarations can load them again after a failure', async () => {
  TestBed.configureTestingModule({
    providers: [
      providePensionSavingsTesting({ state: { savings: { loading: false, error: true } } }),
      provideEffects(PensionSavingsEffects),
    ],
  });
  const fixture = TestBed.createComponent(OrvlHealthDeclarationsComponent);
  fixture.autoDetectChanges();
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  // The answer is registered after the failure has been rendered, so the click on the retry button
  // is what has to fetch it.
  TestBed.inject(FakeGateway).answers[SAVINGS] = {
    savings: [],
    healthDeclarations: [{ url: 'https://health.example/', linkText: 'Health' }],
  };
  page.querySelector<HTMLElement>('kit-failed button')!.click();
  await vi.waitFor(() => expect(page.querySelector('a')?.getAttribute('href')).toBe('https://health.example/'));
  expect(page.querySelector('kit-failed')).toBeNull();
});
