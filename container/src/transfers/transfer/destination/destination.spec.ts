/*
 * Drives the drawer for choosing a destination through its rendered page: own accounts, other
 * accounts, bills and the camera. `open` configures the test bed, fills a real store with accounts
 * and recipients, and lets `show` render the component. The tests then press and type through
 * `page`, answer HTTP requests by hand through `gateway`, and answer questions through `overlays`.
 * Results are read from the store with `chosen` and `read`, or from the recorded actions with
 * `sent`. The variables at the top are shared, so a test changes `platforms`, `areBillsClosed` or
 * `permission` before it calls `open`.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { registerLocaleData } from '@angular/common';
import { HttpTestingController } from '@angular/common/http/testing';
import da from '@angular/common/locales/da';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import {
  ApiAcquisitionService,
  FeatureTogglingService,
  I18N_CONFIGURATION_TOKEN,
  OPS_TOGGLING_STRATEGY,
  ScreenOrientationService,
  TelemetryService,
} from '@tx-q7700/corvelle-sdk';
import { ModalRef } from '@tx-q7700/kit';
import {
  type FakeModalRef,
  FakeOverlays,
  type KitHarness,
  kitHarness,
  provideKitTesting,
  provideModal,
} from '@tx-q7700/kit/testing';
import { of, Subject } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { DeviceDetailsService, GeneralErrorHandlerService } from '../../../core';
import { provideGatewayTesting } from '../../../core/testing';
import { REFRESH_TOKEN } from '../../../session/contract';
import { bill } from '../../bill/background';
import * as bills from '../../bill/contract';
import billTexts from '../../bill/texts/en.json';
import { CameraPermissionRequester } from '../../bill/camera-permission-requester';
import { PayBillScannerService } from '../../bill/pay-bill-scanner.service';
import { transfer } from '../background';
import * as transfers from '../contract';
import { TransferAndPayBillModalService } from '../modal/transfer-and-pay-bill-modal.service';
import { SelectDestinationComponent } from './select-destination.component';
import texts from './texts/en.json';

registerLocaleData(da);
/**
 * The shadow account has neither a registration number nor a currency of its own. The first test
 * expects it to take 0400 and 2 from "Budget", and its plain amount of 200 to become
 * `kroner(200)`.
 */
const accounts: transfers.AccountRecord[] = [
  { id: { regNo: '0400', accountNo: '1', publicId: 'one' }, name: 'Salary', balance: kroner(900) },
  {
    id: { regNo: '0400', accountNo: '2', publicId: 'two' },
    name: 'Budget',
    balance: kroner(500),
    shadowAccounts: [{ id: { id: 'a', publicId: 'part-a' }, name: 'Holiday', balance: { amount: 200 } }],
  },
];
/**
 * The leading zeros matter: a later test types 400 and 12345 and expects them to count as this
 * same account.
 */
const rosa = { id: 'rosa', name: 'Rosa', regNo: '0400', accountNo: '0012345' };
/**
 * Card type 73 goes without a payment id and 71 needs one, so switching between these two
 * recipients makes that field disappear and come back.
 */
const water = { id: 'water', name: 'Water', cardType: '73', creditorId: '87654321' };
const power = { id: 'power', name: 'Power', cardType: '71', creditorId: '12345678' };
const unmarked = { selected: false, disabled: false, deleting: false };

let gateway: HttpTestingController;
let overlays: FakeOverlays;
let store: Store;
let dispatched: Action[];
let modal: FakeModalRef;
let fixture: ComponentFixture<SelectDestinationComponent>;
let page: KitHarness;
let platforms: string[];
let areBillsClosed: boolean;
let permission: bills.CameraPermissionState;
/**
 * These mocks outlive a single test. `clearAllMocks` forgets their calls but keeps what they
 * return, so a value set with `mockReturnValue` stays in force for later tests.
 */
const camera = { activate: vi.fn(() => of(null)), close: vi.fn(() => of(null)), takeImage: vi.fn() };

beforeEach(() => {
  vi.clearAllMocks();
  dispatched = [];
  platforms = ['desktop'];
  areBillsClosed = false;
  permission = 'granted';
});

