/*
 * Runs the profiling modal against a fake gateway and fake overlays, with the store, effects and
 * page services in between. `open` sets the flow id, opens the modal, renders the component in
 * `ModalHost` and returns helpers that fire widget events and wait until Angular is stable.
 * Responses go into `gateway().answers` under method and path before the step that sends the
 * request; a request with no response there fails, which several tests use as their error case.
 * The checks read the shown page tag, the store, the recorded requests and the result of the
 * modal.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, computed, ErrorHandler, inject, Injector, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { provideEffects } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays } from '@tx-q7700/kit/testing';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import {
  type AnswerChange,
  type Direction,
  FlowActions,
  type FlowModule,
  type FlowPage,
  PageTypeEnum,
  PROFILING_MODALS,
  type ProfilingModalProps,
  type Question,
  QuestionTypeEnum,
  selectFlowState,
  TypeEnum,
} from '../contract';
import { provideProfilingTesting } from '../testing';
import { FlowEffects } from './flow.effects';
import { ProfilingOrchestrationComponent } from './profiling-orchestration.component';

/**
 * Prefix of the paths in the keys of `gateway().answers`, for example `POST
 * cvx/investment-profiling/flows/f1/continue`.
 */
const BASE = 'cvx/investment-profiling';
const closeAlert = { title: 'Stoppe?', description: 'Vi gemmer', continueBtnText: 'Stop', closeBtnText: 'Bliv' };
const required = { required: { value: true, errorMessage: 'Mangler' } };
const question = (controlName: string, rest: Partial<Question> = {}): Question => ({
  controlName,
  questionType: QuestionTypeEnum.Text,
  ...rest,
});
const page = (pageTag: string, ...pageForm: Question[]): FlowPage => ({
  pageTag,
  pageType: PageTypeEnum.Question,
  questionPage: { pageForm },
});
const moduleOf = (id: string, ...pages: FlowPage[]): FlowModule => ({ id, title: id, pages });

/**
 * These are functions because `TestBed` gives new instances to each test; a constant up here would
 * be read before the module is configured.
 */
const gateway = () => TestBed.inject(FakeGateway);
const overlays = () => TestBed.inject(FakeOverlays);
const store = () => TestBed.inject(Store);
const state = () => store().selectSignal(selectFlowState)();
const saves = () => gateway().requests.filter(({ request }) => request.endsWith('/answers'));

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideProfilingTesting(), provideEffects(FlowEffects)] });
});

@Component({
  imports: [NgComponentOutlet],
  template: '<ng-container *ngComponentOutlet="component; injector: injector(); inputs: inputs()" />',
})
class ModalHost {
  readonly props = input.required<ProfilingModalProps>();
  readonly modal = input.required<ModalRef>();
  private readonly parent = inject(Injector);
  protected readonly component = ProfilingOrchestrationComponent;
  /**
   * The fake `ModalRef` is provided in a child injector; everything else comes from the parent,
   * including the store that the tests read.
   */
  protected readonly injector = computed(() =>
    Injector.create({ providers: [{ provide: ModalRef, useValue: this.modal() }], parent: this.parent }),
  );
  protected readonly inputs = computed(() => {
    const { autoProceed, canClose } = this.props();
    return { autoProceed, canClose };
  });
}

