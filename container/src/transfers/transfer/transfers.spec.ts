/*
 * Tests the transfers through their actions and selectors, with a real store and effects and a
 * simulated HTTP layer. A typical test dispatches an action, takes the request from `gateway`,
 * answers it with `flush` and reads the state, all without waiting. Where orders or the opening of
 * the modal are involved, promises are in between, and the test waits with `vi.waitFor`. The setup
 * creates a new store for each test and opens the modal. The tests of the mock mode at the end ask
 * the mock bank directly, which remembers a transfer between two calls.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { HttpTestingController } from '@angular/common/http/testing';
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Action, provideStore, Store } from '@ngrx/store';
import { provideEffects } from '@ngrx/effects';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, FeatureTogglingService, ORDER_LOOKS } from '@tx-q7700/corvelle-sdk';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { BehaviorSubject, of, Subject } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import type { TransactionEntity } from '../../accounts/contract';
import { microMockData } from '../../accounts/mock';
import { DeviceDetailsService, GeneralErrorHandlerService } from '../../core';
import { provideGatewayTesting } from '../../core/testing';
import { MockDataEntityFinderService } from '../../mock/mock-data-entity-finder.service';
import { MockDataService } from '../../mock/mock-data.service';
import { REFRESH_TOKEN } from '../../session/contract';
import { overviewLoadRecurringPayments } from '../recurring/contract';
import {
  DestinationAccountPickerMapper,
  mapSourceAccountsToPickerAccounts,
  withoutPayer,
} from './account-picker-mappers';
import { transfer } from './background';
import { ClearingTimeOptionsUtil } from './clearing-time-options.util';
import * as transfers from './contract';
import { transferMockData } from './mock';
import { mockBankHolidays, nextBankingDay, today } from './mock/banking-days';
import { inMonths } from './mock/recurring';
import texts from './texts/en.json';
import { TransferAndPayBillModalService } from './modal/transfer-and-pay-bill-modal.service';
import { TransferErrorStatusDetailsService } from './transfer-error-status-details.service';
import { BankLookupService, SavedRecipientsService } from './transfer-gateway';
import { TransferRequestFacade } from './transfer-request.facade';

const PATH = 'cvx/micro/transfer2';
/**
 * The public id follows from the number, so account 3 is 'id-3'. The registration number has a
 * leading zero on purpose: some tests write '400' to check that both forms mean the same account.
 */
const account = (accountNo: string, own: Partial<transfers.AccountRecord> = {}): transfers.AccountRecord => ({
  id: { regNo: '0400', accountNo, publicId: `id-${accountNo}` },
  name: `Account ${accountNo}`,
  balance: kroner(100),
  ...own,
});
/**
 * A shadow account with 40 of its own, which differs from the 100 of an account, so a test can
 * tell whose balance is shown.
 */
const part = (id: string) => ({ id: { id, publicId: `part-${id}` }, name: `Part ${id}`, balance: { amount: 40 } });
/**
 * The account with two parts, a and b. It has 150 at its disposal but a balance of 100, so the two
 * amounts can't be confused either.
 */
const withParts = account('2', {
  shadowAccounts: [part('a'), part('b')],
  disposalAmount: { amount: 150 },
  showAmountAtDisposal: true,
});
/**
 * Months count from zero in `Date.UTC`, so this is 1 June 2026.
 */
const day = transfers.toWireDate(Date.UTC(2026, 5, 1));

let gateway: HttpTestingController;
let store: Store;
let dispatched: Action[];
const showGeneralToast = vi.fn();
const openTransferModal = vi.fn();
const handleError = vi.fn();
/**
 * An object around the subject, because the provider below reads `answer` at the time of the call.
 * This way each test can get a new subject without a new provider.
 */
const refreshed = { answer: new Subject<'OK'>() };

beforeEach(() => {
  showGeneralToast.mockClear();
  // `mockReset` also removes a rejection that was queued with `mockRejectedValueOnce` but not
  // used. `mockClear` above just forgets the calls.
  openTransferModal.mockReset();
  refreshed.answer = new Subject();
  dispatched = [];
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideTranslateService(),
      provideStore({
        // A reducer that stores nothing itself but sees every action, including those that effects
        // dispatch. The tests read the order of actions from the list it fills.
        record: (state = null, action: Action) => {
          dispatched.push(action);
          return state;
        },
      }),
      provideEffects(),
      { provide: FeatureTogglingService, useValue: { isFeatureEnabled: () => of(true) } },
      { provide: ApiAcquisitionService, useValue: {} },
      { provide: REFRESH_TOKEN, useValue: { refreshTokenBeforeCall: () => refreshed.answer } },
      { provide: ErrorHandler, useValue: { handleError } },
      { provide: ORDER_LOOKS, useValue: [0] },
      { provide: TransferAndPayBillModalService, useValue: { openTransferModal } },
      { provide: GeneralErrorHandlerService, useValue: { showGeneralToast } },
      { provide: DeviceDetailsService, useValue: { getPlatform: () => 'ios' } },
      ...transfer.providers!,
    ],
  });
  const translate = TestBed.inject(TranslateService);
  // The texts are set directly, so no loading is needed and default texts such as "From Account 2"
  // are there at once.
  translate.setTranslation('en', texts);
  translate.use('en');
  gateway = TestBed.inject(HttpTestingController);
  store = TestBed.inject(Store);
  // Puts the transfer into its initial state, as in the app when the modal opens. It happens after
  // the store and the gateway exist, so the effects already listen.
  store.dispatch(transfers.setOpen({ isOpen: true }));
});

