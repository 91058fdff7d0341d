/*
 * Tests the pages about homes and loans through the real store, reducers and effects, with only
 * the gateway, the kit and a few services replaced. A typical test dispatches an action, answers
 * the requests that follow with `answer`, and then checks the facade, the rendered elements or the
 * recorded actions. Requests must be answered in the order in which the effects send them, because
 * the next one often goes out only after the last answer. `configure` builds everything anew
 * before each test.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Action, provideStore, Store } from '@ngrx/store';
import { FEATURE_TOGGLING_STRATEGY, TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { firstValueFrom, of } from 'rxjs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { WebViewService } from '../../core';
import { ENVIRONMENT } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import {
  EMPTY_GUID,
  loanChangeOrdered,
  type LoanNotification,
  LoanNotificationsActions,
  type LoansSummary,
} from '../base/contract';
import { LivingRouterService } from '../base/living-router.service';
import { livingBaseProviders } from '../base/providers';
import { type LoanListOptionsEventDetail, ValuationsActions, valuationsKey } from '../homes/contract';
import { valuationsReducer } from '../homes/valuations.store';
import { AddHomeActions, ExternalLiabilitiesActions, type Home, type HomeLoan, LivingSiteActions } from './contract';
import { EConsentService } from './e-consent/e-consent.service';
import { LoanConsentMissingComponent } from './e-consent/loan-consent-missing.component';
import { HomeLoansComponent } from './home-loans.component';
import { LoanComponent } from './loans/loan.component';
import { LoansSummaryComponent } from './loans/loans-summary.component';
import { LoansKeyFiguresFacade } from './loans-key-figures.facade';
import { LoanNotificationsComponent } from './notifications/loan-notifications.component';
import { livingSiteProviders } from './providers';

/**
 * Requests are matched by how their address starts, so these prefixes must be complete from the
 * first character.
 */
const A = 'home-and-loans/boliglaan';
const C = `${A}/calculation`;

/**
 * Assigned again by each call of `configure`. Tests must read them afterwards and not keep an
 * older instance.
 */
let gateway: HttpTestingController;
let store: Store;
let facade: LoansKeyFiguresFacade;
let dispatched: Action[];
/**
 * Lives outside `configure`, so that a test can prepare its result before the service is created.
 */
const openWebView = vi.fn();

/**
 * `platforms` is what the kit reports about the device; without it, the tests run as in an
 * ordinary browser.
 */
function configure(platforms: string[] = []): void {
  dispatched = [];
  // A reducer that keeps no state but sees each action, including those sent by effects. This is
  // how tests can check actions that leave no trace in the state.
  const record = (state = null, action: Action) => {
    dispatched.push(action);
    return state;
  };
  // The reducer for valuations is registered here because `noContent$` also depends on them, and
  // `livingSiteProviders` doesn't bring it.
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideKitTesting({ platforms: platforms as never }),
      provideGatewayTesting(),
      provideStore({ record, [valuationsKey]: valuationsReducer }),
      ...livingBaseProviders,
      ...livingSiteProviders,
      { provide: ENVIRONMENT, useValue: { eConsentUrl: 'https://consent.example' } },
      { provide: FEATURE_TOGGLING_STRATEGY, useValue: { isFeatureEnabled: () => of(true) } },
      { provide: TELEMETRY_STRATEGY, useValue: { trackUserAction: vi.fn() } },
      { provide: WebViewService, useFactory: () => ({ openWebView }) },
    ],
  });
  // Injecting creates the module, after which its providers can't be changed. A test that needs
  // other platforms must reset it first.
  gateway = TestBed.inject(HttpTestingController);
  store = TestBed.inject(Store);
  facade = TestBed.inject(LoansKeyFiguresFacade);
}
beforeEach(() => {
  // Clears the calls as well as any prepared result, since the mock is shared by all tests.
  openWebView.mockReset();
  configure();
});

/** Answers the request for `path`; "…" stands for the id of a calculation. */
function answer(path: string, body: object | null, status = 200) {
  // Without "…" the whole path is the start and any ending matches. With it, `…/push/…` matches
  // each push of that kind, whatever its id.
  const [start, end = ''] = path.split('…');
  // Fails unless exactly one open request matches, so a call of `answer` also proves that the
  // request was sent, and sent once.
  const call = gateway.expectOne(({ url }) => url.startsWith(start!) && url.endsWith(end));
  call.flush(body, { status, statusText: `${status}` });
  // Returned so that a test can check the body, the address or the response type.
  return call.request;
}
const types = () => dispatched.map(({ type }) => type);
/**
 * Has neither `documentId` nor `loanId` by default, so a test that depends on the identity of a
 * loan must set one. The `shortName` F5 matches the `loanName` of the notifications below.
 */