/** Opens the drawer. Unless `recipients` is null, the saved recipients are already loaded. */
async function open(inputs: object = {}, recipients: readonly transfers.SavedRecipient[] | null = [rosa]) {
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting({ platforms }),
      provideModal(),
      provideTranslateService(),
      provideStore({
        // A reducer sees the actions that reach the store, so this one serves as a recorder. It
        // returns its state unchanged and has no influence on the other reducers.
        record: (state = null, action: Action) => {
          dispatched.push(action);
          return state;
        },
      }),
      provideEffects(),
      ...transfer.providers!,
      ...bill.providers!,
      { provide: ApiAcquisitionService, useValue: {} },
      { provide: OPS_TOGGLING_STRATEGY, useValue: { getOpsToggle: () => of({ blocking: areBillsClosed }) } },
      { provide: FeatureTogglingService, useValue: { isFeatureEnabled: () => of(true) } },
      { provide: TelemetryService, useValue: { trackUserAction: vi.fn() } },
      { provide: I18N_CONFIGURATION_TOKEN, useValue: of({ presentationCurrency: 'DKK', locale: 'da' }) },
      { provide: REFRESH_TOKEN, useValue: {} },
      { provide: TransferAndPayBillModalService, useValue: {} },
      { provide: GeneralErrorHandlerService, useValue: { showGeneralToast: vi.fn() } },
      { provide: DeviceDetailsService, useValue: {} },
      { provide: ScreenOrientationService, useValue: { orientation$: of('portrait-primary') } },
      { provide: CameraPermissionRequester, useValue: { requestPermissions: () => of(permission) } },
      { provide: PayBillScannerService, useValue: { ...camera, isActive$: of(false), isActive: () => of(false) } },
    ],
  });
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', { ...texts, ...billTexts });
  translate.use('en');
  gateway = TestBed.inject(HttpTestingController);
  overlays = TestBed.inject(FakeOverlays);
  store = TestBed.inject(Store);
  modal = TestBed.inject(ModalRef) as FakeModalRef;
  // The store is filled before the component exists, so the first rendering already finds the
  // accounts and doesn't have to request them.
  store.dispatch(transfers.setOpen({ isOpen: true }));
  store.dispatch(transfers.loadDestinationAccountsResponse({ destinationAccounts: accounts }));
  if (recipients) store.dispatch(transfers.loadSavedRecipientsResponse({ savedRecipients: recipients }));
  await show(inputs);
}

/**
 * Renders a new component on the current test bed. The store survives, so a test can destroy the
 * fixture and call this again to act as a customer who comes back.
 */
async function show(inputs: object) {
  fixture = TestBed.createComponent(SelectDestinationComponent);
  // The inputs are set before the first wait, so the component starts with them instead of seeing
  // them change later.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  page = kitHarness(fixture);
  await fixture.whenStable();
}

const read = <T>(selector: (state: object) => T): T => store.selectSignal(selector)();
/**
 * Stays undefined until the modal has been closed. An expectation on it therefore covers two
 * things: the destination is in the store, and the drawer is gone.
 */
const chosen = () => (modal.isClosed ? read(transfers.getSelectedDestination) : undefined);
/**
 * Finds a row by the exact text of its heading and relies on the click bubbling up to whatever
 * handles it. An unknown text makes the test fail here.
 */
const press = async (text: string) => {
  const headings = [...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('h3')];
  headings.find(({ textContent }) => textContent.trim() === text)!.click();
  await fixture.whenStable();
};
/**
 * Replaces the whole value with a single `input` event and sends no `paste` event. Use `isSorted`
 * to exercise the page's own handling of the clipboard.
 */
const paste = async (id: string, text: string) => {
  const field = page.get(id) as HTMLInputElement;
  field.value = text;
  field.dispatchEvent(new InputEvent('input', { bubbles: true }));
  await fixture.whenStable();
};
/** Pastes the text. Returns true if the page has inserted it itself. */
const isSorted = async (id: string, text: string) => {
  const clipboardData = { getData: () => text };
  // A browser inserts nothing for an event made by a script, so text that shows up in a field was
  // put there by the page. Without `cancelable`, `defaultPrevented` would stay false whatever the
  // page does.
  const event = Object.assign(new Event('paste', { bubbles: true, cancelable: true }), { clipboardData });
  page.get(id).dispatchEvent(event);
  await fixture.whenStable();
  return event.defaultPrevented;
};
/**
 * Sends the event alone: the focus itself doesn't move, so `document.activeElement` is the same
 * afterwards.
 */
