/*
 * Runs the spending store, its effects and the guard against a simulated bank. A test dispatches
 * actions or enters the guard, takes the resulting HTTP calls with `request` or `pending`, answers
 * them, and then checks selectors, recorded actions, toasts or modals. The shared variables are
 * filled anew before each test, so the helpers that use them work only while a test runs. The
 * order of steps matters: a call can be taken only after it was sent, and only once.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { HttpTestingController, type TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, type UrlTree } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideStore, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { type FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { firstValueFrom } from 'rxjs';
import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import {
  CategorizationConsentActions,
  ONBOARDING_SPENDING_ACCOUNTS_MODAL_TOKEN,
  ONBOARDING_SPENDING_OPT_IN_MODAL_TOKEN,
  setTransactionContext,
  TransactionCategoryActions,
  TransactionContext,
  type TransactionEntity,
  TransactionsListActions,
} from '../../accounts/contract';

import { Go } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import {
  type SpendingAccount,
  SpendingAccountsActions as Accounts,
  SpendingAccountsSelectors,
  SpendingCardActions as Card,
  SpendingCardSelectors,
  type SpendingCategoryMonth,
  SpendingFeedActions as Feed,
  SpendingFeedSelectors,
  SpendingFeedTransactionsActions as Page,
  SpendingFeedTransactionsSelectors,
  SpendingInitActions,
  SpendingOptInActions,
} from './contract';
import { provideSpendingData, SpendingGuard, SpendingOptInEffects } from '.';

/**
 * Empty classes are enough, since the tests only compare which component was opened.
 */
class OptInModal {}
class AccountsModal {}

let actions: Action[];
let gateway: HttpTestingController;
let overlays: FakeOverlays;
let store: Store;

beforeEach(() => {
  // The catch-all route lets a test navigate to any address without a page behind it.
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideTranslateService(),
      provideRouter([{ path: '**', children: [] }]),
      provideStore(),
      provideEffects(),
      provideSpendingData(),
      { provide: ONBOARDING_SPENDING_OPT_IN_MODAL_TOKEN, useValue: OptInModal },
      { provide: ONBOARDING_SPENDING_ACCOUNTS_MODAL_TOKEN, useValue: AccountsModal },
      provideEffects(SpendingOptInEffects),
    ],
  });
  gateway = TestBed.inject(HttpTestingController);
  overlays = TestBed.inject(Overlays) as FakeOverlays;
  store = TestBed.inject(Store);
  actions = [];
  // The subject emits after the reducers have run, so an action in the list has already changed
  // the state.
  TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
});

/**
 * Given to `flush` as its options, this turns an answer into an HTTP error.
 */
const failure = { status: 500, statusText: 'Server error' };
/** Waits for the end of a change, which comes a moment after the bank's answer. */
const settled = () => new Promise((done) => setTimeout(done));
/**
 * `match` takes what it finds out of the controller, so a second look does not return the same
 * call. Cancelled calls are taken out too, but not returned. The url is compared without its
 * query, so one path stands for all its pages and periods.
 */
const pending = (path: string): TestRequest[] =>
  gateway.match(({ url }) => url === `cvx/micro/spending/${path}`).filter(({ cancelled }) => !cancelled);
/**
 * Insists on exactly one open call, so a duplicate fails the test just as an absent one does. Keep
 * the result if it is needed later, because it cannot be taken again.
 */
function request(path: string): TestRequest {
  const found = pending(path);
  expect(found).toHaveLength(1);
  return found[0];
}
/**
 * Gives the value at the moment of the call; read again after each change.
 */
const read = <T>(selector: (state: object) => T): T => store.selectSignal(selector)();
const typesOf = (list: readonly Action[]) => list.map(({ type }) => type);

/**
 * `parts` maps the id of each shadow account to whether it is selected. For example, account('A',
 * false, { A1: true }) is an unselected account with one selected shadow account.
 */
const account = (publicId: string, selected = false, parts: Record<string, boolean> = {}): SpendingAccount => ({
  accountId: { publicId },
  name: publicId,
  selected,
  shadowAccounts: Object.entries(parts).map(([id, isChosen]) => ({ publicId: id, name: id, selected: isChosen })),
});
/**
 * Fills the store as if the bank had answered, so no call has to be flushed.
 */
