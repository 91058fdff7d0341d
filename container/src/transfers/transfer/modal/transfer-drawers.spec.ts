/*
 * Tests the drawers and the detail view of a transfer against the real store, with a fake modal
 * and HTTP requests that each test answers by hand. A shared helper fills the store in the order
 * in which the app would, then renders one component. The tests press and type through the page
 * and check three things: what the customer sees, what the store holds and what was requested.
 * Dates matter throughout, so the fixtures are built around one weekend that is followed by a
 * holiday.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { HttpTestingController } from '@angular/common/http/testing';
import type { Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import {
  ApiAcquisitionService,
  FeatureTogglingService,
  I18N_CONFIGURATION_TOKEN,
  TelemetryService,
} from '@tx-q7700/corvelle-sdk';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, type KitHarness, kitHarness, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { of } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import type { PickerAccount } from '../../../accounts';
import { ContactService, DeviceDetailsService, GeneralErrorHandlerService } from '../../../core';
import { provideGatewayTesting } from '../../../core/testing';
import { REFRESH_TOKEN } from '../../../session/contract';
import { mapSourceAccountsToPickerAccounts } from '../account-picker-mappers';
import { transfer } from '../background';
import * as transfers from '../contract';
import { TransferAndPayBillModalService } from './transfer-and-pay-bill-modal.service';
import { SelectDateComponent } from './select-date.component';
import { SelectMessagesComponent } from './select-messages.component';
import { SelectSourceAccountComponent } from './select-source-account.component';
import { TransferAndPayBillSummaryComponent } from './transfer-and-pay-bill-summary.component';
import { TransferIntervalSelectionComponent } from './transfer-interval-selection.component';
import texts from './texts/en.json';
import { TransferComponent } from './transfer.component';

const PATH = 'cvx/micro/transfer2';
/**
 * Midnight in UTC makes the fixtures independent of the time zone of the machine.
 */
const wire = (day: string) => transfers.toWireDate(new Date(`${day}T00:00:00Z`));
const milli = (day: string) => transfers.toWireDateMilli(new Date(`${day}T00:00:00Z`));
/**
 * Two accounts in different currencies, the second with a part of its own. The part has an amount
 * but no currency, and tests choose it by its name, Rome.
 */
const accounts: transfers.AccountRecord[] = [
  {
    id: { regNo: '0400', accountNo: '1', publicId: 'one' },
    name: 'Salary',
    balance: kroner(900),
    disposalAmount: kroner(700),
    showAmountAtDisposal: true,
  },
  {
    id: { regNo: '0400', accountNo: '2', publicId: 'two' },
    name: 'Travel',
    balance: { amount: 500, currencyCode: 'EUR' },
    shadowAccounts: [{ id: { id: 'a', publicId: 'part-a' }, name: 'Rome', balance: { amount: 200 } }],
  },
];
/** A Saturday, on which the bank is closed. The Monday after it is a holiday. */
const today = wire('2026-05-23');
/**
 * From Saturday the 23rd, Sunday and the holiday on Monday the 25th push the next valid date to
 * Tuesday the 26th. The length limits and the pattern apply to the texts that tests type.
 */
const defaultValues: transfers.TransferDefaultValues = {
  source: { message: 'Rosa', maxLength: 20 },
  destination: { message: 'Salary', maxLength: 20 },
  messageValidationRegex: '^[a-z0-9 "]*$',
  currentDate: today,
  nextValidTransferDate: wire('2026-05-26'),
  recipientDate: wire('2026-05-26'),
  bankHolidays: [wire('2026-05-25')],
};
/**
 * The two options differ in both fee and arrival: the standard one is free and arrives on the
 * 27th, the express one costs 2 and arrives on the 26th.
 */
const standard = { clearingTimeOptionCode: 'STD', fee: kroner(0), recipientDate: wire('2026-05-27') };
const express = { clearingTimeOptionCode: 'EXP', fee: kroner(2), recipientDate: wire('2026-05-26') };

let gateway: HttpTestingController;
let store: Store;
/**
 * Filled by the recording reducer and emptied before each test, so a test sees only its own
 * actions.
 */
let dispatched: Action[];
let platforms: string[];

beforeEach(() => {
  dispatched = [];
  platforms = ['desktop'];
});

/**
 * Call this once for each test, since it configures the test bed. The platforms must be changed
 * before it, because they are read here.
 */
