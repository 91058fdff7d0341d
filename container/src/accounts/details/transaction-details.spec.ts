/*
 * Tests the page of one transaction as a whole: the real component, reducer and effects run
 * against a fake gateway while the tests press buttons, type and answer requests. Most tests begin
 * with open, which puts a transaction into the store, creates the page and answers its first
 * request; the others call openPage, so that they can decide about that first answer themselves.
 * From there, request takes the expected calls from the gateway in the order in which the page
 * makes them, and settled or whenStable lets the page react before the next step. Store and
 * gateway are new for each test.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, type Params, provideRouter } from '@angular/router';
import { Actions, ofType, provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { LinkingService, PdfViewerService } from '@tx-q7700/corvelle-sdk';
import { CARD_DISPUTE_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { Overlays } from '@tx-q7700/kit';
import { type FakeOverlays, kitHarness, provideKitTesting } from '@tx-q7700/kit/testing';
import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { ContactService } from '../../core';
import { ENVIRONMENT, MICRO_FRONTENDS } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import {
  CategorizationConsentActions,
  TransactionCategoryActions,
  type TransactionEntity,
  TransactionKind,
  TransactionsListActions,
} from '../contract';
import { provideMicro } from '../store/micro-store';
import { provideTransactions } from '../store/provide-transactions';
import { getCommentResponseState } from '../store/selectors';
import { TransactionDetailsActions } from './contract';
import { TransactionDetailsComponent } from './transaction-details.component';
import { TransactionDetailsEffects } from './transaction-details.effects';
import { transactionDetailsReducer } from './transaction-details.reducer';

const base = 'cvx/micro/transactions';
const failure = { status: 500, statusText: 'Server error' };
const refusal = { status: 422, statusText: 'Unprocessable' };
/**
 * Resolves in a later task, when the promise callbacks that are already queued have run. Needed
 * where an effect goes on asynchronously after an answer.
 */
const settled = () => new Promise((done) => setTimeout(done));
/**
 * An expense, so its amount is negative. Months count from 0, so 4 is May, and noon in UTC keeps
 * the date at 20 May in time zones from UTC−12 to UTC+11; a test below looks for 20.05.2026.
 */
const purchase: TransactionEntity = {
  id: 'purchase',
  postingId: 'posting',
  publicId: 'account',
  type: TransactionKind.booked,
  text: 'Kaffe',
  date: { epoch: Date.UTC(2026, 4, 20, 12), utc: '' },
  amount: kroner(-500),
  inSync: true,
  category: { id: '501', isSplit: false, isSplitChild: false, isUncertain: false },
};
/**
 * Keeps the postingId of the purchase, by which the reducer knows which parts belong together.
 * With isSplitChild false it makes what remains of the whole transaction, otherwise a part split
 * off from it. The amounts in one answer should add up to −500, as in −440 and −60.
 */
const part = (id: string, amount: number, isSplitChild: boolean): TransactionEntity => ({
  ...purchase,
  id,
  amount: kroner(amount),
  category: { id: '501', isSplit: !isSplitChild, isSplitChild, isUncertain: false },
});

/** The customer opens another browser tab and comes back. */
function lookElsewhere(): void {
  // The order matters: the document is hidden first and visible last, so the page ends up in view
  // again. The getter is replaced before each event, because listeners read document.hidden when
  // the event arrives.
  for (const hidden of [true, false]) {
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden);
    document.dispatchEvent(new Event('visibilitychange'));
  }
}

const infoUrl = 'https://bank.example/held-payments';
const showPdf = vi.fn();
const openDispute = vi.fn();
let gateway: HttpTestingController;
let store: Store;

beforeEach(() => {
  // provideStore and provideEffects without arguments set up the root that the feature providers
  // after them extend. Those repeat the providers of TransactionDetailsModule, because the page is
  // created here without its route.
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting({ toggles: { 'transactions.category.uncertain.spending': true } }),
      provideApi(CARD_DISPUTE_API, { openModal: openDispute }),
      provideGatewayTesting(),
      provideKitTesting(),
      provideTranslateService(),
      provideRouter([]),
      provideStore({ featureHints: (state = {}) => state }),
      provideEffects(),
      provideTransactions(),
      provideMicro({ transactions: [transactionDetailsReducer] }),
      provideEffects(TransactionDetailsEffects),
      { provide: MICRO_FRONTENDS, useValue: [{ packageName: '@tx-q7700/cx2-mf-card-dispute', version: '1' }] },
      { provide: PdfViewerService, useValue: { showPdf } },
      { provide: ContactService, useValue: { phoneNumber: '70101010' } },
      { provide: ENVIRONMENT, useValue: { resources: { suspiciousPayment: { infoUrl } } } },
    ],
  });
  gateway = TestBed.inject(HttpTestingController);
  store = TestBed.inject(Store);
});

