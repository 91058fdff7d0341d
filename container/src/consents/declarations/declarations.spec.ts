/*
 * Runs the real reducer, effects, services and pages of the declaration against a fake gateway,
 * fake overlays and a fake signing API. A test usually puts a declaration in the store, acts
 * through a page or an action, answers the pending request by hand, and then reads the page, the
 * store or the recorded navigation. The shared variables are set anew before each test. Navigation
 * is only recorded, so a test that depends on the current address moves the router itself.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideState, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { API_ACQUISITION_STRATEGY, LinkingService } from '@tx-q7700/corvelle-sdk';
import type { SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { Overlays } from '@tx-q7700/kit';
import { type FakeOverlays, kitHarness, provideKitTesting } from '@tx-q7700/kit/testing';
import { Subject } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { Go } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import {
  getAgreementText,
  getCountriesSuccess,
  getNationalityTaxSelectionSuccess,
  nationalityAndTaxKey,
  selectAgreementText,
  selectTaxCountries,
  type TaxCountry,
} from './contract';
import { NationalityAndTaxNavigationService, NationalityAndTaxPage } from './nationality-and-tax-navigation.service';
import { NationalityAndTaxSigningService } from './nationality-and-tax-signing.service';
import { NationalityAndTaxEffects } from './nationality-and-tax.effects';
import { nationalityAndTaxReducer } from './nationality-and-tax.reducer';
import { AgreementDocumentComponent } from './pages/agreement-document.component';
import { SetNationalityComponent } from './pages/set-nationality.component';
import { SetTaxComponent } from './pages/set-tax.component';

const PATH = 'cvx/general/customeragreement';
/**
 * One test finds its request by comparing with this very se object, so the body must carry the
 * same reference, not a copy.
 */
const [dk, se] = ['dk', 'se'].map((countryCode) => ({ countryCode }));

let gateway: HttpTestingController;
let store: Store;
let overlays: FakeOverlays;
let opened: unknown[];
/**
 * The result of signing, sent by the test. A Subject doesn't replay, so a value sent before the
 * code subscribes is lost.
 */
let signed: Subject<SignResult>;

beforeEach(() => {
  opened = [];
  signed = new Subject();
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideRouter([{ path: '**', children: [] }]),
      provideTranslateService(),
      provideStore({
        record: (state = null, action: Action) => {
          // A reducer sees each dispatched action, which makes it a simple recorder. Only the
          // first command is kept, the address of the page, and the state is returned unchanged.
          if (action.type === Go.type) opened.push((action as Go).payload.commands[0]);
          return state;
        },
      }),
      provideState(nationalityAndTaxKey, nationalityAndTaxReducer),
      provideEffects(NationalityAndTaxEffects),
      { provide: LinkingService, useValue: {} },
      { provide: API_ACQUISITION_STRATEGY, useValue: { getApi: async () => ({ startSign: () => signed }) } },
    ],
  });
  gateway = TestBed.inject(HttpTestingController);
  store = TestBed.inject(Store);
  overlays = TestBed.inject(Overlays) as FakeOverlays;
});

/**
 * Puts a declaration in the store as if the gateway had just delivered it, so no request has to be
 * answered. By default Denmark is both nationality and tax country.
 */
const declare = (nationalities = [dk], taxCountries: TaxCountry[] = [dk]) =>
  store.dispatch(getNationalityTaxSelectionSuccess({ nationalities, taxCountries }));

test.each([
  [[dk], [se], true],
  [[dk], [], false],
  [[], [dk], false],
])('a declaration needs a nationality and a tax country', async (nationalities, taxCountries, isValid) => {
  declare(nationalities, taxCountries);
  expect(await TestBed.inject(NationalityAndTaxSigningService).isSelectionValid()).toBe(isValid);
});