/**
 * Reads the current value once. A test has to call it again after the next action.
 */
const read = <T>(selector: (state: object) => T): T => store.selectSignal(selector)();
/**
 * Fails unless exactly one open request matches. It also takes the request off the list of open
 * ones, so a later call finds just the next request, even if the first is still unanswered.
 */
const post = (path: string) => gateway.expectOne({ method: 'POST', url: `${PATH}/${path}` });

const confirm = () => store.dispatch(transfers.confirmTransferRequest({ asString: 'order' }));

// A text without a status still means that the bank has accepted the order, so it counts as
// PENDING, as QUEUED does. An empty body says nothing about the order, and there is no status.
test.each([
  [{ status: 'COMPLETED' }, 'COMPLETED'],
  [{ status: 'QUEUED' }, 'PENDING'],
  [{ message: 'Thanks' }, 'PENDING'],
  [null, undefined],
])('the answer %j to a transfer counts as %s', (body, status) => {
  confirm();
  // `confirm` sends its request at once. Unlike a preparation, it doesn't wait for a new token.
  const request = post('confirm');
  expect(request.request.headers.get('Accept')).toBe('application/vnd.corvelle-v4.0+json');
  request.flush(body);
  expect(read(transfers.getTransferStatus)?.status).toBe(status);
});

test('a refused transfer has a text that explains why', () => {
  confirm();
  post('confirm').flush({ status: 'ERROR', message: 'Closed today.' });
  // The bank's own message is shown as plain `text`, not looked up as a translation key. The
  // details come from a second action, which the effect dispatches after the response.
  expect(read(transfers.getErrorStatusDetails)?.message).toEqual({ text: 'Closed today.' });
});

test('prepares a signature only with a fresh token, and cancels it if the customer leaves', () => {
  // Checks that nothing is sent before the token is refreshed, then lets the refresh succeed. The
  // subject doesn't repeat its last value, so the second preparation has to wait for an 'OK' of
  // its own.
  const prepare = () => {
    const transfer = { orderId: 'order', lastUpdate: 'now' } as transfers.PrepareTransferRequest;
    store.dispatch(transfers.prepareTransferRequest({ transfer }));
    gateway.expectNone(`${PATH}/prepare`);
    refreshed.answer.next('OK');
    return post('prepare');
  };
  const preparation = prepare();
  expect(preparation.request.headers.get('x-os-platform')).toBe('ios');
  // The first preparation is answered in full, so the cancellation below concerns the second one
  // alone.
  preparation.flush({ signId: 'mine', paymentId: 'payment' });
  const late = prepare();
  // Closing the modal triggers `closed$` in the effects, which unsubscribes from the request.
  store.dispatch(transfers.setOpen({ isOpen: false }));
  expect(late.cancelled).toBe(true);
});

test('a held payment keeps its payment id, which is needed to approve it', () => {
  store.dispatch(transfers.transferStatusRequest({ paymentId: 'payment' }));
  const status = post('status');
  expect(status.request.body).toEqual({ paymentId: 'payment' });
  // The answer has no payment id. The one in the expected state comes from the request.
  status.flush({ status: 'PENDING_SMS_APPROVAL' });
  expect(read(transfers.getTransferStatus)).toEqual({ status: 'PENDING_SMS_APPROVAL', paymentId: 'payment' });
});

// --- The customer's choices ------------------------------------------------------------------------------------------

const noDefault = { defaultPublicId: null, defaultShadowAccountPublicId: null };
const none = { defaultAccount: noDefault };
// Shows the order of preference: where the customer came from, then the bank's default, then the
// first account. In the first case 'id-3' wins although 'id-1' is the default. A public id can
// also belong to a shadow account: 'part-b' leads to account 2 with part b.
test.each([
  [
    'the account that the customer came from',
    'id-3',
    { defaultAccount: { ...noDefault, defaultPublicId: 'id-1' } },
    '3',
    undefined,
  ],
  ['the shadow account that the customer came from', 'part-b', none, '2', 'b'],
  ['the default account', undefined, { defaultAccount: { ...noDefault, defaultPublicId: 'id-3' } }, '3', undefined],
  [
    'the default shadow account',
    undefined,
    { defaultAccount: { defaultPublicId: 'id-2', defaultShadowAccountPublicId: 'part-b' } },
    '2',
    'b',
  ],
  ['the first account', undefined, none, '1', undefined],
])('pays from %s', (_which, fromPublicId, answer, accountNo, shadowAccountId) => {
  store.dispatch(transfers.loadSourceAccountsRequest({ transferDateType: 'date', fromPublicId }));
  // An account can pay even if its shadow accounts can't be read.
  const availableAccounts = [{ ...account('1'), shadowAccounts: [null] }, withParts, account('3')];
  // The rest of the answer holds the default account of the case, so the same three accounts serve
  // all five cases.
  gateway.expectOne(`${PATH}/sources`).flush({ availableAccounts, ...answer });
  expect(read(transfers.getSourceAccountKey)).toEqual({
    regNo: '0400',
    accountNo,
    ...(shadowAccountId && { shadowAccountId }),
  });
});

