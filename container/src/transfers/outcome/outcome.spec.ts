/*
 * Tests the approval of a held payment by SMS code and the view that shows how a payment ended.
 * The store, the reducer and the effects are real, while HTTP, overlays, phone calls and links are
 * replaced by fakes. A test opens a component with its inputs, takes the pending request from the
 * gateway, answers it by hand and then lets the view settle. No request is answered by itself, so
 * the order of these steps decides what the component knows at each point.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { HttpTestingController } from '@angular/common/http/testing';
import type { Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { ApiAcquisitionService, I18N_CONFIGURATION_TOKEN, LinkingService, LinkType } from '@tx-q7700/corvelle-sdk';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, kitHarness, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { of } from 'rxjs';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { TransactionDetailsActions } from '../../accounts';
import { ContactService } from '../../core';
import { ENVIRONMENT } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import {
  addPayBillSavedRecipientFailed,
  addPayBillSavedRecipientRequest,
  selectPayBillCreditorName,
} from '../bill/contract';
import { getRecurringOverview, type RecurringPaymentsOverview } from '../recurring/contract';
import { outcome } from './background';
import {
  ApprovalStatus,
  initialSuspiciousPaymentState,
  SuspiciousPaymentActions,
  selectSuspiciousPaymentApprovalStatus,
} from './contract';
import { SmsCodeNotReceivedComponent } from './sms-code-not-received.component';
import { SmsVerificationComponent } from './sms-verification.component';
import texts from './texts/da.json';
import { TransferStatusComponent } from './transfer-status.component';

const PATH = 'cvx/micro/suspicious-payment';
/**
 * This is the form in which the bank expects the account: as numbers. Tests that start from '0400'
 * and '0001' or '1' have to arrive at this same request.
 */
const detailsRequest = { id: { type: 'PAYMENT_ID', value: 'order' }, accountId: { regNo: 400, accountNo: 1 } };
const items = [{ key: 'Amount', values: ['100'] }];
const accountsTold = vi.fn();
const openLink = vi.fn();
const openPhone = vi.fn();

let gateway: HttpTestingController;
let overlays: FakeOverlays;
let store: Store;
let dispatched: Action[];

beforeEach(() => {
  // The selector is a module constant, so a result set by one test would still be there in the
  // next one.
  getRecurringOverview.setResult(undefined);
  // Empties the recorded calls of the three shared functions above, which are created once and
  // used by each test.
  vi.clearAllMocks();
  dispatched = [];
  const suspiciousPayment = {
    infoUrl: 'https://bank.example/held',
    bankPhoneNumber: { countryCode: '+45', number: '85124000' },
  };
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideModal(),
      provideTranslateService(),
      provideStore({
        // Keeps its state and only notes what passes by, so that tests also see the actions that
        // effects dispatch. The store's own start-up action lands here too, so the list isn't
        // empty when a test begins.
        record: (state = null, action: Action) => {
          dispatched.push(action);
          return state;
        },
      }),
      provideEffects(),
      ...outcome.providers!,
      {
        provide: ApiAcquisitionService,
        useValue: { getApi: async () => ({ emitAccountsChangedEvent: accountsTold }) },
      },
      { provide: ContactService, useValue: { phoneNumber: '70102030', openPhone } },
      { provide: ENVIRONMENT, useValue: { bank: { name: 'Mirenta', resources: { suspiciousPayment } } } },
      { provide: I18N_CONFIGURATION_TOKEN, useValue: of({ presentationCurrency: 'DKK', locale: 'da' }) },
      { provide: LinkingService, useValue: { open: openLink } },
    ],
  });
  // These come after the configuration, because the first inject creates the injector and no
  // provider can be added after that.
  gateway = TestBed.inject(HttpTestingController);
  overlays = TestBed.inject(FakeOverlays);
  store = TestBed.inject(Store);
});

/**
 * Sets the inputs before it waits, so the first settled view is already built with them.
 */
async function open<T>(component: Type<T>, inputs: Record<string, unknown>) {
  const fixture = TestBed.createComponent(component);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  return { fixture, page: kitHarness(fixture) };
}
/**
 * The timer fires only after the promise callbacks that are already queued, which gives effects
 * started by a flush or an action their turn before the view is awaited.
 */
const settle = async (fixture: ComponentFixture<unknown>) => {
  await new Promise((resolve) => setTimeout(resolve));
  await fixture.whenStable();
};
const has = ({ nativeElement }: ComponentFixture<unknown>, selector: string) =>
  (nativeElement as HTMLElement).querySelector(selector) !== null;
