/*
 * Tests valuations, the value field, adding a home and events from other pages with the real
 * store, facades and components. Only the edges are replaced: HTTP, modals and alerts, navigation
 * and telemetry. A typical test dispatches an action or clicks, answers the request that this
 * caused, lets pending callbacks run, and then reads the page or the state. The order matters,
 * because a request can only be answered once it has been sent, and a component shows a new state
 * only after detectChanges.
 */
import { HttpTestingController, type TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { type Action, provideStore, Store } from '@ngrx/store';
import { NAVIGATE_API, TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef, Overlays } from '@tx-q7700/kit';
import { type FakeModalRef, type FakeOverlays, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { firstValueFrom } from 'rxjs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { provideGatewayTesting } from '../../core/testing';
import { livingBaseProviders } from '../base/providers';
import { AddHomeActions, LivingSiteActions } from '../site/contract';
import { LoansKeyFiguresFacade } from '../site/loans-key-figures.facade';
import { livingSiteProviders } from '../site/providers';
import { type HomeValuation, raiseLivingEvent, ValuationsActions } from './contract';
import { DawaSearchComponent } from './dawa-search.component';
import { DawaSearchService } from './dawa-search.service';
import { EditableValueFieldComponent } from './editable-value-field.component';
import { PriorityLoanNoticeComponent } from './priority-loan-notice.component';
import { PromotionCardComponent } from './promotion-card.component';
import { homesProviders } from './providers';
import { valuationSliderMax, valuationSliderMin } from './valuation-figures';
import { ValuationsSectionComponent } from './valuations-section.component';
import { ValuationsFacade } from './valuations.facade';
import { ValueAdjustmentComponent } from './value-adjustment.component';

/**
 * The start of the gateway's paths. Requests are compared with the whole URL, so a changed prefix
 * fails nearly all tests that load data.
 */
const A = 'home-and-loans/boliglaan';
/**
 * The standard home of these tests. Its equity is 4,795,000 − 3,520,000 = 1,275,000, and it has no
 * valuation by the customer, so tests that need one add it to a copy.
 */
const home: HomeValuation = {
  propertyNo: '1',
  address: 'Solsortevej 14',
  outstandingDebt: 3_520_000,
  outstandingDebtIsValid: true,
  publicValuation: { value: 4_795_000, date: '01.09.2022' },
};

let gateway: HttpTestingController;
let store: Store;
let dispatched: string[];
const trackUserAction = vi.fn();
const navigateToId = vi.fn();

beforeEach(() => {
  dispatched = [];
  // The mocks are shared by the whole file, so calls from an earlier test would otherwise count in
  // the checks for exactly one call.
  trackUserAction.mockClear();
  navigateToId.mockClear();
  const record = (state = null, { type }: Action) => {
    dispatched.push(type);
    return state;
  };
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideKitTesting(),
      provideModal(),
      provideGatewayTesting(),
      provideStore({ record }),
      ...livingBaseProviders,
      ...livingSiteProviders,
      ...homesProviders,
      provideApi(NAVIGATE_API, { navigateToId }),
      { provide: TELEMETRY_STRATEGY, useValue: { trackUserAction } },
    ],
  });
  gateway = TestBed.inject(HttpTestingController);
  store = TestBed.inject(Store);
  dispatched.length = 0;
});

/**
 * Answers the latest open request for the path. match also returns cancelled requests, which can't
 * be flushed, so the last one is taken. It removes all matches from the open list, so older ones
 * can't be answered afterwards. If nothing was requested, the call throws and the test fails here.
 */
const answer = (path: string, body: object | null, status = 200) =>
  gateway
    .match(({ url }) => url === `${A}/${path}`)
    .at(-1)!
    .flush(body, { status, statusText: `${status}` });
/**
 * Waits for one timer, so that promise callbacks already pending run first. It needs real timers:
 * under fake ones it would hang, and tests with those advance the clock instead.
 */
const settled = () => new Promise((done) => setTimeout(done));
const overlays = () => TestBed.inject(Overlays) as FakeOverlays;
const modal = () => TestBed.inject(ModalRef) as FakeModalRef;
const byTestId = (page: HTMLElement, id: string) => page.querySelector<HTMLElement>(`[data-testid=${id}]`);

