/*
 * Tests the three stores against a fake gateway, whose `answers` are keyed by method and path. A
 * request without an answer fails with status 404, and `hold` keeps a request open until the test
 * releases it. Tests use this to put answers in a chosen order, call `settled` to let pending work
 * finish, and then compare the state, the requests sent and the messages shown.
 */
import { TestBed } from '@angular/core/testing';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays } from '@tx-q7700/kit/testing';
import { beforeEach, expect, it } from 'vitest';
import { type Budget, type BudgetCategory, CalculationBasis } from '../../contract';
import { provideBudgetTesting } from '../../testing';
import { BudgetSettingsStore } from './budget-settings.store';
import { BudgetStore } from './budget.store';
import { CategoryStore } from './category.store';

/**
 * Has only the fields that these tests need; the casts hide the missing ones from the type check.
 */
const category = (id: number, calculationBasis = CalculationBasis.AVERAGE_YEAR) =>
  ({
    id,
    isIncluded: true,
    calculationBasis,
    budgetItems: [],
    spendItems: [],
  }) as Partial<BudgetCategory> as BudgetCategory;
const budget = (id: number) =>
  ({
    id,
    name: `Budget ${id}`,
    startDate: { epochMilli: 1 },
    categories: [category(411), category(412)],
    excludedCategories: [],
  }) as Partial<Budget> as Budget;
const URL = 'cvx/micro/budget';

let gateway: FakeGateway;

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideBudgetTesting()] });
  gateway = TestBed.inject(FakeGateway);
  // Budgets 7 and 8 can be loaded in each test. Any other budget gives 404 unless the test adds
  // it.
  gateway.answers = { [`GET ${URL}/7`]: budget(7), [`GET ${URL}/8`]: budget(8) };
});

