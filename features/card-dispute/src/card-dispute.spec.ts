/*
 * Runs the whole dispute modal, with its real store, effects and form elements, against a fake
 * gateway. open() has to come first in a test, because it configures the injector and sets the
 * shared `gateway` that the other helpers read. A test then changes the gateway's answers, clicks
 * or dispatches actions, and checks the visible view and the requests sent. A request without an
 * answer fails, which is how the error cases are produced.
 */
import { importProvidersFrom } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { SIGN_API, type SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { DynamicFormModule, DynamicFormRegistryService } from '@tx-q7700/forms';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, kitHarness, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { of } from 'rxjs';
import { afterEach, expect, test, vi } from 'vitest';
import { CardDisputeApiService } from './card-dispute-api.service';
import { DestinationType as View } from './destination';
import type { TransactionDetails, TransactionsBatch } from './gateway/models';
import { registerDisputeElements } from './questionnaire/elements';
import { ViewControllerComponent } from './screens/view-controller.component';
import * as Dispute from './store/actions';
import {
  DisputeCategoriesEffects,
  DisputeIntroductionEffects,
  DisputeTransactionsEffects,
  DisputeViewControllerEffects,
} from './store/effects';
import { appReducers, clearStoreMetaReducer } from './store/reducers';
import { selectTransactions, selectView } from './store/selectors';

const BASE = 'cvx/micro/card-dispute';
const DETAILS = `GET ${BASE}/accounts/account/transaction/posting/details`;
const INTRODUCTION = `GET ${BASE}/introduction-view`;
/**
 * The ids 456 and 123 come from the loaded transaction details, while the paths with account and
 * posting use the ids that the modal was opened with.
 */
const START = `GET ${BASE}/456/123/initialdestination`;
const BACK = `POST ${BASE}/previousdestination`;
const CATEGORIES = `GET ${BASE}/category-list/account/posting`;
const SUBCATEGORIES = `GET ${BASE}/SUBCATEGORY-list/account/posting`;
const LIST = `GET ${BASE}/456/123/transactionsview`;
const SELECTED = `POST ${BASE}/456/123/selectedtransactions`;
const QUESTIONS = `GET ${BASE}/questionnaire/account/posting`;
const ANSWERS = `POST ${BASE}/account/posting/questionnaire/q/answers`;
const SIGN_ID = `GET ${BASE}/account/posting/signid`;

const props = { publicId: 'account', transactionId: 'posting', menigaTransactionId: 'list' };
const money = { amount: -10, currencyCode: 'DKK' };
/**
 * The ids differ from those in `props`, so a path shows which pair was used. The ampersand in the
 * log id would split the query if it were not encoded.
 */
const transactionDetails: TransactionDetails = {
  transactionId: '123',
  publicId: '456',
  bookingDate: '18.01.2021',
  transactionAmount: money,
  transactionText: 'Shop',
  isCardTransaction: true,
  cardTransactionDetails: { cardUseType: 'internetUse', logId: 'a&b' },
};
/**
 * The amount follows from the id, so '3' costs -300 and the amounts on the page tell which
 * transactions are listed.
 */
const listed = (transactionId: string) => ({
  ...transactionDetails,
  transactionId,
  transactionAmount: { ...money, amount: -100 * Number(transactionId) },
});
const batch = (...ids: string[]): TransactionsBatch => ({ transactions: ids.map(listed), loadOnDemandEnabled: true });

/**
 * open() uses this mock for user actions and for errors, so its calls contain both.
 */
const track = vi.fn();
const telemetry = { trackEvent: () => {}, trackNetworkRequest: () => {}, trackMessage: () => {} };
const navigateToId = vi.fn();
const startSign = vi.fn();
let gateway: FakeGateway;

// This forgets the calls but keeps implementations and return values, so what one test sets on a
// shared mock stays until another replaces it.
afterEach(() => vi.clearAllMocks());

/** Opens the modal at the introduction. `answers` are added to the bank's usual answers. */
async function open(answers: Record<string, unknown> = {}, toggles = { 'create-dispute': true }, opsToggles = {}) {
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideSdkTesting({
        toggles,
        opsToggles,
        staticProps: {
          navigateToId,
          telemetry: { ...telemetry, trackUserAction: track, trackError: track },
        },
      }),
      provideModal(props),
      provideApi(SIGN_API, { startSign }),
      provideStore(appReducers, { metaReducers: [clearStoreMetaReducer] }),
      provideEffects(
        DisputeViewControllerEffects,
        DisputeIntroductionEffects,
        DisputeCategoriesEffects,
        DisputeTransactionsEffects,
      ),
      importProvidersFrom(DynamicFormModule),
    ],
  });
  registerDisputeElements(TestBed.inject(DynamicFormRegistryService));
  gateway = TestBed.inject(FakeGateway);
  // A test's own answers come last and replace the usual ones. An answer of undefined makes that
  // request fail.
  gateway.answers = {
    [DETAILS]: { transactionDetails },
    [INTRODUCTION]: { url: 'https://bank.example/form', hotline: '70 12 34 56', displayServiceFeeAlert: false },
    ...answers,
  };
  const fixture = TestBed.createComponent(ViewControllerComponent);
  for (const [name, value] of Object.entries(props)) fixture.componentRef.setInput(name, value);
  const page = fixture.nativeElement as HTMLElement;
  // The first requests, for the details and the introduction, are answered during this wait.
  await fixture.whenStable();
  return {
    ...kitHarness(fixture),
    page,
    shows: (name: string) => page.querySelector(`card-dispute-${name}`) !== null,
    // Jumps to a view without asking the bank for the next destination.
    async go(nextView: View) {
      TestBed.inject(Store).dispatch(Dispute.changeView({ nextView }));
      await fixture.whenStable();
    },
    stable: () => fixture.whenStable(),
  };
}
const modal = () => TestBed.inject(ModalRef) as FakeModalRef;
/**
 * Gives one entry per request in the order of sending, so the length also tells how often a
 * request was repeated.
 */
