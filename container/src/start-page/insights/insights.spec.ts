/*
 * Tests the investment card, the card of home and loans, the list helpers and the insights editor
 * through the rendered page. A small reducer and a telemetry stub write what happens into one
 * shared array, which is emptied before each test. The investment card gets its data from subjects
 * that the tests push values into, the loans card from a prepared store slice, and the editor from
 * the real dashboard reducer.
 */
import { type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Action, provideState, provideStore, Store } from '@ngrx/store';
import { TelemetryService } from '@tx-q7700/corvelle-sdk';
import { INVESTMENT_API, type InvestmentInsight, type InvestmentSummary } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { BehaviorSubject, of } from 'rxjs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { Go } from '../../core/contract';
import { type DashboardCard, DashboardActions, dashboardKey, selectDashboardConfig } from '../contract';
import { dashboardReducer } from '../dashboard/dashboard.reducer';
import { InsightsEditorComponent } from './insights-editor.component';
import { MyInvestmentOverviewCardComponent } from './investment/my-investment-overview-card.component';
import { append, move, removeAt } from './list-operations';
import { QzLivingOverviewCardComponent } from './living/qz-living-overview-card.component';

/**
 * The id is derived from the type, so LIVING becomes LIVING-1; use each type once per list to keep
 * the ids distinct.
 */
const card = (type: string, change: Partial<DashboardCard> = {}): DashboardCard => ({
  cardId: `${type}-1`,
  type,
  available: true,
  visible: true,
  ...change,
});
/**
 * Holds store actions as objects and telemetry events as their type strings, in the order in which
 * they happened.
 */
const done: unknown[] = [];
/**
 * A reducer used as a recorder: its state stays the same. It notes navigation and save actions and
 * ignores the others, so setVisibility and setSorting don't appear in done.
 */
const record = (state = 0, action: Action) => {
  if (action.type === Go.type || action.type === DashboardActions.save.type) done.push(action);
  return state;
};
const providers = [
  provideKitTesting(),
  provideStore({ record }),
  { provide: TelemetryService, useValue: { trackUserAction: ({ type }: { type: string }) => done.push(type) } },
];

/**
 * Waits until the component is stable before returning. text is a function because the page
 * changes during a test; it reads the current content and reduces each run of white space to one
 * space.
 */
async function show<T>(component: Type<T>) {
  const fixture = TestBed.createComponent(component);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  return { fixture, page, text: () => page.textContent.replace(/\s+/g, ' ').trim() };
}
// Empties the array in place, because the reducer and the telemetry stub keep writing to this same
// one.
beforeEach(() => (done.length = 0));