const leave = async (id: string) => {
  page.get(id).dispatchEvent(new FocusEvent('blur'));
  await fixture.whenStable();
};
/**
 * An action creator carries its `type`, so it can be passed in directly. The result covers the
 * whole test, including what was dispatched while the drawer opened.
 */
const sent = ({ type }: { readonly type: string }) => dispatched.filter((action) => action.type === type);

// --- Own accounts ----------------------------------------------------------------------------------------------------

test('a shadow account becomes the destination, with the data that a transfer needs', async () => {
  await open();
  await press('Holiday');
  expect(chosen()).toMatchObject({
    type: 'OWN_ACCOUNT',
    name: 'Holiday',
    regNo: '0400',
    accountNo: '2',
    shadowAccountId: 'a',
    shadowAccountPublicId: 'part-a',
    balance: kroner(200),
  });
});

test('loads the accounts again after a failure, for the same type of transfer', async () => {
  await open({ transferDateType: 'interval', supportedTypes: ['OWN_ACCOUNT', 'EXTERNAL_ACCOUNT'] });
  // Two supported types give two segments, so bills are not offered here.
  expect(page.get('destination-segments').querySelectorAll('button')).toHaveLength(2);
  store.dispatch(transfers.loadDestinationAccountsFailed({ error: 'gone' }));
  await fixture.whenStable();
  await page.click('try-again');
  // The list must hold exactly one request. That also proves that opening with loaded accounts
  // sent none, and that the retry passes on the `interval` from the input.
  expect(sent(transfers.loadDestinationAccountsRequest)).toEqual([
    expect.objectContaining({ transferDateType: 'interval' }),
  ]);
});

test('opens with the destination that is already chosen, not with the initial type', async () => {
  // Both inputs are given and contradict each other: the model names another account, the initial
  // segment a bill. The model has to win.
  const destinationModel = { type: 'EXTERNAL_ACCOUNT', regNo: '0400', accountNo: '99', name: '0400 99' };
  await open({ destinationModel, initiallySelectedDestinationSegment: 'PAY_BILL' });
  expect(page.get('destination-segments').querySelector('[aria-selected=true]')?.textContent).toContain(
    'Other account',
  );
  expect((page.get('account-number') as HTMLInputElement).value).toBe('99');
});

test('no bill can be chosen while bills are blocked', async () => {
  areBillsClosed = true;
  await open({ initiallySelectedDestinationSegment: 'PAY_BILL' });
  // The two tabs that remain are those for accounts, although the drawer was asked to start with a
  // bill.
  expect(page.get('destination-segments').querySelectorAll('[role=tab]')).toHaveLength(2);
});

// --- Other accounts --------------------------------------------------------------------------------------------------

const external = { initiallySelectedDestinationSegment: 'EXTERNAL_ACCOUNT' };
const typeAccount = async (regNo: string, accountNo: string) => {
  await page.type('reg-number', regNo);
  await page.type('account-number', accountNo);
};
/**
 * `expectOne` fails unless exactly one such request is open, so this helper also proves that
 * pressing twice didn't start a second check.
 */
const answerAccountCheck = async (isValid: boolean) => {
  gateway.expectOne('cvx/micro/accounts/validate/').flush({ isValid });
  await fixture.whenStable();
};
const failAccountCheck = async () => {
  gateway.expectOne('cvx/micro/accounts/validate/').flush(null, { status: 503, statusText: 'Closed' });
  await fixture.whenStable();
};
/**
 * The checkbox comes first because the field for the name is rendered after it has been ticked.
 */