const loan = (changes: Partial<HomeLoan> = {}): HomeLoan => ({
  propertyNo: '1',
  shortName: 'F5',
  creditorName: 'Kelvora',
  ...changes,
});
/**
 * Puts the bank's homes straight into the store, without a request that would need an answer.
 */
const loadHomes = (homes: readonly Home[]) =>
  store.dispatch(LivingSiteActions.loansKeyFiguresLoadSuccess({ loansKeyFigures: { homes } }));

function render<T>(component: Type<T>, inputs: Record<string, unknown> = {}) {
  const fixture = TestBed.createComponent(component);
  // Inputs must be set before the first change detection, because reading a required input without
  // a value throws.
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  fixture.detectChanges();
  const element = fixture.nativeElement as HTMLElement;
  // Searches anew on each call and returns null if there is no such element, so it also serves to
  // check that something is absent.
  const find = (testId: string) => element.querySelector<HTMLElement>(`[data-testid="${testId}"]`);
  return { fixture, element, find, component: fixture.componentInstance };
}

describe('homes', () => {
  // Both sources know home 1 and the loan D1, which must appear once. The empty guid identifies
  // nothing, so those two loans are told apart by their `loanId`, 7 and 8. The bank's loans come
  // first.
  test('are listed once, with the loans from all lenders', async () => {
    const own = [loan({ documentId: 'D1' }), loan({ documentId: EMPTY_GUID, loanId: 7 })];
    loadHomes([{ propertyNo: '1', name: 'Her', loans: own }]);
    const others = [
      loan({ documentId: 'D1' }),
      loan({ documentId: EMPTY_GUID, loanId: 8 }),
      loan({ documentId: 'D2' }),
    ];
    const homes = [
      { propertyNo: '1', name: 'Her', loans: others },
      { propertyNo: '2', name: 'Der' },
    ];
    store.dispatch(ExternalLiabilitiesActions.pushPullSuccess({ liabilities: { homes } }));
    const [first, second] = await firstValueFrom(facade.homes$);
    expect(first!.loans!.map(({ documentId, loanId }) => [documentId, loanId])).toEqual([
      ['D1', undefined],
      [EMPTY_GUID, 7],
      [EMPTY_GUID, 8],
      ['D2', undefined],
    ]);
    // A home that only the other source knows is added as it is, even without loans.
    expect(second).toEqual({ propertyNo: '2', name: 'Der' });
  });

  // The third loan has a document and access to refinancing, so it is the missing number of its
  // home that keeps the options button away.
  test('without a number list all their loans, but no buttons that need the number', () => {
    store.dispatch(LivingSiteActions.entry());
    // An id of 0, as a number or as text, must not make different loans count as one: all three
    // are expected below.
    const loans = [loan({ loanId: '0' }), loan({ loanId: 0 }), loan({ documentId: 'D', accessToRefinance: true })];
    answer(`${A}/loans`, {
      homes: [
        { name: 'Her', loans },
        { propertyNo: null, name: 'Der', loans: [loan()] },
      ],
    });
    const { element, find } = render(HomeLoansComponent);
    const sections = [...element.querySelectorAll('qzl-site-home')];
    expect(sections.map((home) => home.querySelectorAll('qzl-loan').length)).toEqual([3, 1]);
    expect([find('new-loan-button'), find('loan-list-options-button')]).toEqual([null, null]);
  });

  // Starts with a failure while nothing is stored, then goes through a success and another
  // failure. Only the first failure leaves the page without loans.
  test('stay on screen while they load again, and if that fails', () => {
    store.dispatch(LivingSiteActions.entry());
    const { fixture, element } = render(HomeLoansComponent);
    answer(`${A}/loans`, null, 500);
    fixture.detectChanges();
    expect(element.textContent).toContain('livingSite_errorTitle');
    // The 500 comes after the 200 on purpose: the loan counted then is the one stored by the round
    // before.
    for (const status of [200, 500]) {
      store.dispatch(LivingSiteActions.entry());
      answer(`${A}/loans`, { homes: [{ propertyNo: '1', name: 'Her', loans: [loan({ documentId: 'f5' })] }] }, status);
      fixture.detectChanges();
      // The error title and the old loan appear together after the 500, because the reducer keeps
      // the figures when a load fails.
      expect([element.textContent.includes('errorTitle'), element.querySelectorAll('qzl-loan').length]).toEqual([
        status === 500,
        1,
      ]);
    }
    // A change that was just ordered can't be ordered again, although the bank hasn't listed it yet.
    store.dispatch(loanChangeOrdered({ documentId: 'f5' }));
    // The fixture doesn't render by itself after a dispatch, so the mark set by the reducer is
    // visible only from here on.
    fixture.detectChanges();
    expect(element.querySelector('qzl-loan-being-processed')).not.toBeNull();
  });

  // Homes with a loan make the card available, and homes without loans make it unavailable. If
  // there are no homes at all, no update is sent.
  test.each([
    [[{ propertyNo: '1', name: 'Her', loans: [loan()] }], [true]],
    [[{ propertyNo: '1', name: 'Her' }], [false]],
    [[], []],
  ])('%j decide whether the start page shows its card', (homes, expected) => {
    store.dispatch(LivingSiteActions.loansKeyFiguresLoad());
    answer(`${A}/loans`, { homes });
    const updates = dispatched.filter(({ type }) => type === '[General/Dashboard] Update card availability');
    // Matching an array also compares its length, so the empty expectation of the last row proves
    // that nothing was dispatched.
    expect(updates).toMatchObject(expected.map((available) => ({ cardType: 'LIVING', available })));
  });
});

