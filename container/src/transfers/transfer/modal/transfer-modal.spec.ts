/*
 * Runs the payment wizard through single transfers, bills and recurring transfers, while the tests
 * play both the customer and the bank. beforeEach resets the shared variables and configures the
 * providers; openWizard then creates the component and answers the request for accounts. The other
 * helpers follow the order in which the wizard asks: default values, clearing times, validation,
 * then confirmation or signing, and the status. That order matters, because answer fails unless
 * exactly one matching request is open. Results are read from the status component, the recorded
 * overlays and the dispatched actions.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { HttpTestingController } from '@angular/common/http/testing';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter, Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import {
  FeatureTogglingService,
  I18N_CONFIGURATION_TOKEN,
  OpsTogglingService,
  TelemetryService,
} from '@tx-q7700/corvelle-sdk';
import { SIGN_FAILED } from '@tx-q7700/corvelle-sdk/host-apis';
import { ModalRef } from '@tx-q7700/kit';
import { FakeModalRef, FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { of, Subject } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { TRANSFER_PERMISSION_CHECK } from '../../../consents/contract';
import { ContactService, DeviceDetailsService, GeneralErrorHandlerService } from '../../../core';
import { ENVIRONMENT, type KeyValueListItem, PRESENTATION_CURRENCY } from '../../../core/contract';
import { provideGatewayTesting } from '../../../core/testing';
import { REFRESH_TOKEN, SignActions } from '../../../session/contract';
import { bill } from '../../bill/background';
import { loadPayBillAccountsResponse, loadPayBillDefaultValuesResponse } from '../../bill/contract';
import billTexts from '../../bill/texts/en.json';
import { TransferStatusComponent } from '../../outcome/transfer-status.component';
import { providePaymentApis } from '../../testing';
import { recurring } from '../../recurring/background';
import { transfer } from '../background';
import * as transfers from '../contract';
import transferTexts from '../texts/en.json';
import { TransferComponent } from './transfer.component';
import { ConfirmationPayBillComponent } from '../../bill/confirmation/confirmation-pay-bill.component';
import { FormattedDateService } from './formatted-date.service';
import { SelectPayBillDateComponent } from '../../bill/confirmation/select-pay-bill-date.component';
import texts from './texts/en.json';
import { TransferAndPayBillModalService } from './transfer-and-pay-bill-modal.service';
import { TransferAndPaybillComponent } from './transfer-and-paybill.component';
import { TransferSummaryService } from './transfer-summary.service';

/**
 * A text with just a date is parsed as midnight UTC, so these values don't depend on the machine's
 * time zone.
 */
const day = (text: string) => transfers.toWireDate(Date.parse(text));
const monday = day('2026-06-01');
const tuesday = day('2026-06-02');
/** Money is sent from a shadow account to a shadow account. */
const account = {
  id: { regNo: '0400', accountNo: '1', publicId: 'one' },
  name: 'Salary',
  balance: kroner(900),
  shadowAccounts: [
    { id: { id: 'a', publicId: 'part-a' }, name: 'Food', balance: { amount: 60 } },
    { id: { id: 'b', publicId: 'part-b' }, name: 'Rent', balance: { amount: 840 } },
  ],
};
const destination = {
  type: 'OWN_ACCOUNT',
  name: 'Savings',
  regNo: '0400',
  accountNo: '2',
  shadowAccountPublicId: 'part-z',
} as const;
/**
 * Names the second shadow account, so that a wizard which simply takes the first one is noticed.
 */
const defaultAccount = { defaultPublicId: 'one', defaultShadowAccountPublicId: 'part-b' };
const transferAccounts = {
  sourceAccount: { regNo: '0400', accountNo: '1', shadowAccountPublicId: 'part-b' },
  destinationAccount: { regNo: '0400', accountNo: '2', shadowAccountPublicId: 'part-z' },
};
/**
 * Arrives on Tuesday, a day later than the recipientDate in the default values of chooseRecipient.
 * So a test can tell which of the two dates is shown.
 */
const standard = { clearingTimeOptionCode: 'STD', fee: kroner(0), recipientDate: tuesday };
const express = { clearingTimeOptionCode: 'EXP', fee: kroner(10), recipientDate: monday };
/**
 * An answer without objections, which leads to the summary. Tests override single fields to take
 * another path: with signRequired the wizard goes on to signing and opens no summary.
 */
const valid = {
  hasError: false,
  isBlocking: false,
  signRequired: false,
  dateChanged: false,
  asString: 'order',
  orderId: '7',
  lastUpdate: 'now',
};

let gateway: HttpTestingController;
let overlays: FakeOverlays;
let store: Store;
let dispatched: Action[];
/**
 * Read when ModalRef is first injected, so openWizard has to set it before it creates the
 * component.
 */
let componentProps: transfers.TransferAndPayBillParameters;
let wizard: ComponentFixture<TransferAndPaybillComponent>;
const telemetry = { trackUserAction: vi.fn(), trackMessage: vi.fn(), trackError: vi.fn() };
const generalErrors = { showGeneralAlert: vi.fn(), showGeneralToast: vi.fn() };
const accountsTold = vi.fn();
const isPermitted = vi.fn((_address: string) => of(true));
const checkWithModal = vi.fn((_check: object) => of({ blocking: false }));

