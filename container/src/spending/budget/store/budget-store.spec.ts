/*
 * Tests the budget store together with its effects, against a faked bank and faked overlays. A
 * test dispatches actions as the pages would, answers the requests that follow through `gateway`,
 * and reads the result through the public selectors. Before each test the store is built anew and
 * filled with the categories, because the selectors need them to group a budget. No test checks
 * for leftover requests at its end, so some may stay unanswered.
 */
import { registerLocaleData } from '@angular/common';
import { HttpTestingController, type TestRequest } from '@angular/common/http/testing';
import danish from '@angular/common/locales/da';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideRouterStore, routerReducer } from '@ngrx/router-store';
import { type Action, provideStore, ScannedActionsSubject, Store } from '@ngrx/store';
import { FeatureTogglingService } from '@tx-q7700/corvelle-sdk';
import { FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import {
  CategorizationConsentActions as Consent,
  setTransactionContext,
  TransactionCategoryActions as Category,
  TransactionContext,
} from '../../../accounts/contract';
import { CustomRouterStateSerializer, GeneralErrorHandlerService } from '../../../core';
import { Go } from '../../../core/contract';
import { provideGatewayTesting } from '../../../core/testing';
import {
  type Budget,
  BUDGET_PLAN_CALCULATION_BASIS_MODAL_TOKEN,
  BUDGET_PLAN_MANUAL_AMOUNT_MODAL_TOKEN,
  BudgetAccountPickerConfig,
  BudgetActions,
  BudgetCalculationBasis as Basis,
  BudgetCategoriesActions,
  BudgetCategoriesSelectors,
  type BudgetCategory,
  BudgetOverviewActions,
  BudgetOverviewSelectors,
  BudgetPlanActions as Plan,
  BudgetPlanSelectors,
  BudgetRuleFrequency,
  BudgetSelectors,
  BudgetTransactionsActions as Page,
  BudgetTransactionsSelectors as PageSelectors,
} from '../contract';
import { BudgetOverviewEffects } from '../overview/budget-overview.effects';
import { BudgetPlanEffects } from '../plan/budget-plan.effects';
import { provideBudgetData } from './provide-budget-data';

// Angular has only the data for American English built in. Formatting for 'da', the language of
// the settings and of the graph selectors below, needs this first.
registerLocaleData(danish);

/**
 * Content for the three overlays that the effects open. The tests close them through
 * `FakeOverlays`, so the template can be empty.
 */
@Component({ template: '' })
class Modal {}

/**
 * The actions since the start of the test, in the order in which the store handled them.
 */
let actions: Action[];
let gateway: HttpTestingController;
/**
 * Read when the feature is asked for, not when the providers are set up, so a test can switch it
 * halfway.
 */
let isLegacy: boolean;
let store: Store;
/**
 * Lives longer than a single test, so its calls are cleared before each one; otherwise
 * `toHaveBeenCalledOnce` would count those of earlier tests.
 */
const showGeneralToast = vi.fn();
const component = { component: Modal };

beforeEach(() => {
  isLegacy = false;
  showGeneralToast.mockClear();
  TestBed.configureTestingModule({
    providers: [
      provideGatewayTesting(),
      provideKitTesting(),
      provideTranslateService(),
      provideRouter([
        { path: 'tmq/budget/:budgetId', children: [{ path: ':mainCategoryId', children: [] }] },
        { path: '**', children: [] },
      ]),
      provideStore({ router: routerReducer, settings: () => ({ language: 'da' }) }),
      provideRouterStore({ serializer: CustomRouterStateSerializer }),
      provideEffects(),
      { provide: GeneralErrorHandlerService, useValue: { showFailedChange: vi.fn(), showGeneralToast } },
      { provide: FeatureTogglingService, useValue: { isFeatureEnabled: () => of(isLegacy) } },
      { provide: BudgetAccountPickerConfig, useValue: component },
      { provide: BUDGET_PLAN_CALCULATION_BASIS_MODAL_TOKEN, useValue: component },
      { provide: BUDGET_PLAN_MANUAL_AMOUNT_MODAL_TOKEN, useValue: component },
      provideBudgetData(),
      provideEffects(BudgetOverviewEffects, BudgetPlanEffects),
    ],
  });
  gateway = TestBed.inject(HttpTestingController);
  store = TestBed.inject(Store);
  actions = [];
  // This subject emits an action after the reducers have run and doesn't repeat earlier ones, so
  // the subscription must come before the first dispatch of interest.
  TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  // Builds a main category with its sub-categories. `main('2', 'Home', 'Expenses', '201')` gives a
  // child named "Home 201" whose `parentId` is the number 2, while the ids themselves are strings.
  const main = (id: string, name: string, categoryType: string, ...subs: string[]) => ({
    id,
    name,
    categoryType,
    subCategories: subs.map((sub) => ({ id: sub, name: `${name} ${sub}`, parentId: Number(id), categoryType })),
  });
  // Category 9 is known here but has no place in `household`, so the overview tested below must
  // leave it out.
  store.dispatch(
    Category.getTransactionCategoriesResponse({
      mainCategories: [
        main('1', 'Income', 'Income', '101'),
        main('2', 'Home', 'Expenses', '201', '202'),
        main('7', 'Health', 'Expenses', '701', '702'),
        main('8', 'Travel', 'Expenses', '801'),
        main('9', 'Other', 'Expenses', '901'),
      ] as never,
    }),
  );
});

/**
 * Used where loading fails; what was loaded before is expected to stay.
 */
const failure = { status: 500, statusText: 'Server error' };
/**
 * Used where the bank turns down a change, which must then be undone.
 */
const refusal = { status: 422, statusText: 'Unprocessable' };
/** Waits for the end of a change, which comes a moment after the bank's answer. */
const settled = () => new Promise((done) => setTimeout(done));
/**
 * Gives the value at this moment, so a test must call it again after each change.
 */
const read = <T>(selector: (state: object) => T): T => store.selectSignal(selector)();
/**
 * `match` takes what it finds out of the gateway's list, so a second call doesn't see the same
 * request again. The path is compared with its leading "transactions/", which keeps "budgets/12"
 * from matching "legacy-budgets/12". Query parameters aren't part of `url`.
 */
const pending = (path: string): TestRequest[] =>
  gateway.match(({ url }) => url.endsWith(`transactions/${path}`)).filter(({ cancelled }) => !cancelled);
/**
 * Demands exactly one waiting request, so it also fails if something was sent twice or not at all.
 */
function request(path: string): TestRequest {
  const found = pending(path);
  expect(found).toHaveLength(1);
  return found[0];
}

/** The budget begins in May 2026. */
const months = (first: number, budget: readonly number[], spent: readonly number[]) =>
  Array.from({ length: 12 }, (_, index) => {
    // Month numbers outside 0 to 11 roll over into other years: 4 + 8 = 12 is January 2027, and -8
    // is May 2025. The lists of amounts start again when they are shorter than twelve months, so
    // one amount fills the whole year.
    const date = new Date(2026, first + index, 1);
    return {
      month: date.getMonth() + 1,
      year: date.getFullYear(),
      budgetValue: { amount: budget[index % budget.length], currencyCode: 'DKK' },
      spendValue: { amount: spent[index % spent.length] },
    };
  });
/**
 * The same amount stands in each month, as budget and as spending, so a year's sum is twelve times
 * `amount`. Fields in `own` come last and override the defaults.
 */
const category = (id: number, amount: number, own: Partial<BudgetCategory> = {}): BudgetCategory => ({
  id,
  isIncluded: true,
  isActive: false,
  calculationBasis: Basis.PREVIOUS_YEAR,
  budgetItems: months(4, [amount], [amount]),
  spendItems: months(-8, [0], [amount]),
  ...own,
});
/**
 * The start is midnight in local time, like the dates in `months`, so that both agree on the month
 * in any time zone.
 */
const budget = (id: number, ...categories: BudgetCategory[]): Budget => ({
  id,
  startDate: { epochMilli: new Date(2026, 4, 1).getTime() },
  publicIds: ['a', 'b'],
  categories,
});
/**
 * Included amounts add up to 1000.1 - 600.05 - 0.1 = 399.95 a month. 701 is included but has
 * nothing planned, while 702 and 801 have amounts but are excluded, so each kind of line in the
 * overview has an example.
 */
const household = budget(
  12,
  category(101, 1000.1),
  category(201, -600.05),
  category(202, -0.1),
  category(701, 0),
  category(702, -50, { isIncluded: false }),
  category(801, -3, { isIncluded: false }),
);
/**
 * Loads a budget and answers at once. The address follows `isLegacy` as it is at this moment.
 */
function open(opened: Budget = household): void {
  store.dispatch(BudgetActions.initialize({ budgetId: opened.id }));
  request(`${isLegacy ? 'legacy-' : ''}budgets/${opened.id}`).flush(opened);
}

describe('a budget', () => {
  it('is replaced by another one', () => {
    const load = (budgetId: number) => store.dispatch(BudgetActions.initialize({ budgetId }));
    load(12);
    const first = request('budgets/12');
    load(13);
    // The second `initialize` must cancel the first request; otherwise a late answer for 12 could
    // replace 13.
    expect(first.cancelled).toBe(true);
    // The old budget is gone before the new one arrives, so a page can't show it under the wrong
    // address.
    expect(read(BudgetSelectors.selectActiveBudget)).toBeUndefined();
    request('budgets/13').flush(budget(13));
    expect(read(BudgetSelectors.selectActiveBudget)?.id).toBe(13);
    expect(read(BudgetSelectors.selectIsLoadingBudget)).toBe(false);
  });

  it('reports an error, and stays if it was known', () => {
    open();
    store.dispatch(BudgetActions.initialize({ budgetId: 12 }));
    request('budgets/12').flush({}, failure);
    expect(showGeneralToast).toHaveBeenCalledOnce();
    expect(read(BudgetSelectors.selectIsLoadingBudget)).toBe(false);
    // A failed reload keeps the known budget and marks it as outdated. The next successful load
    // takes the mark away.
    expect(read(BudgetSelectors.selectActiveBudget)).toEqual(household);
    expect(read(BudgetSelectors.selectIsOutdated)).toBe(true);
    open();
    expect(read(BudgetSelectors.selectIsOutdated)).toBe(false);
  });

  it('opens the transactions of a category', async () => {
    open();
    store.dispatch(BudgetActions.navigateToTransactions({ categoryItem: { id: 702 } }));
    // The action names only sub-category 702; the main category 7 in the address has to be found
    // among the categories. Navigation is asynchronous, hence the waiting.
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/tmq/budget/12/7/702/transactions'));
  });

  it('shows the total again after the customer has left the monthly chart', () => {
    // Switches to the monthly chart, leaves the budget pages with the given context, and tells
    // whether the monthly chart is still chosen.
    const leave = (context?: TransactionContext) => {
      store.dispatch(BudgetActions.toggleOverViewChanged({ isOnMonthlyOverviewChart: true }));
      store.dispatch(setTransactionContext({ context }));
      store.dispatch(BudgetActions.leftBudgetMainArea());
      return read(BudgetSelectors.selectIsOnMonthlyOverViewChart);
    };
    // The choice survives if the transaction context is still the budget, and is reset when there
    // is none.
    expect(leave(TransactionContext.Budget)).toBe(true);
    expect(leave()).toBe(false);
  });

  it('has the same sums on all its pages', async () => {
    open();
    // A function, so that each call reads the sums for the view and the month chosen by then.
    const overview = () => read(BudgetSelectors.selectParentCategoryOverview)!;
    // Sums of a year: 12 × 1000.1 = 12001.2 in, 12 × (-600.05 - 0.1) = -7201.8 out, which leaves
    // 4799.4. Excluded categories have their own amounts, 12 × -50 = -600, but don't count in the
    // totals. Health and Travel count as inactive with 0, since nothing in them is both included
    // and planned.
    expect(overview()).toMatchObject({
      totalAmount: { amount: 4799.4 },
      totalIncome: { amount: 12001.2 },
      totalExpense: { amount: -7201.8 },
      parentIncomeCategories: [{ id: 1, amount: { amount: 12001.2 }, activeCategories: 1 }],
      parentExpensesCategories: [{ id: 2, amount: { amount: -7201.8 }, activeCategories: 2 }],
      parentInactiveCategories: [7, 8].map((id) => ({ id, amount: { amount: 0 }, activeCategories: 0 })),
      excludedCategories: [
        { id: 702, amount: { amount: -600 }, isExcluded: true },
        { id: 801, amount: { amount: -36 }, isExcluded: true },
      ],
    });
    store.dispatch(BudgetActions.toggleOverViewChanged({ isOnMonthlyOverviewChart: true }));
    // Without a choice the monthly view begins with the budget's first month.
    expect(read(BudgetSelectors.selectSelectedBudgetMonth)).toEqual({ amount: 399.95, date: new Date(2026, 4, 1) });
    // Only the month's number is given; the year follows from the budget, which runs from May 2026
    // to April 2027, so 1 means January 2027.
    store.dispatch(BudgetActions.monthSelected({ month: 1 }));
    expect(read(BudgetSelectors.selectSelectedBudgetMonth).date).toEqual(new Date(2027, 0, 1));
    // The same expenses for one month: -600.05 - 0.1.
    expect(overview().parentExpensesCategories[0].amount.amount).toBe(-600.15);

    // The category page takes its main category from the address, so the test has to navigate
    // before it reads.
    await TestBed.inject(Router).navigateByUrl('/tmq/budget/12/2');
    const home = () => read(BudgetCategoriesSelectors.selectCategoryOverviewVM)!;
    expect(home()).toMatchObject({ name: 'Home', totalAmount: { amount: -7201.8 } });
    expect(home().activeCategories.map(({ id, amount }) => [id, amount.amount])).toEqual([
      [201, -7200.6],
      [202, -1.2],
    ]);
    const chart = read(BudgetCategoriesSelectors.selectBudgetGraph('da'))!;
    // Compared with a tolerance, because adding and dividing decimal fractions leaves tiny
    // rounding errors.
    expect(chart.average.amount).toBeCloseTo(-600.15, 5);
    // The chart keeps the order of the budget, not that of the calendar.
    expect(chart.budgetMonths.map(({ month }) => month)).toEqual([5, 6, 7, 8, 9, 10, 11, 12, 1, 2, 3, 4]);
    store.dispatch(BudgetCategoriesActions.monthSelected({ month: 5 }));
    expect(read(BudgetCategoriesSelectors.selectSelectedBudgetMonth).amount).toBe(-600.15);
    expect(home().activeCategories[0].amount.amount).toBe(-600.05);
    // Choosing the chosen month again takes the choice back.
    store.dispatch(BudgetCategoriesActions.monthSelected({ month: 5 }));
    expect(read(BudgetCategoriesSelectors.selectSelectedBudgetMonth)).toEqual({});
  });
});

describe('the plan of a category', () => {
  // Category 201 has -600.05 in each month, so its plan adds up to -7200.6 until something
  // changes.
  const ids = { budgetId: 12, categoryId: 201 };
  const plan = () => read(BudgetPlanSelectors.selectBudgetPlanVM)!;
  const path = 'budgets/12/categories/201';
  // A yearly rule for May 2026 touches just the first of the budget's twelve months.
  const rule = (value: number) => ({ year: 2026, month: 5, frequency: BudgetRuleFrequency.ANNUALLY, value });
  // The plan's selector works on the chosen category, so this comes before `plan()` is read.
  const select = () => store.dispatch(BudgetCategoriesActions.selectCategory({ subCategoryId: 201 }));

  it('changes at once, and undoes only what the bank refuses', async () => {
    open();
    select();
    // Three changes in a row, none of them answered yet: two rules for the same month and one
    // exclusion.
    store.dispatch(Plan.addBudgetRules({ ...ids, rule: rule(-1) }));
    store.dispatch(Plan.addBudgetRules({ ...ids, rule: rule(-2) }));
    store.dispatch(Plan.categoryIncludedChanged({ ...ids, isIncluded: false }));
    expect(plan()).toMatchObject({ isIncluded: false, total: { amount: -6601.55, currencyCode: 'DKK' } });
    open(); // this answer doesn't have the changes yet
    expect(plan()).toMatchObject({ isIncluded: false, total: { amount: -6601.55 } });
    // Both rules go to the same address, and `request` accepts only one, so this also shows that
    // the second waits for the answer to the first.
    request(path).flush({}, refusal);
    await settled();
    // Taking back the first rule must not bring back the amount from before the second, which is
    // still to be saved.
    expect(plan().budgetItems[0].budgetValue.amount).toBe(-2);
    const second = request(path);
    // The rule travels in an array, though the action has just one.
    expect(second.request.body).toEqual([rule(-2)]);
    second.flush('');
    await settled();
    // The exclusion is sent after both rules are settled, to an address of its own and with its
    // value as a parameter.
    const exclusion = request(`${path}/included`);
    expect(exclusion.request.params.get('isincluded')).toBe('false');
    exclusion.flush({}, refusal);
    await settled();
    expect(plan()).toMatchObject({ isIncluded: true });
    // The rule that the bank accepted stays when the later exclusion is refused.
    expect(plan().budgetItems[0].budgetValue.amount).toBe(-2);
    // Changes must be made on copies: the budget that the bank sent is still as it was, and
    // undoing relies on nothing in it having moved.
    expect(household.categories[1].budgetItems[0].budgetValue.amount).toBe(-600.05);
  });

  it('saves the basis that the customer chooses, at the address that the budget came from', async () => {
    // The feature is on while the budget loads and off when the change is saved. The change must
    // still go to the legacy address, because that is where this budget came from.
    isLegacy = true;
    open();
    isLegacy = false;
    select();
    const overlays = TestBed.inject(FakeOverlays);
    // Opens the choice of the basis and closes it with `result`. The extra `Promise.resolve()`
    // lets code that awaits the result run on.
    const pick = async (result?: object) => {
      store.dispatch(Plan.showCalculationBasis({ ...ids, calculationBasis: Basis.PREVIOUS_YEAR }));
      await overlays.modals.at(-1)!.ref.close(result);
      await Promise.resolve();
    };
    // Closing without a result, or with one that hasn't changed, must save nothing. Only the third
    // round picks something new.
    await pick();
    await pick({ calculationBasics: Basis.PREVIOUS_YEAR, hasChanged: false });
    await pick({ calculationBasics: Basis.MANUAL, hasChanged: true });
    // A manual plan starts at 0 in all months, before the bank has answered.
    await vi.waitFor(() => expect(plan()).toMatchObject({ calculationBasis: Basis.MANUAL, total: { amount: 0 } }));
    const change = request(`legacy-${path}`);
    expect(change.request.body).toEqual({ calculationBasis: Basis.MANUAL });
    change.flush({}, refusal);
    await settled();
    // After the refusal the old basis is back together with its amounts, 12 × -600.05 = -7200.6.
    expect(plan()).toMatchObject({ calculationBasis: Basis.PREVIOUS_YEAR, total: { amount: -7200.6 } });

    // The index counts from the budget's first month: May plus 3 is August 2026. The sign is -1
    // because 201 belongs to the expenses.
    store.dispatch(Plan.budgetItemSelected({ selectedIndex: 3 }));
    expect(overlays.modals.at(-1)!.config.componentProps).toMatchObject({
      budgetPlanManualVM: { ...ids, categoryTypeSign: -1, month: 8, year: 2026, spendValue: { amount: -600.05 } },
    });
  });
});

describe('the transactions of a category', () => {
  // Belongs to category 201 unless told otherwise, so that a test can mix in a transaction that
  // doesn't fit.
  const transaction = (id: string, categoryId = '201') => ({
    id,
    amount: { amount: -1, currencyCode: 'DKK' },
    date: { epoch: Date.UTC(2026, 4, 2), utc: '' },
    category: { id: categoryId },
  });
  const listed = () => read(PageSelectors.getTransactions).map(({ id }) => id);
  const enter = (categoryId = '201') => store.dispatch(Page.navigatedToBudgetTransactions({ categoryId }));

  it('wait for the budget, cover the months of the chart, and are loaded page by page', () => {
    store.dispatch(BudgetActions.initialize({ budgetId: 12 }));
    enter();
    // The request needs the ids of the accounts, which only the budget has, so nothing is sent
    // before the budget is there. The page counts as loading all the same.
    expect(pending('booked')).toEqual([]);
    expect(read(PageSelectors.isLoadingTransactions)).toBe(true);
    request('budgets/12').flush(household);
    const first = request('booked');
    expect(first.request.body).toMatchObject({
      publicIds: ['a', 'b'],
      page: 0,
      categories: '201',
      periodFrom: '2025-06-01',
      periodTo: '2026-05-31',
    });
    first.flush({ transactions: [transaction('t1'), transaction('other', '202')], hasMoreTransactions: true });
    // The transaction of category 202 is dropped, although the bank sent it in the same answer.
    expect(listed()).toEqual(['t1']);

    // Collects what `complete` is called with: true when there is nothing more to load, false when
    // the customer may go on.
    const ends: boolean[] = [];
    const event = { complete: (noMore: boolean) => void ends.push(noMore) };
    store.dispatch(Page.loadOnDemandTransactionsRequest({ event }));
    request('booked').flush({}, failure);
    // A failed page also has to complete its event, or the list would wait for it forever.
    expect(ends).toEqual([false]);
    store.dispatch(Page.loadOnDemandTransactionsRequest({ event }));
    const next = request('booked');
    // The failed attempt didn't move the page number on, so the same page is asked for again.
    expect(next.request.body.page).toBe(1);
    next.flush({ transactions: [transaction('t2')], hasMoreTransactions: false });
    expect(ends).toEqual([false, true]);
    expect(listed()).toEqual(['t1', 't2']);

    // The customer comes back from the details: the list stays until it is loaded again.
    enter();
    expect(read(PageSelectors.isLoadingTransactions)).toBe(false);
    expect(listed()).toEqual(['t1', 't2']);
    // Two pages were shown before, so two are loaded again, one after the other. The new list
    // replaces the old: t2 is no longer in it.
    request('booked').flush({ transactions: [transaction('t0')], hasMoreTransactions: true });
    request('booked').flush({ transactions: [transaction('t1')], hasMoreTransactions: false });
    expect(listed()).toEqual(['t0', 't1']);

    enter('202');
    // Another category starts with an empty list, so the transactions of 201 aren't shown under
    // 202.
    expect(listed()).toEqual([]);
    // A year of 202 is 12 × -0.1 = -1.2, the same sum as on the category page.
    expect(read(PageSelectors.selectBudgetCategory)).toMatchObject({ id: 202, amount: { amount: -1.2 } });
    expect(read(PageSelectors.selectBudgetGraphData('da'))!.average.amount).toBeCloseTo(-0.1, 5);
    enter('999');
    // An id that the budget doesn't have gives an empty object instead of an error.
    expect(read(PageSelectors.selectBudgetCategory)).toEqual({});
  });

  it('can be loaded again after a failure', () => {
    open();
    enter();
    request('booked').flush({}, failure);
    expect(read(PageSelectors.getTransactionsError)).toBeTruthy();
    // Needs no category: the one from `enter` is still known.
    store.dispatch(Page.loadTransactionsRequest());
    request('booked').flush({ transactions: [transaction('t1')] });
    // Success clears the earlier error, and an answer without `hasMoreTransactions` is accepted
    // too.
    expect(read(PageSelectors.getTransactionsError)).toBeNull();
    expect(listed()).toEqual(['t1']);
  });
});

describe('the list of budgets', () => {
  it('is loaded after the customer has consented, and after a budget was created', async () => {
    store.dispatch(Consent.categorizationConsentResponse({ status: { isOptedIn: false } }));
    // Without consent there is nothing to list, so no request may go out.
    expect(pending('budgets/overview')).toEqual([]);
    store.dispatch(Consent.categorizationConsentResponse({ status: { isOptedIn: true } }));
    expect(read(BudgetOverviewSelectors.isBudgetOverviewLoading)).toBe(true);
    request('budgets/overview').flush([]);

    const overlays = TestBed.inject(FakeOverlays);
    // The picker shows accounts, so they are requested before it opens and answered before the
    // test closes it.
    store.dispatch(BudgetOverviewActions.loadBudgetAccountsRequest());
    store.dispatch(BudgetOverviewActions.openBudgetAccountPicker());
    request('budgets/accounts').flush([]);
    await overlays.modals[0].ref.close(['a']);
    // Closing the picker leads to the creation through promises, so the test waits until that
    // action is the last one.
    await vi.waitFor(() => expect(actions.at(-1)?.type).toBe(BudgetOverviewActions.createBudgetRequest.type));
    const creation = request('budgets');
    expect(creation.request.body).toEqual({ publicIds: ['a'] });
    creation.flush({ id: 14 });
    await settled();
    // The answer to the creation has only an id, while a line in the list needs names as well; the
    // list is therefore loaded again.
    request('budgets/overview').flush([{ id: 14, name: 'New', accountNames: 'A' }]);
    expect(read(BudgetOverviewSelectors.selectBudgets)).toHaveLength(1);
  });

  it('shows a budget that was created although the answer was lost, so that the customer doesn’t create it twice', async () => {
    store.dispatch(Consent.categorizationConsentResponse({ status: { isOptedIn: true } }));
    request('budgets/overview').flush([]);
    store.dispatch(BudgetOverviewActions.createBudgetRequest({ budget: { publicIds: ['a'] } }));
    // A broken connection, not an answer with an error status: it leaves open whether the bank
    // created the budget.
    request('budgets').error(new ProgressEvent('error'));
    await settled();
    // The list is loaded even after this error, and it settles the question.
    request('budgets/overview').flush([{ id: 14, name: 'New', accountNames: 'A' }]);
    expect(read(BudgetOverviewSelectors.selectBudgets)).toHaveLength(1);
  });

  // Each row has the page that the customer is on and the navigation expected by the end: back to
  // the start page from a budget's page, none from elsewhere.
  it.each([
    ['/tmq/budget/12/2', [Go.withUrl('/tmq/budget-overview', { replaceUrl: true })]],
    ['/tmq/micro/cards', []],
  ])(
    'opens after a budget was deleted only if the customer is still on the page of that budget: %s',
    async (page, ways) => {
      await TestBed.inject(Router).navigateByUrl(page);
      open();
      const overlays = TestBed.inject(FakeOverlays);
      // Goes the customer's way to a deletion: the options, "delete", then the question whether he
      // is sure.
      const remove = async (isSure: boolean) => {
        store.dispatch(BudgetOverviewActions.showBudgetOptions());
        overlays.actionSheets.at(-1)!.choose('delete');
        // Alerts of earlier rounds stay in the list, so the count makes sure that a new one is
        // answered.
        const count = overlays.alerts.length;
        await vi.waitFor(() => expect(overlays.alerts.length).toBe(count + 1));
        overlays.alerts.at(-1)!.answer(isSure);
        await new Promise((resolve) => setTimeout(resolve));
      };
      await remove(false);
      // Saying no must not send anything.
      expect(pending('budgets/12')).toEqual([]);
      await remove(true);
      request('budgets/12').flush({}, refusal);
      await settled();
      // A refused deletion leaves the budget in the store.
      expect(read(BudgetSelectors.selectActiveBudget)).toBeDefined();
      await remove(true);
      const deletion = request('budgets/12');
      expect(deletion.request.method).toBe('DELETE');
      deletion.flush('');
      await settled();
      expect(read(BudgetSelectors.selectActiveBudget)).toBeUndefined();
      // Looks at the actions of the whole test, so a navigation after the refusal or the "no"
      // would fail it as well.
      expect(actions.filter(({ type }) => type === Go.type)).toEqual(ways);
    },
  );
});