// An answer without `homes` is not the same as an empty list: `{}` must not claim that there are
// no loans. A priority loan that is left out of the figures also prevents the message, and is
// listed instead.
test.each([
  [{ homes: [] }, true, 0],
  [{ homes: [{ propertyNo: '1', name: 'Her' }], excludedPriorityLoans: [] }, true, 0],
  [{ homes: [], excludedPriorityLoans: [{ productName: 'Plus', creditorName: 'K' }] }, false, 1],
  [{}, false, 0],
])('the page only says that there are no loans if the bank has said so: %j', (body, isSaid, others) => {
  store.dispatch(LivingSiteActions.loansKeyFiguresLoad());
  answer(`${A}/loans`, body);
  const { element } = render(HomeLoansComponent);
  expect(element.textContent.includes('livingSite_noLoans_title')).toBe(isSaid);
  expect(element.querySelectorAll('[data-testid=priority-loan]')).toHaveLength(others);
});

// The first row leaves the valuations unloaded, and then the answer must be "not empty", since a
// value could still arrive. One valued home also counts as content; only a loaded, empty list
// gives true.
test.each([
  [undefined, false],
  [[{ propertyNo: '1', address: 'Her', outstandingDebtIsValid: true }], false],
  [[], true],
])('a customer without loans has no content only if no home has a value: %j', async (valuations, isEmpty) => {
  store.dispatch(LivingSiteActions.loansKeyFiguresLoad());
  answer(`${A}/loans`, { homes: [] });
  // The liabilities have to be answered as well, so that the valuations are the only thing that
  // differs between the rows.
  store.dispatch(ExternalLiabilitiesActions.pushPullSuccess({ liabilities: { homes: [] } }));
  if (valuations) store.dispatch(ValuationsActions.loadSuccess({ valuations }));
  expect(await firstValueFrom(facade.noContent$)).toBe(isEmpty);
});