// The bank sends a bare list for recurring transfers, without a default, so it is worked out here
// from the first account. If that account has shadow accounts, the first of them is taken, hence
// 'part-a' for account 2. An empty list gives no default.
test.each([
  [[withParts], { defaultPublicId: 'id-2', defaultShadowAccountPublicId: 'part-a', hasDefault: true }],
  [[account('1')], { defaultPublicId: 'id-1', defaultShadowAccountPublicId: null, hasDefault: true }],
  [[], { defaultPublicId: null, defaultShadowAccountPublicId: null, hasDefault: false }],
])('a recurring transfer is paid from the first account', (accounts, defaultAccount) => {
  // The type 'interval' selects another endpoint than 'date' does, with an answer of another form.
  store.dispatch(transfers.loadSourceAccountsRequest({ transferDateType: 'interval' }));
  gateway.expectOne('cvx/micro/recurringpayments/transfer/sourceaccounts').flush(accounts);
  expect(read(transfers.getSourceAccountsCall).response?.defaultAccount).toEqual(defaultAccount);
});

/**
 * Brings a test to the point where both accounts are known. The source is account 2 with its first
 * part a, because there is no default. The accounts come before the destination, and for a
 * transfer the last step makes the effects request the default values, which the test then has to
 * answer or ignore.
 */
function choose(
  destination: transfers.SelectedDestination = {
    type: 'OWN_ACCOUNT',
    regNo: '2000',
    accountNo: '9',
    shadowAccountPublicId: 'part-z',
  },
) {
  store.dispatch(
    transfers.loadSourceAccountsResponse({
      sourceAccounts: { availableAccounts: [withParts], defaultAccount: noDefault },
    }),
  );
  store.dispatch(transfers.selectedDestination({ destination }));
}
/**
 * The limits are chosen to matter: 12 cuts the source text in the middle, and 20 is one less than
 * the length of the creditor reference used below.
 */
const defaultValues = {
  source: { message: 'Building society of the north', maxLength: 12 },
  destination: { message: 'Account 2', maxLength: 20 },
  nextValidTransferDate: day,
  recipientDate: day,
};
const option = (clearingTimeOptionCode: string) => ({
  clearingTimeOptionCode,
  fee: kroner(0),
  recipientDate: day,
});
/**
 * Returns the body that was sent, so a test can check the question as well as use the answer.
 */
function answerClearingTimes(...codes: string[]) {
  const request = post('clearingTimeOptions');
  request.flush({ clearingTimeOptions: codes.map(option), proposedTransferDate: day });
  return request.request.body as transfers.ClearingTimeOptionsRequest;
}

test("the request contains the customer's choices, and is undefined until the clearing time is known", () => {
  const facade = TestBed.inject(TransferRequestFacade);
  let transfer: transfers.TransferRequest | undefined;
  // Subscribes before anything is chosen, so `transfer` follows every change, also back to
  // undefined.
  facade.transferForValidation$.subscribe((next) => (transfer = next));

  choose();
  const request = post('defaultvalues');
  // The source is named by public ids, and the destination by its number. The request for the
  // clearing times below names both by number.
  expect(request.request.body).toEqual({
    source: { publicId: 'id-2', shadowAccountPublicId: 'part-a' },
    destination: { regNo: '2000', accountNo: '9', shadowAccountPublicId: 'part-z' },
  });
  request.flush(defaultValues);

  // Starts without a date. An amount alone must not cause a request, which is checked before the
  // date follows.
  const date$ = new BehaviorSubject<Date | undefined>(undefined);
  TestBed.inject(ClearingTimeOptionsUtil).requestClearingTimeOptions(date$);
  store.dispatch(transfers.setAmount({ amount: kroner(0.1) }));
  gateway.expectNone(`${PATH}/clearingTimeOptions`);
  date$.next(transfers.fromWireDate(day));
  // Amount and date are known now, but the clearing times are still on their way.
  expect(transfer).toBeUndefined();
  const source = { regNo: '0400', accountNo: '2', shadowAccountPublicId: 'part-a' };
  const destination = { regNo: '2000', accountNo: '9', shadowAccountPublicId: 'part-z' };
  // `epoch` counts seconds, not milliseconds: 1780272000 is 1 June 2026 at midnight UTC.
  expect(answerClearingTimes('STD', 'EXP')).toEqual({
    amount: kroner(0.1),
    source,
    destination,
    date: { epoch: 1780272000, utc: '2026-06-01T00:00:00Z' },
  });

  // Nothing was typed, so both texts are defaults. "To Building society of the north" is cut after
  // 12 characters, which leaves the space at the end, and "From Account 2" fits into 20. STD
  // applies as long as the express transfer isn't selected.
  const chosen = {
    sourceAccount: source,
    destinationAccount: destination,
    amount: kroner(0.1),
    date: day,
    sourceAccountText: 'To Building ',
    destinationAccountText: 'From Account 2',
    clearingTimeOptionCode: 'STD',
  };
  expect(transfer).toEqual(chosen);

  store.dispatch(transfers.setExpressTransferSelected({ isSelected: true }));
  store.dispatch(transfers.setSourceAccountMessage({ message: '“Rent”' }));
  store.dispatch(transfers.setDestinationAccountMessage({ message: 'RF18 5390 0754 7034 1234 5' }));
  // The curly quotation marks have become straight ones. The creditor reference has lost its
  // spaces but kept 21 characters, one more than the limit for an ordinary text.
  expect(transfer).toEqual({
    ...chosen,
    clearingTimeOptionCode: 'EXP',
    sourceAccountText: '"Rent"',
    destinationAccountText: 'RF1853900754703412345',
  });

  // The express transfer is no longer possible today, but a standard transfer is.
  TestBed.inject(ClearingTimeOptionsUtil).requestClearingTimeOptions(date$);
  // A new request drops the old options at once, so no transfer can be validated with a clearing
  // time that may be gone.
  expect(transfer).toBeUndefined();
  answerClearingTimes('STD');
  // The reducer has deselected the express transfer, because the new answer has no EXP. With the
  // selection still in place, no option would match.
  expect(transfer?.clearingTimeOptionCode).toBe('STD');
});

