/*
 * Tests the form without any components. A stub element type gives each question a subject in
 * `report`, through which the tests answer, navigate and report validity as a real element would.
 * `start` creates a form and records what it emits, and the tests then compare the current page,
 * the state and the finished answers. Everything up to a side effect runs synchronously, so most
 * expectations follow an event directly, and only the tests with side effects have to wait for the
 * form to move.
 */
import { firstValueFrom, Subject } from 'rxjs';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { DynamicFormInstance, type DynamicFormConfig } from './dynamic-form-instance';
import { DynamicFormRegistryService } from './dynamic-form-registry.service';
import type { DynamicFormData, FormPageModel, PageElementEvent, SideEffectResult } from './models';
import { shownAnswers } from './shown-answers';

/** Lets the tests emit events of an element, by its key. */
let report: Record<string, Subject<PageElementEvent>>;
/**
 * Shared by the tests, since it holds element types and no answers.
 */
const registry = new DynamicFormRegistryService();
registry.registerPageElement({
  type: 'question',
  componentClass: class {},
  // Runs each time a page is created, so `report` leads to the latest instance of a question. An
  // event on an older subject would go to a destroyed page. A question is valid unless its model
  // says `isValid: false`.
  factory: ({ model }) => {
    const events$ = (report[model.key!] = new Subject());
    return { model, events$, isValid: () => model['isValid'] !== false };
  },
});
beforeEach(() => void (report = {}));

const question = (key: string, more = {}) => ({ type: 'question', key, ...more });
/**
 * The single question has the ID of the page as its key, so `press('b', 'forward')` is a press on
 * page b.
 */
const page = (pageId: string, more: Partial<FormPageModel> = {}): FormPageModel => ({
  pageId,
  pageElements: [question(pageId)],
  ...more,
});
const answer = (key: string, value: string) => report[key].next({ type: 'data', data: { [key]: value } });
const press = (key: string, navigation: 'forward' | 'back') => report[key].next({ type: 'navigation', navigation });

/**
 * Adds a second flow as a target for transitions and resumed states. `config` is spread last, so
 * that a test can override the defaults.
 */
function start(pages: FormPageModel[], config: Partial<DynamicFormConfig> = {}) {
  const flows = [
    { flowId: 'main', pages },
    { flowId: 'other', pages: [page('x'), page('y')] },
  ];
  const model = { questionnaireId: 'q', version: '2', flows };
  const form = new DynamicFormInstance({ model, registry, sideEffects: {}, ...config });
  // `finished` collects each emission, to show that there is only one. `state` keeps just the
  // latest value.
  const emitted = { finished: [] as DynamicFormData[], state: {} as object };
  form.state$.subscribe((state) => (emitted.state = state));
  form.finish$.subscribe((data) => emitted.finished.push(data));
  return { form, emitted, pageId: () => form.currentPageInstance?.model.pageId };
}

// Page b is closed, so the first step goes from a to c. The next one reaches d, which is last and
// therefore not checked. Going back skips b again and ends at a, where a further step back changes
// nothing. Once the answer to a is "open", b is no longer skipped.
test('skips pages whose condition is false, except for the first and the last one', () => {
  const closed = { condition: 'a == "open"' };
  const { form, pageId } = start([page('a', closed), page('b', closed), page('c'), page('d', closed)]);
  const steps = [() => form.forward(), () => form.forward(), () => form.back(), () => form.back(), () => form.back()];
  expect(steps.map((step) => (step(), pageId()))).toEqual(['c', 'd', 'c', 'a', 'a']);
  answer('a', 'open');
  press('a', 'forward');
  expect(pageId()).toBe('b');
});

// The form is run through twice. The second run ends with the same answers, but `finish$` has
// already completed and emits nothing more. The late subscriber still gets the value.
test('after the last page emits the answers once, and shows the first page', () => {
  const { form, emitted, pageId } = start([page('a'), page('b')]);
  answer('a', '1');
  form.forward();
  answer('b', '2');
  press('b', 'forward');
  press('a', 'forward');
  press('b', 'forward');
  expect(emitted.finished).toEqual([{ a: '1', b: '2' }]);
  expect(pageId()).toBe('a');
  const late = vi.fn();
  form.finish$.subscribe(late);
  expect(late).toHaveBeenCalledOnce();
});

// With version 1 against a model of version 2, the position and the answers are dropped, and the
// form starts at the first page of the first flow.
test('resumes a state only if it has the same version', () => {
  const state = { formId: 'q', formVersion: '2', flowId: 'other', pageId: 'y', data: { x: '1' } };
  expect(start([page('a')], { state }).emitted.state).toEqual(state);
  const { emitted } = start([page('a')], { state: { ...state, formVersion: '1' }, customerId: 'me' });
  expect(emitted.state).toEqual({
    formId: 'q',
    formVersion: '2',
    customerId: 'me',
    flowId: 'main',
    pageId: 'a',
    data: {},
  });
});