describe('loans from other lenders', () => {
  // Walks through the whole chain: push and pull for the list of homes, then push and pull for
  // their liabilities. Each pull is requested only after its push was answered.
  test('are searched in all homes that the land register lists', async () => {
    store.dispatch(ExternalLiabilitiesActions.initializeLoad());
    answer(`${C}/customer/homes/list/push/…`, {});
    answer(`${C}/customer/homes/list/pull/…`, { homes: [{ propertyNo: '1' }, { propertyNo: '2' }] });
    const push = answer(`${C}/externalloans/liabilities/push/…`, {});
    // Both homes from the land register are searched, although the store has no homes from the
    // bank yet.
    expect(push.body).toEqual({ propertyNos: ['1', '2'] });
    expect((await firstValueFrom(facade.getLiabilitiesButtonViewModel$)).isLoading).toBe(true);
    const homes = [{ propertyNo: '2', name: 'Der', loans: [loan({ externalCreditor: true })] }];
    const pull = answer(`${C}/externalloans/liabilities/pull/…`, { homes });
    // The last segment of both addresses is the id of the calculation. The pull must ask for the
    // one that the push started.
    expect(pull.url.split('/').at(-1)).toBe(push.url.split('/').at(-1));
    expect(await firstValueFrom(facade.getLiabilitiesButtonViewModel$)).toMatchObject({
      isLoading: false,
      hasContent: true,
    });
    expect(await firstValueFrom(facade.hasExternalLoan$)).toBe(true);
  });

  // `undefined` means that no search has run, so nothing may be said yet. An empty list and a home
  // without loans both count as searched without result.
  test.each([
    [undefined, false],
    [[], true],
    [[{ propertyNo: '1', name: 'Her' }], true],
    [[{ propertyNo: '1', name: 'Her', loans: [loan({ loanId: 9 })] }], false],
  ])('are reported as missing only after a search: %j', async (homes, isShown) => {
    loadHomes([{ propertyNo: '1', name: 'Her', loans: [loan({ loanId: 1 }), loan({ loanId: 0 })] }]);
    if (homes) store.dispatch(ExternalLiabilitiesActions.pushPullSuccess({ liabilities: { homes } }));
    const text = render(HomeLoansComponent).element.textContent;
    expect(text.includes('livingSite_noExternalLoans')).toBe(isShown);
    // Undefined without a search, which gives the same expectation as false: no loans outside the
    // summary. Loan 9 is expected alone, because the loans 1 and 0 come from the bank itself.
    const isFound = JSON.stringify(homes)?.includes('"loanId":9');
    expect(await firstValueFrom(facade.loansNotInSummary$)).toMatchObject(isFound ? [{ loanId: 9 }] : []);
  });

  // Of the two external loans, only the one without any figure asks for consent; a debt of 1 kr.
  // is enough for the ordinary card. Loan 3 isn't external and never needs consent.
  test('need the customer’s consent if their lender returns no figures', () => {
    const external = { externalCreditor: true, creditorType: 'BANK' };
    const loans = [loan({ loanId: 1, ...external }), loan({ loanId: 2, ...external, outstandingDebt: '1 kr.' })];
    loadHomes([{ propertyNo: '1', name: 'Her', loans: [...loans, loan({ loanId: 3 })] }]);
    const { element } = render(HomeLoansComponent);
    // Looks at the last three elements only, since the header of the home comes before them. This
    // checks the order of the loans, too.
    expect([...element.querySelectorAll('qzl-site-home > *')].map(({ localName }) => localName).slice(-3)).toEqual([
      'qzl-loan-consent-missing',
      'qzl-loan',
      'qzl-loan',
    ]);
  });

  // Fails at the very first request, so the whole chain must end there. If the error didn't reach
  // the pull to refresh, its spinner would never stop.
  test('that could not be loaded leave the other loans on the page, and end the refresh', async () => {
    loadHomes([{ propertyNo: '1', name: 'Her', loans: [loan()] }]);
    store.dispatch(ExternalLiabilitiesActions.pullToRefreshInitialize());
    answer(`${C}/customer/homes/list/push/…`, null, 500);
    const { element } = render(HomeLoansComponent);
    expect(element.textContent).toContain('livingSite_errorTitle');
    expect(element.querySelector('qzl-loan')).not.toBeNull();
    // The reducer passes the error to this control because it was loading when the search ended.
    expect((await firstValueFrom(facade.liabilitiesPullToRefreshViewModel$)).isLoading).toBe(false);
  });
});

