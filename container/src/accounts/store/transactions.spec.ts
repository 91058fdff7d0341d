/*
 * Exercises the transactions slice of the store from the outside: a test dispatches an action,
 * answers by hand the HTTP requests that the effects send, and then reads the state or a selector.
 * The gateway, the store and the recorded actions are shared variables that are set up anew before
 * each test. Opening an account takes a fixed set of answers, one for its details and one each for
 * the booked, upcoming and reserved parts, and a request left unanswered can disturb a later
 * lookup of the same path. Changes are often visible before the answer to their save arrives, so
 * many tests check the state twice, before and after that answer.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { HttpTestingController, type TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { type Action, createFeatureSelector, provideStore, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { type FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { Overlays } from '@tx-q7700/kit';
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { SavePermissionsSuccess, SetPermissionValidity } from '../../consents/contract';
import { provideGatewayTesting } from '../../core/testing';
import {
  type Account,
  CategorizationConsentActions,
  type LoadOnDemandHandle,
  microKey,
  setTransactionContext,
  TransactionCategoryActions,
  TransactionContext,
  type TransactionEntity,
  TransactionKind,
  TransactionListItemType,
  TransactionListViewSettingsActions,
  TransactionSearchActions,
  type TransactionSearchInput,
  TransactionsListActions,
  type TransactionsState,
} from '../contract';
import { ExportTransactionsService } from '../requests/export-transactions.service';
import { emptySearchInput, initialTransactionsState } from './initial-state';
import { provideMicro } from './micro-store';
import { provideTransactions } from './provide-transactions';
import { getIsOptedInForCategorization, getTransactionListVM } from './selectors';
import { transactionsAdapter } from './transactions-entity-adapter';

/**
 * Loads are made to fail with the 500, saves with the 422. After a refused save, marks and
 * categories go back to their former values, while view settings keep the new ones.
 */
const failure = { status: 500, statusText: 'Server error' };
const refusal = { status: 422, statusText: 'Unprocessable' };
/**
 * A timer callback runs after all promise callbacks that are already queued, so awaiting this lets
 * effects that continue after a promise finish. Under fake timers it would hang, as nobody
 * advances the clock while it is awaited.
 */
const settled = () => new Promise((done) => setTimeout(done));
const base = 'cvx/micro/transactions';

/**
 * The overrides are spread last, so passing undefined for a field removes its default. Months
 * count from zero, which makes the date 20 May 2026, and noon UTC keeps it on that day in nearly
 * all time zones. The default balance of 1000 equals that of the account helper, so that the two
 * agree unless a test wants otherwise.
 */
const entry = (id: string, own: Partial<TransactionEntity> = {}): TransactionEntity => ({
  id,
  postingId: id,
  text: id,
  date: { epoch: Date.UTC(2026, 4, 20, 12), utc: '' },
  amount: kroner(-100),
  balance: kroner(1000),
  ...own,
});
/**
 * With another balance than that of the newest booked transaction the list is loaded a second
 * time, so a test that changes the default has to answer more requests.
 */
const account = (publicId: string, balance = 1000): Account => ({
  publicId,
  name: publicId,
  balance: kroner(balance),
  isShadowAccount: false,
});

let actions: Action[];
let gateway: HttpTestingController;
let store: Store;

beforeEach(() => {
  // The wildcard route lets tests navigate to any address without a component, which is enough for
  // code that reads the account from the address.
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideTranslateService(),
      provideRouter([{ path: '**', children: [] }]),
      provideStore(),
      provideEffects(),
      provideTransactions(),
    ],
  });
  gateway = TestBed.inject(HttpTestingController);
  store = TestBed.inject(Store);
  actions = [];
  // This subject emits an action after the reducers have handled it, and includes actions that
  // effects dispatch. It doesn't replay, so whatever was dispatched during setup is not recorded.
  TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
});

/**
 * Creates a new signal and reads it at once, so each call gives the current state. A result kept
 * in a variable is a snapshot that later actions don't change.
 */
const state = () =>
  store.selectSignal(createFeatureSelector<{ transactions: TransactionsState }>(microKey))().transactions;
/**
 * The order comes from the list of ids. The entities also hold search results, so their keys would
 * say nothing about what the list shows.
 */
const listedTexts = () => state().transactionListIds.map((id) => state().entities[id].text);
/**
 * Compares the address without its query, fails unless exactly one request matches, and takes that
 * request out of the open ones. A cancelled request stays open until it is taken, so a test must
 * take it before another with the same path is sent, or two would match.
 */
const request = (path: string) => gateway.expectOne(({ url }) => url === `${base}/${path}`);
const flush = (pending: TestRequest, body: object) => pending.flush(body);

/**
 * All three requests must be open when this is called. The empty object for the upcoming part has
 * no months at all, which has to be read as no upcoming payments.
 */
function answerInitialLoad(transactions: TransactionEntity[], hasMoreTransactions = false): void {
  flush(request('booked'), { transactions, hasMoreTransactions });
  flush(request('upcoming'), {});
  flush(request('reserved'), { amount: {}, reservedTransactions: [] });
}
/**
 * Follows a load from start to end for an account that the page already knows. The default
 * transaction has a balance of 1000, so it fits the default account and no second load follows.
 * Passing undefined for the transactions also gives that default, whereas an empty array means an
 * account without any.
 */
