import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { registerLocaleData } from '@angular/common';
import { HttpTestingController, type TestRequest } from '@angular/common/http/testing';
import danish from '@angular/common/locales/da';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideRouterStore, routerReducer } from '@ngrx/router-store';
import { type Action, provideStore, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import {
  setTransactionContext,
  TransactionCategoryActions as Category,
  TransactionContext,
  type TransactionEntity,
} from '../../../accounts/contract';
import { CustomRouterStateSerializer, GeneralErrorHandlerService } from '../../../core';
import { Go } from '../../../core/contract';
import { provideGatewayTesting } from '../../../core/testing';
import { SpendingAccountsActions, SpendingCardActions } from '../../data/contract';
import {
  SpendingOverviewActions,
  SpendingOverviewMainCategoriesActions as Main,
  SpendingOverviewMainCategoriesSelectors as MainSelectors,
  SpendingOverviewSubCategoriesActions as Sub,
  SpendingOverviewSubCategoriesSelectors as SubSelectors,
  SpendingOverviewTransactionsActions as Page,
  SpendingOverviewTransactionsSelectors as PageSelectors,
} from '../contract';
import { provideSpendingOverviewData } from './provide-spending-overview-data';

registerLocaleData(danish);

let actions: Action[];
let gateway: HttpTestingController;
let store: Store;

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideTranslateService(),
      provideRouter([
        { path: 'tmq/spending/overview/category/:categoryId', children: [] },
        { path: '**', children: [] },
      ]),
      provideStore({ router: routerReducer, settings: () => ({ language: 'da' }) }),
      provideRouterStore({ serializer: CustomRouterStateSerializer }),
      provideEffects(),
      provideSpendingOverviewData(),
      { provide: GeneralErrorHandlerService, useValue: {} },
    ],
  });
  gateway = TestBed.inject(HttpTestingController);
  store = TestBed.inject(Store);
  actions = [];
  TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  store.dispatch(
    Category.getTransactionCategoriesResponse({
      mainCategories: [
        { id: '2', name: 'Home', subCategories: [{ id: '201', name: 'Rent' }] },
        { id: '3', name: 'Food', subCategories: [{ id: '301', name: 'Groceries' }] },
      ] as never,
    }),
  );
});

const failure = { status: 500, statusText: 'Server error' };
const read = <T>(selector: (state: object) => T): T => store.selectSignal(selector)();
const pending = (path: string): TestRequest[] =>
  gateway.match(({ url }) => url === `cvx/micro/spending/${path}`).filter(({ cancelled }) => !cancelled);
function request(path: string, params: Record<string, string> = {}): TestRequest {
  const found = pending(path);
  expect(found).toHaveLength(1);
  for (const [name, value] of Object.entries(params)) expect(found[0].request.params.get(name)).toBe(value);
  return found[0];
}
const open = (address: string) => TestBed.inject(Router).navigateByUrl(`/tmq/spending/overview${address}`);

const january = { year: 2026, monthIndex: 0 };
const months = (...totals: number[]) => ({
  average: -1,
  monthOverview: totals.map((total, age) => ({
    year: age > 0 ? 2025 : 2026,
    monthIndex: (12 - age) % 12,
    total,
    lastYearTotal: 0,
    hasTransactions: true,
  })),
});
const years = (total: number) => ({
  yearlyOverview: [
    { year: 2026, total, spendLastYearUntilCurrentDate: total, differenceFromLastYear: -7, hasTransactions: true },
  ],
});
const categories = (rent: number, ...others: number[]) => ({
  spendingCategories: [
    { id: '2', amount: kroner(rent), subCategories: [{ id: '201', amount: kroner(rent) }] },
    ...others.map((amount) => ({ id: '3', amount: kroner(amount), subCategories: [] })),
  ],
});

