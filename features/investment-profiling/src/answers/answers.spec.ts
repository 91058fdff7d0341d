/*
 * Tests the questions of a profiling flow through their rendered components, together with the
 * parsing of dates and the formatting of numbers. Most component tests go through `ask`, which
 * shows one question with a form and records the changes it emits. Emitted changes are not written
 * back by themselves: a test passes the next answer in with `set`, as the flow would, and then
 * checks the page. Reported errors land in a shared mock that is cleared before each test.
 */
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { Store } from '@ngrx/store';
import { PENSIONS_INFO_MODAL_API } from '@tx-q7700/corvelle-sdk/host-apis';
import { FakeGateway, provideApi } from '@tx-q7700/corvelle-sdk/testing';
import { ModalRef } from '@tx-q7700/kit';
import { type FakeModalRef, FakeOverlays, provideModal } from '@tx-q7700/kit/testing';
import { beforeEach, expect, test, vi } from 'vitest';
import {
  type AnswerChange,
  FLOW_SLICE,
  FlowActions,
  type FlowModule,
  initialFlowState,
  PageTypeEnum,
  type Question,
  QuestionTypeEnum,
  selectAnswers,
} from '../contract';
import { ProfilingFlowService } from '../engine/profiling-flow.service';
import { provideProfilingTesting, show } from '../testing';
import { ChapterComponent } from './chapter.component';
import { FormatNumberPipe } from './format-number.pipe';
import { QuestionBuilderComponent } from './question-builder.component';
import { parseDate, writeDate } from './typed-date';
import { WealthItemDrawerComponent } from './wealth-item-drawer.component';

/**
 * Stands in for Angular's `ErrorHandler`, so tests can check what was reported and that nothing
 * was.
 */
const errors = { handleError: vi.fn() };
const pensions = { openPensionsInfoModal: vi.fn(async () => true) };

beforeEach(() => {
  // Does nothing, so that components can call it in a test DOM that has no implementation of
  // scrolling.
  Element.prototype.scrollIntoView = () => {};
  // The mocks are shared by the whole file, so their recorded calls would otherwise leak into the
  // next test.
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      provideProfilingTesting({
        state: { [FLOW_SLICE]: initialFlowState },
        toggles: { 'inp.update-pension-info': true },
      }),
      provideModal(),
      provideApi(PENSIONS_INFO_MODAL_API, pensions),
      { provide: ErrorHandler, useValue: errors },
    ],
  });
});

/** Shows a question with its control, like the page of a flow. */
async function ask(questionType: QuestionTypeEnum, rest: Partial<Question> = {}) {
  // `rest` is spread last and can replace the defaults.
  const question: Question = { controlName: 'a', questionType, text: 'Spørgsmål', ...rest };
  const flow = TestBed.inject(ProfilingFlowService);
  const page = await show(QuestionBuilderComponent, { question, form: flow.formBuilder([question]) });
  const changes: AnswerChange[] = [];
  page.instance.formUpdate.subscribe((change) => changes.push(change));
  // Builds a new form around the answer instead of changing the old one, and swaps it in as an
  // input. It must be touched before that, so the page renders with its messages. Waiting for
  // stability lets the view catch up before the test reads it.
  const set = async (value: unknown, isTouched = false) => {
    const form = flow.formBuilder([question], { a: { value } });
    if (isTouched) form.markAllAsTouched();
    page.fixture.componentRef.setInput('form', form);
    await page.fixture.whenStable();
  };
  // Imitates the events of Ionic's elements, which carry their value in `detail`. It goes to the
  // first match only.
  const tell = async (selector: string, type: string, value: unknown) => {
    page.all(selector)[0]!.dispatchEvent(new CustomEvent(type, { detail: { value } }));
    await page.fixture.whenStable();
  };
  // The text has to be in the field before the event, because listeners read it from there. The
  // field is returned so that a test can check how its text was changed.
  const write = async (text: string) => {
    const field = page.all('input')[0] as HTMLInputElement;
    field.value = text;
    field.dispatchEvent(new InputEvent('input', { bubbles: true }));
    await page.fixture.whenStable();
    return field;
  };
  return { ...page, question, changes, set, tell, write };
}

