/*
 * Checks how the next button leads the customer through a form, how an option reports to its
 * control, and how a return is written in Danish. The `Form` host has two next buttons, one bound
 * to the form and one to the id of an element, and both call the same mock. `open` puts the host
 * into the document, because focus, lookup by id and the search for invalid fields all work there.
 */
import { Component, LOCALE_ID } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { expect, test, vi } from 'vitest';
import { KitReturn } from '../display';
import { kitHarness } from '../testing';
import { KitFormField } from './form-field';
import { KitInput } from './input';
import { KitNext } from './next';
import { KitOption } from './option';

@Component({
  imports: [KitFormField, KitInput, KitNext, KitOption, ReactiveFormsModule],
  template: `
    <form [formGroup]="form">
      <kit-form-field label="Navn"><input kitInput id="name" formControlName="name" /></kit-form-field>
      <kit-form-field label="Mail"><input kitInput id="mail" formControlName="mail" /></kit-form-field>
      <kit-option id="terms" formControlName="terms"><h3>Vilkår</h3></kit-option>
    </form>
    <ul id="countries"></ul>
    <button id="next" [kitNext]="form" (next)="next()">Næste</button>
    <button id="go" [kitNext]="missing" (next)="next()">Næste</button>
  `,
})
class Form {
  /**
   * The name is valid from the start, so the mail is the first field to be marked. Its two
   * validators lead to different messages: one for an empty field, one for wrong text.
   */
  readonly form = new FormGroup({
    name: new FormControl('Ane', Validators.required),
    mail: new FormControl('', [Validators.required, Validators.email]),
    terms: new FormControl(false, Validators.requiredTrue),
  });
  readonly next = vi.fn();
  /**
   * Any non-empty id counts as missing, so the second button doesn't emit while this is set.
   */
  missing: string | null = 'countries';
}

async function open() {
  TestBed.configureTestingModule({ providers: [{ provide: LOCALE_ID, useValue: 'da' }] });
  const fixture = TestBed.createComponent(Form);
  document.body.append(fixture.nativeElement);
  await fixture.whenStable();
  // Added to the prototype, because the button scrolls to whichever field it marks. An existing
  // implementation is kept.
  Element.prototype.scrollIntoView ??= () => {};
  return { ...kitHarness(fixture), fixture, page: fixture.componentInstance };
}

test('`kitNext` focuses the first missing field, and emits `next` when the form is valid', async () => {
  const { click, get, page, type } = await open();
  const field = () => get('mail').closest('kit-form-field')!;
  await click('next');
  expect(document.activeElement).toBe(get('mail'));
  expect(field().textContent).toContain('Udfyld feltet');
  await type('mail', 'a');
  // Typing removes the message although `a` isn't a valid address yet. The next press brings it
  // back, now with the text for a wrong value.
  expect(field().textContent).not.toContain('feltet');
  await click('next');
  expect(field().textContent).toContain('Ret feltet');
  // Is added to the `a` from before and completes the address, which makes the unchecked terms the
  // first invalid field.
  await type('mail', '@bank.example');
  await click('next');
  // The focus goes to the checkbox inside the option, not to the option itself, so the text asks
  // for a choice. No form field cancels the event here, so the mark is set on the option.
  expect(get('terms').dataset['kitMissing']).toContain('Vælg');
  expect(page.next).not.toHaveBeenCalled();
  page.form.controls.terms.setValue(true);
  await click('next');
  expect(page.next).toHaveBeenCalledOnce();
});

test('`kitNext` marks the element whose id it gets', async () => {
  const { click, get, page } = await open();
  await click('go');
  expect(get('countries').dataset['kitMissing']).toContain('Vælg');
  expect(get('countries').ariaDescription).toContain('Vælg');
  // A click is one of the events that remove the mark, together with its description for screen
  // readers.
  get('countries').click();
  expect(get('countries').dataset['kitMissing']).toBeUndefined();
  expect(get('countries').ariaDescription).toBeNull();
  expect(page.next).not.toHaveBeenCalled();
});

test('an option reports the value of its checkbox to the form', async () => {
  const { get, page } = await open();
  const checkbox = get('terms').querySelector('ion-checkbox')!;
  checkbox.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
  expect(page.form.value.terms).toBe(true);
});

// Null is shown as a dash, but an input that isn't set shows nothing. 0.004 rounds to zero and
// gets neither decimals nor a sign.
test.each([
  [{ amount: 1234.5 }, '1.234,50'],
  [{ amount: 0 }, '0'],
  [{ amount: null }, '-'],
  [{}, ''],
  [{ amount: 12.3, percentage: 1.5 }, '12,30\u00a0(+1,50%)'],
  [{ percentage: -1.5 }, '−1,50%'],
  [{ percentage: 0.004 }, '0%'],
])('kit-return with %j shows "%s"', (inputs, text) => {
  TestBed.configureTestingModule({ providers: [{ provide: LOCALE_ID, useValue: 'da' }] });
  const fixture = TestBed.createComponent(KitReturn);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  // Strips ordinary spaces only. `trim()` would also remove non-breaking spaces at the ends and so
  // hide them from the comparison.
  expect(fixture.nativeElement.textContent.replace(/^ +| +$/g, '')).toBe(text);
});