async function open<T>(component: Type<T>, inputs: Record<string, unknown> = {}) {
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting({ platforms }),
      provideModal(),
      provideTranslateService(),
      provideStore({
        // A reducer sees each action that reaches the store, also those sent by effects, and this
        // one leaves its state as it was. That makes it a simple recorder.
        record: (state = null, action: Action) => {
          dispatched.push(action);
          return state;
        },
      }),
      provideEffects(),
      ...transfer.providers!,
      { provide: ApiAcquisitionService, useValue: {} },
      { provide: ContactService, useValue: { phoneNumber: '70102030' } },
      { provide: DeviceDetailsService, useValue: {} },
      { provide: FeatureTogglingService, useValue: { isFeatureEnabled: () => of(true) } },
      { provide: GeneralErrorHandlerService, useValue: {} },
      { provide: I18N_CONFIGURATION_TOKEN, useValue: of({ presentationCurrency: 'DKK', locale: 'en' }) },
      { provide: REFRESH_TOKEN, useValue: {} },
      { provide: TelemetryService, useValue: { trackEvent: vi.fn() } },
      { provide: TransferAndPayBillModalService, useValue: {} },
    ],
  });
  gateway = TestBed.inject(HttpTestingController);
  store = TestBed.inject(Store);
  // The store is filled before the component exists, so the first rendering already has an
  // account, a recipient, an amount and dates. Tests for missing data have to take them away
  // afterwards.
  store.dispatch(transfers.setOpen({ isOpen: true }));
  const defaultAccount = { defaultPublicId: 'one', defaultShadowAccountPublicId: null };
  store.dispatch(
    transfers.loadSourceAccountsResponse({ sourceAccounts: { availableAccounts: accounts, defaultAccount } }),
  );
  store.dispatch(transfers.setSourceAccount({ sourceAccountKey: { regNo: '0400', accountNo: '1' } }));
  store.dispatch(
    transfers.selectedDestination({
      destination: { type: 'EXTERNAL_ACCOUNT', name: 'Rosa', regNo: '7000', accountNo: '9' },
    }),
  );
  store.dispatch(transfers.setAmount({ amount: kroner(100) }));
  store.dispatch(transfers.defaultValuesResponse({ defaultValues }));
  const fixture = TestBed.createComponent(component);
  // Inputs are set before the first rendering is awaited, so required ones are present in time.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  return { fixture, page: kitHarness(fixture), modal: TestBed.inject(ModalRef) as FakeModalRef };
}

/**
 * Gives the value of this moment. Call it again after a change.
 */
const read = <T>(selector: (state: object) => T): T => store.selectSignal(selector)();
const has = ({ nativeElement }: ComponentFixture<unknown>, selector: string) =>
  (nativeElement as HTMLElement).querySelector(selector) !== null;
const typesOf = () => dispatched.map(({ type }) => type);

// --- Date ------------------------------------------------------------------------------------------------------------

const clearingTimes = () => gateway.expectOne(`${PATH}/clearingTimeOptions`);
async function answer(fixture: ComponentFixture<unknown>, ...clearingTimeOptions: transfers.ClearingTimeOption[]) {
  // Fails if no request or more than one is waiting, so it also checks that exactly one was sent.
  // The wait afterwards lets the page show the options.
  clearingTimes().flush({ clearingTimeOptions, proposedTransferDate: today });
  await fixture.whenStable();
}

test('a transfer can be sent on bank days and today', async () => {
  const { page } = await open(SelectDateComponent);
  const isOpen = (day: string) =>
    !page.get('calendar').querySelector<HTMLButtonElement>(`[data-day="${day}"]`)!.disabled;
  // The 22nd is past, the 24th a Sunday and the 25th a holiday. The 23rd is a Saturday but open,
  // because today is an exception.
  expect(['2026-05-22', '2026-05-23', '2026-05-24', '2026-05-25', '2026-05-26'].map(isOpen)).toEqual([
    false,
    true,
    false,
    false,
    true,
  ]);
});

