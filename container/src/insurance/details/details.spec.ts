/*
 * Tests the policy page, the benefits page, the contact drawer and form, and the formatting of
 * values against a real store with the insurance reducer and the contact effects. The consent
 * state, route, contact service and feature availability are replaced by small doubles, and the
 * overlays by the kit's fakes. A recording reducer notes each action, so most checks dispatch an
 * answer by hand, wait until the fixture is stable, and then compare the text on screen or the
 * recorded actions. The module-level variables feed the providers, so a test sets the language and
 * bank before it calls `setUp`.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { type Action, createReducer, on, provideState, provideStore, Store } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { PermissionGroup } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, kitHarness, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { BehaviorSubject } from 'rxjs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { GenericPermissionModalClosed, OpenGenericPermissionModal } from '../../consents/contract';
import { ContactService } from '../../core';
import { ENVIRONMENT, generalKey } from '../../core/contract';
import { bancassuranceReducer } from '../core/bancassurance.reducer';
import {
  BancassuranceActions as Ban,
  bancassuranceKey,
  BanFeature,
  type InsuranceDetailField,
  type InsuranceDetails,
} from '../core/contract';
import { FeatureAvailabilityService } from '../core/feature-availability.service';
import { insuranceDetailsMock, insurancePageMock } from '../core/mock/policies';
import { benefitsTextsMock, insuranceTextsMock } from '../core/mock/texts';
import { BanDateFormatService } from './ban-date-format.service';
import { BancassuranceApiService } from './bancassurance-api.service';
import { InsuranceContactDrawer } from './contact-drawer.component';
import { ContactEffects } from './contact.effects';
import { InsuranceContactLogoComponent } from './contact-logo.component';
import { ContactMeModalComponent } from './contact-me-modal.component';
import { InsuranceBenefitsPageComponent } from './insurance-benefits-page.component';
import { InsuranceDetailFormatterPipe } from './insurance-detail-formatter.pipe';
import { InsuranceDetailsPage } from './insurance-details-page.component';

/** The part of the store that contains the state of the consent modal. */
const consent = (isModalOpen: boolean, reconfirmed = {}) => ({
  enrollment: { permissions: { isModalOpen, reconfirmed } },
});
/**
 * Stands in for the reducer of the consent modal. Opening sets `isModalOpen` and forgets earlier
 * answers; closing stores the answer under its permission group, for example `{ [group]: true }`.
 * No consent modal is shown here, so a test plays the customer by dispatching
 * `GenericPermissionModalClosed` itself.
 */
const consents = createReducer(
  consent(false),
  on(OpenGenericPermissionModal, () => consent(true)),
  on(GenericPermissionModalClosed, (_, { permissionGroup, isReconfirmed }) =>
    consent(false, { [permissionGroup]: isReconfirmed }),
  ),
);
/**
 * The recording reducer and the tests share this one array, so it is emptied with `length = 0` and
 * never replaced.
 */
const actions: Action[] = [];
/**
 * A `BehaviorSubject` gives its current flags to a component that subscribes late, and lets a test
 * switch a feature while the component is already on screen.
 */
const availability = new BehaviorSubject<Record<string, boolean>>({});
const openSupport = vi.fn();
/**
 * Read by the factory of `ENVIRONMENT` when the token is first injected, so it must be set before
 * anything that depends on the bank is created.
 */
let bankNumber: number;
let locale: string;
let policyId: string;
/**
 * Replaced in each `setUp`, because every test gets a new injector and thus a new telemetry
 * service to spy on.
 */
let track: ReturnType<typeof vi.spyOn>;

// This outer hook runs before the `beforeEach(setUp)` hooks inside the `describe` blocks, so
// `setUp` starts from these defaults.
beforeEach(() => {
  actions.length = 0;
  availability.next({ [BanFeature.LEAD]: true });
  openSupport.mockReset();
  bankNumber = 1;
  locale = 'da';
  policyId = '444444444';
});

/**
 * Call this once per test and after choosing `locale`, which is copied into the SDK's properties
 * here. The `TestBed.inject` near the end creates the injector, and from then on the module can't
 * be configured any more.
 */