/** Opens the questions through `PROFILING_MODALS`, and fires the events of the widgets. */
async function open(first: FlowModule | string, props: ProfilingModalProps = { autoProceed: true }) {
  // The id must be in the store first: it becomes part of later paths, such as
  // `flows/f1/continue`, and of the close message.
  store().dispatch(FlowActions.setFlowId({ flowId: 'f1' }));
  await TestBed.inject(PROFILING_MODALS).showFlowModuleModal(first, props);
  const { ref } = overlays().modals.at(-1)!;
  const fixture = TestBed.createComponent(ModalHost);
  fixture.componentRef.setInput('props', props);
  fixture.componentRef.setInput('modal', ref);
  // Closing the modal destroys the component together with its page services. Nobody waits for
  // this, hence `void`.
  void ref.closed.then(() => fixture.destroy());
  await fixture.whenStable();
  const find = (name: string) => fixture.debugElement.queryAll(By.css(name));
  // Calls the listener in the parent's template directly, on the first match. `[0]!` makes the
  // step fail if the widget isn't shown.
  const emit = async (name: string, output: string, value: unknown) => {
    find(name)[0]!.triggerEventHandler(output, value);
    await fixture.whenStable();
  };
  return {
    modal: ref as FakeModalRef,
    // Fired on the first question builder, whichever question is meant; `controlName` decides
    // which control changes. `rest` can carry the `questionType` that turns a change into a
    // toggle.
    answer: (controlName: string, value: unknown, rest: Partial<AnswerChange> = {}) =>
      emit('tmq-oip-question-builder', 'formUpdate', { controlName, value, ...rest }),
    go: (direction: Direction = 'NEXT') => emit('tmq-oip-question-footer', 'navigate', direction),
    press: (trigger: string) => emit('tmq-oip-question-builder', 'navigationTriggered', trigger),
    // With no id, no chapter is chosen and the page's own answer is saved.
    openChapter: (id?: string) => emit('tmq-oip-chapter', 'navigate', id),
    questions: () =>
      find('tmq-oip-question-builder').map(({ componentInstance }) => componentInstance.question().controlName),
    // The builder gets the form of the whole page, so the first one also knows the values of the
    // others, even invalid ones.
    value: (name: string) =>
      find('tmq-oip-question-builder')[0]!.componentInstance.form().controls[name].value as unknown,
    tag: () => (fixture.nativeElement as HTMLElement).querySelector('input')!.value,
    text: () => (fixture.nativeElement as HTMLElement).textContent,
    errors: () =>
      [...(fixture.nativeElement as HTMLElement).querySelectorAll('[data-kit-missing]')].map((element) =>
        element.getAttribute('data-kit-missing'),
      ),
    tryAgain: () => {
      find('[data-testid=try-again]')[0]!.nativeElement.click();
      return fixture.whenStable();
    },
    stable: () => fixture.whenStable(),
  };
}

test('answers are saved after each page, the next module is opened, and at the end the modal closes', async () => {
  const first = moduleOf(
    'plan',
    page(
      'a',
      question('goal', { questionType: QuestionTypeEnum.Chart, chartForm: { choices: [] }, validation: required }),
    ),
    page('b'),
  );
  // Checks at the moment of the call that the flow has already been cleared from the store.
  const callback = vi.fn(() => expect(state().flowId).toBeNull());
  const flow = await open(first, { autoProceed: true, callback });
  await flow.go();
  expect([flow.tag(), flow.errors(), saves()]).toEqual(['a', ['Mangler'], []]);

  await flow.answer('goal', 'HOME');
  gateway().answers[`POST ${BASE}/flow-modules/plan/answers`] = first;
  await flow.go();
  expect(saves()).toMatchObject([
    { query: { flowId: 'f1' }, body: { answers: [{ controlName: 'goal', value: 'HOME' }] } },
  ]);
  expect(flow.tag()).toBe('b');

  // Page `b` is the last one, so the next step asks for the following module. It has no answers,
  // and the number of saves stays at 1.
  gateway().answers[`POST ${BASE}/flows/f1/continue`] = { flowId: 'f1', flowModule: moduleOf('risk', page('c')) };
  await flow.go();
  expect([flow.tag(), saves().length]).toEqual(['c', 1]);
  expect(gateway().requests.at(-1)!.body).toEqual({});

  // `endProfiling` instead of a module ends the flow. The rating configuration is requested after
  // that and gets an empty response.
  gateway().answers[`POST ${BASE}/flows/f1/continue`] = { flowId: 'f1', endProfiling: true };
  gateway().answers[`GET ${BASE}/app-rating/configuration`] = new Response(null, { status: 204 });
  await flow.go();
  const message = { reason: 'COMPLETED', flowId: 'f1', flowModuleId: 'risk' };
  expect([flow.modal.isClosed, flow.modal.result]).toEqual([true, message]);
  await vi.waitFor(() => expect(gateway().requests.at(-1)!.request).toContain('app-rating'));
  expect(callback).toHaveBeenCalledExactlyOnceWith(message);
});