function open(shown: Account, transactions = [entry('newest')], hasMore = false): void {
  store.dispatch(TransactionsListActions.transactionsInitialize({ account: shown }));
  details(shown.publicId).flush(shown);
  answerInitialLoad(transactions, hasMore);
}
/**
 * A string is compared with the whole address including its query, so the id has to be given in
 * its encoded form. The same helper also serves for the list of accounts, whose path lies under
 * the same prefix.
 */
const details = (publicId: string) => gateway.expectOne(`cvx/micro/accounts/${publicId}`);

describe("an account's list", () => {
  it('adds the next page without the transactions that it already has', () => {
    open(account('A'), [entry('1'), entry('2', { balance: kroner(1100) })], true);
    store.dispatch(TransactionsListActions.loadMoreTransactionsRequest());
    // The second request comes while the first is still running and must be ignored; otherwise the
    // lookup on the next line would find two.
    store.dispatch(TransactionsListActions.loadMoreTransactionsRequest());
    const next = request('booked');
    expect(next.request.params.get('page')).toBe('1');
    expect(next.request.params.get('lasttransactionid')).toBe('2');
    // Differs from the stored transaction in text, date and balance (1000 instead of 1100), so the
    // checks below show that the first version stays, and at its old position.
    const repeated = entry('2', { text: 'DUPLICATE', date: { epoch: 0, utc: '' } });
    flush(next, { transactions: [repeated, entry('3', { balance: kroner(1200) })], hasMoreTransactions: false });
    expect(listedTexts()).toEqual(['1', '2', '3']);
    expect(state().transactionListIds.map((id) => state().entities[id].balance?.amount)).toEqual([1000, 1100, 1200]);
    expect(state()).toMatchObject({ hasNoMoreTransactions: true, isLoadingMoreTransactions: false });
  });

  it('ignores a late answer for another account', () => {
    open(account('A'), [entry('of A')], true);
    store.dispatch(TransactionsListActions.loadMoreTransactionsRequest());
    // Taken now, since this request stays among the open ones after its cancellation and would
    // clash with the one for B.
    const lateOfA = request('booked');
    store.dispatch(TransactionsListActions.transactionsInitialize({ account: account('B') }));
    const ofB = ['booked', 'upcoming', 'reserved'].map(request);
    expect(lateOfA.cancelled).toBe(true);
    // The list is emptied as soon as B is chosen, before any answer for B, so that rows of A never
    // appear under another account.
    expect(listedTexts()).toEqual([]);

    open(account('C'), [entry('of C')]);
    expect(ofB.every(({ cancelled }) => cancelled)).toBe(true);
    expect(listedTexts()).toEqual(['of C']);
  });

  it('loads an account again, once, if its balance has changed', () => {
    open(account('A', 999.99));
    // The account says 999.99 and the newest transaction 1000, so the three parts are requested
    // once more. The mismatch remains after that, and instead of a third attempt the state gets an
    // error, which the next successful opening clears.
    answerInitialLoad([entry('newest')]);
    gateway.verify();
    expect(state().error).toMatchObject({ error: 'hasInvalidBalance' });

    open(account('A'));
    expect(state().error).toBeUndefined();
    expect(listedTexts()).toEqual(['newest']);
  });

  it('is that of the account in the address if no page has passed one', async () => {
    open(account('A'), [entry('of A')]);
    // The id in the address is encoded and stands for B/+=, characters that would break the path
    // if they were passed on undecoded or put into a request unencoded.
    await TestBed.inject(Router).navigateByUrl('/tmq/for-you/micro/transactions/B%2F%2B%3D/details/1');
    store.dispatch(TransactionsListActions.transactionsInitialize({}));
    details('frontpage/accountlist').flush([{ ...account('B'), accountNumber: { publicId: 'B/+=' } }]);
    // The first balance, 999, doesn't fit the transaction's 1000, so the details and the three
    // parts are all requested again. In the second round both are 1000 and the load ends. The
    // details carry no id here, so the one in the state comes from elsewhere.
    for (const balance of [999, 1000]) {
      details('B%2F%2B%3D').flush({ name: 'B', balance: kroner(balance) });
      answerInitialLoad([entry('of B')]);
    }
    expect(state().selectedAccount?.publicId).toBe('B/+=');
    expect(listedTexts()).toEqual(['of B']);
  });

  it('is that of the account in the address on a slow line, too', async () => {
    await TestBed.inject(Router).navigateByUrl('/tmq/for-you/micro/transactions/B/details/1');
    // Installed after the navigation, which is awaited with the real clock.
    vi.useFakeTimers();
    // Restores the real clock even if an expectation fails, so that later tests don't hang.
    onTestFinished(() => void vi.useRealTimers());
    store.dispatch(TransactionsListActions.transactionsInitialize({}));
    vi.advanceTimersByTime(9000);
    details('B').flush({ name: 'B', balance: kroner(1000) });
    // The details come after 9 seconds and the list of accounts after 13. The late answer must
    // still count, because it is the one that tells whether this is a shadow account.
    vi.advanceTimersByTime(4000);
    details('frontpage/accountlist').flush([{ ...account('B'), accountNumber: { publicId: 'B' } }]);
    answerInitialLoad([entry('of B')]);
    expect([listedTexts(), state().selectedAccount?.isShadowAccount]).toEqual([['of B'], false]);
  });

  it('has no account until the one in the address is loaded, so that going back loads the previous one again', () => {
    open(account('A'));
    store.dispatch(TransactionsListActions.transactionsInitialize({}));
    // Account A is forgotten at once, although nothing has replaced it. If it stayed selected,
    // opening it again might be taken for no change, and the helper below would wait for requests
    // that are never sent.
    expect(state().selectedAccount).toBeUndefined();
    open(account('A'), [entry('of A')]);
    expect(listedTexts()).toEqual(['of A']);
  });

  it('loads the list only once if the known balance was right', () => {
    store.dispatch(TransactionsListActions.transactionsInitialize({ account: account('A') }));
    // The answer adds an amount at disposal but leaves the balance at 1000, so the account in the
    // state is updated without a second load of the list. The flag has another name in the state
    // than in the answer.
    details('A').flush({ ...account('A'), showAmountAtDisposal: true, disposalAmount: kroner(700) });
    answerInitialLoad([entry('newest')]);
    expect(state().selectedAccount).toMatchObject({ showDisposalAmount: true, disposalAmount: kroner(700) });
    gateway.verify();
  });

  it('is requested only once if the bank refuses all requests', () => {
    store.dispatch(TransactionsListActions.transactionsInitialize({ account: account('A') }));
    details('A').flush(null, failure);
    ['booked', 'upcoming', 'reserved'].forEach((part) => request(part).flush(null, failure));
    // Proves that neither the failed details nor the failed parts lead to another attempt; a
    // reload here could repeat endlessly while the bank is down.
    gateway.verify();
    expect(state().error).toBeDefined();
  });

  it('leaves out only a row that cannot be read', () => {
    // A row without a date has no place in the list and is dropped. One without an amount can
    // still be placed, so it stays, with NaN rather than a zero that would look like a real
    // amount.
    const [noDay, noAmount] = [entry('no day', { date: undefined }), entry('no amount', { amount: undefined })];
    open({ ...account('A'), shadowAccounts: null as never }, [entry('newest'), noDay, noAmount]);
    expect(listedTexts()).toEqual(['newest', 'no amount']);
    expect(state().entities['no amount'].amount.amount).toBeNaN();
  });

  it.each([
    ['one', (pending: TestRequest) => flush(pending, { reservedTransactions: [null, entry('hotel')] }), ['hotel']],
    ['nobody knows how many', (pending: TestRequest) => pending.flush(null, failure), []],
  ])("shows no balance after a reserved payment that can't be read: %s", (_, answerReserved, reserved) => {
    // Both upcoming rows are copies of this one with different ids, hence the same text twice in
    // the list. They have no balance of their own, so it has to be worked out from the reserved
    // payments and the account.
    const power = entry('power', { amount: kroner(-30), balance: undefined });
    store.dispatch(TransactionsListActions.transactionsInitialize({ account: account('A') }));
    details('A').flush(account('A'));
    flush(request('booked'), { transactions: [entry('newest')] });
    flush(request('upcoming'), { upcomingMonths: [{ upcomingTransactions: [power, { ...power, id: 'rent' }] }] });
    answerReserved(request('reserved'));
    expect(listedTexts()).toEqual(['power', 'power', ...reserved, 'newest']);
    const balances = state().transactionListIds.map((id) => state().entities[id].balance?.amount);
    // An unreadable reserved payment makes each balance above the booked rows unknown, even that
    // of the readable hotel row. The booked row keeps its 1000, since the bank sent that balance
    // itself. The order is upcoming, reserved, booked.
    expect(balances).toEqual([NaN, NaN, ...reserved.map(() => NaN), 1000]);
  });

  it('is exported for a shadow account without the others', () => {
    TestBed.inject(ExportTransactionsService).generateCsv({ publicid: 'part' }, true).subscribe();
    const { params } = request('export/csv').request;
    expect([params.get('publicid'), `${params.get('defaultshadowaccount')}`]).toEqual(['part', 'true']);
  });

  it('stays visible when it cannot be loaded again', () => {
    open(account('A'), [entry('1')]);
    store.dispatch(TransactionsListActions.transactionsUpdated({ accountIds: ['A'] }));
    details('A').flush(null, failure);
    ['booked', 'upcoming', 'reserved'].forEach((part) => request(part).flush(null, failure));
    // On a reload the old rows are better than an error, so a complete failure leaves the list and
    // sets no error; just the booked part is noted as missing. On a first load the same failure
    // does set an error.
    expect([listedTexts(), state().error, state().missing]).toEqual([['1'], undefined, ['booked']]);
  });

  it('is shown without the answers that never come', () => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    store.dispatch(TransactionsListActions.transactionsInitialize({ account: account('A') }));
    flush(request('booked'), { transactions: [entry('newest')] });
    // Ten seconds after the booked answer the load stops waiting, shows what it has and notes the
    // three answers that didn't come.
    vi.advanceTimersByTime(10_000);
    expect([listedTexts(), state().missing]).toEqual([['newest'], ['account', 'reserved', 'upcoming']]);
  });

  it('is complete on a slow line, where all answers are late', () => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    store.dispatch(TransactionsListActions.transactionsInitialize({ account: account('A') }));
    details('A').flush(account('A'));
    // Here the account alone has answered. Even after 12 seconds the load isn't given up, and the
    // three late parts are taken in full, with nothing noted as missing.
    vi.advanceTimersByTime(12_000);
    answerInitialLoad([entry('newest')]);
    expect([listedTexts(), state().missing]).toEqual([['newest'], []]);
  });

  it('keeps its older pages when it is reloaded after a changed category', async () => {
    const category = { id: '1', isSplit: false, isSplitChild: false, isUncertain: true };
    open(account('A'), [entry('1')], true);
    store.dispatch(TransactionsListActions.loadMoreTransactionsRequest());
    // Page 0 gave 1, page 1 gives 2 and 3, so the next page is 2. The reloads below fetch the
    // first page alone and must fit it to these older rows.
    flush(request('booked'), { transactions: [entry('2', { category }), entry('3')], hasMoreTransactions: true });
    const transaction = state().entities['2'];
    store.dispatch(TransactionCategoryActions.openTransactionCategoryPicker({ transaction }));
    store.dispatch(
      TransactionCategoryActions.requestChangeTransactionCategory({ categoryId: '402', previousSplits: [transaction] }),
    );
    flush(request('booked/2/category/402'), {});
    // The reload starts after the save has been answered and its promise has settled, so its
    // requests don't exist before this.
    await settled();
    gateway.expectOne('cvx/micro/accounts/A').flush(account('A'));
    answerInitialLoad([entry('new'), entry('1')], true);
    expect(state()).toMatchObject({ transactionListIds: ['new', '1', '2', '3'], nextPage: 2 });

    // An empty list of accounts also reloads the one that is open.
    store.dispatch(TransactionsListActions.transactionsUpdated({ accountIds: [] }));
    gateway.expectOne('cvx/micro/accounts/A').flush(account('A'));
    answerInitialLoad([entry('new'), entry('1')], true);
    expect(state()).toMatchObject({ transactionListIds: ['new', '1', '2', '3'], nextPage: 2 });

    store.dispatch(TransactionsListActions.transactionsUpdated({ accountIds: [] }));
    gateway.expectOne('cvx/micro/accounts/A').flush(account('A'));
    // The answer no longer contains 1, but it shares the row named new with the known list. That
    // overlap shows that there is no gap, so the older rows stay behind it and the page number is
    // kept.
    answerInitialLoad([entry('newer'), entry('new')], true);
    expect(state()).toMatchObject({ transactionListIds: ['newer', 'new', '1', '2', '3'], nextPage: 2 });

    store.dispatch(TransactionsListActions.transactionsUpdated({ accountIds: [] }));
    gateway.expectOne('cvx/micro/accounts/A').flush(account('A'));
    // Nothing in this answer is known, so transactions may be missing between it and the older
    // rows. These are dropped and paging starts again at page 1, because a joined list would hide
    // the gap.
    answerInitialLoad([entry('much'), entry('later')], true);
    expect(state()).toMatchObject({ transactionListIds: ['much', 'later'], nextPage: 1 });
  });

  it('loses a deleted payment if nothing else is in the list', () => {
    const reload = (...ids: string[]) => {
      store.dispatch(TransactionsListActions.transactionsUpdated({ accountIds: ['A'] }));
      details('A').flush(account('A'));
      flush(request('booked'), { transactions: [] });
      flush(request('upcoming'), { upcomingMonths: [{ upcomingTransactions: ids.map((id) => entry(id)) }] });
      flush(request('reserved'), { reservedTransactions: [] });
      return listedTexts();
    };
    open(account('A'), []);
    // The calls run from left to right on the same state. When power is absent from the second
    // answer it disappears, although there is no booked row to compare with; the third, identical
    // answer changes nothing.
    expect([reload('rent', 'power'), reload('rent'), reload('rent')]).toEqual([['rent', 'power'], ['rent'], ['rent']]);
  });

  it('sends an action when another account is shown, and when accounts have changed', () => {
    ['A', 'A', 'B'].forEach((publicId) => open(account(publicId)));
    store.dispatch(TransactionsListActions.accountsChanged());
    const { accountChanged, currentAccountsUpdated } = TransactionsListActions;
    const told = actions.map(({ type }) => type);
    // Three openings, A, A and B, give a single accountChanged, and the action dispatched
    // afterwards adds one currentAccountsUpdated. The filter ignores all the loading actions in
    // between.
    expect(told.filter((type) => type === accountChanged.type || type === currentAccountsUpdated.type)).toEqual([
      accountChanged.type,
      currentAccountsUpdated.type,
    ]);
  });

  it('offers a retry after a failed page', () => {
    open(account('A'), undefined, true);
    store.dispatch(TransactionsListActions.loadMoreTransactionsRequest());
    request('booked').flush('', failure);
    expect(state()).toMatchObject({ failedRequestMoreBookedTransactions: true, isLoadingMoreTransactions: false });
    store.dispatch(TransactionsListActions.loadMoreTransactionsRequest());
    // The failed page wasn't counted, so the retry asks for page 1 again and no transactions are
    // skipped.
    expect(request('booked').request.params.get('page')).toBe('1');
  });

  it('marks all parts of a posting as balanced, and removes the mark if the bank refuses', async () => {
    // The first two rows are parts of one posting, P, and the third is already marked, which
    // matters when the refusal is undone.
    const parts = [entry('1', { postingId: 'P' }), entry('1-1', { postingId: 'P' }), entry('2', { balanced: true })];
    open(account('A'), parts);
    const transactions = [state().entities['1'], state().entities['2']];
    store.dispatch(TransactionsListActions.updateMultiTransactionsBalancedRequest({ balanced: true, transactions }));
    const marks = () => state().transactionListIds.map((id) => !!state().entities[id].balanced);
    expect(marks()).toEqual([true, true, true]);
    const save = request('balanced');
    // The request names postings instead of rows: marking rows 1 and 2 sends P and 2, and row 1-1
    // gets its mark through the shared posting.
    expect(save.request.body).toEqual({ balanced: true, postingIds: ['P', '2'], publicId: 'A' });
    save.flush('', refusal);
    await settled();
    // Each row returns to the mark it had before. Row 2 was marked from the start and stays so;
    // clearing all the rows would lose that.
    expect(marks()).toEqual([false, false, true]);
  });

  it('saves marks at once, and delays only those of postings that are still being saved', async () => {
    open(
      account('A'),
      ['1', '2', '3'].map((id) => entry(id)),
    );
    const mark = (balanced: boolean, ...ids: string[]) => {
      const transactions = ids.map((id) => state().entities[id]);
      store.dispatch(TransactionsListActions.updateMultiTransactionsBalancedRequest({ balanced, transactions }));
    };
    // Takes the matching requests out of the open ones, so each call gives those sent since the
    // previous call, and an empty array if there are none.
    const sent = () => gateway.match(({ url }) => url.endsWith('balanced'));
    const idsOf = (requests: readonly TestRequest[]) => requests.map(({ request }) => request.body.postingIds);
    mark(true, '1');
    mark(true, '2');
    const [first, second, ...others] = sent();
    expect([idsOf([first, second]), others]).toEqual([[['1'], ['2']], []]);
    // Posting 1 is still being saved, so this whole change waits, including posting 3. The next
    // change of 3 then has to wait behind it; sent earlier, it would be overwritten by the older
    // value.
    mark(false, '1', '3');
    mark(true, '3');
    second.flush({});
    await settled();
    expect(sent()).toEqual([]);
    // A refusal frees posting 1 just as a success does, and the waiting change goes out in one
    // request. The last change of 3 follows after that one is answered.
    first.flush('', refusal);
    await settled();
    const [both, ...none] = sent();
    expect([idsOf([both]), none]).toEqual([[['1', '3']], []]);
    both.flush({});
    await settled();
    expect(idsOf(sent())).toEqual([['3']]);
  });

  it('shows months, days and rows, and reuses unchanged rows', () => {
    const may = Date.UTC(2026, 4, 20, 12);
    const april = Date.UTC(2026, 3, 2, 12);
    const [a, b, c] = [may, may, april].map((epoch, index) =>
      entry(`${index}`, { date: { epoch, utc: '' }, balance: kroner(1000 + 100 * index) }),
    );
    TestBed.inject(TranslateService).use('en');
    // Created before the account is opened, so the same signal is followed through the load and
    // the later change.
    const vm = store.selectSignal(getTransactionListVM(TestBed.inject(TranslateService)));
    open(account('A'), [a, b, c]);
    const { AccountInfo, BalanceHeader, MonthHeader, NoMoreTransaction, Transaction } = TransactionListItemType;
    const day = [MonthHeader, BalanceHeader];
    expect(vm()?.items.map(({ type }) => type)).toEqual([
      AccountInfo,
      ...day,
      Transaction,
      Transaction,
      ...day,
      Transaction,
      NoMoreTransaction,
    ]);
    const before = vm()!.items;
    // Items 2 and 6 are the headers of the two days. A header shows the balance of the newest row
    // of its day: 1000 for the day in May, not the 1100 of its second row, and 1200 for the one in
    // April.
    expect([before[2], before[6]]).toMatchObject([{ balance: kroner(1000) }, { balance: kroner(1200) }]);
    expect(before[3]).toMatchObject({
      isFirstInSection: true,
      isLastInSection: false,
      amount: '−100.00',
      currencyCodeText: '',
    });
    store.dispatch(
      TransactionsListActions.updateMultiTransactionsBalancedRequest({ balanced: true, transactions: [a] }),
    );
    // Compared by identity: the marked row is a new object, its neighbour the same one as before.
    // Building all rows anew would pass a comparison by value but would make the view render them
    // again.
    expect(vm()?.items[3]).not.toBe(before[3]);
    expect(vm()?.items[4]).toBe(before[4]);
  });
});

