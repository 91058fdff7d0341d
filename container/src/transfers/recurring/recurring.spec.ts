/*
 * Tests the recurring payments from the pages down to the HTTP requests, with the real store,
 * effects and reducers, while the gateway, overlays and navigation are replaced. A test opens a
 * page, answers the requests it has sent, runs change detection and compares the visible text. The
 * order matters: a request can be answered only after the page or an action has sent it, and the
 * text changes only after the next detectChanges. The helpers at the top share variables that
 * beforeEach sets up anew, except for the route parameters, which are set when a details page is
 * opened.
 */
import { registerLocaleData } from '@angular/common';
import { HttpTestingController, type TestRequest } from '@angular/common/http/testing';
import da from '@angular/common/locales/da';
import type { Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { NavController } from '@ionic/angular';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { I18N_CONFIGURATION_TOKEN, TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { of } from 'rxjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ContactService } from '../../core';
import { PRESENTATION_CURRENCY } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import { REFRESH_TOKEN } from '../../session/contract';
import { createDirectDebitAgreement } from '../direct-debit/contract';
import { recurringPaymentsChanged } from '../transfer/contract';
import { TransferAndPayBillModalService } from '../transfer/modal/transfer-and-pay-bill-modal.service';
import { recurring } from './background';
import { BsAgreementSummaryMapper } from './bs-agreement-summary-mapper.service';
import * as payments from './contract';
import { BsPaymentsComponent } from './elements/bs-payments.component';
import { RecurringPaymentsLoanDetailsComponent } from './loan/recurring-payments-loan-details.component';
import { RecurringPaymentsOverviewComponent } from './overview/recurring-payments-overview.component';
import type { WireOverview } from './recurring-payments-gateway';
import texts from './texts/en.json';
import { RecurringPaymentsTransferDetailsComponent } from './transfer/recurring-payments-transfer-details.component';

// The amounts are formatted for the locale da, for example 1250 as 1.250,00, and Angular needs the
// data of that locale for it.
registerLocaleData(da);
const PATH = 'cvx/micro/recurringpayments';
/**
 * Own fields replace the defaults: with paymentNo 6 it is still a transfer of 1250 DKK to Liv.
 */
const transfer = (own: Partial<WireOverview['transfers'][number]> = {}) => ({
  receiver: 'Liv',
  paymentNo: '5',
  account: { accountName: 'Salary' },
  amount: 1250,
  currency: 'DKK',
  ...own,
});
/**
 * The currency differs from the presentation currency DKK, so that the tests see when a currency
 * is displayed.
 */
const loan = {
  fromAccount: { accountName: 'Salary', shadowAccountName: 'Car' },
  toAccount: { accountName: 'Car loan', regNo: '1234', accountNo: 1234567 },
  amount: 99.5,
  currency: 'EUR',
};
/**
 * A complete answer without payments. Tests spread their own lists over it, so that what they
 * don't mention stays valid.
 */
const none: WireOverview = {
  transfers: [],
  paymentServices: [],
  loans: [],
  createFixedTransferAllowed: true,
  createPaymentServiceAllowed: true,
};

let gateway: HttpTestingController;
let overlays: FakeOverlays;
let store: Store;
let dispatched: Action[];
/**
 * Read whenever a page asks for the route snapshot, so it must be set before the page is created.
 */
let params: Record<string, string>;
const navigation = { navigateBack: vi.fn() };
/**
 * The address can be changed by a test to pretend that the customer has gone elsewhere. beforeEach
 * puts it back.
 */
const router = {
  url: '/tmq/recurring-payments/transfer/5',
  currentNavigation: () => null,
  navigate: vi.fn(async () => true),
};
const openRecurringTransferModal = vi.fn(async () => undefined);

beforeEach(() => {
  // The mocks are shared by all tests, so their recorded calls would otherwise add up. Their
  // implementations stay.
  vi.clearAllMocks();
  dispatched = [];
  router.url = '/tmq/recurring-payments/transfer/5';
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideTranslateService(),
      provideStore({
        // A reducer that changes nothing but notes each action, including those that effects
        // dispatch. `count` relies on it.
        record: (state = null, action: Action) => {
          dispatched.push(action);
          return state;
        },
      }),
      provideEffects(),
      {
        provide: ActivatedRoute,
        useValue: {
          // A getter, because params has no value for this test yet when the providers are
          // configured.
          get snapshot() {
            return { paramMap: convertToParamMap(params) };
          },
        },
      },
      { provide: ContactService, useValue: { phoneNumber: '70101010' } },
      { provide: I18N_CONFIGURATION_TOKEN, useValue: of({ locale: 'da', presentationCurrency: 'DKK' }) },
      { provide: NavController, useValue: navigation },
      { provide: PRESENTATION_CURRENCY, useValue: 'DKK' },
      { provide: REFRESH_TOKEN, useValue: {} },
      { provide: Router, useValue: router },
      { provide: TELEMETRY_STRATEGY, useValue: { trackEvent: vi.fn() } },
      { provide: TransferAndPayBillModalService, useValue: { openRecurringTransferModal } },
      ...recurring.providers!,
    ],
  });
  // The texts are English while the numbers are Danish, which explains expectations such as "Next
  // transfer 1 June" beside "1.250,00".
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', texts);
  translate.use('en');
  gateway = TestBed.inject(HttpTestingController);
  overlays = TestBed.inject(FakeOverlays);
  store = TestBed.inject(Store);
});
// Also runs after a failed test, so that fake timers don't leak into the next one.
afterEach(() => vi.useRealTimers());

