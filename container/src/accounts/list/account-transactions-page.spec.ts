/*
 * Runs the account page through its routes with an NgRx store and a fake gateway, and checks the
 * rendered text, the requests and the dispatched actions. Requests stay pending until a test
 * answers them, so the order of opening, answering and settling decides what the page knows at
 * each check. `open` does all three for the usual case, and tests of failures or of the time
 * before an answer do the steps themselves. The shared variables are set anew before each test.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideStore, Store } from '@ngrx/store';
import { DYNAMIC_MODULE_PROPS } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { type FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { Overlays } from '@tx-q7700/kit';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { AccountsChangedService } from '../../core';
import { Go, MICRO_FRONTENDS, startTransfer } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import { type Account, type TransactionEntity, TransactionSearchActions, TransactionsListActions } from '../contract';
import { MicroNavigationService } from './micro-navigation.service';
import { renameAccountRequest } from './rename-account.effects';
import { accountListRoutes } from './routes';

const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
const failure = { status: 500, statusText: 'Server error' };
const today = { epoch: Date.now(), utc: '' };
const salary = { name: 'Lønkonto', balance: dkk(500), transfersFromAllowed: true };
/**
 * The id doubles as the visible text, so tests can find a row by it: `booked('Hotel', -900)` has
 * the posting id `posting Hotel`. Values in `own` come last and replace the defaults.
 */
const booked = (id: string, amount: number, own: Partial<TransactionEntity> = {}) => ({
  id,
  postingId: `posting ${id}`,
  text: id,
  date: today,
  amount: dkk(amount),
  balance: dkk(500),
  inSync: true,
  ...own,
});
const shop = booked('Apotek', -10.1);
const refund = booked('Refusion', 20.2);
/**
 * The split category is what blocks changing the category of a selection that contains this
 * transaction.
 */
const rent = booked('Husleje', -100, { category: { id: '1', isSplit: true, isSplitChild: false, isUncertain: false } });

let gateway: HttpTestingController;
let harness: RouterTestingHarness;
let overlays: FakeOverlays;
let actions: Action[];

beforeEach(async () => {
  // Without a size the list would render no rows.
  document.documentElement.style.fontSize = '16px';
  for (const size of ['clientHeight', 'offsetHeight'] as const)
    vi.spyOn(HTMLElement.prototype, size, 'get').mockImplementation(function (this: HTMLElement) {
      // The viewport and its content wrapper claim 4000 pixels, enough for the few rows used here.
      // Other elements report 0.
      return this.matches('cdk-virtual-scroll-viewport, .cdk-virtual-scroll-content-wrapper') ? 4000 : 0;
    });
  actions = [];
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideGatewayTesting(),
      provideKitTesting({ width: 1280 }),
      provideRouter([{ path: 'tmq/micro/transactions/:publicId', children: accountListRoutes }]),
      provideStore({
        // This reducer leaves its state as it is and exists to log actions in the order in which
        // they reach the store.
        record: (state = null, action: Action) => {
          actions.push(action);
          return state;
        },
        featureHints: (state = {}) => state,
      }),
      provideEffects(),
      AccountsChangedService,
      { provide: MICRO_FRONTENDS, useValue: [{ packageName: '@tx-q7700/pac-mf-account', version: '1' }] },
    ],
  });
  // Injecting creates the test module, so this has to come after the providers have been
  // configured.
  gateway = TestBed.inject(HttpTestingController);
  overlays = TestBed.inject(Overlays) as FakeOverlays;
  harness = await RouterTestingHarness.create();
});

/** Answers all pending requests whose address ends in `path`, and returns them. */
const answer = (path: string, body: object | null, options: object = {}) =>
  gateway.match(({ url }) => url.endsWith(path)).map((each) => (each.flush(body, options), each.request));
