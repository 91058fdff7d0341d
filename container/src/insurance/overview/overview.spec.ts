/*
 * Tests the insurance overview components against a real NgRx store with the bancassurance
 * reducer, while router, telemetry, overlays and feature switches are replaced or watched. A test
 * plays the backend itself: it dispatches success or failure actions, or emits on `available`,
 * waits until the fixture is stable and reads the rendered text. Clicks go through `press`, and
 * their effect is checked in the recorded actions, the spies or the opened modals. The
 * module-level variables are shared by all tests, and `beforeEach` prepares them together with a
 * fresh injector.
 */
import { Component, inputBinding, signal, type Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { type Action, provideState, provideStore, Store } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { Overlays } from '@tx-q7700/kit';
import { type FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { BehaviorSubject } from 'rxjs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { OpenGenericPermissionModal } from '../../consents/contract';
import { ContactService, RoutingFallbackService } from '../../core';
import { ENVIRONMENT } from '../../core/contract';
import { bancassuranceReducer } from '../core/bancassurance.reducer';
import { BancassuranceActions as Ban, bancassuranceKey, BanFeature, type InsurancePolicy } from '../core/contract';
import { FeatureAvailabilityService } from '../core/feature-availability.service';
import { cardInsurancesMock, insurancePageMock, insurancesMock } from '../core/mock/policies';
import { insuranceTextsMock } from '../core/mock/texts';
import { BancassuranceApiService } from '../details/bancassurance-api.service';
import { IfFeatureIsAvailableDirective } from './if-feature-is-available.directive';
import { InsuranceItemComponent } from './insurance-item.component';
import { InsuranceListComponent } from './insurance-list.component';
import { InsuranceOverviewPageComponent } from './insurance-overview-page.component';
import { InsurancePoliciesComponent } from './insurance-policies.component';
import { MastercardInsurancePoliciesComponent } from './mastercard-insurance-policies.component';
import { PrimaryInsurancePoliciesComponent } from './primary-insurance-policies.component';
import { UpcomingFeatureAlertComponent } from './upcoming-feature-alert.component';

const startLeadFlow = vi.fn();
/**
 * Filled by the `record` reducer below, in the order in which actions reach the store. NgRx's own
 * start actions land here too, so tests count one type or look at the end of the list, not at its
 * whole length.
 */
const actions: Action[] = [];
const route = {};
/**
 * Has three states: null while the switch is still unknown, false when it is off and true when it
 * is on. Tests start with true and call `next` to change it.
 */
let available: BehaviorSubject<boolean | null>;
/**
 * Holds the switches that could not be loaded. It is a signal, so a component that reads it in its
 * template updates when a test sets it.
 */
const failedFeatures = signal<readonly BanFeature[]>([]);
let navigate: ReturnType<typeof vi.spyOn>;
let track: ReturnType<typeof vi.spyOn>;
let overlays: FakeOverlays;

// The order matters: `TestBed.inject` creates the injector, and after that the testing module
// can't be configured any more, so the spies come last.
beforeEach(() => {
  actions.length = 0;
  // Without the reset, calls from an earlier test would count in `toHaveBeenCalledOnce`.
  startLeadFlow.mockReset();
  available = new BehaviorSubject<boolean | null>(true);
  // Maps each value of `BanFeature` to true. This object is independent of `available`, so buttons
  // that depend on `getFeatureAvailability` stay enabled when a test switches `available` off.
  const allAvailable = new BehaviorSubject(Object.fromEntries(Object.values(BanFeature).map((key) => [key, true])));
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideKitTesting(),
      provideStore({ record: (state = null, action: Action) => (actions.push(action), state) }),
      provideState(bancassuranceKey, bancassuranceReducer),
      { provide: ActivatedRoute, useValue: route },
      { provide: BancassuranceApiService, useValue: { startLeadFlow } },
      { provide: ContactService, useValue: { supportPhone: '85124010' } },
      { provide: ENVIRONMENT, useValue: { bank: { bankNumber: 1, bankId: 'fenhaven', name: 'Mirenta' } } },
      { provide: RoutingFallbackService, useValue: { fallbackBase: '/tmq' } },
      {
        provide: FeatureAvailabilityService,
        useValue: {
          getFeatureAvailability: () => allAvailable,
          // Ignores which feature is asked for: one `available.next` changes the answer for each
          // feature at once.
          isAvailable: () => available,
          isInternalBenefitsPageAvailable: () => available,
          failedFeatures,
          forgetFailed: () => failedFeatures.set([]),
        },
      },
    ],
  });
  // The mocked result keeps the router from really navigating, which would need routes that are
  // not configured here.
  navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  track = vi.spyOn(TestBed.inject(TelemetryService), 'trackUserAction');
  // The cast gives tests access to `modals`, where they find the component and the closed state of
  // an opened modal.
  overlays = TestBed.inject(Overlays) as FakeOverlays;
});

