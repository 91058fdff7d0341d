/*
 * Runs the direct debit components with the real store, effects and mappers, while HTTP, overlays,
 * navigation and signing permission are replaced by fakes. A test opens a page with openDetails or
 * openCreation, acts through the harness, answers each request by hand and then checks the page,
 * the overlays or the recorded actions. The shared variables are filled by setUp and those two
 * functions, so one of them has to run first. Requests stay open until a test takes them, which
 * lets it look at the page while an answer is still missing.
 */
import { registerLocaleData } from '@angular/common';
import { HttpErrorResponse } from '@angular/common/http';
import { HttpTestingController } from '@angular/common/http/testing';
import da from '@angular/common/locales/da';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ActivatedRoute, convertToParamMap, Router } from '@angular/router';
import { NavController } from '@ionic/angular';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import {
  FeatureTogglingService,
  I18N_CONFIGURATION_TOKEN,
  OpsTogglingService,
  TELEMETRY_STRATEGY,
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
import { firstValueFrom, of } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import type { PickedAccount, PickerAccount } from '../../accounts';
import { TRANSFER_PERMISSION_CHECK } from '../../consents/contract';
import { ContactService, GeneralErrorHandlerService } from '../../core';
import { PRESENTATION_CURRENCY } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import { REFRESH_TOKEN, SignActions } from '../../session/contract';
import { recurring } from '../recurring/background';
import { overviewLoadRecurringPayments } from '../recurring/contract';
import { providePaymentApis } from '../testing';
import { recurringPaymentsChanged, showToast } from '../transfer/contract';
import { directDebit } from './background';
import { bsAccountsLoadResponse, createDirectDebitAgreement } from './contract';
import { DirectDebitAgreementModalComponent } from './creation/direct-debit-agreement-modal.component';
import { ErrorEmptyStateComponent } from './creation/error-empty-state.component';
import { RecurringPaymentsBsCreateComponent } from './creation/recurring-payments-bs-create.component';
import { BsDetailsMapperService } from './details/bs-details-mapper.service';
import { RecurringPaymentsBsDetailsComponent } from './details/recurring-payments-bs-details.component';
import { BsAccountsService, RecurringPaymentsErrorMapperService, type WireBsDetails } from './direct-debit-gateway';
import texts from './texts/en.json';

// Angular has only the formats for American English built in, and formatting for a locale without
// registered data throws an error.
registerLocaleData(da);
/**
 * The overview and the owners of an account are outside this path, so the tests write those
 * addresses out.
 */
const PATH = 'cvx/micro/recurringpayments/bs';
/**
 * The bank's form of an agreement, as it arrives over HTTP. Tests replace single top-level fields
 * of it through openDetails.
 */
const details: WireBsDetails = {
  creditorName: 'Power',
  customerAgreementName: 'At home',
  account: { regNo: '0400', accountNo: '0012', accountName: 'Bills', shadowAccountId: '7', shadowAccountName: 'Home' },
  cancelDialogMessage: 'You pay yourself from now on.',
  detailLines: [{ key: 'Number', values: ['1', '2'] }],
  permissions: { allowedToCancel: true, allowedToChangeName: true, allowedToChangeAccount: true },
  payments: [{ amount: 99.5, date: '01.02.2026' }],
};
/**
 * The app's form of an account, already mapped. Its accountNo keeps the leading zeros: the
 * membership check sends '0012', but the validation sends the number 12.
 */
const account: PickerAccount = {
  regNo: '0400',
  accountNo: '0012',
  publicId: 'one',
  ownerRef: 42,
  name: 'Bills',
  currency: 'DKK',
  balance: { balanceAccount: 5, availableBalance: 5 },
  shadowAccounts: [{ id: 'h', name: 'Home', balance: 4 }],
};

let gateway: HttpTestingController;
let overlays: FakeOverlays;
let store: Store;
/**
 * Filled by the record reducer, with the actions of the components, the effects and the tests in
 * the order in which they reach the store.
 */
let dispatched: Action[];
let modal: FakeModalRef;
let fixture: ComponentFixture<unknown>;
let page: KitHarness;
/**
 * Read by setUp, so a test that needs another platform has to set it before it opens a page.
 */
let platforms: string[];
const navigation = { navigateBack: vi.fn() };
const generalErrors = { showGeneralToast: vi.fn() };
/**
 * By default the customer is permitted and nothing is blocked. A test changes a single answer with
 * mockReturnValueOnce, after which the default applies again.
 */
const isPermitted = vi.fn(() => of(true));
const checkWithModal = vi.fn((_check: object) => of({ blocking: false }));

beforeEach(() => {
  // Removes the recorded calls but keeps the default answers of the mocks, which are created once
  // for all tests.
  vi.clearAllMocks();
  dispatched = [];
  platforms = ['desktop'];
});
/**
 * Called from within each test and not from beforeEach, so that the test can choose the platform
 * first.
 */
function setUp(): void {
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting({ platforms }),
      provideTranslateService(),
      provideStore({
        // A reducer sees every action that reaches the store, also those sent by effects, which a
        // spy on one component would miss. It returns its state unchanged and serves for recording
        // alone.
        record: (state = null, action: Action) => {
          dispatched.push(action);
          return state;
        },
      }),
      provideEffects(),
      {
        provide: ActivatedRoute,
        useValue: { snapshot: { paramMap: convertToParamMap({ internalNo: '1', agreementNo: '2' }) } },
      },
      providePaymentApis(),
      { provide: ContactService, useValue: { phoneNumber: '70101010' } },
      { provide: FeatureTogglingService, useValue: { isFeatureEnabled: () => of(false) } },
      { provide: GeneralErrorHandlerService, useValue: generalErrors },
      { provide: I18N_CONFIGURATION_TOKEN, useValue: of({ locale: 'en', presentationCurrency: 'DKK' }) },
      { provide: NavController, useValue: navigation },
      { provide: OpsTogglingService, useValue: { checkWithModal } },
      { provide: PRESENTATION_CURRENCY, useValue: 'DKK' },
      { provide: REFRESH_TOKEN, useValue: { refreshTokenBeforeCall: () => of('OK') } },
      { provide: Router, useValue: { url: '/tmq/recurring-payments/bs/1/2', currentNavigation: () => null } },
      { provide: TELEMETRY_STRATEGY, useValue: { trackEvent: vi.fn() } },
      { provide: TRANSFER_PERMISSION_CHECK, useValue: { createRedirectingTransferPermissionCheck: isPermitted } },
      ...provideModal(),
      ...recurring.providers!,
      ...directDebit.providers!,
    ],
  });
  // The real English texts are used, so the expectations compare the words that a customer reads.
  // Changing a text in en.json can therefore fail a test here.
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', texts);
  translate.use('en');
  gateway = TestBed.inject(HttpTestingController);
  overlays = TestBed.inject(FakeOverlays);
  store = TestBed.inject(Store);
  modal = TestBed.inject(ModalRef) as FakeModalRef;
}

