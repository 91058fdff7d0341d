/*
 * Checks the paying of bills from the action to the selector: a test dispatches, answers the HTTP
 * requests by hand and reads the store. Reducers and effects are the real ones, while the toggle,
 * the token refresh, the platform and the general error toast are stubs. beforeEach builds a new
 * store for each test and fills the variables that the helpers below share. Timeouts and retries
 * run on fake timers, which are switched on before the wait in question begins.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { of, Subject } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { provideMicro } from '../../accounts';
import { DeviceDetailsService, GeneralErrorHandlerService } from '../../core';
import { provideGatewayTesting } from '../../core/testing';
import { REFRESH_TOKEN } from '../../session/contract';
import { transferAndPayBillReducer } from '../transfer/transfer-and-pay-bill.reducer';
import {
  deleteSavedRecipientFailed,
  getSourceAccountKey,
  loadSavedRecipientsRequest,
  selectedDestination,
  setSourceAccount,
  showToast,
} from '../transfer/contract';
import * as bills from './contract';
import { CreatePayBillService } from './create-pay-bill.service';
import { PayBillEffects } from './pay-bill.effects';
import { payBillSlices } from './pay-bill.reducers';

const PATH = 'cvx/micro/paybill';
/**
 * The stub reads this when it is asked, so a test has to change it before the service asks for the
 * toggle.
 */
const toggles = { isNewer: true };
const showGeneralToast = vi.fn();
/**
 * Lets a test decide when the fresh token arrives. A Subject doesn't replay, so next() must come
 * after the service has subscribed.
 */
let refreshed: Subject<'OK'>;
let gateway: HttpTestingController;
let store: Store;
let dispatched: Action[];

beforeEach(() => {
  // The mock is created once for the whole file, so without this the calls of earlier tests would
  // count too.
  showGeneralToast.mockClear();
  toggles.isNewer = true;
  refreshed = new Subject();
  dispatched = [];
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideTranslateService(),
      provideStore({
        // A reducer that logs the actions and leaves its state as it is. It sees what tests and
        // effects dispatch, in order, which is how toasts() finds its entries.
        record: (state = null, action: Action) => {
          dispatched.push(action);
          return state;
        },
      }),
      provideMicro({ slices: { ...payBillSlices, transferAndPayBill: transferAndPayBillReducer } }),
      provideEffects(PayBillEffects),
      { provide: FeatureTogglingService, useValue: { isFeatureEnabled: () => of(toggles.isNewer) } },
      { provide: ApiAcquisitionService, useValue: {} },
      { provide: REFRESH_TOKEN, useValue: { refreshTokenBeforeCall: () => refreshed } },
      { provide: GeneralErrorHandlerService, useValue: { showGeneralToast } },
      { provide: DeviceDetailsService, useValue: { getPlatform: () => 'ios' } },
    ],
  });
  // The first inject() builds the injector and with it starts the effects, so they are listening
  // before a test dispatches anything.
  gateway = TestBed.inject(HttpTestingController);
  store = TestBed.inject(Store);
});

const read = <T>(selector: (state: object) => T): T => store.selectSignal(selector)();
/**
 * Fails on no match and also on more than one, so each use proves that there was no duplicate
 * request. A matched request leaves the open list, so the next call for the same path finds the
 * newer one.
 */
const expectOne = (path: string, method = 'GET') => gateway.expectOne({ method, url: `${PATH}/${path}` });
const fail = { status: 500, statusText: 'Failed' };
const toasts = () => dispatched.filter(({ type }) => type === showToast.type);

// --- The payment -----------------------------------------------------------------------------------------------------

const request = { sourceAccountText: 'Water' } as bills.ValidatePayBillRequest;
const order = { ...request, orderId: 'order', lastUpdate: 'now' } as bills.PreparePayBillRequest;

test.each([true, false])('a bill is checked by the version that the toggle names (newer: %s)', (isNewer) => {
  toggles.isNewer = isNewer;
  TestBed.inject(CreatePayBillService).paybillValidateService_validate(request).subscribe();
  const { headers } = expectOne('validate', 'POST').request;
  expect(headers.get('Accept')).toBe(`application/vnd.corvelle-v${isNewer ? '4' : '3'}.0+json`);
});

