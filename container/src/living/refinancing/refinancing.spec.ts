/*
 * Runs the refinancing through the real store, effects and components, and replaces just the
 * borders: HTTP, the signing API, the overlays, the router and the clock. Helpers play the other
 * side of each border, so a test reads as a sequence of a choice, a closed modal, a signature and
 * the bank's answers. `choose` comes first, then `closeApproval`, then `sign` or an answered
 * order. Timers are fake, so time passes just where a test waits. Later tests render the options
 * page, the cards and the modals, and read their DOM.
 */
import { HttpTestingController, type TestRequest } from '@angular/common/http/testing';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { type Action, provideStore, Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { SIGN_API, SIGN_FAILED, type SignRequest, type SignResult } from '@tx-q7700/corvelle-sdk/host-apis';
import { provideApi, provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef, Overlays } from '@tx-q7700/kit';
import { type FakeModalRef, type FakeOverlays, provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { BehaviorSubject, firstValueFrom, Subject } from 'rxjs';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { routerKey } from '../../core/contract';
import { provideGatewayTesting } from '../../core/testing';
import { orderInterestReset } from '../base/contract';
import { livingBaseProviders } from '../base/providers';
import { SettlementAccountsFacade } from '../base/stores/settlement-accounts';
import {
  cancelLoanListOptions,
  type InterestResetDetails,
  type InterestResetOption,
  type NewLoan,
  updateLoanListOptionsFilter,
} from '../loan-options/contract';
import { LoanListOptionsPageComponent } from '../loan-options/loan-list-options-page.component';
import { LoanOptionCompareComponent } from '../loan-options/loan-option-compare.component';
import { loanOptionsProviders } from '../loan-options/providers';
import { LivingSiteActions, loansKeyFiguresKey } from '../site/contract';
import {
  clearRefinancing,
  initializeRefinance,
  type RefinanceAnswer,
  selectRefinancing,
  startAutomationStatus,
} from './contract';
import { InterestResetAgreementComponent } from './interest-reset-agreement.component';
import { InterestResetOptionCardComponent } from './interest-reset-option-card.component';
import { refinancingProviders } from './providers';
import { RecalculationDifferencesComponent } from './recalculation-differences.component';
import { RefinanceAgreementApprovalComponent } from './refinance-agreement-approval.component';
import { RefinanceOptionCardComponent } from './refinance-option-card.component';
import { signingProcessStarted } from './refinancing.actions';
import { RefinancingFacade } from './refinancing.facade';

/**
 * Shared start of the calculation requests, which `requestTo` and `noRequestTo` put before their
 * path.
 */
const C = 'home-and-loans/boliglaan/calculation';
/**
 * Serves both as the request and as the query parameters of the faked address, so by default the
 * chosen loan is the one on the page.
 */
const refinanceRequest = { propertyNo: '7', documentId: 'doc', productType: 'F5' };
/**
 * A complete green answer. `choose` spreads a test's own fields over it, so a test names just what
 * differs.
 */
const green: RefinanceAnswer = {
  automationStatus: 'GREEN',
  signId: 'mine',
  signTitle: 'Sign it',
  orderRefinanceRequest: { refinanceId: '1' },
};

/**
 * Created once for all tests, so each test has to start by putting the first loan back.
 */
const address = new BehaviorSubject(convertToParamMap(refinanceRequest));

let gateway: HttpTestingController;
let store: Store;
let dispatched: Action[];
let signing: Subject<SignResult>;
/**
 * Reads `signing` at the call and not here, so it returns the subject that `beforeEach` has just
 * created.
 */
const startSign = vi.fn((_: SignRequest) => signing);

beforeEach(() => {
  // Comes before the effects are created, so that their delays run on the fake clock from the
  // start.
  vi.useFakeTimers();
  // Forgets earlier calls but keeps the implementation; the call counts below would otherwise add
  // up across tests.
  startSign.mockClear();
  signing = new Subject();
  address.next(convertToParamMap(refinanceRequest));
  dispatched = [];
  // A reducer sees each action that reaches the store, so this one keeps a log in passing. Its own
  // state never changes.
  const record = (state = null, action: Action) => {
    dispatched.push(action);
    return state;
  };
  // Stands in for the router's part of the store with fixed parameters. It doesn't follow
  // `address`, which feeds the activated route.
  const router = (state = { state: { root: { queryParams: refinanceRequest } } }) => state;
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideKitTesting(),
      provideModal(),
      provideGatewayTesting(),
      provideApi(SIGN_API, { startSign }),
      provideStore({ record, [routerKey]: router, [loansKeyFiguresKey]: (state = null) => state }),
      ...livingBaseProviders,
      ...loanOptionsProviders,
      ...refinancingProviders,
      {
        provide: ActivatedRoute,
        useValue: { snapshot: { url: [], queryParamMap: address.value }, queryParamMap: address },
      },
    ],
  });
  gateway = TestBed.inject(HttpTestingController);
  store = TestBed.inject(Store);
  // Drops what was logged while the store was being set up, such as its initial action, so that
  // the tests see just their own.
  dispatched.length = 0;
});
afterEach(() => vi.useRealTimers());