const choices = ['x', 'y', 'z'].map((value) => ({ title: value.toUpperCase(), value }));
/**
 * The message is the limit itself, so a test can see which rule failed: `rule(10)` reports "10".
 */
const rule = (value: number) => ({ value, errorMessage: `${value}` });

test('a question of an unknown type shows nothing and reports no error', async () => {
  const page = await ask('HOLOGRAM' as QuestionTypeEnum);
  expect(page.texts('*')).toEqual([]);
  expect(errors.handleError).not.toHaveBeenCalled();
});

test('the slider offers the choices, and a touch without a move also counts as an answer', async () => {
  const page = await ask(QuestionTypeEnum.SingleSelectRange, { singleSelectRangeForm: { choices } });
  // Without an answer the slider stands at -1, before the first choice. The positions are indexes,
  // so three choices end at 2.
  expect(page.all('ion-range')[0]).toMatchObject({ value: -1, max: 2 });
  await page.tell('ion-range', 'ionInput', 2);
  // Letting go at position 2 after moving there must not emit the same answer again, so a single
  // change is expected.
  await page.tell('ion-range', 'ionKnobMoveEnd', 2);
  expect(page.changes).toEqual([{ controlName: 'a', value: 'z' }]);
  await page.set('y');
  await page.tell('ion-range', 'ionInput', 1); // the slider also fires events for positions that the page sets
  expect([page.texts('p'), page.changes.length]).toEqual([['Y'], 1]);
});

// Each row leaves out something its question type needs: the choices, the maximum, the form of the
// buttons, and the choices again. The last one has the answer "secret", which must not appear in
// the JSON of the message.
test.each<[QuestionTypeEnum, Partial<Question>, string]>([
  [QuestionTypeEnum.SingleSelectRange, {}, 'No choices returned for range slider'],
  [QuestionTypeEnum.Date, { validation: { minValue: rule(1) } }, 'Max value is undefined'],
  [QuestionTypeEnum.SingleSelectButton, {}, 'Cannot get button form since pageForm or button form is undefined'],
  [
    QuestionTypeEnum.SingleSelect,
    { defaultValue: 'secret' },
    'Error in question obj for choices: {"controlName":"a","questionType":"SINGLE_SELECT","text":"Spørgsmål"}',
  ],
])('a malformed question is reported without its answer: %s', async (type, rest, message) => {
  await ask(type, rest);
  // Comparing the whole list also proves that the error is reported once and not again with each
  // rendering.
  expect(errors.handleError.mock.calls.map(([error]) => (error as Error).message)).toEqual([message]);
});

test('too few and too many choices have different messages, shown once the field is touched', async () => {
  const page = await ask(QuestionTypeEnum.MultipleSelect, {
    validation: { minValue: rule(2), maxValue: rule(2) },
    multipleSelectForm: { choices },
  });
  const message = () => page.texts('.kit-field-message')[0];
  expect(message()).toBe('');
  // Both rules have the limit 2 and so the same message. Changing one of them makes it visible
  // which limit was broken: one choice gives "2" and three give "most".
  page.question.validation!.maxValue!.errorMessage = 'most';
  await page.set(['x'], true);
  expect(message()).toBe('2');
  await page.set(['x', 'y', 'z'], true);
  expect(message()).toBe('most');
  expect(page.all('ion-checkbox').map((box) => (box as HTMLInputElement).checked)).toEqual([true, true, true]);
  await page.tell('ion-checkbox', 'ionChange', undefined);
  // The change names the one choice that was toggled, not the new list. The question type goes
  // along with it, so the receiver can tell it from a complete answer.
  expect(page.changes).toEqual([{ controlName: 'a', value: 'x', questionType: 'MULTIPLE_SELECT' }]);
});

test('a number is emitted as digits, and an invalid one shows its message', async () => {
  const page = await ask(QuestionTypeEnum.Number, { validation: { minValue: rule(10) } });
  const field = await page.write('150000');
  // The thousands separator is only for display: the field shows 150.000 while the emitted value
  // stays 150000.
  expect([field.value, page.changes.at(-1)]).toEqual(['150.000', { controlName: 'a', value: '150000' }]);
  await page.set('5', true);
  expect([field.value, page.texts('.kit-field-message')]).toEqual(['5', ['10']]);
});