beforeEach(() => {
  // Clears the recorded calls but keeps the implementations, so the permission and the toggle
  // check still give their default answers.
  vi.clearAllMocks();
  componentProps = {};
  dispatched = [];
  const held = { infoUrl: 'https://bank.example/held', bankPhoneNumber: { countryCode: '+45', number: '70102030' } };
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideRouter([{ path: '**', children: [] }]),
      provideTranslateService(),
      provideStore({
        // A reducer receives the actions of the whole store, so this one can record them; its own
        // state stays as it is. It reads the variable on each call and therefore fills the new
        // array of the current test.
        record: (state = null, action: Action) => {
          dispatched.push(action);
          return state;
        },
      }),
      provideEffects(),
      { provide: FeatureTogglingService, useValue: { isFeatureEnabled: () => of(true) } },
      { provide: OpsTogglingService, useValue: { checkWithModal } },
      { provide: ModalRef, useFactory: () => new FakeModalRef(componentProps) },
      { provide: TelemetryService, useValue: telemetry },
      { provide: TRANSFER_PERMISSION_CHECK, useValue: { createRedirectingTransferPermissionCheck: isPermitted } },
      providePaymentApis(accountsTold),
      { provide: ContactService, useValue: { phoneNumber: '70101010' } },
      { provide: GeneralErrorHandlerService, useValue: generalErrors },
      { provide: REFRESH_TOKEN, useValue: { refreshTokenBeforeCall: () => of('OK') } },
      { provide: DeviceDetailsService, useValue: { getPlatform: () => 'ios' } },
      {
        provide: ENVIRONMENT,
        useValue: { bank: { resources: { suspiciousPayment: held } } },
      },
      { provide: I18N_CONFIGURATION_TOKEN, useValue: of({ locale: 'en', presentationCurrency: 'DKK' }) },
      { provide: PRESENTATION_CURRENCY, useValue: 'DKK' },
      ...transfer.providers!,
      ...bill.providers!,
      ...recurring.providers!,
    ],
  });
  const translate = TestBed.inject(TranslateService);
  // The real English texts are loaded, so that the tests can compare what the customer reads. If a
  // key occurs in several files, the last one wins.
  translate.setTranslation('en', { ...texts, ...transferTexts, ...billTexts });
  translate.use('en');
  gateway = TestBed.inject(HttpTestingController);
  overlays = TestBed.inject(FakeOverlays);
  store = TestBed.inject(Store);
});

// --- The modal and the bank's answers --------------------------------------------------------------------------------

async function openWizard(parameters: transfers.TransferAndPayBillParameters = {}): Promise<void> {
  componentProps = parameters;
  wizard = TestBed.createComponent(TransferAndPaybillComponent);
  wizard.detectChanges();
  // The two kinds of transfer ask different addresses. The single one gets a default account with
  // the list, the recurring one gets the bare list.
  const isSingle = parameters.transferDateType !== 'interval';
  const accounts = [account];
  answer(
    isSingle ? 'transfer2/sources' : 'recurringpayments/transfer/sourceaccounts',
    isSingle ? { availableAccounts: accounts, defaultAccount } : accounts,
  );
  await wizard.whenStable();
}
/** Answers the open request to this address, and returns the body that was sent. */
function answer(path: string, body: object | null | 'lost' | 'refused'): unknown {
  // expectOne throws for two requests as well as for none, so each use of this helper also checks
  // that a double press has sent just one. It takes the request off the open list.
  const request = gateway.expectOne(({ url }) => url === `cvx/micro/${path}`);
  // With 'lost' the connection breaks, and the sender can't know whether the bank has the request.
  // With 'refused' the bank has answered, with status 400. Creating a recurring transfer must end
  // differently for the two. A body of null is a successful but empty answer.
  if (body === 'lost') request.error(new ProgressEvent('error'));
  else if (body === 'refused') request.flush(null, { status: 400, statusText: 'Refused' });
  else request.flush(body);
  return request.request.body;
}
/**
 * match takes the requests it finds off the open list, so after a true result the same request
 * can't be answered any more.
 */
const isAsked = (path: string) => gateway.match(({ url }) => url === `cvx/micro/${path}`).length > 0;
const settle = async () => {
  // A timer runs after the promise callbacks that are already waiting, so the wizard can get to
  // its next request or overlay before the test goes on.
  await new Promise((resolve) => setTimeout(resolve));
  await wizard.whenStable();
};
/**
 * The result is null if there is no such element, although the type doesn't say so. Tests use this
 * to check that a step is gone.
 */
const find = <T>(type: new (...values: never[]) => T) => wizard.debugElement.query(By.directive(type as never));

async function chooseTransfer(amount = 100): Promise<void> {
  await typeAmount(amount);
  await chooseRecipient();
  // Answers the request for the recipient's date. A recurring transfer doesn't send it.
  const arrival = gateway.match(({ url }) => url.endsWith('/clearingTimeOptions'));
  arrival.forEach((request) => request.flush({ clearingTimeOptions: [standard] }));
  await settle();
}
async function chooseRecipient(accountNo: string = destination.accountNo): Promise<void> {
  // The recipient is put in the store directly, without going through a page. The wizard reacts by
  // requesting the default values that are answered next.
  store.dispatch(transfers.selectedDestination({ destination: { ...destination, accountNo } }));
  answer('transfer2/defaultvalues', {
    source: { message: 'Savings', maxLength: 20 },
    destination: { message: 'Salary', maxLength: 20 },
    nextValidTransferDate: monday,
    recipientDate: monday,
  });
  await settle();
}
async function typeAmount(amount: number): Promise<void> {
  const field = wizard.nativeElement.querySelector('tmq-select-amount input') as HTMLInputElement;
  // An amount of 100 is sent as the keys 1, 0 and 0; the value of the field isn't set directly.
  for (const key of `${amount}`) field.dispatchEvent(new KeyboardEvent('keydown', { key }));
  await wizard.whenStable();
}
/** Presses the button twice, like an impatient customer. */
const confirmTwice = () => {
  // Both events are sent before anything is awaited, so the second one meets a confirmation that
  // is still running.
  const transfer = find(TransferComponent);
  transfer.triggerEventHandler('confirmClicked');
  transfer.triggerEventHandler('confirmClicked');
  return settle();
};
/**
 * Needed after confirmTwice too, because the wizard asks for the clearing times again when the
 * customer confirms a single transfer.
 */