/**
 * Fails unless exactly one open request matches, so a call of it is an assertion even if its
 * result isn't used. A match is taken off the gateway's list, which is why a test can expect the
 * same path several times in a row. Cancelled requests are found too. The url has no query
 * parameters in it, so 'booked' finds the list but not 'booked/purchase'.
 */
const request = (method: string, path: string) =>
  gateway.expectOne((each) => each.method === method && each.url.endsWith(`${base}/${path}`));

/**
 * Fills the store as if the list had been loaded. The rows go in as booked ones whatever their
 * type is, so upcoming and awaiting payments are passed here as well.
 */
function showList(bookedTransactions: readonly TransactionEntity[]): void {
  store.dispatch(
    TransactionsListActions.loadInitialInternalTransactionsResponse({
      publicId: 'account',
      account: { publicId: 'account', name: 'Konto', balance: kroner(0) },
      upcomingTransactionMonths: [],
      bookedTransactions,
      upcomingTransactions: [],
      reservedTransactions: [],
      awaitingTransactions: [],
      hasNoMoreTransactions: true,
      subCategoriesMap: {},
    }),
  );
}

/** Opens the page with these route parameters. */
function openPage(params: Params) {
  // The parameters must be set before the component is created, so that they are there from its
  // first read. Nothing navigates here, so the router runs no resolver.
  TestBed.inject(ActivatedRoute).snapshot.params = params;
  const fixture = TestBed.createComponent(TransactionDetailsComponent);
  fixture.detectChanges();
  return fixture;
}

/**
 * Opens the page of the purchase, changed by the given fields, and answers the request for its
 * details.
 */
async function open(own: object = {}, { external = false } = {}) {
  const transaction = { ...purchase, ...own };
  showList([transaction]);
  store.dispatch(CategorizationConsentActions.categorizationConsentResponse({ status: { isOptedIn: true } }));
  // If external is false, spreading it adds nothing, so the parameter is absent rather than false.
  const fixture = openPage({ transactionId: transaction.id, ...(external && { external: 'external' }) });
  const details = gateway.expectOne(({ url }) => url.endsWith(`/${transaction.id}`));
  // Answers with just the changed fields and one line of details. Text, date and amount are left
  // out unless a test passes them, so the page has to take them from the list.
  details.flush({ ...own, detailLines: [{ key: 'Status', values: ['Done'] }] });
  await fixture.whenStable();
  const element: HTMLElement = fixture.nativeElement;
  // Finds the first button whose text contains the given words. No translations are provided, so
  // the buttons show their keys, and the end of a key is enough to find one. Throws with the text
  // if there is no such button, which tells more than a failed click on undefined.
  const press = async (text: string) => {
    const button = [...element.querySelectorAll('button')].find((each) => each.textContent?.includes(text));
    if (!button) throw new Error(`No button ${text}`);
    button.click();
    await fixture.whenStable();
  };
  return { element, fixture, press, ...kitHarness(fixture) };
}

describe('what the page shows', () => {
  const category = 'tmq-transaction-category-card';
  const comment = 'tmq-transaction-comment';
  const lines = 'tmq-key-value-list';
  // Each row gives the changed fields, whether the transaction is external, and the elements that
  // must be on the page.
  it.each<[string, object, boolean, string[]]>([
    ['a booked one', {}, false, [category, comment, lines]],
    ['one in another bank', {}, true, [comment]],
    ['one that the bank does not know in full yet', { inSync: false }, false, ['kit-empty-state']],
    ['a reserved one', { type: TransactionKind.reserved }, false, [lines]],
    ['a row that stands for none', { id: '-1' }, false, ['kit-empty-state']],
  ])('%s', async (_name, own, external, expected) => {
    const { element } = await open(own, { external });
    // The result follows the order of this array, not that of the page, so the expected lists
    // above must name their elements in the same order.
    const shown = [category, comment, lines, 'kit-empty-state'].filter((each) => element.querySelector(each));
    expect(shown).toEqual(expected);
  });
});

