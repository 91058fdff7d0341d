/*
 * Runs the insurance store, effects, HTTP service, pipe, directive and contact card together
 * against a fake gateway, with stubs for toggles, links and toasts. A typical test dispatches an
 * action, answers the request that follows with answer or fail, and reads the state with shown.
 * The stubs are shared by the whole file and reset before each test. The mock data is tested at
 * the end without the injector.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideState, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import {
  ApiAcquisitionService,
  FeatureTogglingService,
  I18N_CONFIGURATION_TOKEN,
  TelemetryService,
} from '@tx-q7700/corvelle-sdk';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { BehaviorSubject, firstValueFrom, of, Subject } from 'rxjs';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { SavePermissionsSuccess, WithdrawPermissionsSuccess } from '../../consents/contract';
import { ContactService, GeneralErrorHandlerService, RoutingFallbackService } from '../../core';
import { ENVIRONMENT, Go } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import { findMockAnswer, MockDataService } from '../../mock/mock-data.service';
import { MockDataEntityFinderService } from '../../mock/mock-data-entity-finder.service';
import { BanTextPipe } from './ban-text.pipe';
import { BanTranslationService } from './ban-translation.service';
import { BancassuranceHttpService } from './bancassurance-http.service';
import { BancassuranceEffects, BancassuranceLinkEffects } from './bancassurance.effects';
import { bancassuranceReducer } from './bancassurance.reducer';
import { ContactCardComponent } from './contact-card.component';
import {
  BancassuranceActions as Ban,
  bancassuranceKey,
  BancassurancePartner,
  BancassuranceSelectors,
  BanFeature,
} from './contract';
import { FeatureAvailabilityService } from './feature-availability.service';
import { insuranceCoreMockData } from './mock';
import { PartnershipBackgroundDirective } from './partnership-background.directive';

const BASE = 'ban/bancassurance';
const { LEAD, BOOKING, MASTERCARD, CONTACT_ADVISOR } = BanFeature;

let gateway: HttpTestingController;
let store: Store;
/**
 * Read by the factory of ENVIRONMENT, which runs when that token is first injected. A later change
 * has no effect within the same test.
 */
let bankNumber: number;
const toggles = new Map<string, BehaviorSubject<boolean>>();
/**
 * Gives the service and the test the same subject for a key, so that toggle(LEAD).next(false)
 * reaches code that is already watching. A key starts as on, and the clear() in beforeEach drops
 * the changes of the previous test.
 */
const toggle = (key: string) => {
  if (!toggles.has(key)) toggles.set(key, new BehaviorSubject(true));
  return toggles.get(key)!;
};
const openLink = vi.fn();
const openSupport = vi.fn();
const showGeneralToast = vi.fn();

beforeEach(() => {
  bankNumber = 1;
  toggles.clear();
  openLink.mockReset();
  openSupport.mockReset();
  showGeneralToast.mockReset();
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideTranslateService(),
      provideStore({ router: () => ({}) }),
      provideState(bancassuranceKey, bancassuranceReducer),
      provideEffects(BancassuranceEffects, BancassuranceLinkEffects),
      { provide: ENVIRONMENT, useFactory: () => ({ bank: { bankNumber } }) },
      { provide: FeatureTogglingService, useValue: { isFeatureEnabled: toggle } },
      { provide: ApiAcquisitionService, useValue: { getApi: async () => ({ open: openLink }) } },
      { provide: I18N_CONFIGURATION_TOKEN, useValue: of({ locale: 'da' }) },
      { provide: TelemetryService, useValue: { trackError: vi.fn() } },
      { provide: RoutingFallbackService, useValue: { fallbackBase: '/tmq' } },
      { provide: ContactService, useValue: { supportPhone: '85124010', openSupport } },
      { provide: GeneralErrorHandlerService, useValue: { showGeneralToast } },
    ],
  });
});
afterEach(() => vi.useRealTimers());

/** Called by each test, so that the test can choose another bank first. */
function setUp() {
  gateway = TestBed.inject(HttpTestingController);
  store = TestBed.inject(Store);
}
/**
 * expectOne throws unless exactly one open request has this address, query included. So each
 * answer also proves that the request was sent, and sent once.
 */