const giveOptions = (...clearingTimeOptions: object[]) => {
  answer('transfer2/clearingTimeOptions', { clearingTimeOptions, proposedTransferDate: monday });
  return settle();
};
/**
 * Gives undefined as long as there is no status component, so a test can also check that a payment
 * has not ended.
 */
const endStatus = () => (find(TransferStatusComponent)?.componentInstance as TransferStatusComponent)?.endStatus();
/**
 * Makes one string of a row: the key From with the values Rent and 0400 1 becomes "From: Rent,
 * 0400 1". Runs of white space, non-breaking spaces included, become one plain space, so the
 * expected texts can be typed normally.
 */
const rowsOf = (items?: readonly KeyValueListItem[] | null) =>
  items?.map(({ key, values }) => `${key}: ${values.join(', ')}`.replace(/\s+/g, ' '));
const status = () => find(TransferStatusComponent).componentInstance as TransferStatusComponent;
/**
 * Calls the guard that the wizard has set on ModalRef. The result is true if the modal may close
 * at once, or else the texts of a question to the customer.
 */
const answerToClosing = () => TestBed.inject(ModalRef).canDismiss!();
const receipt = () => rowsOf(status().receipt());
const isEditable = () => (find(TransferComponent).componentInstance as TransferComponent).editable();

async function sign(outcome: 'completed' | 'canceled' | 'failed' | 'unknown', signId = 'sign'): Promise<void> {
  // Waits until the wizard has asked for a signature; an outcome dispatched earlier would have no
  // request to belong to.
  await vi.waitFor(() => expect(dispatched.some(({ type }) => type === SignActions.create.type)).toBe(true));
  // Both kinds of error have the same id and code, and only the message tells them apart. With the
  // SIGN_FAILED prefix the tests expect PENDING, without it ERROR.
  const error = { signId, errorCode: 3, errorMessage: outcome === 'unknown' ? `${SIGN_FAILED}: 500` : 'No' };
  store.dispatch(
    outcome === 'completed'
      ? SignActions.completed({ payload: { signId } as never })
      : outcome === 'canceled'
        ? SignActions.canceled({ payload: { signId } as never })
        : SignActions.error({ payload: error as never }),
  );
  await settle();
}

// --- The single transfer ---------------------------------------------------------------------------------------------

test('shows a summary to confirm, sends the transfer once and shows the receipt', async () => {
  await openWizard();
  // An untouched form closes without a question. Once it is filled in the customer is asked, and
  // after the transfer has ended the modal closes freely again.
  expect(await answerToClosing()).toBe(true);
  // The default shadow account is shown with its own 840, not with the 900 of the whole account.
  expect(wizard.nativeElement.querySelector('#button-select-source-account').textContent).toMatch(/Rent.*840\.00/);
  await chooseTransfer(100);
  expect(await answerToClosing()).toMatchObject({ title: 'Close without sending money?', cancelBtn: 'Stay here' });
  // The date for the chosen clearing time, as on the receipt.
  expect(wizard.nativeElement.querySelector('[data-testid=recipient-date]').textContent).toMatch(/02.06.2026/);
  await confirmTwice();
  expect(isEditable()).toBe(false);
  // The first answer had a fee of 0, so the 7.00 in the summary proves that the options of this
  // second answer are used.
  await giveOptions({ ...standard, fee: kroner(7) });
  const sent = answer('transfer2/validate', valid);
  expect(sent).toMatchObject({
    ...transferAccounts,
    amount: kroner(100),
    date: monday,
    clearingTimeOptionCode: 'STD',
  });
  await settle();
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
  const { summary } = overlays.modals[0]!.config.componentProps as { summary: KeyValueListItem[] };
  expect(rowsOf(summary)).toEqual([
    'Amount: 100.00 kr.',
    'Fee: 7.00 kr.',
    'From: Rent, 0400 1',
    'Text on your statement: To Savings',
    'Transfer date: 01.06.2026',
    'To: Savings, 0400 2',
    'Message to recipient: From Salary',
    'Arrives: 02.06.2026',
    'Type: Standard transfer',
  ]);
  // Closing with true means that the customer agrees. The next test closes the summary without a
  // value.
  await overlays.modals[0]!.ref.close(true);
  await settle();
  // Without a signature, the order is confirmed by returning the asString value from the
  // validation.
  expect(answer('transfer2/confirm', { status: 'COMPLETED' })).toEqual({ asString: 'order' });
  await settle();
  expect(endStatus()).toBe('COMPLETED');
  expect(await answerToClosing()).toBe(true);
  // This is the orderId of the validation, as no paymentId occurs on this path.
  expect(status().suspiciousPaymentId()).toBe('7');
  // The receipt repeats the summary row by row, so the customer sees the values that were agreed
  // to.
  expect(receipt()).toEqual(rowsOf(summary));
  expect(find(TransferComponent)).toBeNull();
  expect(accountsTold.mock.calls).toEqual([[{ type: 'TRANSFER' }]]);
});

test('after the summary is closed, the transfer can be changed and confirmed again', async () => {
  await openWizard();
  await chooseTransfer();
  await confirmTwice();
  await giveOptions(standard);
  answer('transfer2/validate', valid);
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
  // Closing without a value is no consent: nothing may be sent, and the form has to be unlocked.
  await overlays.modals[0]!.ref.close();
  await settle();
  expect(isAsked('transfer2/confirm')).toBe(false);
  expect(isEditable()).toBe(true);
});

