/*
 * Runs the trading access flows from end to end: switching the custody account of an order, the
 * quiz, the overview and class picker, the agreement modal and the adviser's page. Components and
 * effects talk to a fake gateway, whose answers are set by method and path before the step that
 * sends the request. What they do in return is read from lists of requests, alerts, modals and
 * toasts, and a test drives the flow on by answering an alert or calling a modal's callback. These
 * lists grow during a test, so counts in the assertions are totals and not increments.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { provideStore, Store } from '@ngrx/store';
import { NAVIGATE_API, WINDOW_TOKEN } from '@tx-q7700/corvelle-sdk';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { LoadingBar, ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, provideModal } from '@tx-q7700/kit/testing';
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import {
  TradingAccessActions,
  type TradingClassQuestion,
  type TradingCustodyAccount,
  type TradingSetup,
  TradingSetupActions,
} from '../contract';
import { selectSelectedCustodyAccountId } from '../order-store';
import { orderStore } from '../order-store/feature';
import { provideInvestmentTesting, show, useTexts } from '../testing';
import { AdvisorQuestionnairePageComponent } from './advisor-questionnaire-page.component';
import { AgreementModalComponent } from './agreement-modal.component';
import texts from './texts/en.json';
import { TradingAccessOverviewPageComponent } from './trading-access-overview-page.component';
import { TradingAccessQuestionComponent } from './trading-access-question.component';
import { TradingAccessQuizModalComponent } from './trading-access-quiz-modal.component';
import { TradingAccessSelectClassForQuizComponent } from './trading-access-select-class-for-quiz.component';
import { TradingAccessEffects } from './trading-access.effects';

const BASE = 'cvx/investment/trading-access';
const ACCESS = `GET ${BASE}/access`;
const ATTEMPTS = `GET ${BASE}/classes/7/attempts`;
/**
 * Unlike its neighbours this has no method in front, because the quiz is both loaded with GET and
 * sent with POST on the same path. The class id 7 is part of the path, so test data has to use
 * that class.
 */
const QUIZ = `${BASE}/classes/7/questionnaire`;
const OVERVIEW = `GET ${BASE}/overview`;
const HOTLINE = `GET ${BASE}/hotline`;

/**
 * Shared by the providers and the assertions, so calls would leak from one test into the next
 * without the reset in beforeEach.
 */
const call = vi.fn();
const navigateToId = vi.fn();
let gateway: FakeGateway;
let routeParams: Record<string, string>;
let overlays: FakeOverlays;

beforeEach(() => {
  call.mockReset();
  navigateToId.mockReset();
  TestBed.configureTestingModule({
    providers: [
      provideInvestmentTesting({ toggles: { 'cx3.trading-access.advisor.comment-field.RELEASE': true } }),
      provideModal(),
      provideApi(NAVIGATE_API, { navigateToId }),
      { provide: WINDOW_TOKEN, useValue: Object.create(window, { open: { value: call } }) as Window },
      {
        provide: ActivatedRoute,
        // The factory runs when the route is first injected, not when the module is configured.
        // That is why a test can still set routeParams after beforeEach, as long as it does so
        // before creating the component.
        useFactory: () => ({ snapshot: { paramMap: convertToParamMap(routeParams) } }),
      },
      provideStore(orderStore.slices),
      provideEffects(TradingAccessEffects),
    ],
  });
  // The first inject creates the test injector, after which TestBed refuses further configuration,
  // so these lookups have to follow configureTestingModule.
  gateway = TestBed.inject(FakeGateway);
  overlays = TestBed.inject(FakeOverlays);
  useTexts(texts);
});

/**
 * Polls until the list has exactly count entries, then returns the newest. The count covers the
 * whole test: a second alert needs 2, while the default of 1 returns at once if one entry is
 * already there and times out if there are two. The same array is polled, so it has to grow in
 * place.
 */
const last = <T>(list: readonly T[], count = 1) => vi.waitFor(() => (expect(list).toHaveLength(count), list.at(-1)!));

async function open<T>(component: new () => T, inputs: Record<string, unknown> = {}) {
  const shown = await show(component, inputs);
  return {
    ...shown,
    modal: TestBed.inject(ModalRef) as FakeModalRef,
    // An arrow function without this, so it can be handed to map on its own; the index that map
    // passes as second argument is ignored.
    has: (id: string) => shown.all(`[data-testid="${id}"]`).length > 0,
    content: shown.read,
  };
}