const bodies = (request: string) => gateway.requests.filter((sent) => sent.request === request).map(({ body }) => body);
/**
 * A selector for a specific state is assignable to one that takes `never`, so callers need no
 * cast. The cast here is for the store, which is injected without a state type.
 */
const state = <T>(selector: (state: never) => T) =>
  TestBed.inject(Store).selectSignal(selector as unknown as (state: object) => T)();

test('the bank chooses the first view after the customer has accepted the fee', async () => {
  const dispute = await open({
    [INTRODUCTION]: {
      url: '',
      hotline: '',
      serviceFeePriceListUrl: 'https://bank.example',
      displayServiceFeeAlert: true,
    },
    [START]: { initialDestination: View.DISPUTE_COMPLETED },
  });
  const answerFee = async (answer?: boolean) => {
    await dispute.click('create-dispute');
    // Each click opens another fee modal, so the answer belongs to the newest one.
    await TestBed.inject(FakeOverlays).modals.at(-1)!.ref.close(answer);
    await dispute.stable();
  };
  await answerFee(false);
  // Closing the modal without an answer counts as a refusal, just like false.
  await answerFee();
  expect(bodies(START)).toHaveLength(0);
  await answerFee(true);
  expect(bodies(START)).toHaveLength(1);
  await vi.waitFor(() => expect(dispute.shows('dispute-completed-state')).toBe(true));
});

// In the last row the feature is on, but an entry for a disturbance exists. It replaces the button
// with the link even though it isn't blocking.
test.each([
  ['create-dispute', 'sub-button-text', true, {}],
  ['open-link', 'sub-button-text', false, {}],
  ['open-link', 'ops-toggle-enabled-text', true, { 'cdi.create-card-dispute': { blocking: false } }],
])('offers %s with the %s', async (button, text, isEnabled, disturbed) => {
  const dispute = await open({}, { 'create-dispute': isEnabled }, disturbed);
  expect(dispute.get(button)).toBeTruthy();
  expect(dispute.page.textContent).toContain(text);
});