describe('a new home', () => {
  // Starts the flow and answers its push, which leaves the pull open for the test to decide how it
  // ends.
  const add = () => {
    store.dispatch(AddHomeActions.startFlow({ dawaId: 'D' }));
    expect(answer(`${C}/customer/homes/add/push/…`, {}).body).toEqual({ dawaId: 'D' });
  };
  // Waits for one timer first, so that promises between the answer and the state have settled
  // before the flow is read.
  const flow = async () => {
    await new Promise((done) => setTimeout(done));
    return firstValueFrom(facade.addHomeFlow$);
  };

  test('loads the homes and loans again', async () => {
    add();
    expect((await flow()).processingAddHomeFlow).toBe(true);
    answer(`${C}/customer/homes/add/pull/…`, { homeNotAdded: false });
    // Back to the initial flow, without the `dawaId`, so that the same home could be added again.
    expect(await flow()).toEqual({ behaviours: {}, processingAddHomeFlow: false });
    expect(types()).toContain('[Living - DAWA add home] finishFlow');
    // Finding this request is the check itself: it is sent only because the finished flow loads
    // the homes again.
    answer(`${A}/loans`, { homes: [{ propertyNo: '3', name: 'Ny' }] });
  });

  // The request succeeds with status 200, and the refusal is only in its body. It must still end
  // as an error of the flow.
  test('that belongs to somebody else is refused', async () => {
    add();
    answer(`${C}/customer/homes/add/pull/…`, { homeNotAdded: true });
    expect(await flow()).toEqual({ behaviours: { homeNotAdded: true }, processingAddHomeFlow: false });
  });

  // `toEqual` rejects additional defined fields, so out of hours must not show a general error as
  // well, and the other way round.
  test.each([
    [503, { outOfHours: true }],
    [500, { error: expect.anything() }],
  ])('that fails with %i shows one reason', async (status, behaviours) => {
    store.dispatch(AddHomeActions.startFlow({ dawaId: 'D' }));
    answer(`${C}/customer/homes/add/push/…`, null, status);
    expect(await flow()).toEqual({ behaviours, processingAddHomeFlow: false });
  });

  // The flow for D goes on after the customer has left it, whether it fails at the push or
  // succeeds at the pull. In both cases its outcome must not touch the flow for E.
  test.each([500, 200])(
    'that the customer has left, then ends with %i, leaves the next one as it is',
    async (status) => {
      store.dispatch(AddHomeActions.startFlow({ dawaId: 'D' }));
      store.dispatch(AddHomeActions.clearFlow());
      expect((await flow()).processingAddHomeFlow).toBe(false);
      store.dispatch(AddHomeActions.startFlow({ dawaId: 'E' }));
      // Answers the push for D. Exactly one push is open here although E has started, so E waits
      // until D has ended.
      answer(`${C}/customer/homes/add/push/…`, null, status);
      if (status === 200) answer(`${C}/customer/homes/add/pull/…`, { homeNotAdded: false });
      // If the reducer didn't compare the `dawaId`, the outcome for D would have ended the flow
      // for E here.
      expect(await flow()).toEqual({ dawaId: 'E', behaviours: {}, processingAddHomeFlow: true });
      // Only now is the push for E open. Its failure shows that E was still sent and that its own
      // outcome does arrive.
      answer(`${C}/customer/homes/add/push/…`, null, 503);
      expect(await flow()).toEqual({ behaviours: { outOfHours: true }, processingAddHomeFlow: false });
    },
  );
});

describe('consent for another lender', () => {
  const start = `${C}/externalloans/BANK/startcollectconsent`;
  // Counts the reloads instead of only looking for one, so that a repeated reload would be
  // noticed.
  const reloads = () => types().filter((type) => type === '[Living site - external loan] reloadAfterCollectConsent');

  test('is given in a new tab after the gateway has agreed; then the loans are loaded again', async () => {
    // Must come before the component is rendered, so that the delay before the reload runs on the
    // fake clock.
    vi.useFakeTimers();
    const { fixture, find, element } = render(LoanConsentMissingComponent, { loan: loan({ creditorType: 'BANK' }) });
    const overlays = TestBed.inject(FakeOverlays);
    find('collect-consent-button')!.click();
    answer(start, null, 500);
    // The dialog may open only after the gateway has agreed, so a failed request leads to an alert
    // and no modal.
    expect(overlays.modals).toEqual([]);
    // Advancing by 0 ms lets pending promises and timers without delay run, which the alert
    // depends on.
    await vi.advanceTimersByTimeAsync(0);
    expect(overlays.alerts).toHaveLength(1);
    // A second click after the failure must send a new request, so the error must not have ended
    // the effect.
    find('collect-consent-button')!.click();
    expect(answer(start, {}).responseType).toBe('text'); // The answer isn't used, so it need not be JSON.
    expect(overlays.modals).toHaveLength(1);
    // As long as the dialog is open, the card still asks for consent. It changes only when the
    // dialog closes.
    expect(element.textContent).toContain('consent_missing_flag');

    await overlays.modals[0]!.ref.close();
    // 4.9 seconds after closing, the card says that it is updating, but nothing has been loaded
    // yet. After 10 more seconds, 14.9 in all, there must be exactly one reload.
    await vi.advanceTimersByTimeAsync(4900);
    fixture.detectChanges();
    expect(element.textContent).toContain('consent_updating_flag');
    expect(reloads()).toEqual([]);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(reloads()).toHaveLength(1);
    answer(`${A}/loans`, { homes: [] });
  });

  test('is given in a web view on a phone', async () => {
    // `beforeEach` has already created a module for the browser, and it can't get other platforms
    // afterwards.
    TestBed.resetTestingModule();
    configure(['hybrid']);
    // Only the first call fails. It must lead to an alert, and the second attempt below must still
    // reach the web view.
    openWebView.mockRejectedValueOnce(new Error('no window'));
    TestBed.inject(EConsentService).startCollectConsent('BANK');
    answer(start, {});
    // The address comes from `eConsentUrl` in the environment that `configure` provides.
    expect(openWebView).toHaveBeenCalledWith({
      title: 'livingSite_externalLoan_eConsent_dialogTitle',
      openUrl: 'https://consent.example',
      targetBaseUrl: 'N/A',
      parameterNames: [],
    });
    // The rejected promise is handled later than this line runs, so the test polls until the alert
    // is there.
    await vi.waitFor(() => expect(TestBed.inject(FakeOverlays).alerts).toHaveLength(1));
    TestBed.inject(EConsentService).startCollectConsent('BANK');
    answer(start, {});
    expect(openWebView).toHaveBeenCalledTimes(2);
  });
});