describe('the main categories', () => {
  async function openYear() {
    await open('?monthly-overview=false&year=2026');
    store.dispatch(Main.initialize());
    request('graph/yearly').flush(years(-900));
    request('categories', { periodfrom: '2026-01-01', periodto: '2026-12-31' }).flush(categories(-600, -300, 20));
  }

  it('open with what the card showed, and then keep what the customer selects', async () => {
    await openYear();
    expect(read(MainSelectors.getCurrentTotalAmount)).toBe(-900);
    expect(read(MainSelectors.getDifferenceFromLastYear)).toBe(-7);
    expect(read(MainSelectors.getMainCategories)).toMatchObject([
      { categoryName: 'Home', spendingPercentage: 100, showSpendingBar: true },
      { categoryName: 'Food', spendingPercentage: 50, showSpendingBar: true },
      { showSpendingBar: false },
    ]);

    store.dispatch(Main.toggleOverviewChartClicked());
    expect(read(MainSelectors.getIsLoadingSpendingOverview)).toBe(true);
    request('graph/monthly').flush(months(-10, -20));
    request('categories').flush(categories(-10));
    // The customer comes back: the known data stays until it is loaded again, and also if that fails.
    store.dispatch(Main.initialize());
    expect(read(MainSelectors.getIsOnMonthlyOverview)).toBe(true);
    expect(read(MainSelectors.getIsLoadingSpendingOverview)).toBe(false);
    request('graph/monthly').flush(months(-11, -20));
    request('categories').flush({}, failure);
    expect(read(MainSelectors.getMaximumSpendingCategory)).toBe(-10);
    expect(read(MainSelectors.getMonthlyChartData).data?.at(-1)?.total).toBe(-11);

    store.dispatch(SpendingCardActions.cardClicked({ isMonthlyChart: false }));
    store.dispatch(Main.initialize());
    expect(read(MainSelectors.getIsOnMonthlyOverview)).toBe(false);
  });

  it('open with the current month in Denmark, like the card, in every time zone', async () => {
    vi.setSystemTime('2026-12-31T23:30Z');
    await open('?monthly-overview=true&year=2027');
    store.dispatch(Main.initialize());
    vi.useRealTimers();
    expect(read(MainSelectors.getSelectedMonth)).toEqual({ year: 2027, monthIndex: 0 });
  });

  it('ignore a late answer for another period', async () => {
    await openYear();
    store.dispatch(Main.yearlyChartClicked({ year: 2025 }));
    const late = request('categories');
    store.dispatch(Main.yearlyChartClicked({ year: 2024 }));
    expect(late.cancelled).toBe(true);
    request('categories', { periodfrom: '2024-01-01' }).flush(categories(-24));
    expect(read(MainSelectors.getMaximumSpendingCategory)).toBe(-24);
    store.dispatch(Main.yearlyChartClicked({ year: 2026 }));
    expect(read(MainSelectors.getMaximumSpendingCategory)).toBe(-600);
  });

  it('can be loaded again after a failure', async () => {
    await open('');
    store.dispatch(Main.initialize());
    request('graph/monthly').flush({}, failure);
    request('categories').flush({}, failure);
    expect(read(MainSelectors.getChartError)).toBeTruthy();
    expect(read(MainSelectors.getSpendingCategoriesError)).toBeTruthy();
    expect(read(MainSelectors.getMonthlyChartData)).toEqual({});
    store.dispatch(Main.loadChartData());
    store.dispatch(Main.loadSpendingCategoriesRequest());
    request('graph/monthly').flush(months(-1));
    request('categories').flush(categories(-1));
    expect(read(MainSelectors.getChartError)).toBeNull();
    expect(read(MainSelectors.getSpendingCategoriesError)).toBeNull();
  });

  it('are removed when other accounts are selected, even if an older answer is on its way', async () => {
    await openYear();
    store.dispatch(Main.yearlyChartClicked({ year: 2025 }));
    const late = request('categories');
    store.dispatch(
      SpendingAccountsActions.saveSelectedAccountsResponse({ numberOfSelectedAccounts: 1, allAccountsSelected: false }),
    );
    expect(late.cancelled).toBe(true);
    expect(read(MainSelectors.getYearMonthMainCategoriesMap)).toEqual({});
    expect(read(MainSelectors.getHasLoadedCurrentChart)).toBe(false);
  });
});

describe('a main category', () => {
  async function openHome() {
    store.dispatch(
      Main.viewOpened({ view: { isOnMonthlyOverview: true, selectedMonth: january, selectedYear: 2026 } }),
    );
    store.dispatch(Main.monthlyChartClicked({ selectedMonth: january }));
    request('categories').flush(categories(-10));
    store.dispatch(Main.categoryClicked({ categoryId: '2' }));
    expect(actions.at(-1)).toEqual(Go.withUrl('/tmq/spending/overview/category/2'));
    await open('/category/2');
    store.dispatch(Sub.initialize({ mainCategoryId: '2' }));
    // The same month a year before has another total.
    const { monthOverview } = months(-10, ...Array.from({ length: 12 }, () => -99));
    request('graph/monthly', { categoryid: '2' }).flush({ average: 0, monthOverview: monthOverview.toReversed() });
  }

  it('opens with the period that the customer looks at, and passes its own on to the transactions', async () => {
    await openHome();
    expect(read(SubSelectors.getHasLoadedCategories)).toBe(true);
    request('categories', { periodto: '2026-01-31' }).flush(categories(-10));
    expect(read(SubSelectors.getCurrentTotalAmount)).toBe(-10);
    expect(read(SubSelectors.getSelectedCategory)?.name).toBe('Home');
    expect(read(SubSelectors.getSpendingSubCategories)).toMatchObject([{ categoryName: 'Rent' }]);

    store.dispatch(Sub.toggleOverviewChartClicked());
    request('graph/yearly', { categoryid: '2' }).flush(years(-120));
    request('categories', { periodto: '2026-12-31' }).flush(categories(-120));
    expect(read(SubSelectors.getSpendingSubCategories)?.[0].amount.amount).toBe(-120);
    store.dispatch(Sub.categoryClicked({ categoryId: '201' }));
    expect(actions.at(-1)).toEqual(Go.withUrl('/tmq/spending/overview/transactions/201'));
    expect(read(PageSelectors.selectFromTo)).toEqual({ periodFrom: '2026-01-01', periodTo: '2026-12-31' });
    await open('/transactions/201');
    expect(read(SubSelectors.getSelectedCategory)?.name).toBe('Home');

    store.dispatch(Sub.pageDestroyed());
    expect(read(SubSelectors.selectFromTo)).toEqual({ periodFrom: '2026-01-01', periodTo: '2026-01-31' });
    expect(read(SubSelectors.getYearlyChartData)).toBeUndefined();
  });

  it('shows no chart of the previous category', async () => {
    await openHome();
    store.dispatch(Sub.initialize({ mainCategoryId: '3' }));
    expect(read(SubSelectors.getIsLoadingChartData)).toBe(true);
    expect(read(SubSelectors.getMonthlyChartData)).toEqual({});
    const late = request('graph/monthly', { categoryid: '3' });
    store.dispatch(Sub.pageDestroyed());
    expect(late.cancelled).toBe(true);
  });
});