const loadAccounts = (...accounts: SpendingAccount[]) =>
  store.dispatch(Accounts.loadSpendingAccountsResponse({ accounts }));

describe('the selected accounts', () => {
  // The ids may belong to accounts or shadow accounts, but the expected number counts B and its
  // parts once. All four ids therefore give 2, B2 alone gives 1, and A with B1 gives 2. The last
  // column is the ending of the translation key for the button.
  it.each([
    [['A', 'B', 'B1', 'B2'], true, 2, 'all'],
    [['B2'], false, 1, 'single'],
    [['A', 'B1'], false, 2, 'multiple'],
  ])('%j are saved', async (selectedAccountIds, allAccountsSelected, numberOfSelectedAccounts, text) => {
    loadAccounts(account('A'), account('B', false, { B1: false, B2: false }));
    // Gives the card a sum to lose; without it the last check would pass even if nothing were
    // removed.
    store.dispatch(Card.loadSpendingCardResponse({ spendingCard: { currentYearSum: -7 } }));
    store.dispatch(Accounts.saveSelectedAccountsRequest({ selectedAccountIds }));
    // Sent while the first save is still open, this one must not reach the bank. `request` finds a
    // single call, and its body has the first ids.
    store.dispatch(Accounts.saveSelectedAccountsRequest({ selectedAccountIds: ['dropped'] }));
    const save = request('accounts');
    expect(save.request.body).toEqual({ selectedAccounts: selectedAccountIds, allAccountsSelected });
    save.flush({});
    await settled();
    expect(actions).toContainEqual(
      Accounts.saveSelectedAccountsResponse({ numberOfSelectedAccounts, allAccountsSelected }),
    );
    expect(read(SpendingAccountsSelectors.getNumberOfSelectedAccounts)).toBe(numberOfSelectedAccounts);
    expect(read(SpendingAccountsSelectors.getAccountButtonText)).toMatch(new RegExp(`button-${text}$`));
    expect(read(SpendingAccountsSelectors.getSpendingAccountLoading)).toBe(false);
    // The sums of the previous accounts are removed.
    expect(read(SpendingCardSelectors.getCurrentYearSpentAmount)).toBeUndefined();
  });

  it('are selected in a drawer, with their current names', async () => {
    loadAccounts({ ...account('A', true), name: 'Before' });
    store.dispatch(Accounts.accountPickerOpened());
    const [{ config, ref }] = overlays.modals;
    expect(config.flavor).toBe('drawer');
    const { accounts } = config.componentProps as { accounts: Store<readonly SpendingAccount[] | null> };
    // The picker never clears a checkbox by itself, so it gets no accounts before they are loaded.
    expect(await firstValueFrom(accounts)).toBeNull();
    // The stored account was called "Before" and was selected. This answer has another name and no
    // selection, so the next check passes only if the picker shows the fresh accounts.
    request('accounts').flush([account('A')]);
    expect(await firstValueFrom(accounts)).toEqual([account('A')]);
    // Closing without a value is no choice, so nothing is saved. An array of ids, as in the second
    // half, leads to a save.
    await ref.close();
    expect(pending('accounts')).toEqual([]);

    store.dispatch(Accounts.overviewAccountPickerOpened());
    request('accounts').flush([account('A', true)]);
    await overlays.modals[1].ref.close(['A']);
    // The save follows a moment after the modal has closed, hence the polling. Loading and saving
    // share the address, so the method has to be checked.
    await vi.waitFor(() => expect(request('accounts').request.method).toBe('PUT'));
  });

  // Status 400 is a refusal, so the selection was surely not changed. Status 0 means that no
  // answer came, and the bank may have saved the selection or not; the customer gets a different
  // message for that.
  it.each([
    [400, false],
    [0, true],
  ])('are loaded from the bank when saving ends with status %d', async (status, isUnknown) => {
    loadAccounts(account('A', true), account('B'));
    store.dispatch(Accounts.saveSelectedAccountsRequest({ selectedAccountIds: ['B'] }));
    const save = request('accounts');
    // `flush` answers with a real status, while `error` without options gives status 0, as a
    // broken connection does.
    if (status) save.flush({}, { status, statusText: 'Refused' });
    else save.error(new ProgressEvent('error'));
    await settled();
    // Until the accounts have been loaded again, the earlier selection of A is shown, not the B
    // that was to be saved.
    expect(read(SpendingAccountsSelectors.getSelectedAccounts)).toMatchObject([{ name: 'A' }]);
    const message = isUnknown ? 'micro.transactions.change-unknown.changed' : 'error.general.title';
    expect(overlays.toasts).toMatchObject([{ message }]);
    // After the refusal the bank reports nothing selected, so the number falls from 1 to 0 and
    // must come from this answer. After the lost answer the bank reports B, which means that the
    // save had arrived.
    request('accounts').flush([account('A'), account('B', isUnknown)]);
    expect(read(SpendingAccountsSelectors.getNumberOfSelectedAccounts)).toBe(isUnknown ? 1 : 0);
  });
});