describe('the value of homes', () => {
  const facade = () => TestBed.inject(ValuationsFacade);

  // The limits fit half the value rounded down and three times the value rounded up, in steps of
  // 25,000: 2,397,500 becomes 2,375,000, and 14,385,000 becomes 14,400,000. A value of 0 or none
  // gets a fixed range, since multiplying would leave the slider no room.
  test.each([
    [4_795_000, 2_375_000, 14_400_000],
    [25_000, 0, 75_000],
    [0, 0, 10_000_000],
    [undefined, 0, 10_000_000],
  ])('of %s can be set between %s and %s by the slider', (value, min, max) => {
    expect([valuationSliderMin(value), valuationSliderMax(value)]).toEqual([min, max]);
  });

  test('minus the debt is the equity; the customer’s own valuation comes first, even if it is 0', async () => {
    const own = { ...home, customerValuation: { value: 0, date: '01.01.2024' } };
    const { outstandingDebt, ...withoutDebt } = home;
    const { publicValuation, ...unknown } = home;
    store.dispatch(ValuationsActions.loadSuccess({ valuations: [home, own, withoutDebt, unknown] }));
    const homes = await firstValueFrom(facade().valuations$);
    // In order: 4,795,000 − 3,520,000; 0 − 3,520,000, as the customer's 0 is a real value;
    // 4,795,000 with no debt to subtract; and 0 for a home without a valuation, not the negative
    // debt.
    expect(homes.map(({ estimatedEquity }) => estimatedEquity)).toEqual([1_275_000, -3_520_000, 4_795_000, 0]);
  });

  test('is shown without equity if the debt can’t be read, and an empty row is left out', () => {
    const fixture = TestBed.createComponent(ValuationsSectionComponent);
    facade().loadValuations();
    // The debt arrives as text instead of a number, which makes it invalid but keeps the home. The
    // null row must not produce a card.
    answer('get/homes/valuations', { homes: [{ ...home, outstandingDebt: '3.520.000 kr.' }, null] });
    fixture.detectChanges();
    const page = fixture.nativeElement as HTMLElement;
    expect(page.querySelectorAll('[data-testid=home-valuation]')).toHaveLength(1);
    expect(byTestId(page, 'estimated-equity')?.textContent.trim()).toBe('-');
  });

  test('is loaded again after a home is added, but an older answer does not overwrite the customer’s new value', async () => {
    // Finishing the flow starts a load, which is left unanswered so that it is still open when the
    // customer saves.
    store.dispatch(AddHomeActions.finishFlow());
    const late = gateway.expectOne(`${A}/get/homes/valuations`);
    facade().saveValuation$('1', 5_000_000).subscribe();
    // If this load went on, its answer could put back the value from before the save.
    expect(late.cancelled).toBe(true);
    const own = { ...home, customerValuation: { value: 5_000_000, date: '01.01.2024' } };
    // An answer without homes is invalid, so the app asks the bank whether the value was saved.
    answer('post/homes/valuations', {});
    await settled();
    // This is the answer to the check. It contains the customer's 5,000,000, so the save counts as
    // done.
    answer('get/homes/valuations', { homes: [own] });
    await settled();
    expect(await firstValueFrom(facade().valuations$)).toMatchObject([own]);
    // The cancelled load must not leave the loading state on.
    expect(await firstValueFrom(facade().isLoading$)).toBe(false);
  });

  test('shows a card for each home, which opens the dialog', () => {
    const fixture = TestBed.createComponent(ValuationsSectionComponent);
    const page = fixture.nativeElement as HTMLElement;
    // The amounts are valid here, but the flag alone is enough to replace the equity with a dash.
    store.dispatch(ValuationsActions.loadSuccess({ valuations: [{ ...home, outstandingDebtIsValid: false }] }));
    fixture.detectChanges();
    expect(byTestId(page, 'estimated-equity')?.textContent.trim()).toBe('-');
    page.querySelector<HTMLElement>('kit-card button')?.click();
    expect(overlays().modals.map(({ config }) => config.component)).toEqual([ValueAdjustmentComponent]);
    // The homes are already loaded, so a later failure must not put an error on the page.
    store.dispatch(ValuationsActions.loadError({ error: {} }));
    fixture.detectChanges();
    expect(byTestId(page, 'valuations-error')).toBeNull();
  });

  test('stays in the open dialog until the bank has saved it', async () => {
    const fixture = TestBed.createComponent(ValueAdjustmentComponent);
    // The dialog starts from the customer's 5,000,000. Clicking the public valuation replaces it
    // with 4,795,000, which is the amount that each save must then send.
    fixture.componentRef.setInput('home', { ...home, customerValuation: { value: 5_000_000, date: '01.01.2024' } });
    fixture.detectChanges();
    const page = fixture.nativeElement as HTMLElement;
    expect(byTestId(page, 'public-valuation')!.textContent).toContain('4.795.000');
    byTestId(page, 'public-valuation')?.click();
    fixture.detectChanges();
    // Returns the request unanswered, so that each attempt can be given its own outcome. expectOne
    // also fails if a click sends more than one request.
    const save = () => {
      byTestId(page, 'save-value')?.click();
      const call = gateway.expectOne(`${A}/post/homes/valuations`);
      expect(call.request.body).toEqual({ propertyNumber: '1', customerValuation: 4_795_000 });
      return call;
    };
    const saving = save();
    // Answers a save with an error status, serves the reads that follow, and returns the text of
    // the alert. A 422 is a clear refusal, so only the final load follows; a 504 leaves the
    // outcome open, which makes it three checks and one load.
    const fail = async (call: TestRequest, status: number) => {
      call.flush(null, { status, statusText: '' });
      await settled();
      // If the answer was lost, the app first asks three times whether the value was saved. Then it loads all values.
      for (let reads = status === 422 ? 1 : 4; reads; reads--) {
        // This home has no valuation by the customer, so the checks can't find the saved value and
        // the outcome stays unknown.
        answer('get/homes/valuations', { homes: [home] });
        await settled();
      }
      fixture.detectChanges();
      return page.querySelector('[role=alert]')!.textContent;
    };
    expect(await fail(saving, 422)).toContain('modal_error');
    expect(await fail(save(), 504)).toContain('modal_unknown');
    // Neither a refusal nor an unknown outcome may close the dialog, so the customer can try again
    // from the same place.
    expect(modal().isClosed).toBe(false);
    // An answer with homes is valid, so the dialog closes without asking the bank again.
    save().flush({ homes: [home] });
    await settled();
    expect(modal().isClosed).toBe(true);
  });
});