test('loads the options for each selected date, and returns the chosen one', async () => {
  const { fixture, page, modal } = await open(SelectDateComponent);
  // Answers the request for the first date. Without it two requests would be open after the date
  // is changed, and the helper would fail.
  await answer(fixture, standard, express);
  expect(page.text('transfer-time-label')).toBe('transfer.select-date.transfer-time');
  await page.change('calendar', '2026-05-28');
  const request = clearingTimes();
  expect((request.request.body as transfers.ClearingTimeOptionsRequest).date).toEqual(wire('2026-05-28'));
  // Pressed before the answer has arrived. It must still be used for the selected date.
  await page.click('button-select-date');
  // The press is remembered and not lost: the drawer waits for the options of the 28th, then
  // closes with the standard one.
  expect(modal.isClosed).toBe(false);
  request.flush({ clearingTimeOptions: [standard], proposedTransferDate: today });
  expect(await modal.closed).toEqual({ selectedClearingTimeOption: standard });
  expect(read(transfers.getTransferDate)).toEqual(wire('2026-05-28'));
});

test('selecting another date without confirming changes nothing', async () => {
  const { fixture, page, modal } = await open(SelectDateComponent);
  await answer(fixture, standard, express);
  const checkbox = page.get('date-checkbox').querySelector('ion-checkbox')!;
  // Ionic's checkbox reports changes through its own event, so the test sends that instead of a
  // click.
  checkbox.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
  // The choice of express reaches the store at once, before it is confirmed. That is why closing
  // has to undo it.
  expect(read(transfers.getSelectedClearingTimeOption)).toEqual(express);
  await page.change('calendar', '2026-05-28');
  await answer(fixture, standard);
  // Closes without a result, as a customer does who leaves the drawer.
  await modal.close();
  await modal.closed;
  expect(read(transfers.getTransferDate)).toEqual(wire('2026-05-26'));
  expect(read(transfers.getExpressTransferSelected)).toBe(false);
  // Closing also asks for the options of the 26th again, since the ones in the store belonged to
  // the 28th.
  expect((clearingTimes().request.body as transfers.ClearingTimeOptionsRequest).date).toEqual(wire('2026-05-26'));
});

test("if the options for a date can't be loaded, the customer can only retry", async () => {
  const { fixture, page } = await open(SelectDateComponent);
  clearingTimes().flush('', { status: 500, statusText: 'down' });
  await fixture.whenStable();
  // Without options there is nothing to confirm, so the button is gone and not merely disabled.
  expect(has(fixture, '[data-testid=button-select-date]')).toBe(false);
  await page.click('try-again');
  await answer(fixture, express);
  // Most tests compare translation keys. Here the real texts are needed, because the formatted fee
  // is part of one.
  TestBed.inject(TranslateService).setTranslation('en', texts);
  TestBed.inject(TranslateService).use('en');
  await fixture.whenStable();
  expect(page.text('express-transfer-fee')).toContain('2.00');
});

// --- Source account --------------------------------------------------------------------------------------------------

async function chooseRome(sourceAccounts: readonly PickerAccount[]) {
  const { fixture, modal } = await open(SelectSourceAccountComponent, { sourceAccounts });
  const rows = [...(fixture.nativeElement as HTMLElement).querySelectorAll('h3')];
  // Throws if there is no such row, so a missing part of an account fails the test here.
  rows.find(({ textContent }) => textContent.trim() === 'Rome')!.click();
  await modal.closed;
}

test('warns the customer if the new account has another currency', async () => {
  // The picker marks the kroner account as the current one, so Rome, which belongs to the account
  // in euros, means another currency.
  const sourceAccounts = mapSourceAccountsToPickerAccounts(accounts, {
    regNo: '0400',
    accountNo: '1',
  });
  await chooseRome(sourceAccounts);
  // A part of an account is stored with the numbers of the account it belongs to, plus its own id.
  expect(read(transfers.getSourceAccountKey)).toEqual({ regNo: '0400', accountNo: '2', shadowAccountId: 'a' });
  expect(dispatched).toContainEqual(transfers.showToast({ messageKey: 'transfer.toast.currency-is-changed' }));
});

test('shows no warning for another account in the same currency', async () => {
  // Now Rome is marked as the current choice, so choosing it keeps the currency and there must be
  // no toast.
  const sourceAccounts = mapSourceAccountsToPickerAccounts(accounts, {
    regNo: '0400',
    accountNo: '2',
    shadowAccountId: 'a',
  });
  await chooseRome(sourceAccounts);
  expect(typesOf()).not.toContain(transfers.showToast.type);
});