describe('split', () => {
  it('splits off a part of an expense, no more than its amount, and keeps the input after a failure', async () => {
    const { element, press, type, fixture } = await open();
    await press('split.category');
    // 600 would be more than the 500 of the purchase, so the last digit is not accepted and 60
    // stays. The field shows a typographic minus, while the request carries the plain number −60.
    await type('splitAmount', '600');
    const field = element.querySelector<HTMLInputElement>('#splitAmount')!;
    expect(field.value).toBe('−60');
    await press('category.ok-btn');
    const split = request('POST', 'booked/purchase/split');
    expect(split.request.body).toEqual({ amount: -60, categoryId: '501' });
    // After this refusal nothing is typed again. That the next press sends a second request shows
    // that the part being created is still there; in the reducer, splitTransactionsFailed with an
    // error keeps tempSplitTransaction.
    split.flush(null, refusal);
    await settled();
    await fixture.whenStable();
    await press('category.ok-btn');
    // The answer holds the whole posting after the split: −440 remains of −500, and −60 is new.
    request('POST', 'booked/purchase/split').flush([part('purchase', -440, false), part('new', -60, true)]);
    await settled();
    await fixture.whenStable();
    expect(element.querySelector('#splitAmount')).toBeNull();
    expect(element.querySelector('tmq-transaction-category-card')!.textContent).toMatch(/440[.,]00.*60[.,]00/s);
  });

  it("can't be sent again when only the answer was lost", async () => {
    const { element, press, type, fixture } = await open();
    await press('split.category');
    await type('splitAmount', '60');
    await press('category.ok-btn');
    // A network error leaves open whether the split was made, unlike the 422 in the test before.
    // So the page has to read the list to find out.
    request('POST', 'booked/purchase/split').error(new ProgressEvent('error'));
    await settled();
    // The first look still shows the unsplit purchase of −500, which doesn't prove that the split
    // failed. Another look has to follow.
    request('GET', 'booked').flush({ transactions: [purchase] });
    // Both requests get the finished split. They are made one after the other, so each pass lets
    // the page go on before it takes the next request.
    for (const _reader of ['the second look', 'the page']) {
      await settled();
      request('GET', 'booked').flush({ transactions: [part('purchase', -440, false), part('new', -60, true)] });
    }
    await settled();
    await fixture.whenStable();
    expect(element.querySelector('#splitAmount')).toBeNull();
    expect(element.querySelector('tmq-transaction-category-card')!.textContent).toMatch(/440[.,]00.*60[.,]00/s);
  });

  it("can't be sent again when its parts can’t be loaded either", async () => {
    const { element, press, type, fixture } = await open();
    await press('split.category');
    await type('splitAmount', '60');
    await press('category.ok-btn');
    // The place of the remaining part is null, so this answer doesn't tell the new amount of the
    // purchase. The list below has the same gap, and still the input has to go, or the customer
    // could split off the same part twice.
    request('POST', 'booked/purchase/split').flush([null, part('new', -60, true)]);
    await settled();
    request('GET', 'booked').flush({ transactions: [null, part('new', -60, true)] });
    await settled();
    await fixture.whenStable();
    expect(element.querySelector('#splitAmount')).toBeNull();
  });

  it('keeps the part that the customer is creating on another transaction meanwhile, and waits for no other answer', async () => {
    const { element, press, type, fixture } = await open();
    await press('split.category');
    await type('splitAmount', '60');
    await press('category.ok-btn');
    const first = request('POST', 'booked/purchase/split');
    // Needs a postingId of its own. The reducer compares it with the one in the answer, and with
    // the same posting the late answer would end the split on this transaction too.
    const other = { ...purchase, id: 'other', postingId: 'other-posting' };
    showList([purchase, other]);
    // Switches the page to the other transaction while the first split is still unanswered. The
    // reducer then starts from a fresh state, in which no split is being created.
    store.dispatch(TransactionDetailsActions.initializeInternal({ transactionId: 'other' }));
    gateway
      .expectOne(({ url }) => url.endsWith('/other'))
      .flush({ detailLines: [{ key: 'Status', values: ['Done'] }] });
    await fixture.whenStable();
    await press('split.category');
    await type('splitAmount', '70');
    // This late answer belongs to 'posting', while the page shows 'other-posting'. It may update
    // the list, but must leave the −70 alone.
    first.flush([part('purchase', -440, false), part('new', -60, true)]);
    await settled();
    await fixture.whenStable();
    expect(element.querySelector<HTMLInputElement>('#splitAmount')!.value).toBe('−70');
    await press('category.ok-btn');
    // Sent although the customer has just come from a split whose end he didn't see.
    request('POST', 'booked/other/split');
  });

  it('makes the sums of categories reload', async () => {
    const changes = vi.fn();
    // Must subscribe before the split is sent, because Actions doesn't repeat what was dispatched
    // earlier.
    TestBed.inject(Actions).pipe(ofType(TransactionCategoryActions.categoriesChanged)).subscribe(changes);
    const { press, type } = await open();
    await press('split.category');
    await type('splitAmount', '60');
    await press('category.ok-btn');
    request('POST', 'booked/purchase/split').flush([part('purchase', -440, false), part('new', -60, true)]);
    await settled();
    expect(changes).toHaveBeenCalledTimes(1);
  });

  it('says that the amount is missing', async () => {
    const { element, press } = await open();
    await press('split.category');
    // Confirms without an amount. The message appears, and the focus moves to the field that lacks
    // its value.
    await press('category.ok-btn');
    expect(element.textContent).toContain('split.amount-missing');
    expect(document.activeElement!.id).toBe('splitAmount');
  });

  it('works while saving an earlier comment fails', async () => {
    const { element, fixture, press, type } = await open();
    element.querySelector<HTMLElement>('#transactionComment')!.focus();
    await type('transactionComment', 'Lunch');
    // The comment is not saved by its button here, and yet its request is expected next: it is
    // sent without a press on comment.save.
    await press('split.category');
    request('POST', 'comment').flush(null, failure);
    // The wait matters because commentFocused clears tempSplitTransaction in the reducer. If the
    // failed comment took the focus, the split input would vanish.
    await new Promise((resolve) => setTimeout(resolve, 250)); // by now the failed comment would have taken the focus
    await fixture.whenStable();
    expect(element.querySelector('#splitAmount')).not.toBeNull();
  });

  it('keeps the new part while the other parts are loaded again', async () => {
    const parts = [part('purchase', -440, false), part('one', -60, true)];
    // The first part is marked as split, so the page asks for the list to get the other parts;
    // that request is answered next.
    const { element, press, type, fixture } = await open(parts[0]);
    request('GET', 'booked').flush({ transactions: parts });
    await fixture.whenStable();
    await press('split.category');
    await type('splitAmount', '20');
    // Brings the page into view again and answers the details, but hands the request for the parts
    // back unanswered, so that the caller decides when it ends.
    const readAgain = async () => {
      lookElsewhere();
      await fixture.whenStable();
      request('GET', 'booked/purchase').flush(parts[0]);
      return request('GET', 'booked');
    };
    (await readAgain()).flush({ transactions: parts });
    await fixture.whenStable();
    expect(element.querySelector<HTMLInputElement>('#splitAmount')!.value).toBe('−20');

    // Left open on purpose, so that the split below overtakes it.
    const older = await readAgain();
    await press('category.ok-btn');
    // −420, −60 and −20 again make −500.
    request('POST', 'booked/purchase/split').flush([part('purchase', -420, false), parts[1], part('two', -20, true)]);
    await settled();
    // The older request must not deliver any more. Its list was asked for before the split, and
    // replaceParts removes what an answer lacks, so the part 'two' would disappear from the page.
    expect(older.cancelled).toBe(true);
    // The reading that the split interrupted is made up for: the details are requested once more.
    request('GET', 'booked/purchase');
  });

  it('deletes one part alone', async () => {
    const { element, fixture } = await open();
    const transactions = [part('purchase', -300, false), part('one', -100, true), part('two', -100, true)];
    // Dispatches the result of a split directly, which saves the way through the form. The parts
    // −300, −100 and −100 make −500.
    store.dispatch(TransactionDetailsActions.splitTransactionsResponse({ postingId: 'posting', transactions }));
    await fixture.whenStable();
    // This button is found by its aria-label, since press looks at the text. The first match
    // belongs to 'one', whose id the request then carries.
    element.querySelector<HTMLElement>('[aria-label*="split.delete-one"]')!.click();
    request('DELETE', 'splits/one');
  });

  it('deletes all parts, and loads the amount again', async () => {
    const { element, press, fixture } = await open();
    store.dispatch(
      TransactionDetailsActions.splitTransactionsResponse({
        postingId: 'posting',
        transactions: [part('purchase', -300, false), part('one', -100, true), part('two', -100, true)],
      }),
    );
    await fixture.whenStable();
    await press('split.delete-plural');
    // One request deletes both parts. Their ids are joined by a comma, encoded as %2C; the id of
    // the remaining part is not among them.
    request('DELETE', 'splits/one%2Ctwo').flush('');
    await settled();
    // The answer to the deletion is empty, so the amount of −500 can only come from reading the
    // list again.
    request('GET', 'booked').flush({ transactions: [purchase] });
    await settled();
    await fixture.whenStable();
    expect(element.querySelector('kit-page-header')!.textContent).toMatch(/500.*20\.05\.2026/s);
    expect(element.textContent).not.toContain('split.delete');
  });
});

