import { importProvidersFrom } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideSdkTesting } from '@tx-q7700/corvelle-sdk/testing';
import {
  DynamicFormComponent,
  type DynamicFormData,
  DynamicFormInstance,
  DynamicFormModule,
  DynamicFormRegistryService,
  type PageElementModel,
} from '@tx-q7700/forms';
import { today } from '@tx-q7700/kit';
import { FakeOverlays, kitHarness, provideKitTesting } from '@tx-q7700/kit/testing';
import { beforeEach, expect, test } from 'vitest';
import { registerDisputeElements } from './elements';

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [provideKitTesting(), provideSdkTesting(), importProvidersFrom(DynamicFormModule)],
  });
});

/** Opens a form with one page and one element. */
async function open(element: PageElementModel, data: DynamicFormData = {}) {
  const registry = TestBed.inject(DynamicFormRegistryService);
  registerDisputeElements(registry);
  const form = new DynamicFormInstance({
    registry,
    sideEffects: {},
    model: {
      questionnaireId: 'q',
      version: '1',
      flows: [{ flowId: 'f', pages: [{ pageId: 'p', pageElements: [element] }] }],
    },
    state: { formId: 'q', formVersion: '1', flowId: 'f', pageId: 'p', data },
  });
  let answers: DynamicFormData = {};
  let isValid = false;
  form.data$.subscribe((latest) => (answers = latest));
  form.currentPageInstance!.pageValidity$.subscribe((latest) => (isValid = latest));
  const fixture = TestBed.createComponent(DynamicFormComponent);
  fixture.componentRef.setInput('instance', form);
  document.body.append(fixture.nativeElement as HTMLElement);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  return {
    ...kitHarness(fixture),
    page,
    field: () => page.querySelector<HTMLInputElement | HTMLTextAreaElement>('input, textarea')!,
    answers: () => answers,
    isValid: () => isValid,
    /** Replaces the text of the field, and moves the cursor. */
    async write(text: string, inputType = 'insertText', caret = text.length) {
      const field = page.querySelector<HTMLInputElement>('input, textarea')!;
      field.value = text;
      field.setSelectionRange(caret, caret);
      field.dispatchEvent(new InputEvent('input', { inputType, bubbles: true }));
      await fixture.whenStable();
    },
  };
}

const calendar = { type: 'card-dispute-custom-calendar', key: 'day', validators: [{ type: 'required' }] };
const letters = {
  type: 'card-dispute-custom-input-field',
  key: 'text',
  label: 'Text',
  validators: [{ type: 'pattern', regExp: '^[a-z]*$', errorMessage: 'Only letters' }],
};

test("a date question starts with today, and a stored day doesn't change", async () => {
  const form = await open(calendar);
  expect(form.answers()).toEqual({ day: today() });
  expect(form.isValid()).toBe(true);
  const resumed = await open(calendar, { day: '2024-03-05' });
  expect(resumed.answers()).toEqual({ day: '2024-03-05' });
  resumed.page.querySelector<HTMLButtonElement>('[data-day="2024-03-09"]')!.click();
  expect(resumed.answers()).toEqual({ day: '2024-03-09' });
});

test('removes forbidden characters from a text, and shows a message', async () => {
  const form = await open(letters);
  expect(form.field().maxLength).toBe(1_000_000);
  expect(document.activeElement).toBe(form.field());
  expect(form.page.textContent).not.toContain('Only letters');
  await form.write('ab1cd', 'insertText', 3);
  expect(form.answers()).toEqual({ text: 'abcd' });
  expect([form.field().value, form.field().selectionStart]).toEqual(['abcd', 2]);
  expect(form.page.textContent).toContain('Only letters');
  expect(TestBed.inject(FakeOverlays).toasts).toEqual([]);
});

test('shows only one toast about characters removed from pasted text', async () => {
  const form = await open(letters);
  for (const text of ['ab1', 'a2b']) await form.write(text, 'insertFromPaste');
  expect(form.answers()).toEqual({ text: 'ab' });
  expect(TestBed.inject(FakeOverlays).toasts).toEqual([
    { message: 'removal-of-special-characters-upon-fields.message', messageType: 'warning', durationInMs: 5000 },
  ]);
});

test.each([
  ['forbidden characters', '^[^<>]*$', 'a<b', 'ab', true],
  ['the form of the whole text', String.raw`^\d{4}$`, '12a', '12a', false],
])('a pattern can also describe %s', async (_, regExp, typed, text, isValid) => {
  const form = await open({ ...letters, validators: [{ type: 'pattern', regExp }, { type: 'new-rule' }] });
  await form.write(typed);
  expect(form.answers()).toEqual({ text });
  expect(form.isValid()).toBe(isValid);
});

test.each([
  [undefined, 3],
  [250, 3],
  [350, 4],
  [1000, 10],
])('the field for a text of up to %s characters has %s rows', async (maxLength, rows) => {
  const validators = maxLength ? [{ type: 'maxLength', maxLength }] : [];
  const form = await open({ ...letters, type: 'card-dispute-custom-textarea-field', validators });
  expect((form.field() as HTMLTextAreaElement).rows).toBe(rows);
});