const saveAs = async (name: string) => {
  await page.change('save-recipient', true);
  await page.type('recipient-name', name);
  await page.click('save-external-account');
};
/**
 * `match` takes the requests it finds off the list of open ones. A second call returns just the
 * newer ones, and a request that still needs an answer must be kept from the first call.
 */
const savedRecipientRequests = () => gateway.match({ method: 'POST', url: 'cvx/micro/transfer2/savedrecipients' });

test('the focus moves to the account number after the fourth digit of the registration number', async () => {
  await open(external);
  // `type` adds to what the field already holds, so the single 0 below completes 0400.
  await page.type('reg-number', '040');
  await vi.waitFor(() => expect(document.activeElement).not.toBe(page.get('account-number')));
  await page.type('reg-number', '0');
  await vi.waitFor(() => expect(document.activeElement).toBe(page.get('account-number')));
});

test('without saved recipients the registration number gets the focus, unless the customer is typing', async () => {
  await open({}, null);
  vi.useFakeTimers();
  // The step has already begun when it is passed in. The clock then moves on by a second, and only
  // after that is the step awaited, because waiting first could hang on a timer that stands still.
  const after = (step: Promise<unknown>) => vi.advanceTimersByTimeAsync(1000).then(() => step);
  await after(page.change('destination-segments', 'EXTERNAL_ACCOUNT'));
  // The recipients are still unknown at this point. When the empty list arrives, it must not pull
  // the focus away from the field in use.
  page.get('account-number').focus();
  await after(page.type('account-number', '77'));
  store.dispatch(transfers.loadSavedRecipientsResponse({ savedRecipients: [] }));
  expect(document.activeElement).toBe(page.get('account-number'));

  // Leaving the tab and coming back shows the other case: the list is now known to be empty and
  // nobody is typing, so the registration number gets the focus.
  await after(page.change('destination-segments', 'OWN_ACCOUNT'));
  await after(page.change('destination-segments', 'EXTERNAL_ACCOUNT'));
  expect(document.activeElement).toBe(page.get('reg-number'));
});

test.each(['reg-number', 'account-number'])('a whole account number pasted into "%s" fills in both', async (id) => {
  await open(external);
  // The first four digits, 7065, go to the registration number and the other ten to the account
  // number, whichever field received the text.
  expect(await isSorted(id, '7065 0001035364')).toBe(true);
  const valueOf = (field: string) => (page.get(field) as HTMLInputElement).value;
  expect([valueOf('reg-number'), valueOf('account-number')]).toEqual(['7065', '0001035364']);
  await isSorted(id, '7065 123456');
  expect([valueOf('reg-number'), valueOf('account-number')]).toEqual(['7065', '123456']);
  await isSorted(id, '7065 0001035364');
  // The eleventh digit is kept and reported instead of being cut off, so the customer can see what
  // is wrong with the number.
  await page.type('account-number', '5');
  await leave('account-number');
  expect(valueOf('account-number')).toBe('00010353645');
  expect((fixture.nativeElement as HTMLElement).textContent).toContain('2 to 10 digits');
});

test('keeps all digits of an account number that is pasted with spaces', async () => {
  await open(external);
  // Four digits, a space and six digits could also be read as a registration number and an account
  // number. Here the ten digits belong together, and the registration number stays empty.
  await isSorted('account-number', '0001 035364');
  expect((page.get('reg-number') as HTMLInputElement).value).toBe('');
  expect((page.get('account-number') as HTMLInputElement).value).toBe('0001035364');
});

test.each([
  ['a valid one', () => answerAccountCheck(true)],
  ['one that could not be checked', failAccountCheck],
])('refuses an invalid account, and accepts %s only once, even if the customer presses twice', async (_, answer) => {
  await open(external);
  // After the refusal a 2 is added, which makes 007712. The changed number is checked anew, and
  // either outcome in the table lets it through: a check that fails doesn't block the customer.
  await typeAccount('0500', '00771');
  await page.click('save-external-account');
  await answerAccountCheck(false);
  expect(chosen()).toBeUndefined();
  expect((fixture.nativeElement as HTMLElement).textContent).toContain('We can’t find this account');

  await page.type('account-number', '2');
  await page.click('save-external-account');
  await page.click('save-external-account');
  await answer();
  // The leading zeros stay in `accountNo` but are dropped from the name, which reads 0500 7712.
  expect(chosen()).toEqual({ type: 'EXTERNAL_ACCOUNT', regNo: '0500', accountNo: '007712', name: '0500 7712' });
  expect(savedRecipientRequests()).toEqual([]);
});

