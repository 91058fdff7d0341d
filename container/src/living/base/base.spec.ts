/*
 * Exercises the services, stores and inputs of this folder through their real providers, with the
 * HTTP backend, the SDK and the kit replaced by testing versions. Before each test a new injector
 * is built, so no store state passes from one test to the next. A typical test calls a facade or
 * service, answers the open request through `gateway`, and then reads the observables.
 * `dispatched`, `toggle` and `trackUserAction` are shared with the providers: they record actions,
 * switch features and catch telemetry. Order matters in most flows, because a request can only be
 * answered after something has subscribed to it.
 */
import { type HttpHeaders, type HttpRequest, type HttpResponse } from '@angular/common/http';
import { HttpTestingController } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';
import { Router } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideState, provideStore } from '@ngrx/store';
import { FEATURE_TOGGLING_STRATEGY, TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { Overlays } from '@tx-q7700/kit';
import { type FakeOverlays, kitHarness, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { BehaviorSubject, firstValueFrom, NEVER, Subject } from 'rxjs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { provideGatewayTesting } from '../../core/testing';
import {
  EMPTY_GUID,
  fetchLivingSettings,
  initializeOrderInterestReset,
  loanReceiptSeen,
  loansSummaryKey,
  orderInterestReset,
} from './contract';
import { ExternalAccountInputComponent } from './inputs/external-account-input.component';
import { ExternalAccountInputService } from './inputs/external-account-input.service';
import { PreRenderService } from './inputs/pre-render.service';
import { LivingRouterService } from './living-router.service';
import { LoadingOverlayQueueService } from './loading-overlay-queue.service';
import { settlementAccountsMock } from './mock/accounts';
import { livingBaseProviders } from './providers';
import {
  AdditionalLoanListOptionsService,
  DisbursementDatesService,
  FilterConfigurationService,
  LoanListOptionsService,
  LoansKeyFiguresService,
} from './requests/clients';
import { pushPull } from './requests/push-pull';
import { LoanNotificationsFacade } from './stores/loan-notifications';
import { LoansSummaryEffects, loansSummaryReducer } from './stores/loans-summary';
import { OrderInterestResetFacade } from './stores/order-interest-reset';
import { LivingSettingsFacade } from './stores/settings';
import { SettlementAccountsFacade } from './stores/settlement-accounts';
import { LivingTelemetryClickDirective } from './telemetry/living-telemetry-click.directive';
import { LivingTelemetryService } from './telemetry/living-telemetry.service';
import { toTranslationKeys } from './translation-keys';
import { toIsoDay, toUtcLikeDate } from './utilities';

const A = 'home-and-loans/boliglaan';
/**
 * Built on `A`, so a changed base path has to be edited in one place only.
 */
const C = `${A}/calculation`;

let gateway: HttpTestingController;
/**
 * Types of the actions in the order in which they reached the store.
 */
let dispatched: string[];
/**
 * Stands behind every feature toggle at once. As a `BehaviorSubject` it gives its value on
 * subscription, and a test can flip it while a request is running.
 */
let toggle: BehaviorSubject<boolean>;
const trackUserAction = vi.fn();

// The spy outlives a single test, so its calls are cleared here; the list and the toggle are
// simply made anew, before the providers refer to them.
beforeEach(() => {
  dispatched = [];
  trackUserAction.mockClear();
  toggle = new BehaviorSubject(true);
  // A reducer is handed every action, which makes it a simple recorder. Its own state stays null;
  // the default value is needed because NgRx passes undefined the first time.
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
      provideState(loansSummaryKey, loansSummaryReducer),
      provideEffects(LoansSummaryEffects),
      { provide: FEATURE_TOGGLING_STRATEGY, useValue: { isFeatureEnabled: () => toggle } },
      { provide: TELEMETRY_STRATEGY, useValue: { trackUserAction } },
    ],
  });
  // The first `inject` builds the injector, and with it the store and effects, whose start actions
  // also land in `dispatched`. The list is therefore emptied afterwards; in the opposite order
  // each test would begin with those entries.
  gateway = TestBed.inject(HttpTestingController);
  dispatched.length = 0;
});