it('shows the details of a split transaction without the other parts if these never arrive', async () => {
  // Replaces just these timers, so that promises still resolve and the awaits below don't hang.
  // The real ones come back even if the test fails.
  vi.useFakeTimers({ toFake: ['setTimeout', 'setInterval', 'Date'] });
  onTestFinished(() => void vi.useRealTimers());
  // The transaction is marked as split, so the page waits for its other parts before it shows the
  // details. Their request is never answered.
  const { element, fixture } = await open(part('purchase', -440, false));
  expect(element.querySelector('tmq-key-value-list')).toBeNull();
  // After ten seconds the waiting must be over. The test doesn't tell how much earlier it ends.
  vi.advanceTimersByTime(10_000);
  await fixture.whenStable();
  expect(element.querySelector('tmq-key-value-list')).not.toBeNull();
});

it('shows the whole transaction after the shown part is deleted', async () => {
  // Opens the part of −100, not the remaining one, and gives it a comment that the whole
  // transaction doesn't have.
  const { element, press, fixture } = await open({ ...part('one', -100, true), comment: 'Lunch' });
  request('GET', 'booked').flush({ transactions: [part('purchase', -400, false), part('one', -100, true)] });
  await fixture.whenStable();
  await press('split.delete-single');
  request('DELETE', 'splits/one').flush('');
  await settled();
  // The answer lacks 'one' but has a whole transaction of the same posting, so showWhole in the
  // reducer moves the page to 'purchase'.
  request('GET', 'booked').flush({ transactions: [purchase] });
  await settled();
  await fixture.whenStable();
  expect(element.querySelector('kit-page-header')!.textContent).toContain('500');
  // The comment belonged to the deleted part. showWhole clears it before it lays the whole
  // transaction over the details; otherwise 'Lunch' would stay in the field.
  expect(element.querySelector<HTMLTextAreaElement>('#transactionComment')!.value).toBe('');
  await press('split.category');
  expect(element.querySelector('#splitAmount')).not.toBeNull();
});