describe('the front page', () => {
  // Asks the guard as a navigation would and returns a function instead of a value, because the
  // decision may come later. That function gives undefined while the guard waits, true if the page
  // opens, and otherwise the address of the redirect as text.
  const enter = async () => {
    let answer: boolean | string | undefined;
    TestBed.inject(SpendingGuard)
      .canActivate()
      .subscribe((result: boolean | UrlTree) => (answer = result === true || `${result}`));
    // Lets the guard get as far as sending its calls before the test looks for them.
    await new Promise((resolve) => setTimeout(resolve));
    return () => answer;
  };
  const onboarding = '/tmq/spending/onboarding';

  // A selected shadow account is enough, even if its account is not selected. Undefined stands for
  // a call that fails. A failure opens the page, so only a definite lack of consent or of accounts
  // leads to the introduction.
  it.each([
    ['consent and an account', { isOptedIn: true }, [account('A', true)], true],
    ['consent and a part of an account', { isOptedIn: true }, [account('A', false, { A1: true })], true],
    ['no account', { isOptedIn: true }, [account('A')], onboarding],
    ['no consent', { isOptedIn: false }, [account('A', true)], onboarding],
    ['a consent that cannot be read', undefined, [account('A', true)], true],
    ['accounts that cannot be read', { isOptedIn: true }, undefined, true],
  ])('opens, or starts the introduction: %s', async (_, status, accounts, expected) => {
    const answer = await enter();
    const consent = request('categories/consent');
    if (status) consent.flush(status);
    else consent.flush({}, failure);
    // The guard needs both answers: it is still undecided here, even in the row where consent has
    // just been denied.
    expect(answer()).toBeUndefined();
    if (accounts) request('accounts').flush(accounts);
    else request('accounts').flush({}, failure);
    expect(answer()).toBe(expected);
  });

  it('loads the consent again before it turns anybody away, and does not wait for a lost answer', async () => {
    loadAccounts(account('A'));
    store.dispatch(CategorizationConsentActions.categorizationConsentResponse({ status: { isOptedIn: false } }));
    await enter();
    // Taken but never answered. The second entry cancels it and sends its own call, and the two
    // positive answers then outweigh the negative values that were already in the store.
    const lost = request('categories/consent');
    const answer = await enter();
    expect(lost.cancelled).toBe(true);
    request('categories/consent').flush({ isOptedIn: true });
    request('accounts').flush([account('A', true)]);
    expect(answer()).toBe(true);
  });

  it('opens without the answers that never come', async () => {
    // `setTimeout` stays real because `enter` waits with it and would never return otherwise. The
    // interval functions are replaced because RxJS builds its timers on them.
    vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
    onTestFinished(() => void vi.useRealTimers());
    const answer = await enter();
    expect(answer()).toBeUndefined();
    // Neither call has been answered, so after ten seconds the page opens without them.
    vi.advanceTimersByTime(10_000);
    expect(answer()).toBe(true);
    // Giving up the wait does not give up the calls. Late answers still reach the store, and the
    // time limit leaves no error behind for the accounts or the consent.
    request('accounts').flush([account('late', true)]);
    request('categories/consent').flush({ isOptedIn: true });
    expect(read(SpendingAccountsSelectors.getSpendingAccountError)).toBeNull();
    expect(read(SpendingAccountsSelectors.getNumberOfSelectedAccounts)).toBe(1);
    const consent = read(SpendingAccountsSelectors.categorizationConsentState);
    expect([consent?.status?.isOptedIn, consent?.error]).toEqual([true, undefined]);
  });

  it('waits for a consent that is loading and a selection that is being saved', async () => {
    loadAccounts(account('A'));
    store.dispatch(CategorizationConsentActions.categorizationConsentResponse({ status: { isOptedIn: false } }));
    store.dispatch(CategorizationConsentActions.approveConsentCategoryFeedRequest());
    store.dispatch(Accounts.saveSelectedAccountsRequest({ selectedAccountIds: ['A'] }));
    await enter();
    store.dispatch(TransactionCategoryActions.requestTransactionCategories());
    const answer = await enter();
    // This is the open save. `request` finds just one call, so no loading of accounts is open
    // beside it while the selection is being saved.
    request('accounts').flush({});
    await settled();
    expect(answer()).toBeUndefined();
    // The one open call here is the approval. After its answer a new call asks for the consent,
    // and that one opens the page. The accounts need no further answer, since A has been saved as
    // selected.
    request('categories/consent').flush('');
    await settled();
    request('categories/consent').flush({ isOptedIn: true });
    expect(answer()).toBe(true);
  });

  it('also waits for the accounts if the navigation began within an action', async () => {
    store.dispatch(CategorizationConsentActions.categorizationConsentResponse({ status: { isOptedIn: true } }));
    let entered: ReturnType<typeof enter> | undefined;
    // Enters the guard while the store is still passing on an action. Whatever is dispatched at
    // that point is queued and not reduced at once, so a guard that trusted the state too early
    // would see no loading and decide without the accounts.
    TestBed.inject(ScannedActionsSubject).subscribe(({ type }) => {
      if (type === 'opened') entered = enter();
    });
    store.dispatch({ type: 'opened' });
    const answer = await entered!;
    expect(answer()).toBeUndefined();
    // The stored consent is sufficient, so this answer alone decides.
    request('accounts').flush([account('A', true)]);
    expect(answer()).toBe(true);
  });

  it('is loaded again at each visit', () => {
    store.dispatch(SpendingInitActions.initialize());
    // The bank sends spending as negative sums and the chart shows it as positive ones. A day
    // without a value becomes NaN and not 0, so the first list turns into 10, NaN, 30. Three
    // points give three labels, with only the first and last filled in.
    request('card').flush({ currentMonthDataPoints: [-10, null, -30], previousMonthDataPoints: [-20, -20] });
    request('feed').flush({ categoryMonths: [month(2026, 4, 'groceries')], numberOfUncertainCategories: 0 });
    expect(read(SpendingCardSelectors.getMonthlyChartData)).toEqual({ current: [10, NaN, 30], previous: [20, 20] });
    expect(read(SpendingCardSelectors.getLabelsForFirstAndLastDayOfCurrentMonth)).toEqual(['1', '', '3']);
    expect(read(SpendingCardSelectors.getLabelsForFirstAndLastDayOfCurrentYear)).toHaveLength(12);
    // Both answers are already in the store, yet both calls are made once more.
    store.dispatch(SpendingInitActions.initialize());
    expect([...pending('card'), ...pending('feed')]).toHaveLength(2);
  });
});