test('each step returns its own answer or failure, never a previous one', () => {
  const service = TestBed.inject(CreatePayBillService);
  // Subscribes, makes sure that nothing is sent while the token is pending, then delivers the
  // token and returns the open request with its observer.
  const prepare = () => {
    const observer = { next: vi.fn(), error: vi.fn() };
    service.paybillPaymentAndSigningService_initiatePaymentAndSigning(order).subscribe(observer);
    gateway.expectNone(`${PATH}/prepare`);
    refreshed.next('OK');
    return { ...observer, request: expectOne('prepare', 'POST') };
  };
  const first = prepare();
  expect(first.request.request.headers.get('x-os-platform')).toBe('ios');
  first.request.flush(null, fail);
  expect(first.error).toHaveBeenCalledWith(expect.objectContaining({ status: 500 }));

  // Starts after a failed attempt; an error kept from the first one would reach this observer at
  // once.
  const second = prepare();
  expect(second.error).not.toHaveBeenCalled();
  refreshed.next('OK'); // another fresh token doesn't send the request again
  gateway.expectNone(`${PATH}/prepare`);
  second.request.flush({ signId: 'sign', paymentId: 'payment' });
  expect(second.next).toHaveBeenCalledExactlyOnceWith({ signId: 'sign', paymentId: 'payment' });
});

// A message turns even COMPLETED into ERROR, QUEUED counts as PENDING, and an answer without a
// status, or no body at all, counts as COMPLETED. PENDING_SMS_APPROVAL passes unchanged.
test.each([
  [{ status: 'COMPLETED' }, 'COMPLETED'],
  [{ status: 'COMPLETED', messageEnum: 'ACCOUNT_BLOCKED' }, 'ERROR'],
  [{ status: 'QUEUED' }, 'PENDING'],
  [{ messageEnum: null }, 'COMPLETED'],
  [null, 'COMPLETED'],
  [{ status: 'PENDING_SMS_APPROVAL', messageEnum: null }, 'PENDING_SMS_APPROVAL'],
])('the answer %j to a bill counts as %s', (body, status) => {
  const answered = vi.fn();
  const service = TestBed.inject(CreatePayBillService);
  service.paybillStatusService_getStatus({ paymentId: 17 } as bills.PayBillStatusRequest).subscribe(answered);
  expectOne('status', 'POST').flush(body);
  // Spreading null adds nothing, so the empty answer is expected as status and paymentId alone.
  // The status stands after the spread to replace the one in the body, and the paymentId is the
  // one from the request.
  expect(answered).toHaveBeenCalledExactlyOnceWith({ ...body, status, paymentId: 17 });
});

// --- Creditor and date -----------------------------------------------------------------------------------------------

const slip = { cardType: '71', creditorId: '12345678', paymentId: '123' };
const choose = (payBill: bills.PayBillDestination = slip) =>
  store.dispatch(selectedDestination({ destination: { type: 'PAY_BILL', payBill } }));
/**
 * Returns the request unanswered, so a test chooses both the answer and the moment it arrives.
 */
const askFor = ({ cardType, creditorId }: bills.PayBillDestination = slip) => {
  store.dispatch(bills.loadPayBillCreditorRequest({ payload: { cardType, creditorId } }));
  return expectOne(`creditor/${cardType}/${creditorId}`);
};

test("shows the creditor's name, or the numbers of the slip if it is unknown", () => {
  choose();
  // Card type, payment id and creditor number, with a space before each. The slip further down has
  // no payment id, which leaves two spaces in a row: ' 73  12345678'.
  expect(read(bills.selectCreditorDisplayName)).toBe(' 71 123 12345678');
  askFor().flush({ creditorName: 'Waterworks' });
  expect(read(bills.selectCreditorDisplayName)).toBe('Waterworks');
  // The creditor number stays the same and only the card type changes, yet the name is dropped: it
  // belongs to both numbers together.
  choose({ cardType: '73', creditorId: '12345678' });
  expect(read(bills.selectCreditorDisplayName)).toBe(' 73  12345678');
});

test("ignores a creditor's name that arrives after another bill was chosen", () => {
  // Left open on purpose: its answer is for 71 and 12345678, but by then 01 and 7654321 are
  // chosen.
  const lookup = askFor();
  choose({ cardType: '01', creditorId: '7654321' });
  lookup.flush({ creditorName: 'Waterworks' });
  expect(read(bills.selectCreditorDisplayName)).toBe(' 01  7654321');
});

test('an unknown creditor number shows no general error', () => {
  askFor().flush(null, { status: 404, statusText: 'Not Found' });
  expect(showGeneralToast).not.toHaveBeenCalled();
  // A 500 does show the toast. The count of one covers both lookups, so it also confirms that the
  // 404 added none.
  askFor().flush(null, fail);
  expect(showGeneralToast).toHaveBeenCalledOnce();
});