/**
 * Compares the address without its query, and throws unless exactly one open request matches, so
 * each call also proves that no duplicate was sent. The status text has to be given because
 * Angular refuses a custom status without one.
 */
const answer = (path: string, body: object | null, status = 200) =>
  gateway.expectOne(({ url }) => url === path).flush(body, { status, statusText: `${status}` });

/**
 * Resolves in a later timer task, so promise callbacks that are already queued run first.
 */
const settled = () => new Promise((done) => setTimeout(done));

describe('a calculation', () => {
  // Subscribes at once, so the first request is open when this returns. The three spies tell apart
  // a result, an error and a plain completion; a test that never cancels can leave the subject
  // out.
  const pull = (cancel$ = new Subject<void>()) => {
    const seen = { result: vi.fn(), failure: vi.fn(), end: vi.fn() };
    TestBed.inject(LoanListOptionsService)
      .pullLoanListOptions('1', () => cancel$)
      .subscribe({ next: seen.result, error: seen.failure, complete: seen.end });
    return seen;
  };

  // Both 202 and 500 lead to another request. No time passes between the answers, so a delay
  // before the next attempt would make `answer` throw.
  test('is requested again at once until it is ready', () => {
    const { result } = pull();
    [202, 500, 202].forEach((status) => answer(`${C}/loanlistoptions/pull/1`, null, status));
    answer(`${C}/loanlistoptions/pull/1`, { refinanceOptions: [] });
    expect(result).toHaveBeenCalledExactlyOnceWith({ refinanceOptions: [] });
  });

  // The loop answers requests 0 to 10, which is eleven. `verify` would throw if a twelfth were
  // open. The error that comes out is the last response itself, still with status 202.
  test('fails if it is not ready after eleven requests', () => {
    const { result, failure } = pull();
    for (let count = 0; count < 11; count++) answer(`${C}/loanlistoptions/pull/1`, null, 202);
    gateway.verify();
    expect(result).not.toHaveBeenCalled();
    expect((failure.mock.calls[0][0] as HttpResponse<unknown>).status).toBe(202);
  });

  // Unlike a 500, an error named `TimeoutError` is not followed by a new attempt. The cast is
  // needed because `error` is typed for progress events.
  test('is requested only once if the bank does not answer at all', () => {
    const { failure } = pull();
    const timeout = new DOMException('', 'TimeoutError') as unknown as ProgressEvent;
    gateway.expectOne(`${C}/loanlistoptions/pull/1`).error(timeout);
    gateway.verify();
    expect(failure).toHaveBeenCalledOnce();
  });

  // The 202 has already started a second request when the cancellation comes. That request is
  // aborted, and the subscriber sees only the completion: 0 results, 0 errors, 1 end.
  test('ends without a result when it is cancelled', () => {
    const cancel$ = new Subject<void>();
    const { result, failure, end } = pull(cancel$);
    answer(`${C}/loanlistoptions/pull/1`, null, 202);
    cancel$.next();
    expect(gateway.expectOne(`${C}/loanlistoptions/pull/1`).cancelled).toBe(true);
    expect([result, failure, end].map(({ mock }) => mock.calls.length)).toEqual([0, 0, 1]);
  });

  // The pull function must not even be called before the push emits. One emission is enough; the
  // push doesn't have to complete.
  test('is fetched only after the bank has accepted the request', () => {
    const push$ = new Subject<string>();
    const pull$ = vi.fn(() => NEVER);
    pushPull(() => push$, pull$).subscribe();
    expect(pull$).not.toHaveBeenCalled();
    push$.next('');
    expect(pull$).toHaveBeenCalledOnce();
  });

  // Each subscription is answered with 202 and then 200, so it makes two attempts. The header must
  // be equal within a subscription and differ between the two, although both use the same request
  // object.
  test('of an additional loan uses the same id for all attempts', () => {
    const service = TestBed.inject(AdditionalLoanListOptionsService);
    const request = { propertyNo: '1', amount: 1, term: 30, allProducts: false, instalmentFreedomTypes: [] };
    const ids = [1, 2].map(() => {
      service.additionalLoanListOptions(request).subscribe();
      const tries = [202, 200].map((status) => {
        const call = gateway.expectOne(`${A}/additionalloanlistoptions`);
        call.flush(null, { status, statusText: '' });
        return call.request.headers.get('external-correlation-id');
      });
      expect(tries[0]).toBe(tries[1]);
      return tries[0];
    });
    expect(ids[0]).not.toBe(ids[1]);
  });

  // Here a 202 is a result and not a reason to ask again: the caller gets the whole response and
  // reads its status. `firstValueFrom` subscribes immediately, so the request is open before the
  // promise is awaited.
  test('of the automation status is returned even if it is not ready', async () => {
    const request = { propertyNo: '1', documentId: '2' };
    const response = firstValueFrom(TestBed.inject(LoanListOptionsService).automationStatusPull(request));
    answer(`${C}/loanlistoptions/automation-status/pull`, null, 202);
    expect((await response).status).toBe(202);
  });
});