/**
 * Looks up the store on each call, because each test has its own injector and therefore its own
 * store.
 */
const dispatch = (action: Action) => TestBed.inject(Store).dispatch(action);
/**
 * The partner's name appears in messages that tests expect, such as "hos Sorvana". The bank's name
 * is the same as in `ENVIRONMENT` above.
 */
const haveTexts = () => dispatch(Ban.loadInsuranceTextSuccess({ data: insuranceTextsMock('Sorvana', 'Mirenta') }));
/**
 * Takes an action creator and compares types only, so the payload does not matter. It counts from
 * the start of the test, including actions that the test dispatched itself.
 */
const count = ({ type }: { type: string }) => actions.filter((action) => action.type === type).length;
const element = ({ nativeElement }: ComponentFixture<unknown>) => nativeElement as HTMLElement;
/** Adds a space between the texts of different elements. */
function textOf(element: Element): string {
  // The walker visits text nodes only, at any depth and in document order.
  const nodes = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  let text = '';
  while (nodes.nextNode()) text += ` ${nodes.currentNode.textContent}`;
  // Two neighbouring elements with "99" and "kr." first give " 99 kr." and then "99 kr.". `\s`
  // also matches non-breaking spaces, so expected amounts can be written with ordinary ones.
  return text.replace(/\s+/g, ' ').trim();
}
const text = (fixture: ComponentFixture<unknown>) => textOf(element(fixture));
const texts = (fixture: ComponentFixture<unknown>, selector: string) =>
  [...element(fixture).querySelectorAll(selector)].map(textOf);
/**
 * Clicks the first button or item, in document order, whose text starts with `name`, and waits for
 * the result to render.
 */
const press = async (fixture: ComponentFixture<unknown>, name: string) => {
  const pressed = [...element(fixture).querySelectorAll<HTMLElement>('button, kit-item')];
  // A prefix is enough because an item's text goes on after the product name, for example with the
  // address. If nothing matches, the `!` lets `click` throw, so a press also proves that the
  // element is there.
  pressed.find((one) => textOf(one).startsWith(name))!.click();
  await fixture.whenStable();
};
/**
 * Loads the texts first, then creates the component and waits until it is stable. Each input is
 * bound to a fixed value; a test that must change an input later binds a signal itself.
 */
async function show<T>(component: Type<T>, inputs: Record<string, unknown> = {}) {
  haveTexts();
  const bindings = Object.entries(inputs).map(([name, value]) => inputBinding(name, () => value));
  const fixture = TestBed.createComponent(component, { bindings });
  await fixture.whenStable();
  return fixture;
}

/**
 * The base for most cases: an "Indboforsikring" that is listed under "Bolig". Tests spread it into
 * a copy and override single fields, so the mock itself stays unchanged.
 */
const policy = insurancePageMock.data.insurances[0];

describe('a list of insurances', () => {
  // Accepts `unknown` so that a test can also pass values that are not a list.
  const list = (insurancePolicies: unknown) => show(InsuranceListComponent, { insurancePolicies });

  test('shows headings only if there are several categories', async () => {
    const fixture = await list(insurancesMock.data.insurances);
    expect(texts(fixture, 'h2')).toEqual(['Køretøjer', 'Bolig', 'Helbred', 'Familie', 'Øvrige']);
    // Both policies belong to the same category, so a heading would add nothing.
    expect(texts(await list([policy, { ...policy, id: '2' }]), 'h2')).toEqual([]);
  });

  test('lists unknown categories under "other", and does not change the policies', async () => {
    const boat = { ...policy, id: '2', productGroup: 'BOATS' };
    const bare = { ...policy, id: '3', productGroup: undefined, productType: undefined };
    // The home insurance comes last in the input, yet "Bolig" is expected first: the order of the
    // sections does not follow the order of the policies.
    const fixture = await list([bare, boat, policy]);
    expect(texts(fixture, 'h2')).toEqual(['Bolig', 'Øvrige']);
    // Both the unknown group and the missing one end up in the last section.
    expect(element(fixture).querySelectorAll('section:last-child kit-item')).toHaveLength(2);
    // Grouping must not write the fallback category back into the caller's object.
    expect(boat.productGroup).toBe('BOATS');
  });

  test('is empty without a list', async () => {
    expect(text(await list(undefined))).toBe('');
    expect(text(await list({}))).toBe('');
  });
});