describe('the transactions of a sub category', () => {
  const entry = (id: string, categoryId = '201'): TransactionEntity => ({
    id,
    postingId: id,
    publicId: 'A/1',
    text: id,
    date: { epoch: Date.UTC(2026, 0, 20, 12), utc: '' },
    amount: kroner(-100),
    category: { id: categoryId, isSplit: false, isSplitChild: false, isUncertain: false },
  });
  const answer = (page: number, ids: readonly string[], hasMoreTransactions = false) =>
    request('transactions', { page: `${page}`, categoryid: '201' }).flush({
      // A transaction that can't be read is left out, but not the others.
      transactions: [{ ...entry('undated'), date: null }, ...ids.map((id) => entry(id))],
      hasMoreTransactions,
    });
  const listed = () => read(PageSelectors.getTransactions).map(({ id }) => id);
  const ends: boolean[] = [];
  const event = { complete: (noMore: boolean) => void ends.push(noMore) };

  beforeEach(() => {
    ends.length = 0;
    store.dispatch(setTransactionContext({ context: TransactionContext.SpendingOverview }));
    store.dispatch(Page.initialize({ subCategoryId: '201' }));
    request('graph/monthly', { categoryid: '201' }).flush(months(-300));
    answer(0, ['1', '2'], true);
  });

  it('are loaded page by page, separately for each period', () => {
    store.dispatch(Page.loadOnDemandTransactionsRequest({ event }));
    request('transactions').flush({}, failure);
    store.dispatch(Page.loadOnDemandTransactionsRequest({ event }));
    answer(1, ['2', '3']);
    expect(listed()).toEqual(['1', '2', '3']);
    store.dispatch(Page.loadOnDemandTransactionsRequest({ event }));
    expect(ends).toEqual([false, true, true]);

    store.dispatch(Page.monthlyChartClicked({ selectedMonth: { year: 2025, monthIndex: 1 } }));
    expect(read(PageSelectors.getIsLoadingTransactions)).toBe(true);
    request('transactions', { periodfrom: '2025-02-01', periodto: '2025-02-28' }).flush({}, failure);
    expect(read(PageSelectors.getTransactionsError)).toBeTruthy();
    store.dispatch(Page.loadTransactionsRequest());
    answer(0, ['february'], true);
    expect(listed()).toEqual(['february']);
    store.dispatch(Page.loadOnDemandTransactionsRequest({ event }));
    store.dispatch(Page.toggleOverviewChartClicked());
    expect(ends.at(-1)).toBe(false);
  });

  it('follow a change of category, and the list stays meanwhile', () => {
    store.dispatch(Page.loadOnDemandTransactionsRequest({ event }));
    answer(1, ['3', '4'], true);
    const change = { categoryId: '301', transactionIds: ['2'] };
    store.dispatch(Category.updateMultipleTransactionCategoriesResponse(change));
    store.dispatch(Category.categoriesChanged(change));
    expect(actions).toContainEqual(SpendingOverviewActions.categoriesChanged({ ...change, isConfirm: false }));
    expect(listed()).toEqual(['1', '3', '4']);
    // The page asks for its data again after the change.
    store.dispatch(Page.initialize({ subCategoryId: '201' }));
    expect(read(PageSelectors.getIsLoadingTransactions)).toBe(false);
    expect(read(PageSelectors.getIsLoadingChartData)).toBe(false);
    request('graph/monthly').flush(months(-200));
    answer(0, ['1', '3'], true);
    // The first page is now shorter, so the next page brings the transactions that were moved.
    answer(1, ['4', '5'], true);
    expect(listed()).toEqual(['1', '3', '4', '5']);
    expect(read(PageSelectors.getTransactionPage)).toBe(2);
  });

  it('open their details, and stay when the customer comes back, even if they cannot be loaded again', () => {
    store.dispatch(Page.transactionClicked({ transactionId: '1' }));
    const backUrl = TestBed.inject(Router).url;
    expect(actions.at(-1)).toEqual(Go.withUrl('/tmq/micro/transactions/A%2F1/details/1', { queryParams: { backUrl } }));
    store.dispatch(Page.initialize({ subCategoryId: '201' }));
    request('transactions').flush({}, failure);
    expect(listed()).toEqual(['1', '2']);
    expect(read(PageSelectors.getTransactionsError)).toBeTruthy();
  });
});