test.each([false, true])(
  'if the clearing times cannot be loaded, shows a message only if requested (%s)',
  (withToast) => {
    choose();
    store.dispatch(transfers.setAmount({ amount: kroner(1) }));
    // The date is there from the start, so the request goes out within this call.
    TestBed.inject(ClearingTimeOptionsUtil).requestClearingTimeOptions(of(today()), withToast);
    post('clearingTimeOptions').flush(null, { status: 500, statusText: 'Error' });
    expect(showGeneralToast).toHaveBeenCalledTimes(withToast ? 1 : 0);
  },
);

test('another account loads its own texts and date, and clears the previous clearing times', () => {
  choose();
  // Stays unanswered on purpose. Its texts would belong to part a, which is replaced in the next
  // step.
  const former = post('defaultvalues');
  // '400' without the leading zero still finds the account, as the public id of part b in the next
  // request shows.
  store.dispatch(
    transfers.setSourceAccount({ sourceAccountKey: { regNo: '400', accountNo: '2', shadowAccountId: 'b' } }),
  );
  expect(former.cancelled).toBe(true);
  const request = post('defaultvalues');
  expect(request.request.body.source.shadowAccountPublicId).toBe('part-b');
  request.flush(defaultValues);
  expect(read(transfers.getTransferDate)).toEqual(day);
  // The name and balance are those of the part, 40, and not the 100 of the account around it.
  expect(read(transfers.getShownSourceAccount)).toMatchObject({ name: 'Part b', balance: kroner(40) });

  const later = transfers.toWireDate(Date.UTC(2026, 6, 1));
  const latest = transfers.toWireDate(Date.UTC(2026, 7, 1));
  // Loads the default values again with another first possible date, and returns the transfer date
  // that results.
  const dateAfter = (nextValidTransferDate: transfers.WireDate) => {
    store.dispatch(transfers.defaultValuesRequest());
    post('defaultvalues').flush({ ...defaultValues, nextValidTransferDate });
    return read(transfers.getTransferDate);
  };
  // Without a choice by the customer, the date follows each answer, forwards and backwards.
  expect([latest, day, later].map(dateAfter)).toEqual([latest, day, later]);
  // Once the customer has confirmed a date, it is kept, even if it was the first possible one.
  store.dispatch(transfers.setTransferDate({ transferDate: later }));
  // 1 August is later than the chosen 1 July, so the transfer moves. When 1 June is possible
  // again, the date goes back to 1 July and not to 1 June.
  expect([latest, day].map(dateAfter)).toEqual([latest, later]);
  // The answer's recipient date belongs to 1 June, so it isn't taken over for 1 July.
  expect(read(transfers.getRecipientDate)).toBeUndefined();

  // A key without `shadowAccountId` means the account itself, not its first part.
  store.dispatch(transfers.setSourceAccount({ sourceAccountKey: { regNo: '0400', accountNo: '2' } }));
  expect(read(transfers.getShownSourceAccount)).toMatchObject({ name: 'Account 2', disposalAmount: kroner(150) });
});

test('the customer can retry after 10 seconds without texts and dates, and the first answer counts', () => {
  // Has to come before the first request, because its time limit would otherwise run on the real
  // clock.
  vi.useFakeTimers();
  const call = () => read(transfers.getDefaultValuesCall);
  // Lets the time limit pass, checks that the failure is shown, and retries. The late request
  // stays open, which the rest of the test depends on.
  const retryLater = () => {
    vi.advanceTimersByTime(10_000);
    expect(call().error).toBeDefined();
    store.dispatch(transfers.defaultValuesRequest());
    return post('defaultvalues');
  };
  choose();
  const first = post('defaultvalues');
  const second = retryLater();
  // The first request has already been reported as late. Its real error, arriving now, must not
  // end the loading state of the second.
  first.flush(null, { status: 504, statusText: 'Timeout' });
  expect(call()).toEqual({ isLoading: true });
  const third = retryLater();
  // The second request is late as well, and the third is running. Its answer still counts, and the
  // response action ends the third.
  second.flush(defaultValues);
  expect(call()).toMatchObject({ isLoading: false, response: defaultValues });
  expect(third.cancelled).toBe(true);
});