/**
 * Fails unless exactly one open request matches, and takes it out of the queue. The path is
 * compared from the start, so ids that follow it in the URL don't matter.
 */
const requestTo = (path: string) => gateway.expectOne(({ url }) => url.startsWith(`${C}/${path}`));
const noRequestTo = (path: string) => gateway.expectNone(({ url }) => url.startsWith(`${C}/${path}`));
const overlays = () => TestBed.inject(Overlays) as FakeOverlays;
/**
 * Looks at the whole log of the current test, so it can't tell when or how often the action came.
 */
const hasDispatched = (type: string) => dispatched.some((action) => action.type === type);
const state = () => firstValueFrom(store.select(selectRefinancing));
/**
 * Moves the fake clock and lets promises settle on the way. `wait(0)` therefore finishes pending
 * promise work without passing time.
 */
const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms);

/**
 * Takes a loan to the point where the bank has answered. An empty `answer` gives the green track,
 * `{ automationStatus: 'YELLOW' }` the adviser's, and no answer at all makes the request fail.
 */
async function choose(answer?: Partial<RefinanceAnswer>, documentId = 'doc', newLoan: NewLoan = {}): Promise<void> {
  const option = { instalmentFreedomType: 'NONE', newLoan } as const;
  store.dispatch(startAutomationStatus({ refinanceRequest: { ...refinanceRequest, documentId }, option }));
  // 202 isn't the status that starts the pulls, so the flow goes straight to the preparation and
  // the test needs no five-second waits. The request then carries `wantAdvice`.
  requestTo('loanlistoptions/automation-status/push').flush({}, { status: 202, statusText: 'Accepted' });
  if (answer) requestTo('loanlistoptions/refinance').flush({ ...green, ...answer });
  else requestTo('loanlistoptions/refinance').error(new ProgressEvent('error'));
  await wait(0);
}
/**
 * Closes the newest modal. Checking its component first keeps a test from answering another modal
 * by mistake. Without a result it acts like a customer who closes the modal without deciding.
 */
async function closeApproval(result?: string): Promise<void> {
  const { config, ref } = overlays().modals.at(-1)!;
  expect(config.component).toBe(RefinanceAgreementApprovalComponent);
  await ref.close(result);
  await wait(0);
}
/**
 * Reports the end of a signature, completed unless the test says otherwise. The id is the one in
 * `green`.
 */
async function sign(result: Omit<SignResult, 'signId'> = { type: 'completed' } as SignResult): Promise<void> {
  signing.next({ signId: 'mine', ...result } as SignResult);
  await wait(0);
}
/** Answers the requests that the app sends to find out whether a lost order has reached the bank. */
async function answerCheck(beingProcessed = false): Promise<void> {
  // The pauses add up: the checks are answered after 0, 2 and 6 seconds.
  for (const pause of [0, 2000, 4000]) {
    await wait(pause);
    const loans = [{ documentId: 'doc', beingProcessed }];
    // `match` accepts an empty list where `expectOne` would fail, since the app may stop asking
    // once it knows enough.
    const [request] = gateway.match(({ url }) => url.endsWith('boliglaan/loans'));
    request?.flush({ homes: [{ propertyNo: '7', loans }] });
  }
  await wait(0);
}