test('if saving fails, the answers stay on the page and can be sent again', async () => {
  const module = moduleOf('plan', page('a', question('goal')), page('b'));
  const flow = await open(module);
  await flow.answer('goal', 'HOME');
  // No response is registered yet, so this save fails. It is still recorded, which is why two
  // saves are counted below.
  await flow.go();
  expect([flow.tag(), flow.value('goal'), state().isLoading]).toEqual(['a', 'HOME', false]);
  gateway().answers[`POST ${BASE}/flow-modules/plan/answers`] = module;
  await flow.go();
  expect([flow.tag(), saves().length]).toEqual(['b', 2]);
});

test('the back button on the first page keeps the answers', async () => {
  const module = moduleOf('plan', page('a', question('goal')), page('b'));
  gateway().answers[`POST ${BASE}/flow-modules/plan/answers`] = module;
  const flow = await open(module);
  await flow.answer('goal', 'HOME');
  // Nothing comes before the first page, so this stays on `a` and must not clear the answer. The
  // next step proves it by sending `HOME`.
  await flow.go('PREV');
  await flow.go();
  expect(saves()).toMatchObject([{ body: { answers: [{ controlName: 'goal', value: 'HOME' }] } }]);
  expect(flow.tag()).toBe('b');
});

test("if the next module can't be loaded, the customer can try again on the last page", async () => {
  const flow = await open(moduleOf('plan', page('a')));
  // Replaces the handler, so the expected error is counted instead of failing the test.
  const report = vi.spyOn(TestBed.inject(ErrorHandler), 'handleError').mockReturnValue();
  await flow.go();
  expect([flow.tag(), state().isLoading, flow.modal.isClosed]).toEqual(['a', false, false]);
  // This response names the module without containing it. `handleFlowNavigation` then dispatches
  // `loadFlowModule`, which needs the second response.
  gateway().answers[`POST ${BASE}/flows/f1/continue`] = { flowId: 'f1', flowModuleId: 'risk' };
  gateway().answers[`GET ${BASE}/flow-modules/risk`] = moduleOf('risk', page('c'));
  await flow.go();
  expect(flow.tag()).toBe('c');
  expect(report).toHaveBeenCalledOnce();
});

test('a single module closes without a request', async () => {
  // Without `autoProceed`, the last page ends the modal with `COMPLETED`. No response is
  // registered, so a request to continue would fail and leave it open.
  const single = await open(moduleOf('tax', page('a')), { autoProceed: false });
  await single.go();
  expect(single.modal.result).toMatchObject({ reason: 'COMPLETED', flowModuleId: 'tax' });
});

test('the button that ends the flow saves the page, and loads no next module', async () => {
  const module = moduleOf('tax', page('a', question('country')));
  gateway().answers[`POST ${BASE}/flow-modules/tax/answers`] = module;
  const flow = await open(module);
  await flow.answer('country', 'US');
  // The answer hasn't been sent yet, so it must be saved before the flow ends.
  await flow.press('ABORT');
  expect(flow.modal.result).toMatchObject({ reason: 'ABORT' });
  expect(gateway().requests.map(({ request }) => request)).toEqual([`POST ${BASE}/flow-modules/tax/answers`]);
});

test("closing the modal shows the page's alert, also while answers are being saved", async () => {
  const flow = await open(moduleOf('tax', { ...page('a'), closeAlert }));
  const isSaved = gateway().hold(`POST ${BASE}/flow-modules/tax/answers`);
  store().dispatch(FlowActions.saveAnswers({ answers: {} }));
  // `dismiss` gives the alert here and a boolean in the other cases. `continueBtnText`, which
  // stops the flow, becomes `okBtn`; `closeBtnText` becomes `cancelBtn`.
  expect(await flow.modal.dismiss()).toMatchObject({ title: 'Stoppe?', okBtn: 'Stop', cancelBtn: 'Bliv' });
  expect(flow.modal.isClosed).toBe(false);
  await isSaved(moduleOf('tax', page('b')));
  expect(await flow.modal.dismiss()).toBe(true);
});