const settle = async () => {
  // The timer lets promise callbacks that are already waiting run first, and whenStable then waits
  // for the page to be rendered. Under fake timers this would never finish, because nobody
  // advances the clock.
  await new Promise((resolve) => setTimeout(resolve));
  await fixture.whenStable();
};
/** Answers the open request to this address, and returns the body that was sent. */
async function answer(path: string, body: object | null, status = 200): Promise<unknown> {
  // Fails if there is no such request or more than one, so each call also proves that nothing was
  // sent twice. Comparing url alone leaves query parameters out.
  const request = gateway.expectOne(({ url }) => url === path);
  request.flush(body, { status, statusText: 'Status' });
  await settle();
  return request.request.body;
}
/**
 * Takes the matching requests off the list of open ones. After a true result the same request
 * can't be answered any more, and asking again gives false.
 */
const isAsked = (path: string) => gateway.match(({ url }) => url === path).length > 0;
const count = ({ type }: { type: string }) => dispatched.filter((action) => action.type === type).length;

// --- One agreement ---------------------------------------------------------------------------------------------------

async function openDetails(own: Partial<WireBsDetails> = {}): Promise<void> {
  setUp();
  fixture = TestBed.createComponent(RecurringPaymentsBsDetailsComponent);
  page = kitHarness(fixture);
  await settle();
  // The address is made of the two route parameters from setUp, internalNo 1 and agreementNo 2.
  await answer(`${PATH}/1-2`, { ...details, ...own });
}

test('shows a new description at once, and restores the old one if the bank refuses it', async () => {
  await openDetails();
  const shown = () => (page.get('descriptionInput') as HTMLInputElement).value;
  page.get('descriptionInput').focus();
  await settle();
  // Typing appends to the present text and '<' is removed, so 'At home' becomes 'At home 1'.
  await page.type('descriptionInput', ' <1');
  expect(shown()).toBe('At home 1');
  await page.click('cancel-btn');
  expect(shown()).toBe('At home');

  // Pressing Enter keeps the cursor in the field.
  const enter = new KeyboardEvent('keydown', { key: 'Enter' });
  // The text equals the saved one again at this point, so Enter has nothing to send.
  page.get('descriptionInput').dispatchEvent(enter);
  expect(isAsked(`${PATH}/name`)).toBe(false);
  await settle();

  await page.type('descriptionInput', '!');
  await page.click('save-btn');
  // The request is still open here: the new text comes from the store and not from the bank, and
  // the input has given way to plain text.
  expect(fixture.nativeElement.querySelector('tmq-bs-description').textContent).toContain('At home!');
  expect(fixture.nativeElement.querySelector('#descriptionInput')).toBeNull();
  // A 400 is a clear refusal, so the former description returns and one toast tells the customer.
  const body = await answer(`${PATH}/name`, {}, 400);
  expect(body).toEqual({ internalNo: '1', agreementNo: '2', customerAgreementName: 'At home!' });
  expect(shown()).toBe('At home');
  expect(count(showToast)).toBe(1);
});