// --- Interval --------------------------------------------------------------------------------------------------------

const june = { id: 'JUNE', initialTransferDate: milli('2026-06-01') };
const july = { id: 'JULY', initialTransferDate: milli('2026-07-01') };
/**
 * The bank offers fixed dates for this interval, so the customer picks one of two options.
 */
const firstDay = { id: 'FIRST_BANK_DAY_IN_MONTH', intervalOptions: [june, july] };
/**
 * This interval has a calendar and no options. The customer picks the day himself, within the year
 * up to the last date.
 */
const ownDay = {
  id: 'MONTHLY_SPECIFIC_DATE',
  calendarOptions: { today: milli('2026-05-23'), maxDate: milli('2027-05-23') },
};
/**
 * The given values come last and replace the defaults, among them the callback if a test wants to
 * watch it.
 */
const interval = (own: Record<string, unknown>) => ({
  intervalTypes: [firstDay, ownDay],
  disabledDates: [milli('2026-05-25')],
  onWillClose: vi.fn(),
  ...own,
});

test("uses the bank's first date, even if another date was chosen for another interval", async () => {
  const onWillClose = vi.fn();
  // August 17 is left over from another interval and no option is given. The first option, June 1,
  // has to win over both.
  const inputs = interval({ selectedIntervalType: firstDay, startDate: milli('2026-08-17'), onWillClose });
  const { page, modal } = await open(TransferIntervalSelectionComponent, inputs);
  expect(page.text('initial-transfer-date')).toContain('01.06.2026');
  // The texts come from the app, so the name of the option doesn't matter.
  expect(page.text('interval-options')).toContain('01.07.2026');
  await page.click('ok-button');
  expect(onWillClose).toHaveBeenCalledExactlyOnceWith({
    selectedIntervalType: firstDay,
    selectedIntervalOption: june,
    startDate: june.initialTransferDate,
  });
  expect(modal.isClosed).toBe(true);
});

test('a monthly transfer on a specific date needs that date from the customer', async () => {
  const onWillClose = vi.fn();
  // Starts with July chosen, to show that this option doesn't survive the change to the other
  // interval.
  const inputs = interval({ selectedIntervalType: firstDay, selectedIntervalOption: july, onWillClose });
  const { fixture, page } = await open(TransferIntervalSelectionComponent, inputs);
  // The first radio group holds the interval types and the options come after it.
  const [types] = (fixture.nativeElement as HTMLElement).querySelectorAll('ion-radio-group');
  types!.dispatchEvent(new CustomEvent('ionChange', { detail: { value: ownDay } }));
  await fixture.whenStable();
  // A date is still missing, so the drawer offers a next step in place of the final button.
  expect(has(fixture, '[data-testid=ok-button]')).toBe(false);
  await page.click('next-button');
  // Pressed without a date: the callback must not be called.
  await page.click('ok-button');
  expect(onWillClose).not.toHaveBeenCalled();
  // The bank is closed on the first two dates, and today is no exception here.
  for (const day of ['2026-05-23', '2026-05-25', '2026-05-27']) await page.change('interval-calendar', day);
  await page.click('ok-button');
  // Only the 27th was accepted. The option is undefined, as July belonged to the interval that was
  // left.
  expect(onWillClose).toHaveBeenCalledExactlyOnceWith({
    selectedIntervalType: ownDay,
    selectedIntervalOption: undefined,
    startDate: milli('2026-05-27'),
  });
});