const read = <T>(selector: (state: object) => T): T => store.selectSignal(selector)();
/**
 * Takes an action creator, since that carries the type of its actions.
 */
const count = ({ type }: { type: string }) => dispatched.filter((action) => action.type === type).length;
/**
 * Fails unless exactly one overview request is open, so each use also checks that the page didn't
 * load twice.
 */
const answerOverview = (overview: Partial<WireOverview>) => gateway.expectOne(PATH).flush({ ...none, ...overview });
/**
 * Fills the store without the help of a page, or replaces the overview under an open one.
 */
const readOverview = (overview: Partial<WireOverview>) => {
  store.dispatch(payments.overviewLoadRecurringPayments());
  answerOverview(overview);
};
function show<T>(component: Type<T>): ComponentFixture<T> {
  const fixture = TestBed.createComponent(component);
  fixture.detectChanges();
  return fixture;
}
/** The customer leaves the page, and comes back. */
function comeBack(page: ComponentFixture<unknown>): void {
  // These are the lifecycle events of Ionic, sent by hand because no Ionic outlet shows the page
  // here. The first one completes the initial visit, and the last one is the return. Together they
  // must cause a single reload, or expectOne in the tests would fail.
  for (const name of ['ionViewDidEnter', 'ionViewWillLeave', 'ionViewDidEnter'])
    page.nativeElement.dispatchEvent(new CustomEvent(name));
  page.detectChanges();
}
/**
 * Turns line breaks and non-breaking spaces into single spaces. Neighbouring elements without
 * space between them run together, hence expectations like "LivSalary1.250,00".
 */
const textOf = ({ nativeElement }: { nativeElement: Element }) =>
  nativeElement.textContent.replace(/[\s\u00a0]+/g, ' ').trim();
/**
 * Finds the first button that contains the text. The result is undefined if there is none, which
 * some tests expect.
 */
const buttonOf = (page: ComponentFixture<unknown>, text: string) =>
  [...page.nativeElement.querySelectorAll('button')].find((each) => each.textContent.includes(text)) as
    HTMLButtonElement | undefined;

// --- The overview ----------------------------------------------------------------------------------------------------

function showOverview(overview: Partial<WireOverview>) {
  // The page must come first, because it sends the request that is answered next.
  const page = show(RecurringPaymentsOverviewComponent);
  answerOverview(overview);
  page.detectChanges();
  return page;
}