test('shows the new account after the bank has changed it', async () => {
  await openDetails();
  const field = fixture.nativeElement.querySelector('#accountPicker input') as HTMLInputElement;
  expect(field.value).toBe('Bills - Home');
  field.click();
  const wire = { regNumber: '0400', accountNumber: 9, publicId: 'two', accountName: 'Salary' };
  const balance = { amount: 70, currencyCode: 'DKK' };
  const shadowAccounts = [{ shadowAccountId: 's', shadowAccountName: 'Sea', balance }];
  const accounts = [{ ...wire, accountOwnerRefNumber: '0042', balance, shadowAccounts }];
  await answer(`${PATH}/accounts/1-2`, { accounts });
  pick(accountsShown()[0]!);
  await settle();
  // The input leaves the page while the change is being saved, so later steps have to look it up
  // again.
  expect(field.isConnected).toBe(false);
  // The account number came as the number 9 and is sent as text. pick has chosen the first shadow
  // account, hence the id 's'.
  expect(await answer(`${PATH}/agreement/account`, { status: 'OK' })).toEqual({
    internalNo: '1',
    agreementNo: '2',
    regNo: '0400',
    accountNo: '9',
    shadowAccountId: 's',
  });
  // The bank has agreed, but accountSaving stays true until the details are loaded again, so the
  // picker is still missing.
  expect(fixture.nativeElement.querySelector('#accountPicker input')).toBeNull();
  await answer(`${PATH}/1-2`, { ...details, account: { regNo: '0400', accountNo: '9', accountName: 'Salary' } });
  expect((fixture.nativeElement.querySelector('#accountPicker input') as HTMLInputElement).value).toBe('Salary');

  // Changes the account a second time, now to see what happens if the details can't be read
  // afterwards.
  (fixture.nativeElement.querySelector('#accountPicker input') as HTMLInputElement).click();
  pick(accountsShown()[0]!);
  await settle();
  await answer(`${PATH}/agreement/account`, { status: 'OK' });
  expect(dispatched.findLast(({ type }) => type === showToast.type)).toMatchObject({
    parameters: { creditorName: 'Power' },
  });
  // An empty body counts as a failed load. Because the account has just been changed, the reducer
  // drops the old details and the page shows the error instead of the former account.
  await answer(`${PATH}/1-2`, null!);
  expect(fixture.nativeElement.textContent).toContain('We can’t load the agreement');
});

/**
 * The open agreement is 1-2, so '2' means that it still exists and '3' that it has ended.
 * internalNo is a number here and text in the route, and both have to count as the same key.
 */
const overviewWith = (agreementNo: string) => ({
  transfers: [],
  loans: [],
  paymentServices: [{ internalNo: 1, agreementNo, creditorName: 'Power', account: {} }],
});
const answerOverview = (agreementNo: string) => answer('cvx/micro/recurringpayments', overviewWith(agreementNo));

test('an agreement counts as ended if the browser has repeated the request', async () => {
  await openDetails();
  await page.click('cancel-agreement');
  overlays.alerts[0]!.answer(true);
  await settle();
  // The first attempt may have ended the agreement, so the repeated one finds nothing. A 404 alone
  // doesn't decide this: the overview is read, and the agreement is missing there.
  gateway.expectOne(`${PATH}/cancel`).flush(null, { status: 404, statusText: 'Not Found' });
  await settle();
  await answerOverview('3');
  expect(overlays.toasts.at(-1)!.message).toBe('Your direct debit to Power has been cancelled.');
});