test('the customer can sign a transfer despite a warning of the bank', async () => {
  await openWizard();
  await chooseTransfer();
  await confirmTwice();
  await giveOptions(standard);
  // hasError without isBlocking is a warning. The alert then has a cancel button, and answering it
  // with true leads on to signing.
  answer('transfer2/validate', { ...valid, signRequired: true, hasError: true, messageEnum: 'OVERDRAFT' });
  await settle();
  expect(overlays.alerts[0]!.config).toMatchObject({
    message: 'The transfer will overdraw the account.',
    cancelBtn: 'Cancel',
  });
  overlays.alerts[0]!.answer(true);
  await settle();
  // The order carries orderId and lastUpdate from the validation, which tie it to what the bank
  // has checked.
  const order = answer('transfer2/prepare', { signId: 'sign', paymentId: 'payment' });
  expect(order).toMatchObject({ orderId: '7', lastUpdate: 'now', amount: kroner(100) });
  await sign('completed');
  // The customer has signed, so the order may have been carried out although its status can't be
  // read. Showing a failure here could lead to a second payment.
  answer('transfer2/status', 'lost');
  await settle();
  expect(endStatus()).toBe('PENDING');
});

test("a transfer that the bank blocks can't be continued, and an unknown reason has a general text", async () => {
  await openWizard();
  await chooseTransfer();
  await confirmTwice();
  await giveOptions(standard);
  // There is no text for this reason, so the general one is expected.
  answer('transfer2/validate', { ...valid, hasError: true, isBlocking: true, messageEnum: 'BRAND_NEW' });
  await settle();
  const { config, answer: press } = overlays.alerts[0]!;
  // With no cancel button the customer can only acknowledge the alert. Its answer is true as well,
  // and the wizard must not take that as consent to go on.
  expect(config.cancelBtn).toBeUndefined();
  expect([config.title, config.message]).toEqual([
    'The payment can’t be made',
    expect.stringMatching(/^The bank can’t/),
  ]);
  press(true);
  await settle();
  expect(overlays.modals).toHaveLength(0);
  expect(isEditable()).toBe(true);
});

test('tells the customer if the bank has moved the date, and sends the new one', async () => {
  await openWizard();
  await chooseTransfer();
  await confirmTwice();
  await giveOptions(standard);
  answer('transfer2/validate', { ...valid, signRequired: true, dateChanged: true, newDate: tuesday });
  await settle();
  expect(overlays.toasts[0]!.message).toMatch(/moved the date/);
  // The clearing times depend on the date, so they are requested a second time for the new one.
  // The order isn't prepared before this is answered.
  await giveOptions(standard);
  // Nothing has been signed yet, so a lost answer leads back to the form and not to a pending
  // transfer.
  expect(answer('transfer2/prepare', 'lost')).toMatchObject({ date: tuesday });
  await settle();
  expect(isEditable()).toBe(true);
});

test.each([
  [10, []],
  [25, [expect.stringContaining('changed to 25.00')]],
])('if the fee was 10 and is now %i, the customer sees the messages %j', async (fee, toasts) => {
  await openWizard();
  await chooseTransfer();
  store.dispatch(transfers.setExpressTransferSelected({ isSelected: true }));
  await typeAmount(5);
  // answer throws while the request isn't there, and waitFor repeats the call until it succeeds.
  // This gives the customer the express fee of 10 that the later one is compared with.
  await vi.waitFor(() => giveOptions(standard, express));
  await typeAmount(5);
  await confirmTwice();
  // The changed amount and the confirmation may both have left a request, so giveOptions, which
  // accepts just one, can't be used. The last request is answered: a fee of 25 differs from the 10
  // shown before and gives a message, a fee of 10 gives none.
  const requests = gateway.match(({ url }) => url.endsWith('/clearingTimeOptions'));
  requests.at(-1)!.flush({ clearingTimeOptions: [standard, { ...express, fee: kroner(fee) }] });
  await settle();
  answer('transfer2/validate', { ...valid, signRequired: true });
  await settle();
  expect(overlays.toasts.map(({ message }) => message)).toEqual(toasts);
});

// A row holds the outcome of signing, the answer about the status, the end and the text of the
// alert. For an ERROR the text of a known messageEnum comes first, then the bank's own message,
// then the general text. An empty or refused answer ends as PENDING, since the order has been
// signed.
test.each([
  ['completed', { status: 'COMPLETED' }, 'COMPLETED'],
  ['completed', { status: 'ERROR', messageEnum: 'INSUFFICIENT_FUNDS', message: 'E 12' }, 'ERROR', /not enough/],
  ['completed', { status: 'ERROR', messageEnum: 'NEW', message: 'Closed today.' }, 'ERROR', /^Closed today/],
  ['completed', { status: 'ERROR', messageEnum: 'NEW', message: '' }, 'ERROR', /^The bank can’t/],
  ['completed', null, 'PENDING'],
  ['completed', 'refused', 'PENDING'],
  ['unknown', undefined, 'PENDING'],
  ['failed', undefined, 'ERROR'],
  ['canceled', undefined, undefined],
] as const)(
  'a transfer whose signing is %s, with the answer %j, ends as %s',
  async (outcome, status, end, reason?: RegExp) => {
    await openWizard();
    await chooseTransfer();
    await confirmTwice();
    await giveOptions(standard);
    answer('transfer2/validate', { ...valid, signRequired: true });
    await settle();
    answer('transfer2/prepare', { signId: 'sign', paymentId: 'payment' });
    await sign(outcome);
    // null is an answer of its own in this table, so only undefined means that there is no request
    // to answer.
    if (status !== undefined) answer('transfer2/status', status);
    await settle();
    expect(endStatus()).toBe(end);
    // The accounts are reported for PENDING and ERROR too, but not after a cancelled signing,
    // which ends nothing.
    expect(accountsTold).toHaveBeenCalledTimes(end ? 1 : 0);
    expect(overlays.alerts.map(({ config }) => config.message)).toEqual(reason ? [expect.stringMatching(reason)] : []);
  },
);

