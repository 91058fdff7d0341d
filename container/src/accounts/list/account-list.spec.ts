/*
 * Tests the list pages: rows and their gestures, sums of spending, search, the choice of accounts,
 * remembered accounts, links from other applications and renaming. Each test starts from a fresh
 * TestBed with fakes for the SDK and the kit, and takes what it needs from there. Two helpers
 * build amounts and rows, so that a test names only the fields that matter to it. Several tests
 * use fake timers to hold a press or set the date, and real ones are put back after each test.
 */
import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideMockActions } from '@ngrx/effects/testing';
import { provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { ApiRegistrationService } from '@tx-q7700/corvelle-sdk';
import { ACCOUNT_APPLICATION_API, ACCOUNTS_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { KitCalendar, KitLoadMore, type LoadOnDemandEvent, Overlays } from '@tx-q7700/kit';
import { type FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { BehaviorSubject, firstValueFrom, of } from 'rxjs';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { TransactionKind, type TransactionRow } from '../contract';
import { AccountSwitcherComponent } from './account-switcher.component';
import { CategoryTransactionListComponent } from './category-list/category-transaction-list.component';
import { KnownAccountsService, toAccount, toSwitcherAccount } from './known-accounts.service';
import { getFromTo, shortMonthLabel, yearMonthCategoryKey } from './month-label-helpers';
import { withAnswer } from '../requests/account-requests.service';
import { AccountsPickerCardComponent } from './pickers/accounts-picker-card.component';
import { AccountsPickerPresenter, type OfferedAccount } from './pickers/accounts-picker.presenter';
import { RenameAccountEffects, renameAccountRequest } from './rename-account.effects';
import { TransactionVsAvatarComponent } from './rows/transaction-avatar.component';
import { TransactionListItemComponent } from './rows/transaction-list-item.component';
import { TransactionListVsItemComponent } from './rows/transaction-list-vs-item.component';
import { TransactionSearchDatePickerComponent } from './search/transaction-search-date-picker.component';
import { TransactionSearchFormService } from './search/transaction-search-form.service';
import { TransactionsHostService } from './transactions-host';

const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
/**
 * The first argument changes the row, the second the transaction within it. The defaults are
 * booked and in sync, the state in which a row takes a long press.
 */
const row = (own: Partial<TransactionRow> = {}, transaction = {}): TransactionRow => ({
  transaction: {
    id: 't1',
    postingId: 'p1',
    text: 'Apotek',
    date: { epoch: 0, utc: '' },
    amount: dkk(-10),
    inSync: true,
    type: TransactionKind.booked,
    ...transaction,
  },
  isFirstInSection: true,
  isLastInSection: true,
  showCheckbox: false,
  isChecked: false,
  isReconciled: false,
  showIcon: true,
  showBalancedButton: false,
  amount: '−10,00',
  currencyCodeText: '',
  showRunningBalance: false,
  ...own,
});

beforeEach(() =>
  TestBed.configureTestingModule({
    providers: [provideSdkTesting(), provideKitTesting(), provideStore(), provideTranslateService()],
  }),
);
// The renaming tests wait for a real setTimeout and would hang on a fake clock left by an earlier
// test.
afterEach(() => vi.useRealTimers());

describe('a row', () => {
  // Collects the three outputs in one array, so a test sees their order and also that nothing else
  // was sent.
  function show(transactionVM: TransactionRow) {
    const fixture = TestBed.createComponent(TransactionListVsItemComponent);
    fixture.componentRef.setInput('transactionVM', transactionVM);
    fixture.detectChanges();
    const emitted: string[] = [];
    const { balanceToggle, longPress, shortPress } = fixture.componentInstance;
    shortPress.subscribe(() => emitted.push('short'));
    longPress.subscribe(() => emitted.push('long'));
    balanceToggle.subscribe(({ balanced }) => emitted.push(`balanced ${balanced}`));
    const element = fixture.nativeElement.querySelector('tmq-transaction-vs-row') as HTMLElement;
    // Presses for the 500 milliseconds that make a long press. It sends no click, which a browser
    // would do on release, so that each test can decide about it.
    const hold = () => {
      element.dispatchEvent(new PointerEvent('pointerdown', { button: 0, isPrimary: true }));
      vi.advanceTimersByTime(500);
      element.dispatchEvent(new MouseEvent('mouseup'));
    };
    return { element, hold, emitted };
  }

  // A row with a checkbox answers a long press as if it were tapped, while one that isn't booked
  // or in sync ignores it.
  test.each([
    { name: 'is held', shown: row(), expected: ['long'] },
    { name: 'is held to be chosen', shown: row({ showCheckbox: true }), expected: ['short'] },
    { name: 'is not booked yet', shown: row({}, { type: TransactionKind.reserved }), expected: [] },
    { name: 'is not in sync', shown: row({}, { inSync: false }), expected: [] },
  ])('that $name emits $expected', ({ shown, expected }) => {
    // Must come before the press, or its timer would run on the real clock and advancing the fake
    // one would do nothing.
    vi.useFakeTimers();
    const { element, hold, emitted } = show(shown);
    hold();
    expect(emitted).toEqual(expected);
    if (expected.length === 0) return;
    element.click(); // the browser sends a click on release
    expect(emitted).toEqual(expected);
    // Only one click is swallowed after a long press; the second is a tap again.
    element.click();
    expect(emitted).toEqual([...expected, 'short']);
  });

  test('takes taps again half a second after a long press for which the browser sent no click', () => {
    vi.useFakeTimers();
    const { element, hold, emitted } = show(row());
    hold();
    // Without a click on release, the wait for one must end by itself, or the customer's next tap
    // would be lost.
    vi.advanceTimersByTime(500);
    element.click();
    expect(emitted).toEqual(['long', 'short']);
  });

  test('shows its amount, and below it the balance of the account', () => {
    const { element } = show(row({ showRunningBalance: true }, { balance: dkk(321) }));
    // The pattern needs the amount first and the balance of 321 after it.
    expect(element.querySelector('.amounts')!.textContent).toMatch(/−10,00\s+321,00/);
  });

  test("isn't opened by a click on its button", () => {
    const { element, emitted } = show(row({ showBalancedButton: true }));
    // The click bubbles up through the row, so a short press would show up here if the row took it
    // as its own.
    element.querySelector<HTMLElement>('tmq-balanced-button button')!.click();
    expect(emitted).toEqual(['balanced true']);
  });
});

// The answer's balance is 500, as before, unless the case replaces it. A new disposal amount is
// taken over, and the old 700 stays while the balance is the same. With a balance of 400 the old
// amount is dropped, though the setting to show it stays on. The second case turns that setting
// off through another field name, showAmountAtDisposal.
test.each([
  [{ showDisposalAmount: true, disposalAmount: dkk(800) }, 800, true],
  [{ showAmountAtDisposal: false, disposalAmount: dkk(800) }, 800, false],
  [{}, 700, true],
  // The earlier disposal amount belongs to another balance.
  [{ balance: dkk(400) }, undefined, true],
])('updates the disposal amount of an account from the answer %j', (answer, amount, isShown) => {
  const known = {
    publicId: 'main',
    name: 'Konto',
    balance: dkk(500),
    disposalAmount: dkk(700),
    showDisposalAmount: true,
  };
  const { disposalAmount, showDisposalAmount } = withAnswer(known, { balance: dkk(500), ...answer });
  expect([disposalAmount?.amount, showDisposalAmount]).toEqual([amount, isShown]);
});

// The sums are -10 - 20.5 = -30.5 in DKK and -7 - 1 = -8 in EUR; DKK is shown without its code.
test('shows one sum of a month for each currency', () => {
  const fixture = TestBed.createComponent(CategoryTransactionListComponent);
  const amounts = [dkk(-10), { amount: -7, currencyCode: 'EUR' }, dkk(-20.5), { amount: -1, currencyCode: 'EUR' }];
  const transactions = amounts.map(
    (amount, index) => row({}, { id: `${index}`, sectionName: 'd_1', amount }).transaction,
  );
  // The older transaction makes d_1 a finished month. As the last month in the list it would have
  // no sum, since more of it might still be loaded.
  fixture.componentRef.setInput('transactions', [
    ...transactions,
    row({}, { id: 'old', sectionName: 'd_2' }).transaction,
  ]);
  fixture.detectChanges();
  const header = (fixture.nativeElement as HTMLElement).querySelector('tmq-category-list-header')!;
  expect(header.textContent).toMatch(/−30,50\s+−8,00.EUR/);
});

test('shows no sum for a month that may have more transactions', () => {
  const fixture = TestBed.createComponent(CategoryTransactionListComponent);
  const transactions = ['d_1', 'd_2'].map((sectionName) => row({}, { id: sectionName, sectionName }).transaction);
  fixture.componentRef.setInput('transactions', transactions);
  let next: LoadOnDemandEvent | undefined;
  // Keeps the event, so that the test can answer it later as the page would.
  fixture.componentInstance.loadMore.subscribe((event) => (next = event));
  fixture.detectChanges();
  const sums = () => (fixture.nativeElement as HTMLElement).querySelectorAll('tmq-category-list-header .kit-amount');
  expect(sums()).toHaveLength(1);
  fixture.debugElement.query(By.directive(KitLoadMore)).triggerEventHandler('loadOnDemand', { complete: vi.fn() });
  // True says that nothing more is to be loaded, which completes the last month and gives it the
  // second sum.
  next!.complete(true);
  fixture.detectChanges();
  expect(sums()).toHaveLength(2);
});

test('neither opens nor selects a row of spending at the end of a long press', () => {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(TransactionListItemComponent);
  const emitted: string[] = [];
  fixture.componentRef.setInput('transaction', row().transaction);
  fixture.detectChanges();
  fixture.componentInstance.select.subscribe(() => emitted.push('select'));
  fixture.componentInstance.longPress.subscribe(() => {
    emitted.push('long');
    // Does what the page does on a long press: it turns on selection while the finger is still
    // down. The click on release then meets a row with a checkbox, and must not select it.
    fixture.componentRef.setInput('showCheckbox', true);
  });
  // Listens on the host element, where a click arrives only if the row lets it through. Neither
  // click gets there: the first is swallowed, the second becomes a selection.
  fixture.nativeElement.addEventListener('click', () => emitted.push('open'));
  const item = fixture.nativeElement.querySelector('kit-item') as HTMLElement;
  item.dispatchEvent(new PointerEvent('pointerdown', { button: 0, isPrimary: true }));
  vi.advanceTimersByTime(500);
  item.dispatchEvent(new MouseEvent('mouseup'));
  item.click();
  expect(emitted).toEqual(['long']);
  item.click();
  expect(emitted).toEqual(['long', 'select']);
});

test('shows the attachment badge of an awaiting transaction first, and keeps its avatar light', () => {
  const fixture = TestBed.createComponent(TransactionVsAvatarComponent);
  const { transaction } = row({}, { type: TransactionKind.awaiting, hasAttachment: true, requiresAction: true });
  fixture.componentRef.setInput('transaction', transaction);
  fixture.componentRef.setInput('isSelected', true);
  fixture.detectChanges();
  const { badgeColor, color, hasAttachment, showAttachmentBadge } = fixture.componentInstance;
  // The attachment is shown by the badge, so hasAttachment gives false although the transaction
  // has one; otherwise its icon would appear twice. The colour stays light even though the row is
  // selected.
  expect([showAttachmentBadge(), badgeColor(), color(), hasAttachment()]).toEqual([true, 'danger', 'light', false]);
  expect(fixture.nativeElement.querySelectorAll('kit-badge kit-icon')).toHaveLength(1);
});

describe('the search', () => {
  test('keeps the amount 0, an empty field and the chosen days', () => {
    const forms = TestBed.inject(TransactionSearchFormService);
    // A check for falsy values would lose the minimum of 0, and the empty maximum must come back
    // as null. In Denmark the clocks go forward on 29 March 2026, so a day that is converted with
    // a fixed 24 hours could shift there.
    const input = {
      query: 'apotek',
      amountRange: { min: 0, max: null },
      periodFrom: '2026-03-29',
      periodTo: null,
      categoryIds: ['12'],
    };
    forms.open(input);
    // Returned so that the test waits for the promise; otherwise it would pass before anything was
    // compared.
    return expect(firstValueFrom(forms.form$).then((form) => forms.toSearchInput(form!))).resolves.toEqual(input);
  });

  // The calendar starts on the first day of the month three years back. From 29 February 2028,
  // setting the year alone would give 29 February 2025, which rolls over to March, so the month
  // must be right as well as the year.
  test.each([
    ['2025-05-15T10:00', '2022-05-01'],
    ['2028-02-29T10:00', '2025-02-01'],
  ])('offers on %s the days since %s', (now, earliest) => {
    // Set before the component is created, so that it can't read the real date.
    vi.useFakeTimers({ now: new Date(now) });
    const fixture = TestBed.createComponent(TransactionSearchDatePickerComponent);
    fixture.componentRef.setInput('setSelectedDate', vi.fn());
    fixture.detectChanges();
    const calendar: KitCalendar = fixture.debugElement.query(By.directive(KitCalendar)).componentInstance;
    expect(calendar.min()).toBe(earliest);
  });
});

describe('the choice of several accounts', () => {
  // The shadow accounts get the same selection as their main account.
  const account = (publicId: string, parts: string[] = [], selected = false): OfferedAccount => ({
    accountId: { publicId },
    name: publicId,
    selected,
    shadowAccounts: parts.map((part) => ({ publicId: part, name: part, selected })),
  });
  // Builds the presenter by hand, so the list of accounts can be sent again in the middle of a
  // test. The translation returns the last part of a key, by which an alert can be recognised.
  function open(...accounts: OfferedAccount[]) {
    const overlays = TestBed.inject(Overlays) as FakeOverlays;
    const closeTopmost = vi.spyOn(overlays, 'closeTopmost');
    const offered = new BehaviorSubject<readonly OfferedAccount[]>(accounts);
    const translate = { instant: (key: string) => key.split('.').at(-1) } as never;
    const presenter = new AccountsPickerPresenter(overlays, translate, offered, of(false), of(null));
    const choose = (publicId: string, selected: boolean, isParent = false) =>
      presenter.onAccountSelected({ publicId, selected, isParent });
    // Sorted, because the order in which accounts are chosen doesn't matter.
    const chosen = async () => [...(await firstValueFrom(presenter.selectedIds$))].sort();
    return { choose, chosen, closeTopmost, offered, overlays, presenter };
  }

  // Starts with the main account and all three parts selected. Without b the main account isn't
  // whole and drops out too; with b back it returns by itself. Taking away the main account as a
  // parent clears its parts.
  test('selects an account together with its shadow accounts', async () => {
    const { choose, chosen } = open(account('main', ['a', 'b', 'c'], true));
    choose('b', false);
    expect(await chosen()).toEqual(['a', 'c']);
    choose('b', true);
    expect(await chosen()).toEqual(['a', 'b', 'c', 'main']);
    choose('main', false, true);
    expect(await chosen()).toEqual([]);
  });

  test('keeps the selection when the accounts are loaded again, and returns it', async () => {
    const { choose, closeTopmost, offered, presenter } = open(account('one'), account('two'));
    choose('two', true, true);
    // The reloaded accounts say that nothing is selected, but the customer's choice of two must
    // win over them.
    offered.next([account('one'), account('two')]);
    await presenter.onSave();
    expect(closeTopmost).toHaveBeenCalledWith(['two']);
  });

  // Saving with nothing selected gives an alert and leaves the picker open. The message mentions
  // shadow accounts only if there are some.
  test.each([
    { parts: [], message: 'body-account' },
    { parts: ['a'], message: 'body-shadowaccount' },
  ])('needs at least one account: $message', ({ parts, message }) => {
    const { closeTopmost, overlays, presenter } = open(account('one', parts));
    // Not awaited, as the alert must already be there when the call returns.
    void presenter.onSave();
    expect(overlays.alerts[0].config.message).toBe(message);
    expect(closeTopmost).not.toHaveBeenCalled();
  });
});

test('remembers accounts, and finds one by its id or the id of a shadow account', () => {
  const main = {
    accountId: { publicId: 'main' },
    name: 'Budgetkonto',
    balance: dkk(500),
    isOverdraft: true,
    shadowAccounts: [{ publicId: 'part', name: 'Ferie', balance: dkk(200) }],
  };
  const known = TestBed.inject(KnownAccountsService);
  // History state may be empty or hold only the number that the Angular router puts there; neither
  // may be remembered as an account.
  for (const nothing of [undefined, null, { navigationId: 3 }]) known.remember(nothing);
  known.remember(main);
  // The id of a shadow account finds the main account that contains it, not the part alone.
  expect(['main', 'part', 'other'].map((id) => known.find(id))).toEqual([main, main, undefined]);
  expect(toAccount(main, 'main')).toMatchObject({ publicId: 'main', balance: dkk(500), isOverdraft: true });
  const part = toAccount(main, 'part');
  expect(part).toMatchObject({ publicId: 'part', name: 'Ferie', balance: dkk(200), mainAccountName: 'Budgetkonto' });
  // The overdraft belongs to the main account and must not pass to its part.
  expect(part.isOverdraft).toBeFalsy();

  const shadowAccounts = [{ publicId: 'part', name: 'Ferie', balance: dkk(150) }];
  // Updating a part changes its entry within the main account; the main account's name and its
  // balance of 500 stay.
  known.updateAccount({ ...part, balance: dkk(150) });
  expect(known.find('main')).toMatchObject({ name: 'Budgetkonto', balance: dkk(500), shadowAccounts });
  const figures = { balance: dkk(450), disposalAmount: dkk(700), showDisposalAmount: true };
  known.updateAccount({ publicId: 'main', isShadowAccount: false, name: 'Budget', ...figures, shadowAccounts });
  // Looked up through the part, to show that the new figures of the main account are found from
  // either id.
  expect(known.find('part')).toMatchObject({ name: 'Budget', ...figures });
  // Both components must show the same amounts in the same order: balance 450 and disposal amount
  // 700 of the main account, then balance 150 of its part.
  for (const component of [AccountSwitcherComponent, AccountsPickerCardComponent]) {
    const fixture = TestBed.createComponent<unknown>(component);
    fixture.componentRef.setInput('account', toSwitcherAccount(known.find('main')!, 'part'));
    fixture.detectChanges();
    const amounts = [...(fixture.nativeElement as HTMLElement).querySelectorAll('.kit-amount')];
    expect(amounts.map(({ textContent }) => textContent.trim())).toEqual(['450,00', '700,00', '150,00']);
  }
  // An update for an account that was never remembered adds nothing.
  known.updateAccount({ publicId: 'orphan', name: 'Bil', balance: dkk(1) });
  expect(known.find('orphan')).toBeUndefined();
});

test('other applications open an account by its id, or with a back address and what they know of it', () => {
  // Providers can be replaced only before the first inject, which creates the module.
  TestBed.overrideProvider(ApiRegistrationService, { useValue: { registerApi: vi.fn() } });
  // The new address is built on the current path, without its query.
  TestBed.overrideProvider(Location, { useValue: { path: () => '/tmq/for-you?x=1' } });
  const dispatch = vi.spyOn(TestBed.inject(Store), 'dispatch');
  const host = TestBed.inject(TransactionsHostService);
  // The slash and the equals sign must be encoded, or the id would be split into two parts of the
  // path.
  host.navigateToTransactions('a/b=');
  const account = { accountId: { publicId: 'abc' }, name: 'Lønkonto', balance: dkk(1) };
  host.navigateToTransactions('abc', 'tmq/for-you', account);
  // The account goes to the service in memory, from which the opened page can take it.
  expect(TestBed.inject(KnownAccountsService).find('abc')).toMatchObject(account);
  expect(dispatch.mock.calls.map(([action]) => (action as unknown as { payload: unknown }).payload)).toEqual([
    { commands: ['/tmq/for-you/micro/transactions/a%2Fb%3D'], extras: undefined },
    {
      commands: ['/tmq/for-you/micro/transactions/abc'],
      // without the account, because the browser's history outlives the session
      extras: { queryParams: { backUrl: 'tmq/for-you' } },
    },
  ]);
  // An empty id would give an address without an account, so it is refused with an error.
  expect(() => host.navigateToTransactions('')).toThrow('provided publicId "" is invalid');
});

test('formats the labels, keys and periods of months', () => {
  // Months count from 0, so 9 is October.
  expect(shortMonthLabel(2026, 9, 'en')).toBe('Oct');
  // Each key must be different, also for a whole year or without a category. Month 1 with category
  // 12 and month 11 with category 2 would both end in 112 if they were joined without a separator.
  const keys = [{}, { month: 1 }, { categoryId: '1' }, { month: 1, categoryId: '12' }, { month: 11, categoryId: '2' }];
  expect(new Set(keys.map((key) => yearMonthCategoryKey({ year: 2026, ...key }))).size).toBe(keys.length);
  // With true the period is one month, and 2028 is a leap year, so February ends on the 29th.
  expect(getFromTo(true, { year: 2028, monthIndex: 1 }, 2028)).toEqual({
    periodFrom: '2028-02-01',
    periodTo: '2028-02-29',
  });
  // With false it is a whole year, taken from the last argument and not from the month.
  expect(getFromTo(false, { year: 2028, monthIndex: 1 }, 2027)).toEqual({
    periodFrom: '2027-01-01',
    periodTo: '2027-12-31',
  });
});

// Only a successful answer that also has a name tells the other pages; success without a name
// gives the same warning as a refusal. No answer at all means that the customer left, so there is
// no message.
describe('a new name for an account', () => {
  test.each([
    {
      name: 'is sent to all pages',
      result: { renameSuccessful: true, accountNewName: 'Ferie' },
      toast: 'success',
      events: 1,
    },
    { name: 'is missing', result: { renameSuccessful: true }, toast: 'warning', events: 0 },
    { name: 'is refused', result: { renameSuccessful: false }, toast: 'warning', events: 0 },
    { name: 'is not given', result: undefined, toast: undefined, events: 0 },
  ])('$name', async ({ result, toast, events }) => {
    const openRenameAccountModal = vi.fn().mockResolvedValue(result);
    const emitAccountsChangedEvent = vi.fn();
    // Adds to the module from beforeEach, so the store and the fakes stay in place.
    TestBed.configureTestingModule({
      providers: [
        RenameAccountEffects,
        provideMockActions(() =>
          of(renameAccountRequest({ publicId: 'part', name: 'Ferie', partNames: ['Ferie', 'Bil'] })),
        ),
        provideApi(ACCOUNT_APPLICATION_API, { openAccountDetailsModal: vi.fn(), openRenameAccountModal }),
        provideApi(ACCOUNTS_API, { emitAccountsChangedEvent, getAccountsChangedEvent: () => of() }),
      ],
    });
    // The effect isn't registered with the store here, so nothing happens until the test
    // subscribes to it.
    TestBed.inject(RenameAccountEffects).renameAccount$.subscribe();
    await vi.waitFor(() => expect(openRenameAccountModal).toHaveBeenCalledWith('part', 'Ferie', ['Ferie', 'Bil']));
    // Lets the steps after the rename dialog's promise finish first; otherwise the cases without a
    // toast or event would pass because it was too early.
    await new Promise((done) => setTimeout(done));
    const { toasts } = TestBed.inject(Overlays) as FakeOverlays;
    expect(toasts.map(({ messageType }) => messageType)).toEqual(toast ? [toast] : []);
    // One entry for each call, holding its arguments; with 0 events the expected list is empty.
    expect(emitAccountsChangedEvent.mock.calls).toEqual(Array(events).fill([{ type: 'ACCOUNT_INFO' }]));
  });
});