describe('requests', () => {
  // Hands out the request without answering it, for tests that look only at what was sent.
  const expectRequest = (path: string): HttpRequest<unknown> => gateway.expectOne(({ url }) => url === path).request;

  // The undefined third argument leaves no trace in the query, while the space in the account
  // number is encoded as `%20`. The version travels in the `Accept` header, not in the address.
  test('leave out empty parameters, and contain the version', () => {
    TestBed.inject(LoansKeyFiguresService).getLoansDetails('1', 'doc', undefined, '7170 1').subscribe();
    const { headers, params } = expectRequest(`${A}/loandetails/1`);
    expect((headers as HttpHeaders).get('Accept')).toBe('application/vnd.corvelle-v2.0+json');
    expect(params.toString()).toBe('documentId=doc&accountNo=7170%201');
  });

  // The loan number 7 is passed in both cases, but is sent only together with `EMPTY_GUID`. Any
  // other document id identifies the loan by itself, so the query stays empty.
  test.each([
    [EMPTY_GUID, 'loanId=7'],
    ['doc', ''],
  ])('identify a loan with the document %s by %j', (documentId, query) => {
    TestBed.inject(FilterConfigurationService).getLoanListOptionsFilterConfiguration('1', documentId, 7).subscribe();
    expect(expectRequest(`${A}/filterconfiguration/1/${documentId}`).params.toString()).toBe(query);
  });

  // One date comes as a number and one as an object with `epochMilli`; both become ISO days.
  // Months count from 0 in `Date.UTC`, so 11 is December and 7 is August. The text that is no date
  // is dropped, and `toEqual` accepts a last day that is absent or undefined.
  test('for payout days accept every date format, and work without a last day', async () => {
    const days = firstValueFrom(TestBed.inject(DisbursementDatesService).getDisbursementCalendarDates());
    const bankHolidays = [Date.UTC(2026, 11, 25), 'a holiday'];
    const minDate = { epochMilli: Date.UTC(2026, 7, 14) };
    answer(`${A}/disbursementcalendardates/additionalloan`, { minDate, bankHolidays });
    expect(await days).toEqual({ minDate: '2026-08-14', bankHolidays: ['2026-12-25'] });
  });

  // The toggle starts as true. Flipping it during the request cancels the first address and asks
  // the second one, within the same subscription.
  test('for the summary use the address that the toggle selects', () => {
    TestBed.inject(LoansKeyFiguresService).getLoansSummary().subscribe();
    const previous = gateway.expectOne(`${A}/loans/summary/qz`);
    toggle.next(false);
    expect(previous.cancelled).toBe(true);
    gateway.expectOne(`${C}/loans/summary/qz`);
  });
});