test('shows the agreement of the latest declaration', () => {
  const text = store.selectSignal(selectAgreementText);
  store.dispatch(getAgreementText({ nationalities: [dk], taxCountries: [dk] }));
  // Takes the first request out of the open ones without answering it. The second declaration must
  // cancel it, or a late answer could replace the newer text.
  const [former] = gateway.match(`${PATH}/createdocument`);
  store.dispatch(getAgreementText({ nationalities: [dk], taxCountries: [se] }));
  const newest = gateway.expectOne(({ body }) => body.taxCountries[0] === se);
  expect(former.cancelled).toBe(true);
  newest.flush({ agreementTextHtml: 'Sweden' });
  expect(text()).toBe('Sweden');
  // The old text is removed while the next one is loading.
  store.dispatch(getAgreementText({ nationalities: [dk], taxCountries: [dk] }));
  expect(text()).toBeUndefined();
});

async function openAgreement() {
  const fixture = TestBed.createComponent(AgreementDocumentComponent);
  const page: HTMLElement = fixture.nativeElement;
  await kitHarness(fixture).enter();
  await fixture.whenStable();
  gateway.expectOne(`${PATH}/createdocument`).flush({ agreementTextHtml: '<p>Agreement</p>' });
  await fixture.whenStable();
  // Presses the button twice. As expectOne throws on more than one match, this also checks that a
  // double press sends a single completion.
  const approve = async () => {
    const button = [...page.querySelectorAll('button')].find(({ textContent }) => textContent.includes('approval'))!;
    button.click();
    button.click();
    await fixture.whenStable();
    return gateway.expectOne(`${PATH}/complete`);
  };
  return { page, fixture, approve };
}

// With 422 the declaration has surely failed. With 500 the bank may still have completed it, so
// the customer must not read that it failed. No translations are loaded, so the page shows the
// keys.
test.each([
  [422, 'signing.unable-to-sign'],
  [500, 'signing.outcome-unknown'],
])('a declaration that fails with %i is never shown as signed', async (status, text) => {
  const taxCountries = [{ ...se, tin: '19700203-1234' }];
  declare([dk], taxCountries);
  const { page, approve } = await openAgreement();
  const completion = await approve();
  expect(completion.request.body).toEqual({ nationalities: [dk], taxCountries });
  completion.flush({}, { status, statusText: 'Error' });
  await vi.waitFor(() => expect(page.textContent).toContain(text));
  // Checked after the message has appeared, when the failure has been handled: no next page was
  // opened and no toast repeats the error.
  expect([opened, overlays.toasts]).toEqual([[], []]);
});

// Here the gateway accepts the completion and the signing itself reports the error. Code 0 means
// failed, while code 1 leaves the outcome open.
test.each([
  [0, 'Sign failed', 'signing.unable-to-sign'],
  [1, 'Signing still pending!', 'signing.outcome-unknown'],
])('shows the right message for a signature that fails with code %i', async (errorCode, errorMessage, text) => {
  declare();
  const { page, approve } = await openAgreement();
  (await approve()).flush({ signId: 'mine' });
  // Waits for the subscription, since the error below would otherwise reach nobody.
  await vi.waitFor(() => expect(signed.observed).toBe(true));
  signed.next({ type: 'error', signId: 'mine', errorCode, errorMessage });
  await vi.waitFor(() => expect(page.textContent).toContain(text));
  expect(opened).toEqual([]);
});

test('the pages have a fixed order', async () => {
  const navigation = TestBed.inject(NationalityAndTaxNavigationService);
  const steps: unknown[] = [];
  const addresses = ['/tmq', `${NationalityAndTaxPage.INTRODUCTION}?MODE=POSTPONE_ALLOWED`];
  // Six addresses are visited: one outside the flow, the introduction with a query string, and the
  // four other pages. The first five each open the next page, so the five pages are recorded in
  // order, and the last one must throw. Only the addresses after the introduction have a previous
  // page.
  for (const address of [...addresses, ...Object.values(NationalityAndTaxPage).slice(1)]) {
    await TestBed.inject(Router).navigateByUrl(address);
    if (navigation.hasNextPage()) navigation.goToNextPage();
    else expect(() => navigation.goToNextPage()).toThrow('Page index out of bound');
    steps.push(navigation.hasPreviousPage());
  }
  expect(opened).toEqual(Object.values(NationalityAndTaxPage));
  expect(steps).toEqual([false, false, true, true, true, true]);
});