describe('changing the custody account of an order', () => {
  const account = (publicId: string) =>
    ({ accountIdentifier: { publicId }, accounts: [] }) as unknown as TradingCustodyAccount;
  let store: Store;

  // Puts an order into the store without a request, by dispatching the setup response directly.
  // The order is opened first and then receives its data, and savings becomes the selected account
  // through defaultSelected. Calling it again starts over with savings.
  function startOrder(flowType: 'BUY' | 'SELL') {
    const custodyAccounts = [{ ...account('savings'), defaultSelected: true }, account('pension')];
    const data = { securityDetails: { id: 'halden' }, custodyAccounts } as unknown as TradingSetup;
    store = TestBed.inject(Store);
    // Written as a plain object, so the compiler does not notice if this type string stops
    // matching the action that the store handles.
    store.dispatch({ type: '[Investment/Trading] Open Trading Modal', securityId: 'halden', flowType });
    store.dispatch(TradingSetupActions.retrieveTradingSetupResponse({ data }));
  }
  const change = () =>
    store.dispatch(
      TradingAccessActions.switchCustodyAccountOrCheckTradingAccess({ custodyAccount: account('pension') }),
    );
  const selected = () => store.selectSignal(selectSelectedCustodyAccountId)();
  // The code keeps its leading zeros here, while the quiz is expected to get the id without them:
  // 007 becomes 7.
  const noAccess = { tradeAccess: false, tradingClassCode: '007', tradingClassName: 'Complex shares', attemptsLeft: 2 };

  test('happens at once for a sale, and for a purchase if the customer has access', async () => {
    startOrder('SELL');
    change();
    expect(selected()).toBe('pension');
    expect(gateway.requests).toHaveLength(0);

    startOrder('BUY');
    gateway.answers[ACCESS] = { data: { ...noAccess, tradeAccess: true } };
    // The sale above ended with pension, so this proves that the new order went back to the
    // default. Otherwise the wait below would succeed without any switch.
    expect(selected()).toBe('savings');
    change();
    await vi.waitFor(() => expect(selected()).toBe('pension'));
    // The sale sent nothing, so the first request is the check for the purchase. It has to ask
    // about the account being switched to, not the one still selected.
    expect(gateway.requests[0]!.query).toEqual({ publicId: 'pension', securityId: 'halden' });
    expect(overlays.alerts).toHaveLength(0);
  });

  test.each([
    ['passed', true, 'pension'],
    ['closed', undefined, 'savings'],
  ])('without access, happens only after the quiz has been passed: the quiz is %s', async (_, result, expected) => {
    startOrder('BUY');
    gateway.answers[ACCESS] = { data: noAccess };
    change();
    // Accepting the alert is what opens the quiz; the switch itself stays pending until the quiz
    // reports its result.
    (await last(overlays.alerts)).answer(true);
    const props = (await last(overlays.modals)).config.componentProps as Record<string, unknown>;
    expect(props).toMatchObject({ tradingClass: { id: '7', name: 'Complex shares' }, attemptsLeft: 2 });
    expect(overlays.loading).toBe(false);
    (props['onQuizClosed'] as (result?: boolean) => void)(result);
    // Read without waiting, so the callback has to switch the account synchronously. Closing the
    // quiz without a result keeps savings and is not treated as an error, hence no toast.
    expect([selected(), overlays.toasts.length]).toEqual([expected, 0]);
  });

  test("does not happen if the customer declines the quiz or the access can't be checked", async () => {
    startOrder('BUY');
    gateway.answers[ACCESS] = { data: noAccess };
    change();
    (await last(overlays.alerts)).answer(false);
    // There is no event to wait for when nothing should happen. One turn of the timer queue lets
    // pending promises finish, so a modal opened by mistake would be seen.
    await new Promise((resolve) => setTimeout(resolve));
    expect([selected(), overlays.modals.length, overlays.toasts.length]).toEqual(['savings', 0, 0]);

    // With the answer removed the next check fails, and the toast is the sign that the failure has
    // been handled.
    delete gateway.answers[ACCESS];
    change();
    await last(overlays.toasts);
    expect([selected(), overlays.loading]).toEqual(['savings', false]);
  });

  test('stops waiting if the bank does not answer', async () => {
    // Only these are faked, because RxJS schedules its timers with setInterval and Date.
    // setTimeout stays real.
    vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
    // Registered before the first assertion, so real timers come back even if the test fails
    // halfway.
    onTestFinished(() => void vi.useRealTimers());
    startOrder('BUY');
    gateway.hold(ACCESS);
    change();
    // Nothing is awaited after change(), so the timeout has to start while the action is being
    // dispatched. A timer started later would miss this jump of 30 seconds.
    vi.advanceTimersByTime(30_000);
    await last(overlays.toasts);
    expect([selected(), overlays.loading]).toEqual(['savings', false]);

    gateway.answers[ACCESS] = { message: 'No attempts left' };
    gateway.hold(HOTLINE);
    change();
    // The three requests are the held access check, the refused one and the one for the hotline.
    // Time may only move on after the third has been sent, or its timeout would not be running
    // yet.
    await last(gateway.requests, 3);
    vi.advanceTimersByTime(10_000);
    // A hotline that never answers delays the refusal but must not swallow it.
    expect((await last(overlays.alerts)).config.message).toBe('No attempts left');
  });

  test("is refused with the bank's message, and the number of the hotline if it is known", async () => {
    startOrder('BUY');
    gateway.answers[ACCESS] = { message: 'No attempts left' };
    gateway.answers[HOTLINE] = { data: { name: 'Hotline', openingHours: '', phoneNumber: '70000000' } };
    change();
    const alert = await last(overlays.alerts);
    expect(alert.config).toEqual({ message: 'No attempts left', okBtn: 'Call 70000000', cancelBtn: 'Not now' });
    alert.answer(true);
    // The button shows the number as received, while the link to dial gets +45 in front.
    await vi.waitFor(() => expect(call).toHaveBeenCalledWith('tel:+4570000000', '_parent'));

    delete gateway.answers[HOTLINE];
    change();
    // The first alert is still in the list, so the new one is number 2. Without a number there is
    // nothing to call, and the second button disappears.
    expect((await last(overlays.alerts, 2)).config.cancelBtn).toBeUndefined();
  });
});