function setUp() {
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting({ staticProps: { locale } as object }),
      provideKitTesting(),
      provideModal(),
      provideStore({
        [generalKey]: consents,
        // Keeps no state of its own: the comma expression pushes the action and returns the state
        // unchanged. As a reducer it also sees what effects dispatch, and it records an action
        // before effects react to it, so the array is in the order of dispatch.
        record: (state = null, action: Action) => (actions.push(action), state),
      }),
      provideState(bancassuranceKey, bancassuranceReducer),
      provideEffects(ContactEffects),
      { provide: ENVIRONMENT, useFactory: () => ({ bank: { bankNumber } }) },
      { provide: ContactService, useValue: { supportPhone: '85124010', countryCode: '+45', openSupport } },
      { provide: FeatureAvailabilityService, useValue: { getFeatureAvailability: () => availability } },
      {
        provide: ActivatedRoute,
        useValue: {
          // A getter, so the id is read when a page is created and not in `setUp`. That allows one
          // test to open two pages with different policies.
          get snapshot() {
            return { paramMap: convertToParamMap({ id: policyId }) };
          },
        },
      },
    ],
  });
  track = vi.spyOn(TestBed.inject(TelemetryService), 'trackUserAction');
  // The policy page counts missing partner texts as a failure, so they are put in the store before
  // a page is opened.
  dispatch(Ban.loadInsuranceTextSuccess({ data: insuranceTextsMock('Sorvana', 'Mirenta') }));
  // Drops the store's start-up actions and the one above, so that `actions[0]` is the first action
  // a test causes.
  actions.length = 0;
}
const dispatch = (action: Action) => TestBed.inject(Store).dispatch(action);
/**
 * Takes an action creator or an action, as both have a `type`. The payload is ignored: loading
 * policies `a` and `b` counts as two.
 */
const count = ({ type }: Action) => actions.filter((action) => action.type === type).length;
const element = ({ nativeElement }: ComponentFixture<unknown>) => nativeElement as HTMLElement;
/**
 * `\s` also matches non-breaking spaces, so amounts and line breaks in a template can be compared
 * with ordinary spaces.
 */
const text = (fixture: ComponentFixture<unknown>) => element(fixture).textContent.replace(/\s+/g, ' ').trim();
/**
 * Clicks the first button or link whose whole trimmed text equals `name`. If there is none, the
 * `!` lets the call throw, so a missing button fails the test.
 */
const press = async (fixture: ComponentFixture<unknown>, name: string) => {
  const buttons = [...element(fixture).querySelectorAll<HTMLElement>('button, a')];
  buttons.find(({ textContent }) => textContent.trim() === name)!.click();
  await fixture.whenStable();
};

describe('values', () => {
  // The default format is `NUMBER`, so a case that only gives a value also goes through the
  // parsing of numbers.
  const field = (changes: Partial<InsuranceDetailField>): InsuranceDetailField => ({
    label: '',
    format: 'NUMBER',
    prefix: '',
    value: '',
    suffix: '',
    ...changes,
  });

  // The less obvious cases: `2.5` is rounded to `3` because no decimals are shown, `007` keeps its
  // zeros because `TEXT` is never parsed, `Ubegrænset` is not a number and stays as it is, and an
  // empty value is left out together with its space, which leaves only `kr.`.
  test.each([
    ['da', { value: '1000000', suffix: 'kr.' }, '1.000.000 kr.'],
    ['en', { value: '1000000', suffix: 'kr.' }, '1,000,000 kr.'],
    ['da', { prefix: 'op til', value: '25000', suffix: 'km.' }, 'op til 25.000 km.'],
    ['da', { format: 'MONETARY', value: '2.5' }, '3'],
    ['da', { format: 'TEXT', value: 'Ingen' }, 'Ingen'],
    ['da', { format: 'TEXT', value: '007' }, '007'],
    ['da', { value: 'Ubegrænset' }, 'Ubegrænset'],
    ['da', { value: '', suffix: 'kr.' }, 'kr.'],
  ] as const)('in %s %o reads "%s"', (language, changes, expected) => {
    locale = language;
    setUp();
    // The pipe calls `inject` in a field initializer, so it can only be constructed inside an
    // injection context.
    const pipe = TestBed.runInInjectionContext(() => new InsuranceDetailFormatterPipe());
    expect(pipe.transform(field(changes))).toBe(expected);
  });

  test.each([
    ['da', '1. januar 2021'],
    ['en', '1 January 2021'],
  ])('days and times in %s', (language, day) => {
    locale = language;
    setUp();
    const service = TestBed.inject(BanDateFormatService);
    expect(service.formatDateStringToEndUserRepresentation('2021-01-01')).toBe(day);
    // `2021-02-30` has the right form but is no real day. A JavaScript `Date` made from these
    // parts would silently become 2 March, so this case shows that the service checks for it.
    for (const wrong of ['2021-13-01', '2021-02-30', 'i morgen', ''])
      expect(service.formatDateStringToEndUserRepresentation(wrong)).toBe('Ukendt dato');
    // Full hours lose their minutes, so `08:00:00` becomes `8`, while `08:05:00` keeps the zero of
    // its minutes and becomes `8.05`. Hour 25 and a time without minutes both give the fallback
    // text. The result is the same in both languages.
    expect(
      ['16:30:00', '08:00:00', '08:05:00', '25:00:00', '8'].map((time) =>
        service.formatTimeStringToEndUserRepresentation(time),
      ),
    ).toEqual(['16.30', '8', '8.05', 'Ukendt tidspunkt', 'Ukendt tidspunkt']);
  });
});