// Three attempts fail in turn: at the clearing times, at the validation, and because the express
// option is missing. Each later attempt can start only if the one before it has unlocked the form.
test('sends nothing if the clearing times or the chosen express transfer are missing, and the customer can retry', async () => {
  await openWizard();
  await chooseTransfer();
  await confirmTwice();
  answer('transfer2/clearingTimeOptions', 'lost');
  await settle();
  expect(isEditable()).toBe(true);

  await confirmTwice();
  await giveOptions(standard, express);
  answer('transfer2/validate', 'lost');
  await settle();
  store.dispatch(transfers.setExpressTransferSelected({ isSelected: true }));
  await confirmTwice();
  await giveOptions(standard);
  expect(overlays.toasts.at(-1)!.message).toMatch(/^Instant transfer is no longer possible/);
  expect(isAsked('transfer2/validate')).toBe(false);
  expect(isEditable()).toBe(true);
});

test("shows the fee of an express transfer to another account, and a message if it isn't possible", async () => {
  await openWizard();
  await chooseTransfer();
  store.dispatch(transfers.setExpressTransferSelected({ isSelected: true }));
  // chooseRecipient leaves the request for clearing times open, so there is no date to show until
  // giveOptions answers it.
  await chooseRecipient('3');
  expect(wizard.nativeElement.querySelector('[data-testid=recipient-date]')).toBeNull();
  await giveOptions(standard, express);
  const shown = wizard.nativeElement.querySelector('[data-testid=express-transfer]') as HTMLElement;
  expect(shown.textContent).toMatch(/Instant transfer, fee 10\.00/);
  // The express choice was made for the previous recipient. The options for this one lack it, so
  // the customer has to be told.
  await chooseRecipient('4');
  await giveOptions(standard);
  expect(overlays.toasts.at(-1)!.message).toMatch(/^Instant transfer is no longer possible/);
});

test('asks nothing more after the customer has left', async () => {
  await openWizard();
  await chooseTransfer();
  await confirmTwice();
  await TestBed.inject(Router).navigateByUrl('/elsewhere');
  // The request is still open after the customer has left. Its answer must not carry the
  // confirmation on to the validation or to a summary.
  answer('transfer2/clearingTimeOptions', { clearingTimeOptions: [standard], proposedTransferDate: monday });
  await new Promise((resolve) => setTimeout(resolve));
  expect(isAsked('transfer2/validate')).toBe(false);
  expect(overlays.modals).toHaveLength(0);
});

test('requests no clearing times for a recipient that was chosen in a modal that is closed', async () => {
  await openWizard();
  await chooseRecipient();
  // The store belongs to TestBed and outlives the component. A recipient left in it would make the
  // next wizard request clearing times as soon as an amount is typed.
  wizard.destroy();
  await openWizard();
  await typeAmount(100);
  expect(isAsked('transfer2/clearingTimeOptions')).toBe(false);
});

test("a new payment doesn't get the outcome of one that the customer has left", async () => {
  await openWizard();
  await chooseTransfer();
  await confirmTwice();
  await giveOptions(standard);
  answer('transfer2/validate', valid);
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
  await overlays.modals[0]!.ref.close(true);
  await settle();
  // Taken off the open list but not answered yet, so that the answer can arrive while the next
  // payment is running.
  const first = gateway.expectOne(({ url }) => url === 'cvx/micro/transfer2/confirm');
  await TestBed.inject(Router).navigateByUrl('/elsewhere');
  wizard.destroy();

  await openWizard();
  await chooseTransfer();
  await confirmTwice();
  // This late answer belongs to the first order. If the new wizard took it, the customer would see
  // a receipt for a transfer that hasn't been sent.
  first.flush({ status: 'COMPLETED' });
  await settle();
  expect(endStatus()).toBeUndefined();
  await giveOptions(standard);
  // Succeeds only if the second payment has reached its own validation undisturbed.
  answer('transfer2/validate', valid);
});

test('loads the source accounts again after a failure', async () => {
  // openWizard can't be used here, because it answers the request for accounts with success.
  wizard = TestBed.createComponent(TransferAndPaybillComponent);
  wizard.detectChanges();
  answer('transfer2/sources', 'lost');
  await settle();
  (wizard.nativeElement.querySelector('[data-testid=try-again]') as HTMLElement).click();
  // An empty list is no failure: instead of the form and the button to try again, the customer
  // gets the phone number from ContactService.
  answer('transfer2/sources', { availableAccounts: [], defaultAccount: {} });
  await settle();
  expect(wizard.nativeElement.textContent).toContain('70 10 10 10');
  expect(wizard.nativeElement.querySelector('tmq-select-amount')).toBeNull();
});

// --- The bill --------------------------------------------------------------------------------------------------------

const billParts = ['a', 'b'].map((id) => ({ id, name: `Part ${id}`, balance: 40 }));
/**
 * The parts have the ids a and b, like the inner id of the shadow accounts above and unlike their
 * publicId. So the wizard has to translate the default part-b to part b. The balance of 40,
 * against 840 there, shows which list is used.
 */
const billAccount = {
  regNo: '0400',
  accountNo: '1',
  name: 'Salary',
  currency: 'DKK',
  balance: { balanceAccount: 900, availableBalance: 700 },
  showAmountAtDisposal: true,
  shadowAccounts: billParts,
};
/**
 * Two forms of a date occur here: currentDate is a wire date, while nextValidPayBillDate is a
 * plain number, 1000 times its epoch.
 */