test("shows the hotline if the transaction can't be disputed in the app or could not be loaded, but not while it is loading", async () => {
  const dispute = await open({ [DETAILS]: undefined });
  const call = vi.spyOn(window, 'open').mockReturnValue(null);
  await dispute.click('hotline');
  // The country code is put directly in front of the number that the bank sent.
  expect(call).toHaveBeenCalledExactlyOnceWith('tel:+4570 12 34 56', '_parent');
  call.mockRestore();

  // The first attempt has failed, so the hotline view was visible. Starting again must hide it
  // until the held answer arrives.
  const answer = gateway.hold(DETAILS);
  TestBed.inject(Store).dispatch(Dispute.fetchTransactionDetails(props));
  await dispute.stable();
  expect(dispute.shows('other-transaction-main')).toBe(false);
  await answer({ transactionDetails });
  expect(dispute.shows('card-transaction-main')).toBe(true);
});

test('each level of categories has its own requests to read, send and go back', async () => {
  // The two levels answer in different shapes, an object with `categories` and a bare array, and
  // both must be shown.
  const dispute = await open({
    [CATEGORIES]: { categories: [{ categoryId: 'goods', title: 'Goods' }] },
    [SUBCATEGORIES]: [{ categoryId: 'late', title: 'Late' }],
    [`POST ${BASE}/category`]: { nextDestination: 'SUBCATEGORY' },
    [BACK]: { previousDestination: View.CATEGORY },
  });
  await dispute.go(View.CATEGORY);
  expect(dispute.get('next').ariaDisabled).toBe('true');
  // Before a choice the modal may close at once. After one, canDismiss returns the text of a
  // question instead of true.
  expect(await modal().canDismiss!()).toBe(true);
  await dispute.change('card-dispute-categories', 'goods');
  expect(await modal().canDismiss!()).toMatchObject({ title: 'card-dispute.leave.title' });
  await dispute.click('next');
  expect(bodies(`POST ${BASE}/category`)).toEqual([
    { publicId: 'account', transactionId: 'posting', categoryId: 'goods' },
  ]);
  expect(dispute.text('card-dispute-categories')).toBe('Late');

  await dispute.change('card-dispute-categories', 'late');
  await dispute.click('next'); // this request fails, but the customer can still go back
  expect(dispute.shows('generic-error')).toBe(true);
  await dispute.click('try-again');
  const choice = { publicId: 'account', transactionId: 'posting', categoryId: 'late' };
  // Trying again sends the same choice to the same level, hence two equal bodies.
  expect(bodies(`POST ${BASE}/SUBCATEGORY`)).toEqual([choice, choice]);

  // Now going back fails too. The next attempt must repeat the way back, not the category request
  // that failed before it.
  delete gateway.answers[BACK];
  await dispute.click('previous');
  expect(dispute.shows('categories')).toBe(false);
  gateway.answers[BACK] = { previousDestination: View.CATEGORY };
  await dispute.click('try-again');
  const wayBack = { publicId: 'account', transactionId: 'posting', currentDestination: 'SUBCATEGORY' };
  expect(bodies(BACK)).toEqual([wayBack, wayBack]);
  expect(dispute.text('card-dispute-categories')).toBe('Goods');
});