describe('stores', () => {
  // Two calls come before any answer, yet only one request is open, or `answer` would throw. After
  // the 500 the next request is already waiting without a further call. Once the settings have
  // arrived, the third call sends nothing, which leaves two fetch actions for three calls.
  test('the settings are loaded once, and again after a failure', async () => {
    const facade = TestBed.inject(LivingSettingsFacade);
    facade.loadSettings();
    facade.loadSettings();
    answer(`${A}/settings`, {}, 500);
    answer(`${A}/settings`, { additionalLoanMinimumAmount: 50_000 });
    facade.loadSettings();
    gateway.verify();
    expect(dispatched.filter((type) => type === fetchLivingSettings.type)).toHaveLength(2);
    expect(await firstValueFrom(facade.additionalLoanMinimumAmount$)).toBe(50_000);
  });

  // An answer without a list gives an empty list. The failed reload then sets the error but leaves
  // that list in place, so the two observables have to be read independently.
  test('the notifications stay on screen if they can’t be loaded again', async () => {
    const facade = TestBed.inject(LoanNotificationsFacade);
    facade.loadNotifications();
    answer(`${A}/notifications/loans`, {});
    facade.loadNotifications();
    answer(`${A}/notifications/loans`, {}, 500);
    expect(await firstValueFrom(facade.hasError$)).toBe(true);
    expect(await firstValueFrom(facade.notifications$)).toEqual([]);
  });

  test('an interest reset is ordered once, and a failure is reported', async () => {
    const facade = TestBed.inject(OrderInterestResetFacade);
    // Reads loading, approval and error in that order. The error is reduced to a boolean, because
    // only its presence matters here.
    const state = async () => [
      await firstValueFrom(facade.orderInterestResetLoading$),
      await firstValueFrom(facade.orderInterestResetAgreementApproved$),
      !!(await firstValueFrom(facade.orderInterestResetError$)),
    ];
    const order = orderInterestReset({
      propertyNo: '1',
      documentId: '4',
      interestResetId: '2',
      interestResetOptionId: '3',
    });
    const path = `${C}/loanlistoptions/orderinterestreset`;

    // The second dispatch comes while the first order is still running and must not send another
    // one; `expectOne` would throw at two requests.
    facade.dispatch(order);
    facade.dispatch(order);
    expect(await state()).toEqual([true, null, false]);
    const call = gateway.expectOne(path);
    // `documentId` is part of the action but not of the body. It matters later, when the receipt
    // for the same loan has been seen.
    expect(call.request.body).toEqual({ propertyNo: '1', interestResetId: '2', interestResetOptionId: '3' });
    // A 422 is a definite refusal: loading ends, the error is set and an alert opens.
    call.flush({}, { status: 422, statusText: '' });
    await settled();
    expect(await state()).toEqual([false, null, true]);
    expect((TestBed.inject(Overlays) as FakeOverlays).alerts[0].config).toMatchObject({
      title: 'interestResetAgreement_errorTitle',
      message: 'interestResetAgreement_errorText',
    });

    // A connection error leaves open whether the order arrived. The loans are therefore requested,
    // here three times, before the customer is told that the outcome is unknown. The pause in the
    // loop lets each following request go out before it is answered.
    facade.dispatch(order);
    gateway.expectOne(path).error(new ProgressEvent('error'));
    for (let count = 0; count < 3; count++) {
      await settled();
      answer(`${A}/loans`, {});
    }
    await settled();
    expect((TestBed.inject(Overlays) as FakeOverlays).alerts[1].config.title).toBe(
      'loanListOptions_orderUnknown_title',
    );

    facade.dispatch(order);
    // The customer leaves the page and comes back.
    facade.dispatch(initializeOrderInterestReset());
    // Initializing the page again must not reset an order that is still running; otherwise the
    // customer could order twice.
    expect(await state()).toEqual([true, null, false]);
    answer(path, {});
    await settled();
    // The approval also survives an initialization. It is cleared only after the receipt for the
    // same property and document has been seen and the page is initialized once more.
    facade.dispatch(initializeOrderInterestReset());
    expect(await state()).toEqual([false, true, false]);
    facade.dispatch(loanReceiptSeen({ propertyNo: '1', documentId: '4' }));
    facade.dispatch(initializeOrderInterestReset());
    expect(await state()).toEqual([false, null, false]);
  });

  // Before the accounts arrive the name is empty; then the preselected account applies. A choice
  // can be a main account or one nested in `shadowAccounts`. The failed reload at the end doesn't
  // count as empty or failed, because accounts from the earlier load are still there.
  test('a loan is paid out to the account that the bank has selected, until the customer chooses another', async () => {
    const facade = TestBed.inject(SettlementAccountsFacade);
    const name = () => firstValueFrom(facade.selectedSettlementAccountName$);
    facade.loadSettlementAccounts();
    expect(await name()).toBe('');
    gateway.expectOne(`${A}/accounts`).flush(settlementAccountsMock);
    expect(await name()).toBe('Budgetkonto, Disponibel');
    facade.setSelectedAccount(settlementAccountsMock[2]);
    expect(await name()).toBe('Lønkonto');
    facade.setSelectedAccount(settlementAccountsMock[1].shadowAccounts![1]);
    expect(await firstValueFrom(facade.selectedSettlementAccount$)).toMatchObject({ name: 'Budgetkonto, Bolig' });
    facade.loadSettlementAccounts();
    gateway.expectOne(`${A}/accounts`).error(new ProgressEvent('error'));
    expect(await firstValueFrom(facade.settlementAccountsIsEmptyOrHasError$)).toBe(false);
  });

  // Silence is reported as failure at exactly 10,000 ms: after 9,999 the accounts are still
  // awaited, and one more millisecond ends that.
  test('the accounts count as failed while the bank is silent for 10 seconds, and are used when they come', async () => {
    vi.useFakeTimers();
    const facade = TestBed.inject(SettlementAccountsFacade);
    const load = () => {
      facade.loadSettlementAccounts();
      return gateway.expectOne(`${A}/accounts`);
    };
    const request = load();
    await vi.advanceTimersByTimeAsync(9_999);
    expect(await firstValueFrom(facade.isAwaited$)).toBe(true);
    await vi.advanceTimersByTimeAsync(1);
    // The fake clock is needed only for the timeout. Real timers come back before the rest, as
    // `settled` in other tests depends on them too.
    vi.useRealTimers();
    expect(await firstValueFrom(facade.isAwaited$)).toBe(false);
    expect(await firstValueFrom(facade.hasFailed$)).toBe(true);
    // The first request is still alive after the timeout, so a retry runs beside it. Its late
    // answer is used, clears the failure and cancels the retry; `flush` would throw if the first
    // one had been cancelled.
    const retried = load();
    request.flush([{ publicId: 'salary', name: 'Lønkonto' }]);
    expect(retried.cancelled).toBe(true);
    expect(await firstValueFrom(facade.hasFailed$)).toBe(false);
    expect(await firstValueFrom(facade.selectedSettlementAccountName$)).toBe('Lønkonto');
  });

  // A successful answer without a body and a server error lead to the same outcome for the page.
  test.each([
    [null, 200],
    ['failed', 500],
  ])('there is no account after the answer %j', async (body, status) => {
    const facade = TestBed.inject(SettlementAccountsFacade);
    facade.loadSettlementAccounts();
    gateway.expectOne(`${A}/accounts`).flush(body, { status, statusText: '' });
    expect(await firstValueFrom(facade.settlementAccountsIsEmptyOrHasError$)).toBe(true);
  });
});

