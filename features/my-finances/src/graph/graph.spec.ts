/*
 * Tests the graph in three steps: the builder on its own, then the animation service with a store,
 * and finally the rendered `GraphOverviewComponent`. Small factories fill in the fields that a
 * test doesn't care about, and `showOverview` puts the items and messages into the store state
 * before the component is created. Translation keys appear untranslated in the expected texts.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { FakeOverlays } from '@tx-q7700/kit/testing';
import { expect, test } from 'vitest';
import { ToggleDetailsService } from '../cards';
import {
  initialWealthState,
  NEW_WEALTH_ITEM,
  VisibilityActions,
  type WealthCategory,
  type WealthItem,
  type WealthMessage,
} from '../contract';
import { provideMyFinancesTesting } from '../testing';
import { BarThickness, CategoryBarChartBuilder } from './category-bar-chart-builder';
import { ChartAnimationService } from './chart-animation.service';
import { GraphOverviewComponent } from './graph-overview.component';

/**
 * Debts are given as negative numbers, as the component expects them.
 */
const amounts = (category: WealthCategory, value: number, debt = 0) => ({
  category,
  value: kroner(value),
  debt: kroner(debt),
  hasError: false,
});
/**
 * Repeats the default colours of the builder, so that a change there makes these tests fail.
 */
const GREEN = '#2CF287';
const RED = '#FF595E';
const YELLOW = '#FFCA3A';
const NONE = 'transparent';
const { ONE_BAR, TWO_BARS } = BarThickness;

// Each case lists its name, amounts, flags, expected lengths, colours and height, on an axis that
// ends at 1,000,000. An amount of 3000 is 0.3 % of that, so it is raised to 1 %, which is 10,000.
// The outline for an unknown debt is 0.8 times the value: 640,000 for 800,000. Without a value it
// takes half the axis, 500,000.
test.each([
  ['a tiny value has a visible bar', amounts('ACCOUNT', 3000), {}, [10_000], [GREEN], ONE_BAR],
  [
    'pensions always have a bar for the value',
    amounts('PENSION', 0, -50_000),
    {},
    [10_000, 50_000],
    [GREEN, RED],
    TWO_BARS,
  ],
  ['value above debt', amounts('VEHICLE', 300_000, -100_000), {}, [300_000, 100_000], [GREEN, RED], TWO_BARS],
  [
    'an empty bar for the missing home of a loan',
    amounts('REAL_ESTATE', 0, -500_000),
    {},
    [1e6, 500_000],
    [NONE, RED],
    TWO_BARS,
  ],
  [
    'only the debt if no home can be added',
    amounts('REAL_ESTATE', 0, -500_000),
    { showNudging: false },
    [500_000],
    [RED],
    ONE_BAR,
  ],
  ['only the debt in a category without an add button', amounts('ACCOUNT', 0, -500_000), {}, [500_000], [RED], ONE_BAR],
  [
    'an outline for an unknown debt',
    amounts('REAL_ESTATE', 800_000),
    { showDebtWarning: true },
    [800_000, 640_000],
    [GREEN, NONE],
    TWO_BARS,
  ],
  [
    'only an outline if value and debt are unknown',
    amounts('REAL_ESTATE', 0),
    { showDebtWarning: true },
    [500_000],
    [NONE],
    ONE_BAR,
  ],
])(
  '%s',
  (_, data, { showDebtWarning = false, showNudging = true }: Record<string, boolean>, lengths, colors, height) => {
    // Bank 1 has no colours of its own, so the default ones are expected.
    const [dataset] = CategoryBarChartBuilder.createDataset(1e6, data, 1, showDebtWarning, showNudging);
    // An outlined bar shows up here only as a transparent background. The next test checks the
    // borders.
    expect([dataset!.data, dataset!.backgroundColor]).toEqual([lengths, colors]);
    expect(CategoryBarChartBuilder.calculateBarHeight(data, showDebtWarning, showNudging)).toBe(height);
  },
);

test('draws outlines, and uses the colours of the bank', () => {
  // With the warning there is a value of 5 and no known debt. Without it there is only a debt of
  // −5, which leads to the empty bar because `showNudging` is true by default.
  const outline = (bank: number, showDebtWarning: boolean) => {
    const data = amounts('REAL_ESTATE', showDebtWarning ? 5 : 0, showDebtWarning ? 0 : -5);
    const [dataset] = CategoryBarChartBuilder.createDataset(10, data, bank, showDebtWarning);
    return [dataset!.borderColor, dataset!.borderWidth];
  };
  // The value has no border; the second bar, for the unknown debt, is outlined.
  expect(outline(1, true)).toEqual([
    [NONE, YELLOW],
    [0, 1],
  ]);
  expect(outline(42, true)).toEqual([
    [NONE, '#F7AA4E'],
    [0, 1],
  ]);
  // Here the first bar has the outline, as it stands for the missing home, and the debt below it
  // has none.
  expect(outline(42, false)).toEqual([
    ['#83C6A9', NONE],
    [1, 0],
  ]);
  // 0 divided by 0 would be `NaN`.
  expect(CategoryBarChartBuilder.getPercentage(0, 0)).toBe(0);
});

test('each chart is animated once, and again after the customer has left the application', () => {
  TestBed.configureTestingModule({ providers: provideMyFinancesTesting() });
  const service = TestBed.inject(ChartAnimationService);
  // Asking for a duration uses up the animation, so every call of this helper changes the state of
  // the service.
  const durations = () => [
    service.barChartAnimationDuration(),
    service.doughnutAnimationDuration(true),
    service.doughnutAnimationDuration(false),
  ];
  // The elements are evaluated from left to right: the first call gets the animations, the second
  // finds them used up.
  expect([durations(), durations()]).toEqual([Array(3).fill(1000), Array(3).fill(0)]);
  const show = (visible: boolean) => TestBed.inject(Store).dispatch(VisibilityActions.visible({ visible }));
  show(true);
  // Becoming visible resets nothing; only the change to hidden does.
  expect(durations()).toEqual([0, 0, 0]);
  show(false);
  show(true);
  expect(durations()).toEqual([1000, 1000, 1000]);
});