const answer = (path: string, body: object) => gateway.expectOne(`${BASE}/${path}`).flush(body);
const fail = (path: string, status: number, body = {}) =>
  gateway.expectOne(`${BASE}/${path}`).flush(body, { status, statusText: 'no' });
const shown = (key: keyof typeof BancassuranceSelectors) => store.selectSignal<unknown>(BancassuranceSelectors[key])();

describe('requests', () => {
  beforeEach(setUp);

  test('loads the other pages of policies in parallel, and adds them in order', () => {
    // Page n costs 100 * n, so three pages add up to 100 + 200 + 300 = 600. hasMore is true for
    // pages 1 and 2.
    const page = (number: number, id: string) => ({
      number,
      totalPages: 3,
      hasMore: number < 3,
      totalElements: 3,
      data: { totalYearlyPagePrice: 100 * number, insurances: [{ id, productName: `Home ${id}` }] },
    });
    store.dispatch(Ban.loadPrimaryInsurancePolicies());
    answer('insurance-policies', page(1, 'a'));
    expect(shown('primaryInsurancePolicies')).toEqual({
      isLoading: true,
      progress: { currentAmount: 1, totalAmount: 3 },
    });
    // Both requests are open at once, and page 3 is answered before page 2. The list still has to
    // be a, b, c, so the order of arrival must not decide the order of the policies.
    answer('insurance-policies?page=3', page(3, 'c'));
    answer('insurance-policies?page=2', page(2, 'b'));
    expect(shown('primaryInsurancePolicies')).toEqual({
      isLoading: false,
      data: ['a', 'b', 'c'].map((id) => expect.objectContaining({ id }) as object),
      totalYearlyPrice: 600,
    });

    store.dispatch(Ban.loadMastercardInsurancePolicies());
    answer('insurance-policies?page=1&provider=MASTERCARD', { ...page(3, 'c'), totalPages: 1 });
    expect(shown('mastercardInsurancePolicies')).toMatchObject({ isLoading: false, data: [{ id: 'c' }] });
  });

  test('accepts a card insurance without its optional fields, and with other names for its values', async () => {
    // firstValueFrom subscribes at once, which sends the request. Awaiting it here would hang,
    // because the answer is flushed further down.
    const policy = firstValueFrom(TestBed.inject(BancassuranceHttpService).getInsurancePolicyDetails('1'));
    answer('insurance-policies/1', {
      header: 'Travel',
      commands: [{ id: 'call', type: 'PHONE_NUMBER', payload: null }],
      details: [
        { label: 'Days', format: 'NUMBER', numberValue: 60, textValue: null },
        { label: 'Dentist' },
        { label: 'Luggage', description: 'Once a journey' },
      ],
      faq: null,
      coverages: {
        title: 'Covers',
        commands: null,
        textGroups: [
          { title: 'Baggage', texts: [{ content: 'Yes' }] },
          { title: 'Illness', texts: [{}] },
        ],
      },
      documents: [{ title: 'Terms' }],
    });
    // The partner's content is read as text. A text without content is dropped but its group
    // stays, and absent lists become empty ones.
    const groups = [
      { title: 'Baggage', texts: [{ text: 'Yes' }], labeledValues: [], commands: [] },
      { title: 'Illness', texts: [], labeledValues: [], commands: [] },
    ];
    // toMatchObject compares array lengths, so two details mean that Dentist, with neither value
    // nor description, was left out. Luggage stays for its description and gets an empty value.
    // The null payload becomes an empty object, and the document that has just a title is dropped.
    expect(await policy).toMatchObject({
      commands: [{ payload: {} }],
      details: [{ value: 60 }, { description: 'Once a journey', value: '' }],
      faq: undefined,
      coverages: { commands: [], textGroups: groups },
      documents: [],
    });
  });

  test('loads again when the customer gives or withdraws the consent, and clears the old data', () => {
    const data = [{ id: 'a' }] as never;
    store.dispatch(Ban.loadPrimaryInsurancePoliciesSuccess({ data, totalYearlyPrice: 100 }));
    store.dispatch(Ban.loadInsuranceDetailsSuccess({ data: { id: 'a' } as never }));
    // The consent to leads is another group, so the policies have to stay.
    store.dispatch(WithdrawPermissionsSuccess({ permissionGroup: 'bancassurance-lead-private', isValid: false }));
    expect(shown('primaryInsurancePolicies')).toMatchObject({ data });
    // Withdrawing the consent to the data clears the details and reloads the policies at once: the
    // old list is gone and loading is true before an answer arrives.
    store.dispatch(WithdrawPermissionsSuccess({ permissionGroup: 'bancassurance-data-private', isValid: false }));
    expect(shown('insuranceDetails')).toEqual({ isLoading: false });
    expect(shown('primaryInsurancePolicies')).toEqual({ isLoading: true });
    fail('insurance-policies', 400, { errorType: 'MISSING_PERMISSION' });
    expect(shown('primaryInsurancePolicies')).toMatchObject({ error: { errorType: 'MISSING_PERMISSION' } });
    store.dispatch(SavePermissionsSuccess({ permissionGroup: 'bancassurance-data-private', isValid: true }));
    gateway.expectOne(`${BASE}/insurance-policies`);
  });

  test('shows a message if a page of the partner or the booking does not open', async () => {
    openLink.mockRejectedValue(new Error('unsafe'));
    store.dispatch(Ban.openReportClaimLink({ url: 'https://skade.example' }));
    await vi.waitFor(() => expect(showGeneralToast).toHaveBeenCalledTimes(1));
    store.dispatch(Ban.openBookInsuranceMeetingMFModal());
    await vi.waitFor(() => expect(showGeneralToast).toHaveBeenCalledTimes(2));
  });

  test("returns the partner's error at once, and retries if the gateway is down", () => {
    // Set before the dispatch, so that the wait before a retry runs on the fake clock.
    vi.useFakeTimers();
    store.dispatch(Ban.loadPrimaryInsurancePolicies());
    fail('insurance-policies', 400, { errorType: 'MISSING_PERMISSION' });
    expect(shown('primaryInsurancePolicies')).toEqual({
      isLoading: false,
      error: { status: 400, errorType: 'MISSING_PERMISSION' },
    });
    store.dispatch(Ban.loadCustomer());
    fail('customer', 500);
    // The 500 is retried within this second, and the second answer is stored. Its numeric phone
    // number becomes a string, and the absent address an empty object.
    vi.advanceTimersByTime(1000);
    answer('customer', { firstName: 'Nadja', phoneNumber: 20304050 });
    expect(shown('customer')).toEqual({
      isLoading: false,
      data: { firstName: 'Nadja', phoneNumber: '20304050', address: {} },
    });
  });

  test('cancels a request when another policy is opened', () => {
    store.dispatch(Ban.loadInsuranceDetails({ id: 'a' }));
    const late = gateway.expectOne(`${BASE}/insurances/a`);
    store.dispatch(Ban.clearInsuranceDetails());
    store.dispatch(Ban.loadInsuranceDetails({ id: 'b' }));
    expect(late.cancelled).toBe(true);
    answer('insurances/b', { id: 'b' });
    expect(shown('insuranceDetails')).toMatchObject({ id: 'b', isLoading: false, data: { id: 'b' } });
  });

  // Both rows get the same body. Status 200 ignores it and stores true; status 400 takes errorType
  // from it and adds the status.
  test.each([
    [200, { data: true }],
    [400, { error: { status: 400, errorType: 'BLOCKED' } }],
  ])('sends a lead once, and stores the outcome of status %i', async (status, outcome) => {
    const lead = { phoneNumber: '20304050', email: 'nadja@post.example' };
    store.dispatch(Ban.sendLead({ lead }));
    // Dispatched while the first lead is still unanswered. A second request would make expectOne
    // throw.
    store.dispatch(Ban.sendLead({ lead }));
    const sent = gateway.expectOne(`${BASE}/leads`);
    expect(sent.request.body).toEqual({ ...lead });
    sent.flush({ errorType: 'BLOCKED' }, { status, statusText: '' });
    await vi.waitFor(() => expect(shown('lead')).toEqual({ isLoading: false, ...outcome }));
  });

  test('caches answers but not failures, and escapes ids in addresses', () => {
    const http = TestBed.inject(BancassuranceHttpService);
    const emitted: unknown[] = [];
    const ask = () =>
      http
        .getFeatureAvailability('LEAD')
        .subscribe({ next: (it) => emitted.push(it), error: () => emitted.push('no') });
    // The first two calls share one request, so its failure reaches both. The third asks again,
    // since a failure is not kept, and the fourth gets the kept answer. That gives no, no,
    // available, available.
    ask();
    ask();
    fail('features/LEAD', 404);
    ask();
    answer('features/LEAD', { isAvailable: true });
    ask();
    expect(emitted).toEqual(['no', 'no', { isAvailable: true }, { isAvailable: true }]);

    http.getInsurancePolicyDetails('1', BancassurancePartner.MASTERCARD).subscribe();
    http.getInsurancePolicyDetails('1').subscribe();
    gateway.expectOne(`${BASE}/insurance-policies/1?provider=MASTERCARD`);
    gateway.expectOne(`${BASE}/insurance-policies/1`);

    const refused = vi.fn();
    // Percent-encoding leaves dots as they are, so an id of two dots would still climb one level
    // in the address; it is refused with an error. In ../leads?a the slash and the question mark
    // are encoded, which makes it a single segment.
    http.getInsuranceDetails('..').subscribe({ error: refused });
    http.getInsuranceDetails('../leads?a').subscribe();
    expect(refused).toHaveBeenCalled();
    gateway.expectOne(`${BASE}/insurances/..%2Fleads%3Fa`);
    // Throws if a request is left open, which shows that the fourth ask and the refused id sent
    // nothing.
    gateway.verify();
  });
});