describe('the search', () => {
  // Without a handle the search starts over and replaces the results. With one it asks for the
  // next page, and the handle's callback is told whether there is nothing more to load.
  const search = (own: Partial<TransactionSearchInput>, isLoadOnDemand: LoadOnDemandHandle | null = null) =>
    store.dispatch(
      TransactionSearchActions.searchTransactionsRequest({
        searchInput: { ...emptySearchInput, ...own },
        isLoadOnDemand,
      }),
    );
  const foundIds = () => state().search.transactionIds;

  // The cases cover a zero amount, which must be sent and not taken for unset, and ranges entered
  // the wrong way round: 500 to 100 is sent as 100 to 500, and the dates likewise.
  it.each([
    [{ query: 'café' }, { text: 'café' }],
    [{ amountRange: { min: 0, max: 0 } }, { text: '', amountfrom: '0', amountto: '0' }],
    [
      { periodFrom: '2026-05-31', periodTo: '2026-05-01' },
      { text: '', periodfrom: '2026-05-01', periodto: '2026-05-31' },
    ],
    [{ amountRange: { min: 500, max: 100 } }, { text: '', amountfrom: '100', amountto: '500' }],
    [{ categoryIds: ['3', '402'] }, { text: '', categoryids: '3,402' }],
  ])('asks for %j', (input, expected) => {
    open({ ...account('A'), shadowAccounts: [{ ...account('A'), defaultShadowAccount: true }] });
    search(input);
    const { params } = request('booked').request;
    // Compares the complete set of parameters, so an extra one for an unset filter fails as well.
    expect(Object.fromEntries(params.keys().map((key) => [key, params.get(key)]))).toEqual({
      publicid: 'A',
      page: '0',
      defaultshadowaccount: 'true',
      ...expected,
    });
    // The state keeps the input as the customer gave it; a reversed range is put in order for the
    // request alone.
    expect(state().search.input).toMatchObject(input);
  });

  it('adds page after page, each posting once, and then stops asking', () => {
    open(account('A'), [entry('listed')]);
    search({});
    request('booked/summary').flush({ numberOfTransactions: 4 });
    const parts = [
      entry('listed', { text: 'older' }),
      entry('1', { postingId: 'P' }),
      entry('1-1', { postingId: 'P' }),
    ];
    flush(request('booked'), { transactions: parts, hasMoreTransactions: true });
    // The listed transaction is found too, but the copy from the search must not overwrite the one
    // that the list shows.
    expect(state().entities['listed'].text).toBe('listed');

    const answers: boolean[] = [];
    const complete = (noMore: boolean) => void answers.push(noMore);
    search({}, { complete });
    flush(request('booked'), { transactions: [entry('1'), entry('2')], hasMoreTransactions: false });
    // Rows 1 and 1-1 belong to posting P and count once, and the second page repeats 1. Five rows
    // in the two answers, plus one listed before, thus give three results.
    expect(foundIds()).toEqual(['listed', '1', '2']);
    search({}, { complete });
    // The last answer said that there is no more, so this call sends nothing and reports true at
    // once. It also proves that the second page didn't ask for the sums again.
    gateway.verify();
    expect(answers).toEqual([true, true]);

    store.dispatch(TransactionSearchActions.clearSearchTransactions());
    // Clearing removes what was found by the search alone, and leaves the entity that the list
    // still needs.
    expect(Object.keys(state().entities)).toEqual(['listed']);
  });

  it('removes the results and the sums of the previous search', () => {
    open(account('A'));
    search({ query: 'café' });
    request('booked/summary').flush({ numberOfTransactions: 4 });
    flush(request('booked'), { transactions: [entry('1')], hasMoreTransactions: true });
    search({ query: 'rent' });
    request('booked/summary').flush('', failure);
    request('booked').flush('', failure);
    // The sum of the first query, 4, must not stay beside the second query, so it is removed and
    // its absence is flagged.
    expect(state()).toMatchObject({ summary: undefined, isSummaryMissing: true });
    expect(foundIds()).toEqual([]);
  });

  it('lets the list ask again after a page that failed or was cancelled', () => {
    open(account('A'));
    const answers: boolean[] = [];
    const complete = (noMore: boolean) => void answers.push(noMore);
    search({}, { complete });
    request('booked').flush('', failure);
    expect(state().search.isLoadingMoreTransactions).toBe(false);
    search({}, { complete });
    store.dispatch(TransactionSearchActions.clearSearchTransactions());
    // Clearing cancels the page in progress, and the callback still has to be called. Both cases
    // report false, meaning that more may exist; without an answer the list would wait forever.
    expect(request('booked').cancelled).toBe(true);
    expect(answers).toEqual([false, false]);
  });
});

