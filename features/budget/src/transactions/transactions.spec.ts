/*
 * Drives the real controller against a fake gateway and compares the resulting list in a short
 * text form. A test sets the next answer and runs an action through after(), then reads the
 * controller's state with shown() and the sent requests with asked(). The controller is created
 * anew before each test, so pages and totals start empty. A request for which no answer is set
 * fails with status 404, which the tests about errors rely on.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NAVIGATE_API } from '@tx-q7700/corvelle-sdk';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { beforeEach, expect, it, vi } from 'vitest';
import type { BudgetTransaction, TransactionsPage } from '../contract';
import { provideBudgetTesting } from '../testing';
import { type TransactionItem, type TransactionListItem, TransactionListItemType } from './transaction-list-builder';
import { TransactionItemComponent } from './transaction-item.component';
import { TransactionSectionHeaderComponent } from './transaction-section-header.component';
import { BudgetTransactionsController } from './transactions.controller';

const URL = 'cvx/micro/budget';
const navigateToId = vi.fn();

/**
 * Builds one page with a transaction of -0.1 DKK per day, so a total tells how many were counted:
 * three give -0.3. Plain floating-point addition would give -0.30000000000000004, so the expected
 * texts also check rounding. The day serves as the id, and `page` overrides the defaults.
 */
function answer(days: string[], page: Partial<TransactionsPage> = {}): TransactionsPage {
  const transactions = days.map((day) => ({
    id: day,
    publicId: 'account',
    text: `Shop ${day}`,
    iconName: 'card',
    amount: { amount: -0.1, currencyCode: 'DKK' },
    date: { epochMilli: Date.parse(`${day}T12:00Z`) },
  }));
  // This transaction can't be read, and must not affect the others.
  const nameless = { ...transactions[0], id: null } as unknown as BudgetTransaction;
  // The unreadable transaction is added even for an empty list of days, where it consists of
  // nothing but the null id.
  return { transactions: [...transactions, nameless], hasMoreTransactions: false, searchedNumberOfMonths: 6, ...page };
}

let gateway: FakeGateway;
let controller: BudgetTransactionsController;

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [provideBudgetTesting(), provideApi(NAVIGATE_API, { navigateToId }), BudgetTransactionsController],
  });
  gateway = TestBed.inject(FakeGateway);
  controller = TestBed.inject(BudgetTransactionsController);
});

const settled = () => new Promise((resolve) => setTimeout(resolve, 5));
/**
 * The answer has to be set before the action, since the action sends its request at once. Without
 * a page, the answer of the previous step is removed and a request would fail.
 */
async function after(action: () => void, page?: TransactionsPage) {
  gateway.answers[`POST ${URL}/7/transactions`] = page;
  action();
  await settled();
}
const asked = () =>
  gateway.requests
    .filter(({ request }) => request.startsWith('POST'))
    .map(({ body }) => body as { page: number; categoryIds: number[] });
const shown = () => controller.state().items.map(describe);
/**
 * A header gives its month, followed by the totals if it is whole; a transaction gives its id and
 * its place in the section; other items give their id.
 */
function describe(item: TransactionListItem): string {
  if (item.type === TransactionListItemType.SectionHeader)
    return item.isWhole ? `${item.monthYear} ${item.totalAmounts.map(({ amount }) => amount).join()}` : item.monthYear;
  if (item.type !== TransactionListItemType.TransactionItem) return item.id;
  return [item.id, item.isFirstInSection && 'first', item.isLastInSection && 'last'].filter(Boolean).join(' ');
}

it('adds up each month, also if it continues on the next page', async () => {
  await after(
    () => controller.initialLoadTransactions([412, 413], 7),
    answer(['2026-03-09', '2026-03-08', '2026-03-01', '2026-02-28'], { hasMoreTransactions: true }),
  );
  expect(controller.state().items[0]).toMatchObject({ textArguments: { numberOfMonths: 6 } });
  // More transactions may follow, so February has no total yet. The next page adds one to it,
  // which makes -0.2, and February 2025 gets a section of its own although the month is the same.
  expect(shown()).toContain('februar 2026');
  await after(() => controller.loadMore(), answer(['2026-02-27', '2025-02-27']));
  expect(shown()).toEqual([
    'pageTitle',
    'marts 2026 -0.3',
    '2026-03-09 first',
    '2026-03-08',
    '2026-03-01 last',
    'februar 2026 -0.2',
    '2026-02-28 first',
    '2026-02-27 last',
    'februar 2025 -0.1',
    '2025-02-27 first last',
    'noMoreItems',
  ]);
  // The last answer said that there are no more transactions, so this call must not send a third
  // request.
  await after(() => controller.loadMore());
  expect(asked()).toEqual([
    { page: 0, categoryIds: [412, 413] },
    { page: 1, categoryIds: [412, 413] },
  ]);
});

