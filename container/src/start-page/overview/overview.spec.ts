/*
 * Tests three parts of the page: how the adapter sorts card configurations into views, how the
 * directive loads a card, and what the frame of a card shows. The adapter tests use the real
 * reducer with a fake clock; they dispatch an action and compare the collected views. The other
 * tests render small host components and read their text.
 */
import { Component, input, TemplateRef, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideState, provideStore, Store } from '@ngrx/store';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { NEVER } from 'rxjs';
import { beforeEach, describe, expect, it, test, vi } from 'vitest';
import { UserProfilesService } from '../../core';
import { type DashboardCard, DashboardActions, dashboardKey, OVERVIEW_CARDS } from '../contract';
import { dashboardReducer } from '../dashboard/dashboard.reducer';
import { OpsToggleOverviewCardComponent } from '../greeting-cards/notices/ops-toggle-overview-card.component';
import { ComponentLoaderDirective, type OverviewCardItem } from './component-loader.directive';
import { OverviewCardComponent, type OverviewCardData } from './overview-card.component';
import { OverviewAdapter, type OverviewVM } from './overview.adapter';

/**
 * Available and visible unless a test says otherwise. The ID equals the type, so two cards of one
 * type also share their ID.
 */
const card = (type: string, change: Partial<DashboardCard> = {}): DashboardCard => ({
  cardId: type,
  type,
  available: true,
  visible: true,
  ...change,
});

/**
 * Prints the type from its input, so the text proves that the data has arrived.
 */
@Component({ template: '{{ card()?.type }}' })
class ConfiguredCard {
  readonly card = input<DashboardCard>();
}
/**
 * Has no "card" input, for the case in which the directive must not set one.
 */
@Component({ template: 'alone' })
class CardWithoutData {}

describe('the cards of the page', () => {
  let views: OverviewVM[];
  let store: Store;
  beforeEach(() => {
    // Must come before the subscription below, because that starts the timer of 1.5 seconds.
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [
        provideSdkTesting({ opsToggles: { 'tmq.investment': { blocking: false, title: 'Notice', message: '' } } }),
        provideKitTesting(),
        provideStore(),
        provideState(dashboardKey, dashboardReducer),
        OverviewAdapter,
        { provide: UserProfilesService, useValue: { getUserProfile: () => NEVER } },
        {
          provide: OVERVIEW_CARDS,
          useValue: [
            { type: 'WELCOME', column: 'top', loadComponent: async () => ConfiguredCard },
            { type: 'LIVING', column: 'insights', loadComponent: async () => ConfiguredCard },
            { type: 'INVESTMENT', column: 'insights', loadComponent: async () => ConfiguredCard },
          ],
        },
      ],
    });
    views = [];
    store = TestBed.inject(Store);
    // A new adapter for each test, so whether the page begins with the accounts is still
    // undecided. The subscription comes before any action, so the list holds each view from the
    // start.
    TestBed.inject(OverviewAdapter).vm$.subscribe((view) => views.push(view));
  });
  // One list of types per view, with the top cards first. Late cards are left out, so the test
  // about them counts them itself.
  const shown = () => views.map(({ top, insights }) => [...top, ...insights].map(({ data }) => data.type));

  it('are those that this customer has and wants to see, and that the app knows', () => {
    const cards = [
      card('LIVING'),
      card('WELCOME'),
      card('UNKNOWN'),
      card('WELCOME', { visible: false }),
      card('LIVING', { available: false }),
    ];
    store.dispatch(DashboardActions.getCardsSuccess({ config: { version: 1, cards } }));
    // Goes far beyond the 1.5 seconds. A timer that was still running would add a second, empty
    // view.
    vi.advanceTimersByTime(5000);
    // UNKNOWN has no registered type, the second LIVING isn't available, and the second WELCOME is
    // hidden. One card remains for each column.
    expect(shown()).toEqual([['WELCOME', 'LIVING']]);
    expect(views[0].hasInsights).toBe(true);
  });

  it('beside the accounts keep their column when the customer has hidden all of them', () => {
    store.dispatch(
      DashboardActions.getCardsSuccess({ config: { version: 1, cards: [card('LIVING', { visible: false })] } }),
    );
    // The hidden card is still available, and hasInsights is decided before hidden cards are
    // removed. So the list is empty while the flag is true.
    expect(views).toEqual([{ top: [], late: [], insights: [], hasInsights: true }]);
  });

  it('are replaced by a notice while their feature has problems', async () => {
    store.dispatch(
      DashboardActions.getCardsSuccess({ config: { version: 1, cards: [card('LIVING'), card('INVESTMENT')] } }),
    );
    const [living, investment] = views[0].insights;
    // No notice exists for this feature, so the card is passed on unchanged.
    expect(living.data).toEqual(card('LIVING'));
    // The notice isn't blocking, so it keeps the link to the feature.
    expect(investment.data).toMatchObject({ opsToggle: { title: 'Notice', link: '/tmq/investment/core' } });
    // The notice component comes from a dynamic import, which shouldn't depend on the fake clock.
    vi.useRealTimers();
    expect(await investment.component()).toBe(OpsToggleOverviewCardComponent);
  });

  it.each([
    ['a customer without cards', DashboardActions.getCardsSuccess({ config: null })],
    ['a failure', DashboardActions.getCardsFailure({ error: new Error() })],
  ])('are left out, and only the accounts are shown, after %s', (_, answer) => {
    store.dispatch(answer);
    // The clock hasn't moved, so this single empty view comes from the answer and not from the
    // timer.
    expect(shown()).toEqual([[]]);
  });

  it('delay the accounts only for a moment, and never move them afterwards', () => {
    // One millisecond before the limit there is no view yet. The next one brings the empty view
    // that puts the accounts first.
    vi.advanceTimersByTime(1499);
    expect(shown()).toEqual([]);
    vi.advanceTimersByTime(1);
    store.dispatch(DashboardActions.getCardsSuccess({ config: { version: 1, cards: [card('WELCOME')] } }));
    // The top stays empty in both views. WELCOME belongs there by its column, but it came after
    // the accounts and is therefore counted as late.
    expect(views.map(({ top, late }) => [top.length, late.length])).toEqual([
      [0, 0],
      [0, 1],
    ]);
  });
});