// The five values in order: b is hidden, b is shown and invalid, b reports valid, b reports
// invalid, b is hidden again. The answer to b in between changes no validity, so it adds no value.
test('a page is valid if all visible elements are valid, and hidden elements keep their answers', () => {
  const elements = [question('a'), question('b', { condition: 'a == "yes"', isValid: false })];
  const { form, emitted } = start([page('a', { pageElements: elements })]);
  const valid: boolean[] = [];
  form.currentPageInstance!.pageValidity$.subscribe((isValid) => valid.push(isValid));
  answer('a', 'yes');
  answer('b', 'because');
  report['b'].next({ type: 'validity', valid: true });
  report['b'].next({ type: 'validity', valid: false });
  answer('a', 'no');
  expect(valid).toEqual([true, false, true, false, true]);
  expect(emitted.state).toMatchObject({ data: { a: 'no', b: 'because' } });
});

// Pages a and e have a false condition, but they are the first and the last page, which `forward`
// and `back` show regardless. Their answers stay. Answer b goes with its page, and d goes because
// of its own condition although its page is shown.
test('`shownAnswers` leaves out the answers to hidden questions', () => {
  const when = (answer: string) => ({ condition: `a == "${answer}"` });
  const pages = [
    page('a', when('never')),
    page('b', when('no')),
    page('c', { ...when('yes'), pageElements: [question('c'), question('d', when('no'))] }),
    page('e', when('never')),
  ];
  const answers = { e: '5', a: 'yes', b: '2', c: '3', d: '4' };
  const model = { questionnaireId: 'q', version: '1', flows: [{ flowId: 'main', pages }] };
  expect(shownAnswers(answers, model)).toEqual({ e: '5', a: 'yes', c: '3' });
});

// `combineLatest` emits nothing for an empty list, so this depends on the default value in the
// page. The subscription comes after the constructor has run, so the value must also be replayed.
test('a page without elements is valid, also for late subscribers', async () => {
  const { form } = start([page('a', { pageElements: [] })]);
  expect(await firstValueFrom(form.currentPageInstance!.pageValidity$)).toBe(true);
});

// The condition is read while page b is created, before page a is destroyed. An unknown page or
// flow is also rejected before anything changes.
test('a faulty page throws an error, and the customer stays on the current page', () => {
  const { form, pageId } = start([page('a'), page('b', { pageElements: [question('b', { condition: 'window.x' })] })]);
  expect(() => form.forward()).toThrow("The condition can't be read");
  expect(() => form.transitionToPage('z')).toThrow('Attempted to navigate to nonexisting page z in flow main');
  expect(() => form.transitionToFlow('z')).toThrow('Attempted to navigate to nonexisting flow z');
  expect(pageId()).toBe('a');
  answer('a', 'still there');
});

describe('a side effect', () => {
  const sideEffects = [{ key: 'send', trigger: 'forward' as const }];
  const pages = [page('a'), page('b', { sideEffects }), page('c')];

  // Moves on to page b, which has the side effect. Page a has none, so this step is synchronous.
  function startWith(answer: () => Promise<SideEffectResult>) {
    const send = vi.fn(answer);
    const overlay = { showLoadingOverlay: vi.fn(async () => {}), hideLoadingOverlay: vi.fn(async () => {}) };
    const started = start(pages, { sideEffects: { send }, loadingOverlayService: overlay });
    started.form.forward();
    return { ...started, send, overlay };
  }

  // Each row has the result of the side effect, the page expected afterwards and how often the
  // form has finished.
  test.each([
    [{ action: 'continue' }, 'c', 0],
    [{ action: 'finish' }, undefined, 1],
    [{ action: 'transition', flowId: 'other', pageId: 'y' }, 'y', 0],
  ] as const)(
    'that returns %o continues accordingly, and runs once for two presses',
    async (result, next, finished) => {
      const { send, overlay, pageId, emitted } = startWith(async () => result);
      answer('b', '1');
      press('b', 'forward');
      press('b', 'forward');
      // The overlay is hidden after the result has been carried out, so the page is final at this
      // point.
      await vi.waitFor(() => expect(overlay.hideLoadingOverlay).toHaveBeenCalled());
      expect(send).toHaveBeenCalledExactlyOnceWith({ b: '1' }, expect.anything(), 'main', 'b');
      expect([pageId(), emitted.finished.length]).toEqual([next, finished]);
    },
  );

  // Of the three calls, the second one fails before the handler is reached, because `toString` is
  // only an inherited name. So `send` runs twice, while the overlay is hidden all three times.
  // That the third call reaches `send` shows that a failure releases the lock.
  test('that fails leaves the page as it is, and can be repeated', async () => {
    const { form, send, overlay, pageId } = startWith(() => Promise.reject(new Error('offline')));
    await expect(form.executeSideEffect('send', 'forward')).rejects.toThrow('offline');
    await expect(form.executeSideEffect('toString', 'forward')).rejects.toThrow('No side effect registered for key');
    await expect(form.executeSideEffect('send', 'forward')).rejects.toThrow('offline');
    expect([pageId(), send.mock.calls.length, overlay.hideLoadingOverlay.mock.calls.length]).toEqual(['b', 2, 3]);
  });

  test('for "forward" does not run when the customer goes back', () => {
    const { pageId, send } = startWith(async () => ({ action: 'continue' }));
    press('b', 'back');
    expect(pageId()).toBe('a');
    expect(send).not.toHaveBeenCalled();
  });
});