/** Waits until the page stops changing, because the list places its rows in several steps. */
async function settle(): Promise<void> {
  // Two rounds with the same HTML in a row end the loop.
  for (let before = ''; before !== page().innerHTML;) {
    before = page().innerHTML;
    await harness.fixture.whenStable();
    // Waits in real time, so a test that fakes timers must leave `setTimeout` alone.
    await new Promise((resolve) => setTimeout(resolve, 20));
  }
}

interface Answers {
  /**
   * The account whose own request is answered. It is also the id in the account list, unless
   * `listed` replaces it.
   */
  publicId?: string;
  /**
   * Used both for the list of all accounts and for the account's own request.
   */
  account?: object;
  /** Values that only the list of all accounts has. */
  listed?: object;
  transactions?: object[];
  hasMoreTransactions?: boolean;
  upcoming?: object;
}
/**
 * Answers whatever the page has requested. A path without a pending request is skipped, so this
 * also works after a test has answered some of them itself, and after a reload that asks for less.
 */
async function load(answers: Answers = {}): Promise<void> {
  const { publicId = 'salary', account = salary, listed, transactions = [shop, refund, rent] } = answers;
  const { hasMoreTransactions = false, upcoming = {} } = answers;
  answer('categories/consent', { isOptedIn: true });
  answer('transactions/categories', { mainCategories: [] });
  // `listed` is spread last, so it can replace values of the account and even its id.
  answer('frontpage/accountlist', [{ accountNumber: { publicId }, ...account, ...listed }]);
  answer(`cvx/micro/accounts/${publicId}`, account);
  answer('transactions/booked', { transactions, hasMoreTransactions });
  answer('transactions/upcoming', upcoming);
  answer('transactions/reserved', { amount: {}, reservedTransactions: [] });
  // Without this the checks could run before the rows are placed.
  await settle();
}
async function open(answers?: Answers): Promise<void> {
  await harness.navigateByUrl('/tmq/micro/transactions/salary');
  await load(answers);
}

/**
 * A function, because navigating can replace the element.
 */
const page = () => harness.routeNativeElement!;
const row = (text: string) => {
  // Undefined if there is no such row, which tests use to check that something is hidden. The text
  // has to match only in part, and the first match wins.
  const rows = [...page().querySelectorAll<HTMLElement>('tmq-transaction-list-vs-item kit-item')];
  return rows.find(({ textContent }) => textContent.includes(text));
};
/**
 * Searches the whole page unless a smaller part, such as the footer, is given.
 */
const button = (text: string, within: ParentNode = page()) =>
  [...within.querySelectorAll('button')].find(({ textContent }) => textContent.includes(text));
async function press(element: HTMLElement | undefined): Promise<void> {
  // Throws if the element is missing, so a test stops at the press and not at a later check.
  element!.click();
  await settle();
}
/** Makes a long press on a row, and sends the click that browsers send on release. */
async function hold(text: string): Promise<void> {
  // The row is looked up anew for each event, because the page may have rendered it again in the
  // meantime.
  row(text)!.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true, button: 0, isPrimary: true }));
  // Has to last longer than the time after which a press counts as long.
  await new Promise((resolve) => setTimeout(resolve, 550));
  row(text)!.dispatchEvent(new MouseEvent('mouseup', { bubbles: true }));
  await press(row(text));
}
/**
 * The first command of each `Go` action, which is the address it leads to.
 */
const opened = () => actions.filter(({ type }) => type === Go.type).map((action) => (action as Go).payload.commands[0]);

test('shows the account and its transactions, and opens one', async () => {
  const toggles = { 'transactions.category.show-weight-for-category': true };
  // Set before the page opens, so that its first rendering already sees the toggle.
  TestBed.inject(DYNAMIC_MODULE_PROPS).next({ toggles });
  const category = { ...rent.category!, isUncertain: true, weight: 0.85 };
  await open({
    account: { ...salary, showAmountAtDisposal: true, disposalAmount: dkk(1700) },
    transactions: [{ ...shop, category }],
  });
  // `[^.]` makes sure that 500,00 isn't just the end of a larger amount such as 1.500,00. The `s`
  // flag lets the dots run across line breaks.
  expect(page().querySelector('kit-page-header')!.textContent).toMatch(/Lønkonto.*[^.]500,00.*disposal 1.700,00/s);
  expect(row('Apotek')!.textContent).toMatch(/\(0,85\).*10,10/s);
  expect(page().querySelector('.day')!.textContent).toContain('500,00');
  await press(row('Apotek'));
  expect(opened()).toEqual(['/tmq/micro/transactions/salary/details/Apotek']);
});