// The spy keeps the router from really navigating, so no route has to exist. `accessToRefinance`
// appears in the query although the call doesn't pass it.
test('pages open below the base path', () => {
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  const service = TestBed.inject(LivingRouterService);
  void service.navigateToLoanDetails('1', 'doc', 7, '7170 1');
  expect(navigate).toHaveBeenCalledWith(['/tmq/living/loan-details'], {
    queryParams: { propertyNo: '1', documentId: 'doc', loanId: 7, accountNo: '7170 1', accessToRefinance: true },
  });
});

describe('telemetry', () => {
  // In the name, letters become lower case, each run of other characters becomes one underscore,
  // and the end is trimmed; the original text is kept as `eventType`. Of the long text the spaces
  // go first, then 300 characters are cut to 256. Blank and null values are left out, but 0 is
  // kept.
  test('uses one format for names of events, and shortens long texts', () => {
    const event = { type: 'Living Site - Add Home!', long: `  ${'x'.repeat(300)}`, empty: '   ', count: 0, none: null };
    TestBed.inject(LivingTelemetryService).trackUserAction(event);
    expect(trackUserAction).toHaveBeenCalledWith({
      type: 'qzl_living_site_add_home',
      eventType: 'Living Site - Add Home!',
      long: 'x'.repeat(256),
      count: 0,
    });
  });

  // A click on a button also bubbles to the surrounding `div`, which carries the directive too.
  // The name is built from code name, postfix and `click`, giving `qzl_x_y_click`, unless an
  // explicit type replaces it, giving `qzl_z`.
  test('reports a click once, for the innermost control', () => {
    @Component({
      imports: [LivingTelemetryClickDirective],
      template: `
        <div qzlTelemetryClick="card">
          <button qzlTelemetryClick="x" [telemetryData]="{ typePostfix: 'y' }">Vis</button>
          <button qzlTelemetryClick="x" qzlTelemetryType="z">Skjul</button>
        </div>
      `,
    })
    class CardComponent {}
    const fixture = TestBed.createComponent(CardComponent);
    fixture.detectChanges();
    (fixture.nativeElement as HTMLElement).querySelectorAll('button').forEach((button) => button.click());
    // Comparing the whole array also checks the count: two clicks give two events, where reporting
    // the card as well would give four.
    expect(trackUserAction.mock.calls.map(([event]) => event as object)).toEqual([
      expect.objectContaining({
        type: 'qzl_x_y_click',
        codeName: 'x',
        textContent: 'Vis',
        url: '/',
        domSiblingIndex: 0,
      }),
      expect.objectContaining({ type: 'qzl_z', domSiblingIndex: 1 }),
    ]);
  });
});