describe('the check whether the bank can prepare a refinancing', () => {
  // Answers with the default status 200, so that the pulls begin; `choose` answers 202 and skips
  // them.
  const push = () => {
    store.dispatch(startAutomationStatus({ refinanceRequest }));
    requestTo('loanlistoptions/automation-status/push').flush({});
  };
  // Angular's test backend wants a status text with a status such as 202; its wording plays no
  // part.
  const pull = (status: number) =>
    requestTo('loanlistoptions/automation-status/pull').flush({}, { status, statusText: 'so' });

  test('is repeated 12 times, then an adviser takes over', async () => {
    push();
    // Twelve answers of "not ready" use up the pulls with the numbers 0 to 11, one every five
    // seconds.
    for (let count = 0; count < 12; count++) {
      await wait(5000);
      pull(202);
    }
    // After 65 seconds in all, the thirteenth round sends no pull but asks for the preparation
    // with advice.
    await wait(5000);
    noRequestTo('loanlistoptions/automation-status/pull');
    expect(requestTo('loanlistoptions/refinance').request.body).toEqual({ ...refinanceRequest, wantAdvice: true });
  });

  test('continues at once if the bank can prepare it', async () => {
    push();
    await wait(5000);
    pull(200);
    // `toEqual` also proves that `wantAdvice` is missing: the bank prepares this loan by itself.
    expect(requestTo('loanlistoptions/refinance').request.body).toEqual(refinanceRequest);
  });

  test('stops when the customer leaves the page', async () => {
    push();
    // Comes while the first five seconds are running. The flow isn't binding yet, so leaving ends
    // the timer before it can send a request.
    store.dispatch(cancelLoanListOptions());
    await wait(5000);
    noRequestTo('loanlistoptions/automation-status/pull');
    expect(await state()).toMatchObject({ isFlowActive: false, refinanceLoading: false });
  });

  test('shows an alert after a failure, and the customer can choose again', async () => {
    store.dispatch(startAutomationStatus({ refinanceRequest }));
    requestTo('loanlistoptions/automation-status/push').error(new ProgressEvent('error'));
    await wait(0);
    // The failed check dispatches `automationStatusError`, which reaches the handler of
    // `startRefinanceProcessError` through the type they share.
    expect(overlays().alerts).toHaveLength(1);
    expect(await state()).toMatchObject({ isFlowActive: false, refinanceLoading: false });
  });
});