test.each([
  ['sources', transfers.loadSourceAccountsRequest, transfers.getSourceAccountsCall],
  ['destinations', transfers.loadDestinationAccountsRequest, transfers.getDestinationAccountsCall],
])('the customer can retry after 10 seconds without accounts, and the first answer counts (%s)', (path, load, call) => {
  // The same rules as for the default values, for both lists of accounts.
  vi.useFakeTimers();
  const request = () => {
    store.dispatch(load({ transferDateType: 'date' }));
    return gateway.expectOne(`${PATH}/${path}`);
  };
  const first = request();
  vi.advanceTimersByTime(10_000);
  expect(read<transfers.Call<unknown>>(call).error).toBeDefined();
  const second = request();
  const accounts = [account('1')];
  // The sources come inside an object, and the destinations as a bare list.
  first.flush(path === 'sources' ? { availableAccounts: accounts } : accounts);
  expect(read<transfers.Call<unknown>>(call)).toEqual({ isLoading: false, response: expect.anything() });
  expect(second.cancelled).toBe(true);

  // A recurring transfer has other accounts. The previous modal may close only after the next one has opened.
  const previous = request();
  store.dispatch(transfers.setOpen({ isOpen: true }));
  expect(previous.cancelled).toBe(true);
  const next = request();
  store.dispatch(transfers.setOpen({ isOpen: false }));
  expect(next.cancelled).toBe(false);
});

test("a bill doesn't load the default texts of a transfer", () => {
  // The source accounts are loaded here too, so it is the type of the destination that prevents
  // the request.
  choose({ type: 'PAY_BILL', payBill: { cardType: '71', creditorId: '1', paymentId: '2' } });
  gateway.expectNone(`${PATH}/defaultvalues`);
});

test('replaces an account that can only pay bills when the customer chooses a transfer', () => {
  choose({ type: 'PAY_BILL', payBill: { cardType: '71', creditorId: '1', paymentId: '2' } });
  // Account 99 isn't among the accounts for transfers, which contain just account 2. For a bill
  // the key is kept nevertheless.
  const sourceAccountKey = { regNo: '0400', accountNo: '99' };
  store.dispatch(transfers.setSourceAccount({ sourceAccountKey }));
  store.dispatch(transfers.selectedDestination({ destination: { type: 'PAY_BILL' } }));
  expect(read(transfers.getSourceAccountKey)).toEqual(sourceAccountKey);
  store.dispatch(
    transfers.selectedDestination({ destination: { type: 'OWN_ACCOUNT', regNo: '0400', accountNo: '2' } }),
  );
  // For a transfer, an account from the list takes its place, since one that isn't listed couldn't
  // be sent.
  expect(read(transfers.getSelectedSourceAccountListItem)).toBeDefined();
  // The replacement doesn't overwrite the customer's choice: back at the bill, account 99 is
  // selected again.
  store.dispatch(transfers.selectedDestination({ destination: { type: 'PAY_BILL' } }));
  expect(read(transfers.getSourceAccountKey)).toEqual(sourceAccountKey);
});

test('ignores the check of an account number that was changed meanwhile', () => {
  store.dispatch(transfers.validateAccountRequest({ regNo: '2000', accountNo: '1' }));
  const request = gateway.expectOne('cvx/micro/accounts/validate/');
  // This action has no `regNo`, so the effect switches to an empty stream and the running check is
  // cancelled.
  store.dispatch(transfers.validateAccountClear());
  expect(request.cancelled).toBe(true);
  expect(read(transfers.getValidateAccount)).toEqual({ isValidating: false });
});

test('saved recipients appear at once, and deleted ones disappear', async () => {
  const [first, second] = ['1', '2'].map((id) => ({ id, name: id, regNo: '2000', accountNo: id }));
  // The list has to be loaded first. Otherwise the reducer would leave it alone, and the saved
  // recipient wouldn't appear until the next load.
  store.dispatch(transfers.loadSavedRecipientsResponse({ savedRecipients: [first] }));
  store.dispatch(transfers.saveRecipientRequest({ recipient: second }));
  post('savedrecipients').flush(second);
  // The order ends in a promise, so the new entry isn't there yet when `flush` returns.
  await vi.waitFor(() => expect(read(transfers.getSavedRecipients)).toEqual([first, second]));
  store.dispatch(transfers.deleteSavedRecipientRequest({ savedRecipient: first }));
  gateway.expectOne(`${PATH}/savedrecipients/1`).flush('');
  // The reducer keeps the deleted entry with `isDeleted`, and the selector leaves it out. No
  // reload of the list is needed.
  await vi.waitFor(() => expect(read(transfers.getSavedRecipients)).toEqual([second]));
});