const billDefaults = {
  remittanceInformationMaxLength: 140,
  messageValidationRegex: '',
  currentDate: monday,
  nextValidPayBillDate: monday.epoch * 1000,
  bankHolidays: [],
};

async function chooseBill(
  cardType = '71',
  payer = billAccount,
  shownPayer: string | RegExp = 'Salary - Part b',
): Promise<void> {
  await openWizard();
  await typeAmount(250);
  // The accounts and default values are put in the store as if they had been loaded, so there are
  // no requests to answer for them. They are in place before the bill is selected.
  store.dispatch(loadPayBillAccountsResponse({ payload: [payer] }));
  store.dispatch(loadPayBillDefaultValuesResponse({ payload: billDefaults }));
  // A slip of type 73 has no payment ID and is sent with a message instead.
  const payBill = { cardType, creditorId: '12345678', paymentId: cardType === '73' ? '' : '000000000000018' };
  store.dispatch(transfers.selectedDestination({ destination: { type: 'PAY_BILL', payBill } }));
  // The message is set for both types, so the tests can check that it is left out for type 71. Its
  // curly quotes appear as straight ones on the receipt.
  store.dispatch(transfers.setMessageToRecipient({ message: 'Customer “7”' }));
  await settle();
  const confirmation = find(ConfirmationPayBillComponent).nativeElement as HTMLElement;
  expect(confirmation.querySelector('#button-select-source-account')!.textContent).toMatch(shownPayer);
}
async function payBill(...bill: Parameters<typeof chooseBill>): Promise<void> {
  await chooseBill(...bill);
  const button = wizard.nativeElement.querySelector('[data-testid=button-transfer-continue]') as HTMLElement;
  // Two clicks with nothing awaited between them, so answer fails if the second one sends another
  // validation.
  button.click();
  button.click();
  await settle();
}
const validBill = { hasError: false, isBlocking: false, orderId: '7', lastUpdate: 'now', creditorName: 'Power Ltd' };

test.each([
  ['71', '71 000000000000018 12345678', 'Payment ID: 000000000000018', 'Creditor number: 12345678'],
  ['73', '73 12345678', 'Creditor number: 12345678', 'Message to recipient: Customer "7"'],
])(
  'pays a bill of type %s once, on the date that the bank returns, and shows the receipt',
  async (type, text, ...rows) => {
    await payBill(type);
    const request = answer('paybill/validate', { ...validBill, fee: kroner(3), newDate: tuesday }) as object;
    // The text joins card type, payment ID and creditor number. Type 73 has no payment ID, and
    // there must be no double space in its place.
    expect(request).toMatchObject({ sourceAccountText: text });
    expect('remittanceInformation' in request).toBe(type === '73');
    await settle();
    // The date is the newDate from the validation, not the Monday from the default values.
    expect(answer('paybill/prepare', { signId: 'sign', paymentId: 'payment' })).toMatchObject({
      date: tuesday,
      amount: kroner(250),
      orderId: '7',
    });
    await sign('completed');
    // Here the amount is the plain number 250, while the order above contains kroner(250).
    expect(answer('paybill/status', { status: 'COMPLETED' })).toMatchObject({
      paymentId: 'payment',
      amount: 250,
      date: tuesday,
    });
    await settle();
    expect(endStatus()).toBe('COMPLETED');
    expect(status().happened()).toContain('Power Ltd, on 2 June 2026');
    expect(receipt()).toEqual([
      'Amount: 250.00 kr.',
      'Fee: 3.00 kr.',
      'From: Salary - Part b, 0400 1',
      `Text on your statement: ${text}`,
      'Payment date: 02.06.2026',
      'To: Power Ltd',
      `Slip type: ${type}`,
      ...rows,
    ]);
    expect(
      status()
        .receipt()!
        .flatMap(({ key, isLoud }) => (isLoud ? [key] : [])),
    ).toEqual(['Amount', 'To']);
  },
);

// The answers in this table have no status field, so messageEnum decides: null means COMPLETED,
// and a reason means ERROR. A refused answer after signing leaves the outcome open, as for a
// transfer.
test.each([
  ['completed', 'refused', 'PENDING'],
  ['completed', { messageEnum: null }, 'COMPLETED'],
  ['completed', { messageEnum: 'INSUFFICIENT_FUNDS' }, 'ERROR'],
  ['unknown', undefined, 'PENDING'],
  ['failed', undefined, 'ERROR'],
  ['canceled', undefined, undefined],
] as const)('a bill whose signing is %s, with the answer %j, ends as %s', async (outcome, status, end) => {
  await payBill();
  answer('paybill/validate', validBill);
  await settle();
  answer('paybill/prepare', { signId: 'sign', paymentId: 'payment' });
  await sign(outcome);
  if (status) answer('paybill/status', status);
  await settle();
  expect(endStatus()).toBe(end);
  // After a cancelled signing the customer has to get back a form that isn't locked.
  if (!end)
    expect((find(ConfirmationPayBillComponent).componentInstance as ConfirmationPayBillComponent).editable()).toBe(
      true,
    );
  expect(overlays.alerts.map(({ config }) => config.title)).toEqual(
    end === 'ERROR' && status ? ['Insufficient funds'] : [],
  );
});