describe('a refinancing that the customer signs', () => {
  // Covers one round: the second before the pull, the bank's answer, and the work that follows
  // from it.
  const readStatus = async (signStatus: string) => {
    await wait(1000);
    requestTo('sign/refinance/status/mine').flush({ signStatus });
    await wait(0);
  };
  // Leaves the flow with the signature open and the refinancing binding.
  const approve = async () => {
    await choose({});
    await closeApproval('PROCEED_FLOW');
  };

  test('shows its receipt only after the bank has confirmed the agreement', async () => {
    await approve();
    // Title and id come from the bank's answer, so this also shows that the answer was stored
    // before the signature opened.
    expect(startSign).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ title: 'Sign it', signId: 'mine', flavor: 'drawer' }),
    );
    await sign();
    await readStatus('PENDING');
    // The case of the status varies on purpose: "pending" has to keep the pulls going, and
    // "Created" further down has to count as confirmed.
    await readStatus('pending');
    // The customer opens another page. The refinancing continues.
    store.dispatch(cancelLoanListOptions());
    // Signed, but not yet confirmed: a receipt at this point would promise too much.
    expect(await firstValueFrom(TestBed.inject(RefinancingFacade).agreementApproved$)).toBe(false);
    await readStatus('Created');
    expect(await state()).toMatchObject({ agreementApproved: true, refinanceLoading: false });
  });

  test('cannot be signed twice for the same loan, neither during the signature nor while the bank registers it', async () => {
    // Plays leaving the page and returning to the same loan. Each of the three actions could reset
    // the state, and none may while the refinancing is binding.
    const comeBack = () => {
      const loan = { propertyNo: '7', documentId: 'doc' };
      store.dispatch(cancelLoanListOptions());
      store.dispatch(initializeRefinance(loan));
      store.dispatch(clearRefinancing(loan));
    };
    await approve();
    comeBack();
    expect(await state()).toMatchObject({ refinanceLoading: true });
    await sign();
    comeBack();
    // The second return falls between the signature and the bank's confirmation, when the customer
    // has nothing left to sign but the order isn't settled.
    expect(await state()).toMatchObject({ refinanceLoading: true });
    await readStatus('CREATED');
    expect(await state()).toMatchObject({ agreementApproved: true });
  });

  test('is completed while the customer signs one for another loan', async () => {
    await approve();
    await sign();
    // Opening another loan resets the state, although the first loan has been signed and its
    // status pulls go on.
    store.dispatch(initializeRefinance({ propertyNo: '7', documentId: 'other' }));
    expect(await state()).toMatchObject({ refinanceLoading: false });
    await choose({}, 'other');
    await closeApproval('PROCEED_FLOW');
    // Just the first loan asks for its status, since the second signature is still open. The
    // answer therefore belongs to a loan that the state no longer holds.
    await readStatus('CREATED');
    expect(hasDispatched(LivingSiteActions.loansKeyFiguresLoad.type)).toBe(true);
    // The confirmation of the first loan loads the list again but must neither approve the second
    // nor end its loading.
    expect(await state()).toMatchObject({ refinanceLoading: true, agreementApproved: false });
  });

  test('is signed once, even if it is approved several times', async () => {
    await approve();
    // The detour to another loan resets the state, so the same loan can be chosen and approved
    // again while its first signature is still open.
    store.dispatch(initializeRefinance({ propertyNo: '7', documentId: 'other' }));
    await approve();
    // The second approval must not open a second signature for the same loan.
    expect(startSign).toHaveBeenCalledOnce();
    await sign();
    await readStatus('CREATED');
    expect(await state()).toMatchObject({ refinanceLoading: false, agreementApproved: true });
  });

  // A difference with a known field replaces that figure: the price goes from 99,10 to 98,95 and
  // the principal stays. Without a field it can't be assigned, so it is listed under `changes`
  // instead.
  test.each([
    ['price', { shortLoanName: 'F5', price: '98,95', principal: '812.000 kr.' }],
    [undefined, { shortLoanName: 'F5', changes: [expect.objectContaining({ newValue: '98,95' })] }],
  ] as const)('first shows the changed figures, also if their field is unknown: %s', async (field, agreement) => {
    const differences = [{ label: 'Price', field, oldValue: '99,10', newValue: '98,95' }];
    const newLoan = { shortLoanName: 'F5', price: '99,10', principal: '812.000 kr.' };
    await choose({ recalculationDifferences: differences }, 'doc', newLoan);
    // The first modal has to be the one with the differences; the approval opens after it has been
    // closed.
    const [{ config, ref }] = overlays().modals;
    expect(config).toMatchObject({
      component: RecalculationDifferencesComponent,
      componentProps: { differences },
    });
    await ref.close(true);
    await wait(0);
    // Compares all properties exactly, so in the second case an outdated price beside the list of
    // changes would fail the test.
    expect(overlays().modals.at(-1)!.config.componentProps).toEqual({ automationStatus: 'GREEN', ...agreement });
    // Closing without a result isn't consent, so no signature may follow.
    await closeApproval();
    expect(startSign).not.toHaveBeenCalled();
    expect(await state()).toMatchObject({ refinanceLoading: false, agreementApproved: false });
  });

  test('closes its approval when the customer leaves the page, and opens no signature', async () => {
    await choose({});
    store.dispatch(cancelLoanListOptions());
    // Ending the flow also ends the wait for the approval, and the open modal has to close with
    // it. Otherwise the customer could approve a loan on a page he has left.
    expect(overlays().modals[0].ref.isClosed).toBe(true);
    await wait(0);
    expect(startSign).not.toHaveBeenCalled();
  });

  test('returns to the options if the customer cancels the signature', async () => {
    await approve();
    expect(await state()).toMatchObject({ refinanceLoading: true });
    // A cancelled signature leads to `quitRefinanceFlow`, which also takes back `isBinding`, so
    // the customer can choose again.
    await sign({ type: 'canceled' });
    expect(await state()).toMatchObject({ refinanceLoading: false, isFlowActive: false, isBinding: false });
    // The customer cancelled on purpose, so no message is shown.
    expect(overlays().alerts).toHaveLength(0);
  });

  // Same message from the signing API, different code: with 0 the signature has failed, with 1 it
  // stays open whether the customer has signed.
  test.each([
    [0, 'signError'],
    [1, 'signUnknown'],
  ])('that fails with code %s shows "%s", and loads the loans again', async (errorCode, outcome) => {
    await approve();
    await sign({ type: 'error', errorCode, errorMessage: SIGN_FAILED } as SignResult);
    // Harmless where the app sends no check, because the helper answers just the requests it
    // finds.
    await answerCheck();
    expect(overlays().alerts[0].config.title).toBe(`loanListOptions_${outcome}_title`);
    expect(hasDispatched(LivingSiteActions.loansKeyFiguresLoad.type)).toBe(true);
    expect(await state()).toMatchObject({ refinanceLoading: false, isFlowActive: false });
    // Starts the signature again without a new choice. The flow is no longer active, so the effect
    // must refuse and the count stays at one.
    store.dispatch(signingProcessStarted());
    await wait(0);
    expect(startSign).toHaveBeenCalledOnce();
  });

  // After a signature, a failed status isn't proof that nothing was signed. The list of loans
  // decides: if the loan is being changed, the refinancing counts as approved and no alert
  // appears; if not, the outcome is shown as unknown.
  test.each([
    [false, ['loanListOptions_signUnknown_title']],
    [true, []],
  ])('is not reported as unsigned after the signature; the loan is being changed: %s', async (isChanging, alerts) => {
    await approve();
    await sign();
    await readStatus('FAILED');
    await answerCheck(isChanging);
    expect(overlays().alerts.map(({ config }) => config.title)).toEqual(alerts);
    expect(await state()).toMatchObject({ refinanceLoading: false, agreementApproved: isChanging });
  });

  test('is checked for one minute', async () => {
    await approve();
    await sign();
    // Sixty rounds of one second each use up all the pulls.
    for (let count = 0; count < 60; count++) await readStatus('PENDING');
    // One more second would bring a 61st pull, so the absence of a request here proves that the
    // limit holds.
    await wait(1000);
    noRequestTo('sign/refinance/status/');
    await answerCheck();
    // Running out of time is reported once, even though the loans are checked several times.
    expect(overlays().alerts).toHaveLength(1);
    expect(await state()).toMatchObject({ refinanceLoading: false });
  });
});