test('ends an agreement only after the customer has confirmed, and reports an unknown outcome as unknown', async () => {
  await openDetails();
  await page.click('cancel-agreement');
  // Declining the dialog must not send anything, which is checked before the second dialog is
  // opened.
  overlays.alerts[0]!.answer(false);
  await settle();
  expect(isAsked(`${PATH}/cancel`)).toBe(false);

  await page.click('cancel-agreement');
  expect(overlays.alerts[1]!.config.message).toBe('You pay yourself from now on.');
  overlays.alerts[1]!.answer(true);
  await settle();
  // Switched on only now, because settle above needs the real clock.
  vi.useFakeTimers();
  gateway.expectOne(`${PATH}/cancel`).error(new ProgressEvent('error'));
  // The overview is read three times: at once, 2 seconds later and another 4 seconds later, so 6
  // seconds in total. The agreement is listed each time, which doesn't prove that the cancellation
  // failed, as it may still be in progress.
  for (const pause of [0, 2000, 4000]) {
    await vi.advanceTimersByTimeAsync(pause);
    gateway.expectOne('cvx/micro/recurringpayments').flush(overviewWith('2'));
  }
  // Lets the callbacks of the last answer run before the real clock returns, since the toast
  // depends on them.
  await vi.advanceTimersByTimeAsync(0);
  vi.useRealTimers();
  expect(overlays.toasts.at(-1)!.message).toContain('We don’t know');
  // With an unknown outcome the customer stays on the page, but the other pages are still told
  // once that the payments may have changed.
  expect(navigation.navigateBack).not.toHaveBeenCalled();
  expect(count(recurringPaymentsChanged)).toBe(1);
  // The overview shows whether the agreement still exists.
  const readOverview = async (agreementNo: string) => {
    store.dispatch(overviewLoadRecurringPayments());
    await answerOverview(agreementNo);
  };
  // The agreement is still listed, so the reducer leaves the details alone and they can be
  // cancelled again.
  await readOverview('2');

  await page.click('cancel-agreement');
  overlays.alerts[2]!.answer(true);
  await settle();
  await answer(`${PATH}/cancel`, {});
  expect(overlays.toasts.at(-1)!.message).toBe('Your direct debit to Power has been cancelled.');
  expect(navigation.navigateBack).toHaveBeenCalledOnce();
  // Now the agreement is missing, so the reducer replaces the details by an error state, even
  // though the component still exists.
  await readOverview('3');
  expect(fixture.nativeElement.textContent).toContain('We can’t load the agreement');
});

test("shows values that can't be changed as text", async () => {
  const permissions = { allowedToCancel: false, allowedToChangeName: false, allowedToChangeAccount: false };
  // The explicit undefined overwrites the description in the spread. Leaving the field out would
  // keep 'At home'.
  await openDetails({ permissions, customerAgreementName: undefined, status: 'Ends soon' });
  const root = fixture.nativeElement as HTMLElement;
  expect(root.querySelector('tmq-bs-description')!.textContent).toContain('No description');
  expect(page.text('status-label')).toBe('Ends soon');
  expect((page.get('cancel-agreement') as HTMLButtonElement).disabled).toBe(true);
  expect(isAsked(`${PATH}/accounts/1-2`)).toBe(false);
});

test('keeps the agreement visible during a reload, which shows whether a change without an answer was saved', async () => {
  await openDetails();
  const comeBack = async () => {
    // Entering, leaving and entering again together lead to exactly one load, since the request
    // below is expected once.
    for (const name of ['ionViewDidEnter', 'ionViewWillLeave', 'ionViewDidEnter'])
      fixture.nativeElement.dispatchEvent(new CustomEvent(name));
    await settle();
  };
  const description = () => (page.get('descriptionInput') as HTMLInputElement).value;
  await comeBack();
  // The answer is still missing, but loading the same agreement keeps the details that are already
  // there.
  expect(description()).toBe('At home');
  await answer(`${PATH}/1-2`, { ...details, customerAgreementName: 'By the sea' });
  expect(description()).toBe('By the sea');

  await comeBack();
  // Takes this load off the list, so that the later load of the same address can be found as a
  // single request.
  const older = gateway.expectOne(`${PATH}/1-2`);
  await page.type('descriptionInput', '!');
  await page.click('save-btn');
  // The older load could still carry the former description and would overwrite the new one, so
  // saving cancels it.
  expect(older.cancelled).toBe(true);
  // Unlike a 400, a 502 leaves open whether the description was saved. No toast appears, and the
  // details are loaded again to find out.
  await answer(`${PATH}/name`, {}, 502);
  await answer(`${PATH}/1-2`, { ...details, customerAgreementName: 'By the sea!' });
  expect(description()).toBe('By the sea!');
  expect(count(showToast)).toBe(0);
});