describe('the available features', () => {
  beforeEach(setUp);
  // Returns the list at once and keeps adding to it, so a test can read it again after each step.
  const watch = (...features: BanFeature[]) => {
    const emitted: unknown[] = [];
    TestBed.inject(FeatureAvailabilityService)
      .getFeatureAvailability(features)
      .subscribe((it) => emitted.push(it));
    return emitted;
  };

  test('include leads only if the toggle, the segment and the partner allow them', () => {
    // Two watchers, but each request is answered once below: the lead status is shared through the
    // store, and the partner's switch through the cached answer.
    const emitted = watch(LEAD, BOOKING);
    const others = watch(LEAD);
    // Booking is known at once from its toggle, but combineLatest waits for LEAD. The switch for
    // LEAD is requested after the segment turns out not to be blocked, so the two answers must
    // come in this order.
    expect(emitted).toEqual([]);
    answer('leads/is-blocked', { isBlocked: false });
    answer('features/LEAD', { isAvailable: true });
    toggle(LEAD).next(false);
    expect(emitted).toEqual([
      { [LEAD]: true, [BOOKING]: true },
      { [LEAD]: false, [BOOKING]: true },
    ]);
    expect(others).toEqual([{ [LEAD]: true }, { [LEAD]: false }]);
  });

  // The empty object has no isBlocked, and the service's "?? true" treats that as blocked. The
  // result is false without an answer about the partner's switch.
  test.each([{ isBlocked: true }, {}])('no leads for a segment that is blocked or unknown: %o', (status) => {
    const emitted = watch(LEAD);
    answer('leads/is-blocked', status);
    expect(emitted).toEqual([{ [LEAD]: false }]);
  });

  test('count as off while an answer is late', () => {
    vi.useFakeTimers();
    const emitted = watch(LEAD, BOOKING);
    // Longer than emitIfLate waits. LEAD falls back to false, and the real answers still replace
    // that afterwards.
    vi.advanceTimersByTime(10_000);
    expect(emitted).toEqual([{ [LEAD]: false, [BOOKING]: true }]);
    vi.useRealTimers();
    answer('leads/is-blocked', { isBlocked: false });
    answer('features/LEAD', { isAvailable: true });
    expect(emitted.at(-1)).toEqual({ [LEAD]: true, [BOOKING]: true });
  });

  test('are not requested if their toggle is off, and count as off after a failure', () => {
    // MASTERCARD is off by its toggle, so it gives false without a request, which verify confirms.
    // CONTACT_ADVISOR gives false after the 404, and it alone is listed as failed.
    toggle(MASTERCARD).next(false);
    const emitted = watch(MASTERCARD, CONTACT_ADVISOR);
    fail('features/CONTACT_ADVISOR', 404);
    expect(emitted).toEqual([{ [MASTERCARD]: false, [CONTACT_ADVISOR]: false }]);
    expect(TestBed.inject(FeatureAvailabilityService).failedFeatures()).toEqual([CONTACT_ADVISOR]);
    gateway.verify();
  });
});