test('never shows the transactions that another page has loaded for another account', async () => {
  await open();
  const holiday: Account = { publicId: 'holiday', name: 'Ferie', balance: dkk(500), isShadowAccount: false };
  // Does what a second page would do: the store now holds another account while this page still
  // belongs to `salary`.
  TestBed.inject(Store).dispatch(TransactionsListActions.transactionsInitialize({ account: holiday }));
  await load({ publicId: 'holiday', transactions: [booked('Hotel', -900)] });
  // The new list has the wrong id and the old one is gone from the store, so neither row may be
  // there.
  expect([row('Hotel'), row('Apotek')]).toEqual([undefined, undefined]);
});

test('transfers from the shown account', async () => {
  await open();
  await press(button('transfer.transfer-and-pay'));
  const transferAndPayBillParameters = { initialValues: { fromPublicId: 'salary' } };
  expect(actions.at(-1)).toEqual(startTransfer({ transferAndPayBillParameters }));
});

test('offers the actions of a shadow account that is opened by its address', async () => {
  // The account list knows the shown account as `salary`, while its own request calls it Ferie.
  // That way the checks can tell which source a name comes from.
  const parts = ['salary', 'car'].map((publicId) => ({ accountNumber: { publicId }, name: publicId, balance: dkk(9) }));
  const listed = { accountNumber: { publicId: 'main' }, name: 'Hovedkonto', shadowAccounts: parts };
  await open({ account: { ...salary, name: 'Ferie' }, listed });
  // Name and balance come from the account's own answer, the name of the main account from the
  // account list.
  expect(page().querySelector('kit-page-header')!.textContent).toMatch(/Ferie.*500,00.*partOf Hovedkonto/s);
  // Makes the page request the main account, since a shadow account is shown.
  TestBed.inject(AccountsChangedService).emitAccountsChangedEvent({ type: 'TRANSFER' });
  // Names are left out, and so is the balance of `salary`. The page has to keep the names it knows
  // and take that balance from the account's own answer.
  const shadowAccounts = [{ publicId: 'salary' }, { publicId: 'car', balance: dkk(30) }];
  answer('cvx/micro/accounts/main', { name: 'Hovedkonto', balance: dkk(80), shadowAccounts });
  await load({ account: { name: 'Ferie', balance: dkk(50) }, transactions: [] });
  await press(button('Ferie'));
  // Three answers meet here: 80 and 30 come from the request for the main account, 50 from the one
  // for the shown account, and the name `car` from the account list.
  expect(overlays.modals[0].config.componentProps).toMatchObject({
    account: {
      name: 'Hovedkonto',
      balance: dkk(80),
      shadowAccounts: [
        { name: 'Ferie', balance: dkk(50) },
        { name: 'car', balance: dkk(30) },
      ],
    },
  });

  const choose = async (text: string) => {
    await press(page().querySelector<HTMLElement>('kit-menu button')!);
    // The menu items are searched in the whole document, because they may be rendered outside the
    // page.
    const items = [...document.querySelectorAll<HTMLElement>('kit-item')];
    await press(items.find(({ textContent }) => textContent.includes(text)));
  };
  // Replaced so that the choice ends with this call and the page stays open for the next one.
  const openDetails = vi.spyOn(TestBed.inject(MicroNavigationService), 'goToAccountDetails').mockResolvedValue();
  await choose('actionsheet.account-details');
  // Details are opened for the main account although a shadow account is shown.
  expect(openDetails).toHaveBeenCalledExactlyOnceWith('main');
  await choose('rename-account.rename');
  // Renaming, in contrast, concerns the shown shadow account. The names of the parts are those
  // from the account list.
  expect(actions.at(-1)).toEqual(
    renameAccountRequest({ publicId: 'salary', name: 'Ferie', partNames: ['salary', 'car'] }),
  );
});

