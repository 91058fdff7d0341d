import { HttpTestingController, type TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { KitLoadMore } from '@tx-q7700/kit';
import { KitChart } from '@tx-q7700/kit/charts';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { beforeEach, expect, it, vi } from 'vitest';
import { LIST_REVEAL_DELAY } from '../../accounts';
import { getIsEditingTransactions, TransactionsListActions } from '../../accounts/contract';
import { GeneralErrorHandlerService } from '../../core';
import { settingsKey } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import { thisMonth } from '../data/contract';
import { SpendingOverviewActions, SpendingOverviewMainCategoriesSelectors as Main } from './contract';
import { spendingOverviewRoutes } from './routes';

const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
const failure = { status: 500, statusText: 'Server error' };
const { year, monthIndex } = thisMonth();

const food = { id: '301', name: 'Supermarked', selectable: true };
const mainCategories = [
  { id: '1', name: 'Indtægter', subCategories: [{ id: '101', name: 'Løn', categoryType: 'Income' }] },
  { id: '2', name: 'Bolig', subCategories: [] },
  { id: '3', name: 'Mad', subCategories: [food, { id: '302', name: 'Bager', selectable: true }] },
];
/** Thirteen months, so that the first and the last have the same name. */
const monthly = {
  average: -900,
  monthOverview: Array.from({ length: 13 }, (_, age) => {
    const first = new Date(year, monthIndex - age);
    return {
      year: first.getFullYear(),
      monthIndex: first.getMonth(),
      total: age === 0 ? -1000.5 : age === 12 ? 20 : 0,
      lastYearTotal: -800,
      hasTransactions: true,
    };
  }),
};
const yearly = {
  yearlyOverview: [
    { year: year - 1, total: -900, spendLastYearUntilCurrentDate: -400, hasTransactions: true },
    { year, total: -1000, spendLastYearUntilCurrentDate: -1000, differenceFromLastYear: -600, hasTransactions: true },
  ],
};
const categories = {
  spendingCategories: [
    { id: 2, amount: dkk(-800), subCategories: null },
    {
      id: 3,
      amount: dkk(-200.5),
      subCategories: [
        { id: 301, amount: dkk(-250.5), transactions: [{ id: 'a' }, { id: 'b' }] },
        { id: 302, amount: dkk(50), transactions: [{ id: 'c' }] },
      ],
    },
  ],
};
const transaction = (id: string) => ({
  id,
  postingId: id,
  text: `Køb ${id}`,
  date: { epoch: Date.now(), utc: '' },
  amount: dkk(-10),
  category: { id: '301', isSplit: false, isSplitChild: false, isUncertain: false },
});

const answers: Record<string, object | undefined> = {};
let harness: RouterTestingHarness;

beforeEach(async () => {
  Object.assign(answers, {
    consent: { isOptedIn: true },
    'graph/monthly': monthly,
    'graph/yearly': yearly,
    'spending/categories': categories,
    'spending/transactions': { transactions: [transaction('a'), transaction('b')], hasMoreTransactions: false },
    categories: { mainCategories },
  });
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideGatewayTesting(),
      provideKitTesting(),
      provideRouter([
        { path: 'tmq/spending/overview', children: spendingOverviewRoutes },
        { path: '**', children: [] },
      ]),
      provideStore({ [settingsKey]: (state = null) => state }),
      provideEffects(),
      { provide: GeneralErrorHandlerService, useValue: { showGeneralToast: vi.fn() } },
    ],
  });
  harness = await RouterTestingHarness.create();
});