test("maps the bank's data for the app", async () => {
  // No component is created here, so settle and answer, which need a fixture, can't be used and
  // the gateway is answered directly.
  setUp();
  const mapper = TestBed.inject(BsDetailsMapperService);
  // The line has the values '1' and '2', and the first one is taken.
  expect(mapper.mapDetails(details)).toEqual([{ key: 'Number', value: '1' }]);
  const name = (accountName: string, shadowAccountName?: string) =>
    mapper.mapSelectedAccountToSelectedAccount({ accountName, shadowAccountName }).displayName;
  // Without an account name the result is empty, even if the shadow account has a name.
  expect([name('A', 'B'), name('A'), name('', 'B')]).toEqual(['A - B', 'A', '']);

  const errors = TestBed.inject(RecurringPaymentsErrorMapperService);
  // The body is plain text and not an object, so the status is kept and the fields about the
  // bank's message become null.
  const failure = new HttpErrorResponse({ status: 502, statusText: 'Bad', error: 'no record' });
  expect(errors.mapHttpErrorResponseToRecurringPaymentsResponseError(failure)).toEqual({
    statusCode: 502,
    statusText: 'Bad',
    fieldName: null,
    message: null,
    messageCode: null,
    messageType: null,
  });

  // Subscribes at once, so the request is already open when it is answered below. Awaiting here
  // would wait forever.
  const accounts = firstValueFrom(
    TestBed.inject(BsAccountsService).loadBsAccountsDetails$({ internalNo: '1', agreementNo: '2' }),
  );
  const numbers = { regNumber: '0400', accountNumber: 1 };
  const wire = { ...numbers, accountOwnerRefNumber: '0042', balance: { amount: 70, currencyCode: 'DKK' } };
  const part = { shadowAccountId: 7, shadowAccountName: 'Home', balance: { amount: 20, currencyCode: 'DKK' } };
  // The first account has no availableAmount and a null among its shadow accounts; the null is
  // dropped. The second one states an available amount of 0.
  gateway.expectOne(`${PATH}/accounts/1-2`).flush({
    accounts: [
      { ...wire, shadowAccounts: [null] },
      { ...wire, availableAmount: { amount: 0 }, shadowAccounts: [part] },
    ],
  });
  const [unknown, empty] = await accounts;
  // The owner's number arrives as the text '0042' and becomes the number 42.
  expect(unknown).toMatchObject({ ownerRef: 42, shadowAccounts: [], shadowAccountsAvailable: false });
  expect(empty!.shadowAccounts).toEqual([{ id: 7, name: 'Home', balance: 20 }]);
  // If nothing is available, 0 is shown and not the balance, which includes reserved money.
  expect([unknown, empty].map((each) => each!.balance.availableBalance)).toEqual([70, 0]);

  const accountsOfNew = firstValueFrom(TestBed.inject(BsAccountsService).loadBsAccounts$());
  const flat = { regNo: '0400', accountNo: 2, name: 'Budget', ownerRef: 43 };
  // The accounts for a new agreement can come in two forms with different field names. Both have
  // to give the same result, with accountNo as text and ownerRef as a number.
  gateway.expectOne(`${PATH}/v2/accounts`).flush({ accounts: [wire, flat] });
  expect((await accountsOfNew).map(({ accountNo, ownerRef }) => [accountNo, ownerRef])).toEqual([
    ['1', 42],
    ['2', 43],
  ]);
});

// --- A new agreement -------------------------------------------------------------------------------------------------

const accountsShown = () =>
  (overlays.modals.at(-1)!.config.componentProps as { accounts: readonly PickerAccount[] }).accounts;
/** Picks the first shadow account if the account has any. */
const pick = (selectedAccount: PickerAccount) =>
  (overlays.modals.at(-1)!.config.componentProps as { select: (picked: PickedAccount) => void }).select({
    selectedAccount,
    selectedShadowAccount: selectedAccount.shadowAccounts?.[0],
  });
const valueOf = (id: string) => (page.get(id) as HTMLInputElement).value;
const accountField = () => fixture.nativeElement.querySelector('tmq-account-picker-field input') as HTMLInputElement;
/**
 * The owner with number 1 stands for the customer who is logged in.
 */
const owner = (refNo: string) => ({ name: `Owner ${refNo}`, refno: refNo, loggedInUser: refNo === '1' });

async function openCreation(): Promise<void> {
  setUp();
  fixture = TestBed.createComponent(RecurringPaymentsBsCreateComponent);
  page = kitHarness(fixture);
  await settle();
  // Puts the accounts into the store without a request. This has to follow the first settle,
  // because a load action sent while the page starts would clear the list again.
  store.dispatch(bsAccountsLoadResponse({ accounts: [account] }));
  await settle();
}
async function chooseAccount(...owners: string[]): Promise<void> {
  // The owners are requested only after an account has been picked, under its publicId 'one'. A
  // single owner is taken without a question, while several open an action sheet.
  accountField().click();
  pick(account);
  await answer('cvx/micro/recurringpayments/accounts/one/owners', owners.map(owner));
}
async function fillIn(): Promise<void> {
  await page.type('pbsNumber', '12345678');
  await page.type('debtorGroup', '00012');
  // The hyphen and the space are there to be removed: 'Æ7b' is what gets sent.
  await page.type('customerNumber', 'Æ-7 b');
  await chooseAccount('7');
  await answer(`${PATH}/directdebitagreement`, null); // no membership is missing
}
async function submitAndSign(signId: string): Promise<void> {
  const submit = page.get('submit-button');
  // Clicks twice before anything can be rendered. Since answer accepts exactly one request, the
  // second click must not send another.
  submit.click();
  submit.click();
  await settle();
  const agreement = { pbsNumber: '12345678', fromAccountNumber: 12, fromShadowAccountId: 'h' };
  // The signature is created from the bank's reply and not from the form. The additional field of
  // that reply must not be passed on.
  await answer(`${PATH}/validate`, { ...agreement, more: 'of the bank' });
  expect(await answer(`${PATH}/sign`, { signId })).toEqual(agreement);
  expect(dispatched.findLast(({ type }) => type === SignActions.create.type)).toMatchObject({
    payload: { signId, flavor: 'drawer' },
  });
}
/**
 * Plays the part of the session, which reports a finished signature through the store.
 */