describe('a refinancing for an adviser', () => {
  const order = () => requestTo('loanlistoptions/orderrefinance');

  test('is approved once, then ordered', async () => {
    await choose({});
    await closeApproval('SEND_AGREEMENT_TO_ADVISOR');
    // Still one modal: sending the agreement to an adviser from the approval must not ask for the
    // same approval again.
    expect(overlays().modals).toHaveLength(1);
    const request = order();
    // The order is the one that the bank prepared in its answer, not the customer's first request.
    expect(request.request.body).toEqual({ refinanceId: '1' });
    // The request has been sent but not answered, so there is no receipt yet.
    expect(await state()).toMatchObject({ agreementApproved: false });
    request.flush({});
    await wait(0);
    // The bank's answer was green; the customer's choice of an adviser has changed the status to
    // yellow.
    expect(await state()).toMatchObject({ agreementApproved: true, automationStatus: 'YELLOW' });
  });

  // In the first case the bank answers without an order, in the second the request fails. Both
  // have to end with the customer's own request.
  test.each([
    ['nothing else', { automationStatus: 'YELLOW', orderRefinanceRequest: undefined }],
    ['nothing at all', undefined],
  ] as const)('uses the customer’s latest choice if the bank has prepared %s', async (_, answer) => {
    // This first choice stores an order with `refinanceId` 1. It must be gone by the time of the
    // second choice, or the adviser would receive the wrong loan.
    await choose({ automationStatus: 'YELLOW' });
    await closeApproval();
    await choose(answer);
    await closeApproval('PROCEED_FLOW');
    // `wantAdvice` is there because `choose` answers the automation check with "not ready".
    expect(order().request.body).toEqual({ ...refinanceRequest, wantAdvice: true });
  });

  test('is not ordered if the customer cancels the approval', async () => {
    await choose({ automationStatus: 'YELLOW' });
    // No order is sent, and `noRequestTo` looks at requests that are still open, so a sent one
    // would be found.
    await closeApproval('CANCEL_FLOW');
    noRequestTo('loanlistoptions/orderrefinance');
  });

  test('is reported as unknown if the bank does not answer the order', async () => {
    await choose({ automationStatus: 'YELLOW' });
    await closeApproval('PROCEED_FLOW');
    // After a gateway timeout the bank may or may not have received the order, so it can't be
    // called failed.
    order().flush({}, { status: 504, statusText: 'Gateway Timeout' });
    // The loan doesn't appear as being processed in any check, so the outcome remains unknown and
    // the customer is told so.
    await answerCheck();
    expect(overlays().alerts[0].config.title).toBe('loanListOptions_orderUnknown_title');
    expect(hasDispatched(LivingSiteActions.loansKeyFiguresLoad.type)).toBe(true);
  });

  test('disables the options until the bank has accepted the order, even if the customer leaves and comes back', async () => {
    await choose({ automationStatus: 'YELLOW' });
    await closeApproval('PROCEED_FLOW');
    // Leaving, opening another loan and clearing must all spare an order that has been sent and
    // not answered. Losing the state here would enable the options again and allow a second order.
    store.dispatch(cancelLoanListOptions());
    store.dispatch(initializeRefinance({ propertyNo: '7', documentId: 'other' }));
    store.dispatch(clearRefinancing({ propertyNo: '7', documentId: 'other' }));
    expect(await state()).toMatchObject({ refinanceLoading: true });
    order().flush({});
    await wait(0);
    expect(await state()).toMatchObject({ refinanceLoading: false, agreementApproved: true });
    // The same action that changed nothing during the order now removes the receipt, because the
    // order is settled and the page shows another loan.
    store.dispatch(clearRefinancing({ propertyNo: '7', documentId: 'other' }));
    expect(await state()).toMatchObject({ agreementApproved: false });
  });
});