// The last two cases are just after midnight: 22:30 UTC on May 26 is 00:30 on the 27th at two
// hours ahead, and 23:30 UTC on January 12 is 00:30 on the 13th at one hour ahead. A day taken
// from UTC would be one too early.
test.each([
  ['a Saturday', '2026-05-23T10:00:00Z', undefined, '2026-05-26'],
  ['a holiday', '2026-05-25T10:00:00Z', undefined, '2026-05-26'],
  ['00:30 in summer', '2026-05-26T22:30:00Z', '2026-05-27', '2026-05-27'],
  ['00:30 in winter', '2026-01-12T23:30:00Z', '2026-01-13', '2026-01-13'],
])('a monthly transfer opened on %s (%s) starts at %s, and earliest at %s', async (_, now, selected, earliest) => {
  // Only the date is faked. Timers stay real, otherwise waiting for the page could hang.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(now) });
  const moment = transfers.toWireDateMilli(new Date());
  // Today and the proposed date are the same moment, so the proposal falls on a closed day in the
  // first two cases and must be dropped.
  const type = { ...ownDay, calendarOptions: { ...ownDay.calendarOptions, today: moment, selectedDate: moment } };
  const { fixture, page } = await open(TransferIntervalSelectionComponent, interval({ selectedIntervalType: type }));
  await page.click('next-button');
  const dayOf = (state: string) =>
    (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(`[data-day]${state}`)?.dataset['day'];
  // Reads the pressed day and the first enabled one. On the Saturday nothing is pressed and the
  // 26th is the earliest.
  expect([dayOf('[aria-pressed=true]'), dayOf(':enabled')]).toEqual([selected, earliest]);
  // Without a selected day the customer can't go on, so the button is enabled in the last two
  // cases only.
  expect((page.get('ok-button') as HTMLButtonElement).disabled).toBe(!selected);
});

// --- Texts -----------------------------------------------------------------------------------------------------------

const SOURCE = 'transfer-from-source-account-msg-field';
const DESTINATION = 'transfer-from-destination-account-msg-field';
/**
 * Empties the field first, since typing adds to the text that is already there.
 */
const write = async (page: KitHarness, id: string, text: string) => {
  (page.get(id) as HTMLInputElement).value = '';
  await page.type(id, text);
};

test('stores only texts that the customer has changed', async () => {
  const { page, modal } = await open(SelectMessagesComponent, {
    sourceAccountText: 'to rosa',
    destinationAccountText: 'from salary',
  });
  // Typed with curly quotes, as phone keyboards insert them. They have to be stored as straight
  // ones, which the pattern of the default values allows.
  await write(page, SOURCE, '“gift”');
  await page.click('transfer-messages-btn');
  expect(modal.isClosed).toBe(true);
  expect(read(transfers.getSourceAccountMessage)).toBe('"gift"');
  // The text for the recipient was shown but not touched. Storing it would turn a proposal into
  // the customer's own message.
  expect(typesOf()).not.toContain(transfers.setDestinationAccountMessage.type);
});

test('checks a creditor reference before it is stored', async () => {
  const { fixture, page, modal } = await open(SelectMessagesComponent, { destinationAccountText: 'from salary' });
  // A function, because each call takes the request that is waiting at that moment. The test needs
  // three of them.
  const check = () => gateway.expectOne(`${PATH}/validate/creditorreference`);
  // Three digits too many, so the bank's answer below is that it isn't valid.
  await write(page, DESTINATION, 'rf18 5390 0754 7034 000');
  await page.click('transfer-messages-btn');
  check().flush('', { status: 500, statusText: 'down' });
  // The button appears some time after the failure, so the press is repeated until it succeeds.
  await vi.waitFor(() => page.click('try-again'));
  check().flush({ isValid: false });
  await vi.waitFor(() =>
    expect((fixture.nativeElement as HTMLElement).textContent).toContain('transfer.select-messages.reference-error'),
  );
  // A rejected reference keeps the drawer open, so that the customer can correct it.
  expect(modal.isClosed).toBe(false);
  await write(page, DESTINATION, 'rf18 5390 0754 7034');
  await page.click('transfer-messages-btn');
  const last = check();
  // The bank gets the reference without spaces, while the store below keeps it as it was typed.
  expect(last.request.body).toEqual({ creditorReference: 'rf18539007547034' });
  last.flush({ isValid: true });
  await modal.closed;
  expect(read(transfers.getDestinationAccountMessage)).toBe('rf18 5390 0754 7034');
});

// --- All details of the transfer -------------------------------------------------------------------------------------

test('tells the customer if his message is too long for another recipient', async () => {
  const { fixture } = await open(TransferComponent);
  // The message has 14 characters: it just fits the first limit and is too long for the second.
  store.dispatch(transfers.setDestinationAccountMessage({ message: 'for the summer' }));
  for (const [maxLength, toasts] of [
    [14, 0],
    [10, 1],
  ] as const) {
    const changed = { ...defaultValues, destination: { message: 'Salary', maxLength } };
    store.dispatch(transfers.defaultValuesResponse({ defaultValues: changed }));
    await fixture.whenStable();
    // Counts the toasts since the start of the test. The first round expects none and the second
    // one, so the limit itself is still allowed.
    expect(typesOf().filter((type) => type === transfers.showToast.type)).toHaveLength(toasts);
  }
});

// Disabled keeps the row visible but without effect, while hidden removes it. Without edit modes
// the row works.
test.each([
  { editModes: undefined, isShown: true, presses: 1 },
  { editModes: { destinationField: 'disabled' }, isShown: true, presses: 0 },
  { editModes: { destinationField: 'hidden' }, isShown: false, presses: 0 },
])(
  'the recipient can be changed, unless the edit mode forbids it: $editModes',
  async ({ editModes, isShown, presses }) => {
    const { fixture, page } = await open(TransferComponent, { editModes });
    const pressed = vi.fn();
    fixture.componentInstance.destinationAccountClicked.subscribe(pressed);
    expect(has(fixture, '#button-select-destination')).toBe(isShown);
    // A hidden row can't be pressed, so the step is skipped and the count stays 0.
    if (isShown) await page.click('button-select-destination');
    expect(pressed).toHaveBeenCalledTimes(presses);
  },
);

test("shows the balance and the available amount of the customer's own account", async () => {
  const { fixture, page } = await open(TransferComponent);
  // The two amounts differ, so the test would notice if one were shown in place of the other.
  const own = { balance: kroner(300), disposalAmount: kroner(1300), showAmountAtDisposal: true };
  store.dispatch(transfers.selectedDestination({ destination: { type: 'OWN_ACCOUNT', name: 'Savings', ...own } }));
  TestBed.inject(TranslateService).setTranslation('en', texts);
  TestBed.inject(TranslateService).use('en');
  await fixture.whenStable();
  // The flag lets the dot match line breaks too, as the amounts are in separate elements. The
  // balance has to come before the available amount.
  expect(page.text('button-select-destination')).toMatch(/300\.00.*Available 1,300\.00/s);
  expect(page.text('button-select-source-account')).toMatch(/900\.00.*Available 700\.00/s);
});

test('nothing can be changed or sent again while the bank is answering', async () => {
  // Confirming is enabled on purpose: a page that isn't editable must block the button all the
  // same.
  const { fixture, page } = await open(TransferComponent, { editable: false, confirmEnabled: true });
  const pressed = vi.fn();
  const { sourceAccountClicked, dateClicked, confirmClicked } = fixture.componentInstance;
  for (const output of [sourceAccountClicked, dateClicked, confirmClicked]) output.subscribe(pressed);
  for (const id of ['button-select-source-account', 'button-select-date', 'button-transfer']) await page.click(id);
  expect(pressed).not.toHaveBeenCalled();
});

test("if texts and dates can't be loaded, the customer can retry, and keeps the chosen accounts", async () => {
  const { fixture, page } = await open(TransferComponent);
  // Replaces the default values from the helper with a failure, after the page was rendered with
  // them.
  store.dispatch(transfers.defaultValuesFailed({ error: 'down' }));
  await fixture.whenStable();
  // The recipient stays on the page while the date is gone, so a failed loading costs the customer
  // no choice that he has made.
  expect(has(fixture, '#button-select-destination')).toBe(true);
  expect(has(fixture, '#button-select-date')).toBe(false);
  await page.click('try-again');
  // The retry's answer is dispatched directly, so the test needs no HTTP request for it.
  store.dispatch(transfers.defaultValuesResponse({ defaultValues }));
  await fixture.whenStable();
  expect(page.text('button-select-date')).toContain('26.05.2026');
});

test.each([
  ['desktop', '#summary-confirm-button'],
  ['hybrid', 'kit-slide-button'],
])('on %s the transfer can be confirmed only with %s', async (platform, control) => {
  // Has to be set before opening, since the component reads the platform when it is created.
  platforms = [platform];
  const { fixture, modal } = await open(TransferAndPayBillSummaryComponent, { summary: [] });
  // Looks for both controls and expects exactly one, so a page that offers both would fail.
  expect(['#summary-confirm-button', 'kit-slide-button'].filter((each) => has(fixture, each))).toEqual([control]);
  // Finds the button inside either control, so the same press serves both platforms.
  const button = (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('.kit-footer button')!;
  // A click with detail 0 is what a browser sends for a press by keyboard. The slide control has
  // to accept it too, for customers who can't swipe.
  button.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 0 }));
  expect(await modal.closed).toBe(true);
});