test("can't be renamed while it is unknown whether it is a shadow account", async () => {
  await harness.navigateByUrl('/tmq/micro/transactions/salary');
  // Fails before `load` runs, which then finds no pending account list and answers the rest.
  answer('frontpage/accountlist', null, failure);
  await load();
  expect(row('Apotek')).toBeDefined();
  await press(page().querySelector<HTMLElement>('kit-menu button')!);
  const items = [...document.querySelectorAll<HTMLElement>('kit-item')].map(({ textContent }) => textContent);
  // The export entry proves that the menu is open, so the missing rename entry isn't just due to a
  // closed menu.
  expect([items.some((text) => text.includes('export')), items.some((text) => text.includes('rename'))]).toEqual([
    true,
    false,
  ]);
});

test('offers only the actions that an account in another bank has', async () => {
  // The type is given only in the account list, so the page has to take it from there.
  await open({ listed: { type: 'EXTERNAL_ACCOUNT' } });
  expect(['transfer.transfer-and-pay', 'transfer.search'].map((text) => button(text))).toEqual([undefined, undefined]);
  await press(row('Apotek'));
  expect(opened()).toEqual(['/tmq/micro/transactions/salary/details/Apotek/external']);
});

test('loads new transactions each time the customer comes back, and keeps what he has selected', async () => {
  await open();
  await hold('Apotek');
  // Leaving and entering again without destroying the page, which makes it load once more.
  for (const name of ['ionViewWillLeave', 'ionViewDidEnter']) page().dispatchEvent(new CustomEvent(name));
  await settle();
  // Nothing has been answered since, so the old rows have to stay while the new ones load.
  expect(row('Apotek')).toBeDefined();
  await load({
    account: { ...salary, balance: dkk(480) },
    transactions: [{ ...booked('Bager', -20), balance: dkk(480) }, shop],
  });
  expect(page().querySelector('kit-page-header')!.textContent).toContain('480,00');
  expect([row('Bager'), page().querySelector('tmq-multiselect-actions-footer')]).not.toContain(null);
});