// The last column is an index into `ended`: 0 for success and 1 for failure. In the third case id
// 1 isn't in the list, but one entry has no id, so the list doesn't prove the deletion.
test.each([
  ['gone', ['2'], 0],
  ['still there', ['1', '2'], 1],
  ['in a list that cannot be read as a whole', ['2', undefined], 1],
])('a recipient is %s after the answer to its deletion was lost', async (_, ids, failures) => {
  const first = { id: '1', name: 'Bo', regNo: '2000', accountNo: '1' };
  store.dispatch(transfers.deleteSavedRecipientRequest({ savedRecipient: first }));
  // A network error without a status. It leaves open whether the bank has deleted the recipient,
  // so the list is requested.
  gateway.expectOne(`${PATH}/savedrecipients/1`).error(new ProgressEvent('error'));
  // `expectOne` throws as long as the request hasn't been sent, and `waitFor` tries again until it
  // succeeds.
  await vi.waitFor(() => gateway.expectOne(`${PATH}/savedrecipients`).flush(ids.map((id) => ({ ...first, id }))));
  const ended = [transfers.deleteSavedRecipientResponse.type, transfers.deleteSavedRecipientFailed.type] as const;
  await vi.waitFor(() => expect(dispatched.at(-1)!.type).toBe(ended[failures]));
});

// --- Opening the transfer modal --------------------------------------------------------------------------------------

const intervalTypes = 'cvx/micro/recurringpayments/transfer/intervaltypes';
/**
 * The parameters of each start so far. The number of entries shows how often a transfer was
 * started.
 */
const started = () =>
  dispatched
    .filter(({ type }) => type === transfers.startTransfer.type)
    .map((action) => (action as ReturnType<typeof transfers.startTransfer>).transferAndPayBillParameters);

test('a double press opens one modal, and after a failure the next press works', async () => {
  const start = () => store.dispatch(transfers.startTransfer({ transferAndPayBillParameters: {} }));
  // Just the first attempt fails. Later calls return undefined, which counts as opened.
  openTransferModal.mockRejectedValueOnce(new Error('No connection'));
  // The second press comes while the first is still being handled, so it is ignored. The final
  // count of two, for three presses, confirms this.
  start();
  start();
  await vi.waitFor(() => expect(openTransferModal).toHaveBeenCalledOnce());
  // Wait for the failure to be handled before pressing again, or the third press would be ignored
  // like the second.
  await vi.waitFor(() => expect(handleError).toHaveBeenCalledOnce());
  start();
  await vi.waitFor(() => expect(openTransferModal).toHaveBeenCalledTimes(2));
});

test('a change of a recurring payment reloads all of them', () => {
  // The overview has its own action for loading, and it must be the last one dispatched.
  store.dispatch(transfers.recurringPaymentsChanged());
  expect(dispatched.at(-1)).toEqual(overviewLoadRecurringPayments());
});

test("a recurring transfer starts with the first interval, and keeps the caller's other parameters", () => {
  const stringOverrides = { title: 'Savings' };
  // The caller passes 'date', but a recurring transfer needs 'interval', so this one parameter is
  // replaced while the title is kept.
  store.dispatch(
    transfers.createRecurringTransfer({ transferAndPayBillParameters: { stringOverrides, transferDateType: 'date' } }),
  );
  gateway.expectOne(intervalTypes).flush({ intervalTypes: [{ id: 'MONTHLY' }], disabledDates: [] });
  // The first interval type is selected in advance. It offers no options here, so the selected
  // option is undefined.
  expect(started()).toEqual([
    {
      stringOverrides,
      transferDateType: 'interval',
      transferIntervalModel: {
        transferIntervalTypes: [{ id: 'MONTHLY' }],
        selectedTransferIntervalType: { id: 'MONTHLY' },
        selectedTransferIntervalOption: undefined,
        disabledDates: [],
      },
    },
  ]);
});

test('a recurring transfer opens only if the intervals can be loaded', () => {
  // Tries three times: with an error, with an empty list and with one interval. An empty list
  // counts like a failure, since there would be nothing to select. The third attempt also shows
  // that the error hasn't ended the effect.
  const create = () => store.dispatch(transfers.createRecurringTransfer({ transferAndPayBillParameters: {} }));
  create();
  gateway.expectOne(intervalTypes).flush(null, { status: 500, statusText: 'Error' });
  create();
  gateway.expectOne(intervalTypes).flush({ intervalTypes: [], disabledDates: [] });
  expect(started()).toEqual([]);
  create();
  gateway.expectOne(intervalTypes).flush({ intervalTypes: [{ id: 'MONTHLY' }], disabledDates: [] });
  expect(started()).toHaveLength(1);
});

// --- Requests and records --------------------------------------------------------------------------------------------

test('encodes values in an address', () => {
  // The services return cold observables, so nothing is sent without `subscribe`.
  TestBed.inject(BankLookupService).bankLookup('7100').subscribe();
  gateway.expectOne(`${PATH}/bank/7100`);
  TestBed.inject(SavedRecipientsService).deleteSavedRecipient('a/b').subscribe();
  // Without the encoding, the slash in 'a/b' would split the id into two parts of the path.
  gateway.expectOne(`${PATH}/savedrecipients/a%2Fb`);
});