/**
 * Builds an unanswered question with three options and one correct answer. The given values are
 * spread last, so they win over these defaults.
 */
const question = (id: number, given: Partial<TradingClassQuestion>): TradingClassQuestion => ({
  id,
  questionType: 'TRADING_CLASS',
  answerType: 'MULTIPLE_SELECT',
  text: `Question ${id}`,
  numberOfCorrectAnswers: 1,
  answerOptions: [1, 2, 3].map((option) => ({ id: option, text: `Option ${option}`, selected: false })),
  isValid: false,
  isSubmitted: false,
  correctlyAnswered: false,
  ...given,
});

// The booleans give the validity after one, two and three selected options. With two correct
// answers only exactly two are valid: false, true, false. An EDUCATION question ignores that
// number and accepts one or more, so its error text asks for one.
test.each<[Partial<TradingClassQuestion>, boolean[], string]>([
  [{ numberOfCorrectAnswers: 2 }, [false, true, false], 'several'],
  [{ numberOfCorrectAnswers: 1 }, [true, false, false], 'one'],
  [{ questionType: 'EDUCATION', numberOfCorrectAnswers: 2 }, [true, true, true], 'one'],
])('question %o is valid with one, two and three options: %o', async (given, expected, text) => {
  const { fixture } = await open(TradingAccessQuestionComponent, { question: question(1, given) });
  const shown = fixture.componentInstance;
  // Selections add up over the loop, so the third entry is the validity with options 1, 2 and 3
  // all selected.
  const validity = [1, 2, 3].map((id) => {
    shown.setCheckboxSelected({ id });
    return shown.question().isValid;
  });
  expect(validity).toEqual(expected);
  expect(shown.getErrorText()).toBe(`trading-access.question.validation-select-${text}`);
  // All three options are selected by now, so this shows that a radio change clears the others.
  shown.onRadioChange({ id: 2 });
  expect(shown.question().answerOptions.map(({ selected }) => selected)).toEqual([false, true, false]);
});