describe('comment', () => {
  // The method follows from the comment before and after: none before gives POST, a changed one
  // PUT, and an empty one DELETE without a body. Quotes get a backslash within the text itself.
  // The character # is dropped, so '##' leaves nothing.
  it.each([
    ['is created, its quotes escaped', '', 'A "good" one', 'POST', { comment: 'A \\"good\\" one' }],
    ['is changed', 'Old', 'New', 'PUT', { comment: 'New' }],
    ['is removed when nothing is left', 'Old', '##', 'DELETE', null],
  ])('%s', async (_name, comment, text, method, body) => {
    const { element, press, type, fixture } = await open({ comment });
    const field = element.querySelector<HTMLTextAreaElement>('#transactionComment')!;
    field.dispatchEvent(new Event('focus'));
    // Typing adds to what is in the field, so the old comment has to go first.
    field.value = '';
    await type('transactionComment', text);
    await press('comment.save');
    const sent = request(method, 'comment');
    expect(sent.request.body).toEqual(body);
    sent.flush(null);
    await settled();
    await fixture.whenStable();
    expect(field.value).toBe(text.replaceAll('#', ''));
    expect(element.textContent).not.toContain('comment.save');
  });

  it('keeps what the customer is writing while he looks at another page', async () => {
    const { element, fixture, leave, type } = await open({ comment: 'Lunch' });
    element.querySelector<HTMLElement>('#transactionComment')!.focus();
    await type('transactionComment', ' with Jonas');
    // Each pass leaves the page and comes back to it. The request of the first visit gets no
    // answer before the customer leaves again.
    for (const _visit of ['too short to load anything', 'longer']) {
      await leave();
      expect(element.querySelector('#transactionComment')).toBeNull();
      lookElsewhere();
      await fixture.whenStable();
    }
    // Takes the second of two requests, the one from the longer visit. Its comment is the saved
    // 'Lunch', which must not replace the longer text in the field.
    const [, details] = gateway.match(({ url }) => url.endsWith('/purchase'));
    details.flush({ comment: 'Lunch' });
    await fixture.whenStable();
    expect(element.querySelector<HTMLTextAreaElement>('#transactionComment')!.value).toBe('Lunch with Jonas');
    expect(element.textContent).toContain('comment.save');
  });

  it('keeps the comment when it could not be deleted', async () => {
    const { element, press, fixture } = await open({ comment: 'Old' });
    const field = element.querySelector<HTMLTextAreaElement>('#transactionComment')!;
    field.dispatchEvent(new Event('focus'));
    await fixture.whenStable();
    await press('comment.delete');
    // As the deletion was refused, the old text must stay, and the save button must still be
    // offered.
    request('DELETE', 'comment').flush(null, refusal);
    await settled();
    await fixture.whenStable();
    expect(field.value).toBe('Old');
    expect(element.textContent).toContain('comment.save');
  });
});

it('gets the category that the customer chooses', async () => {
  const { element, fixture } = await open();
  element.querySelector<HTMLElement>('tmq-transaction-category-card kit-item')!.click();
  const { modals } = TestBed.inject(Overlays) as FakeOverlays;
  // The picker opens asynchronously, so the test waits for it, then calls the callback that it was
  // given, as if the customer had chosen there.
  await vi.waitFor(() => expect(modals).toHaveLength(1));
  const picker = modals[0].config.componentProps as { categorySelectedCallback(category: object): void };
  picker.categorySelectedCallback({ id: '460', name: 'Health' });
  await fixture.whenStable();
  request('PUT', 'booked/purchase/category/460');
});

