import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideEffects } from '@ngrx/effects';
import { provideRouterStore, routerReducer } from '@ngrx/router-store';
import { provideStore, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { KitPage, Overlays } from '@tx-q7700/kit';
import { KitChart } from '@tx-q7700/kit/charts';
import { type FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { beforeEach, expect, it, vi } from 'vitest';
import { LIST_REVEAL_DELAY } from '../../accounts';
import { TransactionsListActions } from '../../accounts/contract';
import { CustomRouterStateSerializer, GeneralErrorHandlerService } from '../../core';
import { Go } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import { SpendingFeatureModule } from './spending-feature.module';
import { SpendingFeedTransactionsPageComponent } from './transactions/spending-feed-transactions-page.component';

const dkk = (amount: number) => ({ amount, currencyCode: 'DKK' });
const failure = { status: 500, statusText: 'Server error' };
const account = (publicId: string, selected: boolean) => ({ accountId: { publicId }, name: publicId, selected });
const group = (categoryId: string, amount: number, numberOfTransactions = 1) => ({
  categoryId,
  categoryAmount: dkk(amount),
  numberOfTransactions,
});
const feed = {
  numberOfUncertainCategories: 1,
  categoryMonths: [
    {
      year: 2026,
      monthIndex: 4,
      monthlyAmount: dkk(-350.5),
      categoryGroups: [group('301', -400.5, 3), group('302', 50)],
    },
    { year: 2026, monthIndex: 3, monthlyAmount: dkk(-100), categoryGroups: [group('301', -100)] },
    { year: 2026, monthIndex: 2, monthlyAmount: dkk(0), categoryGroups: [] },
  ],
};
const card = {
  currentMonthSum: -350.5,
  currentYearSum: -450.5,
  monthlyPercentageDifference: 250,
  yearlyPercentageDifference: -12,
  currentMonthDataPoints: [-350.5],
  previousMonthDataPoints: [-50, -100],
  currentYearDataPoints: [0, 0, 0, -100, -450.5],
  previousYearDataPoints: Array.from({ length: 12 }, (_, month) => -100 * month),
};
const months = [4, 3, 2].map((monthIndex) => ({
  year: 2026,
  monthIndex,
  total: -100 * monthIndex,
  lastYearTotal: 0,
  hasTransactions: true,
}));
const transaction = {
  id: 'a',
  postingId: 'a',
  publicId: 'salary',
  text: 'Grønbo Marked',
  date: { epoch: Date.UTC(2026, 4, 12, 12), utc: '' },
  amount: dkk(-400.5),
  category: { id: '301', isSplit: false, isSplitChild: false, isUncertain: false },
};

let answers: Record<string, object | undefined>;
let harness: RouterTestingHarness;

beforeEach(async () => {
  answers = {
    consent: { isOptedIn: true },
    'spending/accounts': [account('Lønkonto', true), account('Budgetkonto', false)],
    'spending/card': card,
    'feed/transactions': { transactions: [transaction], hasMoreTransactions: false },
    monthly: { average: -100, monthOverview: months },
    yearly: { yearlyOverview: [] },
    'spending/feed': feed,
    categories: {
      mainCategories: [
        {
          id: '3',
          name: 'Mad',
          subCategories: [
            { id: '301', name: 'Supermarked' },
            { id: '302', name: 'Bager' },
          ],
        },
      ],
    },
  };
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideGatewayTesting(),
      provideKitTesting(),
      provideRouter([
        { path: 'tmq/spending', loadChildren: () => SpendingFeatureModule },
        { path: '**', children: [] },
      ]),
      provideStore({ router: routerReducer }),
      provideRouterStore({ serializer: CustomRouterStateSerializer }),
      provideEffects(),
      { provide: GeneralErrorHandlerService, useValue: { showGeneralToast: vi.fn() } },
    ],
  });
  harness = await RouterTestingHarness.create();
});