test('a bill is paid on the first possible date, unless the customer chooses another one', () => {
  expect(read(bills.selectDate)).toBeNull();
  store.dispatch(bills.loadPayBillDefaultValuesRequest());
  // Seconds, not milliseconds, and exactly one day (86,400 s) before the next valid date. The
  // expected 1 June therefore proves which of the two values is used.
  const currentDate = { epoch: 1_717_113_600 };
  expectOne('defaultvalues').flush({ currentDate, nextValidPayBillDate: { epoch: 1_717_200_000, utc: '' } });
  expect(read(bills.selectDate)).toEqual(new Date('2024-06-01T00:00:00Z'));
  const chosen = new Date('2024-06-07T00:00:00Z');
  store.dispatch(bills.payBillSelectedDateUpdate({ payload: chosen }));
  expect(read(bills.selectDate)).toEqual(chosen);

  // Clears the loaded default as well as the customer's choice; otherwise the date would fall back
  // to 1 June instead of null.
  store.dispatch(bills.payBillClearAllPaybillState());
  expect(read(bills.selectDate)).toBeNull();
});

// --- The account that pays -------------------------------------------------------------------------------------------

const part = (id: string) => ({ id, name: `Part ${id}`, balance: 40 });
/**
 * The fields in own come last, so they replace the defaults.
 */
const account = (accountNo: string, own: Partial<bills.PayBillAccount> = {}): bills.PayBillAccount => ({
  regNo: '0400',
  accountNo,
  name: `Account ${accountNo}`,
  currency: 'DKK',
  balance: { balanceAccount: 100, availableBalance: 150 },
  ...own,
});
/**
 * Takes plain objects because the accounts arrive in two forms, flat and with a nested id.
 */
const loadAccounts = (...accounts: object[]) => {
  store.dispatch(bills.loadPayBillAccountsRequest());
  expectOne('accounts').flush(accounts);
};

test('finds the chosen account without its leading zeros, and its shadow account', () => {
  loadAccounts(account('1'), account('0000012345', { shadowAccounts: [part('a')], showAmountAtDisposal: true }));
  // 400 and 12345 must find 0400 and 0000012345. The zeros are ignored in the comparison only; the
  // name is shown as it was loaded.
  store.dispatch(setSourceAccount({ sourceAccountKey: { regNo: '400', accountNo: '12345' } }));
  expect(read(bills.selectAccountAsString)).toBe('Account 0000012345');
  expect(read(bills.selectedAccountBalance)).toEqual({
    balance: kroner(100),
    disposalAmount: kroner(150),
    showAmountAtDisposal: true,
  });
  // The balance is now the part's own 40. The 150 at disposal belongs to the account around it and
  // must not appear for the part.
  store.dispatch(setSourceAccount({ sourceAccountKey: { regNo: '400', accountNo: '12345', shadowAccountId: 'a' } }));
  expect(read(bills.selectAccountAsString)).toBe('Account 0000012345 - Part a');
  expect(read(bills.selectedAccountBalance)).toEqual({
    balance: kroner(40),
    disposalAmount: null,
    showAmountAtDisposal: false,
  });
});

test('bills accept accounts in the form that is used for transfers', () => {
  // Here the numbers are nested under id and the amounts are already objects. The same id serves
  // as the key, and its additional publicId must not prevent the match.
  const id = { regNo: '0400', accountNo: '1', publicId: 'one' };
  loadAccounts({
    id,
    name: 'Salary',
    balance: kroner(100),
    disposalAmount: { amount: 150 },
    showAmountAtDisposal: true,
  });
  store.dispatch(setSourceAccount({ sourceAccountKey: id }));
  expect(read(bills.selectAccountAsString)).toBe('Salary');
  expect(read(bills.selectedAccountBalance)).toMatchObject({ balance: kroner(100), disposalAmount: kroner(150) });
});

