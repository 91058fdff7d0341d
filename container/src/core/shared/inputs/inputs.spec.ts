/*
 * Tests the typing filters, the Enter directive and the e-mail validators. `open` renders a form
 * and returns one of its fields with a function that imitates typing, since events made by a
 * script don't change a field's text. The tests then compare the field, which the customer sees,
 * with the control, which the form uses: after a refused input both must still have the old text.
 * The validators need no page and are tested directly on a control.
 */
import { Component, LOCALE_ID } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { describe, expect, it, test } from 'vitest';
import { BlurOnEnterDirective } from './blur-on-enter.directive';
import { emailValidators } from './email-validators';
import { MaxValueDirective, NumberInputDirective, RegexInputDirective } from './typing-filter.directives';

@Component({
  imports: [BlurOnEnterDirective, MaxValueDirective, NumberInputDirective, ReactiveFormsModule, RegexInputDirective],
  template: `
    <input id="digits" tmqRegexInput="^[0-9]*$" inputMode="numeric" tmqBlurOnEnter [formControl]="control" />
    <input id="number" tmqNumberInput [formControl]="control" />
    <input id="whole" tmqNumberInput [decimalsEnabled]="false" [formControl]="control" />
    <input id="atMost5000" tmqMaxValue="5000" [formControl]="control" />
    <input id="atLeastMinus200" tmqMaxValue="-200" [formControl]="control" />
    <input id="amount" tmqNumberInput tmqMaxValue="-200" [formControl]="control" />
    <input id="nothing" tmqMaxValue="0" [formControl]="control" />
  `,
})
class Form {
  /**
   * Bound to all the fields of the template, so a value set here appears in whichever field a test
   * picks.
   */
  readonly control = new FormControl('');
}

function open(id: string, value = '') {
  // In Danish a point separates thousands and a comma the decimals, which the expected texts of
  // the number fields depend on.
  TestBed.configureTestingModule({ providers: [{ provide: LOCALE_ID, useValue: 'da' }] });
  const fixture = TestBed.createComponent(Form);
  const { control } = fixture.componentInstance;
  // Set before the first rendering, as a page would do it. A value written by the form fires no
  // input event, so the filters don't check it.
  control.setValue(value);
  fixture.detectChanges();
  const field = (fixture.nativeElement as HTMLElement).querySelector<HTMLInputElement>(`#${id}`) as HTMLInputElement;
  /** Replaces the selected text, as typing and pasting do. */
  const enter = (text: string, at = field.value.length, end = at, isComposing = false) => {
    // The order matters: on `beforeinput` the filters remember the text and the selection, and on
    // `input` they go back to them. The selection must therefore be set first, and the text
    // changed between the two events.
    field.setSelectionRange(at, end);
    field.dispatchEvent(new InputEvent('beforeinput', { data: text, isComposing }));
    field.setRangeText(text, at, end, 'end');
    field.dispatchEvent(new InputEvent('input', { data: text, isComposing }));
  };
  return { control, field, enter };
}