describe('the investment card', () => {
  const insight: InvestmentInsight = {
    title: 'Total',
    marketValue: '412.300',
    cash: { title: 'Cash', amount: '8.000' },
    returnSinceLastLogin: { title: 'Since 12:40', amount: '+1.200', percentage: '+0,3 %', flagColor: 'success' },
  };
  const content = new BehaviorSubject<InvestmentInsight | null>(null);
  const summary = new BehaviorSubject<InvestmentSummary | null>(null);
  // Both adapters read their loading state from this one subject, so a test can end loading in the
  // same way for either variant.
  const isLoading = new BehaviorSubject(true);
  const api = {
    fetchTmqInsightCardContent: vi.fn(),
    getTmqInsightCardContent: () => content,
    isLoadingTmqInsightCardContent: () => isLoading,
    fetchSummary: vi.fn(),
    getSummary: () => summary,
    isLoadingSummary: () => isLoading,
    // Nothing is selected, so the summary adapter falls back to the first classification of the
    // summary.
    getSelectedClassification: () => of(null),
  };
  // The subjects and the API stub outlive a single test, so values and call counts are reset here.
  // isNew chooses the adapter through the toggle; without isServed no investment API is provided
  // at all.
  const configure = (isNew: boolean, isServed = true) => {
    vi.clearAllMocks();
    content.next(null);
    summary.next(null);
    isLoading.next(true);
    TestBed.configureTestingModule({
      providers: [
        provideSdkTesting({ toggles: { 'cx3.new-returns.RELEASE.v2': isNew } }),
        ...providers,
        isServed ? provideApi(INVESTMENT_API, api) : [],
      ],
    });
  };

  test('shows the content that the investment application provides, and opens the investments', async () => {
    configure(true);
    const { fixture, page, text } = await show(MyInvestmentOverviewCardComponent);
    // Loading passes through several promises before the fetch, hence the wait. The next check
    // proves that the other adapter doesn't fetch as well.
    await vi.waitFor(() => expect(api.fetchTmqInsightCardContent).toHaveBeenCalledOnce());
    expect(api.fetchSummary).not.toHaveBeenCalled();
    expect(page.querySelector('kit-placeholder')).not.toBeNull();

    content.next(insight);
    isLoading.next(false);
    await fixture.whenStable();
    expect(text()).toContain('412.300');
    // The cash amount comes first, then the return, joined from its percentage and its amount.
    expect([...page.querySelectorAll('dd')].map((value) => value.textContent.trim())).toEqual([
      '8.000',
      '+0,3 % / +1.200',
    ]);

    page.querySelector<HTMLElement>('kit-card')!.click();
    // The telemetry event comes before the navigation. The address is the one for the web, with
    // the state that asks for a back button.
    expect(done).toEqual([
      'cx3_click_investment_dashboard_card',
      Go.withUrl('/tmq/investment/core', { state: { showBackButton: true } }),
    ]);
  });

  test('is calculated from the sums if the investment application provides no content', async () => {
    configure(false);
    const { fixture, page, text } = await show(MyInvestmentOverviewCardComponent);
    await vi.waitFor(() => expect(api.fetchSummary).toHaveBeenCalledOnce());
    const marketValue = (amount: number) => ({ marketValue: { amount, currencyCode: 'DKK' } });
    // The first classification is total, so 412300.4 becomes the key figure, shown without
    // decimals as 412.300. The total isn't repeated among the rows, which leaves the pension as
    // the single one.
    summary.next({
      classifications: ['total', 'pension'],
      totals: { total: marketValue(412300.4), pension: marketValue(300000) },
    });
    isLoading.next(false);
    await fixture.whenStable();
    expect(text()).toContain('412.300');
    expect([...page.querySelectorAll('dl > *')].map(({ textContent }) => textContent.trim())).toEqual([
      'overview.insights.investment.classification.pension 300.000',
    ]);
  });

  test.each([
    ['nothing comes', true],
    ['there are no investments in this release', false],
  ])('shows an error when %s', async (_, isServed) => {
    // In the first case the API is there, but loading ends without content. In the second there is
    // no API, so the adapter itself ends loading and the value pushed into isLoading below reaches
    // nobody.
    configure(true, isServed);
    const { text } = await show(MyInvestmentOverviewCardComponent);
    isLoading.next(false);
    await vi.waitFor(() => expect(text()).toContain('failed-loading-investments'));
  });
});

describe('the card of home and loans', () => {
  // The given object becomes the initial state of the slice, and its reducer returns it unchanged.
  // Without an argument the slice is missing from the store, which stands for an answer that
  // hasn't come.
  const open = async (state?: object) => {
    TestBed.configureTestingModule({
      providers: [
        provideSdkTesting(),
        ...providers,
        state ? provideState('livingLoansSummary', (current: object = state) => current) : [],
      ],
    });
    return show(QzLivingOverviewCardComponent);
  };
  const loaded = (total: object) => ({ loansSummary: { total }, behaviours: { loading: false } });

  // The repaid amount is preferred as the key figure. If it is null, the monthly payment before
  // tax takes its place, and the subtitle changes with it.
  test.each([
    [{ repaidAmount: '310.000', monthlyPaymentsBeforeTax: '9.100' }, '310.000', 'totalRepaid'],
    [{ repaidAmount: null, monthlyPaymentsBeforeTax: '9.100' }, '9.100', 'paymentsPreTax'],
  ])('of %j shows %s', async (total, figure, subtitle) => {
    const { page } = await open(loaded({ repaidRatio: 31, ...total }));
    expect(page.querySelector('.figure')?.textContent).toBe(figure);
    expect(page.querySelector('.key')?.textContent).toContain(subtitle);
    page.querySelector<HTMLElement>('kit-card')!.click();
    expect(done).toEqual([Go.withUrl('/tmq/living/site')]);
  });

  // A customer without loans has an answer, though an empty one, so the card shows its usual
  // title. The other two cases have no usable answer and show the error text.
  test.each([
    ['there is no answer', undefined, 'overview.insights.living.failed'],
    ['the request has failed', { behaviours: { error: {} } }, 'overview.insights.living.failed'],
    ['the customer has no loans', loaded({}), 'overview.insights.living.title'],
  ])('shows an error only if the loans are unknown: %s', async (_, state, expected) => {
    expect((await open(state)).text()).toContain(expected);
  });
});