describe('an insurance in the list', () => {
  // The label contains an HTML entity, which must appear as ">" on screen. The date becomes "1.
  // februar 2027", while a value that is no date, such as "snart", is shown as it stands.
  const start = { label: 'Gyldig &gt;', date: '2027-02-01' };

  test.each<[Partial<InsurancePolicy>, string]>([
    [{ price: 250, paymentFrequency: 'MONTHLY' }, '250 kr. pr. måned'],
    [{ price: 250, paymentFrequency: 'ONE_TIME' }, ''],
    [{ price: 0 }, ''],
    [{ price: 250, status: 'PENDING', start }, 'Gyldig > 1. februar 2027'],
    [{ price: 250, status: 'PENDING', start: null, statusLabel: 'På vej' }, 'På vej'],
    [{ price: 250, status: 'PENDING', start: { ...start, date: 'snart' } }, 'Gyldig > snart'],
    [{ price: 250, status: 'QUOTE', start, statusLabel: 'Tilbud' }, 'Tilbud'],
    [{ price: 250, status: 'CANCELLED', statusLabel: 'Opsagt' }, ''],
  ])('%o shows "%s"', async (changes, expected) => {
    // The cases show which field wins: a pending policy shows its start, or else its status label;
    // a quote shows the label even if it has a start; a cancelled one shows neither label nor
    // price. A price of 0 and a one-time price are left out.
    const fixture = await show(InsuranceItemComponent, { insurance: { ...policy, ...changes } });
    // Name and address are the same in each case. `trim` removes the space that is left over when
    // `expected` is empty.
    expect(text(fixture)).toBe(`Indboforsikring Lindeallé 14, 8000 Aarhus C ${expected}`.trim());
  });

  test('a row that is reused for another insurance shows the new price', async () => {
    haveTexts();
    // Bound directly as the input, so `set` changes the insurance of the existing component
    // instead of creating a new one.
    const insurance = signal<InsurancePolicy>(policy);
    const fixture = TestBed.createComponent(InsuranceItemComponent, {
      bindings: [inputBinding('insurance', insurance)],
    });
    await fixture.whenStable();
    insurance.set({ ...policy, price: 99 });
    await fixture.whenStable();
    expect(texts(fixture, '[data-id=overview-amount]')).toEqual(['99 kr.']);
  });
});

describe('the insurances of a payment card', () => {
  const [first] = cardInsurancesMock.data.insurances;
  const cardInsurances = (data = cardInsurancesMock.data.insurances) =>
    dispatch(Ban.loadMastercardInsurancePoliciesSuccess({ data }));

  test('are shown once it is known which page they open', async () => {
    // With null it is still open whether a click leads to the app's own page or to the provider's.
    available.next(null);
    const fixture = await show(MastercardInsurancePoliciesComponent);
    // The component requests the policies at once, without waiting for the switch.
    expect(count(Ban.loadMastercardInsurancePolicies)).toBe(1);
    cardInsurances();
    await fixture.whenStable();
    // The policies have arrived, but the placeholder must stay because the target of a click is
    // not known yet.
    expect(element(fixture).querySelector('kit-placeholder')).not.toBeNull();

    available.next(true);
    await fixture.whenStable();
    await press(fixture, first.productName);
    expect(navigate).toHaveBeenCalledWith(['mastercard', first.id], { relativeTo: route });
    expect(track).toHaveBeenCalledWith({ type: 'ban_show_mastercard_insurance_details' });

    // A card without insurances leaves no heading or message behind.
    cardInsurances([]);
    await fixture.whenStable();
    expect(text(fixture)).toBe('');
  });

  test("open the provider's page if the app's page is switched off", async () => {
    available.next(false);
    const fixture = await show(MastercardInsurancePoliciesComponent);
    // The first insurance has no address to open, so pressing it must do nothing that is tracked;
    // the second one has an address.
    cardInsurances([{ ...first, id: '1', productName: 'Uden side', url: null }, first]);
    await fixture.whenStable();
    await press(fixture, 'Uden side');
    expect(track).not.toHaveBeenCalled();
    await press(fixture, first.productName);
    await press(fixture, 'Anmeld rejseskade');
    // The last two actions must come in the order of the clicks. The end of the claim address
    // carries the `bankId` from `ENVIRONMENT`.
    expect(actions.slice(-2)).toEqual([
      Ban.openMastercardTravelLink({ url: first.url! }),
      Ban.openReportClaimLink({ url: expect.stringMatching(/\/rejse\?fenhaven$/) as string }),
    ]);
    expect(navigate).not.toHaveBeenCalled();
  });
});