/**
 * `monthIndex` counts from 0, so month(2026, 4, 'groceries') is May 2026. Each category adds -0.1
 * to the month, which makes -0.6 for six categories.
 */
const month = (year: number, monthIndex: number, ...categoryIds: string[]): SpendingCategoryMonth => ({
  year,
  monthIndex,
  monthlyAmount: kroner(-0.1 * categoryIds.length),
  categoryGroups: categoryIds.map((categoryId) => ({
    categoryId,
    categoryAmount: kroner(-0.1),
    numberOfTransactions: 1,
  })),
});

describe('the feed', () => {
  const show = (...categoryMonths: SpendingCategoryMonth[]) =>
    store.dispatch(
      Feed.loadSpendingFeedResponse({ feed: { categoryMonths, numberOfUncertainCategories: 2 }, subCategoriesMap: {} }),
    );

  it('has thirteen months, the oldest first, and lets one be selected', () => {
    const categories = ['1', '2', '3', '4', '5', '6'];
    // Creates the newest month first. Age 0 gives 16 % 12 = 4, May 2026; age 4 gives 0, January
    // 2026; age 5 gives 11, December 2025; and age 12 gives 4 again, May 2025.
    show(...Array.from({ length: 13 }, (_, age) => month(age < 5 ? 2026 : 2025, (16 - age) % 12, ...categories)));
    // The chart runs the other way than the stored list, so its labels begin with May 2025.
    const labels = read(SpendingFeedSelectors.getChartLabels('en'));
    expect(labels.slice(0, 2)).toEqual([['May', '25'], ['Jun']]);
    expect(labels.slice(-2)).toEqual([['Apr', '26'], ['May']]);
    // Thirteen months with six categories of -0.1 each make -7.8. The comparison is exact, and a
    // plain floating-point sum of such amounts can miss it by a rounding error.
    expect(read(SpendingFeedSelectors.getIncomeExpensesSum)).toBe(-7.8);
    // Only five of the six categories are shown at the top. They come from the newest month, whose
    // section is "00".
    expect(read(SpendingFeedSelectors.getFeedFragmentVM).topCategoryGroups).toMatchObject(
      categories.slice(0, 5).map((categoryId) => ({ categoryId, sectionId: '00' })),
    );
    // Position 0 in the chart is the oldest month. It stands last in the stored list, at index 12,
    // hence the section "12" below.
    store.dispatch(Feed.chartMonthSelected({ selectedMonth: 0 }));
    const { allCategoryGroups } = read(SpendingFeedSelectors.getSpendingFeedVM);
    expect(new Set(allCategoryGroups.map(({ sectionId }) => sectionId))).toEqual(new Set(['12']));
    // Selecting a month narrows the groups but not this sum, which still covers all thirteen
    // months.
    expect(read(SpendingFeedSelectors.getIncomeExpensesSum)).toBe(-7.8);
  });

  // The new address continues the one the customer is on, so the menu part is kept and "feed" is
  // not repeated. An empty category id would leave a gap in the address and is written as
  // "unknown".
  it.each([
    ['/tmq/spending', '301', '/tmq/spending/feed/transactions/2026/0/301'],
    ['/tmq/menu/spending/feed', '301', '/tmq/menu/spending/feed/transactions/2026/0/301'],
    ['/tmq/spending', '', '/tmq/spending/feed/transactions/2026/0/unknown'],
  ])('opens from %s the transactions of category "%s"', async (page, categoryId, address) => {
    await TestBed.inject(Router).navigateByUrl(page);
    show(month(2026, 1, '301'), month(2026, 0, categoryId));
    // The first group belongs to January, although February was given first: the expected
    // addresses have month index 0, and in the last row the group has January's empty id.
    const [categoryGroup] = read(SpendingFeedSelectors.getSpendingFeedVM).allCategoryGroups;
    store.dispatch(Feed.navigateToSpendingFeedTransactions({ categoryGroup }));
    expect(actions.at(-1)).toEqual(Go.withUrl(address));
    // Only the empty id is logged as an error. As the navigation is the last action, the log entry
    // comes before it.
    expect(typesOf(actions).includes(TransactionsListActions.logUrlParamsError.type)).toBe(!categoryId);
  });

  it('reports changes of categories only if they were made on its pages', () => {
    const told = () => actions.filter(({ type }) => type === Feed.categoriesChanged.type);
    const change = TransactionCategoryActions.categoriesChanged({ categoryId: '301', transactionIds: ['t'] });
    // The same change is sent twice. This first time no context has been set, so nothing may be
    // reported.
    store.dispatch(change);
    expect(told()).toEqual([]);
    store.dispatch(setTransactionContext({ context: TransactionContext.SpendingFeed }));
    store.dispatch(change);
    // A confirmation names no category, so the report has an undefined one and is told apart by
    // `isConfirm`.
    store.dispatch(TransactionCategoryActions.confirmCategoriesResponse({ transactionIds: ['t', 'u'] }));
    expect(told()).toEqual([
      Feed.categoriesChanged({ categoryId: '301', transactionIds: ['t'], isConfirm: false }),
      Feed.categoriesChanged({ categoryId: undefined, transactionIds: ['t', 'u'], isConfirm: true }),
    ]);
  });
});