/**
 * Gives the directive a place in a template and passes the card to its required input.
 */
@Component({
  imports: [ComponentLoaderDirective],
  template: '<ng-template tmqComponentLoader [configuration]="item()" />',
})
class Place {
  readonly item = input.required<OverviewCardItem>();
}

test.each<[string, OverviewCardItem['component'], string]>([
  ['once it is fetched', async () => ConfiguredCard, 'WELCOME'],
  ['without data that it does not take', async () => CardWithoutData, 'alone'],
  ['not at all when it cannot be fetched', () => Promise.reject(new Error()), ''],
])('a card appears %s', async (_, component, text) => {
  const fixture = TestBed.createComponent(Place);
  fixture.componentRef.setInput('item', { component, data: card('WELCOME') });
  // The directive waits for the loader's promise, which the fixture may not know about. So the
  // check is repeated until the text is right.
  await vi.waitFor(async () => {
    await fixture.whenStable();
    expect((fixture.nativeElement as HTMLElement).textContent).toBe(text);
  });
});

/**
 * Supplies a real template for the frame. Its "data" variable receives the implicit context value,
 * so the title appears only if the frame passes its data that way.
 */
@Component({ template: '<ng-template let-data>own part of {{ data.title }}</ng-template>' })
class Parts {
  readonly template = viewChild.required(TemplateRef);
}

describe('the frame of a card', () => {
  // With void the hook returns nothing, since Vitest treats a function returned from beforeEach as
  // a cleanup.
  beforeEach(() => void TestBed.configureTestingModule({ providers: [provideKitTesting()] }));
  // Sets the inputs before the first rendering, because "data" is required and can't be read
  // without a value.
  const show = async (data: OverviewCardData, inputs: Record<string, unknown> = {}) => {
    const fixture = TestBed.createComponent(OverviewCardComponent);
    for (const [name, value] of Object.entries({ data, ...inputs })) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    return { fixture, element: fixture.nativeElement as HTMLElement };
  };
  const data = { title: 'Loan', subTitle: 'home', hasHeader: true, errorTitle: 'Failed', emptyMessage: 'Nothing' };

  // The texts alone don't decide what is shown. The error and empty texts need their flags, the
  // title needs hasHeader, and an error without a title shows nothing. In the last row both flags
  // are set, and both texts appear.
  it.each([
    [{}, data, 'Loan - home'],
    [{}, { title: 'Loan' }, ''],
    [{ isError: true }, data, 'FailedTry again'],
    [{ isError: true }, { title: 'Loan' }, ''],
    [{ isError: true, isEmpty: true }, data, 'FailedTry again Nothing'],
  ])('with %j and %j reads "%s"', async (inputs, texts, expected) => {
    const { element } = await show(texts, inputs);
    expect(element.textContent.trim()).toBe(expected);
  });

  it('uses the templates of the card, and can be pressed anywhere', async () => {
    const template = TestBed.createComponent(Parts).componentInstance.template;
    const { element, fixture } = await show({ ...data, hasContent: true }, { contentTemplate: template() });
    const pressed = vi.fn();
    fixture.componentInstance.cardClick.subscribe(pressed);
    expect(element.textContent).toContain('own part of Loan');
    // Presses the heading and not the frame itself, so the event must bubble up, and it must be
    // reported exactly once.
    element.querySelector('h3')!.click();
    expect(pressed).toHaveBeenCalledOnce();
  });
});