describe('the collection', () => {
  const { booked, feed, reserved, search } = TransactionKind;
  // An incoming transaction replaces the stored one if its kind ranks the same or higher. Search
  // ranks below booked and below feed, and feed below reserved, so a found copy never replaces a
  // booked one.
  it.each([
    [search, booked, 'new'],
    [booked, booked, 'new'],
    [booked, search, 'old'],
    [reserved, feed, 'old'],
    [search, feed, 'new'],
  ])('that has a transaction as %s and gets it as %s keeps the %s one', (stored, incoming, kept) => {
    const before = transactionsAdapter.upsertOne(entry('1', { type: stored, text: 'old' }), initialTransactionsState);
    const after = transactionsAdapter.upsertMany([entry('1', { type: incoming, text: 'new' })], before);
    expect(after.entities['1'].text).toBe(kept);
  });
});

describe('categories', () => {
  const uncertain = { id: '1', isSplit: false, isSplitChild: false, isUncertain: true };
  const categoryOf = (id: string) => state().entities[id].category;
  beforeEach(() => open(account('A'), [entry('1', { category: uncertain }), entry('2', { category: uncertain })]));

  it('are listed in the order of display, whatever the order of the answer', () => {
    store.dispatch(TransactionCategoryActions.requestTransactionCategories());
    const lost = request('categories');
    store.dispatch(TransactionCategoryActions.requestTransactionCategories());
    // A repeated request for the categories cancels the earlier one, unlike a repeated request for
    // the next page, which is ignored.
    expect(lost.cancelled).toBe(true);
    const subCategories = [{ id: '301', name: 'Supermarket' }];
    const groceries = { id: '3', name: 'Groceries', categoryType: 'Expenses', subCategories };
    flush(request('categories'), {
      mainCategories: [{ id: '999', name: 'New' }, groceries, { id: '2', name: 'Home' }],
    });
    // The answer has the order 999, 3, 2 and the state 2, 3, 999. The subcategory takes its type
    // from its parent, and gets the parent's id as a number and an icon that the answer doesn't
    // contain.
    expect(state().categories.mainCategories.map(({ id }) => id)).toEqual(['2', '3', '999']);
    expect(state().categories.entities['301']).toMatchObject({
      name: 'Supermarket',
      icon: 'groceries',
      parentId: 3,
      categoryType: 'Expenses',
    });
  });

  it('are changed at once, and restored if the bank refuses', async () => {
    const transaction = state().entities['1'];
    store.dispatch(TransactionCategoryActions.openTransactionCategoryPicker({ transaction }));
    store.dispatch(
      TransactionCategoryActions.requestChangeTransactionCategory({ categoryId: '402', previousSplits: [transaction] }),
    );
    expect(categoryOf('1')).toMatchObject({ id: '402', isUncertain: false });
    // Changes another field of the same transaction while the category is still being saved.
    // Undoing the refused change must restore the category alone; putting back the whole old
    // transaction would lose this mark.
    store.dispatch(
      TransactionsListActions.updateMultiTransactionsBalancedRequest({ balanced: true, transactions: [transaction] }),
    );
    request('booked/1/category/402').flush('', refusal);
    await settled();
    expect(categoryOf('1')).toMatchObject(uncertain);
    expect(state().entities['1'].balanced).toBe(true);
  });

  it('stay uncertain if the confirmation fails, but only for that transaction', async () => {
    for (const transactionId of ['1', '2'])
      store.dispatch(TransactionCategoryActions.confirmCategory({ transactionId, categoryId: '1' }));
    request('booked/1/category/1').flush('', refusal);
    await settled();
    request('booked/2/category/1').flush({});
    await settled();
    expect([categoryOf('1')?.isUncertain, categoryOf('2')?.isUncertain]).toEqual([true, false]);
    // This answer may be older than the confirmation.
    open(account('A'), [entry('1', { category: uncertain }), entry('2', { category: uncertain })]);
    // The new answer calls both uncertain. The confirmation of 2 was accepted and outlasts it,
    // while 1, whose confirmation was refused, stays uncertain.
    expect([categoryOf('1')?.isUncertain, categoryOf('2')?.isUncertain]).toEqual([true, false]);
  });

  it('are confirmed at once, and stay uncertain if the bank refuses', async () => {
    store.dispatch(TransactionCategoryActions.requestTransactionCategories());
    flush(request('categories'), { mainCategories: [null, { id: 1, name: 'Income' }] });
    // The ids of the categories are mixed on purpose: row 1 has the number 1, row 3 the string,
    // and row 2 another category.
    open(account('A'), [
      entry('1', { category: { ...uncertain, id: 1 as never } }),
      entry('2', { category: { ...uncertain, id: '2' } }),
      entry('3', { category: uncertain }),
    ]);
    store.dispatch(TransactionCategoryActions.confirmCategories({ transactionIds: ['1', '2', '3'] }));
    const [first, second] = gateway.match(({ url }) => url.endsWith('categories'));
    // One request is sent per category, and 1 and '1' count as the same, so rows 1 and 3 go
    // together. The refusal of this group then leaves row 2 confirmed.
    expect(first.request.body).toEqual({ categoryId: 1, transactionIds: ['1', '3'] });
    first.flush('', refusal);
    second.flush('');
    await settled();
    expect(['1', '2', '3'].map((id) => categoryOf(id)?.isUncertain)).toEqual([true, false, true]);
  });

  it('are sent to spending once if the change was made on its pages', () => {
    store.dispatch(setTransactionContext({ context: TransactionContext.Budget }));
    // Drops what the setup has recorded, so that the exact comparison below sees this action and
    // its one forwarded copy. A copy that was forwarded again would show up as a third entry.
    actions.length = 0;
    store.dispatch(TransactionCategoryActions.categoriesChanged({ categoryId: '3', transactionIds: ['1'] }));
    expect(actions.map(({ type }) => type)).toEqual([
      '[Micro/Transaction/Category] Categories Changed',
      '[Budget] [Micro/Transaction/Category] Categories Changed',
    ]);
  });

  it('are removed only after the customer confirms that he withdraws the consent', async () => {
    const overlays = TestBed.inject(Overlays) as unknown as FakeOverlays;
    const showAlert = vi.spyOn(overlays, 'showAlert').mockResolvedValueOnce(false).mockResolvedValueOnce(true);
    const isConsent = ({ url }: { url: string }) => url === 'cvx/micro/spending/categories/consent';
    store.dispatch(CategorizationConsentActions.revokeConsentSettingsClicked());
    await vi.waitFor(() => expect(showAlert).toHaveBeenCalledTimes(1));
    // Gives the declined answer a turn to reach the effect; without it the next check could pass
    // simply because it came too early.
    await Promise.resolve();
    gateway.expectNone(isConsent);
    store.dispatch(CategorizationConsentActions.revokeConsentSettingsClicked());
    // The request follows the customer's answer asynchronously, so the lookup is repeated until it
    // succeeds.
    const revocation = await vi.waitFor(() => gateway.expectOne(isConsent));
    expect(revocation.request.params.get('accept')).toBe('false');
    revocation.flush('');
    await settled();
    expect(store.selectSignal(getIsOptedInForCategorization)()).toBe(false);
    expect(actions).toContainEqual(SetPermissionValidity({ permissionGroup: 'categorization', isValid: false }));
  });

  it.each([{ isOptedIn: true }, {}])('come once the customer has consented in another place: %o', (status) => {
    store.dispatch(SavePermissionsSuccess({ permissionGroup: 'categorization', isValid: true }));
    gateway.expectOne(({ url }) => url.startsWith('cvx/micro/spending/categories/consent')).flush(status);
    // A status without the field leaves the consent open, and the general permission check decides
    // instead.
    if (!status.isOptedIn) gateway.expectOne('cvx/general/permissions/validate/categorization').flush({ valid: true });
    expect(store.selectSignal(getIsOptedInForCategorization)()).toBe(true);
  });
});