describe('the options page', () => {
  // Opens the page after an order was started and answers whatever order is still open, for a
  // refinancing or an interest reset. The second change detection draws the result.
  async function hasReceipt(): Promise<boolean> {
    const page = TestBed.createComponent(LoanListOptionsPageComponent);
    page.detectChanges();
    await wait(0);
    for (const request of gateway.match(({ url }) => /order(refinance|interestreset)$/.test(url))) request.flush({});
    await wait(0);
    page.detectChanges();
    return !!(page.nativeElement as HTMLElement).querySelector('qzl-agreement-approved');
  }

  // The address names the loan "doc" in both cases. An order for "other" succeeds too, but its
  // receipt doesn't belong on this page.
  test.each([
    ['doc', true],
    ['other', false],
  ])('shows the receipt for the loan "%s": %s', async (documentId, isShown) => {
    await choose({ automationStatus: 'YELLOW' }, documentId);
    await closeApproval('PROCEED_FLOW');
    expect(await hasReceipt()).toBe(isShown);
  });

  // An interest reset takes another path through the store, yet has to follow the same rule. Its
  // order is answered inside `hasReceipt`.
  test.each([
    ['doc', true],
    ['other', false],
  ])('shows the receipt for an interest reset of the loan "%s": %s', async (documentId, isShown) => {
    store.dispatch(
      orderInterestReset({ propertyNo: '7', documentId, interestResetId: '1', interestResetOptionId: '2' }),
    );
    expect(await hasReceipt()).toBe(isShown);
  });
});

test('the options page orders for the loan in the address, also after a jump in the history, and for the account shown', async () => {
  const page = TestBed.createComponent(LoanListOptionsPageComponent);
  page.detectChanges();
  // Changes the address while the page stays open, as the browser's back button does, so the page
  // can't rely on what it read when it was created.
  address.next(convertToParamMap({ ...refinanceRequest, documentId: 'other' }));
  page.detectChanges();
  // May contain the request for the first loan as well; the last one has to be for the new
  // address.
  const asked = gateway.match(({ url }) => url.includes('filterconfiguration'));
  expect(asked.at(-1)!.request.url).toMatch(/7\/other$/);

  // The selected account is nested in the second one. The card therefore has to show both names,
  // and the order has to carry the inner id "part".
  const accounts = [
    { publicId: 'first', name: 'Lønkonto' },
    { publicId: 'whole', name: 'Budgetkonto', shadowAccounts: [{ id: 'part', name: 'Bolig', selected: true }] },
  ];
  gateway
    .match(({ url }) => url.endsWith('boliglaan/accounts'))
    .at(-1)!
    .flush(accounts);
  asked.at(-1)!.flush({ instalmentFreedom: {} });
  requestTo('loanlistoptions/push').flush({});
  // `ofTheBank` stands for a field that the app doesn't know. It has to come back unchanged in the
  // request below.
  requestTo('loanlistoptions/pull').flush({ refinanceOptions: [{ ofTheBank: 12, newLoan: { term: '30' } }] });
  await wait(0);
  page.detectChanges();
  const card = (page.nativeElement as HTMLElement).querySelector('qzl-loan-list-option')!;
  expect(card.querySelector('[data-testid=settlement-account]')!.textContent).toContain('Budgetkonto, Bolig');
  card.querySelector<HTMLElement>('[data-testid=choose-loan]')!.click();
  // Joins three sources: the loan from the current address, the option as the bank sent it, and
  // the account shown on the card.
  expect(requestTo('loanlistoptions/automation-status/push').request.body).toEqual({
    propertyNo: '7',
    documentId: 'other',
    ofTheBank: 12,
    newLoan: { term: '30' },
    settlementAccountId: 'part',
  });
});

test('"try again" keeps the customer’s filter after a failed calculation', async () => {
  const page = TestBed.createComponent(LoanListOptionsPageComponent);
  page.detectChanges();
  gateway.expectOne(({ url }) => url.includes('filterconfiguration')).flush({ instalmentFreedom: {} });
  const filterConfig = { instalmentFreedom: { disableInstalmentFreedomOptions: false, instalmentFreeOptions: [] } };
  // The chosen term of 10 differs from the current 24, so falling back to the loan's own term
  // would be noticed.
  store.dispatch(updateLoanListOptionsFilter({ filterConfig: { ...filterConfig, term: 10 }, currentTerm: 24 }));
  // The filter may have started a second calculation beside the first, so the newest request is
  // the one that fails.
  gateway
    .match(({ url }) => url.endsWith('loanlistoptions/push'))
    .at(-1)!
    .error(new ProgressEvent('error'));
  page.detectChanges();
  (page.nativeElement as HTMLElement).querySelector<HTMLElement>('[data-testid=try-again]')!.click();
  expect(requestTo('loanlistoptions/push').request.body).toMatchObject({ term: 10 });
});