// The labels contain the amounts, and the date in the case of the debt, while the visible amounts
// are checked separately through their class.
test('a loan shows its payment and its debt, and the options button does not open the details', () => {
  const figures = { monthlyPaymentBeforeTax: '11 kr.', outstandingDebt: '22 kr.', outstandingDebtDate: '30.09.2024' };
  const { component, element, find } = render(LoanComponent, {
    loan: loan({ documentId: 'D', accessToRefinance: true, ...figures }),
  });
  expect([...element.querySelectorAll('[role=text]')].map(({ ariaLabel }) => ariaLabel)).toEqual([
    'livingSite_paymentsPreTax 11 kr.',
    'livingSite_outstandingDebt 30.09.2024 22 kr.',
  ]);
  expect([...element.querySelectorAll('.kit-amount')].map((each) => each.textContent)).toEqual(['11 kr.', '22 kr.']);
  const opened: string[] = [];
  component.loanDetailsClicked.subscribe(() => opened.push('details'));
  component.loanListOptionsClicked.subscribe(() => opened.push('options'));
  // If this click also reached the card, `details` would be recorded here and the list would be
  // longer than two.
  find('loan-list-options-button')!.click();
  find('loan')!.click();
  expect(opened).toEqual(['options', 'details']);
});

// The details open for a loan in process, too, but then they are told that it can't be changed.
test.each([
  [{}, true],
  [{ beingProcessed: true }, false],
])('a loan with %o can be changed from its details: %s', (changes, canBeChanged) => {
  const navigate = vi.spyOn(TestBed.inject(LivingRouterService), 'navigateToLoanDetails').mockResolvedValue(true);
  loadHomes([
    { propertyNo: '1', name: 'Her', loans: [loan({ documentId: 'D1', accessToRefinance: true, ...changes })] },
  ]);
  const { find } = render(HomeLoansComponent);
  // A loan in process is drawn by another component with its own test id, so whichever of the two
  // cards exists is clicked.
  (find('loan') ?? find('loan-being-processed'))!.click();
  // The two arguments in the middle are undefined for this loan. The last one says whether the
  // loan can be changed.
  expect(navigate).toHaveBeenCalledExactlyOnceWith('1', 'D1', undefined, undefined, canBeChanged);
});