describe('texts of the partner', () => {
  @Component({ imports: [BanTextPipe], template: `{{ 'a.b' | banText: { name: 'Nadja' } }}` })
  class TextComponent {}

  beforeEach(setUp);

  test('are shown after they have loaded, and are kept', async () => {
    const fixture = TestBed.createComponent(TextComponent);
    const text = async () => {
      await fixture.whenStable();
      return fixture.nativeElement.textContent;
    };
    fixture.autoDetectChanges();
    expect(await text()).toBe('');
    store.dispatch(Ban.loadInsuranceText());
    // A failed load leaves neither an error in the state nor a text on the page, and a second
    // dispatch can load again.
    fail('texts/insurance', 400);
    expect(shown('insuranceText')).toEqual({ isLoading: false });
    store.dispatch(Ban.loadInsuranceText());
    answer('texts/insurance', { a: { b: 'Hej {{ name }}, {{name}}, {{  name  }}' } });
    // The placeholder is filled in if the name has no space or one space on each side. With two
    // spaces it stays as it is.
    expect(await text()).toBe('Hej Nadja, Nadja, {{  name  }}');
    store.dispatch(Ban.clearLoadedInsuranceText());
    expect(await text()).toContain('Hej');
    const translation = TestBed.inject(BanTranslationService);
    // Keys that don't lead to a text give an empty string: a missing one, one that goes on past a
    // text, and two that name built-in properties of JavaScript values.
    expect(['a.c', 'a.b.c', 'toString', 'a.b.length'].map((key) => translation.translate(key))).toEqual([
      '',
      '',
      '',
      '',
    ]);
  });
});

