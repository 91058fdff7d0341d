/*
 * Tests the trade overview through its rendered components, with a fake gateway whose answers are
 * stored under method and address. Small builders create orders, trades and accounts with defaults
 * that a test overrides where it matters. A typical test prepares the answers, opens a component,
 * operates it and then compares the visible texts and the recorded requests. Answers can be
 * exchanged in between or held back, which is how reloads, errors and late answers are simulated.
 */
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { NATIVE_PLUGINS, PDF_VIEWER_API, TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { toDate } from '@tx-q7700/kit';
import { provideModal } from '@tx-q7700/kit/testing';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { InvestmentModalsService, InvestmentPdfService, NavigationService } from '../shell';
import { DateRangeSelectorComponent } from '../kit';
import {
  type HistoricTransaction,
  type HistoryCustodyAccount,
  type OngoingTrade,
  TradeOverviewService,
} from '../gateway';
import { CustodyAccountAndSecuritySelectionComponent } from './custody-account-and-security-selection.component';
import { CustodyAccountHistoryExportComponent } from './custody-account-history-export.component';
import { HistoricTransactionDetailsComponent } from './historic-transaction-details.component';
import { OngoingTradeDetailsComponent } from './ongoing-trade-details.component';
import { open, setUp } from './testing';
import { TradeOverviewPageComponent } from './trade-overview-page.component';
import { TradesHistoryTableComponent } from './trades-history-table.component';

const ORDERS = 'GET cvx/investment/ongoing-trades';
const DELETE = 'DELETE cvx/investment/tradeflow/trade/1';
/**
 * Just the beginning of an address; the tests append the rest, such as `setup` or
 * `accounts/savings/transactions`.
 */
const HISTORY = 'GET cvx/investment/history/';
const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
/**
 * The start of the day in Copenhagen, so the expected timestamps don't depend on the time zone of
 * the machine.
 */
const day = (text: string) => toDate(text, 'copenhagen');
const dateOf = (text: string) => ({ epochMilli: day(text).getTime() });

/**
 * The id is also the last part of the address in `DELETE`, so a test that deletes an order has to
 * keep it.
 */
const order = (change: Partial<OngoingTrade> = {}): OngoingTrade => ({
  id: '1',
  securityId: 'havgus',
  securityName: 'Havgus Rederi',
  amountText: '25 pcs.',
  priceText: 'Limit 310.00',
  typeText: 'Buy',
  statusText: 'Waiting',
  detailValues: [{ key: 'ISIN', values: ['DK0010'] }],
  editable: true,
  deletable: true,
  isExecuting: false,
  ...change,
});
/**
 * The number ends up in the order number, the name and the quantity: `trade(2)` is T2, "Share 2",
 * 2 pieces. That lets the tests recognise trades by their names. `change` is spread last and
 * therefore wins.
 */
const trade = (no: number, change: Partial<HistoricTransaction> = {}): HistoricTransaction => ({
  tradeOrderNo: `T${no}`,
  name: `Share ${no}`,
  isin: 'DK0010',
  securityId: 'havgus',
  securityType: 'share',
  buySell: 'BUY',
  quantity: no,
  quote: dkk(100),
  atDisposalDate: dateOf('2026-03-02'),
  ...change,
});
/**
 * Also serves directly as a callback of `map`, where `no` is the index: the first account is worth
 * 1,000 DKK and the second 1,001 DKK. The name doubles as the public id, which is why it appears
 * in the addresses.
 */
const account = (name: string, no = 0): HistoryCustodyAccount => ({
  name,
  ownerName: 'Karla',
  value: dkk(1000 + no),
  accountNumber: { regNo: '1', accountNo: '2', publicId: name },
});
const pageOf = (hasNextPage: boolean, ...transactions: HistoricTransaction[]) => ({ transactions, hasNextPage });
/**
 * The content of the menu is looked up in the whole document, because the popover is not
 * necessarily inside the element of the page.
 */
async function openMenu(page: Awaited<ReturnType<typeof open>>): Promise<HTMLElement[]> {
  await page.click('menu');
  // The menu may need this event to create its content, depending on the test files that ran before.
  document.querySelector('ion-popover')!.dispatchEvent(new Event('ionMount'));
  await page.fixture.whenStable();
  return [...document.querySelectorAll<HTMLElement>('ion-popover kit-item')];
}
/**
 * Has no body and thus gives no reason for the error, unlike the answers with a message in the
 * table of deletions.
 */
const failure = () => new Response(null, { status: 500 });

describe('an open order', () => {
  const show = (ongoingTrade: OngoingTrade, inputs = {}) =>
    open(OngoingTradeDetailsComponent, { ongoingTrade, ...inputs });
  // The result follows the order of this array and not the position of the buttons. Without a
  // footer it is empty.
  const actions = () => ['edit', 'more', 'security', 'delete'].filter((id) => footer().includes(`data-testid="${id}"`));
  const footer = () => document.querySelector('.kit-footer')?.innerHTML ?? '';

  // In these rows the footer has two buttons at most. An order that can be edited and deleted and
  // also links to its security has three actions, so "more" takes the place of the last two.
  // Without the link, or without editing, the remaining two fit in directly.
  test.each([
    [{}, true, ['edit', 'more']],
    [{}, false, ['edit', 'delete']],
    [{ editable: false }, true, ['security', 'delete']],
    [{ editable: false, deletable: false }, false, []],
  ])('with %j and a button to its security (%s) offers %j', async (change, showSecurityDetailsButton, offered) => {
    setUp({});
    const drawer = await show(order(change), { showSecurityDetailsButton });
    // `footer` searches the document, so the drawer has to be part of it.
    document.body.append(drawer.root);
    expect(actions()).toEqual(offered);
  });

  test('shows if it is being traded now', async () => {
    setUp({});
    expect((await show(order({ isExecuting: true }))).read()).toContain('Trading now');
    expect((await show(order())).read()).not.toContain('Trading now');
  });

  test('reports a change only after it was edited, and is loaded again then', async () => {
    // The failing answer does no harm at first, because the drawer shows the order it was given
    // without a request. It matters once the order is loaded again.
    const { overlays, modal, gateway } = setUp({ [ORDERS]: failure() });
    const onClose = vi.fn();
    await show(order(), { onClose });
    await modal.close();
    await vi.waitFor(() => expect(onClose).toHaveBeenCalledExactlyOnceWith(false));

    const drawer = await show(order());
    await drawer.click('edit');
    await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
    // Closing the editing modal triggers the reload. The gateway still fails, so the drawer shows
    // an error first, next to the details it already had.
    await overlays.modals[0]!.ref.close();
    await vi.waitFor(() => expect(drawer.read()).toContain('your order'));
    expect([drawer.read().includes('DK0010'), actions()]).toEqual([true, []]);
    gateway.answers[ORDERS] = [order({ detailValues: [{ key: 'Quantity', values: ['30 pcs.'] }] })];
    await drawer.click('try-again');
    await vi.waitFor(() => expect(drawer.read()).toContain('30 pcs.'));
  });

  test('is loaded again when the customer returns, and closes if it no longer exists', async () => {
    const { gateway, modal, asked } = setUp({ [ORDERS]: [order({ isExecuting: true })] });
    const drawer = await show(order());
    // Opening the drawer sends no request; the order comes from the list behind it.
    expect(asked(ORDERS)).toHaveLength(0);
    await drawer.comeBack();
    await vi.waitFor(() => expect(drawer.read()).toContain('Trading now'));
    gateway.answers[ORDERS] = [];
    await drawer.comeBack();
    // Resolves when the drawer closes by itself. If it stayed open, the test would run into its
    // timeout.
    await modal.willClose;
  });

  // The columns are the kind of answer, the answer, the orders that the bank lists afterwards, the
  // message and whether the drawer closes. It closes exactly in the rows where the order is gone
  // from the list. A 409 counts as a refusal only with a message; with an empty object the outcome
  // is reported as unknown, even though the status is the same.
  test.each([
    ['done', new Response('OK'), [], 'The order has been deleted.', true],
    ['done, with a message', { message: 'Deleted' }, [], 'The order has been deleted.', true],
    ['refused', Response.json({ message: 'Too late' }, { status: 409 }), [order()], 'It may have been traded', false],
    ['409 without a reason', new Response('{}', { status: 409 }), [order()], 'We don’t know whether', false],
    ['404, because the order no longer exists', new Response('{}', { status: 404 }), [], 'We don’t know whether', true],
    [
      'an error of the server',
      Response.json({ message: 'Error' }, { status: 500 }),
      [order()],
      'We don’t know whether',
      false,
    ],
    ['lost, while the order still exists', failure(), [order()], 'We don’t know whether', false],
    ['lost, while the order no longer exists', failure(), [], 'We don’t know whether', true],
  ])('deleted with an answer that is %s', async (_, answer, orders, message, isClosed) => {
    const { gateway, overlays, modal, asked } = setUp({ [ORDERS]: orders });
    // The answer is held back, so the test can first make sure that exactly one request was sent.
    const answerLate = gateway.hold(DELETE);
    const onClose = vi.fn();
    const drawer = await show(order(), { onClose });
    await drawer.click('delete');
    // Deleting asks for confirmation first, and `true` confirms it.
    overlays.alerts[0]!.answer(true);
    await vi.waitFor(() => expect(asked(DELETE)).toHaveLength(1));
    await answerLate(answer);
    // Lets the callbacks that are already waiting run, before the next line waits for the
    // rendering.
    await new Promise((done) => setTimeout(done));
    await drawer.fixture.whenStable();
    expect(overlays.toasts.map((toast) => toast.message)).toEqual([expect.stringContaining(message)]);
    // The button must be usable again after each outcome, or the customer couldn't repeat a failed
    // attempt.
    expect([modal.isClosed, (drawer.get('delete') as HTMLButtonElement).disabled]).toEqual([isClosed, false]);
    await modal.close();
    // Even a refused deletion is reported as a change, so the list behind the drawer is loaded
    // again and shows the current state of the order.
    await vi.waitFor(() => expect(onClose).toHaveBeenCalledExactlyOnceWith(true));
  });
});

describe('the open orders', () => {
  test('are loaded again after a change, and when the customer returns', async () => {
    // The empty list of providers replaces the default modal, because the page isn't opened in
    // one. The second order has no price, so its text below lacks the limit.
    const { gateway, overlays, asked } = setUp({ [ORDERS]: [order(), order({ id: '2', priceText: null })] }, {}, []);
    const page = await open(TradeOverviewPageComponent);
    expect(page.texts('kit-item')).toEqual([
      'Havgus Rederi25 pcs.Limit 310.00BuyWaiting',
      'Havgus Rederi25 pcs.BuyWaiting',
    ]);
    await page.press('kit-item');
    await vi.waitFor(() => expect(overlays.modals).toHaveLength(1));
    // The test calls the callback itself, in place of a drawer that closes with or without a
    // change.
    const { onClose } = overlays.modals[0]!.config.componentProps as { onClose: (didChange: boolean) => void };
    onClose(false);
    expect(asked(ORDERS)).toHaveLength(1);
    onClose(true);
    await page.fixture.whenStable();
    expect(asked(ORDERS)).toHaveLength(2);
    gateway.answers[ORDERS] = failure();
    await page.comeBack();
    expect(asked(ORDERS)).toHaveLength(3);
    // A failed reload keeps the two orders that were already visible and adds the error to them.
    expect([page.texts('kit-item').length, page.texts('kit-failed').length]).toEqual([2, 1]);
  });

  test('can be loaded again after an error', async () => {
    // The gateway has no answer for the orders here, which makes loading them fail.
    const { gateway } = setUp({}, {}, []);
    const page = await open(TradeOverviewPageComponent);
    expect(page.read()).toContain('We can’t load your orders');
    gateway.answers[ORDERS] = [];
    await page.click('try-again');
    expect(page.read()).toContain('You have no open orders');
    // The menu has no item for the export, because there is no history.
    expect(await openMenu(page)).toHaveLength(2);
  });
});

describe('the history', () => {
  const setup = (...names: string[]) => ({
    custodyAccounts: names.map(account),
    minDate: dateOf('2025-09-01'),
    endDate: dateOf('2026-03-10'),
  });
  // The savings account has two trades and a further page, the pension account a single trade and
  // no further page. Only savings has a position, so only there can a security be chosen as a
  // filter.
  const answers = {
    [`${HISTORY}setup`]: setup('savings', 'pension'),
    [`${HISTORY}accounts/savings/positions`]: [{ name: 'Havgus', securityId: 'havgus' }],
    [`${HISTORY}accounts/pension/positions`]: [],
    [`${HISTORY}accounts/savings/transactions`]: pageOf(true, trade(1), trade(2)),
    [`${HISTORY}accounts/pension/transactions`]: pageOf(false, trade(9)),
  };
  const SAVINGS = `${HISTORY}accounts/savings/transactions`;
  const PENSION = `${HISTORY}accounts/pension/transactions`;
  // The year before 10 March 2026 would start on 10 March 2025. The setup allows nothing before 1
  // September 2025, so the period starts there. The request carries both ends as milliseconds in
  // text form.
  const period = { periodStart: String(day('2025-09-01').getTime()), periodEnd: String(day('2026-03-10').getTime()) };

  // Fills the service before the page is opened, so the page starts with these filters. Without a
  // public id no account is selected, and `change` replaces single answers.
  async function openHistory(change: Record<string, unknown> = {}, publicId: string | null = null, security?: string) {
    const test = setUp({ ...answers, ...change }, { width: 390 }, []);
    const overview = TestBed.inject(TradeOverviewService);
    overview.setSelectedSegmentId('history', false);
    overview.setSelectedCustodyAccount(publicId, false);
    overview.setSelectedSecurity(security ?? null, false);
    return { ...test, page: await open(TradeOverviewPageComponent) };
  }
  const names = (page: { texts: (selector: string) => string[] }) => page.texts('cx3-historic-transaction-item h2');

  test('loads the last year, or the available part of it, after the customer has selected an account', async () => {
    const { page, asked } = await openHistory();
    expect(page.read()).toContain('Choose a custody account');
    await page.change('custody-accounts', 0);
    expect(page.texts('cx3-historic-transaction-item [slot=end]')[1]).toBe('Bought 2 pcs. Price 100,00 DKK');
    expect(names(page)).toEqual(['Share 1', 'Share 2']);
    expect(asked(SAVINGS).map(({ query }) => query)).toEqual([{ page: '0', ...period }]);
  });

  test('selects the only account, and shows a message if there is none', async () => {
    // No account is passed here, so the trade can appear only if the page has selected the single
    // account itself.
    expect(names((await openHistory({ [`${HISTORY}setup`]: setup('pension') })).page)).toEqual(['Share 9']);
    // `openHistory` configures the test bed again, which isn't possible after something has been
    // injected.
    TestBed.resetTestingModule();
    const { page } = await openHistory({ [`${HISTORY}setup`]: setup() });
    expect(page.read()).toContain('There are no custody accounts');
  });

  test('can be filtered by security, and another account resets this filter', async () => {
    const { page, asked } = await openHistory({}, 'savings');
    // The account has one security, and it is at index 1, so another entry comes before it.
    await page.change('securities', 1);
    expect(asked(SAVINGS).at(-1)!.query).toEqual({ page: '0', ...period, securityId: 'havgus' });
    await page.change('custody-accounts', 1);
    expect(asked(PENSION).map(({ query }) => query)).toEqual([{ page: '0', ...period }]);
  });

  test('removes the filter if the account has never had this security', async () => {
    // The positions of savings don't contain this security. Keeping the filter would leave the
    // customer with an empty list and a filter that the dropdown can't show.
    const { page, asked } = await openHistory({}, 'savings', 'unknown');
    expect(asked(SAVINGS).at(-1)!.query).toEqual({ page: '0', ...period });
    expect(names(page)).toHaveLength(2);
  });

  test('loads the next page at its end, and tries again after an error', async () => {
    const { page, asked, gateway } = await openHistory({}, 'savings');
    gateway.answers[SAVINGS] = failure();
    await page.scrollToEnd();
    expect(names(page)).toHaveLength(2);
    // Trade 2 is repeated, because a new trade has moved it to this page. The trade with the number T7 only looks the
    // same.
    gateway.answers[SAVINGS] = pageOf(false, trade(2), trade(2, { tradeOrderNo: 'T7' }), trade(3));
    await page.scrollToEnd();
    expect(names(page)).toEqual(['Share 1', 'Share 2', 'Share 2', 'Share 3']);
    // Page 1 is requested twice, because a failed request must not advance the page number.
    // Otherwise the trades of that page would be skipped.
    expect(asked(SAVINGS).map(({ query }) => query['page'])).toEqual(['0', '1', '1']);
    await expect(page.scrollToEnd()).rejects.toThrow('complete');
  });

  test("loads pages until one contains nothing new, if the bank doesn't send `hasNextPage`", async () => {
    const { page, gateway } = await openHistory({ [SAVINGS]: { transactions: [trade(1)] } }, 'savings');
    gateway.answers[SAVINGS] = { transactions: [trade(2)] };
    // The first scroll brings trade 2. The second gets the same answer again, and as it contains
    // nothing new, the list counts as complete.
    await page.scrollToEnd();
    await page.scrollToEnd();
    expect(names(page)).toEqual(['Share 1', 'Share 2']);
    await expect(page.scrollToEnd()).rejects.toThrow('complete');
  });

  test('loads all visible pages again when the customer returns', async () => {
    const { page, asked, gateway } = await openHistory({}, 'savings');
    gateway.answers[SAVINGS] = pageOf(true, trade(7), trade(8));
    await page.scrollToEnd();
    // Holds back the answer for page 0, while page 1 gets the answer set in the next line. The
    // order in which they are used shows that the pages are put together correctly.
    const first = gateway.hold(SAVINGS);
    gateway.answers[SAVINGS] = pageOf(false, trade(3), trade(2));
    await page.comeBack();
    // The two old pages with four trades stay visible until the new ones have arrived, so the list
    // doesn't collapse in the meantime.
    expect(names(page)).toHaveLength(4);
    await first(pageOf(true, trade(5), trade(4)));
    await page.fixture.whenStable();
    expect(names(page)).toEqual(['Share 5', 'Share 4', 'Share 3', 'Share 2']);
    // The first two requests come from opening and scrolling, the last two from the return, which
    // repeats both visible pages.
    expect(asked(SAVINGS).map(({ query }) => query['page'])).toEqual(['0', '1', '0', '1']);
  });

  test('ignores a late answer for the previous account', async () => {
    const { page, gateway } = await openHistory();
    const answerLate = gateway.hold(SAVINGS);
    await page.change('custody-accounts', 0);
    await page.change('custody-accounts', 1);
    // The answer for savings arrives when pension is already selected. It must not replace the
    // trade of the pension account.
    await answerLate(answers[SAVINGS]);
    expect(names(page)).toEqual(['Share 9']);
  });

  test('sends no request if the period ends before it starts', async () => {
    const { page, asked } = await openHistory({}, 'savings');
    // Emits the event of the selector directly, which also allows a period that ends before it
    // starts.
    const choose = async (from: string, to: string) => {
      const selector = page.fixture.debugElement.query(By.directive(DateRangeSelectorComponent));
      (selector.componentInstance as DateRangeSelectorComponent).selectedRangeChange.emit({
        from: day(from),
        to: day(to),
      });
      await page.fixture.whenStable();
    };
    await choose('2026-02-02', '2026-01-02');
    // The single request is the one from opening the page. The reversed period has added none.
    expect(asked(SAVINGS)).toHaveLength(1);
    await choose('2026-02-02', '2026-02-02');
    // A period of one day is valid, and both of its ends are sent as the start of that day.
    const moment = String(day('2026-02-02').getTime());
    expect(asked(SAVINGS).at(-1)!.query).toEqual({ page: '0', periodStart: moment, periodEnd: moment });
  });

  test('shows an error, and can be loaded again', async () => {
    const { page, gateway } = await openHistory({ [SAVINGS]: failure() }, 'savings');
    expect(page.read()).toContain('your trades');
    gateway.answers[SAVINGS] = answers[SAVINGS];
    await page.click('try-again');
    expect(names(page)).toHaveLength(2);
  });

  test('passes its filters to the export', async () => {
    const { page } = await openHistory({}, 'savings');
    // The spy keeps the modal from opening; the test is about what the page passes to it.
    const showModal = vi.spyOn(TestBed.inject(InvestmentModalsService), 'showModal').mockReturnValue();
    const items = await openMenu(page);
    // One item more than without a history: the export, which comes first.
    expect(items).toHaveLength(3);
    items[0]!.click();
    expect(showModal).toHaveBeenCalledExactlyOnceWith('CUSTODY_ACCOUNT_HISTORY_EXPORT', {
      modalConfig: {
        componentProps: {
          period: { from: day('2025-09-01'), to: day('2026-03-10') },
          custodyAccountPublicId: 'savings',
          securityId: null,
        },
      },
    });
  });
});

test('a closed dropdown shows the first 20 characters of a name', async () => {
  setUp({});
  const selection = await open(CustodyAccountAndSecuritySelectionComponent, {
    custodyAccounts: ['x'.repeat(20), 'y'.repeat(21)].map(account),
    securities: [],
  });
  const accounts = selection.all('ion-select-option') as HTMLIonSelectOptionElement[];
  // The amounts contain special spaces, so any white space is turned into a plain one before the
  // comparison.
  expect(accounts.slice(0, 2).map(({ description }) => description!.replace(/\s/g, ' '))).toEqual([
    'Karla, 1.000,00 DKK',
    'Karla, 1.001,00 DKK',
  ]);
  const shown = async (publicId: string) => {
    selection.fixture.componentRef.setInput('selectedCustodyAccountPublicId', publicId);
    await selection.fixture.whenStable();
    const { selectedText } = selection.get('custody-accounts') as HTMLIonSelectElement;
    const { disabled } = selection.get('securities') as HTMLIonSelectElement;
    return [selectedText ?? '', disabled];
  };
  // Without a selected account the dropdown of the securities is disabled, as its content depends
  // on the account.
  expect(await shown('')).toEqual(['', true]);
  // Exactly 20 characters are shown in full. The name with 21 is the shortest one that gets cut,
  // to 20 characters and three dots.
  expect(await shown('x'.repeat(20))).toEqual(['x'.repeat(20), false]);
  expect(await shown('y'.repeat(21))).toEqual([`${'y'.repeat(20)}...`, false]);
});

test('the table shows sales with a minus sign, and leaves out missing prices', async () => {
  setUp({});
  const transactions = [
    trade(12.5, { buySell: 'SELL' }),
    trade(3, { atDisposalDate: dateOf('2026-03-05') }),
    trade(1000, { securityType: 'bond', quote: null }),
  ];
  const table = await open(TradesHistoryTableComponent, { transactions });
  const cells = table.texts('tbody td');
  // The newest trade comes first, although it was passed second. The other two share a date and
  // keep their given order.
  expect(cells.slice(0, 4)).toEqual(['Share 3', '5. mar. 2026', '100,00 DKK', '+3']);
  expect(cells.slice(4, 8)).toEqual(['Share 12.5', '2. mar. 2026', '100,00 DKK', '−12,5']);
  // A missing price leaves an empty cell and doesn't remove it, so the quantity stays in its
  // column.
  expect(cells.slice(8)).toEqual(['Share 1000', '2. mar. 2026', '', '+1.000']);
  // The last header sorts by quantity, and the sign counts: 1,000, then 3, then −12.5 for the
  // sale.
  table.all('th button').at(-1)!.click();
  await table.fixture.whenStable();
  expect(table.texts('td:last-child')).toEqual(['+1.000', '+3', '−12,5']);
});

describe('an earlier trade', () => {
  const TOGGLE = 'transaction-note.export.RELEASE';
  const show = async (transaction: HistoricTransaction, isOn = true) => {
    const test = setUp(
      { [`${HISTORY}receipts/T1`]: file('attachment; filename=../note.pdf') },
      { toggles: { [TOGGLE]: isOn } },
      [provideModal(), provideApi(PDF_VIEWER_API, {})],
    );
    return { ...test, drawer: await open(HistoricTransactionDetailsComponent, { transaction }) };
  };

  // The first three values are skipped, as the table is about quantity and price. Shares are
  // counted in pieces, bonds by nominal value. Without a price a share shows a dash, while a bond
  // has no such entry at all.
  test.each([
    ['a share without a price', { quote: null }, ['Bought 1 pcs.', '–']],
    ['a bond', { securityType: 'bond', buySell: 'SELL' }, ['Sold nom. 1', '100,00 DKK']],
    ['a bond without a price', { securityType: 'bond', quote: null }, ['Bought nom. 1']],
  ] as const)('of %s shows its quantity and price', async (_, change, texts) => {
    const { drawer } = await show(trade(1, change));
    expect(drawer.texts('dd').slice(3)).toEqual(texts.map((text) => text.replace('\u00a0', ' ')));
  });

  test('offers its receipt if the feature is enabled and the trade has a number', async () => {
    const offers = async (...given: Parameters<typeof show>) => {
      // Each call of `show` configures the test bed anew, so it has to be reset between the cases.
      TestBed.resetTestingModule();
      return (await show(...given)).drawer.texts('button').includes('See contract note');
    };
    expect([await offers(trade(1)), await offers(trade(1), false)]).toEqual([true, false]);
    // The number is part of the address of the receipt, so without it there is nothing to request.
    expect(await offers(trade(1, { tradeOrderNo: '' }))).toBe(false);
  });

  test('shows its receipt, or an error if there is none', async () => {
    const { drawer, gateway, overlays } = await show(trade(1));
    const showPdf = vi.spyOn(TestBed.inject(InvestmentPdfService), 'showPdf').mockResolvedValue();
    await drawer.click('receipt');
    // The header names the file `../note.pdf`; the folder must be gone before the name is passed
    // on.
    expect(showPdf).toHaveBeenCalledExactlyOnceWith(expect.anything(), 'note.pdf');
    // Without an answer the second attempt fails. The count of calls stays at one, and a toast
    // appears instead.
    gateway.answers = {};
    await drawer.click('receipt');
    expect([showPdf.mock.calls.length, overlays.toasts.length]).toEqual([1, 1]);
  });

  test('opens its security', async () => {
    const { drawer, modal } = await show(trade(1));
    const go = vi.spyOn(TestBed.inject(NavigationService), 'goToSecurityWithId').mockReturnValue();
    await drawer.click('securityDetailsButton');
    expect(go).toHaveBeenCalledExactlyOnceWith('havgus');
    // The drawer has to close as well, or it would cover the page of the security.
    expect(modal.isClosed).toBe(true);
  });
});

describe('the export', () => {
  const FILE = `${HISTORY}accounts/savings/file`;
  const period = { from: day('2026-01-01'), to: day('2026-01-31') };
  const writeFile = vi.fn();
  const share = vi.fn();
  const trackMessage = vi.fn();
  const clicked = vi.fn();

  // The platform decides between a download and sharing. The default file name ends with a space
  // on purpose of the download test, which expects it without one.
  async function show(platform: 'web' | 'ios', inputs: object = {}, name = 'attachment; filename=trades.xls ') {
    const test = setUp({ [FILE]: file(name) }, { platform }, [
      provideModal(),
      { provide: NATIVE_PLUGINS, useValue: { Filesystem: { writeFile }, Share: { share } } },
      { provide: TELEMETRY_STRATEGY, useValue: { trackMessage } },
    ]);
    const drawer = await open(CustodyAccountHistoryExportComponent, {
      period,
      custodyAccountPublicId: 'savings',
      ...inputs,
    });
    return { ...test, drawer };
  }

  beforeEach(() => {
    vi.clearAllMocks();
    // Set anew for each test, because one of them makes `share` fail and the mocks are shared by
    // the whole group.
    writeFile.mockResolvedValue({ uri: 'file:///cache/trades.xls' });
    share.mockResolvedValue({});
    Object.assign(URL, { createObjectURL: () => 'blob:trades', revokeObjectURL: () => {} });
    // The class is declared further down. That works because this hook runs after the whole module
    // has been evaluated.
    vi.stubGlobal('FileReader', FakeFileReader);
    // Needs a `function`, because `this` must be the clicked link. Recording its address and file
    // name replaces the real download.
    vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
      clicked(this.href, this.download);
    });
  });
  afterEach(() => {
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
  });

  test('downloads the file in a browser, and closes', async () => {
    const { drawer, modal, asked } = await show('web');
    await drawer.click('ok');
    // In a browser the drawer closes after the download, while it stays open after sharing on a
    // phone.
    await vi.waitFor(() => expect(modal.isClosed).toBe(true));
    expect(clicked).toHaveBeenCalledExactlyOnceWith('blob:trades', 'trades.xls');
    expect(asked(FILE)[0]!.query).toEqual({
      periodStart: String(period.from.getTime()),
      periodEnd: String(period.to.getTime()),
      fileType: 'EXCEL',
    });
  });

  test('shares the file on a phone, and removes folders from its name', async () => {
    const { drawer, modal, asked } = await show('ios', { securityId: 'havgus' }, 'attachment; filename="../../x.csv"');
    await drawer.change('file-type', 'CSV');
    await drawer.click('ok');
    // The shared address is the one returned by the mock of `writeFile`, hence `trades.xls`
    // although the file was written as `x.csv`.
    await vi.waitFor(() => expect(share).toHaveBeenCalledExactlyOnceWith({ url: 'file:///cache/trades.xls' }));
    // The data is plain Base64: the prefix of the data URL that `FakeFileReader` produces must
    // have been removed.
    expect(writeFile).toHaveBeenCalledExactlyOnceWith({
      path: 'x.csv',
      data: btoa('content'),
      directory: 'CACHE',
      recursive: true,
    });
    expect(asked(FILE)[0]!.query).toMatchObject({ securityId: 'havgus', fileType: 'CSV' });
    expect(modal.isClosed).toBe(false);
  });

  // Canceling is a decision of the customer and not an error, so it causes neither an alert nor a
  // telemetry message. Any other failure, like the one in the second row, causes one of each.
  test.each([
    ['Share canceled', 0],
    ['No room left', 1],
  ])('that fails on a phone with "%s" shows %i alerts', async (message, alerts) => {
    const { drawer, overlays } = await show('ios');
    share.mockRejectedValue(new Error(message));
    await drawer.click('ok');
    // Sharing starts only after the file has been loaded and written, so the click alone doesn't
    // guarantee that it has been called.
    await vi.waitFor(() => expect(share).toHaveBeenCalled());
    await drawer.fixture.whenStable();
    expect([overlays.alerts.length, trackMessage.mock.calls.length]).toEqual([alerts, alerts]);
  });

  test('can be repeated after an error, and needs an account', async () => {
    const { drawer, gateway, overlays, modal } = await show('web');
    gateway.answers = {};
    await drawer.click('ok');
    expect(overlays.toasts).toHaveLength(1);
    // The button has to be enabled again after the error, or the export couldn't be repeated.
    expect(drawer.get('ok')).toHaveProperty('disabled', false);

    drawer.fixture.componentRef.setInput('custodyAccountPublicId', null);
    await drawer.fixture.whenStable();
    expect(drawer.read()).toContain('Choose a custody account first');
    await drawer.click('ok');
    // Without an account the button just closes the drawer. No file was downloaded in either
    // attempt.
    expect([modal.isClosed, clicked.mock.calls.length]).toEqual([true, 0]);
  });
});

/**
 * Creates a new response for each call, because the body of a response can be read just once. The
 * tests vary the header, from which the file name is taken.
 */
function file(disposition: string): Response {
  return new Response('content', { headers: { 'content-disposition': disposition } });
}

/** `FileReader` of the test environment can't read the file. */
class FakeFileReader {
  result = '';
  onload = () => {};

  /**
   * Sets the result before it calls `onload`, since the handler reads it from there. `btoa`
   * handles the short plain text of these tests, but would throw for characters outside Latin-1.
   */
  async readAsDataURL(content: Blob): Promise<void> {
    this.result = `data:;base64,${btoa(await content.text())}`;
    this.onload();
  }
}