describe('the summary of all loans', () => {
  // Each row below takes one value away from this complete summary, so the difference in lines is
  // due to that value.
  const all: LoansSummary = {
    repaidAmount: '1',
    repaidRatio: 10,
    monthlyPaymentsBeforeTax: '2',
    outstandingDebt: '3',
    outstandingDebtInfo: [{ shortLoanName: 'F5', outstandingDebtDate: '30.09.2024' }],
  };
  // The translations return their keys in tests, so each expected line is a key followed by the
  // value.
  const [repaid, payments, note, debt] = [
    'livingTile_totalRepaid 1',
    'livingTile_paymentsPreTax 2',
    'livingTile_outstandingDebtInfoText 30.09.2024',
    'livingTile_outstandingDebt 3',
  ];
  // Without a repaid amount the payments become the headline, and the note on the dates
  // disappears. Without a debt, the payments underneath go as well. A ratio of 0 alone shows
  // nothing, because `hasHeadline` needs a truthy value.
  test.each([
    ['nothing', undefined, []],
    ['everything', all, [repaid, note, payments, debt]],
    ['nothing repaid', { ...all, repaidAmount: null }, [payments, debt]],
    ['no payments', { ...all, monthlyPaymentsBeforeTax: null }, [repaid, note, debt]],
    ['no debt', { ...all, outstandingDebt: null }, [repaid, note]],
    ['only a ratio of 0', { repaidRatio: 0 }, []],
  ])('with %s', (_, loansSummary, lines) => {
    const { element } = render(LoansSummaryComponent, { loansSummary });
    expect([...element.querySelectorAll('[role=text]')].map(({ ariaLabel }) => ariaLabel)).toEqual(lines);
  });
});

describe('notifications about loans', () => {
  // One `date` fills both date fields, since each type of notification reads only its own.
  const notification = (type: string, status: string, date?: string): LoanNotification => ({
    type,
    status,
    loanName: 'F5',
    firstRateFixingDate: date,
    instalmentFreeExpirationDate: date,
  });
  // The notifications must be in the store before rendering. No request is made, so there is
  // nothing to answer.
  const show = (notifications: readonly LoanNotification[]) => {
    store.dispatch(LoanNotificationsActions.loadSuccess({ notifications }));
    return render(LoanNotificationsComponent);
  };

  // Six notifications go in and four rows come out: the status RED and the type OTHER have no case
  // in the templates. The two without a date fall back to the general texts.
  test('keep their order, and unknown types and statuses are not shown', () => {
    const { element } = show([
      notification('INSTALMENT_FREE', 'YELLOW', '31.12.2030'),
      notification('INTEREST_RESET', 'GREEN', '01.04.2027'),
      notification('INSTALMENT_FREE', 'YELLOW'),
      notification('INSTALMENT_FREE', 'GREEN'),
      notification('INTEREST_RESET', 'RED'),
      notification('OTHER', 'GREEN'),
    ]);
    const rows = [...element.querySelectorAll('qzl-loan-notification-item p')].map((row) => row.textContent.trim());
    expect(rows).toEqual([
      'livingSite_loanNotification_instalmentFreeExpirationDate',
      'livingSite_loanNotification_firstRateFixingDate',
      'livingSite_loanNotification_instalmentFreeExpiration',
      'livingSite_loanNotification_instalmentFree',
    ]);
    // Set by the effect in `LoanNotificationsComponent`, as the input for automatic margins is
    // true unless a parent changes it.
    expect(element.classList).toContain('margin-top');
  });

  // The notification's own document wins, even though only D2 is in the store. Without one, a
  // single loan called F5 is used, and two of them are ambiguous, so nothing may open.
  test.each([
    ['D1', ['D2'], 'D1'],
    [undefined, ['D2'], 'D2'],
    [undefined, ['D2', 'D3'], undefined],
  ])(
    'open the options of the loan with the document %s, or of the only loan with the same name among %j',
    (documentId, ids, opened) => {
      loadHomes([{ propertyNo: '1', name: 'Her', loans: ids.map((id) => loan({ documentId: id })) }]);
      const asked = vi.fn();
      const listen = ({ detail }: CustomEvent<LoanListOptionsEventDetail>) => asked(detail);
      // The event goes to the window and not through an output, so this is where the test has to
      // listen.
      window.addEventListener('navigateFromNotificationToLoanListOptions', listen as never, { once: true });
      const { element } = show([
        { ...notification('INTEREST_RESET', 'YELLOW'), propertyNo: '1', documentId, inFrozenZone: true },
      ]);
      // The optional call lets the ambiguous case pass if it offers no button. The check below
      // then expects no event.
      element.querySelector<HTMLElement>('[role=button]')?.click();
      // `firstRateFixingDate` is an empty text because the notification was built without a date,
      // and the handler fills in its default.
      expect(asked.mock.calls).toEqual(
        opened ? [[{ propertyNo: '1', documentId: opened, inFrozenZone: true, firstRateFixingDate: '' }]] : [],
      );
    },
  );
});