it('lets the customer confirm an uncertain category, unless he is splitting the transaction', async () => {
  // The mark shows from the start, but confirming needs the categories, which the store doesn't
  // have until further down.
  const category = { ...purchase.category!, isUncertain: true };
  const { element, fixture, press } = await open({ category });
  const isMarked = () => !!element.querySelector('tmq-transaction-uncertain-category-item');
  expect(isMarked()).toBe(true);
  // the category is not selectable, so it cannot be confirmed
  expect(element.textContent).not.toContain('uncertain-category.confirm');
  await press('split.category');
  expect(isMarked()).toBe(false);
  await press('category.cancel-btn');
  // Now category 501 is known to be selectable, which makes the confirmation possible.
  store.dispatch(
    TransactionCategoryActions.getTransactionCategoriesResponse({
      mainCategories: [{ id: '5', name: 'Food', subCategories: [{ id: '501', name: 'Café', selectable: true }] }],
    }),
  );
  await TestBed.tick();
  // Starts a reading of the details that is still under way when the customer confirms. Both this
  // answer and the next one say that the category is uncertain, and neither may bring the mark
  // back.
  lookElsewhere();
  await fixture.whenStable();
  await press('uncertain-category.confirm');
  request('GET', 'booked/purchase').flush({ category }); // older than the confirmation
  lookElsewhere();
  await fixture.whenStable();
  request('GET', 'booked/purchase').flush({ category }); // the confirmation isn't saved yet
  request('PUT', 'booked/purchase/category/501').flush(null);
  await fixture.whenStable();
  expect(isMarked()).toBe(false);
});

it.each([
  ['AwaitingBank', []],
  ['AwaitingSms', [TransactionDetailsActions.showSmsVerification()]],
])('a payment that is held back: %s', async (suspiciousPaymentStatus, expected) => {
  // Replaced so that no link is really opened; the test just checks the address from the settings.
  const openLink = vi.spyOn(TestBed.inject(LinkingService), 'open').mockResolvedValue(undefined as never);
  const { element, press } = await open({ type: TransactionKind.awaiting, suspiciousPaymentStatus });
  await press('read-more');
  expect(openLink).toHaveBeenCalledWith(infoUrl);
  // Watches from here on, so actions from opening the page don't count.
  const dispatch = vi.spyOn(store, 'dispatch');
  // The button is absent while the payment waits for the bank, hence the optional call. Then no
  // action is expected.
  element.querySelector<HTMLElement>('#approveWithSms')?.click();
  expect(dispatch.mock.calls.flat()).toEqual(expected);
});

it('offers to delete a held payment below its approval, until the bank no longer asks for the approval', async () => {
  // The status is spelled differently here than in the test above, and must lead to the same
  // approval button.
  const own = { type: TransactionKind.awaiting, suspiciousPaymentStatus: 'AWAITING_SMS', stoppable: true };
  const { element, fixture } = await open(own);
  const buttons = () => {
    // Keeps the last section of each key, so 'cancel-transaction.delete' becomes 'delete'. The
    // order is that of the page, which proves that deleting comes below the approval.
    const texts = [...element.querySelectorAll('button')].map(({ textContent }) =>
      textContent.trim().split('.').at(-1),
    );
    return texts.filter((text) => text === 'approve-with-sms' || text === 'delete');
  };
  expect(buttons()).toEqual(['approve-with-sms', 'delete']);

  lookElsewhere();
  await fixture.whenStable();
  // The answer has neither field. The approval goes with the missing status, while the button for
  // deleting stays.
  gateway.expectOne(({ url }) => url.endsWith('/purchase')).flush({});
  await fixture.whenStable();
  expect(buttons()).toEqual(['delete']);
});

it('sends the mark that the customer sees, only once until the bank has answered', async () => {
  const { press } = await open();
  // Answers and returns the marks sent since the last call, because match takes them off the
  // gateway's list.
  const sent = () => {
    const marks = gateway.match(({ url }) => url.endsWith('/balanced'));
    marks.forEach((mark) => mark.flush(null));
    return marks.map(({ request }) => (request.body as { balanced: boolean }).balanced);
  };
  await press('balance-button-not-balanced');
  // The button already has its new label, although the first mark is unanswered. This second press
  // sends nothing.
  await press('balance-button-balanced');
  expect(sent()).toEqual([true]);
  await settled();
  // After the answer a press counts again, and sends the opposite of the mark shown: false.
  await press('balance-button-balanced');
  expect(sent()).toEqual([false]);
});