// All requests of a run are made in one go, and the queue acts on them afterwards. Neighbouring
// duplicates merge, and a hide between two shows is dropped so that the overlay doesn't flicker. A
// show followed by a final hide keeps both steps.
test('the loading overlay skips requests that a later one cancels', async () => {
  const calls: string[] = [];
  const overlays = TestBed.inject(Overlays);
  vi.spyOn(overlays, 'showLoadingOverlay').mockImplementation(async () => void calls.push('show'));
  vi.spyOn(overlays, 'hideLoadingOverlay').mockImplementation(async () => void calls.push('hide'));
  const queue = TestBed.inject(LoadingOverlayQueueService);
  // Returns a copy, because the next run empties the shared array.
  const run = async (...requests: ('show' | 'hide')[]) => {
    calls.length = 0;
    requests.forEach((request) => (request === 'show' ? queue.showLoadingOverlay(true) : queue.hideLoadingOverlay()));
    await new Promise((resolve) => setTimeout(resolve));
    return [...calls];
  };
  expect(await run('show', 'hide', 'show')).toEqual(['show']);
  expect(await run('show', 'hide')).toEqual(['show', 'hide']);
  expect(await run('hide', 'hide', 'show', 'show')).toEqual(['hide', 'show']);
});

// `getHours` reads local time, so the date has to be midnight where the code runs. `new
// Date('2024-12-30')` would be midnight in UTC, which is still the 29th in zones west of it.
test('a day stays the same in every time zone', () => {
  expect(toIsoDay(toUtcLikeDate('2024-05-31'))).toBe('2024-05-31');
  expect(toUtcLikeDate('2024-12-30').getHours()).toBe(0);
});