it('saves view settings one after the other, and keeps a failed one until the next load', async () => {
  store.dispatch(TransactionListViewSettingsActions.toggleTransactionListViewSettingShowBalance({ showBalance: true }));
  store.dispatch(TransactionListViewSettingsActions.toggleTransactionListViewSettingShowIcon({ showIcon: false }));
  // The second change waits for the first save, so just one request is open, and its body still
  // has the icon switched on.
  const save = request('viewsettings');
  expect(save.request.body).toEqual({ showIcon: true, showCategory: true, showBalance: true });
  save.flush('', refusal);
  await settled();
  expect(state().viewSettings).toEqual({ showIcon: false, showCategory: true, showBalance: true });
  const next = request('viewsettings');
  // Each save sends all the settings as they are now, so this one also carries the balance setting
  // whose own save was refused.
  expect(next.request.body).toEqual(state().viewSettings);
  next.flush('', refusal);
  await settled();
  gateway.expectNone(({ url }) => url.endsWith('viewsettings'));
  expect(state().viewSettings).toEqual({ showIcon: false, showCategory: true, showBalance: true });
  store.dispatch(TransactionListViewSettingsActions.transactionListViewSettingsRequest());
  // The next load decides where it has a value: the icon is switched on again. A null or an absent
  // setting leaves the present value, so category and balance stay as they are.
  request('viewsettings').flush({ showIcon: true, showCategory: null });
  expect(state().viewSettings).toEqual({ showIcon: true, showCategory: true, showBalance: true });
});