/** Answers the page's requests until there are no more. */
async function settle(): Promise<void> {
  const gateway = TestBed.inject(HttpTestingController);
  for (let quiet = 0; quiet < 3; quiet++) {
    await harness.fixture.whenStable();
    await new Promise((resolve) => setTimeout(resolve, 5));
    const asked: TestRequest[] = gateway.match(() => true).filter(({ cancelled }) => !cancelled);
    for (const request of asked) {
      const body = Object.entries(answers).find(([path]) => request.request.url.includes(path))?.[1];
      if (body) request.flush(body);
      else request.flush(null, failure);
    }
    if (asked.length > 0) quiet = -1;
  }
}
const open = async (path = '') => {
  await harness.navigateByUrl(`/tmq/spending/overview${path}`);
  await settle();
};
const page = () => harness.routeNativeElement!;
const text = () => page().textContent.replace(/\s+/g, ' ');
const balance = () => page().querySelector('kit-balance')?.textContent;
const press = async (name: string) => {
  [...page().querySelectorAll<HTMLElement>('button, kit-item')]
    .find((each) => each.textContent.includes(name))!
    .click();
  await settle();
};
const choose = async (index: number) => {
  const chart: KitChart = harness.fixture.debugElement.query(By.directive(KitChart)).componentInstance;
  chart.pointSelect.emit({ datasetIndex: 0, index });
  await settle();
};

it('shows the selected month, although the chart has two months with the same name', async () => {
  await open();
  expect(balance()).toBe('−1.000,50');
  const amounts = [...page().querySelectorAll('tmq-spending-list-item .kit-amount')];
  expect(amounts.map(({ textContent }) => textContent)).toEqual(['−800,00', '−200,50']);
  expect(page().querySelector('tmq-spending-list-item:last-child tmq-spending-bar')).not.toBeNull();
  await choose(0);
  expect(balance()).toBe('20,00');
  expect(text()).toContain(`${year - 1}`);
  expect(TestBed.inject(Store).selectSignal(Main.getSelectedMonth)()).toEqual({ year: year - 1, monthIndex });

  await press('show-yearly-chart-button');
  expect(balance()).toBe('−1.000,00');
  expect(text()).toContain('more-than-last-year');
  await choose(0);
  expect(balance()).toBe('−900,00');
});

it.each([
  ['graph/monthly', undefined, 2],
  ['spending/categories', '−1.000,50', 0],
  ['categories', '−1.000,50', 0],
])('hides only the data of %s when it fails', async (address, sum, rows) => {
  const { [address]: answer } = answers;
  answers[address] = undefined;
  await open();
  const listed = () => page().querySelectorAll('tmq-spending-list-item').length;
  expect([balance(), listed()]).toEqual([sum, rows]);
  expect(text()).not.toContain('empty-state');
  answers[address] = answer;
  await press('Prøv igen');
  expect([balance(), listed()]).toEqual(['−1.000,50', 2]);
});

it.each(['', '/category/3', '/transactions/301'])(
  'says at "%s", once, that figures are old which a change has left behind',
  async (path) => {
    await open(path);
    const sum = balance();
    const former = { ...answers };
    for (const address of Object.keys(answers)) answers[address] = undefined;
    TestBed.inject(Store).dispatch(
      SpendingOverviewActions.categoriesChanged({ categoryId: '7', transactionIds: ['a'], isConfirm: false }),
    );
    await settle();
    expect(balance()).toBe(sum);
    const notices = [...page().querySelectorAll('kit-failed')].map(({ textContent }) => textContent);
    expect(notices).toEqual([expect.stringMatching(/failed-loading-spending.*Du ser det, vi hentede sidst/s)]);
    Object.assign(answers, former);
    await press('Prøv igen');
    expect(page().querySelector('kit-failed')).toBeNull();
  },
);

it('shows no sum for a month that cannot be read, and keeps the others', async () => {
  const [, ...others] = monthly.monthOverview;
  answers['graph/monthly'] = { monthOverview: [null, ...others.map(({ lastYearTotal, ...month }) => month)] };
  await open();
  expect(balance()).toBeUndefined();
  await choose(0);
  expect(balance()).toBe('20,00');
});

it.each(['/category/1', '/transactions/101'])('shows at "%s" how much more income came in', async (path) => {
  answers['graph/yearly'] = {
    yearlyOverview: [
      { year: year - 1, total: 400, hasTransactions: true },
      { year, total: 420, differenceFromLastYear: 20, hasTransactions: true },
    ],
  };
  await open(path);
  await press('show-yearly-chart-button');
  expect(text()).toContain('more-than-last-year');
  const { data }: KitChart = harness.fixture.debugElement.query(By.directive(KitChart)).componentInstance;
  expect(data().datasets.map((part) => part.data)).toEqual([
    [400, 420],
    [0, 0],
  ]);
});