// The default names part b. If the bill's account has no such part, the whole account is shown
// with both of its balances, and the requests contain no shadowAccountId.
test.each([
  ['the part that is chosen', billParts, /Salary - Part b.*40\.00/s, { shadowAccountId: 'b' }],
  ['the account, which has no such part for bills', [], /Salary.*900\.00.*700\.00/s, {}],
])('pays a bill from the account that is shown: %s', async (_what, shadowAccounts, shown, part) => {
  await payBill('71', { ...billAccount, shadowAccounts }, shown);
  const sourceAccount = { regNo: '0400', accountNo: '1', ...part };
  const validation = answer('paybill/validate', validBill) as { sourceAccount: object };
  expect(validation.sourceAccount).toEqual(sourceAccount);
  await settle();
  // The order has to name the same account as the validation, or the bank would have checked
  // another one than is paid from.
  const order = answer('paybill/prepare', { signId: 'sign', paymentId: 'payment' }) as { sourceAccount: object };
  expect(order.sourceAccount).toEqual(sourceAccount);
});

test('a bill can be paid on bank days, starting with the first possible one', async () => {
  await chooseBill();
  const nextValidPayBillDate = tuesday.epoch * 1000;
  const bankHolidays = [day('2026-06-03')];
  // Replaces the default values from chooseBill: the first possible day is now Tuesday 2 June, and
  // Wednesday 3 June is a holiday.
  store.dispatch(
    loadPayBillDefaultValuesResponse({ payload: { ...billDefaults, nextValidPayBillDate, bankHolidays } }),
  );
  await settle();
  (wizard.nativeElement.querySelector('#button-select-date') as HTMLElement).click();
  // The opened modal is recorded but not rendered, so the calendar is created here with the inputs
  // that the wizard has passed to it.
  const calendar = TestBed.createComponent(SelectPayBillDateComponent);
  for (const [name, value] of Object.entries(overlays.modals[0]!.config.componentProps as object))
    calendar.componentRef.setInput(name, value);
  await calendar.whenStable();
  const days = [...(calendar.nativeElement as HTMLElement).querySelectorAll<HTMLButtonElement>('[data-day]:enabled')];
  // Monday lies before the first possible day and Wednesday is the holiday, which leaves 2, 4 and
  // 5 June as the first enabled days.
  expect(days.slice(0, 3).map(({ dataset }) => dataset['day'])).toEqual(['2026-06-02', '2026-06-04', '2026-06-05']);
});

// --- The recurring transfer ------------------------------------------------------------------------------------------

const start = transfers.toWireDateMilli(Date.parse('2026-07-01'));
/**
 * The date of this option is the startDate that the validation request has to contain.
 */
const firstDay = { id: 'FIRST_BANK_DAY_IN_MONTH', intervalOptions: [{ id: 'JULY', initialTransferDate: start }] };
const intervalTypes = { intervalTypes: [firstDay], disabledDates: [] };

const path = 'recurringpayments/transfer';

/**
 * Goes as far as the agreed summary and leaves the request that creates the transfer open, so that
 * each test can choose its answer.
 */
async function confirmRecurringTransfer(type: transfers.TransferIntervalType = firstDay): Promise<void> {
  await openWizard({
    transferDateType: 'interval',
    transferIntervalModel: {
      transferIntervalTypes: [type],
      selectedTransferIntervalType: type,
      selectedTransferIntervalOption: type.intervalOptions?.[0],
      disabledDates: [],
    },
  });
  // Clearing times aren't requested on this path, so the validation follows the press directly.
  await chooseTransfer();
  await confirmTwice();
  expect(answer(`${path}/validate`, { hasError: false, isBlocking: false, orderId: '7' })).toMatchObject({
    ...transferAccounts,
    // The bank sends no default account for recurring transfers.
    sourceAccount: { regNo: '0400', accountNo: '1', shadowAccountPublicId: 'part-a' },
    startDate: start,
    intervalType: type.id,
    sourceAccountText: 'To Savings',
  });
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
  await overlays.modals[0]!.ref.close(true);
  await settle();
}

// It matters how the creation fails. After a lost connection the bank may have the order, so the
// end is PENDING; a refusal is a definite ERROR. Once the transfer has been created, a status that
// can't be read is PENDING as well.
test.each([
  [{ paymentId: 7, signRequired: false }, undefined, { status: 'COMPLETED' }, 'COMPLETED'],
  [{ paymentId: 7, signRequired: false }, undefined, 'refused', 'PENDING'],
  [{ paymentId: 7, signRequired: true }, 'completed', { status: 'COMPLETED' }, 'COMPLETED'],
  [{ paymentId: 7, signRequired: true }, 'canceled', undefined, undefined],
  ['lost', undefined, undefined, 'PENDING'],
  ['refused', undefined, undefined, 'ERROR'],
] as const)('a recurring transfer: %j, signed: %s, then %j: ends as %s', async (created, signing, becomes, end) => {
  await confirmRecurringTransfer();
  // If a browser repeats the request, the bank recognises the order by its id.
  expect(answer(path, created)).toMatchObject({ orderId: '7', amount: kroner(100) });
  await settle();
  if (signing) {
    answer(`${path}/signing/prepare`, { signId: 'sign' });
    await settle();
    // An unsigned transfer has no outcome yet, so its status may not be requested before the
    // customer has signed.
    gateway.expectNone(`cvx/micro/${path}/status`);
    await sign(signing);
  }
  if (becomes) expect(answer(`${path}/status`, becomes)).toEqual({ paymentId: 7 });
  await settle();
  expect(endStatus()).toBe(end);
  // The change is announced for each of the ends, ERROR included, but not if the customer cancels
  // the signing.
  expect(dispatched.some(({ type }) => type === transfers.recurringPaymentsChanged.type)).toBe(!!end);
});