describe('the value field', () => {
  // Builds the field with an equity of 1,275,000 and returns helpers that act as the customer
  // does. The returned value is the component's own signal, so a test reads the current amount by
  // calling it.
  function create() {
    const fixture = TestBed.createComponent(EditableValueFieldComponent);
    fixture.componentRef.setInput('value', 4_795_000);
    fixture.componentRef.setInput('outstandingDebt', 3_520_000);
    fixture.detectChanges();
    const page = fixture.nativeElement as HTMLElement;
    const field = byTestId(page, 'value-input') as HTMLInputElement;
    // Setting the property alone tells the form control nothing; it reads the text when the input
    // event arrives.
    const type = (text: string) => {
      field.value = text;
      field.dispatchEvent(new Event('input'));
      fixture.detectChanges();
    };
    // Imitates the slider's own event, which carries the number in detail.value. The component
    // receives it without a real drag.
    const slide = (value: number) =>
      byTestId(page, 'value-slider')?.dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
    return { fixture, page, field, type, slide, value: fixture.componentInstance.value };
  }

  test("accepts typed values, also outside the slider's range, and updates the equity", () => {
    const { fixture, page, field, type, value } = create();
    field.dispatchEvent(new Event('focus'));
    type('1000');
    // Far below the slider's minimum for this home, yet kept as typed.
    expect(value()).toBe(1000);
    // The equity is 1,000 − 3,520,000 = −3,519,000; the check covers the digits and not the sign.
    expect(byTestId(page, 'estimated-equity')?.textContent).toContain('3.519.000');
    type('');
    // The model is already 0 while the field stays empty, so the customer can go on typing without
    // a 0 in the way.
    expect([value(), field.value]).toEqual([0, '']);
    field.dispatchEvent(new Event('blur'));
    fixture.detectChanges();
    // Leaving the field ends the typing, and only then is the 0 written into it.
    expect(field.value).toBe('0');
  });

  test('follows the slider, but not while the customer is typing', () => {
    const { field, slide, value } = create();
    // The same value as before, as when code sets the slider: it must not be reported as an action
    // of the customer.
    slide(4_795_000);
    expect(trackUserAction).not.toHaveBeenCalled();
    slide(5_000_000);
    expect(value()).toBe(5_000_000);
    // The telemetry service puts qzl_ before each action's type, and this type already starts with
    // it, hence the double prefix.
    expect(trackUserAction).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ type: 'qzl_qzl_justervaerdi_slider', eventType: 'slide' }),
    );
    field.dispatchEvent(new Event('focus'));
    slide(6_000_000);
    // The focus event marks the field as being typed in, so the slide to 6,000,000 has no effect.
    expect(value()).toBe(5_000_000);
  });
});