describe('after a failure', () => {
  test('the customer can retry, at most every two seconds', async () => {
    await harness.navigateByUrl('/tmq/micro/transactions/salary');
    const fail = async () => {
      answer('frontpage/accountlist', null, failure);
      // The number of these requests shows whether a press on retry led to a new attempt.
      const failed = answer('cvx/micro/accounts/salary', null, failure);
      for (const part of ['booked', 'upcoming', 'reserved']) answer(`transactions/${part}`, null, failure);
      await settle();
      return failed.length;
    };
    expect(await fail()).toBe(1);
    // The throttling measures its pause with these functions. `setTimeout` stays real, because
    // `settle` waits with it.
    vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
    await press(button('error.general.retry'));
    expect(await fail()).toBe(1);
    await press(button('error.general.retry'));
    // Still within the pause, as the faked clock hasn't moved, so the second retry sends nothing.
    expect(await fail()).toBe(0);
    // Moves the clock to the end of the pause, after which the next press counts again.
    vi.advanceTimersByTime(2000);
    await press(button('error.general.retry'));
    await load();
    expect(row('Apotek')).toBeDefined();
  });

  const refused = { status: 404, statusText: 'Not found' };
  // Each case names the request that fails, the text expected in the head and the rows that
  // remain. If the account's own request fails, its name and balance are still there, because the
  // account list has them too.
  test.each([
    ['cvx/micro/accounts/salary', /Lønkonto.*500,00.*missing.account/s, ['Apotek', 'Reserveret', 'El']],
    ['transactions/booked', /Lønkonto.*500,00/s, ['Reserveret', 'El']],
    ['transactions/reserved', /Lønkonto.*500,00.*missing.reserved/s, ['Apotek', 'El']],
    ['transactions/upcoming', /Lønkonto.*500,00.*missing.upcoming/s, ['Apotek', 'Reserveret']],
  ])('a failure of %s hides only its own data, and can be retried', async (path, head, rows) => {
    const upcomingMonths = [{ upcomingTransactions: [booked('El', -30.5)] }];
    const answers: Record<string, object> = {
      'frontpage/accountlist': [{ accountNumber: { publicId: 'salary' }, ...salary }],
      'cvx/micro/accounts/salary': salary,
      'transactions/booked': { transactions: [shop] },
      'transactions/reserved': { reservedTransactions: [booked('Reserveret', -7)] },
      'transactions/upcoming': { upcomingMonths },
    };
    // Answers the paths in the order of the object's keys, and skips those that aren't pending.
    const respond = async (isFailing: (each: string) => boolean) => {
      for (const each of Object.keys(answers)) {
        if (isFailing(each)) answer(each, null, refused);
        else answer(each, answers[each]);
      }
      await settle();
    };
    await harness.navigateByUrl('/tmq/micro/transactions/salary');
    await respond((each) => each === path);
    // Upcoming transactions are collapsed at first, so without this the row El would be missing in
    // every case.
    TestBed.inject(Store).dispatch(TransactionsListActions.expandUpcomingTransactions());
    await settle();
    expect(page().querySelector('.head')!.textContent).toMatch(head);
    expect(['Apotek', 'Reserveret', 'El'].filter((text) => row(text))).toEqual(rows);
    // The retry button has one of two labels, so the second is tried if the first isn't on the
    // page.
    await press(button('Prøv igen') ?? button('try-again'));
    // Only requests that the retry has sent again get an answer here. The other rows have to come
    // from the first round.
    await respond(() => false);
    expect(['Apotek', 'Reserveret', 'El'].filter((text) => row(text))).toHaveLength(3);
    expect(page().querySelector('kit-failed')).toBeNull();
  });

  test('older transactions are loaded again only when the customer asks for them', async () => {
    await open({ hasMoreTransactions: true });
    // The page asks for older transactions by itself if there are more, and this fails that second
    // request.
    expect(answer('transactions/booked', null, failure)).toHaveLength(1);
    await settle();
    // After the failure the page must not try again by itself.
    gateway.expectNone(({ url }) => url.endsWith('transactions/booked'));
    await press(button('error-get-more-transactions-try-again'));
    const transactions = [booked('Gammel regning', -50)];
    const [{ params }] = answer('transactions/booked', { transactions, hasMoreTransactions: false });
    await settle();
    // The retry asks for the page that failed and doesn't start over with the newest transactions.
    expect(params.get('page')).toBe('1');
    expect(row('Gammel regning')).toBeDefined();
  });
});