it('cancels a direct debit only when the customer confirms', async () => {
  // The agreement number sets this payment apart: the tests without one look for
  // 'cancel-transaction.delete' instead.
  const own = { type: TransactionKind.upcoming, stoppable: true, agreementNumber: '7', sysId: 'system' };
  const { press } = await open(own);
  const overlays = TestBed.inject(Overlays) as FakeOverlays;
  await press('cancel-paymentservice-transaction.delete');
  overlays.alerts[0].answer(false);
  // Gives a request that was sent by mistake the time to show up before the next line rules it
  // out.
  await new Promise((resolve) => setTimeout(resolve));
  gateway.expectNone(({ method }) => method === 'DELETE');
  await press('cancel-paymentservice-transaction.delete');
  expect(overlays.alerts[1].config.title).toContain('cancel-paymentservice-transaction.title');
  // The row is gone from the list while the question is still open. The deletion must go out all
  // the same, with the sysId that the payment had.
  showList([]); // the list was loaded again meanwhile
  overlays.alerts[1].answer(true);
  await vi.waitFor(() => {
    const { request: sent } = request('DELETE', 'upcoming/purchase');
    expect(sent.params.get('sysid')).toBe('system');
  });
});

it('cancels a payment whose details cannot be loaded', async () => {
  const planned = { ...purchase, type: TransactionKind.upcoming, stoppable: true };
  // That the payment can be stopped is known from the list alone, as the details fail.
  showList([planned]);
  const fixture = openPage({ transactionId: planned.id });
  request('GET', 'upcoming/purchase').flush(null, failure);
  await fixture.whenStable();
  (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('kit-page-header button')!.click();
  (TestBed.inject(Overlays) as FakeOverlays).alerts[0].answer(true);
  await vi.waitFor(() => request('DELETE', 'upcoming/purchase'));
});

it("is found after a reload, even if it isn't booked yet", async () => {
  // Nothing is in the list, as after a reload of the page. The id doesn't tell which kind of
  // transaction it is.
  const fixture = openPage({ transactionId: 'held' });
  const notFound = { status: 404, statusText: 'Not found' };
  request('GET', 'booked/held').flush(null, notFound);
  request('GET', 'booked').flush({ transactions: [] });
  // A failed list doesn't end the search: the upcoming ones are asked next.
  request('GET', 'reserved').flush(null, failure);
  const held = { ...purchase, id: 'held', sysId: 'S1' };
  // Another payment comes first, so the right one has to be picked by its id. Its sysId then goes
  // along with the request for the details.
  request('GET', 'upcoming').flush({ upcomingMonths: [{ upcomingTransactions: [purchase, held] }] });
  const details = request('GET', 'upcoming/held');
  expect(details.request.params.get('sysid')).toBe('S1');
  // The lines may be null, and the payment must still be shown.
  details.flush({ stoppable: true, detailLines: null });
  await fixture.whenStable();
  expect(fixture.nativeElement.textContent).toMatch(/Kaffe.*cancel-transaction.delete/s);
});

it.each(['booked/held', 'booked'])('is not looked for any longer if the bank does not answer: %s', async (silent) => {
  const fixture = openPage({ transactionId: 'held' });
  for (const path of ['booked/held', 'booked']) {
    // Just the silent path gets the name TimeoutError; assigning false adds nothing. For 'booked',
    // the plain error on 'booked/held' lets the search go on, and the timeout on the list ends it.
    const error = Object.assign(new ProgressEvent('error'), path === silent && { name: 'TimeoutError' });
    request('GET', path).error(error);
    if (path === silent) break;
  }
  // Neither the remaining lists nor the details may have been requested.
  expect(gateway.match(({ url }) => /booked|reserved|upcoming/.test(url))).toEqual([]);
  await fixture.whenStable();
  expect(fixture.nativeElement.querySelector('tmq-error-display')).not.toBeNull();
});

it('takes the day and the amount from the list after a reload if the details have none', async () => {
  const fixture = openPage({ transactionId: 'purchase' });
  // Text and date are missing and the amount is null, so this answer can't fill the page alone.
  const details = { stoppable: false, amount: null, detailLines: [{ key: 'Modtager', values: ['Kaffehjørnet'] }] };
  request('GET', 'booked/purchase').flush(details);
  const list = request('GET', 'booked');
  expect(list.request.params.get('id')).toBe('purchase');
  // The list gives the category id as a number here, whereas the store's transactions have a
  // string.
  list.flush({ transactions: [{ ...purchase, category: { ...purchase.category, id: 501 } }] });
  // Once the row is found, the details are requested a second time.
  request('GET', 'booked/purchase').flush(details);
  await fixture.whenStable();
  expect(fixture.nativeElement.textContent).toMatch(/Kaffe.*−500,00.*Kaffehjørnet/s);
});

it('keeps a comment that is being written when saving the comment of another transaction fails', async () => {
  // Starts the deletion before the page opens, which sets the response state to 'waiting'. Opening
  // the purchase then resets that state.
  store.dispatch(TransactionDetailsActions.deleteTransactionCommentRequest({ transactionId: 'former' }));
  await open();
  gateway.expectOne({ method: 'DELETE' }).flush(null, failure);
  // The failure names 'former' while the page shows 'purchase', so endComment changes nothing and
  // the state stays undefined instead of 'failed'.
  expect(store.selectSignal(getCommentResponseState)()).toBeUndefined();
});

it.each([
  [422, 'micro.transactions.transaction-details.cancel-transaction.refused'],
  [504, 'micro.transactions.transaction-details.cancel-transaction.unknown'],
  [200, 'micro.transactions.transaction-details.cancel-transaction.success'],
])(
  'tells whether a payment is deleted, or that nobody knows, and reads the list again: %i',
  async (status, message) => {
    const readAgain = vi.fn();
    TestBed.inject(Actions).pipe(ofType(TransactionsListActions.transactionsUpdated)).subscribe(readAgain);
    const { press } = await open({ type: TransactionKind.upcoming, stoppable: true });
    await press('cancel-transaction.delete');
    const overlays = TestBed.inject(Overlays) as FakeOverlays;
    overlays.alerts[0].answer(true);
    await vi.waitFor(() => request('DELETE', 'upcoming/purchase').flush(null, { status, statusText: '' }));
    await settled();
    expect(overlays.toasts.map((toast) => toast.message)).toEqual([message]);
    // Applies to all three rows: even after a refusal the list of this account is read again, and
    // once is enough.
    expect(readAgain).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ accountIds: ['account'] }));
  },
);