/**
 * The id is built from category and amount, so two items with the same pair would share an id.
 */
const item = (category: WealthCategory, amount: number): WealthItem => ({
  id: `${category}${amount}`,
  classType: 'OtherWealthItem',
  category,
  externalSource: false,
  ownership: { shares: [] },
  value: kroner(amount),
});
const error = (category: WealthCategory, messageCode: string): WealthMessage => ({
  message: '',
  category,
  type: 'ERROR',
  messageCode,
  reference: '',
});

/**
 * Renders the overview with the given items and messages. The total is a fixed number that doesn't
 * depend on the items.
 */
async function showOverview(items: WealthItem[], messages: WealthMessage[] = []) {
  const { wealth } = initialWealthState;
  const byCategory = { ...wealth.items };
  // Builds a new array instead of pushing, because the arrays belong to the shared
  // `initialWealthState`.
  for (const one of items) byCategory[one.category] = [...byCategory[one.category], one];
  const state = { wealth: { items: byCategory, messages, sums: { total: kroner(1234567) } } };
  TestBed.configureTestingModule({ providers: provideMyFinancesTesting({ state }) });
  const fixture = TestBed.createComponent(GraphOverviewComponent);
  const element = fixture.nativeElement as HTMLElement;
  // The inputs are set through the component reference, and waiting for stability lets the
  // template update before anything is read.
  const set = async (inputs: object) => {
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
  };
  await set({ display: true, manipulationAllowed: true });
  const chosen: WealthCategory[] = [];
  fixture.componentInstance.elementToNavigateTo.subscribe((category) => chosen.push(category));
  // A function, so that each call reads the current rows from the DOM.
  const rows = () => [...element.querySelectorAll('.chart-category-container')].map(({ id }) => id);
  return { element, set, rows, chosen };
}

test('shows a row for each category with an amount, and the total sum', async () => {
  // The order differs from the expected rows on purpose of the check: rows follow `CATEGORIES`,
  // not the items. The pension is left out for its amount of 0, the investment because it has a
  // debt and an error, while real estate appears without any item.
  const items = [item('OTHER', 5), item('ACCOUNT', -5), item('INVESTMENT', -5), item('PENSION', 0)];
  const { element, rows, set } = await showOverview(items, [
    error('INVESTMENT', 'UNKNOWN'),
    error('REAL_ESTATE', 'MORTGAGE_UNAVAILABLE'),
  ]);
  expect(rows()).toEqual(['real-estate-graph', 'account-graph', 'other-items-graph']);
  expect(element.querySelector('#graph-overview-total')!.textContent).toContain('1.234.567');
  // The text has a real minus sign, not a hyphen.
  expect(element.querySelector('#account-graph .kit-amount')!.textContent).toBe('−5');
  await set({ display: false });
  expect(element.children).toHaveLength(0);
});

test('lists what is missing from the sum', async () => {
  // Id and description are the same text, so a message can refer to the pension by the name that
  // is expected in the result.
  const pension = (id: string, more: Partial<WealthItem> = {}): WealthItem => ({
    ...item('PENSION', 7),
    id,
    description: id,
    classType: 'PensionWealthItem',
    calculatedAsSavings: true,
    ...more,
  });
  // The undefined value overrides the one from `item`, which makes the home count as lacking.
  const home: WealthItem = { ...item('REAL_ESTATE', 0), description: 'Elmevej', value: undefined };
  const partial = (reference: string): WealthMessage => ({
    ...error('PENSION', 'PENSION_PARTIAL_CONTENT'),
    type: 'WARNING',
    reference,
  });
  // "Hel" has no message of its own and "Udeladt" is excluded from the total, so neither is
  // expected in the sentence.
  const { element } = await showOverview(
    [item('ACCOUNT', 5), home, pension('Halv'), pension('Hel'), pension('Udeladt', { excludeValueFromTotal: true })],
    [
      partial('Halv'),
      partial('Udeladt'),
      error('REAL_ESTATE', 'MORTGAGE_UNAVAILABLE'),
      error('INVESTMENT', 'UNKNOWN_ERROR'),
      error('PENSION', 'PENSION_UNAVAILABLE'),
    ],
  );
  expect(element.querySelector('kit-lacking')!.textContent).toBe(
    'Uden tal for Elmevej, wealth.my-finances.mortgages, Halv, wealth.my-finances.part-of og wealth.my-finances.categories.investment-title',
  );
});

test('a click on a row opens its card, and the link in the row adds the missing item', async () => {
  const { element, chosen } = await showOverview([item('VEHICLE', -5), item('ACCOUNT', 5)]);
  // The row stops this click, so nothing is emitted to navigate.
  element.querySelector<HTMLElement>('#vehicle-graph .kit-link')!.click();
  expect(chosen).toEqual([]);
  expect(TestBed.inject(FakeOverlays).modalRoutes).toEqual(['/add-remote-vehicle-intro']);
  expect(TestBed.inject(NEW_WEALTH_ITEM).category).toBe('VEHICLE');

  // The title button has no handler. Its click bubbles to the chart element, where the overview
  // listens.
  element.querySelector<HTMLElement>('#account-graph button')!.click();
  expect(chosen).toEqual(['ACCOUNT']);
  expect(TestBed.inject(ToggleDetailsService).isExpanded('ACCOUNT')()).toBe(true);
});