describe('a policy', () => {
  // Sets `policyId` before creating the page, because the page reads its id from the route while
  // it is constructed.
  const open = async (id = policyId) => {
    policyId = id;
    const fixture = TestBed.createComponent(InsuranceDetailsPage);
    await fixture.whenStable();
    return fixture;
  };
  // Answers for the policy that was opened last. The id has to match, since a page ignores details
  // that were stored for another policy.
  const answer = (fixture: ComponentFixture<unknown>, changes: Partial<InsuranceDetails> = {}) => {
    dispatch(Ban.loadInsuranceDetailsSuccess({ data: { ...insuranceDetailsMock, id: policyId, ...changes } }));
    return fixture.whenStable();
  };
  beforeEach(setUp);

  test('loads again when the customer comes back, stays on screen meanwhile, and never shows another policy', async () => {
    // Sends the page the Ionic events for leaving and entering, as if the customer had moved on
    // and returned.
    const comeBack = async (fixture: ComponentFixture<unknown>) => {
      for (const name of ['ionViewWillLeave', 'ionViewDidEnter']) element(fixture).dispatchEvent(new CustomEvent(name));
      await fixture.whenStable();
    };
    const first = await open('a');
    await answer(first, { title: 'Husforsikring' });
    await comeBack(first);
    // One request comes from opening the page and one from coming back.
    expect(count(Ban.loadInsuranceDetails)).toBe(2);
    expect(text(first)).toContain('Husforsikring');
    // The second request fails, but the details from the first are still in the store, so they
    // stay on screen instead of an error.
    dispatch(Ban.loadInsuranceDetailsFailure({ error: { status: 500 } }));
    await first.whenStable();
    expect(text(first)).toContain('Husforsikring');

    const second = await open('b');
    document.body.append(element(first)); // The first page stays in the DOM behind the second one.
    // The store still holds policy `a` at this point; the second page must not take it for its
    // own.
    expect(text(second)).not.toContain('Husforsikring');
    await answer(second);
    expect(text(second)).toContain('Bilforsikring');
    // The store now holds policy `b`. When the first page returns it shows none of that and asks
    // for `a` again.
    await comeBack(first);
    expect(text(first)).not.toContain('Bilforsikring');
    expect(actions.at(-1)).toEqual(Ban.loadInsuranceDetails({ id: 'a' }));
  });

  test('shows its coverage, and its buttons work', async () => {
    const fixture = await open();
    await answer(fixture);
    expect(text(fixture)).toMatch(/Pris pr. måned\s*5\.500\skr\./);
    expect(text(fixture)).toContain('< (html test) 3.000 kr.');
    // The page renders two coverage lists, first what is covered and then what isn't.
    const [covered, notCovered] = element(fixture).querySelectorAll('ban-insurance-coverage');
    // The toggles of the foldable rows have `aria-expanded`, so this selector leaves only the
    // buttons for asking about a coverage. Covered items have none.
    expect(covered.querySelectorAll('button:not([aria-expanded])')).toHaveLength(0);
    notCovered.querySelector<HTMLElement>('button:not([aria-expanded])')!.click();
    expect(actions.at(-1)).toEqual(Ban.openContactInfoModal());
    expect(track).toHaveBeenLastCalledWith({ type: 'ban_open_contact_info_modal', coverage: 'Kasko' });
    await press(fixture, 'Kontakt');
    // Opened from the page's general button, the drawer belongs to no coverage, so the tracked
    // title is empty.
    expect(track).toHaveBeenLastCalledWith({ type: 'ban_open_contact_info_modal', coverage: '' });
    await press(fixture, 'Anmeld skade');
    // The policy has its own link for claims, and that one wins over the partner's general link.
    expect(actions.at(-1)).toEqual(Ban.openReportClaimLink({ url: insuranceDetailsMock.reportClaimUrl! }));
    element(fixture).querySelector<HTMLElement>('kit-item')!.click();
    expect(actions.at(-1)).toEqual(Ban.openDocument({ url: insuranceDetailsMock.documents[0].link }));
  });

  test('that can not be loaded is reported once, and can be tried again', async () => {
    const fixture = await open();
    dispatch(Ban.loadInsuranceDetailsFailure({ error: { status: 500 } }));
    await fixture.whenStable();
    expect(text(fixture)).toContain('bancassurance.insuranceDetails.error.title');
    // Compares all calls, so a second report of the same failure would fail the test.
    expect(track.mock.calls).toEqual([[{ type: 'ban_load_insurance_details_error' }]]);
    await press(fixture, 'Prøv igen');
    await answer(fixture);
    expect(text(fixture)).toContain('Bilforsikring');
  });

  test('without details from the partner shows the data from the list', async () => {
    const fixture = await open();
    // This answer succeeds but has no type and no title, which makes the page fall back to the
    // data from the list of policies.
    await answer(fixture, { type: null, title: '' });
    // The customer opened this page by its address, so the list must be loaded, too.
    expect(count(Ban.loadPrimaryInsurancePolicies)).toBe(1);
    dispatch(Ban.loadPrimaryInsurancePoliciesFailure({ error: { status: 500 } }));
    await fixture.whenStable();
    expect(text(fixture)).toContain('bancassurance.insuranceDetails.error.title');

    // The list entry gets the id of the opened policy, because the page looks it up by id. Its
    // name contains an HTML entity to show that the heading displays `&` and not `&amp;`.
    const [policy] = insurancePageMock.data.insurances;
    const data = [{ ...policy, id: policyId, productName: 'Hus &amp; have' }];
    dispatch(Ban.loadPrimaryInsurancePoliciesSuccess({ data, totalYearlyPrice: 0 }));
    await fixture.whenStable();
    expect(element(fixture).querySelector('h1')?.textContent.trim()).toBe('Hus & have');
    await press(fixture, 'Anmeld skade');
    // Without details the link comes from the partner's settings, so only its scheme is compared
    // here.
    expect(actions.at(-1)).toMatchObject({ type: Ban.openReportClaimLink.type, url: expect.stringMatching(/^https:/) });
    expect(text(fixture)).toMatch(/pr. år 5\.500\skr\..*Forfaldsdato\s*1\. januar 2022/);
  });
});