const textOf = ({ nativeElement }: ComponentFixture<unknown>) => (nativeElement as HTMLElement).textContent;
const read = <T>(selector: (state: object) => T): T => store.selectSignal(selector)();

// --- Approval by SMS -------------------------------------------------------------------------------------------------

const stamps = (count: number) => ({ lastUpdatePayment: `payment-${count}`, lastUpdateSuspPayment: `case-${count}` });
/**
 * expectOne fails unless exactly one such request is open, and takes it off the list. The same
 * call can therefore be expected again later in a test.
 */
const post = (call: string) => gateway.expectOne({ method: 'POST', url: `${PATH}/${call}` });

/**
 * Brings the dialog to the point where a code can be typed. The form must be absent until the
 * details have arrived, and those bring the stamps with number 1. The returned approve types a
 * code, clicks the button and hands back the open request, so the test decides on the answer.
 */
async function openVerification() {
  const opened = await open(SmsVerificationComponent, { detailsRequest, items, bankPhoneNumber: '85124000' });
  const details = post('details');
  expect(details.request.body).toEqual(detailsRequest);
  expect(has(opened.fixture, 'form')).toBe(false);
  details.flush({ mobileNumber: '20102030', orderId: 'order', ...stamps(1) });
  await opened.fixture.whenStable();
  const approve = async (code: string) => {
    await opened.page.type('sms-code', code);
    await opened.page.click('verify');
    return post('approve');
  };
  return { ...opened, approve };
}

test("keeps the leading zero of a code, and sends the bank's latest stamps", async () => {
  const { fixture, page, approve } = await openVerification();
  // The letter is dropped and the rest is cut to four digits, so '12x345' is sent as '1234'.
  const wrong = await approve('12x345');
  expect(wrong.request.body).toEqual({ orderId: 'order', code: '1234', ...stamps(1) });
  wrong.flush({ approvalStatus: 'WRONG_CODE', ...stamps(2) });
  await settle(fixture);
  expect(textOf(fixture)).toContain('suspicious-payment.sms-verification.wrong-code');

  store.dispatch(SuspiciousPaymentActions.resendSms());
  const resent = post('resend-sms');
  expect(resent.request.body).toEqual({ orderId: 'order', ...stamps(2) });
  // A new SMS renews only the case stamp. The payment stamp stays at 2, which is why the last
  // request of this test combines payment-2 with case-3.
  resent.flush({ lastUpdateSuspPayment: 'case-3' });
  await settle(fixture);
  expect(textOf(fixture)).not.toContain('suspicious-payment.sms-verification.wrong-code');

  // A late answer about the previous payment is ignored.
  store.dispatch(SuspiciousPaymentActions.resendSms());
  const late = post('resend-sms');
  store.dispatch(SuspiciousPaymentActions.completed());
  expect(late.cancelled).toBe(true);
  // Puts the details back by an action, without a request. The last field has to follow the spread
  // in order to replace case-2 with case-3.
  const payload = { mobileNumber: '20102030', orderId: 'order', ...stamps(2), lastUpdateSuspPayment: 'case-3' };
  store.dispatch(SuspiciousPaymentActions.loadSuspiciousPaymentDetailsSuccess({ payload }));
  await settle(fixture);

  const right = await approve('0412');
  expect(right.request.body).toEqual({
    orderId: 'order',
    code: '0412',
    lastUpdatePayment: 'payment-2',
    lastUpdateSuspPayment: 'case-3',
  });
  right.flush({ approvalStatus: 'OK', ...stamps(4) });
  await settle(fixture);
  await page.click('show-summary');
  expect(textOf(fixture)).toContain('transfer.summary.header-transfer-success');
  // Waits because getApi is asynchronous, so the event is sent some time after the answer. Exactly
  // two events are expected over the whole test.
  await vi.waitFor(() => expect(accountsTold.mock.calls).toEqual([[{ type: 'TRANSFER' }], [{ type: 'TRANSFER' }]]));
});