it("keeps the customer's choice of the view while the settings are loading", () => {
  store.dispatch(TransactionListViewSettingsActions.transactionListViewSettingsRequest());
  const read = request('viewsettings');
  store.dispatch(TransactionListViewSettingsActions.toggleTransactionListViewSettingShowIcon({ showIcon: false }));
  // Without the cancellation, a late answer with the older settings would undo the choice just
  // made.
  expect(read.cancelled).toBe(true);
  expect(state().viewSettings.showIcon).toBe(false);
});

it('adds slices of other folders later, and keeps its state', () => {
  open(account('A'));
  const cards = (cards = ['Mastercard']) => cards;
  // Wraps the transactions state and adds a field of its own. The parameter hides the helper of
  // the same name inside this function.
  const spending = (state = initialTransactionsState) => ({ ...state, spending: 'known' });
  const parent = TestBed.inject(EnvironmentInjector);
  createEnvironmentInjector([provideMicro({ slices: { cards }, transactions: [spending] })], parent);
  // Provides the same slice a second time, after it has been filled. This must neither reset the
  // loaded list nor remove the reducer added one line above.
  createEnvironmentInjector([provideTransactions()], parent);
  const micro = store.selectSignal(createFeatureSelector<{ cards: string[] }>(microKey))();
  expect(micro.cards).toEqual(['Mastercard']);
  expect(state()).toMatchObject({ spending: 'known', transactionListIds: ['newest'] });
});