describe('components', () => {
  // Makes a new card for each call. The required input is set before the card renders, because
  // reading it unset would throw.
  const card = async (lead: boolean, booking: boolean, advisor: boolean) => {
    const fixture = TestBed.createComponent(ContactCardComponent);
    fixture.componentRef.setInput('featureAvailability', {
      [LEAD]: lead,
      [BOOKING]: booking,
      [CONTACT_ADVISOR]: advisor,
    });
    await fixture.whenStable();
    return [...fixture.nativeElement.querySelectorAll('button')] as HTMLButtonElement[];
  };

  test('the contact card offers the best available contact', async () => {
    setUp();
    TestBed.inject(BanTranslationService);
    const buttons = { meeting: 'Meet', lead: 'Call me', contactAdvisor: 'Adviser' };
    store.dispatch(Ban.loadInsuranceTextSuccess({ data: { bancassurance: { contactCard: { buttons } } } }));
    const texts = async (...has: [boolean, boolean, boolean]) =>
      (await card(...has)).map(({ textContent }) => textContent?.trim());
    // The adviser is left out while leads are available. Booking counts only together with leads:
    // with booking and the adviser alone, the adviser is offered.
    expect(await texts(true, true, true)).toEqual(['Meet', 'Call me']);
    expect(await texts(true, false, true)).toEqual(['Call me']);
    expect(await texts(false, true, true)).toEqual(['Adviser']);
    // With neither leads nor an adviser the card falls back to the phone, even though booking is
    // on. The digits are compared without the formatting.
    const [phone] = await card(false, true, false);
    expect(phone.textContent?.replace(/\D/g, '')).toBe('85124010');
    phone.click();
    expect(openSupport).toHaveBeenCalled();
  });

  @Component({
    imports: [PartnershipBackgroundDirective],
    template: `<p banInsurancePartnershipBackground></p>
      <p [banInsurancePartnershipBackground]="{ shading: 0.4 }"></p>`,
  })
  class BannerComponent {}

  // Bank 51 has no banner. The empty name makes the expected image an empty string, and the
  // gradient must be absent too.
  test.each([
    [13, 'tryvena'],
    [1, 'sor-vana'],
    [51, ''],
  ])('bank %i shows the banner of its partner', async (bank, name) => {
    // Set before createComponent, which builds the injector here because this test doesn't call
    // setUp.
    bankNumber = bank;
    const fixture = TestBed.createComponent(BannerComponent);
    await fixture.whenStable();
    const [plain, shaded] = [...fixture.nativeElement.querySelectorAll('p')].map((p) => p.style.backgroundImage);
    expect(plain).toBe(name && `url("assets/bancassurance/backgrounds/${name}-770x257-85.jpg")`);
    expect(shaded.includes('linear-gradient')).toBe(!!name);
  });
});