test('the overview shows each type of payment with its most important details', () => {
  const service = {
    internalNo: '1',
    agreementNo: '2',
    creditorName: 'Power',
    account: { accountName: 'Bills', shadowAccountName: 'Home' },
  };
  const page = showOverview({
    transfers: [transfer()],
    paymentServices: [
      service,
      { ...service, creditorName: 'Phone', customerAgreementName: 'Mine', status: 'Ends soon' },
    ],
    loans: [loan],
  });
  const headings = [...page.nativeElement.querySelectorAll('kit-section-header')];
  expect(headings.map((nativeElement) => textOf({ nativeElement }))).toEqual([
    'Recurring transfers',
    'Direct debit',
    'Loan payments',
  ]);
  const rows: HTMLElement[] = [...page.nativeElement.querySelectorAll('tmq-recurring-payments-list kit-item')];
  // The name given by the customer, "Mine", takes the place of the account names "Bills - Home".
  // An amount in the presentation currency DKK has no currency code, while the one in EUR has.
  expect(rows.map((nativeElement) => textOf({ nativeElement }))).toEqual([
    'LivSalary1.250,00',
    'PowerBills - Home',
    'PhoneMineEnds soon',
    'Car loanSalary - CarEUR 99,50',
  ]);
  expect(rows.map((row) => !!row.querySelector('kit-badge'))).toEqual([false, false, true, false]);
  // Leaves out the transfer and the first agreement, so the clicks go to "Phone" and "Car loan".
  for (const row of rows.slice(2)) row.click();
  expect(router.navigate.mock.calls.map(([address]: unknown[]) => address)).toEqual([
    ['bs', '1', '2'],
    ['loan', '1234', 1234567],
  ]);

  // The old data stays visible until the new data has arrived.
  comeBack(page);
  expect(textOf(page)).toContain('Power');
  answerOverview({ loans: [loan] });
  page.detectChanges();
  expect(textOf(page)).not.toContain('Power');
});

test('without payments the overview offers to set some up, or to call the bank', () => {
  const page = showOverview({ createPaymentServiceAllowed: false });
  expect(textOf(page)).toContain('You have no recurring payments');
  // Both clicks happen before the promise of the modal can settle, so the second one must be
  // ignored.
  buttonOf(page, 'recurring transfer')!.click();
  buttonOf(page, 'recurring transfer')!.click();
  expect(openRecurringTransferModal).toHaveBeenCalledOnce();
  // This overview doesn't allow a new payment service, so the button shows the phone number
  // instead, with 70101010 grouped in pairs.
  buttonOf(page, 'itemsText')!.click();
  expect(overlays.alerts[0].config.message).toContain('70 10 10 10');
  // Now the defaults apply, which allow a new payment service. The same button must then dispatch
  // the action, and the zero before the click proves that the earlier one didn't.
  readOverview({});
  page.detectChanges();
  expect(count(createDirectDebitAgreement)).toBe(0);
  buttonOf(page, 'itemsText')!.click();
  expect(count(createDirectDebitAgreement)).toBe(1);
});

test('keeps the loaded payments if a reload fails, and offers to retry', async () => {
  // Needed before the page loads, so that the pauses between the retries run on the fake clock.
  vi.useFakeTimers();
  const page = showOverview({ loans: [loan] });
  comeBack(page);
  // A failed request is repeated after 1, 2 and 4 seconds, which makes four requests. The fourth
  // failure is final, and the pause of 0 only lets pending work finish. expectOne in each round
  // proves that the retry was sent.
  for (const pause of [1000, 2000, 4000, 0]) {
    gateway.expectOne(PATH).flush(null, { status: 500, statusText: 'Error' });
    await vi.advanceTimersByTimeAsync(pause);
  }
  page.detectChanges();
  expect(textOf(page)).toContain('Car loan');
  // Starts a new load. Its success must also remove the button.
  buttonOf(page, 'Try again')!.click();
  gateway.expectOne(PATH).flush({ ...none, loans: [loan] });
  page.detectChanges();
  expect(textOf(page)).toContain('Car loan');
  expect(buttonOf(page, 'Try again')).toBeUndefined();
});

// --- A transfer ------------------------------------------------------------------------------------------------------

const details = (allowedToCancel = true, canBeCanceled = true) => ({
  nextDate: '1 June',
  cancelDialogMessage: 'Really?',
  fixedTransferPermissions: { allowedToCancel, canBeCanceled },
  detailLines: [{ key: 'To', values: ['1234', '567'] }],
});
/**
 * Takes the request out of the open ones, so a reload of the same transfer can be matched again
 * later.
 */
const detailsOf = (paymentNo: string) => gateway.expectOne(`${PATH}/transfer/details/${paymentNo}`);
function openTransfer(paymentNo = '5') {
  params = { paymentNo };
  return show(RecurringPaymentsTransferDetailsComponent);
}