test('loads the saved recipients again after a failure', async () => {
  await open(external);
  store.dispatch(transfers.setOpen({ isOpen: true }));
  store.dispatch(transfers.loadSavedRecipientsFailed({ error: 'gone' }));
  await fixture.whenStable();
  await page.click('try-again');
  // The count starts at the beginning of the test, so it also shows that opening with loaded
  // recipients requested nothing.
  expect(sent(transfers.loadSavedRecipientsRequest)).toHaveLength(1);
});

test('refuses a name that another recipient has, in upper or lower case', async () => {
  await open(external);
  await typeAccount('0500', '771');
  // "ROSA" clashes with the saved "Rosa". The name is compared before anything is sent, so neither
  // the check of the account nor the saving may reach the gateway.
  await saveAs('ROSA');
  expect((fixture.nativeElement as HTMLElement).textContent).toContain('already have a recipient with that name');
  gateway.expectNone('cvx/micro/accounts/validate/');
  expect(savedRecipientRequests()).toEqual([]);
});

test.each([
  { outcome: 'saved', status: 200, body: { ...rosa, id: 'new', name: 'Aunt' }, id: 'new' },
  { outcome: 'not saved', status: 500, body: null, id: undefined },
])('a new recipient is chosen even if it is $outcome', async ({ status, body, id }) => {
  await open(external);
  await typeAccount('0500', '771');
  // The curly quotation marks are replaced by straight ones before the name is sent, as the
  // request body below shows.
  await saveAs('Aunt “Bo”');
  await answerAccountCheck(true);
  const [request] = savedRecipientRequests();
  expect(request!.request.body).toEqual({
    regNo: '0500',
    accountNo: '771',
    name: 'Aunt "Bo"',
  });
  request!.flush(body, { status, statusText: 'Answered' });
  // The answer with status 200 carries Rosa's numbers, yet the destination must keep 0500 and 771
  // as typed. Just the id comes from the answer, and after status 500 there is none.
  await vi.waitFor(() => expect(chosen()).toMatchObject({ regNo: '0500', accountNo: '771', savedRecipientId: id }));
  expect(!!read(transfers.getSaveRecipient).error).toBe(status === 500);
});

test('saves an account under a second name only if the customer confirms', async () => {
  await open(external);
  // Rosa's account is stored as 0400 and 0012345. Without the leading zeros it still has to be
  // recognised, otherwise no question would appear.
  await typeAccount('400', '12345');
  await saveAs('Aunt');
  overlays.alerts[0]!.answer(true); // "Don’t save"
  await vi.waitFor(async () => {
    await fixture.whenStable();
    expect((page.get('save-recipient') as HTMLInputElement).checked).toBe(false);
  });
  expect(savedRecipientRequests()).toEqual([]);

  await saveAs('Aunt');
  // Here `false` means that the customer wants to save after all, since `true` stands for the
  // button that declines. The account goes straight to saving, without another check of its
  // numbers.
  overlays.alerts[1]!.answer(false);
  await vi.waitFor(() => expect(savedRecipientRequests()).toHaveLength(1));
  gateway.expectNone('cvx/micro/accounts/validate/');
});

test('a saved recipient can be chosen with one press, and deleted after a question', async () => {
  await open(external);
  await page.click('delete-recipient');
  expect(overlays.alerts[0]!.config.title).toBe('Delete Rosa?');
  // The first question is declined. The single deletion request expected below therefore belongs
  // to the second one, which has index 1 because the alerts are kept in order.
  overlays.alerts[0]!.answer(false);
  await page.click('delete-recipient');
  overlays.alerts[1]!.answer(true);
  await vi.waitFor(() => expect(sent(transfers.deleteSavedRecipientRequest)).toHaveLength(1));
  // Pressing the button for deletion must not count as pressing the row around it, which would
  // choose Rosa and close the drawer.
  expect(chosen()).toBeUndefined();
  await page.click('saved-recipient');
  expect(chosen()).toMatchObject({ name: 'Rosa', savedRecipientId: 'rosa', accountNo: '0012345' });
});

