/*
 * Tests the reducers and selectors directly, and the components together with the real store,
 * while HTTP, storage and overlays are faked. `setUp` configures the test bed and must run before
 * `show`, `asked` or any use of `store`. A typical test then dispatches actions or answers the
 * requests that `asked` returns, waits until the fixture is stable, and looks at the page.
 * Navigation is not carried out but collected in `opened`.
 */
import { kroner } from '@tx-q7700/corvelle-sdk/mock';
import { HttpTestingController, type TestRequest } from '@angular/common/http/testing';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { type Action, provideStore, Store } from '@ngrx/store';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import { KitIcon } from '@tx-q7700/kit';
import { FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { EMPTY, of, Subject } from 'rxjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { SecureStorageService } from '../core';
import { Go } from '../core/contract';
import { provideGatewayTesting } from '../core/testing';
import { ContactScreeningCardComponent } from './cards/contact-screening-card.component';
import { QzProductSectionComponent } from './cards/product-section.component';
import { QivAgreementCardComponent } from './cards/qiv-agreement-card.component';
import { QnvAgreementCardComponent } from './cards/qnv-agreement-card.component';
import { SignAgreementAlertComponent } from './cards/sign-agreement-alert.component';
import { StatusCircleComponent } from './cards/status-circle.component';
import {
  AgreementChangeActions,
  type Agreements,
  AgreementsActions,
  AgreementsSelectors,
  AgreementStatus,
  ContactScreeningActions,
  EsgProfilingActions,
  esgProfilingInitialState,
  OnTrackSuggestionsActions,
  ProfilingActions,
  QivProductDetailsActions,
  QnvProductDetailsActions,
  type QnvAgreement,
  qzInvestmentKey,
  RecommendationsSelectors,
  recommendationsInitialState,
} from './contract';
import { ContactScreeningPageComponent } from './screening/contact-screening-page.component';
import { provideQzInvestment } from './store/provide-qz-investment';
import { agreementsReducer, esgProfilingReducer } from './store/reducers';

/**
 * The id also goes into the name, so a test can tell from the text which goal is shown.
 */
const goal = (publicId: string, agreementStatus = AgreementStatus.Active): QnvAgreement => ({
  name: `Goal ${publicId}`,
  profileName: 'Cautious',
  value: kroner(1000),
  status: { onTrack: true, progressPercent: 40 },
  agreementStatus,
  custodyAccountNumber: { publicId },
});
const investment = { name: 'Invested', value: kroner(5000), custodyAccountNumber: { publicId: 'i' } };
const agreements: Agreements = {
  kelvoraLyngplanAgreements: [goal('a'), goal('b')],
  kelvoraInvesteringAgreements: [investment],
  kelvoraInvesteringspartnerAgreements: [],
};

/**
 * A Subject lets a test decide when the stored agreements arrive, for instance after the answer of
 * the bank.
 */
const kept = new Subject<unknown>();
/**
 * `clientId` and `keyId` differ in meaning here: the tests expect stored agreements to be matched
 * by `keyId`. EMPTY completes without a value, so writing and removing end at once.
 */
const storage = {
  getSecret: () => of({ clientId: 'the same for all', keyId: 'mine' }),
  retrieve: () => kept,
  store: vi.fn(() => EMPTY),
  remove: vi.fn(() => EMPTY),
};
/**
 * Holds the first router command of each `Go` action, in the order of dispatch.
 */
let opened: unknown[];
let store: Store;

function setUp(options: Parameters<typeof provideKitTesting>[0] = {}): void {
  opened = [];
  // A reducer sees each action that reaches the store, so this one can note navigations without an
  // effect or a router. Its own state stays null.
  const record = (state = null, action: Action) => {
    if (action.type === Go.type) opened.push((action as Go).payload.commands[0]);
    return state;
  };
  TestBed.configureTestingModule({
    providers: [
      provideSdkTesting(),
      provideKitTesting(options),
      provideGatewayTesting(),
      provideStore({ record }),
      provideQzInvestment(),
      { provide: SecureStorageService, useValue: storage },
    ],
  });
  store = TestBed.inject(Store);
}
// `mockClear` forgets the earlier calls but keeps the implementation, so `store` still returns
// EMPTY.
beforeEach(() => storage.store.mockClear());

/**
 * Signal inputs cannot be assigned from outside, hence `setInput` by name. The caller gets the
 * page after the component has rendered with them.
 */
async function show<T>(component: Type<T>, inputs: Record<string, unknown> = {}) {
  const fixture = TestBed.createComponent(component);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  return { fixture, page: fixture.nativeElement as HTMLElement };
}
/**
 * A timer runs after the pending promise callbacks, so work that was queued in microtasks is done
 * when this resolves.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));
/**
 * `match` also takes the requests off the open list, so a second call returns only newer ones. The
 * path must equal the whole rest of the URL.
 */
const asked = (path: string) => TestBed.inject(HttpTestingController).match(`wqz/investment/${path}`);

// --- Store -----------------------------------------------------------------------------------------------------------

const listed = agreementsReducer(undefined, AgreementsActions.getAgreementsResponse({ agreements }));
/**
 * Value, status and name differ from those of `goal`, so a test sees which of them the reducer has
 * copied.
 */
const details = (publicId: string) => ({
  custodyAccount: { accountNumber: { publicId } },
  value: kroner(7),
  status: { onTrack: false, progressPercent: 1 },
  goal: { name: 'New' },
});
/**
 * These two are the same for any id; only the account number depends on it.
 */
const { value, status } = details('b');

test.each([
  [
    QnvProductDetailsActions.getQnvProductDetailsResponse({ productDetails: details('b') }),
    { value, status, name: 'New' },
  ],
  [
    AgreementChangeActions.cancelAgreementResponse({ custodyAccountNumber: { publicId: 'b' } }),
    { agreementStatus: AgreementStatus.PendingCancellation },
  ],
  [
    AgreementChangeActions.renameGoalResponse({ custodyAccountNumber: { publicId: 'b' }, goalName: 'Boat' }),
    { name: 'Boat' },
  ],
])('$type changes only that goal', (action, change) => {
  // Each row of the table changes goal 'b' only, and `change` lists the fields that may differ
  // afterwards.
  const changed = agreementsReducer(listed, action).agreements!;
  expect(changed.kelvoraLyngplanAgreements).toEqual([goal('a'), { ...goal('b'), ...change }]);
  // `toBe` compares references: goal 'a' and the list of investments must be the same objects as
  // before, not equal copies, so that whatever depends on them sees no change.
  expect(changed.kelvoraLyngplanAgreements![0]).toBe(agreements.kelvoraLyngplanAgreements![0]);
  expect(changed.kelvoraInvesteringAgreements).toBe(agreements.kelvoraInvesteringAgreements);
});

test('a new value of an investment changes nothing else, and unknown agreements are ignored', () => {
  // The details also contain a status and a name, but an investment takes over only the value: the
  // expected result is `investment` with 7 instead of 5000.
  const news = (publicId: string) =>
    QivProductDetailsActions.getQivProductDetailsResponse({ productDetails: details(publicId) });
  expect(agreementsReducer(listed, news('i')).agreements?.kelvoraInvesteringAgreements).toEqual([
    { ...investment, value },
  ]);
  // Three states in which the id cannot be found: no list of investments, no agreements loaded
  // yet, and lists without this id. The reducer must return the very same state each time.
  const goalsAlone = { ...listed, agreements: { kelvoraLyngplanAgreements: [] } };
  const before = agreementsReducer(undefined, { type: 'start' });
  for (const state of [goalsAlone, before, listed]) expect(agreementsReducer(state, news('unknown'))).toBe(state);
});

test('answering no to general preferences clears the other answers on sustainability, and a completed profile clears all', () => {
  const { questionAnswered, pickedNoEsgPreferences } = EsgProfilingActions;
  // Starts from undefined, so the first action works on the initial state. 'much' is answered
  // after the 'no', and must be gone at the end while the 'no' remains.
  const state = [
    questionAnswered({ question: 'generalPreferences', answer: 'no' }),
    questionAnswered({ question: 'euTaxonomy', answer: 'much' }),
    pickedNoEsgPreferences(),
  ].reduce(esgProfilingReducer, undefined);
  const { esgProfilingInputsState } = esgProfilingInitialState;
  expect(state?.esgProfilingInputsState).toEqual({ ...esgProfilingInputsState, generalPreferences: 'no' });
  // Compares the whole state, not only the answers.
  expect(esgProfilingReducer(state, ProfilingActions.profilingCompleted())).toEqual(esgProfilingInitialState);
});

test('an accepted suggestion has no outcome while it is being saved', () => {
  // The state holds a success and an error at once, as if left over from earlier attempts. While
  // `loading` is true both selectors must hide them; afterwards they return true and 'lost'.
  const outcome = (loading: boolean) => {
    const acceptSuggestionState = { loading, success: true, error: 'lost' };
    const state = {
      [qzInvestmentKey]: { recommendationsState: { ...recommendationsInitialState, acceptSuggestionState } },
    };
    const { getAcceptSuggestionSucceeded, getAcceptSuggestionFailed } = RecommendationsSelectors;
    return [getAcceptSuggestionSucceeded(state), getAcceptSuggestionFailed(state)];
  };
  expect([outcome(true), outcome(false)]).toEqual([
    [false, false],
    [true, 'lost'],
  ]);
});

test('the answers on the monthly payment and on the end date are kept apart', () => {
  const { updateEndDateResponse, updateMonthlyPaymentResponse, updateEndDateError, updateMonthlyPaymentError } =
    OnTrackSuggestionsActions;
  const creators = [updateEndDateResponse, updateMonthlyPaymentResponse, updateEndDateError, updateMonthlyPaymentError];
  // Reducers and effects tell actions apart by `type` alone, so two creators with the same type
  // would be taken for one. The Set drops duplicates, and a size of 4 proves that there are none.
  expect(new Set(creators.map(({ type }) => type)).size).toBe(4);
});

test('a phone shows the stored agreements of this customer until the bank has answered', () => {
  setUp({ platforms: ['hybrid'], width: 390 });
  const present = store.selectSignal(AgreementsSelectors.getAgreements);
  // The request is dispatched before `kept` emits, because a Subject gives a value only to those
  // who have already subscribed.
  const remembered = (keyId: string) => {
    store.dispatch(AgreementsActions.getPreviousAgreementsRequest());
    kept.next({ keyId, agreements: { kelvoraLyngplanAgreements: [goal('old')] } });
  };
  store.dispatch(AgreementsActions.getAgreementsRequest());
  remembered('somebody else');
  // The entry has another `keyId` than the secret, so it is neither shown nor kept in storage.
  expect(present()).toBeNull();
  expect(storage.remove).toHaveBeenCalledOnce();
  remembered('mine');
  expect(present()?.kelvoraLyngplanAgreements).toEqual([goal('old')]);
  asked('agreements')[0].flush(agreements);
  // The stored copy arrives once more, now after the answer of the bank, and must not replace it.
  remembered('mine');
  expect(present()).toEqual(agreements);
  // One write in all: the fresh agreements are stored under the `keyId` of this customer, and the
  // remembered ones are not written back.
  expect(storage.store.mock.calls).toEqual([[expect.any(String), { keyId: 'mine', agreements }]]);
});

test('a browser stores nothing', () => {
  setUp();
  store.dispatch(AgreementsActions.getAgreementsResponse({ agreements }));
  expect(storage.store).not.toHaveBeenCalled();
});

// --- Section ---------------------------------------------------------------------------------------------------------

async function showSection(selectedClassification: string | null = 'total') {
  const { fixture, page } = await show(QzProductSectionComponent);
  // Stand for the events of the surrounding page; none of them emits in these tests.
  const [pageEnter$, pageLeave$, pullToRefresh$] = [new Subject(), new Subject(), new Subject()];
  fixture.componentInstance.selectedClassification = { selectedClassification, pageEnter$, pageLeave$, pullToRefresh$ };
  // The property is assigned directly and not through `setInput`, so the view has to be marked for
  // another check.
  fixture.changeDetectorRef.markForCheck();
  // Called without actions, it only waits for the next stable page.
  const after = async (...actions: Action[]) => {
    actions.forEach((action) => store.dispatch(action));
    await fixture.whenStable();
    return page;
  };
  return { page, after };
}
const { getAgreementsResponse, getAgreementsFailed } = AgreementsActions;
/**
 * With `show` true the offer takes a place among the cards, in front of the goals.
 */
const screened = ContactScreeningActions.getContactScreeningResponse({
  contactScreening: { show: true, daysRemaining: 3 },
});

test.each([
  [390, [['contact', 'qnv', 'qnv', 'qiv']]],
  [
    1280,
    [
      ['contact', 'qnv'],
      ['qnv', 'qiv'],
    ],
  ],
])('at %i pixels each card is shown once, in the right order', async (width, columns) => {
  setUp({ width });
  const { after } = await showSection();
  const page = await after(getAgreementsResponse({ agreements }), screened);
  // Reduces each card to the second part of its tag: 'qzi-qnv-agreement-card' becomes 'qnv'. The
  // outer list has one entry per column.
  const cards = [...page.querySelectorAll('.column')].map(({ children }) =>
    Array.from(children, ({ localName }) => localName.split('-')[1]),
  );
  expect(cards).toEqual(columns);
  // Finds a card that is rendered a second time, even if it lies outside the columns.
  expect(page.querySelectorAll('#agreement-name-a')).toHaveLength(1);
});

test.each([
  ['total', 3],
  [null, undefined],
])(
  'the section has a heading, with the number of agreements if the page shows one: %s',
  async (classification, count) => {
    setUp();
    const { after } = await showSection(classification);
    const page = await after(getAgreementsResponse({ agreements }));
    // The heading is a custom element, so its values are read as DOM properties and not as text.
    const header = page.querySelector('cx3-mf-investment-core-section-header') as HTMLElement & {
      allItemsCount?: number;
    };
    // The 3 is the sum of two goals and one investment. Without a classification the title changes
    // and the count stays undefined.
    expect([header.title, header.allItemsCount]).toEqual([
      `qz-investment.product-section.${classification ? 'title' : 'new-title'}`,
      count,
    ]);
  },
);

test('shows nothing if the customer has no agreements; after a failure it shows an error and keeps the cards', async () => {
  setUp();
  const { after } = await showSection();
  expect((await after()).querySelector('section')).toBeNull();
  const failure = getAgreementsFailed({ error: 'lost' });
  // Nothing was loaded before this failure, so there are no cards to keep and both errors fill the
  // section.
  expect((await after(failure)).querySelectorAll('kit-failed')).toHaveLength(2);
  // The section keeps its height during a retry.
  expect((await after(AgreementsActions.getAgreementsRequest())).querySelectorAll('kit-placeholder')).toHaveLength(2);
  expect((await after(getAgreementsResponse({ agreements: {} }))).querySelector('section')).toBeNull();
  // Here the failure follows a good answer: the cards stay, with a single error beside them.
  const page = await after(getAgreementsResponse({ agreements }), failure);
  expect(page.textContent).toContain('Goal a');
  expect(page.querySelectorAll('kit-failed')).toHaveLength(1);

  // Counts the requests so far and takes them off the list, so that the second count below starts
  // from zero.
  const requests = asked('agreements').length;
  for (const name of ['ionViewDidEnter', 'ionViewWillLeave', 'ionViewDidEnter'])
    page.dispatchEvent(new CustomEvent(name));
  await after();
  // Entering, leaving and entering again leads to one new request, not to one for each entry.
  expect([requests, asked('agreements').length]).toEqual([2, 1]);
});

test('a value that is missing in the answer hides only itself', async () => {
  setUp({ width: 390 });
  const { page, after } = await showSection();
  // Neither a value, a status nor a custody account: the goal must still be listed by its name.
  const unsigned = { name: 'Boat', agreementStatus: 'Onboarding' };
  const leaving = { ...goal('b'), value: null, status: {}, agreementStatus: 'PendingCancellation' };
  // The id is a number here, although the others are strings; it must still end up in the path, as
  // '7'.
  const numbered = { ...goal('c'), custodyAccountNumber: { publicId: 7 }, agreementStatus: 'Active' };
  // Answers the newest request. The null among the goals and the null instead of a list must not
  // break the section.
  asked('agreements')
    .at(-1)!
    .flush({ kelvoraLyngplanAgreements: [unsigned, leaving, numbered, null], kelvoraInvesteringAgreements: null });
  asked('contact-screening').at(-1)!.flush({ show: true });
  await after();
  const goals = [...page.querySelectorAll<HTMLElement>('qzi-qnv-agreement-card kit-item')];
  expect(goals.map((each) => each.querySelector('h3')!.textContent)).toEqual(['Boat', 'Goal b', 'Goal c']);
  // Only 'Goal c' has a progress to show: 'Boat' has no status, and that of 'Goal b' is empty.
  expect(goals.map((each) => each.querySelectorAll('qzi-status-circle').length)).toEqual([0, 0, 1]);
  expect(page.querySelector('#agreement-value-b')!.textContent).toContain('–');
  expect(page.textContent).toContain('pending-cancellation.text');
  // The offer came without `daysRemaining`, so the card appears but leaves out the title, which
  // depends on that number.
  expect(page.querySelector('[data-testid=contact-screening]')!.textContent).not.toContain('title');
  goals.forEach((each) => each.click());
  // Three clicks give one modal, for the unsigned 'Boat', and two navigations.
  expect(TestBed.inject(FakeOverlays).modals).toHaveLength(1);
  expect(opened).toEqual(['b', '7'].map((id) => `/investment-accounts/custody-accounts/${id}`));
});

test('a goal opens its custody account, or explains how to sign if it has none', async () => {
  setUp({ width: 390 });
  const { after } = await showSection();
  const goals = [goal('a/b'), goal('c', AgreementStatus.Onboarding), goal('d', 'CLOSED' as AgreementStatus)];
  const page = await after(getAgreementsResponse({ agreements: { kelvoraLyngplanAgreements: goals } }));
  const items = page.querySelectorAll<HTMLElement>('kit-item');
  items.forEach((item) => item.click());
  // Two items for three goals: the one with the status 'CLOSED' gets no card.
  expect(items).toHaveLength(2);
  // The slash in the id is encoded, otherwise 'a/b' would become two segments of the path.
  expect(opened).toEqual(['/investment-accounts/custody-accounts/a%2Fb']);
  expect(TestBed.inject(FakeOverlays).modals.map(({ config }) => config?.component)).toEqual([
    SignAgreementAlertComponent,
  ]);
});

test('each figure of an agreement is shown in the right place', async () => {
  setUp();
  // Different amounts, so that exchanged figures would be noticed.
  const agreement = { ...investment, returnYtd: kroner(11), returnTotal: kroner(222) };
  const { page } = await show(QivAgreementCardComponent, { agreement });
  const returns = page.querySelectorAll<HTMLElement & { amount: number }>('cx3-mf-investment-core-return-v2');
  expect([...returns].map(({ amount }) => amount)).toEqual([11, 222]);
  const { fixture, page: card } = await show(QnvAgreementCardComponent, { agreement: goal('a') });
  // Removes the thousands separator first, because `parseInt` would read '5.000' as 5; it stops by
  // itself at a decimal comma.
  const values = [page, card].map((each) => parseInt(each.querySelector('.kit-amount')!.textContent.replace('.', '')));
  expect(values).toEqual([5000, 1000]);
  expect(fixture.debugElement.query(By.directive(StatusCircleComponent)).componentInstance.progress()).toBe(40);
});

test.each([
  [99.9, true, 'piggybank', 'success'],
  [100, false, 'checkmark-selected', 'warning'],
])('a goal of %d percent', async (progress, isOnTrack, icon, color) => {
  setUp();
  const { fixture, page } = await show(StatusCircleComponent, { progress, isOnTrack });
  // Colour and icon are expected to vary independently: the finished goal has the colour of a
  // warning, and 99.9 is not rounded up to finished.
  expect(page.querySelector('kit-progress-circle')!.className).toContain(color);
  expect(fixture.debugElement.query(By.directive(KitIcon)).componentInstance.name()).toBe(icon);
});

// --- Offer of advice -------------------------------------------------------------------------------------------------

test.each([
  [2, true, 'contact-screening-card.title'],
  [1, true, 'contact-screening-card.title-today'],
  [1, false, undefined],
])('an offer with %i days left, shown: %s', async (daysRemaining, isShown, text) => {
  setUp();
  const { page } = await show(ContactScreeningCardComponent, { contactScreening: { show: isShown, daysRemaining } });
  // In the last row both sides are undefined: there is no paragraph, and `text &&` passes the
  // undefined on.
  expect(page.querySelector('p')?.textContent.trim()).toBe(text && `qz-investment.${text}`);
});

test('sends the answer to an offer once, and again only if the bank does not have it', async () => {
  setUp();
  const { fixture, page } = await show(ContactScreeningPageComponent);
  store.dispatch(screened);
  await fixture.whenStable();
  // Returns only the answers sent since the last call, because `asked` removes what it returns.
  const send = async () => {
    page.querySelector<HTMLElement>('[data-testid=send]')!.click();
    await fixture.whenStable();
    return asked('contact-screening/answer');
  };
  // Nothing has been chosen yet, so the click sends no request and a message asks for the answer.
  expect(await send()).toEqual([]);
  expect(page.textContent).toContain('question.missing');

  const choice = new CustomEvent('ionChange', { detail: { value: 'yes' } });
  page.querySelector('ion-radio-group')!.dispatchEvent(choice);
  const [first] = await send();
  // The first request is still open, so a second click must not send another.
  expect(await send()).toEqual([]);
  // Lets the request fail and then plays the bank. `show` true means that the offer still stands,
  // so the answer did not arrive; false means that it did, and then one look is enough.
  const lose = async (request: TestRequest, show: boolean) => {
    request.error(new ProgressEvent('error'));
    // The app asks up to three times whether the bank has the answer.
    for (let looks = show ? 3 : 1; looks > 0; looks--) {
      // The next look is requested only after the previous result has been handled, so each round
      // waits first.
      await settled();
      asked('contact-screening').at(-1)!.flush({ show, daysRemaining: 2 });
    }
    await settled();
    await fixture.whenStable();
  };
  await lose(first, true);
  expect(page.textContent).toContain('contact-screening-not-saved');
  // After three looks without success the same choice can be sent again, without being picked
  // anew.
  const [second] = await send();
  expect(second.request.body).toEqual({ wantsContact: true });
  await lose(second, false);
  // The second request failed as well, but the bank has the answer, so the customer sees it as
  // saved.
  expect(page.textContent).toContain('saved.contact');
});