test('a transfer opened by its address waits for the overview, and stays visible during a reload', () => {
  const page = openTransfer();
  // The page was opened with an empty store, so it asks for the overview first. The details are
  // requested once the transfer is known.
  answerOverview({ transfers: [transfer({ currency: 'EUR' })] });
  const request = detailsOf('5');
  // Results from the version 1.0 that the details service passes to the header service.
  expect(request.request.headers.get('Accept')).toBe('application/vnd.corvelle-v1.0+json');
  request.flush(details());
  page.detectChanges();
  // Name and amount come from the overview, the next date and the lines from the details. On this
  // page the currency follows the amount.
  const isShown = () => expect(textOf(page)).toMatch(/1\.250,00 EURNext transfer 1 JuneTo1234 567/);
  isShown();
  comeBack(page);
  isShown();
  // On the return, details and overview load independently. The failure of one must not hide the
  // data that is already stored.
  detailsOf('5').error(new ProgressEvent('error'));
  page.detectChanges();
  isShown();
  // The details contain no amount, so the new one can only come from the reloaded overview.
  answerOverview({ transfers: [transfer({ amount: 1300 })] });
  page.detectChanges();
  expect(textOf(page)).toContain('1.300,00');
});

test.each([
  { what: 'the list has none', transfers: [] },
  { what: 'the list has others', transfers: [transfer({ paymentNo: '6' })] },
])('shows an error for an unknown transfer, if $what', ({ transfers }) => {
  // Payment 5 is requested in both cases. The error must appear as soon as the overview has
  // arrived, without an answer about the details.
  const page = openTransfer();
  answerOverview({ transfers });
  page.detectChanges();
  expect(textOf(page)).toContain('We can’t load the recurring transfer');
});

test("shows the known data of a transfer even if its details can't be loaded", () => {
  const page = openTransfer();
  answerOverview({ transfers: [transfer()] });
  detailsOf('5').error(new ProgressEvent('error'));
  page.detectChanges();
  // The amount from the overview is followed directly by the message that takes the place of the
  // details.
  expect(textOf(page)).toContain('1.250,00We can’t load');
});

test('loads only the transfer that was opened last', () => {
  readOverview({ transfers: [transfer(), transfer({ paymentNo: '6', receiver: 'Bo' })] });
  openTransfer('5');
  const former = detailsOf('5');
  // Both pages exist now and share one state for transfer details, so opening the second must
  // cancel the request of the first.
  openTransfer('6');
  expect(former.cancelled).toBe(true);
  detailsOf('6').flush(details());
  // The state holds the details of one transfer, so nothing is left for 5. The name "Bo" comes
  // from the overview, as the details have none.
  expect(read(payments.getRecurringTransferDetails('5'))).toBeUndefined();
  expect(read(payments.getRecurringTransferDetails('6'))?.name).toBe('Bo');
});

/**
 * The overview is in the store before the page opens, so the page requests only the details.
 */
function openDeletable(allowedToCancel = true, canBeCanceled = true) {
  readOverview({ transfers: [transfer()] });
  const page = openTransfer();
  detailsOf('5').flush(details(allowedToCancel, canBeCanceled));
  page.detectChanges();
  return page;
}
const deletion = () => gateway.expectOne({ method: 'DELETE', url: `${PATH}/transfer/5` });
async function confirmDeletion(page: ComponentFixture<unknown>) {
  buttonOf(page, 'Delete')!.click();
  overlays.alerts.at(-1)!.answer(true);
  // The answer to the alert is handled asynchronously. Once the state is loading, the caller can
  // look for the DELETE request.
  await vi.waitFor(() => expect(read(payments.getTransferDeletion).behaviors.loading).toBe(true));
}

test('returns to the overview after a transfer was deleted, and reloads it', async () => {
  const page = openDeletable();
  buttonOf(page, 'Delete')!.click();
  // A second click while the alert is open must not open another. The text of the alert comes from
  // the details.
  buttonOf(page, 'Delete')!.click();
  expect(overlays.alerts.map(({ config }) => config.message)).toEqual(['Really?']);
  overlays.alerts[0].answer(true);
  // expectOne throws until the request has been sent, and waitFor tries again. A messageEnum of
  // null counts as done.
  await vi.waitFor(() => deletion().flush({ messageEnum: null }));
  await vi.waitFor(() =>
    expect(navigation.navigateBack).toHaveBeenCalledExactlyOnceWith('/tmq/recurring-payments', { replaceUrl: true }),
  );
  expect(overlays.toasts).toEqual([
    { message: 'The recurring transfer to Liv has been deleted.', messageType: 'success' },
  ]);
  expect(count(recurringPaymentsChanged)).toBe(1);
  // The transfer is no longer in this overview, so its stored details must go as well.
  readOverview({});
  expect(read(payments.getRecurringTransferDetails('5'))).toBeUndefined();
});