const sign = (signId: string) =>
  store.dispatch(SignActions.completed({ payload: { signId, signData: '', signMetaData: {} } }));

// The second round shows that nothing is left over from the first: the form is empty, can be
// closed without a question and works with a new signId.
test('signs and confirms each agreement once, including a second one in the same modal', async () => {
  await openCreation();
  for (const signId of ['a', 'b']) {
    expect(await modal.canDismiss!()).toBe(true);
    await fillIn();
    // Once something has been filled in, closing needs a confirmation, so canDismiss gives the
    // texts of a dialog instead of true.
    expect(await modal.canDismiss!()).toMatchObject({ okBtn: 'Close without setting up' });
    await submitAndSign(signId);
    // Signatures of other parts of the app pass through the same store, so a foreign signId must
    // not confirm this agreement.
    sign('of somebody else');
    await settle();
    expect(isAsked(PATH)).toBe(false);
    sign(signId);
    await settle();
    expect(await answer(PATH, {})).toEqual({ signId });
    expect(fixture.nativeElement.querySelector('form')).toBeNull();
    // The agreement is saved, so there is nothing left to lose and closing needs no question.
    expect(await modal.canDismiss!()).toBe(true);
    await page.click('create-another');
    expect([valueOf('pbsNumber'), accountField().value]).toEqual(['', '']);
  }
  expect(count(SignActions.create)).toBe(2);
  expect(count(overviewLoadRecurringPayments)).toBe(2);
  // Takes whatever requests are still open, such as those for the overview, without expecting
  // anything about them.
  gateway.match(() => true);
});

test('sends what the customer has typed, without characters that are not allowed', async () => {
  await openCreation();
  await fillIn();
  await page.click('submit-button');
  // The account number '0012' is sent as 12, but the registration number and the debtor group stay
  // text, because their leading zeros count. The customer number has lost its hyphen and space.
  expect(gateway.expectOne(`${PATH}/validate`).request.body).toEqual({
    agreementOwnerRefNumber: '42',
    fromAccountName: 'Bills',
    fromAccountNumber: 12,
    fromRegNumber: '0400',
    fromShadowAccountId: 'h',
    fromShadowAccountName: 'Home',
    customerAgreementName: '',
    customerNumber: 'Æ7b',
    debtorGroup: '00012',
    pbsNumber: '12345678',
  });
});

test('a cancelled signature returns to the form, a failed one closes the modal', async () => {
  await openCreation();
  await fillIn();
  await submitAndSign('a');
  // Cancelling keeps the form with its values, so the same agreement can be submitted again and
  // gets a new signId.
  store.dispatch(SignActions.canceled({ payload: { signId: 'a' } }));
  await settle();
  await submitAndSign('b');
  store.dispatch(SignActions.error({ payload: { signId: 'b', errorMessage: '', errorCode: 2 } }));
  await settle();
  expect(overlays.modals.at(-1)!.config.component).toBe(ErrorEmptyStateComponent);
  // The error is shown on top, and the form's own modal closes only after the customer has closed
  // that error.
  expect(modal.isClosed).toBe(false);
  await overlays.closeTopmost();
  await settle();
  expect(modal.isClosed).toBe(true);
});

test("if the signature can't be prepared, the form stays open and can be sent again", async () => {
  await openCreation();
  await fillIn();
  await page.click('submit-button');
  await answer(`${PATH}/validate`, {});
  // The signature was never started, so the outcome is certain and isUnknown is false. That is why
  // sending again is allowed here, unlike after a lost confirmation.
  await answer(`${PATH}/sign`, {}, 500);
  expect(overlays.modals.at(-1)!.config).toMatchObject({
    component: ErrorEmptyStateComponent,
    componentProps: { isUnknown: false },
  });
  await overlays.closeTopmost();
  await settle();
  expect([modal.isClosed, valueOf('pbsNumber')]).toEqual([false, '12345678']);
  await submitAndSign('a');
});