test('the slider for years shows the year and the number of years', async () => {
  const page = await ask(QuestionTypeEnum.Date, {
    validation: { minValue: rule(1), maxValue: rule(30) },
    dateForm: {
      selectedYearLabel: '{{replace}}/{{replace}}',
      yearCounterLabel: '{{replace}} år',
      yearCounterMaxLabel: '{{replace}}+',
    },
  });
  // Taken from the clock, because the labels count from the current year.
  const year = new Date().getFullYear();
  // Without an answer the slider starts at the minimum of 1, so next year is shown. Only the first
  // placeholder of a label is replaced, and the second remains as text.
  expect(page.texts('p')).toEqual([`${year + 1}/{{replace}}`, '1 år']);
  await page.tell('ion-range', 'ionKnobMoveEnd', 1);
  expect(page.changes).toEqual([{ controlName: 'a', value: 1 }]);
  await page.set(0);
  // An answer of 0 is below the minimum but is still shown as given, and is not mistaken for a
  // missing one.
  expect(page.texts('p')).toEqual([`${year}/{{replace}}`, '0 år']);
  await page.set(30);
  // At the maximum of 30 the year disappears and the label for the maximum takes over.
  expect(page.texts('p')).toEqual(['', '30+']);
});

// Months count from 0 in the expected texts, so 2030-1-1 is 1 February. A day that doesn't exist,
// such as 31 February, must be rejected and not roll over into March as the `Date` constructor
// would do. A year of two digits is rejected as well.
test.each([
  ['01.02.2030', false, '2030-1-1'],
  ['02/01/2030', true, '2030-1-1'],
  ['1.2.2030', false, '2030-1-1'],
  ['01022030', false, '2030-1-1'],
  ['31.02.2030', false, null],
  ['13/31/2030', true, null],
  ['01.02.30', false, null],
  ['i morgen', false, null],
])('with the text %s and the month first (%s), the date is %s', (text, isMonthFirst, expected) => {
  const date = parseDate(text, isMonthFirst);
  const parts = `${date.getFullYear()}-${date.getMonth()}-${date.getDate()}`;
  expect(Number.isNaN(date.getTime()) ? null : parts).toBe(expected);
  // Writing a date and reading it again with the same order of day and month must give the same
  // date.
  if (expected) expect(parseDate(writeDate(date, isMonthFirst), isMonthFirst)).toEqual(date);
});

test('a date is formatted only when the customer leaves the field', async () => {
  const page = await ask(QuestionTypeEnum.DateSpecific, { specificDateForm: { defaultDate: '2032-06-15T00:00:00Z' } });
  const field = page.all('input')[0] as HTMLInputElement;
  expect(field.value).toBe('15.06.2032');
  await page.write('1.2.2030');
  const { value } = page.changes.at(-1)!;
  expect(value).toEqual(new Date(2030, 1, 1));
  await page.set(value);
  // The answer has come back through the form, but the text must stay as typed, or it would change
  // under the customer's cursor.
  expect(field.value).toBe('1.2.2030');
  field.dispatchEvent(new Event('blur'));
  await page.fixture.whenStable();
  expect(field.value).toBe('01.02.2030');

  await page.write('31.2.2030');
  // An impossible date is emitted as an invalid `Date`, so the form learns that the earlier answer
  // no longer holds.
  expect(page.changes.at(-1)!.value).toEqual(new Date(NaN));
  await page.set(new Date(NaN), true);
  // The typed text survives next to the message, so the customer can correct it.
  expect([field.value, page.texts('.kit-field-message')]).toEqual(['31.2.2030', ['investmentProfiling.date.invalid']]);
});