/**
 * A timer runs after the promise callbacks that are already queued, so chained answers have
 * arrived by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));
const sent = () => gateway.requests.map(({ request }) => request);

async function openBudget(id = 7): Promise<BudgetStore> {
  const store = TestBed.inject(BudgetStore);
  store.fetchBudget(id);
  await settled();
  return store;
}

it('requests the budget again if there is no answer to the first request', async () => {
  const store = TestBed.inject(BudgetStore);
  // Holds just the first request and never releases it. The second call must cancel it, or the
  // queue would wait forever.
  gateway.hold(`GET ${URL}/7`);
  store.fetchBudget(7);
  store.fetchBudget(7);
  expect(store.state().isLoading).toBe(true);
  await settled();
  expect(store.state()).toEqual({ budget: budget(7), isLoading: false, error: null });
  expect(gateway.requests[0].headers).toMatchObject({ Accept: ['application/vnd.corvelle-v2+json'] });
});

it('keeps the budget that was opened last, even if an earlier one arrives late', async () => {
  const store = TestBed.inject(BudgetStore);
  const release = gateway.hold(`GET ${URL}/7`);
  store.fetchBudget(7);
  store.fetchBudget(8);
  await settled();
  // The request for budget 7 was cancelled when budget 8 was requested, so its late answer must
  // change nothing.
  await release(budget(7));
  expect(store.state()).toMatchObject({ budget: { id: 8 }, isLoading: false });
});

it("if a budget can't be loaded, removes another budget but keeps the same one", async () => {
  const store = await openBudget();
  // Budget 9 has no answer. Its id differs from that of the open budget 7, so the store clears the
  // budget instead of showing the wrong one.
  store.fetchBudget(9);
  await settled();
  expect(store.state()).toMatchObject({ budget: undefined, isLoading: false, error: { status: 404 } });
  store.fetchBudget(7);
  await settled();
  expect(store.state()).toMatchObject({ budget: { id: 7 }, error: null });
  // Now budget 7 fails as well. It is already open, so it stays in the state next to the error.
  gateway.answers = {};
  store.fetchBudget(7);
  await settled();
  expect(store.state()).toMatchObject({ budget: { id: 7 }, error: { status: 404 } });
});

it('changes the rule of one category, and sends amounts only with a manual rule', async () => {
  const store = await openBudget();
  const address = `POST ${URL}/7/category/412/rules`;
  const manualData = [{ month: 1, year: 2027, budgetValue: { amount: -200, currencyCode: 'DKK' } }];
  // Both calls below pass `manualData`, so the store itself has to drop it for the rule that isn't
  // manual.
  const change = { budgetId: 7, categoryId: 412, manualData };

  gateway.answers[address] = category(412, CalculationBasis.MANUAL);
  store.updateBudgetCategoryRule({ ...change, calculationBasis: CalculationBasis.MANUAL });
  await settled();
  expect(gateway.requests.at(-1)?.body).toEqual({ calculationBasis: 'MANUAL', manualData });
  // Only category 412 is replaced by the answer, and the order of the categories stays the same.
  expect(store.state().budget?.categories).toEqual([category(411), category(412, CalculationBasis.MANUAL)]);

  store.updateBudgetCategoryRule({ ...change, calculationBasis: CalculationBasis.PREVIOUS_MONTH });
  await settled();
  expect(gateway.requests.at(-1)?.body).toEqual({ calculationBasis: 'PREVIOUS_MONTH' });
});

it('ignores the answer to a change if another budget has been opened since', async () => {
  const store = await openBudget();
  const release = gateway.hold(`PATCH ${URL}/7`);
  store.updateBudget({ budgetId: 7, categoryIds: [412] });
  // A change isn't cancelled by the next request, unlike a load. Budget 8 therefore waits in the
  // queue until the PATCH is released, and is loaded last.
  store.fetchBudget(8);
  await settled();
  await release(budget(7));
  await settled();
  expect(store.state()).toMatchObject({ budget: { id: 8 }, isLoading: false, isSaving: false });
});

it("sends changes one after the other, and older answers don't replace newer ones", async () => {
  const store = await openBudget();
  const change = (categoryId: number, calculationBasis: CalculationBasis) =>
    store.updateBudgetCategoryRule({ budgetId: 7, categoryId, calculationBasis });
  // The load is held first, so that the change of category 411 cancels it. Its answer is released
  // at the end, when it would undo both changes if the store still listened.
  const old = gateway.hold(`GET ${URL}/7`);
  store.fetchBudget(7);
  const first = gateway.hold(`POST ${URL}/7/category/411/rules`);
  change(411, CalculationBasis.PREVIOUS_MONTH);
  gateway.answers[`POST ${URL}/7/category/412/rules`] = category(412, CalculationBasis.PREVIOUS_YEAR);
  change(412, CalculationBasis.PREVIOUS_YEAR);
  await settled();
  // The change of category 412 is queued but not sent while the one of category 411 has no answer.
  expect(sent().at(-1)).toBe(`POST ${URL}/7/category/411/rules`);
  await first(category(411, CalculationBasis.PREVIOUS_MONTH));
  await settled();
  await old(budget(7));
  expect(store.state().budget?.categories).toEqual([
    category(411, CalculationBasis.PREVIOUS_MONTH),
    category(412, CalculationBasis.PREVIOUS_YEAR),
  ]);
});

// Status 400 means that the change was refused. After status 500 its outcome is unknown, so the
// customer gets another text.
it.each([
  [400, 'micro.budget.change-refused.changed'],
  [500, 'micro.budget.change-unknown.changed'],
])('after a change that ends with status %d, informs the customer and loads the budget again', async (status, text) => {
  const store = await openBudget();
  gateway.answers[`PATCH ${URL}/7`] = new Response(null, { status });
  // The new name proves that the state comes from the second load and not from the first.
  gateway.answers[`GET ${URL}/7`] = { ...budget(7), name: 'Today' };
  store.updateBudget({ budgetId: 7, categoryIds: [412] });
  await settled();
  expect(TestBed.inject(FakeOverlays).toasts).toMatchObject([{ message: text }]);
  expect(store.state()).toMatchObject({ budget: { name: 'Today' }, isSaving: false });
});

it('emits the id of a new budget before the loading ends, and reports a failure', async () => {
  const store = TestBed.inject(BudgetStore);
  const events: unknown[] = [];
  // Both subscriptions write to one list, which shows their order. Pages can thus react to the id
  // while `isLoading` is still true.
  store.budgetCreated.subscribe((id) => events.push(id));
  store.isLoading$.subscribe((isLoading) => events.push(isLoading));
  const newBudget = { budgetName: 'Ferie', budgetAccounts: [{ name: 'Lønkonto', publicId: 'a' }] };
  gateway.answers[`POST ${URL}`] = { id: 12 };
  store.createBudget(newBudget);
  await settled();
  // There is no event before the creation, because `isLoading` is undefined at first and is
  // skipped.
  expect(events).toEqual([true, 12, false]);
  expect(gateway.requests[0].body).toEqual({ ...newBudget });

  gateway.answers[`POST ${URL}`] = new Response(null, { status: 500 });
  store.createBudget(newBudget);
  await settled();
  expect(store.state()).toMatchObject({ isLoading: false, isCreating: false });
  // The list has one message, so the successful creation before it showed none.
  expect(TestBed.inject(FakeOverlays).toasts).toMatchObject([{ message: 'micro.budget.change-unknown.created' }]);
});

it('adds icons to categories and groups, and loads them again after a failure', async () => {
  const store = TestBed.inject(CategoryStore);
  const read: unknown[] = [];
  store.categoryModels.categoryGroups$.subscribe((groups) => read.push(groups[405], groups[407], groups.length));
  store.categoryModels.categories$.subscribe((categories) => read.push(categories[416], categories[462]));
  // There is no answer for the categories yet, so this load fails and the models emit nothing.
  store.fetchCategories();
  await settled();
  expect(read).toEqual([]);
  expect(store.state()).toMatchObject({ isLoading: false, error: { status: 404 } });

  const entry = (id: number) => ({ id, name: 'Et navn', categoryType: 'Expenses' });
  // The groups are not sorted by id, and one has null for its categories, which must be read as an
  // empty list.
  gateway.answers[`GET ${URL}/categories`] = [
    { id: 407, name: 'Bolig', categories: [entry(416), entry(462)] },
    { id: 405, name: 'Indtægter', categories: null },
  ];
  store.fetchCategories();
  await settled();
  // The first three values come from the groups and the last two from the categories. 408 is the
  // highest group id plus one, as the ids are array indexes. Category 416 has no icon, which is
  // allowed.
  expect(read).toEqual([
    { id: 405, name: 'Indtægter', icon: 'banknotes', categories: [] },
    {
      id: 407,
      name: 'Bolig',
      icon: 'home',
      categories: [
        { ...entry(416), icon: undefined },
        { ...entry(462), icon: 'heartrhythm' },
      ],
    },
    408,
    { ...entry(416), icon: undefined, parentId: 407 },
    { ...entry(462), icon: 'heartrhythm', parentId: 407 },
  ]);
});

it("doesn't open the introduction unless the bank says that the customer has not seen it", async () => {
  // Must be set before the store is injected, because its constructor already requests the
  // settings.
  gateway.answers[`GET ${URL}/settings`] = { isOnboarded: null };
  const store = TestBed.inject(BudgetSettingsStore);
  const seen: unknown[] = [];
  store.settings$.subscribe(({ isOnboarded }) => seen.push(isOnboarded));
  await settled();
  expect(seen).toEqual([true]);
  // The request itself succeeded with status 200, but null is not a valid `isOnboarded`. The store
  // keeps its initial true and reports an error.
  expect(store.state()).toMatchObject({ isLoading: false, error: { status: 200 } });

  gateway.answers[`PATCH ${URL}/settings`] = { isOnboarded: true };
  store.tourOnboardingGuideFinished();
  await settled();
  expect(gateway.requests.at(-1)).toMatchObject({ request: `PATCH ${URL}/settings`, body: { isOnboarded: true } });
});