test("links open the partner's pages, and benefits open in the app if its page is switched on", async () => {
  setUp();
  const dispatched = new Subject<unknown>();
  const actions: unknown[] = [];
  dispatched.subscribe((action) => actions.push(action));
  // Effects hand their actions to store.next, while dispatch goes past it. So the list holds what
  // the effects emit and not what the test sends, and the mock keeps those actions from the store.
  vi.spyOn(store, 'next').mockImplementation((action) => dispatched.next(action));
  const send = async (action: Action) => {
    store.dispatch(action);
    // Lets pending promises, such as the one from getApi, settle before the next action, which
    // keeps the calls in order.
    await new Promise((resolve) => setTimeout(resolve));
  };
  await send(Ban.openLoginLink());
  await send(Ban.openDocument({ url: 'https://docs.example/a.pdf' }));
  await send(Ban.openBenefitsLink());
  expect(actions).toEqual([Go.withUrl('/tmq/bancassurance/benefits')]);
  // With the toggle on, the benefits led to a route under fallbackBase; with it off they open on
  // the partner's site. The document is the one link without a window option.
  toggle(BanFeature.INTERNAL_BENEFITS_PAGE).next(false);
  await send(Ban.openBenefitsLink());
  expect(openLink.mock.calls).toEqual([
    ['https://www.sorvana.example/login', 'HttpNewWindow'],
    ['https://docs.example/a.pdf', undefined],
    ['https://www.sorvana.example/bankens-kunder', 'HttpNewWindow'],
  ]);
});

describe('mock mode', () => {
  // Returns the whole answer, status and body. The host contains ulvanta, which the mock data maps
  // to Tryvena, and the empty user gets the default answers.
  const statusFor = (user: string, path: string) => {
    const service = new MockDataService(new MockDataEntityFinderService(() => user), insuranceCoreMockData);
    const url = `https://api.ulvanta.example/${BASE}/${path}`;
    return findMockAnswer([service], { url, method: 'get', query: new Map(), req: { url } });
  };

  test('each mock user gets the answers that the name describes', () => {
    const body = (user: string, path: string) => JSON.stringify(statusFor(user, path)?.body);
    expect(body('', 'partnership')).toContain('Tryvena');
    expect(body('User has no primary insurance policies', 'insurance-policies')).toContain('"insurances":[]');
    expect(body('User has one primary insurance policy', 'insurance-policies')).toContain('"totalElements":1');
    expect(body('User segment is blocked from sending leads', 'leads/is-blocked')).toContain('true');
    const noConsent = 'User has not given consent to fetch insurance data';
    expect(statusFor(noConsent, 'insurance-policies')).toMatchObject({ status: 400 });
    // The missing consent affects the primary policies but not those of payment cards, whose rule
    // has no special answer for this user.
    expect(body(noConsent, 'insurance-policies?page=1&provider=MASTERCARD')).toContain('Rejseforsikring');
    const noMastercard = 'User gets an error from mastercard provider';
    expect(statusFor(noMastercard, 'insurance-policies?page=1&provider=MASTERCARD')).toMatchObject({ status: 500 });
  });
});