test('the customer selects transactions in a list that is loaded in parts', async () => {
  const more = `GET ${BASE}/456/123/transactions`;
  const dispute = await open({
    [LIST]: batch('1', '2'),
    [more]: { ...batch('2', '3'), moreTransactionsAvailable: false, smallText: 'No more' },
    [SELECTED]: { nextDestination: View.TRANSACTIONS },
  });
  await dispute.go(View.TRANSACTIONS);
  // Nothing is selected yet, so an empty list is sent. The bank names the same view again, and the
  // list is not requested a second time.
  await dispute.click('next');
  expect(dispute.page.textContent).not.toContain('No more');
  const ids = { publicId: '456', transactionId: '123', cardLogId: 'a&b' };
  TestBed.inject(Store).dispatch(Dispute.fetchNextTransactionsBatch(ids));
  await dispute.stable();
  // The first request has no batch number; the next one asks for batch 1.
  expect(gateway.requests.filter(({ request }) => [LIST, more].includes(request)).map(({ query }) => query)).toEqual([
    { cardLogId: 'a&b' },
    { cardLogId: 'a&b', nextBatchNo: '1' },
  ]);
  expect(dispute.page.textContent).toContain('No more');

  const amounts = [...dispute.page.querySelectorAll('card-dispute-transaction-list .kit-amount')];
  // Transaction 2 is in both batches but is listed once. The part before the decimal comma is
  // enough to recognise each amount.
  expect(amounts.map(({ textContent }) => textContent.trim().split(',')[0])).toEqual(['−100', '−200', '−300']);
  const boxes = dispute.page.querySelectorAll('ion-checkbox');
  const tick = (index: number, checked: boolean) =>
    boxes[index].dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
  // The first box is ticked and cleared again, so of the three only the last one, with id 3, is
  // sent.
  tick(0, true);
  tick(2, true);
  tick(0, false);
  await dispute.click('next');
  expect(bodies(SELECTED)).toEqual([{ selectedTransactionIds: [] }, { selectedTransactionIds: ['3'] }]);

  // The selection is kept in the store and must survive leaving the view, both in the boxes and in
  // the next request.
  await dispute.go(View.INTRODUCTION);
  await dispute.go(View.TRANSACTIONS);
  expect([...dispute.page.querySelectorAll('ion-checkbox')].map(({ checked }) => checked)).toEqual([
    false,
    false,
    true,
  ]);
  await dispute.click('next');
  expect(bodies(SELECTED).at(-1)).toEqual({ selectedTransactionIds: ['3'] });
});

test('a new dispute contains nothing from the previous one, not even a late answer', async () => {
  const dispute = await open();
  const answer = gateway.hold(START);
  await dispute.click('create-dispute');
  await modal().close();
  // The report names the view that was open, so it has to be made before closing clears the store.
  expect(track).toHaveBeenLastCalledWith({
    type: 'cx2_card_dispute_close_modal',
    activeViewOnModalClose: View.INTRODUCTION,
  });
  // The answer belongs to the closed dispute. If it were still applied, the next dispute would
  // begin at the categories.
  await answer({ initialDestination: View.CATEGORY });
  expect(state(selectView)).toMatchObject({ currentView: null, viewLoading: false, transaction: { details: null } });
  expect(state(selectTransactions).selectedIds).toEqual([]);
});

test("reports a view that the app doesn't know, and shows an error if an informative view has no text", async () => {
  const dispute = await open();
  await dispute.go('new-view' as View);
  expect(dispute.shows('page-not-found')).toBe(true);
  expect(track).toHaveBeenCalledWith(new Error('Page not found'), undefined);
  // changeView brings no heading or text along, so the informative view has nothing to show.
  await dispute.go(View.INFORMATIVE_SCREEN);
  expect(dispute.shows('generic-error')).toBe(true);
});

test("the bank's message in place of a dispute can contain a link", async () => {
  const informative = { heading: 'Call us', subheading: 'Today', bankUrl: 'https://www.bank.example/help/' };
  const dispute = await open({
    [START]: { initialDestination: View.INFORMATIVE_SCREEN, initialDestinationInformative: informative },
  });
  await dispute.click('create-dispute');
  expect(dispute.text('bank-url')).toBe('bank.example/help');
});

test('closes the modal before it opens the cards', async () => {
  const dispute = await open();
  await dispute.go(View.DISPUTE_FAILED);
  // The check runs at the moment of navigation, when the modal must already be closed. The
  // expectation below on the number of calls proves that it ran.
  navigateToId.mockImplementation(() => expect(modal().isClosed).toBe(true));
  await dispute.click('card-overview');
  expect(navigateToId).toHaveBeenCalledExactlyOnceWith('card-dispute-mf/paymentcards');
});

test("a second press doesn't open a second dispute", async () => {
  await open();
  const api = TestBed.inject(CardDisputeApiService);
  const { modals } = TestBed.inject(FakeOverlays);
  const first = api.openModal(props);
  void api.openModal(props);
  expect(modals).toHaveLength(1);
  await modals[0].ref.close();
  // The service forgets the open dispute just before this promise settles, so the next call may
  // open a new modal only after this wait.
  await first;
  void api.openModal(props);
  expect(modals).toHaveLength(2);
});