test('a customer who has left the page meanwhile is not redirected', async () => {
  await confirmDeletion(openDeletable());
  // Changed after the deletion was sent but before it is answered. The customer still gets the
  // toast, but stays on the new page.
  router.url = '/tmq/for-you';
  deletion().flush({});
  await vi.waitFor(() => expect(overlays.toasts).toHaveLength(1));
  expect(navigation.navigateBack).not.toHaveBeenCalled();
});

// mayBeGone says whether the other pages must be told about a change. Without an answer the
// transfer may have been deleted nevertheless, while after a refusal it still exists.
test.each<[what: string, key: 'REFUSED' | 'UNKNOWN', mayBeGone: boolean, answer: (request: TestRequest) => void]>([
  ['without an answer', 'UNKNOWN', true, (request) => request.error(new ProgressEvent('error'))],
  ['that the bank refuses', 'REFUSED', false, (request) => request.flush({}, { status: 403, statusText: 'No' })],
  ['that the bank refuses for a new reason', 'REFUSED', false, (request) => request.flush({ messageEnum: 'NEW' })],
])('reports a deletion %s, and the customer can try again', async (_, key, mayBeGone, answer) => {
  vi.useFakeTimers();
  const page = openDeletable();
  await confirmDeletion(page);
  answer(deletion());
  // Gives the check of a lost deletion time to look at the overview again. The rounds with a pause
  // of 0 answer with an empty object, those with 2 and 4 seconds with a list that still contains
  // transfer 5. match accepts rounds without a request, unlike expectOne.
  for (const pause of [0, 2000, 4000, 0]) {
    await vi.advanceTimersByTimeAsync(pause);
    // The deletion may still be in progress, and an overview without a list of transfers proves nothing.
    gateway.match(PATH).forEach((look) => look.flush(pause ? { ...none, transfers: [transfer()] } : {}));
  }
  vi.useRealTimers();
  // The expected text comes from the translations, with the receiver filled in as the page does
  // it.
  const text = texts[`recurring-payments.deletion.errors.${key}`];
  expect(overlays.toasts[0].message).toBe(text.replace('{{transferName}}', 'Liv'));
  expect(count(recurringPaymentsChanged)).toBe(mayBeGone ? 1 : 0);
  expect(navigation.navigateBack).not.toHaveBeenCalled();
  // Tries again on the same page, which must work without reopening it.
  await confirmDeletion(page);
  // The result of another deletion must not affect this one.
  store.dispatch(payments.recurringTransferDeleteFailed({ transferId: '6', error: undefined }));
  // No messageEnum means that this second attempt has succeeded, so now the page goes back.
  deletion().flush({});
  await vi.waitFor(() => expect(navigation.navigateBack).toHaveBeenCalledOnce());
});

test("shows no delete button if the bank doesn't allow the deletion", () => {
  // allowedToCancel alone decides here: the button is hidden although canBeCanceled is true.
  expect(buttonOf(openDeletable(false, true), 'Delete')).toBeUndefined();
});
test("explains why a transfer can't be deleted today", () => {
  // With canBeCanceled false the button stays, but its alert only explains and can be closed.
  buttonOf(openDeletable(true, false), 'Delete')!.click();
  expect(overlays.alerts[0].config).toMatchObject({ message: 'Really?', okBtn: 'Close' });
  overlays.alerts[0].answer(true);
  // Fails if any request is still open, so the answer to the alert must not have sent a deletion.
  gateway.verify();
});

// --- A loan ----------------------------------------------------------------------------------------------------------

function openLoan(accountNo = '1234567') {
  // Account numbers from the address are strings, while the overview has them as numbers. The page
  // must find the loan 1234567 by the text "1234567".
  params = { regNo: '1234', accountNo };
  return show(RecurringPaymentsLoanDetailsComponent);
}