test("a double press doesn't skip a page", async () => {
  declare();
  const router = TestBed.inject(Router);
  await router.navigateByUrl(NationalityAndTaxPage.SET_NATIONALITY);
  const fixture = TestBed.createComponent(SetNationalityComponent);
  await fixture.whenStable();
  const next = [...fixture.nativeElement.querySelectorAll('button')].at(-1);
  next.click();
  // The address changes while the old page still exists. If its button then counted from the
  // current address, the second press would open the page after the tax page.
  await router.navigateByUrl(NationalityAndTaxPage.SET_TAX);
  next.click();
  expect(opened).toEqual([NationalityAndTaxPage.SET_TAX]);
});

test("a country can be found by its official and its usual name, and the customer can't continue without one", async () => {
  declare([]);
  const others = ['gb', 'tr', 'unknown'].map((countryCode) => ({ countryCode }));
  store.dispatch(getCountriesSuccess({ countries: [dk, se, ...others] }));
  const fixture = TestBed.createComponent(SetNationalityComponent);
  // An element can only take the focus while it is in the document, and the test checks the focus
  // below.
  document.body.append(fixture.nativeElement);
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  // Fills the gap where the test DOM has no such method, and keeps an existing one.
  Element.prototype.scrollIntoView ??= () => {};
  [...page.querySelectorAll('button')].at(-1)!.click();
  const search = page.querySelector('input')!;
  expect([opened, document.activeElement]).toEqual([[], search]);
  const find = async (text: string) => {
    search.value = text;
    search.dispatchEvent(new InputEvent('input'));
    await fixture.whenStable();
    return [...page.querySelectorAll('h3')].map(({ textContent }) => textContent);
  };
  const [, sweden] = await find('');
  // A leading space and capitals must make no difference.
  expect(await find(` ${sweden.toUpperCase()}`)).toEqual([sweden]);
  // Neither text is part of the country code: "uk" must find gb, and "turkiye" must find tr
  // without its accent. Each gives exactly one country.
  for (const [text, code] of [
    ['uk', 'gb'],
    ['turkiye', 'tr'],
  ])
    expect(await find(text)).toEqual([expect.stringContaining(`.${code}`)]);
});

test('asks for a missing taxpayer number before the next page', async () => {
  declare([dk], [{ countryCode: 'se', tinRequired: true }]);
  const fixture = TestBed.createComponent(SetTaxComponent);
  await fixture.whenStable();
  const next = [...fixture.nativeElement.querySelectorAll('button')].at(-1);
  next.click();
  expect(opened).toEqual([]);
  // The answer that there is no number is enough, and the next page opens without a second press.
  await overlays.modals[0].ref.close({ noTin: true });
  await fixture.whenStable();
  expect(opened).toHaveLength(1);
});

test('asks for a taxpayer number unless the bank says that there is none, or the country is Denmark', async () => {
  declare([], []);
  const countries = [{ countryCode: 'ae', tinRequired: false }, { countryCode: 'al' }, { countryCode: 'dk' }];
  store.dispatch(getCountriesSuccess({ countries }));
  const fixture = TestBed.createComponent(SetTaxComponent);
  await fixture.whenStable();
  // Adds all three countries, but only "al" may ask: "ae" says that no number is needed, and "dk"
  // is exempt although it says nothing.
  for (const add of fixture.nativeElement.querySelectorAll('kit-item button')) add.click();
  expect(overlays.modals).toHaveLength(1);
  await overlays.modals[0].ref.close({ tin: 'J12' });
  // The bank left tinRequired out for this country, and it is stored as true together with the
  // answer.
  const albania = { countryCode: 'al', tinRequired: true, tin: 'J12' };
  await vi.waitFor(() => expect(store.selectSignal(selectTaxCountries)()).toContainEqual(albania));
});