test('a monthly transfer shows its day of the month', async () => {
  // This type has a calendar and no options, so the start comes from selectedDate: 1 July gives
  // day 1.
  await confirmRecurringTransfer({ id: 'MONTHLY_SPECIFIC_DATE', calendarOptions: { selectedDate: start } });
  const { summary } = overlays.modals[0]!.config.componentProps as { summary: KeyValueListItem[] };
  expect(rowsOf(summary)).toContain('Repeats: On day 1 of every month');
});

test("a recurring transfer fails if its signature can't be prepared", async () => {
  await confirmRecurringTransfer();
  answer(path, { paymentId: 'payment', signRequired: true });
  await settle();
  // A lost creation would be PENDING, but here the transfer still needs a signature that the
  // customer had no chance to give, so it has failed.
  answer(`${path}/signing/prepare`, 'lost');
  await settle();
  expect(endStatus()).toBe('ERROR');
});

test('a held recurring transfer can be approved, and a refused one shows the reason', async () => {
  await confirmRecurringTransfer();
  answer(path, { paymentId: 'payment', signRequired: false });
  await settle();
  // The payment is identified by the paymentId from its creation, while the phone number comes
  // from this answer.
  answer(`${path}/status`, { status: 'PENDING_SMS_APPROVAL', suspiciousPaymentPhoneNumber: '20405060' });
  await settle();
  expect([status().suspiciousPaymentId(), status().suspiciousPaymentPhoneNumber()]).toEqual(['payment', '20405060']);

  wizard.destroy();
  // The recorded modals outlive the wizard. confirmRecurringTransfer expects exactly one and
  // closes the first, so the summary of the first transfer has to go.
  overlays.modals.length = 0;
  await confirmRecurringTransfer();
  answer(path, { paymentId: 'payment', signRequired: false });
  await settle();
  answer(`${path}/status`, { status: 'ERROR', messageEnum: 'INSUFFICIENT_FUNDS' });
  await settle();
  expect(endStatus()).toBe('ERROR');
  expect(overlays.alerts.map(({ config }) => config.title)).toEqual(['Insufficient funds']);
});

// --- Opening the modal -----------------------------------------------------------------------------------------------

test("a double press opens one modal, and only if the customer may transfer and the feature isn't blocked", async () => {
  const press = () => store.dispatch(transfers.startTransfer({ transferAndPayBillParameters: {} }));
  const modals = TestBed.inject(TransferAndPayBillModalService);
  press();
  press();
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
  // A single check for two presses shows that the second press is dropped before the check and not
  // just before the modal.
  expect(checkWithModal).toHaveBeenCalledExactlyOnceWith({ featureKey: 'tmq.micro.transfer-and-pay-bill' });

  // On a slow connection a loading overlay shows that the press has worked.
  const permission = new Subject<boolean>();
  // The permission stays undecided until next is called, which gives the loading overlay time to
  // appear. The Subject doesn't complete, so the service has to go on after the first value.
  isPermitted.mockReturnValueOnce(permission);
  const opening = modals.openTransferModal({});
  await vi.waitFor(() => expect(overlays.loading).toBe(true));
  permission.next(false);
  await opening;
  // A refusal has to remove the overlay too, or the customer would be stuck behind it.
  expect(overlays.loading).toBe(false);
  checkWithModal.mockReturnValueOnce(of({ blocking: true }));
  await modals.openTransferModal({});
  // This is still the modal from the first press: neither the refused permission nor the blocked
  // feature has opened another.
  expect(overlays.modals).toHaveLength(1);
});

test.each([['lost'], [{ intervalTypes: [], disabledDates: [] }], [intervalTypes]] as const)(
  'opens a recurring transfer only if the bank offers intervals: %j',
  async (body) => {
    const opening = TestBed.inject(TransferAndPayBillModalService).openRecurringTransferModal();
    // The request may not have been sent yet at this point. answer throws until it is there, and
    // waitFor tries again.
    await vi.waitFor(() => answer('recurringpayments/transfer/intervaltypes', body));
    await opening;
    // Comparing by identity works because test.each passes the very object from the table. A lost
    // answer and an empty list are treated alike: one alert and no modal.
    const isOpen = body === intervalTypes;
    expect(overlays.alerts).toHaveLength(isOpen ? 0 : 1);
    expect(overlays.modals.map(({ config }) => config.componentProps)).toMatchObject(
      isOpen
        ? [
            {
              transferDateType: 'interval',
              transferIntervalModel: { selectedTransferIntervalOption: { id: 'JULY' } },
              stringOverrides: { title: 'Recurring transfer' },
            },
          ]
        : [],
    );
    expect(isPermitted).toHaveBeenCalledExactlyOnceWith('/');
  },
);

// --- Helpers ---------------------------------------------------------------------------------------------------------

test('the summary leaves out uncertain values, and dates are formatted in UTC', () => {
  // A Subject doesn't replay its values, so the listener is attached before the summary is
  // created. The expected list with one entry also checks that the summary comes at once and just
  // once.
  const rows = new Subject<number>();
  const lengths: number[] = [];
  rows.subscribe((length) => lengths.push(length));
  const transfer = {
    amount: kroner(1),
    date: monday,
    sourceAccountText: '',
    destinationAccountText: '',
    clearingTimeOptionCode: 'STD',
  };
  TestBed.inject(TransferSummaryService)
    .createTransferSummary$(transfer, monday, 'Salary', destination, destination, { ...standard, fallbackMode: true })
    .subscribe(({ length }) => rows.next(length));
  // Seven rows are left, compared with the nine in the summary of the first test.
  expect(lengths).toEqual([7]);
  // Zero is midnight UTC at the start of 1970. Formatted in local time west of UTC, it would be
  // 31.12.1969.
  expect(TestBed.inject(FormattedDateService).getFormattedDate(0)).toBe('01.01.1970');
});