describe('the insurances of the partner', () => {
  const answer = async (fixture: ComponentFixture<unknown>, action: Action) => {
    dispatch(action);
    await fixture.whenStable();
  };
  // Without an `errorType` this is an ordinary failure. With one of the two types, the component
  // explains the situation instead. The values must be spelled exactly like this to be recognised.
  const failure = (errorType?: 'MISSING_PERMISSION' | 'COSTUMER_NOT_FOUND') =>
    Ban.loadPrimaryInsurancePoliciesFailure({ error: { status: 400, errorType } });
  const success = (data: readonly InsurancePolicy[]) =>
    Ban.loadPrimaryInsurancePoliciesSuccess({ data, totalYearlyPrice: 5500 });
  const open = () => show(PrimaryInsurancePoliciesComponent, { loadingStatusText: 'Henter forsikringer' });

  test('show a loading text, then their price and a button to report a claim', async () => {
    const fixture = await open();
    // Compares the whole text, so nothing else may be visible during the first load.
    expect(text(fixture)).toBe('Henter forsikringer');
    await answer(fixture, success([policy]));
    // A reload starts while a list is present. The loading text must not replace the list.
    await answer(fixture, Ban.loadPrimaryInsurancePolicies());
    expect(text(fixture)).toContain('I alt 5.500 kr. pr. år');
    await answer(fixture, failure()); // The list stays on screen after a failure.
    expect(text(fixture)).toContain('I alt 5.500 kr. pr. år');
    await press(fixture, 'Anmeld skade');
    await press(fixture, 'Kontakt');
    await press(fixture, 'Se rabatter og fordele');
    expect(actions.slice(-3).map(({ type }) => type)).toEqual(
      [Ban.openReportClaimLink, Ban.openContactInfoModal, Ban.openBenefitsLink].map(({ type }) => type),
    );
    await press(fixture, 'Indboforsikring');
    expect(navigate).toHaveBeenCalledWith([policy.id], { relativeTo: route });
  });

  test('one without an id opens a notice that refers to the partner', async () => {
    const fixture = await open();
    // An empty id stands for a policy that can't be opened in the app.
    await answer(fixture, success([{ ...policy, id: '' }]));
    await press(fixture, 'Indboforsikring');
    expect(navigate).not.toHaveBeenCalled();
    expect(overlays.modals[0].config.component).toBe(UpcomingFeatureAlertComponent);

    // Here the alert is rendered on its own. Its login closes the topmost overlay, which is the
    // modal that the click above opened.
    const alert = await show(UpcomingFeatureAlertComponent);
    await press(alert, 'Log på');
    expect(overlays.modals[0].ref.isClosed).toBe(true);
    expect(count(Ban.openLoginLink)).toBe(1);
    expect(track).toHaveBeenLastCalledWith({ type: 'ban_insurance_provider_login' });
  });

  test("that could not be loaded show the partner's name and the button to report a claim", async () => {
    const fixture = await open();
    await answer(fixture, failure());
    expect(text(fixture)).toContain('Vi kan ikke hente dine forsikringer hos Sorvana');
    expect(text(fixture)).toContain('Anmeld skade');
    await press(fixture, 'Prøv igen');
    // The one request comes from the retry, since the component does not load anything by itself.
    expect(count(Ban.loadPrimaryInsurancePolicies)).toBe(1);
    // The loading text needs both data and error to be absent, so the request must have cleared
    // the error. For the errors in the next test the opposite holds: they survive a new request.
    expect(text(fixture)).toBe('Henter forsikringer');
  });

  test.each([
    ['NO_CONSENT', failure('MISSING_PERMISSION'), 'Se dine forsikringer her'],
    ['CUSTOMER_NOT_FOUND', failure('COSTUMER_NOT_FOUND'), 'Vi kan ikke finde dig hos Sorvana'],
    ['NO_INSURANCE_POLICIES', success([]), 'Du har ingen forsikringer hos Sorvana'],
  ])('%s: the customer can ask for a call or a meeting', async (emptyState, outcome, expected) => {
    const fixture = await open();
    await answer(fixture, outcome);
    // The customer comes back. The message stays until there is a new answer.
    await answer(fixture, Ban.loadPrimaryInsurancePolicies());
    expect(text(fixture)).toContain(expected);
    await press(fixture, 'Bliv kontaktet');
    // The lead flow starts through the service, not through a store action, hence the separate
    // mock.
    expect(startLeadFlow).toHaveBeenCalledOnce();
    await press(fixture, 'Book et møde');
    expect(count(Ban.openBookInsuranceMeetingMFModal)).toBe(1);
    // Both buttons track the same event type, but only the booking adds `emptyState`. It was
    // pressed last, so the last call must carry it.
    expect(track).toHaveBeenLastCalledWith({ type: 'ban_contact_me_from_empty_state', emptyState });
  });

  test('ask for the consent to share data', async () => {
    const fixture = await open();
    await answer(fixture, failure('MISSING_PERMISSION'));
    await press(fixture, 'Vis');
    expect(count(OpenGenericPermissionModal)).toBe(1);
  });
});