describe('several transactions', () => {
  const footer = () => page().querySelector('tmq-multiselect-actions-footer');

  test('are added up without rounding errors, and marked together', async () => {
    await open();
    await hold('Apotek');
    expect(footer()!.textContent).toMatch(/1 .*−10,10/s);
    await press(row('Refusion'));
    // −10.10 and 20.20 add up to 10.10. `[^−]` rules out a minus sign, so the amount of the first
    // transaction alone wouldn't match.
    expect(footer()!.textContent).toMatch(/2 .*[^−]10,10/s);
    await press(row('Husleje'));
    // The second press takes the transaction out again, so its posting id must be missing from the
    // request below.
    await press(row('Husleje'));
    await press(button('booked.balance', footer()!));
    const [{ body }] = answer('transactions/balanced', null);
    expect(body).toEqual({
      balanced: true,
      postingIds: ['posting Apotek', 'posting Refusion'],
      publicId: 'salary',
    });
    expect(footer()).toBeNull();
  });

  test('get a category together, unless one of them is split', async () => {
    await open();
    await hold('Apotek');
    await press(row('Husleje'));
    // Looked up on each use, because the footer can change with the selection.
    const change = () => button('transactions.change-category', footer()!)!;
    // The selected rent has a split category, and one such transaction is enough to disable the
    // button.
    expect(change().disabled).toBe(true);
    await press(row('Husleje'));
    await press(change());
    // The dialog may open some time after the press has settled, so this waits for it.
    await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
    const { categorySelectedCallback } = overlays.modals[0].config.componentProps as {
      categorySelectedCallback(category: object): void;
    };
    // Stands in for choosing a category in the dialog, which the test doesn't operate.
    categorySelectedCallback({ id: '460', name: 'Helbred' });
    await settle();
    // The page loads its categories from an address with the same ending. `open` has already
    // answered that request, so the change is what is left.
    const [{ body }] = answer('transactions/categories', null);
    expect(body).toMatchObject({ categoryId: '460', transactionIds: ['Apotek'] });
    expect(footer()).toBeNull();
  });

  test('can only be selected if they are booked', async () => {
    await open({ transactions: [shop, booked('På vej ind', 5, { inSync: false })] });
    await hold('Apotek');
    await press(row('På vej ind'));
    // The count is still 1, so pressing the unbooked row hasn't added it.
    expect(footer()!.textContent).toMatch(/^\s*1 /);
  });
});

test('a double click on a mark sends it once, and the next click removes it', async () => {
  await open();
  // Looked up for every press, as the row may have been rendered again.
  const mark = () => row('Apotek')!.querySelector<HTMLElement>('tmq-balanced-button button')!;
  const sent: unknown[] = [];
  const answerMarks = async () => {
    // Repeats until nothing is pending, because answering one mark can release another that was
    // waiting. A mark that is sent twice would thus show up in `sent`.
    for (
      let marks = answer('transactions/balanced', null);
      marks.length;
      marks = answer('transactions/balanced', null)
    ) {
      sent.push(...marks.map(({ body }) => (body as { balanced: boolean }).balanced));
      await settle();
    }
  };
  await press(mark());
  // The first mark hasn't been answered yet, so this press falls into the running request.
  await press(mark());
  await answerMarks();
  expect(sent).toEqual([true]);
  await press(mark());
  await answerMarks();
  // The third press comes after the answer, so it counts as a new change and removes the mark.
  expect(sent).toEqual([true, false]);
});

test('a search without results shows what was searched for, and can be changed or closed', async () => {
  await open();
  // Zero as the lower limit checks that it is treated as a value and not as missing.
  const searchInput = {
    query: 'xyzzy',
    amountRange: { min: 0, max: 99.5 },
    periodFrom: '2026-05-01',
    periodTo: null,
    categoryIds: [],
  };
  // Starts the search directly in the store, without going through the search form.
  TestBed.inject(Store).dispatch(
    TransactionSearchActions.searchTransactionsRequest({ searchInput, isLoadOnDemand: null }),
  );
  answer('transactions/booked', { transactions: [], hasMoreTransactions: false });
  const nothing = dkk(0);
  answer('booked/summary', { numberOfTransactions: 0, income: nothing, expenses: nothing, total: nothing });
  await settle();
  const summary = page().querySelector('tmq-transactions-summary')!;
  // The limits appear as Danish amounts, so 99.5 reads 99,50, and the lower limit of 0 is listed
  // as 0,00.
  expect(summary.textContent).toMatch(/text: xyzzy.*amount-from: 0,00.*amount-to: 99,50.*period-from: 01.05.2026/);
  expect(summary.textContent).toContain('summary.booked-only');
  // Without hits the sums are left out, although the gateway has answered with zeros.
  expect(summary.querySelector('dl')).toBeNull();
  await press(button('summary.edit'));
  await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
  await press(button('summary.close'));
  // No request has been answered since the search was closed, so the row comes from the
  // transactions loaded before it.
  expect(row('Apotek')).toBeDefined();
});