test("loads each loan separately, so that a failure doesn't affect the others", () => {
  // Both loans have the same regNo, so they can be told apart only by the account number.
  readOverview({ loans: [loan, { ...loan, toAccount: { ...loan.toAccount, accountNo: 7, accountName: 'Boat' } }] });
  openLoan('7');
  const page = openLoan('1234567');
  // The requests come in the order in which they were sent, so the boat is first.
  const [boat, car] = gateway.match(`${PATH}/loan/details`);
  expect(car.request.body).toEqual({ regNo: '1234', accountNo: '1234567' });
  // A single failure is final here, because loan details aren't retried.
  boat.flush({ messageId: 'boat' }, { status: 500, statusText: 'Error' });
  car.flush({ nextDate: '1 June', detailLines: [{ key: 'To', values: ['a', 'b'] }] });
  expect(read(payments.getRecurringLoanDetailsError({ regNo: '1234', accountNo: '7' }))?.messageId).toBe('boat');
  page.detectChanges();
  // The end of the pattern makes sure that no error follows the details, although the other loan
  // has failed.
  const isShown = () => expect(textOf(page)).toMatch(/99,50 EURNext payment 1 JuneToa b$/);
  isShown();
  comeBack(page);
  isShown();
  // As with transfers, the amount is taken from the overview and follows it on a reload.
  answerOverview({ loans: [{ ...loan, amount: 120 }] });
  page.detectChanges();
  expect(textOf(page)).toContain('120,00');
});

test.each([
  ['is shown', [loan], '99,50 EUR'],
  ['shows the way back to the others if it no longer exists', [], 'Go back to your recurring payments'],
])('a loan opened by its address %s', async (_, loans, text) => {
  const page = openLoan();
  page.detectChanges();
  answerOverview({ loans });
  // The request for the details may come a little later, or not at all if the loan is gone. Each
  // attempt therefore answers whatever is open before it compares the text.
  await vi.waitFor(() => {
    gateway.match(`${PATH}/loan/details`).forEach((request) => request.flush({ nextDate: '1 June' }));
    page.detectChanges();
    expect(textOf(page)).toContain(text);
  });
});

// --- Shared with direct debit ----------------------------------------------------------------------------------------

test('never shows the owners of the previous account', () => {
  store.dispatch(payments.ownersLoadRecurringPayments({ payload: { publicId: 'a/b' } }));
  // The slash in the id must be encoded, or it would split the address. The answer has refno,
  // which becomes refNo in the store.
  gateway.expectOne(`${PATH}/accounts/a%2Fb/owners`).flush([{ name: 'Liv', refno: '7', loggedInUser: true }]);
  expect(read(payments.getOwners)).toEqual([{ name: 'Liv', refNo: '7', loggedInUser: true }]);
  store.dispatch(payments.ownersLoadRecurringPayments({ payload: { publicId: 'c' } }));
  // Checked before the second answer arrives, since the former owners must be gone from the moment
  // of the request.
  expect(read(payments.getOwners)).toEqual([]);
  gateway.expectOne(`${PATH}/accounts/c/owners`).error(new ProgressEvent('error'));
  expect(read(payments.getOwnersHasError)).toBe(true);
});

test('leaves out empty rows in the summary of an agreement', () => {
  const rows = TestBed.inject(BsAgreementSummaryMapper).map2ItemDetails({
    creditorName: 'Power',
    fromAccountName: 'Bills',
    fromShadowAccountName: 'Home',
    fromRegNumber: null,
    fromAccountNumber: null,
    pbsNumber: 12345678,
  });
  // The two fields with null give no row. The account names are joined, and the number becomes
  // text.
  expect(rows).toEqual([
    { key: 'Recipient', value: 'Power' },
    { key: 'Paid from', value: 'Bills - Home' },
    { key: 'PBS number', value: '12345678' },
  ]);
});

test('shows a payment without an amount by its creditor and date', () => {
  const list = TestBed.createComponent(BsPaymentsComponent);
  const payment = { date: '1 May', avatar: 'transaction-bs' };
  const amount = { amount: 10, currencyCode: 'DKK' };
  // The same payment twice, first without and then with an amount, so that the difference shows in
  // a single list.
  list.componentRef.setInput('payments$', of([payment, { ...payment, amount }]));
  list.componentRef.setInput('creditorName', 'Power');
  list.detectChanges();
  // Both rows have the creditor and the date, and the first one simply ends there. The amount in
  // DKK is shown without its currency.
  expect(textOf(list)).toBe('Latest payments Power1 MayPower1 May10,00');
});