describe('the transactions of a category', () => {
  // The date, 20 May 2026, lies outside the February that `open` asks for. The entry is listed all
  // the same, so the bank's choice for a period is not filtered by date.
  const entry = (id: string): TransactionEntity => ({
    id,
    postingId: id,
    text: id,
    date: { epoch: Date.UTC(2026, 4, 20, 12), utc: '' },
    amount: kroner(-100),
    // The bank lists this transaction for a category, although it belongs to a sub-category.
    category: { id: '30101', isSplit: false, isSplitChild: false, isUncertain: false },
  });
  // Each answer begins with the undated entry, so every comparison with `listed` also checks that
  // it was dropped.
  const answer = (ids: readonly string[], hasMoreTransactions = false) => {
    // A transaction that can't be read is left out, but not the others.
    const transactions = [{ ...entry('undated'), date: null }, ...ids.map((id) => entry(id))];
    request('feed/transactions').flush({ transactions, hasMoreTransactions });
  };
  const listed = () => read(SpendingFeedTransactionsSelectors.getTransactions).map(({ id }) => id);
  // Opens the page for category 301 in February 2026, since month index 1 is the second month.
  const open = () =>
    store.dispatch(Page.initialize({ categoryId: '301', selectedMonth: { year: 2026, monthIndex: 1 } }));

  it('are loaded page by page, for the period that is shown', () => {
    open();
    const first = request('feed/transactions');
    expect(first.request.params.get('periodto')).toBe('2026-02-28');
    // Switches from the month to the year. The page for February is no longer wanted and is
    // cancelled, and the next call covers a period that begins on 1 January.
    store.dispatch(Page.toggleOverviewChartClicked());
    expect(first.cancelled).toBe(true);
    answer(['1', '2'], true);
    const ends: boolean[] = [];
    // The list passes this callback along to learn when loading has ended; its argument is true
    // when there is nothing more to load.
    const event = { complete: (noMore: boolean) => void ends.push(noMore) };
    store.dispatch(Page.loadOnDemandTransactionsRequest({ event }));
    const next = request('feed/transactions');
    expect(next.request.params.get('page')).toBe('1');
    expect(next.request.params.get('periodfrom')).toBe('2026-01-01');
    // A failed page ends the waiting with false, so the list may ask again.
    next.flush({}, failure);
    expect(ends).toEqual([false]);

    store.dispatch(Page.loadOnDemandTransactionsRequest({ event: null }));
    // The repeated page overlaps the first one, as 2 comes in both, but it is listed once.
    answer(['2', '3']);
    expect(listed()).toEqual(['1', '2', '3']);
    // The last answer had no more transactions, so the list is told so at once and no call is
    // made.
    store.dispatch(Page.loadOnDemandTransactionsRequest({ event }));
    expect(ends).toEqual([false, true]);
    expect(pending('feed/transactions')).toEqual([]);
  });

  it('stay while the customer looks at one of them, until they are loaded again', () => {
    open();
    answer(['1']);
    // Moves on to January, which replaces the list of February instead of adding to it.
    store.dispatch(Page.monthlyChartClicked({ selectedMonth: { year: 2026, monthIndex: 0 } }));
    answer(['2', '3'], true);
    store.dispatch(Page.loadOnDemandTransactionsRequest({ event: null }));
    answer(['4']);
    // Opens with February again, as when the customer returns from a transaction. Since the page
    // was opened with that month before, the later choice of January and its list remain, without
    // a loading state, while fresh pages are fetched.
    open();
    expect(listed()).toEqual(['2', '3', '4']);
    expect(read(SpendingFeedTransactionsSelectors.getIsLoadingTransactions)).toBe(false);
    expect(read(SpendingFeedTransactionsSelectors.getSelectedMonth)).toEqual({ year: 2026, monthIndex: 0 });
    // One transaction has left the list, so the following ones have moved up.
    answer(['3', '4'], true);
    // Two pages were shown, so the second is fetched without the list asking for it. The result
    // replaces the old list, and 2 is gone because neither page contains it.
    answer(['5']);
    expect(listed()).toEqual(['3', '4', '5']);
  });

  it('ignore a late page of another month, and let the list ask again', () => {
    open();
    answer(['1'], true);
    const ends: boolean[] = [];
    const event = { complete: (noMore: boolean) => void ends.push(noMore) };
    store.dispatch(Page.loadOnDemandTransactionsRequest({ event }));
    const late = request('feed/transactions');
    store.dispatch(Page.monthlyChartClicked({ selectedMonth: { year: 2025, monthIndex: 11 } }));
    // The cancelled call will never answer, so the waiting list must be released by the change of
    // month itself. Otherwise it could not ask for more transactions of December.
    expect(late.cancelled).toBe(true);
    expect(ends).toEqual([false]);
    expect(listed()).toEqual([]);
    answer(['december']);
    expect(listed()).toEqual(['december']);
  });

  it('leave the list when their category changes, and the charts are loaded again', () => {
    open();
    answer(['1', '2']);
    // Both entries have month index 1, so the total is right only if the year is compared too:
    // -200 belongs to 2026 and -5 to 2025.
    request('graph/monthly').flush({
      average: -100,
      monthOverview: [
        { year: 2026, monthIndex: 1, total: -200 },
        { year: 2025, monthIndex: 1, total: -5 },
      ],
    });
    request('graph/yearly').flush({ yearlyOverview: [] });
    expect(read(SpendingFeedTransactionsSelectors.getCurrentTotalAmount)).toBe(-200);
    store.dispatch(setTransactionContext({ context: TransactionContext.SpendingFeed }));
    const change = { categoryId: '302', transactionIds: ['1'] };
    store.dispatch(TransactionCategoryActions.updateMultipleTransactionCategoriesResponse(change));
    store.dispatch(TransactionCategoryActions.categoriesChanged(change));
    // Transaction 1 now belongs to 302 and leaves the list of 301 without a new answer from the
    // bank.
    expect(listed()).toEqual(['2']);
    expect(read(SpendingFeedTransactionsSelectors.getIsLoadingChartData)).toBe(false);
    // The change was made on the transaction's own page, and the customer comes back at once.
    open();
    request('graph/monthly').flush({ average: -50, monthOverview: [{ year: 2026, monthIndex: 1, total: -100 }] });
    // The yearly chart fails this time, but the month is on show and has its new total, so no
    // error may appear.
    request('graph/yearly').flush({}, failure);
    expect(read(SpendingFeedTransactionsSelectors.getCurrentTotalAmount)).toBe(-100);
    expect(read(SpendingFeedTransactionsSelectors.getChartError)).toBeNull();
  });
});