it('lets the customer dispute a payment by a card of this bank', async () => {
  // The same card payment, but from another bank, must not offer the link.
  const { element, fixture } = await open({ iconName: 'card' }, { external: true });
  expect(element.textContent).not.toContain('card-dispute-link');
  // The first page has to be left before the second one opens, so that it no longer reacts.
  await kitHarness(fixture).leave();
  const { press } = await open({ iconName: 'card' });
  await press('card-dispute-link');
  // The dispute gets the id of the posting as transactionId; the transaction's own id goes into
  // the last field.
  const expected = { publicId: 'account', transactionId: 'posting', menigaTransactionId: 'purchase' };
  await vi.waitFor(() => expect(openDispute).toHaveBeenCalledWith(expected));
});

it('loads again each time it comes into view, and keeps what the customer has changed meanwhile', async () => {
  const { element, fixture, press, type } = await open({ balanced: false });
  // Starts a new reading that stays open while the customer changes the mark and the comment. The
  // old details remain visible meanwhile.
  lookElsewhere();
  await fixture.whenStable();
  expect(element.querySelector('tmq-key-value-list')).not.toBeNull();
  await press('balance-button-not-balanced');
  element.querySelector<HTMLElement>('#transactionComment')!.focus();
  await type('transactionComment', 'Lunch');
  // Older than both changes: the new text 'Café' is taken over, but neither the mark nor the
  // comment may fall back.
  request('GET', 'booked/purchase').flush({ text: 'Café', balanced: false, comment: 'Old', detailLines: [] });
  await fixture.whenStable();
  expect(element.querySelector('kit-page-header')!.textContent).toMatch(/Café.*balance-button-balanced/s);
  expect(element.querySelector<HTMLTextAreaElement>('#transactionComment')!.value).toBe('Lunch');

  lookElsewhere();
  await fixture.whenStable();
  // When a later reading fails, the failure is shown beside the content, which must not disappear.
  request('GET', 'booked/purchase').flush(null, failure);
  await fixture.whenStable();
  expect(element.querySelector('kit-failed')).not.toBeNull();
  expect(element.querySelector('#transactionComment')).not.toBeNull();
});

it('stops loading when the customer leaves', async () => {
  showList([purchase]);
  await kitHarness(openPage({ transactionId: 'purchase' })).leave();
  // The request is still found after it was cancelled, which is what makes this check possible.
  expect(request('GET', 'booked/purchase').cancelled).toBe(true);
});

it('shows the attached document that was pressed last, unless the customer leaves', async () => {
  const links = [
    { description: 'Bill', documentId: '12' },
    { description: 'Receipt', documentId: '13' },
  ];
  const { element, leave } = await open({ attachment: { links } });
  // Presses one link and returns the requests that this press caused, as earlier ones have already
  // been taken off the list.
  const press = async (index: number) => {
    element.querySelectorAll<HTMLElement>('tmq-transaction-attachment-links kit-item')[index].click();
    await settled();
    return gateway.match(({ url }) => url.endsWith('/attachment'));
  };
  const [bill] = await press(0);
  expect(await press(0)).toEqual([]); // it is already loading
  const [receipt] = await press(1);
  // Pressing another link gives up the first document, so the two can't arrive in the wrong order.
  expect(bill.cancelled).toBe(true);
  receipt.flush('JVBERi0=');
  await vi.waitFor(() => expect(showPdf).toHaveBeenCalledExactlyOnceWith('Receipt', 'JVBERi0='));
  // The same link loads again now that its document has been shown. A repeated press is ignored
  // just while the document is loading.
  const [again] = await press(1);
  again.flush('JVBERi0=');
  const [late] = await press(0);
  await leave();
  expect(late.cancelled).toBe(true);
});