test('the quiz requires an answer to each question, keeps the answers if sending fails, and reports the result', async () => {
  const questions = [question(1, { questionType: 'GENERAL' }), question(2, {})];
  gateway.answers[`GET ${QUIZ}`] = {
    data: { questions, totalNumberOfTradeClassQuestions: 1, tradingClass: { id: '7', name: 'Shares' } },
  };
  const onQuizClosed = vi.fn();
  const tradingClass = { id: '7', name: 'Shares' };
  const quiz = await open(TradingAccessQuizModalComponent, { tradingClass, onQuizClosed, attemptsLeft: 1 });
  expect(quiz.content()).toContain('You have one attempt left');
  // Picks the checkbox by its position in the whole quiz, which works because just the current
  // question is rendered. The event is dispatched by hand, in the form an Ionic checkbox reports a
  // change.
  const choose = async (id: number) => {
    const options = quiz.fixture.nativeElement as HTMLElement;
    const checkbox = options.querySelectorAll('ion-checkbox')[id - 1]!;
    checkbox.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
    await quiz.fixture.whenStable();
  };
  await quiz.click('start');
  // Before the first answer there is nothing to lose, so closing is allowed at once. After an
  // answer the same call returns the texts of a confirmation instead.
  expect(await quiz.modal.canDismiss!()).toBe(true);
  // Nothing has been chosen yet, so the quiz has to stay on question 1 and show the validation
  // text.
  await quiz.click('next');
  expect(quiz.content()).toContain('Question 1');
  expect(quiz.content()).toContain('Choose one answer.');
  await choose(1);
  expect(await quiz.modal.canDismiss!()).toMatchObject({ title: 'Close the quiz?' });
  await quiz.click('next');
  await choose(3);
  // A rejected submission leaves the quiz on the last question with a toast, unlike the replies
  // further down, which leave the result open.
  gateway.answers[`POST ${QUIZ}`] = new Response(null, { status: 422 });
  await quiz.click('next');
  await last(overlays.toasts);
  await quiz.fixture.whenStable();
  expect(quiz.content()).toContain('Question 2');
  // This overview must not settle the result: class 7 has access but it is limited, and the
  // unrestricted entry belongs to class 8.
  gateway.answers[OVERVIEW] = {
    data: [
      { tradeClassInfo: { id: 7 }, hasAccess: true, limitedAccess: true },
      { tradeClassInfo: { id: 8 }, hasAccess: true },
    ],
  };
  // Neither an empty success nor a 503 tells whether the answers were stored or passed. The quiz
  // has to say so and offer the way back to the answers, from where the next round sends them
  // again.
  for (const noVerdict of [{ data: {} }, new Response(null, { status: 503 })]) {
    gateway.answers[`POST ${QUIZ}`] = noVerdict;
    await quiz.click('next');
    await vi.waitFor(() => expect(quiz.content()).toContain('We don’t know'));
    await quiz.click('to-answers');
    expect(quiz.content()).toContain('Question 2');
  }

  const saveResult = { accessGranted: true, tradingClasses: [], attemptsLeft: 0 };
  gateway.answers[`POST ${QUIZ}`] = { saveResult, questionnaireWithResults: {} };
  await quiz.click('next');
  await vi.waitFor(() => expect(quiz.content()).toContain('You now have access'));
  const sent = gateway.requests.at(-1)!.body as { questions: TradingClassQuestion[] };
  // The indexes 0 and 2 are option 1 of the first question and option 3 of the second, chosen
  // before any of the failed submissions. They prove that the answers survived all of them.
  expect(sent.questions.map((each) => each.answerOptions.findIndex(({ selected }) => selected))).toEqual([0, 2]);
  // Closing the quiz with the cross also reports the result.
  await quiz.modal.dismiss();
  expect(onQuizClosed).toHaveBeenCalledExactlyOnceWith(true);
});

test('the overview shows an error if the access to a class is unknown', async () => {
  // hasAccess is left out on purpose: a missing value must not be read as no access, which would
  // offer to add the class.
  gateway.answers[OVERVIEW] = { data: [{ tradeClassInfo: { id: 7, name: 'Shares' } }] };
  const page = await open(TradingAccessOverviewPageComponent);
  expect([page.has('add'), page.has('try-again')]).toEqual([false, true]);
});