test('coming back from another browser tab keeps the calculated options, and loads the loans again', () => {
  const page = TestBed.createComponent(LoanListOptionsPageComponent);
  page.detectChanges();
  // Takes all requests of the first load out of the queue, so the final check sees just those that
  // come afterwards.
  gateway.match(() => true);
  address.next(convertToParamMap({ ...refinanceRequest })); // The router emits the same address again.
  // Goes away and comes back: the page has to see the tab hidden and then visible, with an event
  // for each change.
  for (const isHidden of [true, false]) {
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(isHidden);
    document.dispatchEvent(new Event('visibilitychange'));
    page.detectChanges();
  }
  // Just the accounts are requested again. A request for a filter or a calculation in this list
  // would mean that the customer's options had been thrown away.
  expect(gateway.match(() => true).map(({ request }) => request.url)).toEqual([expect.stringMatching(/accounts$/)]);
  expect(hasDispatched(LivingSiteActions.entry.type)).toBe(true);
  // Gives `document.hidden` its real getter back, so that later tests don't inherit the mock.
  vi.restoreAllMocks();
});

describe('the cards and modals', () => {
  // Sets the inputs by name before the first change detection, so the component never renders
  // without them.
  function show<T>(component: new () => T, inputs: Record<string, unknown>): ComponentFixture<T> {
    const fixture = TestBed.createComponent(component);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
    return fixture;
  }
  // Joins runs of white space, so that line breaks in a template don't matter. Returns undefined
  // if the element is missing, which some tests use to check that a row isn't shown.
  const text = (fixture: ComponentFixture<unknown>, testId: string) =>
    (fixture.nativeElement as HTMLElement).querySelector(`[data-testid=${testId}]`)?.textContent.replace(/\s+/g, ' ');
  // A minimal interest reset as the input of its card; a test's own fields are spread over it.
  const reset = (option: Partial<InterestResetOption>) => ({
    interestResetOption: { interestResetId: '1', interestResetOptionId: '2', instalmentFreedomType: 'NONE', ...option },
  });

  test('show a dash for a missing figure, and the unit behind a number of years', () => {
    const loanListOption = {
      instalmentFreedomType: 'NONE',
      newLoan: {
        term: '10',
        principal: '812.000 kr.',
        monthlyPaymentAfterTax: '3.800 kr.',
        monthlyPaymentBeforeTax: '4.900 kr.',
      },
      differences: { monthlyPaymentBeforeTax: '-120 kr.', outstandingDebt: '8.000 kr.' },
    };
    // Just this one text gets a translation, to check that the difference is filled in. Others
    // appear as their key, which is why the year is expected as "living_year" below.
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('da', { loanListOptions_option_difference: 'Forskel {{ difference }}' });
    translate.use('da');
    const fixture = show(RefinanceOptionCardComponent, { loanListOption });
    expect((fixture.nativeElement as HTMLElement).textContent).toContain('Forskel -120 kr.');
    expect(text(fixture, 'monthlyPaymentBeforeTax')).toContain('4.900 kr.');
    expect(text(fixture, 'principal')).toContain('812.000 kr.');
    expect(text(fixture, 'monthlyPaymentAfterTax')).toContain('3.800 kr.');
    expect(text(fixture, 'term')).toContain('10living_year');
    // The offer has no `instalmentFreeYears`: the row has to stay and end in a dash, without a
    // unit behind it.
    expect(text(fixture, 'instalmentFreeYears')).toMatch(/- ?$/);
  });

  test('disable a loan until the customer’s accounts have loaded', () => {
    // An empty offer is enough, since the button depends on the accounts here and not on the
    // figures.
    const fixture = show(RefinanceOptionCardComponent, { loanListOption: {} });
    const element = fixture.nativeElement as HTMLElement;
    const isDisabled = () => element.querySelector<HTMLButtonElement>('[data-testid=choose-loan]')!.disabled;
    // Answers the one open request for accounts, then renders, so `isDisabled` reads the button
    // after the change.
    const load = (answer: (request: TestRequest) => void) => {
      answer(gateway.expectOne(({ url }) => url.endsWith('boliglaan/accounts')));
      fixture.detectChanges();
    };
    TestBed.inject(SettlementAccountsFacade).loadSettlementAccounts();
    load((request) => request.error(new ProgressEvent('error')));
    expect(isDisabled()).toBe(true);
    // The card itself offers the retry after a failure; the click has to send a new request, which
    // the next call answers.
    element.querySelector<HTMLElement>('[data-testid=try-again]')!.click();
    load((request) => request.flush([{ publicId: 'salary', name: 'Lønkonto' }]));
    expect(isDisabled()).toBe(false);
  });

  test('show payment, debt and costs before the customer signs', () => {
    const figures = { monthlyPaymentBeforeTax: '4.900 kr.', principal: '812.000 kr.', aprBeforeTax: '4,10 %' };
    const others = { monthlyPaymentAfterTax: '3.800 kr.', expectedAmount: '800.000 kr.', debtorRate: '3,50 %' };
    // The modal reads its figures from the modal reference, so they are put there before it is
    // created. The `others` are included to prove that they are not drawn.
    Object.assign(TestBed.inject(ModalRef), { componentProps: { ...others, ...figures } });
    const agreement = show(RefinanceAgreementApprovalComponent, {}).nativeElement as HTMLElement;
    const rows = [...agreement.querySelectorAll('qzl-item [aria-hidden]')].map(({ textContent }) => textContent);
    // Compares the order too: payment, then debt, then costs, as in `figures`.
    expect(rows).toEqual(Object.values(figures));
  });

  test('show the new figure beside the name, and the old one below', () => {
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('da', { loanListOptions_recalculation_before: 'Før {{ value }}' });
    translate.use('da');
    // Has no `field`, so the row has to manage with the label and the two values.
    const differences = [{ label: 'Kurs', oldValue: '99,10', newValue: '98,95' }];
    const row = show(RecalculationDifferencesComponent, { differences }).nativeElement as HTMLElement;
    expect(row.querySelector('.kit-amount')!.textContent).toBe('98,95');
    expect(row.querySelector('kit-item p')!.textContent).toBe('Før 99,10');

    const comparison = show(LoanOptionCompareComponent, {
      loanForRefinance: { outstandingDebt: '800.000 kr.' },
      differences: { outstandingDebt: '+12.000 kr.' },
    });
    // Expects the current debt followed by its signed change at the end of the text, so the
    // customer sees both in one place.
    expect(text(comparison, 'compare-outstandingDebt')).toMatch(/now 800\.000 kr\. \+12\.000 kr\.$/);
  });

  test('disable the order of terms that apply automatically', () => {
    const interestResetDetails = {
      debtorRate: '3,50 %',
      monthlyPaymentsBeforeTaxAtEndOfInstalmentFreePeriod: '5.100 kr.',
    };
    // Checks that the figures are there in either case, then returns the button: terms that come
    // by themselves can be read but not ordered.
    const button = (nextInterestReset: boolean) => {
      const fixture = show(InterestResetOptionCardComponent, reset({ nextInterestReset, interestResetDetails }));
      expect(text(fixture, 'monthlyPaymentsBeforeTaxAtEndOfInstalmentFreePeriod')).toContain('5.100 kr.');
      return (fixture.nativeElement as HTMLElement).querySelector<HTMLButtonElement>(
        '[data-testid=choose-interest-reset]',
      )!;
    };
    expect(button(true).disabled).toBe(true);
    expect(button(false).disabled).toBe(false);
  });

  test('show the terms of an interest reset, and order it for the home in the address', async () => {
    // The margin in the instalment-free period, 1,00 %, differs from the current 0,75 %, and the
    // next date for fixing the rate moves from 2025 to 2030. Both changes have to be mentioned in
    // the text.
    const interestResetDetails: InterestResetDetails = {
      administrationMarginRateInstalmentFreePeriod: '1,00 %',
      isInstalmentFree: true,
      nextRateFixingDate: '01.01.2025',
      newRateFixingDate: '01.04.2030',
    };
    const fixture = show(InterestResetAgreementComponent, {
      interestResetDetails,
      interestResetAgreementInfo: { currentAdministrationMarginRate: '0,75 %', actualFirstFixedRatePeriodInYears: '5' },
      interestResetId: 17,
      interestResetOptionId: 'F5',
    });
    // Without `fixedRatePeriodInYears` the interest is reset every year, and the text says so.
    expect((fixture.nativeElement as HTMLElement).textContent).toContain('interestResetAgreement_summaryText');
    expect(text(fixture, 'administrationMargin')).toContain('1,00 %');
    expect(text(fixture, 'interestResetAgreement_resetDateMoved')).toBeDefined();
    expect(text(fixture, 'interestResetAgreement_administrationMarginRate_one_margin')).toBeDefined();
    // The terms stay instalment-free, so the text about changing to instalments must not appear;
    // `text` returns undefined for it.
    expect(text(fixture, 'interestResetAgreement_instalmentFreedomChanges_withInstalment')).toBeUndefined();
    (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('[data-testid=agree]')!.click();
    const order = requestTo('loanlistoptions/orderinterestreset');
    // The property number isn't among the inputs: it comes from the address. The numeric id 17 has
    // to stay a number.
    expect(order.request.body).toEqual({ propertyNo: '7', interestResetId: 17, interestResetOptionId: 'F5' });
    order.flush({});
    await wait(0);
    expect(hasDispatched(LivingSiteActions.loansKeyFiguresLoad.type)).toBe(true);
    // The modal closes by itself after the bank has accepted the order, and the loans have been
    // requested again.
    expect((TestBed.inject(ModalRef) as FakeModalRef).isClosed).toBe(true);
  });
});