test.each([
  ['accounts come first', [() => loadAccounts(account('1', { shadowAccounts: [part('a')] })), choose]],
  ['the bill comes first', [choose, () => loadAccounts(account('1', { shadowAccounts: [part('a')] }))]],
])("replaces an account that can't pay bills, but only for bills (%s)", (_order, steps) => {
  // Account 9 isn't among the loaded ones, so for a bill the first account, 1, takes its place,
  // along with its shadow account a.
  store.dispatch(setSourceAccount({ sourceAccountKey: { regNo: '0400', accountNo: '9' } }));
  steps.forEach((step) => step());
  expect(read(getSourceAccountKey)).toEqual({ regNo: '0400', accountNo: '1', shadowAccountId: 'a' });
  // Once the destination is no bill, account 9 is back. The customer's choice has to survive
  // beneath the replacement, not be overwritten by it.
  store.dispatch(selectedDestination({ destination: { type: 'OWN_ACCOUNT', regNo: '0400', accountNo: '2' } }));
  expect(read(getSourceAccountKey)).toEqual({ regNo: '0400', accountNo: '9' });
});

// The failure sets the flag and shows one toast; the next successful load must clear the flag, or
// the customer would stay on the error.
test('loads the accounts again after a failure', () => {
  store.dispatch(bills.loadPayBillAccountsRequest());
  expectOne('accounts').flush(null, fail);
  expect(read(bills.selectPayBillLoadFailed)).toBe(true);
  expect(showGeneralToast).toHaveBeenCalledOnce();
  loadAccounts(account('1'));
  expect(read(bills.selectPayBillLoadFailed)).toBe(false);
});

test('the customer can go on or retry if answers are late, and the first ones count', () => {
  vi.useFakeTimers();
  choose();
  const load = () => {
    store.dispatch(bills.loadPayBillAccountsRequest());
    store.dispatch(bills.loadPayBillDefaultValuesRequest());
    return [expectOne('accounts'), expectOne('defaultvalues')];
  };
  // Neither is answered within 10 seconds. That marks the load as failed but leaves the requests
  // open, so late answers can still be used.
  const [accounts, dates] = load();
  const creditor = askFor();
  vi.advanceTimersByTime(10_000);
  expect(read(bills.selectPayBillLoadFailed)).toBe(true);
  accounts.flush([account('1')]);
  // The accounts alone aren't enough; the flag falls once the default values are there too.
  expect(read(bills.selectPayBillLoadFailed)).toBe(true);
  const values = { nextValidPayBillDate: { epoch: 1_717_200_000 } };
  dates.flush(values);
  expect(read(bills.selectPayBillLoadFailed)).toBe(false);
  creditor.flush({ creditorName: 'Waterworks' });
  expect(read(bills.selectCreditorDisplayName)).toBe('Waterworks');

  const late = load();
  vi.advanceTimersByTime(10_000);
  // Sent while the late pair is still open. The late answers come first and are taken, which makes
  // the repeated requests pointless, so they are cancelled.
  const retried = load();
  late.forEach((request, index) => request.flush([[account('2')], values][index]));
  expect(read(bills.selectPayBillAccounts)).toMatchObject([{ accountNo: '2' }]);
  expect(retried.map(({ cancelled }) => cancelled)).toEqual([true, true]);

  // After twice 9 seconds the older pair has waited 18 and the newer one 9, which is below the
  // limit of 10. Neither the older pair's timeout nor its failure may show an error while the
  // newer pair can still succeed.
  const older = load();
  vi.advanceTimersByTime(9_000);
  const newer = load();
  vi.advanceTimersByTime(9_000);
  for (const request of older) request.flush(null, fail);
  expect(read(bills.selectPayBillLoadFailed)).toBe(false);
  // Answers the open pair so that the next load starts without leftovers. Index 0 is the accounts,
  // index 1 the default values.
  newer.forEach((request, index) => request.flush([[account('2')], values][index]));

  // Their balances may be from before a payment.
  const ofPreviousModal = load();
  store.dispatch(bills.payBillClearAllPaybillState());
  expect(ofPreviousModal.map(({ cancelled }) => cancelled)).toEqual([true, true]);

  // The timeout has already told the customer, so the real failure that follows keeps the flag but
  // shows no toast. The last check covers the whole test, including the failed older pair.
  const [lost] = load();
  vi.advanceTimersByTime(10_000);
  lost.flush(null, fail);
  expect(read(bills.selectPayBillLoadFailed)).toBe(true);
  expect(showGeneralToast).not.toHaveBeenCalled();
});

// --- Saved recipients ------------------------------------------------------------------------------------------------

const recipient = (id: string) => ({ id, name: `Recipient ${id}`, cardType: '71', creditorId: '12345678' });
/**
 * Writes a recipient that is being deleted with a minus, such as '-a'. Undefined as long as there
 * is no list.
 */
const shown = () => read(bills.selectPayBillSavedRecipients)?.map(({ id, deleting }) => (deleting ? `-${id}` : id));