describe('a call from the partner', () => {
  const permissionGroup = PermissionGroup.BANCASSURANCE_LEAD_PRIVATE;
  // The component classes of the modals that were opened through the kit's fake overlays, which
  // show nothing on screen.
  const modals = () => TestBed.inject(FakeOverlays).modals.map(({ config }) => config.component);
  beforeEach(setUp);

  test.each([
    [true, [ContactMeModalComponent]],
    [false, []],
  ])('needs a new consent each time: %s', (isReconfirmed, expected) => {
    // Pressing twice asks for one consent and opens one form.
    TestBed.inject(BancassuranceApiService).startLeadFlow();
    // The second call comes while the first consent is still open. The check after the answer
    // expects exactly one form, so it must not lead to another.
    TestBed.inject(BancassuranceApiService).startLeadFlow();
    expect(actions[0]).toEqual(
      OpenGenericPermissionModal({
        permissionGroup,
        rejectPermissionOnCancel: false,
        hideHeader: true,
        reconfirmMode: true,
      }),
    );
    expect(modals()).toEqual([]);
    // `isValid` is true in both cases; only `isReconfirmed` decides whether the form opens.
    dispatch(GenericPermissionModalClosed({ permissionGroup, isValid: true, isReconfirmed }));
    expect(modals()).toEqual(expected);
  });

  test('is only offered in the drawer if the customer can ask for it', async () => {
    dispatch(Ban.openContactInfoModal());
    expect(modals()).toEqual([InsuranceContactDrawer]);

    // Switched off before the drawer is created, so the offer is missing from the start.
    availability.next({ [BanFeature.LEAD]: false });
    const fixture = TestBed.createComponent(InsuranceContactDrawer);
    await fixture.whenStable();
    expect(text(fixture)).not.toContain('Kontakt mig');
    // The number is configured as `85124010` but shown in pairs, and `press` looks for the text as
    // shown.
    await press(fixture, '85 12 40 10');
    expect(openSupport).toHaveBeenCalledOnce();

    // The same drawer is still on screen, so this also proves that it follows later changes of the
    // feature.
    availability.next({ [BanFeature.LEAD]: true });
    await fixture.whenStable();
    await press(fixture, 'Kontakt mig');
    // The drawer closes itself before the customer is asked for consent.
    expect((TestBed.inject(ModalRef) as FakeModalRef).isClosed).toBe(true);
    expect(count(OpenGenericPermissionModal)).toBe(1);
  });

  // Opens the form and answers its request for the customer. The stored phone number `2030` is too
  // short on purpose, so the form starts out invalid, and the empty floor and door must leave no
  // gaps in the address.
  const openForm = async () => {
    const fixture = TestBed.createComponent(ContactMeModalComponent);
    const address = { street: 'Lindeallé', houseNo: '14', floor: '', door: '', postalCode: '8000', city: 'Aarhus C' };
    const data = { firstName: 'Nadja', lastName: 'Holm', address, dateOfBirth: '', email: '', phoneNumber: '2030' };
    dispatch(Ban.loadCustomerSuccess({ data }));
    await fixture.whenStable();
    return fixture;
  };
  // Setting `value` from code fires no event, so the `input` event is sent by hand to tell Angular
  // about it. Rendering is not awaited here; a following `press` does that.
  const type = (fixture: ComponentFixture<unknown>, kind: string, value: string) => {
    const input = element(fixture).querySelector<HTMLInputElement>(`input[type=${kind}]`)!;
    input.value = value;
    input.dispatchEvent(new Event('input'));
  };

  test('is requested once, and only with a valid phone number', async () => {
    // The DOM used in tests may lack `scrollIntoView`. It is only filled in where it is missing.
    Element.prototype.scrollIntoView ??= () => {};
    const fixture = await openForm();
    expect(text(fixture)).toMatch(/Nadja Holm\s*Lindeallé 14\s*8000 Aarhus C/);
    await press(fixture, 'bancassurance.contact-me.send');
    expect(text(fixture)).toContain('bancassurance.contact-me.phone-error');
    // A number as it may be pasted: with spaces around and inside it and invisible marks for the
    // text direction. The lead below must contain just `+4520304050`.
    type(fixture, 'tel', ' \u202a+45 20 30 40 50\u202c ');
    // The phone number is valid now, but this incomplete email address must still hold the request
    // back.
    type(fixture, 'email', 'nadja');
    await press(fixture, 'bancassurance.contact-me.send');
    expect(count(Ban.sendLead)).toBe(0);
    type(fixture, 'email', 'nadja@post.example');
    await press(fixture, 'bancassurance.contact-me.send');
    // The first request has no answer yet, so this press must not send another one.
    await press(fixture, 'bancassurance.contact-me.send');
    expect(actions.filter((action) => action.type === Ban.sendLead.type)).toEqual([
      Ban.sendLead({ lead: { phoneNumber: '+4520304050', email: 'nadja@post.example' } }),
    ]);
    dispatch(Ban.sendLeadSuccess());
    await fixture.whenStable();
    expect(text(fixture)).toContain('Tak for din besked');
    await press(fixture, 'Luk');
    expect((TestBed.inject(ModalRef) as FakeModalRef).isClosed).toBe(true);
  });

  test('is not requested twice if the customer closes the form too early and opens it again', async () => {
    const fixture = await openForm();
    // Dispatched directly, so the request is pending when the form is destroyed. Its state lives
    // in the store and outlasts the component.
    dispatch(Ban.sendLead({ lead: { phoneNumber: '20304050', email: '' } }));
    fixture.destroy();
    const next = await openForm();
    type(next, 'tel', '20304050');
    // The new form finds the pending request and sends nothing. It then shows the result of the
    // first request as its own.
    await press(next, 'bancassurance.contact-me.send');
    expect(count(Ban.sendLead)).toBe(1);
    dispatch(Ban.sendLeadSuccess());
    await next.whenStable();
    expect(text(next)).toContain('Tak for din besked');
  });

  test('shows a failed request, and the next try starts with an empty form', async () => {
    const fixture = await openForm();
    // A 504 doesn't tell whether the message arrived, so it has a different text than the 400
    // below, which is a clear refusal.
    dispatch(Ban.sendLeadFailure({ error: { status: 504 } }));
    await fixture.whenStable();
    expect(text(fixture)).toContain('contact-me.unknown.title');
    dispatch(Ban.sendLeadFailure({ error: { status: 400 } }));
    await fixture.whenStable();
    expect(text(fixture)).toContain('Vi kunne ikke sende din besked');
    expect(track).toHaveBeenLastCalledWith({ type: 'ban_send_lead_error' });
    // The failure is still in the store at this point. Opening the form again must clear it, or
    // the customer would see the old error instead of the fields.
    fixture.destroy();
    const next = await openForm();
    expect(element(next).querySelector('form')).not.toBeNull();
  });

  test('waits for the customer’s contact details, which he can load again', async () => {
    const fixture = TestBed.createComponent(ContactMeModalComponent);
    dispatch(Ban.loadCustomerFailure({ error: { status: 500 } }));
    await fixture.whenStable();
    await kitHarness(fixture).click('try-again');
    // The first request is made when the form opens, the second by the button.
    expect(count(Ban.loadCustomer)).toBe(2);
  });
});