// Eight plain digits are grouped in pairs, a number with other characters is shown as it came, and
// without a number a general wording takes its place.
test.each([
  ['20102030', '20 10 20 30'],
  ['+45 20-102030', '+45 20-102030'],
  [undefined, 'din telefon'],
])('names the phone that gets the code: %s as "%s"', async (mobileNumber, shown) => {
  const translate = TestBed.inject(TranslateService);
  // Loads the real Danish texts, because the number is shown inside a translated sentence. Tests
  // without them see bare translation keys.
  translate.setTranslation('da', texts);
  translate.use('da');
  const held = { endStatus: 'PENDING_SMS_APPROVAL', suspiciousPaymentPhoneNumber: mobileNumber };
  const { fixture: payment } = await open(TransferStatusComponent, held);
  const { fixture: code } = await open(SmsVerificationComponent, { detailsRequest });
  post('details').flush({ mobileNumber, orderId: 'order', ...stamps(1) });
  const { fixture: noCode } = await open(SmsCodeNotReceivedComponent, {});
  // This dialog was opened before its details were answered, so it has to settle once more before
  // its text is read.
  await code.whenStable();
  for (const each of [payment, code, noCode]) expect(textOf(each)).toContain(shown);
});

test('Enter sends only a complete code, because each attempt counts', async () => {
  const { fixture, page } = await openVerification();
  // Submits the form directly, as the Enter key does, and so goes round the verify button.
  const enter = () =>
    (fixture.nativeElement as HTMLElement)
      .querySelector('form')!
      .dispatchEvent(new Event('submit', { cancelable: true }));
  // Does nothing in place of scrolling, so the test doesn't depend on a DOM that can scroll.
  page.get('sms-code').scrollIntoView = () => {};
  await page.type('sms-code', '041');
  enter();
  gateway.expectNone(`${PATH}/approve`);
  // Typing continues after the first three digits, so the field now holds '0412' and the same key
  // press sends it.
  await page.type('sms-code', '2');
  enter();
  expect(post('approve').request.body).toMatchObject({ code: '0412' });
});

test("the customer can't try again after the last wrong code", async () => {
  const { fixture, approve } = await openVerification();
  // One attempt is enough here, because the dialog goes by the status in the answer and doesn't
  // count the tries itself.
  (await approve('1234')).flush({ approvalStatus: 'WRONG_CODE_STOP', ...stamps(2) });
  await settle(fixture);
  expect(has(fixture, 'tmq-sms-code-rejected')).toBe(true);
  expect(has(fixture, '[data-testid=verify]')).toBe(false);
});