test('a number is formatted with or without its currency', () => {
  const translate = TestBed.inject(TranslateService);
  // The label of the currency is a translation. Tests that don't set it see the key
  // `currencyLabel` instead.
  translate.setTranslation('da', { currencyLabel: 'kr.' });
  translate.use('da');
  // The pipe is created by hand, so it needs an injection context for its dependencies.
  const pipe = TestBed.runInInjectionContext(() => new FormatNumberPipe());
  expect([pipe.transform(1234.5), pipe.transform('1234', true), pipe.transform(2, false, { format: '1.2-2' })]).toEqual(
    ['1.234,5', '1.234 kr.', '2,00'],
  );
  // Input that is not a number gives an empty text, without a lone currency label.
  expect([null, '', 'x', NaN].map((value) => pipe.transform(value, true))).toEqual(['', '', '', '']);
  // An invalid format must not throw; the number is still shown.
  expect(pipe.transform(1, false, { format: 'x' })).toBe('1');
});

test("the cards show the answer, or the server's suggestion if there is none", async () => {
  const singleSelectButtonForm = {
    buttonConfig: { selectable: true, selected: { id: 'y' } },
    buttons: choices.map(({ title, value }) => ({ id: value, title })),
  };
  const page = await ask(QuestionTypeEnum.SingleSelectButton, { singleSelectButtonForm });
  const current = () => page.texts('kit-card[aria-current]');
  // There is no answer yet, so the suggestion y from `buttonConfig` is marked.
  expect(current()).toEqual(['Y']);
  page.all('kit-item')[2]!.click();
  expect(page.changes).toEqual([{ controlName: 'a', value: 'z' }]);
  await page.set('z');
  expect(current()).toEqual(['Z']);

  page.fixture.componentRef.setInput('question', {
    ...page.question,
    singleSelectButtonForm: { ...singleSelectButtonForm, buttonConfig: { selectable: false } },
  });
  await page.fixture.whenStable();
  page.all('kit-item')[0]!.click();
  // Cards that can't be selected mark nothing and ignore the click, so the count of changes stays
  // at 1.
  expect([current(), page.changes.length]).toEqual([[], 1]);
  const saved = await ask(QuestionTypeEnum.SingleSelectButton, { defaultValue: 'x', singleSelectButtonForm });
  // The saved answer x wins over the suggestion y.
  expect(saved.texts('kit-card[aria-current]')).toEqual(['X']);
});

test('the list of chapters shows the progress, and a button without a module saves an answer', async () => {
  const buttons = [
    { title: 'Modul', completed: true, flowModuleId: 'm' },
    { title: 'Låst', locked: true },
    { title: 'Svar' },
    { title: 'Andet' },
  ];
  const page = await show(ChapterComponent, { page: { buttons, controlName: 'a', controlValue: 'v' } });
  const opened: unknown[] = [];
  page.instance.navigate.subscribe((id) => opened.push(id));
  const answers = TestBed.inject(Store).selectSignal(selectAnswers);
  // One of four chapters is completed, which gives 25 of 100.
  expect(page.all('.value')[0]!.getAttribute('stroke-dasharray')).toBe('25 100');
  const press = (index: number) => page.all('kit-item')[index]!.click();
  [0, 1].forEach(press);
  // The locked button neither navigates nor saves, so only the module of the first one was opened.
  expect([opened, answers()]).toEqual([['m'], null]);
  press(2);
  // Without a module the button still emits, with undefined as the id, and the value of the page
  // is stored under its control name.
  expect([opened, answers()]).toEqual([['m', undefined], { a: { value: 'v' } }]);
  page.fixture.componentRef.setInput('page', { buttons: [] });
  await page.fixture.whenStable();
  expect(page.all('.value')).toEqual([]);
});