// Banks 1 and 15 have a logo file, bank 13 shows an advisor avatar instead, and bank 51 shows
// neither.
test.each([
  [1, 'sor-vana.svg'],
  [15, 'tryvena.svg'],
  [13, 'avatar'],
  [51, ''],
])('bank %i shows the logo of the contact: "%s"', async (bank, expected) => {
  bankNumber = bank;
  setUp();
  const fixture = TestBed.createComponent(InsuranceContactLogoComponent);
  await fixture.whenStable();
  // Reduces the address of the image to its file name. Images inside a `kit-avatar` don't count as
  // logos; without a logo the next line tells the avatar from nothing at all.
  const logo = element(fixture).querySelector('img:not(kit-avatar img)')?.getAttribute('src')?.split('/').at(-1);
  expect(logo ?? (element(fixture).querySelector('tmq-advisor-avatar') ? 'avatar' : '')).toBe(expected);
});

test("benefits are shown in the partner's order, with links to more", async () => {
  setUp();
  const fixture = TestBed.createComponent(InsuranceBenefitsPageComponent);
  await fixture.whenStable();
  // Nothing has answered the request for the texts yet, so the page shows its placeholder.
  expect(element(fixture).querySelector('kit-placeholder')).not.toBeNull();
  dispatch(Ban.loadBenefitsTextSuccess({ data: benefitsTextsMock('Sorvana', 'Mirenta') }));
  await fixture.whenStable();
  expect([...element(fixture).querySelectorAll('h3')].map(({ textContent }) => textContent).slice(0, 3)).toEqual([
    'Bilforsikring',
    'Husforsikring',
    'Ulykkesforsikring',
  ]);
  // The first three items are skipped; the links to more follow them, those of the insurance
  // provider before those of the partner.
  const links = [...element(fixture).querySelectorAll<HTMLElement>('kit-item')].slice(3);
  // Emptied so that the comparison below covers exactly the clicks, in order.
  actions.length = 0;
  links.forEach((link) => link.click());
  expect(actions).toEqual([
    Ban.openPrivateInsuranceLink(),
    Ban.openInsuranceQuotesCalculatorLink(),
    Ban.openBusinessInsuranceLink(),
    Ban.openAgricultureInsuranceLink(),
  ]);
  await press(fixture, 'Kontakt mig');
  expect(track).toHaveBeenLastCalledWith({ type: 'ban_contact_me_from_benefits_overview' });
  expect(count(OpenGenericPermissionModal)).toBe(1);
});