// A 200 is also among the unclear cases, since its body has no approvalStatus. Only the 400 is a
// certain refusal, and only then may the customer start again.
test.each([
  [500, false],
  [409, false],
  [200, false],
  [400, true],
])(
  'after %i it is unknown whether the code was accepted, unless the bank has refused it: %s',
  async (status, isRefused) => {
    const { fixture, approve } = await openVerification();
    // Forgets what was recorded while the dialog opened, so the count below covers the failed
    // approval alone.
    accountsTold.mockClear();
    (await approve('0412')).flush({ messageId: 'tmq.error.fatal' }, { status, statusText: 'down' });
    await settle(fixture);
    await vi.waitFor(() => expect(accountsTold).toHaveBeenCalledOnce());
    expect(textOf(fixture).includes('suspicious-payment.sms-verification.unknown-title')).toBe(!isRefused);
    const retry = (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('tmq-error-display button');
    expect(!!retry).toBe(isRefused);
    // In the unclear cases there is no button, so nothing is clicked and no request for details
    // may appear. After a refusal the click has to load them again once.
    retry?.click();
    expect(gateway.match(`${PATH}/details`)).toHaveLength(isRefused ? 1 : 0);
  },
);

test.each([undefined, '85124000'])(
  'a customer without a code can order a new one or call the bank: %s',
  async (number) => {
    // Fills the store by an action, so the component has a payment to order a new code for without
    // asking the bank first.
    store.dispatch(
      SuspiciousPaymentActions.loadSuspiciousPaymentDetailsSuccess({
        payload: { mobileNumber: '20102030', orderId: 'order', ...stamps(1) },
      }),
    );
    const { fixture, page } = await open(SmsCodeNotReceivedComponent, { bankPhoneNumber: number });
    expect(has(fixture, '#callBankButton')).toBe(!!number);
    if (number) await page.click('callBankButton');
    // The country code comes from the environment in beforeEach and the rest from the input.
    // Without a number no link may be opened at all.
    expect(openLink.mock.calls).toEqual(number ? [['+45 85124000', LinkType.Phonenumber]] : []);
    await page.click('sendCodeButton');
    post('resend-sms');
  },
);

// Only a publicId is given, so the account's numbers must be found among the sources and
// destinations before the details can be requested.
test('looks up the numbers of the account that pays, and does so again after a failure', async () => {
  const { fixture } = await open(SmsVerificationComponent, {
    detailsRequest: { id: detailsRequest.id, publicId: 'one' },
  });
  const closed = { status: 503, statusText: 'Closed' };
  const sources = () => gateway.expectOne('cvx/micro/transfer2/sources');
  const destinations = () => gateway.expectOne('cvx/micro/transfer2/destinations');
  sources().flush(null, closed);
  destinations().flush(null, closed);
  await settle(fixture);
  // The clock has to be replaced before the click, so that the waiting time which the click starts
  // can be skipped instead of sat out.
  vi.useFakeTimers();
  (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('tmq-error-display button')!.click();
  sources(); // this time it doesn't answer
  vi.advanceTimersByTime(10_000);
  // settle waits for a setTimeout of its own and would never finish while the clock is still fake.
  vi.useRealTimers();
  // The answer has leading zeros, but the request must carry 400 and 1. The destinations have to
  // be enough, as the sources stay silent.
  const id = { regNo: '0400', accountNo: '0001', publicId: 'one' };
  destinations().flush([{ id, name: 'Salary', balance: kroner(900) }]);
  await settle(fixture);
  expect(post('details').request.body).toEqual(detailsRequest);
});

test("a payment can be approved from its transaction's details, which are then reloaded", async () => {
  store.dispatch(TransactionDetailsActions.showSmsVerification());
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
  const payload = { approvalStatus: ApprovalStatus.Ok, ...stamps(1) };
  // The approval has to be in the store before the dialog closes. Closing then triggers the
  // reload, which is expected as the last action.
  store.dispatch(SuspiciousPaymentActions.approveSuspiciousPaymentWithSmsSuccess({ payload }));
  await overlays.closeTopmost();
  await vi.waitFor(() =>
    expect(dispatched.at(-1)).toEqual(TransactionDetailsActions.initializeInternal({ transactionId: '' })),
  );
  // The status must be back at its initial value, or the next payment would open with the outcome
  // of this one.
  expect(read(selectSuspiciousPaymentApprovalStatus)).toBe(initialSuspiciousPaymentState.approvalStatus);
});

// --- The outcome of a payment ----------------------------------------------------------------------------------------

const bill = { type: 'PAY_BILL', payBill: { cardType: '71', creditorId: '12345678', paymentId: '1' }, name: 'Power' };
/**
 * Has the card type and creditor number of bill above, so it stands for a bill whose recipient is
 * already saved.
 */
const saved = { id: 'power', name: 'Power', cardType: '71', creditorId: '12345678' };

// Only a bill offers saving and direct debit. The third row changes two things at once: the
// recipient is already saved and new agreements aren't allowed, so both buttons go.
test.each([
  [{ type: 'OWN_ACCOUNT' }, [], true, ['show-receipt', 'finish']],
  [bill, [], true, ['show-receipt', 'save-recipient', 'create-direct-debit', 'finish']],
  [bill, [saved], false, ['show-receipt', 'finish']],
])(
  'after a successful payment, shows the buttons that fit it: %o',
  async (selectedDestination, payBillSavedRecipients, mayCreate, ids) => {
    getRecurringOverview.setResult({ createPaymentServiceAllowed: mayCreate } as RecurringPaymentsOverview);
    const inputs = { endStatus: 'COMPLETED', receipt: items, selectedDestination, payBillSavedRecipients };
    const { fixture } = await open(TransferStatusComponent, inputs);
    const buttons = (fixture.nativeElement as HTMLElement).querySelectorAll('button');
    // Compares the whole list, so an extra button or another order fails as well.
    expect([...buttons].map(({ dataset }) => dataset['testid'])).toEqual(ids);
  },
);

// The first of the entered name, the creditor's name and the creditor number that isn't blank is
// used, trimmed: ' ' gives way to 'POWER A/S ', which is saved as 'POWER A/S'.
test.each([
  ['Power', undefined, 'Power'],
  [' ', 'POWER A/S ', 'POWER A/S'],
  [undefined, '', '12345678'],
])('saves a recipient once, and offers it again only after a failure (%s, %s)', async (name, creditor, savedName) => {
  selectPayBillCreditorName.setResult(creditor);
  // Runs even when the test fails; otherwise the creditor name set here would carry over to later
  // tests.
  onTestFinished(() => selectPayBillCreditorName.clearResult());
  const inputs = { endStatus: 'COMPLETED', receipt: items, selectedDestination: { ...bill, name } };
  const { fixture, page } = await open(TransferStatusComponent, inputs);
  await page.click('save-recipient');
  // Leaves out the id, since the request describes a recipient that is yet to be created.
  const { id: _, ...recipient } = saved;
  expect(dispatched).toContainEqual(addPayBillSavedRecipientRequest({ payload: { ...recipient, name: savedName } }));
  // The button goes as soon as the request is dispatched, with no answer yet, so a second click
  // can't save the recipient twice.
  expect(has(fixture, '[data-testid=save-recipient]')).toBe(false);
  store.dispatch(addPayBillSavedRecipientFailed({ error: 'down' }));
  await fixture.whenStable();
  expect(has(fixture, '[data-testid=save-recipient]')).toBe(true);
});

test('shows an unknown outcome as unknown, with the details of the payment', async () => {
  const { fixture, page } = await open(TransferStatusComponent, { endStatus: 'PENDING', receipt: items });
  expect(textOf(fixture)).toContain('transfer.summary.transfer-pending-detailed-text');
  expect(has(fixture, 'tmq-key-value-list')).toBe(true);
  await page.click('pending-call');
  expect(openPhone).toHaveBeenCalledOnce();
  await page.click('pending-ok');
  // The fake records that the component has closed its own dialog, which is all that the last
  // button should do.
  expect((TestBed.inject(ModalRef) as FakeModalRef).isClosed).toBe(true);
});

test('a refused payment uses the texts of its own type of transfer', async () => {
  const stringOverrides = { errorHeading: 'Not created', errorSubheading: 'Try again' };
  const { fixture } = await open(TransferStatusComponent, { endStatus: 'ERROR', stringOverrides });
  expect(textOf(fixture)).toContain('Not created');
  expect(textOf(fixture)).toContain('Try again');
});

test('a payment that the bank checks itself has a button to call the bank', async () => {
  const inputs = { endStatus: 'PENDING_BANK_APPROVAL', receipt: items, bankPhoneNumber: '85124000' };
  const { fixture, page } = await open(TransferStatusComponent, inputs);
  await page.click('callBankButton');
  await page.click('readMoreButton');
  expect(openLink.mock.calls).toEqual([['+45 85124000', LinkType.Phonenumber], ['https://bank.example/held']]);
  // The input changes on a view that is already shown, so the button has to follow the number and
  // not just its first value.
  fixture.componentRef.setInput('bankPhoneNumber', '');
  await fixture.whenStable();
  expect(has(fixture, '#callBankButton')).toBe(false);
});

test.each([
  [ApprovalStatus.Ok, '[data-testid=show-receipt]'],
  [ApprovalStatus.Unknown, '[data-testid=pending-ok]'],
  [ApprovalStatus.WrongCodeStop, 'tmq-sms-code-rejected'],
  [ApprovalStatus.WrongCode, '#approveWithSms'],
])('after the approval (%s) the payment shows %s', async (approvalStatus, shown) => {
  const { fixture, page } = await open(TransferStatusComponent, {
    endStatus: 'PENDING_SMS_APPROVAL',
    receipt: items,
    suspiciousPaymentId: 'order',
    selectedSourceAccount: { regNo: '0400', accountNo: '1' },
  });
  // Two clicks at the same moment must lead to a single dialog, which the length check below
  // confirms.
  await Promise.all([page.click('approveWithSms'), page.click('approveWithSms')]);
  await vi.waitFor(() => expect(overlays.modals).not.toHaveLength(0));
  expect(overlays.modals).toHaveLength(1);
  // The view builds the request from its own inputs: the payment id becomes id.value, and '0400'
  // and '1' become 400 and 1.
  expect(overlays.modals[0]!.config.componentProps).toMatchObject({ detailsRequest, items });
  const payload = { approvalStatus, ...stamps(1) };
  // The result comes first and the closing second. The view must show the outcome even though
  // completed has been dispatched by then.
  store.dispatch(SuspiciousPaymentActions.approveSuspiciousPaymentWithSmsSuccess({ payload }));
  await overlays.closeTopmost();
  await vi.waitFor(() => expect(dispatched.at(-1)).toEqual(SuspiciousPaymentActions.completed()));
  await vi.waitFor(() => expect(has(fixture, shown)).toBe(true));
  // After a wrong code the button stays, so the customer can open the dialog again; the other
  // three results end the approval.
  expect(has(fixture, '#approveWithSms')).toBe(approvalStatus === ApprovalStatus.WrongCode);
});