// Runs the same steps twice, because the items of a list may lack ids and must then still be told
// apart when they are changed or merged.
test.each([
  ['with ids', (id: string) => ({ id })],
  ['without ids', () => ({})],
])('the list of assets %s is changed in a drawer, and fetched pensions are added to it', async (_, withId) => {
  const home = { ...withId('home'), description: 'Hus', amount: 100 };
  const savings = { ...withId('savings'), description: 'Opsparing', amount: 20 };
  const pension = { ...withId('pension'), description: 'Pension', amount: 60 };
  const newPension = { ...withId('new-pension'), description: 'Pension', amount: 80 };
  const store = TestBed.inject(Store);
  const overlays = TestBed.inject(FakeOverlays);
  const answer = () => store.selectSignal(selectAnswers)()?.['a']?.value;
  /** Saves the last change, like the page of the flow. */
  const take = async () => {
    // The change goes to the store as well as to the form, because the pensions fetched later are
    // merged into the stored answer.
    const { value } = page.changes.at(-1)!;
    store.dispatch(FlowActions.updateQuestion({ id: 'a', answer: value }));
    await page.set(value);
  };
  const rest = {
    defaultValue: [home, savings, pension],
    listValueForm: { addBtnText: 'Tilføj', updatePensionInfo: { buttonText: 'Hent' } },
  };
  const page = await ask(QuestionTypeEnum.ListValues, rest);
  const close = async (result?: object) => {
    await overlays.modals.at(-1)!.ref.close(result);
    await page.fixture.whenStable();
  };
  // 100 + 20 + 60 = 180.
  expect(page.texts('.total h3')[1]).toBe('180 currencyLabel');

  page.get('wea-add-item-button').click();
  // Closing the drawer without a result counts as cancelling and must not emit anything.
  await close();
  expect(page.changes).toEqual([]);
  page.get('wea-add-item-button').click();
  await close({ action: 'add', value: { description: 'Bil', amount: 5 } });
  await take();
  page.all('kit-item')[1]!.click();
  await close({ action: 'edit', value: { description: 'Opsparing', amount: 30 } });
  await take();
  page.all('kit-item')[0]!.click();
  await close({ action: 'delete', value: home });
  await take();
  expect(page.texts('kit-item[role=button] h3')).toEqual(['Opsparing', 'Pension', 'Bil']);
  // After one item was added, one edited and one deleted, 30 + 60 + 5 = 95 remain.
  expect(page.texts('.total h3')[1]).toBe('95 currencyLabel');

  const moduleOf = (defaultValue: object[]): FlowModule => ({
    id: 'm',
    pages: [{ pageType: PageTypeEnum.Question, questionPage: { pageForm: [{ ...page.question, defaultValue }] } }],
  });
  store.dispatch(FlowActions.setFlowModule({ flowModule: moduleOf([home, savings, pension]) }));
  const gateway = TestBed.inject(FakeGateway);
  // The response is held back before the click, so the test decides when it arrives.
  const respond = gateway.hold('GET cvx/investment-profiling/flow-modules/m');
  page
    .all('button')
    .find(({ textContent }) => textContent.includes('Hent'))!
    .click();
  await vi.waitFor(() => expect(gateway.requests).toHaveLength(1));
  await respond(moduleOf([home, savings, { ...pension, amount: 70 }, newPension]));
  await vi.waitFor(() => expect(answer()).toHaveLength(4));
  // The response still has the deleted home and the old savings of 20, but the customer's changes
  // win: home stays away, savings keep 30 and the added car remains. The known pension is updated
  // from 60 to 70, and the new one is added at the end.
  expect(answer()).toMatchObject([{ amount: 30 }, { amount: 70 }, { description: 'Bil' }, newPension]);
  expect(overlays.loading).toBe(false);
});

test('the drawer only closes with a description and a value', async () => {
  const page = await show(WealthItemDrawerComponent, { form: { addBtnText: 'Tilføj' } });
  const modal = TestBed.inject(ModalRef) as FakeModalRef;
  await page.click('wea-save');
  // Saving the empty form shows one message for the description and one for the value.
  expect(page.texts('.is-error .kit-field-message')).toHaveLength(2);
  await page.type('wea-item-description', ' Bil ');
  await page.type('wea-item-value', '-1200');
  // A new item can't be deleted, so the button is missing.
  expect(page.all('#wea-delete')).toEqual([]);
  expect(modal.isClosed).toBe(false);
  page.get('wea-item-value').dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
  // Enter saves like the button does. The description is trimmed, and the minus sign is dropped
  // from the amount.
  expect(modal.result).toEqual({ action: 'add', value: { description: 'Bil', amount: 1200 } });
});