/**
 * Makes one flow with a page per id. Each page has a calendar, whose key is the page id, and a
 * footer with the buttons.
 */
const questionnaire = (...pageIds: string[]) => {
  const pages = pageIds.map((pageId) => ({
    pageId,
    pageElements: [{ type: 'card-dispute-custom-calendar', key: pageId }, { type: 'wizard-footer' }],
  }));
  return { questionnaireId: 'q', version: '1', flows: [{ flowId: 'f', pages }] };
};

test('starts on the first page if the questionnaire has changed since', async () => {
  const dispute = await open();
  await dispute.go(View.QUESTION);
  gateway.answers[QUESTIONS] = questionnaire('a');
  await dispute.click('try-again');
  expect(await modal().canDismiss!()).toMatchObject({ title: 'card-dispute.leave.title' });
  await dispute.go(View.CATEGORY);
  // Page a was open before, but the new questionnaire only has page b. A visible forward button
  // shows that a page was rendered all the same.
  gateway.answers[QUESTIONS] = questionnaire('b');
  await dispute.go(View.QUESTION);
  expect(dispute.page.querySelector('.forward')).not.toBeNull();
});

const error = { type: 'error', signId: 'sign', errorCode: 0 } as const;
/**
 * Without a message the outcome is uncertain, so the bank is asked for the current destination: a
 * completed dispute ends there, while a category leaves the outcome unknown.
 */
const lost = { ...error, errorCode: 1, errorMessage: '' };
// The last column is the destination that the bank names when asked again. Rows without it are
// decided by the result of signing alone.
test.each<[string, SignResult, string, View?]>([
  ['stays on the page', { type: 'canceled', signId: 'sign' }, 'questionnaire'],
  [
    'sees that the dispute is completed',
    { type: 'completed', signId: 'sign', signData: '', signMetaData: {} },
    'dispute-completed-state',
  ],
  ['sees that it was refused', { ...error, errorMessage: 'No' }, 'dispute-failed-state'],
  [
    'sees that the bank has the dispute, although the answer was lost',
    lost,
    'dispute-completed-state',
    View.DISPUTE_COMPLETED,
  ],
  ['can check the outcome again', lost, 'dispute-unknown-state', View.CATEGORY],
])('the customer signs after the questionnaire, and then %s', async (_, result, screen, inBank) => {
  const dispute = await open({
    [QUESTIONS]: questionnaire('a', 'b'),
    [SIGN_ID]: { signId: 'sign' },
    [START]: { initialDestination: inBank },
  });
  startSign.mockReturnValue(of(result));
  await dispute.go(View.QUESTION);
  const forward = () => dispute.page.querySelector<HTMLButtonElement>('.forward')!.click();
  const press = async () => {
    forward();
    await dispute.stable();
  };

  await press(); // the request fails, and the customer's answers are kept
  expect(dispute.page.textContent).toContain('send-failed');
  gateway.answers[ANSWERS] = {};
  await press();
  expect(dispute.page.textContent).not.toContain('send-failed');
  // The customer goes back to an earlier step and returns.
  await dispute.go(View.INTRODUCTION);
  // The questionnaire continues on page b, which the customer had reached, and not on page a. The
  // third body below proves it.
  await dispute.go(View.QUESTION);
  // Even if the bank already names the view after the signature, the customer must sign.
  if (!inBank) gateway.answers[ANSWERS] = { nextDestination: View.DISPUTE_COMPLETED };
  // Page b is the last one, so sending its answers leads to signing.
  await press();
  expect(bodies(ANSWERS)).toMatchObject([{ currentPageId: 'a' }, { currentPageId: 'a' }, { currentPageId: 'b' }]);
  expect(startSign).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ title: 'signing.sign-title', signId: 'sign' }),
  );
  await vi.waitFor(() => expect(dispute.shows(screen)).toBe(true));
});