// A key is the path of the property, joined with dots: `c` inside `b` becomes `b.c`. Empty texts
// get a key as well, whereas null stays null.
test('each text is replaced by its key', () => {
  expect(toTranslationKeys({ a: 'Text', b: { c: '', d: null } })).toEqual({ a: 'a', b: { c: 'b.c', d: null } });
});

// The first and third calls have equal arguments but different answers, so the service remembers
// what happened between them. The calls must run in this order, which an array literal guarantees.
test('a card that was rendered once stays rendered', () => {
  const service = new PreRenderService();
  expect([service.preRender(0, 3, 1), service.preRender(2, 3, 1), service.preRender(0, 3, 1)]).toEqual([
    false,
    true,
    true,
  ]);
});

describe('an account in another bank', () => {
  // Elements can only receive focus while they are part of the document, and one test checks the
  // focused element.
  const open = () => {
    const fixture = TestBed.createComponent(ExternalAccountInputComponent);
    document.body.append(fixture.nativeElement as HTMLElement);
    return { ...kitHarness(fixture), fixture };
  };

  test('can be confirmed once both numbers are long enough', async () => {
    const { get, type, text, fixture } = open();
    await fixture.whenStable();
    const ok = () => document.querySelector<HTMLButtonElement>('[data-testid=okButton]')!;
    expect(ok().disabled).toBe(true);

    // Leaving the empty field is enough to show an error; nothing has to be typed first.
    get('accountNumberInput').dispatchEvent(new FocusEvent('focusout'));
    await fixture.whenStable();
    expect(text('accountNumberField')).toContain('loanListOptions_regNumberMustNotBeEmpty');

    // The fourth digit moves the focus in a timer callback, so the test has to wait for it.
    await type('regNumberInput', '7170');
    await vi.waitFor(() => expect(document.activeElement).toBe(get('accountNumberInput')));
    // One digit is below the minimum of two, so the message changes from empty to invalid and the
    // button stays disabled.
    await type('accountNumberInput', '1');
    get('accountNumberInput').dispatchEvent(new FocusEvent('focusout'));
    await fixture.whenStable();
    expect(text('accountNumberField')).toContain('loanListOptions_invalidAccountNumber');
    expect(ok().disabled).toBe(true);

    // The second digit reaches the minimum, and the button is enabled without leaving the field.
    await type('accountNumberInput', '2');
    expect(ok().disabled).toBe(false);
  });

  test('accepts only digits', () => {
    const service = new ExternalAccountInputService();
    const control = new FormControl('', { nonNullable: true });
    const field = document.createElement('input');
    field.value = '71a70';
    field.setSelectionRange(3, 3);
    // No form directive connects the control to this field, so the subscription copies the value.
    // It has to happen during `setValue`, because the caret is placed right after it.
    control.valueChanges.subscribe((value) => (field.value = value));
    service.handleInput({ target: field } as unknown as Event, control);
    // The caret stood behind `71a`. Two digits lie before it, so after the removal it stands at 2.
    expect([control.value, field.selectionStart]).toEqual(['7170', 2]);

    const paste = (text: string) => {
      const event = { preventDefault: vi.fn(), clipboardData: { getData: () => text } };
      service.handlePaste(event as unknown as ClipboardEvent, control, 10);
      expect(event.preventDefault).toHaveBeenCalled();
      return control.value;
    };
    // The separator doesn't count towards the limit of ten, so eight digits are accepted. Eleven
    // digits are ignored as a whole, not shortened, and the earlier value remains.
    expect(paste('1234-5678')).toBe('12345678');
    expect(paste('12345678901')).toBe('12345678');
  });
});