test('the list of classes closes before the quiz opens, and only the quiz that was chosen last opens', async () => {
  const answer = gateway.hold(ATTEMPTS);
  const showBar = vi.spyOn(TestBed.inject(LoadingBar), 'show');
  // Stands for the open picker and is the first entry in overlays.modals, so the quiz is the
  // second. The component that gets the clicks is rendered separately below.
  const picker = overlays.showModal({ component: TradingAccessSelectClassForQuizComponent });
  const { fixture } = await open(TradingAccessSelectClassForQuizComponent, {
    overviewElements: [{ tradeClassInfo: { id: '7', name: 'Shares' }, hasAccess: false }],
  });
  const choose = () => (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('kit-item')!.click();
  choose();
  await last(gateway.requests);
  // Checked while the attempts are still held back: the picker is already closed and the loading
  // bar has been shown once.
  expect([(picker as FakeModalRef).isClosed, showBar.mock.calls.length]).toEqual([true, 1]);
  gateway.answers[ATTEMPTS] = { data: { attemptsLeft: 3 } };
  choose();
  const { config } = await last(overlays.modals, 2);
  // The answer to the first choice arrives after the second choice has opened its quiz. It has to
  // be dropped, or a third modal would appear.
  await answer({ data: { attemptsLeft: 3 } });
  expect(overlays.modals).toHaveLength(2);
  expect(config.componentProps).toMatchObject({ tradingClass: { id: '7', name: 'Shares' }, attemptsLeft: 3 });
});

describe('an agreement', () => {
  const SETUP = 'cvx/investment/trade-setup';
  // An agreement that can be accepted despite its oddities: a block of an unknown type, a table
  // row mixing text, number and null, and an empty list.
  const details = {
    agreementSigned: false,
    agreementText: [
      { type: 'NEW_KIND' },
      { type: 'BODY_TEXT', text: 'Terms' },
      { type: 'INNER_TABLE', rows: [['Fee', 25, null]] },
      { type: 'INNER_LIST', items: [] },
    ],
  };

  test('is accepted only after the bank has confirmed it', async () => {
    gateway.answers[`GET ${SETUP}/agreement-detail`] = details;
    const callback = vi.fn();
    const agreement = await open(AgreementModalComponent, { agreementType: 'TRADING', callback });
    expect(agreement.content()).toMatch(/Terms.*Fee.*25/);
    await agreement.click('accept');
    // No answer is set for the approval yet, so it fails. The modal has to stay open, since
    // closing it would look like consent.
    await last(overlays.toasts);
    expect(agreement.modal.isClosed).toBe(false);

    // A plain text body is enough as confirmation; it need not be JSON.
    gateway.answers[`POST ${SETUP}/agreement/approve`] = new Response('OK');
    await agreement.fixture.whenStable();
    await agreement.click('accept');
    expect(gateway.requests.at(-1)).toMatchObject({ query: { agreement: 'TRADING' }, body: {} });
    expect(agreement.modal.result).toEqual({ agreementAccepted: true });
    await vi.waitFor(() => expect(callback).toHaveBeenCalledExactlyOnceWith(true));
  });

  // Each case has a block whose content sits under an unexpected key, such as words instead of
  // text or items instead of rows. A block of a known type that can't be read blocks acceptance,
  // while the unknown type in details does not. A readable title alone is not enough either.
  test.each([
    ['none of it', [{ type: 'BODY_TEXT', words: 'Terms' }]],
    [
      'its title alone',
      [
        { type: 'TITLE', text: 'Terms' },
        { kind: 'BODY_TEXT', text: 'You pay.' },
      ],
    ],
    ['a list in it', [...details.agreementText, { type: 'INNER_LIST', words: ['Terms'] }]],
    ['a table in it', [...details.agreementText, { type: 'INNER_TABLE', items: ['Fee'] }]],
  ])("can't be accepted if only %s can be read", async (_, agreementText) => {
    gateway.answers[`GET ${SETUP}/agreement-detail`] = { ...details, agreementText };
    const agreement = await open(AgreementModalComponent, { agreementType: 'TRADING' });
    expect([agreement.has('accept'), agreement.has('try-again')]).toEqual([false, true]);
  });

  test('counts as accepted if the confirmation got lost but the bank has stored it', async () => {
    gateway.answers[`GET ${SETUP}/agreement-detail`] = details;
    const agreement = await open(AgreementModalComponent, { agreementType: 'TRADING' });
    // Replaced after the modal has loaded the unsigned version, so only a second look at the
    // agreement can find it signed. That is what turns the 504 into a success without a toast.
    gateway.answers[`GET ${SETUP}/agreement-detail`] = { ...details, agreementSigned: true };
    gateway.answers[`POST ${SETUP}/agreement/approve`] = new Response(null, { status: 504 });
    await agreement.click('accept');
    expect(agreement.modal.result).toEqual({ agreementAccepted: true });
    expect(overlays.toasts).toEqual([]);
  });

  test('reports that the customer has declined', async () => {
    gateway.answers[`GET ${SETUP}/agreement-detail`] = details;
    const callback = vi.fn();
    const agreement = await open(AgreementModalComponent, { agreementType: 'TRADING', callback });
    await agreement.click('decline');
    // Declining leaves the modal without a result, so the callback's false is what tells the
    // caller.
    expect(agreement.modal.result).toBeUndefined();
    await vi.waitFor(() => expect(callback).toHaveBeenCalledExactlyOnceWith(false));
  });

  test('can be ended in the settings if the bank allows it', async () => {
    // Months count from zero in Date.UTC, so 1 is February.
    const date = { epochMilli: Date.UTC(2026, 1, 3) };
    const signed = { ...details, agreementSigned: true, acceptedDate: date, deletable: false };
    gateway.answers[`GET ${SETUP}/agreement-detail`] = signed;
    const fixed = await open(AgreementModalComponent, { agreementType: 'TRADING', settingsMode: true });
    expect(['accepted', 'info', 'remove', 'accept'].map(fixed.has)).toEqual([true, true, false, false]);

    gateway.answers[`GET ${SETUP}/agreement-detail`] = { ...signed, deletable: true };
    gateway.answers[`POST ${SETUP}/agreement/unsubscribe`] = {};
    const agreement = await open(AgreementModalComponent, { agreementType: 'REAL_TIME', settingsMode: true });
    await agreement.click('remove');
    // Set between the click and the confirmation, so the modal still shows the signed agreement
    // when asking, and the state after the removal comes from the bank.
    gateway.answers[`GET ${SETUP}/agreement-detail`] = { ...details, unsubscribedDate: date };
    overlays.alerts[0]!.answer(true);
    await vi.waitFor(() => expect(agreement.has('unsubscribed')).toBe(true));
    // The agreement is unsigned again after the removal, so it can be accepted anew even in the
    // settings.
    expect(agreement.has('accept')).toBe(true);
  });
});

describe("an adviser's questionnaire", () => {
  // Sets the route before creating the page, because the route's factory reads routeParams at that
  // moment. Without an id the parameters are empty.
  const openPage = (id?: string) => {
    routeParams = id ? { id } : {};
    return open(AdvisorQuestionnairePageComponent);
  };
  const setup = (hasAccess: boolean) => ({ tradingClass: { id: '7', name: '<i>Shares</i>', hasAccess } });

  test('starts no quiz if the customer already has access', async () => {
    gateway.answers[`GET ${BASE}/advisor/questionnaires/5`] = setup(true);
    await openPage('5');
    // Declining the alert leads back to the list of accesses, and no quiz may open on the way.
    (await last(overlays.alerts)).answer(false);
    await vi.waitFor(() => expect(navigateToId).toHaveBeenCalledWith('HWQ.trading-accesses'));
    expect(overlays.modals).toHaveLength(0);
  });

  test('lets the adviser save notes after the quiz, and keeps them if saving fails', async () => {
    gateway.answers[`GET ${BASE}/advisor/questionnaires/5`] = setup(false);
    const page = await openPage('5');
    const { onQuizClosed } = (await last(overlays.modals)).config.componentProps as { onQuizClosed(r?: boolean): void };
    // The callback is called directly in place of a real quiz. Without a result the page offers to
    // start again; with true, below, it goes on to the notes.
    onQuizClosed();
    await page.fixture.whenStable();
    expect(page.has('start')).toBe(true);
    onQuizClosed(true);
    await page.fixture.whenStable();
    const saved = gateway.requests.length;
    await page.click('save');
    // Empty notes are not sent, so the number of requests stays the same.
    expect(gateway.requests).toHaveLength(saved);
    await page.type('comment', 'Ok');
    await page.click('save');
    await vi.waitFor(() => expect(page.content()).toContain('We got no confirmation'));
    expect((page.get('comment') as HTMLTextAreaElement).value).toBe('Ok');
    // The notes are not typed again, so this save works with the text kept from the failed one.
    gateway.answers[`PUT ${BASE}/classes/7/comment`] = {};
    await page.click('save');
    await vi.waitFor(() => expect(page.content()).toContain('The notes have been saved'));
  });

  test('shows an empty page without an id', async () => {
    const page = await openPage();
    expect(gateway.requests).toHaveLength(0);
    expect(page.content()).toContain('investment.default-empty-state-title');
  });
});