it('shows no sum for a year that could not be loaded', async () => {
  await open();
  answers['graph/yearly'] = undefined;
  await press('show-yearly-chart-button');
  expect(text()).toContain('failed-loading-spending');
  expect(balance()).toBeUndefined();
});

it('shows a main category with its sub-categories', async () => {
  await open('/category/3');
  const [shop, baker] = page().querySelectorAll('kit-item');
  expect(shop.querySelector('kit-badge')?.textContent).toBe('2');
  expect(shop.querySelector('kit-flag')).toBeNull();
  expect(baker.querySelector('kit-badge')).toBeNull();
  expect(baker.querySelector('kit-flag')?.textContent).toContain('50,00');
});

it('does not say that nothing was spent on a category if its sub-categories cannot be read', async () => {
  answers['spending/categories'] = { spendingCategories: [{ id: '3', amount: dkk(-30), subCategories: [null] }] };
  await open('/category/3');
  expect(text()).toContain('Prøv igen');
  expect(text()).not.toContain('empty-state');
});

it.each([
  [undefined, false],
  [{ isOptedIn: false }, true],
])(
  'says that nothing is categorized without the consent, but not if the consent is unknown: %j',
  async (consent, isSaid) => {
    answers['consent'] = consent;
    await open('/category/3');
    expect(text().includes('opt-out.empty-state.title')).toBe(isSaid);
    expect(page().querySelectorAll('kit-badge')).toHaveLength(isSaid ? 0 : 1);
  },
);

it('loads nothing again after a category was confirmed', async () => {
  await open('/transactions/301');
  const store = TestBed.inject(Store);
  const change = { categoryId: '301', transactionIds: ['a'] };
  store.dispatch(SpendingOverviewActions.categoriesChanged({ ...change, isConfirm: true }));
  await harness.fixture.whenStable();
  expect(TestBed.inject(HttpTestingController).match(() => true)).toEqual([]);
  store.dispatch(SpendingOverviewActions.categoriesChanged({ ...change, isConfirm: false }));
  await harness.fixture.whenStable();
  expect(TestBed.inject(HttpTestingController).match(() => true)).not.toEqual([]);
});

it('keeps showing the transactions while a failed chart is loaded again', async () => {
  answers['graph/monthly'] = undefined;
  await open('/transactions/301');
  await new Promise((resolve) => setTimeout(resolve, LIST_REVEAL_DELAY));
  await settle();
  const rows = () => page().querySelectorAll('tmq-transaction-list-item').length;
  expect(rows()).toBe(2);
  page().querySelector<HTMLElement>('kit-failed button')!.click();
  await harness.fixture.whenStable();
  expect(rows()).toBe(2);
});

it('lists transactions, ends the selection when the period changes, and shows a period without spending', async () => {
  await open('/transactions/301');
  await new Promise((resolve) => setTimeout(resolve, LIST_REVEAL_DELAY));
  await settle();
  const rows = [...page().querySelectorAll('tmq-transaction-list-item')];
  expect(rows.map((row) => row.querySelector('.kit-amount')!.textContent.trim())).toEqual(['−10,00', '−10,00']);
  const header = page().querySelector('tmq-category-list-header')!;
  expect(header.textContent).not.toContain('−20,00');
  const end: KitLoadMore = harness.fixture.debugElement.query(By.directive(KitLoadMore)).componentInstance;
  end.loadOnDemand.emit({ complete: () => {} });
  await settle();
  expect(header.textContent).toContain('−20,00');

  const store = TestBed.inject(Store);
  store.dispatch(TransactionsListActions.editTransactions());
  await settle();
  expect(page().querySelectorAll('ion-checkbox')).toHaveLength(2);
  answers['spending/transactions'] = { transactions: [], hasMoreTransactions: false };
  await choose(1);
  expect(store.selectSignal(getIsEditingTransactions)()).toBe(false);
  expect(page().querySelector('h1')?.textContent).toContain('Supermarked');
  expect(balance()).toBe('0,00');
  expect(text()).toContain('transactions.empty-state');
});