test('saves and deletes recipients independently of each other', async () => {
  store.dispatch(bills.loadPayBillSavedRecipientsRequest());
  expectOne('savedrecipients').flush(['a', 'b'].map(recipient));
  // A new recipient is sent without an id; the answer to the POST brings it.
  const { id: _, ...added } = recipient('c');
  store.dispatch(bills.addPayBillSavedRecipientRequest({ payload: added }));
  expectOne('savedrecipients', 'POST').flush(recipient('c'));
  await vi.waitFor(() => expect(toasts()).toEqual([expect.objectContaining({ messageType: 'success' })]));

  // Both deletions start before either is answered, so one must not reset the mark of the other.
  for (const id of ['a', 'b']) store.dispatch(bills.deletePayBillSavedRecipientRequest({ payload: recipient(id) }));
  expect(shown()).toEqual(['-a', '-b', 'c']);
  const [first, second] = ['a', 'b'].map((id) => expectOne(`savedrecipients/${id}`, 'DELETE'));
  first.flush('');
  // Has to come before the failure, so that the wait for the retry is set on the fake clock.
  vi.useFakeTimers();
  second.flush(null, fail);
  // The pause doubles, and with the first attempt this makes four. The deletion of b counts as
  // failed only after the last one.
  for (const pause of [1000, 2000, 4000]) {
    vi.advanceTimersByTime(pause);
    expectOne('savedrecipients/b', 'DELETE').flush(null, fail);
  }
  // The list is fetched at once and again after 2 and 4 seconds. None of the three answers
  // contains c, which has just been saved.
  for (const pause of [0, 2000, 4000]) {
    await vi.advanceTimersByTimeAsync(pause);
    expectOne('savedrecipients').flush([recipient('b')]);
  }
  await vi.advanceTimersByTimeAsync(0);
  vi.useRealTimers();
  // a is gone, b has lost its mark because its deletion failed, and c is kept although the fetched
  // lists lack it.
  expect(shown()).toEqual(['b', 'c']);
});

// After a 500 it is open whether the change took effect, so the message says unknown; a 400 is a
// plain refusal and gives the error message.
test.each([
  [500, 'unknown'],
  [400, 'error'],
])(
  'after a change of the recipients fails with %i, shows a fitting message and reloads the list',
  async (status, known) => {
    const answer = { status, statusText: 'Answered' };
    const { id: _, ...added } = recipient('c');
    store.dispatch(bills.addPayBillSavedRecipientRequest({ payload: added }));
    expectOne('savedrecipients', 'POST').flush(null, answer);
    // expectOne throws as long as there is no request, and waitFor tries again until there is one.
    // The answer contains c, and the list must show it even though saving reported a failure.
    await vi.waitFor(() => expectOne('savedrecipients').flush(['a', 'c'].map(recipient)));
    expect(shown()).toEqual(['a', 'c']);

    // This action belongs to the recipients of transfers, but it is handled the same way. The
    // request to reload their list must be the last action, after the toast.
    store.dispatch(deleteSavedRecipientFailed({ error: answer }));
    expect(dispatched.at(-1)).toEqual(loadSavedRecipientsRequest());
    expect(toasts()).toEqual(
      ['save', 'delete'].map((what) =>
        expect.objectContaining({ messageKey: expect.stringContaining(`${what}.${known}-message`) }),
      ),
    );
  },
);

test("a recipient counts as deleted if only the bank's answer was lost", async () => {
  store.dispatch(bills.loadPayBillSavedRecipientsRequest());
  expectOne('savedrecipients').flush(['a', 'b'].map(recipient));
  store.dispatch(bills.deletePayBillSavedRecipientRequest({ payload: recipient('a') }));
  vi.useFakeTimers();
  // A network error without a status: the deletion may have happened, and only the answer went
  // missing.
  expectOne('savedrecipients/a', 'DELETE').error(new ProgressEvent('error'));
  vi.advanceTimersByTime(1000);
  // The retry after 1 second finds no such recipient. For a deletion that is the wanted result, so
  // a goes from the list and no toast appears.
  expectOne('savedrecipients/a', 'DELETE').flush(null, { status: 404, statusText: 'Not Found' });
  // Real time again, so that waitFor below polls on the normal clock.
  vi.useRealTimers();
  await vi.waitFor(() => expectOne('savedrecipients').flush([recipient('b')]));
  await vi.waitFor(() => expect(shown()).toEqual(['b']));
  expect(toasts()).toEqual([]);
});