// With three entries, position 3 is just past the end and -1 is what indexOf gives for an unknown
// entry: both leave the list as it is. The last check proves that the original array wasn't
// changed by the calls before.
test('lists are changed in copies, and positions outside them are ignored', () => {
  const list = ['a', 'b', 'c'];
  expect(removeAt(list, 1)).toEqual(['a', 'c']);
  expect(removeAt(list, -1)).toEqual(list);
  expect(move(list, 0, 2)).toEqual(['b', 'c', 'a']);
  expect(move(list, 3, 0)).toEqual(list);
  expect(append(list, 'd')).toEqual(['a', 'b', 'c', 'd']);
  expect(list).toEqual(['a', 'b', 'c']);
});

test('the editor saves the selected insights in their order, and leaves the other cards alone', async () => {
  // The real reducer is used here, so the test covers how the dispatched actions change the
  // configuration, not just that they are sent.
  TestBed.configureTestingModule({
    providers: [provideSdkTesting(), ...providers, provideModal(), provideState(dashboardKey, dashboardReducer)],
  });
  const store = TestBed.inject(Store);
  // WELCOME and ACCOUNT aren't insights: they must not show up in the editor, yet have to survive
  // the saving.
  const cards = [card('WELCOME'), card('INVESTMENT'), card('ACCOUNT'), card('LIVING', { visible: false })];
  store.dispatch(DashboardActions.getCardsSuccess({ config: { version: 1, cards } }));
  const { fixture, page } = await show(InsightsEditorComponent);
  // The titles appear as their translation keys. The last part but one identifies the card:
  // overview.insights.living.title gives living.
  const rows = (list: string) =>
    [...page.querySelectorAll(`[data-testid="${list}"] h3`)].map((title) => title.textContent.split('.').at(-2));
  const press = async (list: string, index: number) => {
    page.querySelectorAll<HTMLElement>(`[data-testid="${list}"] button[kitButton]`)[index].click();
    await fixture.whenStable();
  };
  expect([rows('selected'), rows('unselected')]).toEqual([['my-investment-overview-card'], ['living']]);
  // One selected card alone can't be reordered, so it has no handle; with two cards each has one.
  expect(page.querySelector('kit-reorder-handle')).toBeNull();

  // Adding living gives investment, living. Removing the first leaves living, and adding
  // investment again puts it at the end, so the order is reversed.
  await press('unselected', 0);
  expect(page.querySelectorAll('kit-reorder-handle')).toHaveLength(2);
  await press('selected', 0);
  await press('unselected', 0);
  expect(rows('selected')).toEqual(['living', 'my-investment-overview-card']);

  document.querySelector<HTMLElement>('kit-footer button, .kit-footer button')!.click();
  const saved = store.selectSignal(selectDashboardConfig)()!.cards;
  // The selected insights come first in their new order. The cards that the order doesn't name
  // follow, in the order they had before.
  expect(saved.map(({ type }) => type)).toEqual(['LIVING', 'INVESTMENT', 'WELCOME', 'ACCOUNT']);
  expect(saved.every(({ visible }) => visible)).toBe(true);
  expect(done).toEqual([DashboardActions.save()]);
});