describe('a new customer', () => {
  const components = () => overlays.modals.map(({ config }) => config.component);

  it('consents, selects accounts and comes to the first page', async () => {
    // The spy still lets the navigation happen and only records it.
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigateByUrl');
    store.dispatch(SpendingOptInActions.onClickContinue());
    // Closing with true is the consent itself.
    await overlays.closeTopmost(true);
    // The second modal opens while the consent call is still unanswered; the call is taken only
    // after this check.
    await vi.waitFor(() => expect(components()).toEqual([OptInModal, AccountsModal]));
    const consent = request('categories/consent');
    expect(consent.request.params.get('accept')).toBe('true');
    // The answer is lost, so the app asks the bank whether the customer has consented.
    consent.error(new ProgressEvent('error'));
    await settled();
    // This second call asks for the state of the consent. Its positive answer lets the
    // introduction go on as if the first answer had arrived.
    request('categories/consent').flush({ isOptedIn: true });
    await overlays.closeTopmost(true);
    // The introduction is replaced in the browser's history, so going back does not lead to it
    // again.
    await vi.waitFor(() => expect(navigate).toHaveBeenCalledWith('/tmq/spending', { replaceUrl: true }));
  });

  it('does not consent by closing the modal', async () => {
    store.dispatch(SpendingOptInActions.onClickContinue());
    await overlays.closeTopmost();
    // Gives an unwanted modal or call time to appear; without the wait the checks below could pass
    // too early.
    await new Promise((resolve) => setTimeout(resolve));
    expect(components()).toEqual([OptInModal]);
    expect(pending('categories/consent')).toEqual([]);
  });
});