test('a search shows what came in, what went out and the difference, and ends when the customer leaves', async () => {
  await open();
  const searchInput = { query: 'a', amountRange: { min: null, max: null }, periodFrom: null, periodTo: null };
  TestBed.inject(Store).dispatch(
    TransactionSearchActions.searchTransactionsRequest({
      searchInput: { ...searchInput, categoryIds: [] },
      isLoadOnDemand: null,
    }),
  );
  answer('transactions/booked', { transactions: [shop, refund], hasMoreTransactions: false });
  // The total is deliberately not the difference of the two sums, which would be 10.10. Finding
  // 10,30 on the page proves that it shows the gateway's total and doesn't calculate its own.
  answer('booked/summary', { numberOfTransactions: 2, income: dkk(20.2), expenses: dkk(-10.1), total: dkk(10.3) });
  await settle();
  expect(page().querySelector('tmq-transactions-summary dl')!.textContent).toMatch(
    /income\s*20,20\s*\S*expenses\s*−10,10\s*\S*total\s*10,30/,
  );
  // Leaving destroys the page, which clears the search in the store. Otherwise the summary would
  // still be there after reopening.
  await harness.navigateByUrl('/');
  await open();
  expect(page().querySelector('tmq-transactions-summary')).toBeNull();
});

test('upcoming transactions open below their heading, and close there', async () => {
  // A payment in a foreign currency that also has its value in kroner.
  const power = booked('El', -4.09, { amount: { amount: -4.09, currencyCode: 'EUR' }, convertedAmount: dkk(-30.5) });
  await open({ upcoming: { upcomingMonths: [{ upcomingTransactions: [booked('Løn', 100), power] }] } });
  const months = () => page().querySelector<HTMLElement>('tmq-upcoming-transaction-months kit-item');
  // 100 − 30.50 = 69.50, so the converted amount is used. Adding the −4.09 as it stands would give
  // 95.91.
  expect(months()!.textContent).toMatch(/upcoming.net.*69,50/s);
  expect(row('El')).toBeUndefined();
  await press(months()!);
  expect(row('El')).toBeDefined();
  const hide = button('upcoming.collapse')!;
  expect(hide.parentElement!.textContent).toContain('upcoming.title');
  // The row Løn comes after the button in the document, so the button to collapse stands above the
  // rows.
  expect(hide.compareDocumentPosition(row('Løn')!)).toBe(Node.DOCUMENT_POSITION_FOLLOWING);
  await press(hide);
  expect(row('El')).toBeUndefined();
});

test.each([
  ['another month', [booked('Løn', 100)]],
  ['nothing else', []],
])("shows no upcoming sums if a payment beside %s can't be read", async (_, others) => {
  // Without a date the payment can't be read. The amount is still valid, so a sum could wrongly be
  // formed from it.
  const undated = { ...booked('El', -30.5), date: null };
  await open({ upcoming: { upcomingMonths: [{ upcomingTransactions: [undated] }, { upcomingTransactions: others }] } });
  // No digit may appear at all, not even the 100 of the readable month. The element may also be
  // missing altogether, which counts as empty text.
  expect(page().querySelector('tmq-upcoming-transaction-months')?.textContent ?? '').not.toMatch(/\d/);
});

test('the customer opens a shadow account', async () => {
  // The slash checks that the id is encoded when it becomes part of an address.
  const part = { publicId: 'part/1', name: 'Ferie', balance: dkk(200) };
  // The account list says that there are no shadow accounts, so the part can come only from the
  // account's own answer.
  await open({ account: { ...salary, shadowAccounts: [part] }, listed: { shadowAccounts: [] } });
  await press(button('Lønkonto'));
  const { onSelect } = overlays.modals[0].config.componentProps as { onSelect(publicId: string): void };
  onSelect('salary');
  // Choosing the account that is already shown must not navigate.
  expect(opened()).toEqual([]);
  onSelect('part/1');
  expect(opened()).toEqual(['/tmq/micro/transactions/part%2F1']);
});