describe('a field that filters its input', () => {
  // With the limit 5000, 4999 passes and 5001 is refused. A negative limit works downwards: −150
  // is above −200 and passes, −250 is refused. In "amount" the pasted text is first rewritten in
  // the Danish form and then refused, because −1000.5 is below −200. A refused text is dropped as
  // a whole: of ".5,5," not even the valid beginning stays.
  test.each([
    ['digits', '', '12a', ''],
    ['digits', '', '12', '12'],
    ['digits', '12', 'a', '12'],
    ['number', '1.234,5', '6', '1.234,56'],
    ['number', '1.234,56', '7', '1.234,56'],
    ['number', '12', '.5,5,', '12'],
    ['number', '10', '.', '10,'],
    ['number', '', '-', '−'],
    ['number', '', '1,248.50', '1.248,50'],
    ['whole', '12', ',', '12'],
    ['atMost5000', '499', '9', '4999'],
    ['atMost5000', '500', '1', '500'],
    ['atLeastMinus200', '-15', '0', '-150'],
    ['atLeastMinus200', '-25', '0', '-25'],
    ['amount', '', '-1 000,50', ''],
    ['nothing', '', '1', ''],
  ])('"%s" with the value "%s": typing "%s" results in "%s"', (id, before, typed, after) => {
    const { control, field, enter } = open(id, before);
    enter(typed);
    expect([field.value, control.value]).toEqual([after, after]);
  });

  it("doesn't pass refused text to the form", () => {
    const { control, enter } = open('digits', '12');
    const values: (string | null)[] = [];
    control.valueChanges.subscribe((value) => values.push(value));
    enter('x');
    enter('3');
    // A set, because it doesn't matter how often the form reports a value, only that "12x" is
    // never among them.
    expect(new Set(values)).toEqual(new Set(['123']));
  });

  it('keeps the caret and the selection after refused text', () => {
    const { field, enter } = open('digits', '123');
    // The text becomes "1x23" and is put back. The caret must return to 1, although setting a
    // field's value can move it to the end.
    enter('x', 1);
    expect([field.value, field.selectionStart]).toEqual(['123', 1]);
    enter('x', 0, 2);
    expect([field.value, field.selectionStart, field.selectionEnd]).toEqual(['123', 0, 2]);
  });

  it("keeps the caret behind a word that the phone's keyboard is still composing", () => {
    const { field, enter } = open('digits', '123');
    // The keyboard replaces "23" with "23x". After the refusal the range from 1 to 3 must not be
    // selected again, or the next letter would overwrite it; the caret goes to its end, 3.
    enter('23x', 1, 3, true);
    expect([field.value, field.selectionStart, field.selectionEnd]).toEqual(['123', 3, 3]);
  });

  it('lets the customer correct an invalid text that the page has set', () => {
    const { field, enter } = open('digits', '1x2y');
    // Deletes the "y". The remaining "1x2" doesn't match either, but it is accepted because the
    // text before it was already invalid.
    enter('', 3, 4);
    expect(field.value).toBe('1x2');
  });

  // The field takes 8 characters. "12 34-567" shrinks to 7 digits and is inserted by the
  // directive. "12 34 567 890" still has 10, so the event is left to the browser; the field stays
  // empty here because a simulated event pastes nothing.
  test.each([
    ['12 34-567', '1234567', true],
    ['\u202a1234567\u202c', '1234567', true],
    ['12 34 567 890', '', false],
    ['12 a', '', false],
  ])('pastes the groups "%s" as one number if it fits', (pasted, after, isTaken) => {
    const { control, field } = open('digits');
    field.maxLength = 8;
    // Must be cancelable, otherwise `defaultPrevented` would stay false even after the directive
    // has taken over.
    const event = Object.assign(new Event('paste', { cancelable: true }), { clipboardData: { getData: () => pasted } });
    field.dispatchEvent(event);
    expect([field.value, control.value, event.defaultPrevented]).toEqual([after, after, isTaken]);
  });

  it('loses the focus on Enter', () => {
    const { field } = open('digits');
    document.body.append(field);
    field.focus();
    field.dispatchEvent(new KeyboardEvent('keyup', { key: 'Enter' }));
    expect(document.activeElement).toBe(document.body);
  });
});

test.each([
  ['jens.p+bank@mail.dk.bank.example', true],
  ['søren@blåbjerg-post.example', true],
  [`${'a'.repeat(27)}@bank.example`, true],
  [`${'a'.repeat(28)}@bank.example`, false],
  ['a@mail.my-bank.example', false],
  ['a..b@bank.example', false],
  ['.a@bank.example', false],
  ['a@bank', false],
  ['a@bank.e', false],
  ['a b@bank.example', false],
  ['a@bank.example\n', false],
  ['', false],
])('%j is an e-mail address: %s', (address, isValid) => {
  expect(new FormControl(address, emailValidators).valid).toBe(isValid);
});