describe('adding a home', () => {
  const address = { id: 'a', address: 'Solbakken 3' };

  test('searches when the customer pauses, and only for his latest text', () => {
    // Fake timers let the test pass the pause of 250 ms without waiting.
    vi.useFakeTimers();
    const service = TestBed.inject(DawaSearchService);
    const found: string[][] = [];
    service.viewModel$.subscribe(({ addresses }) => found.push(addresses.map(({ id }) => id)));
    const search = () => gateway.expectOne(`${A}/dawa/search-addresses`);
    // Sends the texts without a pause between them and then lets the pause run out, so only the
    // last one can be searched for.
    const type = (...texts: string[]) => {
      texts.forEach((text) => service.queryBy(text));
      vi.advanceTimersByTime(250);
    };
    type('S', 'So', 'Sol');
    // expectOne fails if "S" or "So" had been sent as well.
    const first = search();
    expect(first.request.body).toEqual({ query: 'Sol' });
    type('Solb');
    // The first search was still unanswered, so the newer text cancels it and a late answer can't
    // replace newer suggestions.
    expect(first.cancelled).toBe(true);
    search().flush([address]);
    expect(found.at(-1)).toEqual(['a']);
    service.clearSearch();
    // No time has passed since clearing: empty text doesn't wait for the pause.
    expect(found.at(-1)).toEqual([]);
    // The same text as before is searched again, because the empty text in between makes it count
    // as a change.
    type('Solb');
    search().flush(null, { status: 500, statusText: '' });
    expect(found.at(-1)).toEqual([]);
    // Shows that the failed request ended only itself and that the search still works.
    type('Sol');
    search().flush([address]);
    expect(found.at(-1)).toEqual(['a']);
  });

  test('closes the drawer, which stays open and shows the reason if the bank refuses', async () => {
    vi.useFakeTimers();
    const fixture = TestBed.createComponent(DawaSearchComponent);
    fixture.detectChanges();
    const page = fixture.nativeElement as HTMLElement;
    const button = byTestId(page, 'add-home') as HTMLButtonElement;
    const field = byTestId(page, 'address-input') as HTMLInputElement;
    field.value = 'Solbakken 3';
    field.dispatchEvent(new Event('input'));
    vi.advanceTimersByTime(250);
    answer('dawa/search-addresses', [address]);
    fixture.detectChanges();
    // The typed text equals a suggestion, but only a click on the suggestion counts as a choice.
    expect(button.disabled).toBe(true);
    byTestId(page, 'address')?.click();
    fixture.detectChanges();
    // Choosing clears the search, which takes the list away.
    expect(byTestId(page, 'address')).toBeNull();

    // Clicks the button and plays both steps of the flow: the push that sends the chosen id and
    // the pull that brings the outcome. Both must be answered before the drawer can react.
    const add = async (homeNotAdded: boolean) => {
      button.click();
      fixture.detectChanges();
      expect(button.disabled).toBe(true);
      const push = gateway.expectOne(({ url }) => url.includes('homes/add/push'));
      expect(push.request.body).toEqual({ dawaId: 'a' });
      push.flush({});
      gateway.expectOne(({ url }) => url.includes('homes/add/pull')).flush({ homeNotAdded });
      // Runs the promise callbacks that are pending after the answer; the clock itself doesn't
      // move.
      await vi.advanceTimersByTimeAsync(0);
      fixture.detectChanges();
    };
    // A failure elsewhere on the page does not concern this drawer.
    store.dispatch(LivingSiteActions.loansKeyFiguresLoadError({ error: {} }));
    await add(true);
    // Exactly one message: the refusal is shown and the failure of the key figures is not.
    expect(page.querySelectorAll('kit-empty-state')).toHaveLength(1);
    // The choice survives the refusal, so the button works again and the second attempt needs no
    // new search.
    expect([modal().isClosed, button.disabled]).toEqual([false, false]);
    await add(false);
    expect(modal().isClosed).toBe(true);
    // Adding a home makes the app load the valuations again. Without such a request this call
    // would throw, so it also proves the reload.
    answer('get/homes/valuations', { homes: [home] });
  });
});