test('the page loads insurances and texts at the same time, and both again after a failure', async () => {
  available.next(false);
  // Does not use `show`, because that would load the texts before the page asks for them.
  const fixture = TestBed.createComponent(InsuranceOverviewPageComponent);
  await fixture.whenStable();
  expect(count(Ban.loadPrimaryInsurancePolicies)).toBe(1);
  dispatch(Ban.loadPrimaryInsurancePoliciesSuccess({ data: [policy], totalYearlyPrice: 5500 }));
  await fixture.whenStable();
  // The policies are there but the texts are not, and the page waits for both.
  expect(element(fixture).querySelector('ban-insurance-policies')).toBeNull();
  expect(track).toHaveBeenCalledWith({ type: 'ban_load_primary_insurances_success' });
  dispatch(Ban.loadInsuranceTextFailure({ error: { status: 500 } }));
  // Fails after an earlier success, so the store still holds the first list.
  dispatch(Ban.loadPrimaryInsurancePoliciesFailure({ error: { status: 500 } }));
  await fixture.whenStable();
  expect(text(fixture)).toContain('bancassurance.insuranceOverview.error.description');
  await press(fixture, 'Prøv igen');
  // One request from the start of the page and one from the retry.
  expect(count(Ban.loadInsuranceText)).toBe(2);
  haveTexts();
  await fixture.whenStable();
  // No second success for the policies was dispatched, so this price comes from the first answer.
  expect(text(fixture)).toContain('I alt 5.500 kr. pr. år');
  expect(count(Ban.loadPrimaryInsurancePolicies)).toBe(2);
  expect(element(fixture).querySelector('ban-mastercard-insurance-policies')).toBeNull();
});

test("if the switch for the card's insurances could not be loaded, the customer can try again", async () => {
  available.next(false);
  const fixture = await show(InsurancePoliciesComponent);
  // A switch that is off is not an error, so there is nothing to retry.
  expect(element(fixture).querySelector('kit-failed')).toBeNull();
  failedFeatures.set([BanFeature.MASTERCARD]);
  await fixture.whenStable();
  expect(element(fixture).querySelector('kit-failed')).not.toBeNull();
  // Set before the retry, so that the card's insurances can appear as soon as the failure is gone.
  available.next(true);
  await press(fixture, 'Prøv igen');
  expect(element(fixture).querySelector('kit-failed')).toBeNull();
  expect(element(fixture).querySelector('ban-mastercard-insurance-policies')).not.toBeNull();
});

test('the alternative is shown until the feature is available', async () => {
  @Component({
    imports: [IfFeatureIsAvailableDirective],
    template: `
      <p *banIfFeatureIsAvailable="feature; else other">Ja</p>
      <p *banIfFeatureIsAvailable="feature; else other; showLoadingSpinner: true">Ja</p>
      <ng-template #other>Nej</ng-template>
    `,
  })
  class Host {
    readonly feature = BanFeature.MASTERCARD;
  }
  // While the answer is open, the first paragraph already shows the alternative, and the second
  // shows a spinner in its place. That gives one "Nej" and one spinner.
  available.next(null);
  const fixture = TestBed.createComponent(Host);
  await fixture.whenStable();
  expect(text(fixture)).toBe('Nej');
  expect(element(fixture).querySelectorAll('kit-spinner')).toHaveLength(1);
  // Now both know the answer, so the spinner gives way to a second "Nej".
  available.next(false);
  await fixture.whenStable();
  expect(text(fixture)).toBe('Nej Nej');
  available.next(true);
  await fixture.whenStable();
  expect(texts(fixture, 'p')).toEqual(['Ja', 'Ja']);
});