it('adds up each currency separately, and works without dates and without a period', async () => {
  // An explicit undefined replaces the default of 6 months, and the list then starts with the
  // month header instead of a page title.
  const page = answer(['2026-03-09', '2026-03-08'], { searchedNumberOfMonths: undefined });
  page.transactions[0].amount = { amount: -20, currencyCode: 'EUR' };
  // The first date is given in seconds instead of milliseconds. The second transaction has no date
  // and stays in the month of the one before it.
  Object.assign(page.transactions[0], { date: { epoch: Date.parse('2026-03-09T12:00Z') / 1000, utc: '' } });
  Object.assign(page.transactions[1], { date: null });
  await after(() => controller.initialLoadTransactions([412], 7), page);
  expect(shown()[0]).toBe('marts 2026 -20,-0.1');
  const [header, first] = controller.state().items;
  const textOf = (component: Type<unknown>, inputs: object) => {
    const fixture = TestBed.createComponent(component);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
    return (fixture.nativeElement as HTMLElement).textContent;
  };
  // The dot stands for whichever space the formatter puts before the currency, and the minus is
  // the typographic sign, not a hyphen.
  expect(textOf(TransactionSectionHeaderComponent, { sectionHeader: header })).toMatch(/−20,00.EUR −0,10/);
  expect(textOf(TransactionItemComponent, { transactionItem: first })).toMatch(/−20,00.EUR/);
});

it('lists and counts a transaction only once if a new one has moved it to the next page', async () => {
  await after(
    () => controller.initialLoadTransactions([412], 7),
    answer(['2026-03-09', '2026-03-08'], { hasMoreTransactions: true }),
  );
  // 2026-03-08 is on both pages. Counted once, it leaves three transactions and a total of -0.3;
  // counted twice, the total would be -0.4.
  await after(() => controller.loadMore(), answer(['2026-03-08', '2026-03-07']));
  expect(shown().slice(1, -1)).toEqual(['marts 2026 -0.3', '2026-03-09 first', '2026-03-08', '2026-03-07 last']);
});

it('shows nothing for categories without transactions', async () => {
  await after(() => controller.initialLoadTransactions([], 7));
  expect(gateway.requests).toEqual([]);
  await after(() => controller.initialLoadTransactions([412], 7), answer([]));
  expect(shown()).toEqual([]);
});

it('loads all pages again when the customer comes back, and keeps the list until then', async () => {
  const open = () => controller.initialLoadTransactions([412], 7);
  await after(open, answer(['2026-03-09', '2026-03-08'], { hasMoreTransactions: true }));
  await after(() => controller.loadMore(), answer(['2026-03-07']));
  const before = shown();
  // Only the request for page 0 is held. Page 1 is answered at once with 2026-03-06, but the
  // controller waits for both answers before it replaces the list.
  const release = gateway.hold(`POST ${URL}/7/transactions`);
  await after(open, answer(['2026-03-06']));
  expect(shown()).toEqual(before);
  expect(asked().slice(2)).toMatchObject([{ page: 0 }, { page: 1 }]);
  // One transaction has left the category, so the following ones have moved up.
  await release(answer(['2026-03-08', '2026-03-07'], { hasMoreTransactions: true }));
  await settled();
  expect(shown()).toEqual([
    'pageTitle',
    'marts 2026 -0.3',
    '2026-03-08 first',
    '2026-03-07',
    '2026-03-06 last',
    'noMoreItems',
  ]);
  // No answer is set, so loading again fails. The page count stays at 2, and retry() therefore
  // asks for pages 0 and 1 once more.
  await after(open);
  expect(controller.state()).toMatchObject({ isLoading: false, error: { status: 404 }, page: 2 });
  await after(() => controller.retry(), answer(['2026-03-08']));
  expect(controller.state()).toMatchObject({ error: null, page: 2 });
  expect(asked().map(({ page }) => page)).toEqual([0, 1, 0, 1, 0, 1, 0, 1]);
});

it('repeats a request that has failed', async () => {
  await after(() => controller.initialLoadTransactions([412], 7));
  expect(controller.state()).toMatchObject({ isLoading: false, error: { status: 404 } });
  await after(() => controller.retry(), answer(['2026-03-09']));
  expect(controller.state()).toMatchObject({ isLoading: false, error: null, page: 1 });
});

it('opens a transaction in the surrounding app', async () => {
  await controller.navigateToTransactionDetails({ id: 't/1', publicId: 'a' } as TransactionItem);
  expect(navigateToId).toHaveBeenCalledWith('micro.transactions.details', { publicId: 'a', transactionId: 't/1' });
});