/** Answers the page's requests until there are no more. */
async function answer(): Promise<void> {
  const gateway = TestBed.inject(HttpTestingController);
  for (let quiet = 0; quiet < 5; quiet++) {
    await new Promise((resolve) => setTimeout(resolve, 5));
    for (const request of gateway.match(() => true)) {
      const body = Object.entries(answers).find(([path]) => request.request.url.includes(path))?.[1];
      if (body) request.flush(body);
      else request.flush(null, failure);
      quiet = -1;
    }
  }
}
async function settle(): Promise<void> {
  await answer();
  await harness.fixture.whenStable();
}
/** The route's guard waits for answers, too, so answer requests until the page is open. */
async function open(path = ''): Promise<void> {
  let isOpen = false;
  void harness.navigateByUrl(`/tmq/spending${path}`).then(() => (isOpen = true));
  while (!isOpen) await answer();
  const shown: KitPage = harness.fixture.debugElement.query(By.directive(KitPage)).componentInstance;
  shown.enter.emit();
  await settle();
}
const page = () => harness.routeNativeElement!;
const text = () => page().textContent.replace(/\s+/g, ' ');
const rows = () =>
  [...page().querySelectorAll('tmq-spending-category-item')].map((row) => row.textContent.replace(/\s+/g, ' ').trim());
const press = async (name: string) => {
  [...page().querySelectorAll<HTMLElement>('button, kit-item, tmq-spending-chart')]
    .find((each) => each.textContent.includes(name))!
    .click();
  await settle();
};
const choose = async (index: number) => {
  const chart: KitChart = harness.fixture.debugElement.query(By.directive(KitChart)).componentInstance;
  chart.pointSelect.emit({ datasetIndex: 0, index });
  await settle();
};
const address = () => TestBed.inject(Router).url;
/** Presses a button, and returns the address that the page then wants to open. */
const pressAndGo = async (name: string) => {
  let destination: Go['payload'] | undefined;
  const actions = TestBed.inject(ScannedActionsSubject).subscribe((action) => {
    if (action instanceof Go) destination = action.payload;
  });
  await press(name);
  actions.unsubscribe();
  return destination;
};

it('shows the year first, and opens the overview with the period that was shown', async () => {
  await open();
  expect(text()).toContain('header.button-single');
  expect(text()).toContain('Maj 2026');
  expect(page().querySelector('kit-balance')?.textContent).toBe('−450,50');
  expect(text()).toContain('chart.less');
  expect(rows()).toEqual([expect.stringMatching(/Supermarked.*−400,50/), expect.stringMatching(/Bager.*50,00/)]);
  await press('segment-month');
  expect(page().querySelector('kit-balance')?.textContent).toBe('−350,50');
  expect(text()).toContain('chart.more');
  expect(await pressAndGo('chart.more')).toMatchObject({
    commands: ['/tmq/spending/overview'],
    extras: { queryParams: { 'monthly-overview': true } },
  });
});

it.each([
  ['spending/card', 'kit-chart', 'tmq-spending-category-item'],
  ['spending/feed', 'tmq-spending-category-item', 'kit-chart'],
  ['categories', 'tmq-spending-category-item', 'kit-chart'],
  ['consent', 'tmq-spending-onboarding', 'kit-chart'],
  ['spending/accounts', 'tmq-spending-onboarding', 'kit-chart'],
])('hides only the data of %s when it fails', async (failing, missing, kept) => {
  const { [failing]: answer } = answers;
  answers[failing] = undefined;
  await open();
  expect(page().querySelector(missing)).toBeNull();
  expect(page().querySelector(kept)).not.toBeNull();
  const isSaid = text().includes('Prøv igen');
  expect(isSaid).toBe(missing !== 'tmq-spending-onboarding');
  if (!isSaid) return;
  answers[failing] = answer;
  await press('Prøv igen');
  expect(rows()).toHaveLength(2);
  expect(page().querySelector('kit-balance')?.textContent).toBe('−450,50');
});

it('is loaded again after a transfer, and keeps what it shows meanwhile', async () => {
  await open();
  const store = TestBed.inject(Store);
  const shown = async (answer?: object) => {
    answers['spending/card'] = answer;
    store.dispatch(TransactionsListActions.currentAccountsUpdated());
    harness.detectChanges();
    const sums = [page().querySelector('kit-balance')?.textContent];
    await settle();
    return [...sums, page().querySelector('kit-balance')?.textContent];
  };
  expect(await shown({ ...card, currentYearSum: -999 })).toEqual(['−450,50', '−999,00']);
  expect(await shown()).toEqual(['−999,00', '−999,00']);
});

it('says when nothing was spent', async () => {
  answers['spending/feed'] = { categoryMonths: [], numberOfUncertainCategories: 0 };
  await open();
  expect(text()).toContain('no-spending-data.title');
});