// Home 1 was in the list before, so finding it again proves nothing and the outcome is an error.
// Home 2 is new, so the home was added and no message remains. The second row for home 1 shows
// that the longer list alone isn't enough.
test.each([
  ['1', { error: {} }],
  ['2', {}],
])('after an unknown answer to an added home the app finds home %s', async (propertyNo, outcome) => {
  vi.useFakeTimers();
  // The list from before the attempt, which the later reads are compared with.
  store.dispatch(ValuationsActions.loadSuccess({ valuations: [home] }));
  store.dispatch(AddHomeActions.startFlow({ dawaId: 'a' }));
  gateway.expectOne(({ url }) => url.includes('homes/add/push')).flush({});
  gateway.expectOne(({ url }) => url.includes('homes/add/pull')).flush({ status: 'NOT_OWNER' });
  // The checks come at once, after 2 seconds and after 4 more.
  for (const pause of [0, 2000, 4000]) {
    await vi.advanceTimersByTimeAsync(pause);
    // A round may have no request once the outcome is settled, so this uses match, which accepts
    // none, and not expectOne.
    const [reload] = gateway.match(`${A}/get/homes/valuations`);
    reload?.flush({ homes: [home, { ...home, propertyNo }] });
  }
  // Lets the callbacks of the last answer finish before the state is read.
  await vi.advanceTimersByTimeAsync(0);
  const { behaviours, processingAddHomeFlow } = await firstValueFrom(
    TestBed.inject(LoansKeyFiguresFacade).addHomeFlow$,
  );
  expect([behaviours, processingAddHomeFlow]).toEqual([outcome, false]);
  // Gives the tests that follow real timers again.
  vi.useRealTimers();
});

describe('an event from another page', () => {
  // A loan that may be opened; the tests below change one condition at a time.
  const detail = { propertyNo: '1', documentId: 'd', inFrozenZone: false, firstRateFixingDate: '01.04.2025' };

  test('opens the options of a loan', () => {
    // The stub records the call and keeps the router from really navigating.
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    raiseLivingEvent('navigateFromLoanCardToLoanListOptions', detail);
    expect(navigate).toHaveBeenCalledExactlyOnceWith([expect.stringMatching(/\/living\/loan-list-options$/)], {
      queryParams: { propertyNo: '1', documentId: 'd' },
    });
  });

  test("shows an alert if the loan's interest is about to be set", () => {
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate');
    // This flag alone must stop the navigation; the store holds no loans here.
    raiseLivingEvent('navigateFromNotificationToLoanListOptions', { ...detail, inFrozenZone: true });
    expect(overlays().alerts).toHaveLength(1);
    expect(navigate).not.toHaveBeenCalled();
  });

  test('shows an alert if the loan is being changed', () => {
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate');
    // The event says nothing about the change in progress. The app has to find the loan in the
    // store by its property number and document id, so both must equal those in detail.
    const loans = [{ documentId: 'd', shortName: 'F5', creditorName: 'Bank', beingProcessed: true }];
    const loansKeyFigures = { homes: [{ propertyNo: '1', name: 'Lindeallé 14', loans }] };
    store.dispatch(LivingSiteActions.loansKeyFiguresLoadSuccess({ loansKeyFigures }));
    raiseLivingEvent('navigateFromNotificationToLoanListOptions', detail);
    expect(overlays().alerts).toHaveLength(1);
    expect(navigate).not.toHaveBeenCalled();
  });

  test('opens the drawer to add a home', () => {
    // The same event that the add-home button raises.
    raiseLivingEvent('openAddHomeDrawer', undefined);
    expect(overlays().modals[0].config).toMatchObject({ component: DawaSearchComponent, flavor: 'drawer' });
  });
});

test('a promotion only links to a safe address', () => {
  const fixture = TestBed.createComponent(PromotionCardComponent);
  // Reuses one component and changes only its input, so the second link also shows that the first
  // address doesn't linger.
  const linkTo = (redirectLink: string) => {
    fixture.componentRef.setInput('config', { redirectLink });
    fixture.detectChanges();
    return (fixture.nativeElement as HTMLElement).querySelector('a')?.getAttribute('href');
  };
  expect(linkTo('https://kelvorabank.example/bolig')).toBe('https://kelvorabank.example/bolig');
  // null means that the link is there without an href. If the link itself were gone, the result
  // would be undefined and this check would fail.
  expect(linkTo('javascript:alert(1)')).toBeNull();
});

test("the notice about a loan that can't be shown closes before it opens the start page", async () => {
  const fixture = TestBed.createComponent(PriorityLoanNoticeComponent);
  fixture.componentRef.setInput('productName', 'Prioritetslån Plus');
  fixture.detectChanges();
  byTestId(fixture.nativeElement as HTMLElement, 'to-overview')?.click();
  // Read right after the click: the notice is already closed and the navigation hasn't started,
  // which proves the order.
  expect([modal().isClosed, navigateToId.mock.calls.length]).toEqual([true, 0]);
  // The navigation follows asynchronously, so the check is repeated until it passes or times out.
  await vi.waitFor(() => expect(navigateToId).toHaveBeenCalledExactlyOnceWith('for-you'));
});