// --- Bills -----------------------------------------------------------------------------------------------------------

const billTab = { initiallySelectedDestinationSegment: 'PAY_BILL' };
const answerCreditor = async (cardType: string, creditorId: string, creditorName?: string) => {
  // The lookup may start some time after the input, so this tries again until exactly one request
  // for this creditor is open. Without a name it answers 404, which stands for an unknown
  // creditor.
  const request = await vi.waitFor(() => gateway.expectOne(`cvx/micro/paybill/creditor/${cardType}/${creditorId}`));
  request.flush(creditorName ? { creditorName } : null, { status: creditorName ? 200 : 404, statusText: 'Answered' });
  await fixture.whenStable();
};
const message = (id: string) =>
  page.get(id).closest('kit-form-field')!.querySelector('.kit-field-message')!.textContent;

test('accepts a bill after the creditor was found, even if the customer has pressed earlier', async () => {
  await open(billTab);
  // These are 18 digits. They stay in the field in full, and the message about the limit of 15
  // appears once the field has been left.
  await paste('payment-id', '000000000000018999');
  await leave('payment-id');
  expect(message('payment-id')).toContain('no more than 15');
  // The signs between the numbers tell the page where each belongs: 71 is the card type,
  // 000000000000018 the payment id and 12345678 the creditor.
  expect(await isSorted('payment-id', '+71<000000000000018+12345678<')).toBe(true);
  // This press comes before the creditor is known. It is remembered, and the answer below
  // completes the choice without a second press.
  await page.click('form-saveButton');
  expect(chosen()).toBeUndefined();
  await answerCreditor('71', '12345678', 'Power Ltd');
  expect(page.text('creditor-name')).toBe('Power Ltd');
  expect(chosen()).toEqual({
    type: 'PAY_BILL',
    payBill: { cardType: '71', creditorId: '12345678', paymentId: '000000000000018' },
  });
});

test('shows errors of a bill at their fields, and none for empty fields', async () => {
  await open(billTab);
  // This differs from the accepted 000000000000018 in its last digit alone, so the length is right
  // and the digits themselves are refused.
  await paste('payment-id', '000000000000017');
  await leave('payment-id');
  expect(message('payment-id')).toContain('One of the digits is wrong');
  await paste('creditor-id', '12345678');
  await answerCreditor('71', '12345678');
  expect(message('creditor-id')).toContain('We don’t recognise this creditor');

  await paste('creditor-id', '');
  await leave('creditor-id');
  expect(message('creditor-id')).toContain('Enter the number from the bill');
  // Another card type removes the message from the field that is still empty, but the button stays
  // disabled because the bill is incomplete.
  await page.change('card-types', '75');
  expect(message('creditor-id').trim()).toBe('');
  expect(page.get('form-saveButton').getAttribute('aria-disabled')).toBe('true');
});

test('a saved recipient fills in the slip, and the customer adds the rest', async () => {
  await open(billTab);
  store.dispatch(
    bills.loadPayBillSavedRecipientsResponse({ payload: [water, power].map((each) => ({ ...each, ...unmarked })) }),
  );
  await fixture.whenStable();
  await press('Power');
  await vi.waitFor(() => expect(document.activeElement).toBe(page.get('payment-id')));
  await answerCreditor('71', '12345678', 'Power Ltd');
  await paste('payment-id', '000000000000018');
  // Water has card type 73, so the field for the payment id goes away, and the number typed for
  // Power must not end up in the chosen bill.
  await press('Water');
  expect(() => page.get('payment-id')).toThrow();
  await answerCreditor('73', '87654321', 'Water Ltd');
  await page.click('form-saveButton');
  expect(chosen()?.payBill).toEqual({ cardType: '73', creditorId: '87654321' });
  // Going back to Power brings the field back empty: a payment id belongs to one bill and isn't
  // restored.
  await press('Power');
  expect((page.get('payment-id') as HTMLInputElement).value).toBe('');
});