// The last two columns are the title keys after a confirmation and after a status call. A
// `messageEnum` has its own title in both. A plain `message` gets the general title, and just
// after a confirmation. Without either there are no details, nor for a status other than ERROR.
test.each([
  [{ status: 'ERROR', messageEnum: 'LIMIT', explainPageLink: 'https://a.dk' }, 'LIMIT.title', 'LIMIT.title'],
  [{ status: 'ERROR', message: 'x' }, 'transfer.error.error-title', undefined],
  [{ status: 'ERROR' }, undefined, undefined],
  [{ status: 'PENDING', messageEnum: 'LIMIT' }, undefined, undefined],
] as const)('finds the error texts for %o', (response, afterConfirm, afterStatus) => {
  const service = TestBed.inject(TransferErrorStatusDetailsService);
  // Cuts off the common beginning of the keys, so the table above stays readable.
  const keys = [
    service.mapTransferConfirmResponseToErrorStatusDetails(response),
    service.mapTransferStatusCallResponseToErrorStatusDetails(response),
  ].map((details) => details?.title.key?.replace('transfer-and-pay-bill.errors.', ''));
  expect(keys).toEqual([afterConfirm, afterStatus]);
});

// The expected values are short forms: '2ab' is account 2 with the parts a and b. A part can still
// pay to its sibling, hence '2b'. If the only part pays, its account disappears too, hence no '3c'
// in the last case.
test.each<[string, transfers.SourceAccountKey, string[]]>([
  ['an account', { regNo: '400', accountNo: '1' }, ['2ab', '3c']],
  ['a shadow account', { regNo: '0400', accountNo: '2', shadowAccountId: 'a' }, ['1', '2b', '3c']],
  ['the only shadow account', { regNo: '0400', accountNo: '3', shadowAccountId: 'c' }, ['1', '2ab']],
])("%s can't pay itself", (_, payer, expected) => {
  const accounts = [account('1'), withParts, account('3', { shadowAccounts: [part('c')] })];
  const payees = withoutPayer(accounts, payer).map(({ id, shadowAccounts = [] }) =>
    [id.accountNo, ...shadowAccounts.map((each) => each.id.id)].join(''),
  );
  expect(payees).toEqual(expected);

  const { shadowAccountId } = payer;
  // Chooses the payer as the destination first. When the same account is then set as the source,
  // the destination has to be dropped.
  store.dispatch(
    transfers.selectedDestination({ destination: { regNo: '0400', accountNo: payer.accountNo, shadowAccountId } }),
  );
  store.dispatch(transfers.setSourceAccount({ sourceAccountKey: payer }));
  expect(read(transfers.getSelectedDestination)).toBeUndefined();
});

test('ignores leading zeros for the account that pays, but not for the destination', () => {
  const accounts = [account('0012', { disposalAmount: { amount: 150 } }), withParts];
  const key = { regNo: '400', accountNo: '12' };
  // '400' and '12' match '0400' and '0012' here, while the same key selects nothing in the
  // destinations below.
  const [source, other] = mapSourceAccountsToPickerAccounts(accounts, key);
  expect([source.selected, other.selected]).toEqual([true, false]);
  // The balance and the amount at the customer's disposal are kept apart, 100 and 150.
  expect(source.balance).toMatchObject({ balanceAccount: 100, availableBalance: 150 });
  const mapper = TestBed.inject(DestinationAccountPickerMapper);
  expect(mapper.mapDestinationAccountsToAccountPickerAccounts(accounts, key)[0].selected).toBeUndefined();
  const chosenPart = { regNo: '0400', accountNo: '2', shadowAccountId: 'b' };
  for (const picker of [
    mapSourceAccountsToPickerAccounts(accounts, chosenPart),
    mapper.mapDestinationAccountsToAccountPickerAccounts(accounts, chosenPart),
  ]) {
    // Just the chosen part is marked, not the account that contains it.
    expect(picker[1].selected).toBeFalsy();
    expect(picker[1].shadowAccounts?.map(({ selected }) => selected)).toEqual([false, true]);
  }
});

// --- Mock mode -------------------------------------------------------------------------------------------------------

const bank = new MockDataEntityFinderService(() => null);
/**
 * Asks the mock bank without HTTP: builds the information about a request from the path, and
 * returns the body of the answer, or undefined if nothing matches. The query is taken from the
 * path, so callers have to encode its values themselves.
 */
function ask<T>(method: 'GET' | 'POST', path: string, body?: unknown, data = transferMockData): T {
  const url = `https://bank/cvx/micro/${path}`;
  const query = new Map([...new URL(url).searchParams].map(([name, value]) => [name, [value]]));
  const info = { url, method: method.toLowerCase(), query, req: { url, body } };
  return new MockDataService(bank, data).getMockedRequest(method, info)?.body as T;
}

/**
 * Worked out once when the tests are loaded, so it isn't affected by the fake clocks in later
 * tests.
 */