test('if the answer to the confirmation is lost, the outcome is unknown and nothing is sent again', async () => {
  await openCreation();
  await fillIn();
  await submitAndSign('a');
  sign('a');
  await settle();
  // A network error has no answer from the bank, so the agreement may exist. The receipt says so,
  // and the missing submit button keeps the customer from creating it twice.
  gateway.expectOne(PATH).error(new ProgressEvent('error'));
  await settle();
  expect(page.text('payments-bs-receipt')).toContain('We don’t know whether');
  expect(fixture.nativeElement.querySelector('[data-testid=submit-button]')).toBeNull();
  // The overview is loaded even so, since it can show whether the agreement was created.
  expect(count(overviewLoadRecurringPayments)).toBe(1);

  // The next time, the modal starts with an empty form.
  fixture.destroy();
  // The store lives on after the component is destroyed, so the unknown outcome would still be
  // there if the new component didn't reset the signing state.
  fixture = TestBed.createComponent(RecurringPaymentsBsCreateComponent);
  page = kitHarness(fixture);
  await settle();
  expect(fixture.nativeElement.querySelector('tmq-recurring-payments-bs-receipt')).toBeNull();
  expect(page.get('submit-button')).toBeTruthy();
});

test("shows the bank's reasons for refusing an agreement next to the fields that they are about", async () => {
  await openCreation();
  await fillIn();
  // Submits the form and lets the bank reject it. Called without a validation, it stands for an
  // error that gives no reason.
  const refuse = async (status: number, validation?: object) => {
    await page.click('submit-button');
    await answer(`${PATH}/validate`, { validation }, status);
  };
  const changeDebtorGroup = (value: string) => {
    // Sets the whole value, because page.type would append to it. The input event is needed for
    // the form to notice the change.
    const field = Object.assign(page.get('debtorGroup'), { value });
    field.dispatchEvent(new InputEvent('input'));
    return settle();
  };
  const root = fixture.nativeElement as HTMLElement;
  // The reason names no field, so it appears as a toast and not next to an input.
  await refuse(400, { messageCode: 'HOB7515' });
  expect(overlays.toasts).toEqual([
    { message: 'You already have this agreement.', messageType: 'warning', durationInMs: 5000 },
  ]);
  await refuse(500);
  expect(overlays.modals.at(-1)!.config.component).toBe(ErrorEmptyStateComponent);
  // The two server errors are treated differently: a 500 opens the error modal, a 502 is left to
  // the general handler. Neither marks a field.
  await refuse(502);
  expect(generalErrors.showGeneralToast).toHaveBeenCalledOnce();
  expect(root.textContent).not.toContain('We don’t recognise this number');
  await refuse(400, { fieldName: 'customerNumber', messageCode: 'HOB7' });
  expect(page.get('customerNumber').closest('kit-form-field')!.textContent).toContain('We don’t recognise this number');
  await changeDebtorGroup('12');
  await refuse(400, { fieldName: 'pbsNumber', messageCode: 'HOB7518' });
  expect(root.querySelector('.creditor > :first-child')!.textContent).toContain('We don’t recognise this number');
  // The message is at the creditor number, but both numbers together identify the creditor.
  // Changing either one makes the bank's answer outdated, so the message goes away.
  await changeDebtorGroup('13');
  expect(root.textContent).not.toContain('We don’t recognise this number');
  // A refusal must not block the form: it can be sent again after the correction, and no signature
  // has been started by any of the attempts.
  await page.click('submit-button');
  expect(isAsked(`${PATH}/validate`)).toBe(true);
  expect(count(SignActions.create)).toBe(0);
});

test('refuses a number that is empty or has only zeros', async () => {
  await openCreation();
  const message = () => fixture.nativeElement.querySelector('.creditor > :first-child .kit-field-message').textContent;
  const leave = async () => {
    page.get('pbsNumber').dispatchEvent(new Event('blur'));
    await settle();
  };
  // Leaving a field that was never filled in shows no error yet. Only after something has been
  // typed and deleted is the empty field reported.
  await leave();
  expect(message()).not.toContain('Fill this in');
  // The letter is removed, which leaves eight zeros. The length is right, so the zeros themselves
  // are what is refused.
  await page.type('pbsNumber', '00x000000');
  await leave();
  expect([valueOf('pbsNumber'), message()]).toEqual(['00000000', expect.stringContaining('all zeros')]);
  const field = page.get('pbsNumber') as HTMLInputElement;
  field.value = '';
  field.dispatchEvent(new Event('input'));
  await leave();
  expect(message()).toContain('Fill this in');
});