test("a creditor that was only looked up doesn't change the name for the chosen bill", async () => {
  await open(billTab);
  await page.change('card-types', '73');
  await page.type('creditor-id', '87654321');
  await answerCreditor('73', '87654321', 'Water Ltd');
  await page.click('form-saveButton');
  fixture.destroy();
  await show(billTab);
  // No card type is chosen in the second drawer. The request for 73 shows that it starts from the
  // bill chosen before.
  await paste('creditor-id', '11111111');
  await answerCreditor('73', '11111111', 'Somebody else');
  // Closing the drawer after a mere lookup triggers a new request for the creditor of the chosen
  // bill, 87654321. Its answer puts the right name back in place of "Somebody else".
  fixture.destroy();
  await answerCreditor('73', '87654321', 'Water Ltd');
  expect(read(bills.selectCreditorDisplayName)).toBe('Water Ltd');
});

test.each([
  ['a bill', billTab, 'payment-id', '+71<000000000000018+12345678<', 'form-saveButton'],
  ['an account', external, 'reg-number', '7065 0001035364', 'save-external-account'],
])('chooses %s without an answer about its numbers after 10 seconds', async (_, tab, field, numbers, button) => {
  await open(tab);
  vi.useFakeTimers();
  // The steps are started but not awaited, because they may depend on timers that move only with
  // the fake clock.
  const pressed = isSorted(field, numbers).then(() => page.click(button));
  await vi.advanceTimersByTimeAsync(9_000);
  await pressed;
  expect(chosen()).toBeUndefined();
  // Nothing has answered the request. After 9 seconds the choice is still pending, and at 11
  // seconds the limit of 10 has passed, so the numbers are accepted unchecked.
  await vi.advanceTimersByTimeAsync(2_000);
  expect(chosen()).toBeDefined();
});

// --- The camera ------------------------------------------------------------------------------------------------------

test('the camera reads a slip, even if it has another type', async () => {
  platforms = ['hybrid'];
  // The drawer starts with card type 71. The slip has 75 and a payment id of 16 digits, one more
  // than 71 allows, so the type has to change along with the number.
  camera.takeImage.mockReturnValue(of({ result: '+75<0000000000000018+12345678<' }));
  await open(billTab);
  await page.click('form-scanButton');
  await fixture.whenStable();
  expect(camera.close).toHaveBeenCalledOnce();
  expect((page.get('payment-id') as HTMLInputElement).value).toBe('0000000000000018');
  expect((page.get('payment-id') as HTMLInputElement).disabled).toBe(false);
  await answerCreditor('75', '12345678', 'Power Ltd');
  await page.click('form-saveButton');
  expect(chosen()?.payBill).toEqual({ cardType: '75', creditorId: '12345678', paymentId: '0000000000000018' });
});

test('turns the camera off if the customer has left while it was starting', async () => {
  platforms = ['hybrid'];
  // As long as this subject is silent, the camera is still starting. That leaves room to press
  // stop and destroy the component in between.
  const started = new Subject<null>();
  camera.activate.mockReturnValueOnce(started);
  await open(billTab);
  await page.click('form-scanButton');
  await page.click('stop-scan');
  expect((page.get('payment-id') as HTMLInputElement).disabled).toBe(false);
  fixture.destroy();
  // A camera that hasn't started can't be closed yet. The closing has to wait for the start and
  // must still happen after the component is gone, or the camera would stay on.
  expect(camera.close).not.toHaveBeenCalled();
  started.next(null);
  expect(camera.close).toHaveBeenCalledOnce();
  expect(camera.takeImage).not.toHaveBeenCalled();
});

test('explains how to allow the camera if the customer has refused it', async () => {
  platforms = ['hybrid'];
  permission = 'denied';
  await open(billTab);
  await page.click('form-scanButton');
  // The refusal is noticed before the camera is touched, and the customer gets an explanation
  // instead.
  expect(camera.activate).not.toHaveBeenCalled();
  expect(overlays.alerts[0]!.config.title).toBe('The app isn’t allowed to use the camera');
});