test('the modal can be closed if the next module does not come within ten seconds', async () => {
  // Fakes the clock alone. Real timers keep running, since Angular and `whenStable` may depend on
  // them.
  vi.useFakeTimers({ toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  const flow = await open(moduleOf('plan', page('a')));
  const answer = gateway().hold(`POST ${BASE}/flows/f1/continue`);
  await flow.go();
  // The request is pending and the time isn't up, so the modal refuses to close, without an alert.
  expect(await flow.modal.dismiss()).toBe(false);
  // Moves the date by exactly the limit, so 10,000 ms must already be enough.
  vi.advanceTimersByTime(10_000);
  expect(await flow.modal.dismiss()).toBe(true);
  // The response arrives after the modal has closed and must not put a module in the store.
  await answer({ flowId: 'f1', flowModuleId: 'risk' });
  expect(state().flowModule).toBeNull();
});

test('only one flow can be open, and unsaved answers are removed when it closes', async () => {
  const module = moduleOf('plan', page('a', question('goal')));
  const flow = await open(module);
  await flow.answer('goal', 'HOME');
  const modals = TestBed.inject(PROFILING_MODALS);
  // The rejected call must leave the open flow untouched, including its unsaved answer.
  await expect(modals.showFlowInModalV2('123', {})).rejects.toThrow('Another flow is open');
  expect(state().answers).toEqual({ goal: { value: 'HOME' } });
  await flow.modal.close();
  // The state is cleared in a microtask after the close, so give it one turn.
  await Promise.resolve();
  expect(state().answers).toBeNull();

  // The 404 shows that the call got past the check for an open flow. A failed start must not count
  // as an open flow, or the last call would be rejected too.
  await expect(modals.showFlowInModalV2('123', {})).rejects.toMatchObject({ status: 404 });
  expect(overlays().loading).toBe(false);
  gateway().answers[`POST ${BASE}/profiles/123/flow`] = { flowId: 'f2', flowModule: module };
  await modals.showFlowInModalV2('123', {});
  expect(state()).toMatchObject({ flowId: 'f2', flowModule: { id: 'plan' }, answers: null });
});

test('a module can be loaded again after a failure, and its first page leads back to the chapters', async () => {
  const chapters = moduleOf('chapters', { pageType: PageTypeEnum.Chapter, chapterPage: { buttons: [] } });
  const flow = await open(chapters);
  await flow.openChapter('plan');
  expect(flow.text()).toContain('investmentProfiling.flow.questions');
  gateway().answers[`GET ${BASE}/flow-modules/plan`] = moduleOf('plan', page('a', question('goal')));
  gateway().answers[`GET ${BASE}/flow-modules/chapters`] = chapters;
  await flow.tryAgain();
  await flow.answer('goal', 'HOME');
  // On the first page of a chapter, `PREV` returns to the list and drops the unsaved answer. In a
  // module opened without such a list, it stays and keeps the answer.
  await flow.go('PREV');
  expect(state()).toMatchObject({ flowModule: { id: 'chapters' }, answers: null });
});

test('an unsaved answer of the list of chapters is not sent with the answers of a chapter', async () => {
  const chapterPage = { controlName: 'done', buttons: [] };
  const flow = await open(moduleOf('chapters', { pageType: PageTypeEnum.Chapter, chapterPage }));
  store().dispatch(FlowActions.updateQuestion({ id: 'done', answer: 'YES' }));
  // Without an id this tries to save. There is no response, so it fails and the answer stays in
  // the store.
  await flow.openChapter();
  expect([saves().length, state().answers]).toEqual([1, { done: { value: 'YES' } }]);
  const plan = moduleOf('plan', page('a', question('goal')), page('b'));
  gateway().answers[`GET ${BASE}/flow-modules/plan`] = plan;
  gateway().answers[`POST ${BASE}/flow-modules/plan/answers`] = plan;
  await flow.openChapter('plan');
  await flow.answer('goal', 'HOME');
  await flow.go();
  expect(saves().at(-1)).toMatchObject({ body: { answers: [{ controlName: 'goal', value: 'HOME' }] } });
});

test("a hidden question doesn't block the page, and its answer is removed", async () => {
  // `0` is in the list to show that a falsy value counts as an answer. The comparison is strict,
  // so the text '0' wouldn't match.
  const dependsOn = { controlNameDependingOn: 'debt', values: ['YES', 0] };
  // `newer` has a type that isn't in `answerable`. It gets no validators, so its required rule
  // must not block the page.
  const flow = await open(
    moduleOf(
      'wealth',
      page('a', question('debt'), question('amount', { dependsOn, validation: required }), {
        ...question('newer', { validation: required }),
        questionType: 'HOLOGRAM' as QuestionTypeEnum,
      }),
      page('b'),
    ),
  );
  expect(flow.questions()).toEqual(['debt', 'newer']);
  await flow.answer('debt', 0);
  expect(flow.questions()).toEqual(['debt', 'amount', 'newer']);
  await flow.answer('amount', '500');
  // Hides `amount` again: '500' leaves the store, and the disabled control no longer counts for
  // the validity of the form.
  await flow.answer('debt', 'NO');
  expect([flow.questions(), state().answers]).toEqual([['debt', 'newer'], { debt: { value: 'NO' } }]);
  gateway().answers[`POST ${BASE}/flow-modules/wealth/answers`] = state().flowModule;
  await flow.go();
  expect(flow.tag()).toBe('b');
});

test('an invalid answer stays in its field while the customer answers other questions', async () => {
  const validation = { minValue: { value: 100, errorMessage: 'For lidt' } };
  const flow = await open(
    moduleOf('w', page('a', question('sum', { questionType: QuestionTypeEnum.Number, validation }), question('x'))),
  );
  await flow.answer('sum', '500');
  // Below the minimum of 100: '50' stays in the control, while '500' is dropped from the store.
  await flow.answer('sum', '50');
  // This changes the answers in the store; updating the form from them must not reset `sum`.
  await flow.answer('x', 1);
  expect([flow.value('sum'), state().answers]).toEqual(['50', { x: { value: 1 } }]);
  await flow.go();
  expect([flow.tag(), saves()]).toEqual(['a', []]);
});

test('a click selects or removes a choice; an empty list is only saved if the saved list had choices', async () => {
  const MULTIPLE_SELECT = { questionType: 'MULTIPLE_SELECT' } as const;
  // Both limits are 0 to show that they don't decide what is stored: `saveAnswer` looks at the
  // length of a list, not at its validity.
  const rule = { value: 0 };
  const list = (name: string, defaultValue?: unknown) =>
    question(name, {
      questionType: QuestionTypeEnum.MultipleSelect,
      defaultValue,
      validation: { minValue: rule, maxValue: rule },
    });
  const flow = await open(moduleOf('esg', page('a', list('new'), list('saved', ['x']))));
  // Each click toggles: `a` gives ['a'], `b` gives ['a', 'b'], and `a` again leaves ['b'].
  await flow.answer('new', 'a', MULTIPLE_SELECT);
  await flow.answer('new', 'b', MULTIPLE_SELECT);
  await flow.answer('new', 'a', MULTIPLE_SELECT);
  expect([flow.value('new'), state().answers]).toEqual([['b'], { new: { value: ['b'] } }]);
  // `new` had no saved choices, so emptying it removes the answer. `saved` began with ['x'], so
  // its empty list is stored as an answer.
  await flow.answer('new', 'b', MULTIPLE_SELECT);
  await flow.answer('saved', 'x', MULTIPLE_SELECT);
  expect([flow.value('saved'), state().answers]).toEqual([[], { saved: { value: [] } }]);
});

test('a choice with an alert is saved once accepted, or the action of the alert is dispatched instead', async () => {
  const alert = (type?: string, action: object = {}) => ({
    title: 'Sikker?',
    description: '',
    alertControl: { canCancel: true, buttons: { accept: 'Ja', cancel: 'Nej' } },
    dispatchAction: type ? { type, ...action } : null,
  });
  const choices = [
    { title: 'A', value: 'A' },
    { title: 'B', value: 'B', alert: alert() },
    { title: 'C', value: 'C', alert: alert('[InvestmentProfiling] End profiling') },
    { title: 'D', value: 'D', alert: alert('[Session] Log out') },
    { title: 'E', value: 'E', alert: alert('[InvestmentProfiling] Update Question', { id: 'goal', answer: 'A' }) },
    { title: 'F', value: 'F', alert: alert('[InvestmentProfiling] Remove Answers', { controlName: 'goal' }) },
  ];
  gateway().answers[`POST ${BASE}/flows/f1/end`] = new Response(null, { status: 204 });
  const flow = await open(moduleOf('plan', page('a', question('goal', { singleSelectForm: { choices } }))));
  const dispatch = vi.spyOn(store(), 'dispatch');
  // Answers the alert that the choice has opened, then waits until the result has reached the
  // store and the form.
  const choose = async (value: string, isAccepted: boolean) => {
    await flow.answer('goal', value);
    overlays().alerts.at(-1)!.answer(isAccepted);
    await flow.stable();
    await Promise.resolve();
    return flow.value('goal');
  };
  await flow.answer('goal', 'A');
  // Cancelling brings `A` back and accepting stores `B`. `D` leaves `B` in place, because an
  // action replaces the choice even if it isn't dispatched.
  expect(await choose('B', false)).toBe('A');
  expect(await choose('B', true)).toBe('B');
  expect(await choose('D', true)).toBe('B');
  // An alert can only start actions whose type begins with `[InvestmentProfiling]`.
  expect(dispatch).not.toHaveBeenCalledWith({ type: '[Session] Log out' });
  // `E` and `F` aren't stored themselves. Their actions change the store, and the form follows:
  // first 'A', then null, the default.
  expect([await choose('E', true), state().answers]).toEqual(['A', { goal: { value: 'A' } }]);
  expect([await choose('F', true), state().answers]).toEqual([null, {}]);
  await choose('C', true);
  await vi.waitFor(() => expect(flow.modal.result).toMatchObject({ reason: 'CLOSE' }));
});

test('an alert can complete the open flow without its id', async () => {
  const flow = await open(moduleOf('plan', page('a')));
  gateway().answers[`POST ${BASE}/flows/f1/complete`] = { flowId: 'f1', flowModule: moduleOf('risk', page('c')) };
  // The action has no `flowId`; the path above shows that the id of the open flow, `f1`, is used.
  store().dispatch({ type: '[InvestmentProfiling] Complete Flow' });
  await vi.waitFor(() => expect(flow.tag()).toBe('c'));
});

test('the warning about an answer is shown before the next page', async () => {
  // With `Less` and 3, the answer 2 triggers the warning; 3 doesn't, and neither does the default
  // of 10.
  const alert = { type: TypeEnum.Less, triggerValue: 3, title: 'Kort tid', message: '', buttons: { btnOk: 'Fortsæt' } };
  const module = moduleOf('p', page('a', question('years', { alert, defaultValue: 10 })), page('b'));
  gateway().answers[`POST ${BASE}/flow-modules/p/answers`] = module;
  const flow = await open(module);
  await flow.answer('years', 2);
  await flow.go();
  // A second click while the alert is open must not open another one.
  await flow.go();
  expect(overlays().alerts).toHaveLength(1);
  overlays().alerts.at(-1)!.answer(false);
  await flow.stable();
  expect(flow.tag()).toBe('a');
  await flow.answer('years', 3);
  await flow.go();
  expect([flow.tag(), overlays().alerts.length]).toEqual(['b', 1]);
});

test('the customer reaches the next page whether or not he lets the bank fetch the data', async () => {
  const urlAlert = { title: 'Må vi?', description: '', okButtonText: 'Ja', url: `${BASE}/income` };
  const withAlert = { ...page('a', question('x')), urlAlert };
  const fetched = moduleOf('w', page('a', question('x')), page('known'));
  // Each row holds the customer's answer, the next page, the number of toasts and the response.
  // The order matters: responses stay registered, so the failing request of the second row must
  // come before the rows that set one. In the last row the fetched module replaces the old one.
  for (const [answer, expected, toasts, response] of [
    [false, 'b', 0],
    [true, 'b', 1],
    [true, 'b', 0, new Response(null, { status: 204 })],
    [true, 'known', 0, fetched],
  ] as const) {
    if (response) gateway().answers[`POST ${BASE}/income`] = response;
    const flow = await open(moduleOf('w', withAlert, page('b')));
    const dispatch = vi.spyOn(store(), 'dispatch');
    await flow.go();
    overlays().alerts.at(-1)!.answer(answer);
    await vi.waitFor(() => expect(flow.tag()).toBe(expected));
    expect(
      dispatch.mock.calls.filter(([action]) => (action as unknown as { type: string }).type.includes('Toast')),
    ).toHaveLength(toasts);
    expect(overlays().loading).toBe(false);
    dispatch.mockRestore();
    // A flow that is still open would make the next round fail.
    await flow.modal.close();
    await Promise.resolve();
  }
});