it('lists the newest month first, or only the selected one, below the total', async () => {
  await open('/feed');
  const headers = () =>
    [...page().querySelectorAll('tmq-spending-feed-section-header')].map(({ textContent }) => textContent.trim());
  expect(headers()).toEqual([expect.stringMatching(/^Maj 2026.*−350,50$/), expect.stringMatching(/^April 2026/)]);
  expect(rows().map((row) => row.match(/−?[\d,]+$/)![0])).toEqual(['−400,50', '50,00', '−100,00']);
  await choose(1);
  expect(headers()).toEqual([expect.stringMatching(/^April 2026/)]);
  await choose(0);
  expect(text()).toContain('no-categories-empty-state');
  expect(page().querySelector('kit-balance')?.textContent).toBe('−450,50');
  await choose(0);
  expect(headers()).toHaveLength(2);
  expect(await pressAndGo('Supermarked')).toMatchObject({ commands: ['/tmq/spending/feed/transactions/2026/4/301'] });
});

it('shows no total while a month cannot be read, and keeps the others', async () => {
  answers['spending/feed'] = { ...feed, categoryMonths: [null, ...feed.categoryMonths] };
  await open('/feed');
  expect(rows()).toHaveLength(3);
  expect(page().querySelector('kit-balance')).toBeNull();
});

it('does not say that nothing was spent if the months are unknown', async () => {
  answers['spending/feed'] = undefined;
  await open('/feed');
  expect(text()).not.toContain('empty-state');
  answers['spending/feed'] = feed;
  await press('Prøv igen');
  expect(rows()).toHaveLength(3);
});

it('shows the transactions of the category and month in its address', async () => {
  await open('/feed/transactions/2026/4/301');
  await new Promise((resolve) => setTimeout(resolve, LIST_REVEAL_DELAY));
  await settle();
  expect(page().querySelector('h1')?.textContent).toContain('Supermarked');
  expect(page().querySelector('kit-balance')?.textContent).toBe('−400,00');
  expect(text()).toContain('Maj 2026');
  expect(await pressAndGo('Grønbo Marked')).toMatchObject({ commands: ['/tmq/micro/transactions/salary/details/a'] });
});

it.each([
  ['/feed', '−450,50'],
  ['/feed/transactions/2026/4/301', '−400,00'],
])('shows at "%s" what was spent, even if the names of categories can’t be loaded', async (path, sum) => {
  const { categories } = answers;
  answers['categories'] = undefined;
  await open(path);
  expect(page().querySelector('kit-balance')?.textContent).toBe(sum);
  expect(page().querySelector('kit-chart')).not.toBeNull();
  answers['categories'] = categories;
  await press('Prøv igen');
  expect(text()).toContain('Supermarked');
});

it('keeps the data of a category if the page of the previous one is destroyed late', async () => {
  await open('/feed/transactions/2026/4/301');
  TestBed.createComponent(SpendingFeedTransactionsPageComponent).destroy();
  await settle();
  expect(page().querySelector('h1')?.textContent).toContain('Supermarked');
  expect(page().querySelector('kit-balance')?.textContent).toBe('−400,00');
});

it('does not say that nothing was spent on a category if its sums are unknown', async () => {
  answers['monthly'] = undefined;
  await open('/feed/transactions/2026/4/301');
  expect(text()).toContain('failed-loading-spending');
  expect(page().querySelector('kit-balance')).toBeNull();
});

it('leads a new customer through the selection of accounts to the first page', async () => {
  answers['spending/accounts'] = [account('Lønkonto', false)];
  await open();
  expect(address()).toBe('/tmq/spending/onboarding');
  await press('button-start-spending');
  const [{ config, ref }] = (TestBed.inject(Overlays) as FakeOverlays).modals;
  expect(config.component?.name).toContain('SpendingAccountsModal');
  await ref.close();
  await settle();
  expect(address()).toBe('/tmq/spending/onboarding');
});

it('loads the accounts of a new customer again after a failure', async () => {
  const { 'spending/accounts': accounts } = answers;
  Object.assign(answers, { consent: { isOptedIn: false }, 'spending/accounts': undefined });
  await open();
  expect(text()).not.toContain('button-start-spending');
  answers['spending/accounts'] = accounts;
  await press('error.general.try-again');
  await vi.waitFor(() => expect(text()).toContain('button-start-spending'));
});