test('looks up the creditor once both numbers are complete', async () => {
  await openCreation();
  // The lookup waits for a pause in typing, and 420 ms is long enough for it to start.
  const wait = () => new Promise((resolve) => setTimeout(resolve, 420));
  await page.type('pbsNumber', '12345678');
  await wait();
  expect(isAsked(`${PATH}/creditor/12345678-0`)).toBe(false);
  // A debtor group of '0' has only zeros and doesn't count as complete, so still nothing is looked
  // up.
  await page.type('debtorGroup', '0');
  await wait();
  expect(isAsked(`${PATH}/creditor/12345678-0`)).toBe(false);
  await page.type('debtorGroup', '5');
  await wait();
  // The address has the debtor group as it was typed, '05' with its zero.
  await answer(`${PATH}/creditor/12345678-05`, { creditorName: 'Power' });
  const name = () => fixture.debugElement.query(By.css('tmq-bs-creditorname p.is-shown'))?.nativeElement.textContent;
  expect(name()).toBe('Power');
  // The group is now '056', which is another creditor. The former name must disappear even before
  // the new lookup is answered.
  await page.type('debtorGroup', '6');
  await wait();
  await settle();
  expect(name()).toBeUndefined();
});

test('on a phone the focus moves to the debtor group after the last digit of the creditor number', async () => {
  platforms = ['mobile'];
  await openCreation();
  // Only an element that is part of the document can receive the focus.
  document.body.append(fixture.nativeElement);
  await page.type('pbsNumber', '12345678');
  page.get('pbsNumber').dispatchEvent(new KeyboardEvent('keyup'));
  expect(document.activeElement?.id).toBe('debtorGroup');
});

test('if the account has several owners, asks which of them the agreement is for', async () => {
  await openCreation();
  await chooseAccount('1', '2');
  // The account isn't taken over until the customer has said which owner the agreement is for.
  expect(accountField().value).toBe('');
  overlays.actionSheets[0]!.choose('2');
  await settle();
  // The account is shown while the membership is still being checked, and is removed again below
  // when the check finds that one is missing.
  expect(accountField().value).toBe('Bills - Home');
  const body = await answer(`${PATH}/directdebitagreement`, {
    directDebitAgreementIsNotPresent: true,
    ownersWithoutDebitAgreement: ['-', 'Ida'],
  });
  expect(body).toEqual({ fromRegNumber: '0400', fromAccountNumber: '0012', accountOwnerRefNumber: '2' });
  expect(accountField().value).toBe('');

  const { component, componentProps } = overlays.modals.at(-1)!.config;
  expect(component).toBe(DirectDebitAgreementModalComponent);
  // The modal is created by hand with the names from its recorded configuration, to check its text
  // as well. The '-' in the list appears as 'you'.
  const membership = TestBed.createComponent(DirectDebitAgreementModalComponent);
  membership.componentRef.setInput('names', (componentProps as { names: string[] }).names);
  await membership.whenStable();
  expect(membership.nativeElement.textContent).toContain('as soon as you og Ida have signed');
  expect(membership.nativeElement.textContent).toContain('+45 70 10 10 10');
});

test("doesn't choose an account if its owners can't be loaded", async () => {
  await openCreation();
  accountField().click();
  pick(account);
  await answer('cvx/micro/recurringpayments/accounts/one/owners', {}, 500);
  // The failure closes the picker but leaves the form open, so the customer can try again.
  expect([accountField().value, overlays.modals.at(-1)!.ref.isClosed, modal.isClosed]).toEqual(['', true, false]);
  // The customer closes the picker before the owners are loaded: no account is chosen.
  accountField().click();
  pick(account);
  await overlays.closeTopmost();
  // The request was not cancelled, as a cancelled one can't be answered. Its late answer has to be
  // ignored instead.
  await answer('cvx/micro/recurringpayments/accounts/one/owners', [owner('1')]);
  expect([accountField().value, modal.isClosed]).toEqual(['', false]);
});

test("opens the form only if the customer may transfer and the feature isn't blocked", async () => {
  // The page itself isn't tested here, but settle needs its fixture.
  await openCreation();
  const isOpened = async () => {
    const before = overlays.modals.length;
    store.dispatch(createDirectDebitAgreement());
    await settle();
    return overlays.modals.length > before;
  };
  isPermitted.mockReturnValueOnce(of(false));
  expect(await isOpened()).toBe(false);
  // The permission comes first: without it, the customer isn't bothered with a message about a
  // blocked feature.
  expect(checkWithModal).not.toHaveBeenCalled();
  checkWithModal.mockReturnValueOnce(of({ blocking: true }));
  expect(await isOpened()).toBe(false);
  expect(checkWithModal).toHaveBeenCalledWith({
    featureKey: 'tmq.micro.recurring-payments.setup-bs-unavailable',
  });
  // Both mocks are back to their defaults, so the same action now opens the form.
  expect(await isOpened()).toBe(true);
});