const now = transfers.toWireDate(today());
// Each expected entry is a code and its fee. The fee for EXP goes from 2 to 10 at exactly 50,000,
// so the first two cases lie on both sides of that limit. One day later, 86,400 seconds, there is
// no EXP.
test.each([
  ['another bank, today', '2000', 49_999.99, now, ['STD 0', 'EXP 2']],
  ['a large amount', '2000', 50_000, now, ['STD 0', 'EXP 10']],
  ['tomorrow', '2000', 10, { ...now, epoch: now.epoch + 86_400 }, ['STD 0']],
  ['within the bank', '05099', 10, now, [' 0']],
])('clearing times in mock mode: %s', (_case, regNo, amount, date, expected) => {
  const request = { amount: kroner(amount), date, destination: { regNo } };
  const { clearingTimeOptions } = ask<transfers.ClearingTimeOptions>('POST', 'transfer2/clearingTimeOptions', request);
  expect(clearingTimeOptions.map((each) => `${each.clearingTimeOptionCode} ${each.fee?.amount}`)).toEqual(expected);
});

test('the mock bank is closed on two holidays and the weekend after them', () => {
  // Three days after the second holiday, because the weekend follows it directly.
  const monday = new Date(mockBankHolidays[1].getTime() + 3 * 86_400_000);
  expect(nextBankingDay(mockBankHolidays[0])).toEqual(monday);
});

test('the mock bank moves a payment from yesterday, and makes monthly payments in short months, too', () => {
  const yesterday = transfers.toWireDate(today().getTime() - 86_400_000);
  const order = ask<transfers.TransferValidationResponse>('POST', 'transfer2/validate', {
    amount: kroner(1),
    date: yesterday,
  });
  // The exact day isn't checked, because it depends on the day on which the tests run: it may be
  // today or the next banking day.
  expect(order.newDate?.epoch).toBeGreaterThanOrEqual(now.epoch);
  // Each date is counted from 31 January, not from the payment before it. Otherwise the 28th of
  // February would carry over, and March would get the 28th instead of the 31st.
  const days = [0, 1, 2].map((months) => inMonths(months, new Date('2027-01-31'), 'MONTHLY_SPECIFIC_DATE'));
  expect(days.map((each) => each.toISOString().slice(5, 10))).toEqual(['01-31', '02-28', '03-31']);
});

test('in mock mode a transfer changes both accounts, and only once', () => {
  // The Wednesday of the current week, so that the weekend doesn't move the payment. On a Friday,
  // day 5, this goes back two days, and on a Sunday, day 0, forward three.
  const wednesday = today().getTime() + (3 - today().getUTCDay()) * 86_400_000;
  // Just the date is faked, so timers still run. The time is one second after the start of the
  // day.
  vi.useFakeTimers({ toFake: ['Date'], now: wednesday + 1000 });
  const sources = () => ask<transfers.SourceAccounts>('GET', 'transfer2/sources').availableAccounts;
  // Rounded to whole hundredths, since amounts such as 0.1 have no exact binary form and the
  // differences below have to be exact.
  const balances = () => sources().map(({ balance }) => Math.round(balance.amount * 100));
  const before = balances();
  // The first and the fourth account. The two between them must keep their balances.
  const [from, , , to] = sources();
  const order = ask<transfers.TransferValidationResponse>('POST', 'transfer2/validate', {
    sourceAccount: transfers.toSourceReference(from),
    destinationAccount: transfers.toSourceReference(to),
    amount: kroner(0.1),
    date: transfers.toWireDate(wednesday),
    sourceAccountText: 'To savings',
  });
  expect(order).toMatchObject({ hasError: false, signRequired: false });
  // The same order is confirmed twice, and the second one must change nothing.
  ask('POST', 'transfer2/confirm', { asString: order.asString });
  ask('POST', 'transfer2/confirm', { asString: order.asString });
  // The differences are in hundredths, so -10 stands for 0.1 kroner. A second execution would give
  // -20 and 20.
  expect(
    balances()
      .map((each, index) => each - before[index])
      .slice(0, 4),
  ).toEqual([-10, 0, 0, 10]);

  const list = `transactions/booked?publicid=${encodeURIComponent(from.id.publicId)}&page=0`;
  // Uses the mock data of the accounts, not of the transfers, so the transfer has to be visible
  // across both.
  const [last, former] = ask<{ transactions: TransactionEntity[] }>('GET', list, null, microMockData).transactions;
  expect(last).toMatchObject({ text: 'To savings', amount: kroner(-0.1), balance: sources()[0].balance });
  // `from` was read before the transfer, so the entry below the new one has to show the old
  // balance.
  expect(former.balance).toEqual(from.balance);
});

test("the bank's day changes at midnight in Denmark", () => {
  // One minute past midnight in Denmark, where the clock is one hour ahead of UTC in winter. In
  // UTC it is still 31 December.
  vi.useFakeTimers({ now: Date.parse('2026-12-31T23:01Z'), toFake: ['Date'] });
  // The Danish day is expressed as midnight UTC, which lets days be compared and counted without a
  // time zone.
  expect(today()).toEqual(new Date('2027-01-01T00:00Z'));
  vi.useRealTimers();
});
