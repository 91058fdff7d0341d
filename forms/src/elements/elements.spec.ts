/*
 * Tests the built-in elements in rendered forms. `open` sets up the module, renders a form with a
 * single page of the given elements and returns helpers that find elements, simulate input and
 * read the answers and the validity. The tests act on the DOM and then compare both sides, what is
 * shown and what the form has stored. The helpers for input wait until the fixture is stable, so
 * expectations can follow them directly.
 */
import { type AfterViewInit, Component, ElementRef, ErrorHandler, importProvidersFrom, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IconRegistryService } from '@tx-q7700/kit';
import { firstValueFrom } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { DynamicFormInstance } from '../dynamic-form-instance';
import { DynamicFormRegistryService } from '../dynamic-form-registry.service';
import { DynamicFormComponent } from '../dynamic-form.component';
import { DynamicFormModule } from '../dynamic-form.module';
import type { DynamicFormData, PageElementModel } from '../models';

/**
 * Passes the answers in as a resumed state, so its version must equal that of the model. Otherwise
 * the form would start without them. The page of the flow `eager` isn't created until a test goes
 * there, so its type can be registered later.
 */
function formOf(pageElements: PageElementModel[], data: DynamicFormData = {}) {
  const flows = [
    { flowId: 'f', pages: [{ pageId: 'p', pageElements }] },
    { flowId: 'eager', pages: [{ pageId: 'p', pageElements: [{ type: 'eager' }] }] },
  ];
  return new DynamicFormInstance({
    model: { questionnaireId: 'q', version: '1', flows },
    registry: TestBed.inject(DynamicFormRegistryService),
    sideEffects: {},
    state: { formId: 'q', formVersion: '1', flowId: 'f', pageId: 'p', data },
  });
}

/**
 * The order matters. The module registers the element types when the test injector is created,
 * which the first `inject` causes. `formOf` creates its page at once and needs these types.
 */
async function open(pageElements: PageElementModel[], data: DynamicFormData = {}) {
  TestBed.configureTestingModule({ providers: [importProvidersFrom(DynamicFormModule)] });
  TestBed.inject(IconRegistryService).addIcons([{ name: 'own', svg: '<svg><g id="own"></g></svg>' }]);
  const form = formOf(pageElements, data);
  const fixture = TestBed.createComponent(DynamicFormComponent);
  fixture.componentRef.setInput('instance', form);
  await fixture.whenStable();
  const all = (selector: string) => [...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>(selector)];
  return {
    fixture,
    form,
    all,
    // Undefined if nothing matches, in spite of the type.
    get: <T extends HTMLElement>(selector: string) => all(selector)[0] as T,
    data: () => firstValueFrom(form.data$),
    isValid: () => firstValueFrom(form.currentPageInstance!.pageValidity$),
    // Imitates a change of an Ionic control. The new value is set on the element as well as in the
    // event, so that a listener finds it in either place.
    async ionChange(element: HTMLElement, detail: object) {
      Object.assign(element, detail);
      element.dispatchEvent(new CustomEvent('ionChange', { bubbles: true, detail }));
      await fixture.whenStable();
    },
    // Writes to the first text field of the form. Angular's control listens for the `input` event,
    // as setting `value` alone notifies nobody.
    async type(text: string) {
      const field = all('input, textarea')[0] as HTMLInputElement;
      field.value = text;
      field.dispatchEvent(new Event('input'));
      await fixture.whenStable();
    },
  };
}

const required = [{ type: 'required' }];
const options = ['one', 'two', 'three'].map((value) => ({ value, label: `Number ${value}` }));

// The stored value `gone` is not an option and disappears from the answer with the first change.
// Option one is ticked last but comes first, because the answer follows the order of the options.
// Without any tick the answer is an empty list, which isn't enough for a required group.
test('checkboxes return all ticked options in order, and a required group needs one of them', async () => {
  const group = { type: 'checkbox-group', key: 'many', options, validators: required };
  const { all, data, isValid, ionChange } = await open([group], { many: ['two', 'gone'] });
  const boxes = all('ion-checkbox');
  expect(boxes.map((box) => (box as HTMLInputElement).checked)).toEqual([false, true, false]);
  await ionChange(boxes[0], { checked: true });
  expect(await data()).toEqual({ many: ['one', 'two'] });
  await ionChange(boxes[0], { checked: false });
  await ionChange(boxes[1], { checked: false });
  expect([await data(), await isValid()]).toEqual([{ many: [] }, false]);
});

// With a limit of 100, the counter is missing at 89 characters and shown at 90. Before any input
// the required field is invalid, but no answer is stored.
test.each(['text-field', 'textarea-field'])('a %s shows a counter near its limit, and is validated', async (type) => {
  const validators = [...required, { type: 'maxLength', maxLength: 100 }];
  const { all, get, data, isValid, type: write } = await open([{ type, key: 'text', label: 'Text', validators }]);
  expect([await data(), await isValid()]).toEqual([{}, false]);
  await write('a'.repeat(89));
  expect([all('.count').length, await isValid(), get<HTMLInputElement>('.kit-input').maxLength]).toEqual([
    0,
    true,
    100,
  ]);
  await write('a'.repeat(90));
  expect([all('.count').length, await data()]).toEqual([1, { text: 'a'.repeat(90) }]);
  // The `maxLength` of a field restricts typing and not values set by a script, so the validator
  // has to reject this text.
  await write('a'.repeat(101));
  expect(await isValid()).toBe(false);
});

test.each([
  ['dropdown-field', 'ion-select'],
  ['radio-group', 'ion-radio-group'],
])('a %s returns the value of its option, and ignores a stored value that no longer exists', async (type, control) => {
  // The stored value matches no option, so the required question starts as unanswered and the page
  // as invalid.
  const element = { type, key: 'one', options, validators: required };
  const { get, data, isValid, ionChange } = await open([element], { one: 'gone' });
  expect(await isValid()).toBe(false);
  await ionChange(get(control), { value: 'two' });
  expect([await data(), await isValid()]).toEqual([{ one: 'two' }, true]);
});

// The name is plain text, without the tags of the heading. The second group is named by the
// nearest heading above it. The third has the same heading above it, but its own label comes
// first.
test('a group of choices is named by its label, or by the heading above it', async () => {
  const { get } = await open([
    { type: 'page-heading', text: 'Your <b>money</b>' },
    { type: 'radio-group', key: 'one', options },
    { type: 'heading', text: 'What for?' },
    { type: 'checkbox-group', key: 'two', options },
    { type: 'checkbox-group', key: 'three', label: 'Others', options },
  ]);
  await vi.waitFor(() => expect(get('ion-radio-group').ariaLabel).toBe('Your money'));
  expect(get('cvx-checkbox-group').ariaLabel).toBe('What for?');
  expect(get('[aria-label=Others]')).toBeDefined();
});

test('the button to the next page is enabled when the page is valid', async () => {
  const field = { type: 'text-field', key: 'text', label: 'Text', validators: required };
  const footer = { type: 'wizard-footer', forwardText: 'On', hideBackButton: true };
  const { all, type } = await open([field, footer]);
  // `others` must be empty, since the footer hides its back button.
  const [forward, ...others] = all('button') as HTMLButtonElement[];
  // The state is read from `ariaDisabled`, which is null once the button is enabled.
  expect([forward.textContent.trim(), forward.ariaDisabled, others]).toEqual(['On', 'true', []]);
  await type('a');
  expect(forward.ariaDisabled).toBeNull();
});

// With -1 no step is current, and all of them appear as an overview without descriptions. With 1,
// the step before it is completed, the one after it has not started, and only the active step
// shows its description.
test.each([
  [-1, ['overview', 'overview', 'overview'], []],
  [1, ['completed', 'active', 'not-started'], ['About two']],
])('shows the steps with current step %i', async (currentStepIndex, states, descriptions) => {
  const steps = ['one', 'two', 'three'].map((title) => ({ title, description: `About ${title}` }));
  const { all } = await open([{ type: 'step-progress', steps, currentStepIndex }]);
  expect(all('li').map(({ className }) => className)).toEqual(states);
  expect(all('li p').map(({ textContent }) => textContent)).toEqual(descriptions);
});

test('an icon of the application is used before one of the kit', async () => {
  const { all } = await open([
    { type: 'icon', icon: 'own' },
    { type: 'icon', icon: 'home' },
  ]);
  const [own, home] = all('kit-icon');
  expect(own.querySelector('#own')).not.toBeNull();
  // The icon of the kit may appear later than the one that `open` has registered, so this waits
  // for up to 4 seconds.
  await vi.waitFor(() => expect(home.querySelector('path')).not.toBeNull(), 4000);
});

// The image stays but loses its handler. The links with `javascript:` and `app:` lose their tags
// and keep their text, b and c. The `https` link stays and gets a class, a new tab and `rel`.
test('HTML keeps emphasis and safe links, but no scripts', async () => {
  const text =
    '<b>a</b><img src="x" onerror="hit()"><a href="javascript:hit()">b</a><a href="app://x">c</a><a href="https://x.example/">d</a>';
  const { get } = await open([{ type: 'paragraph', text }]);
  expect(get('p').innerHTML).toBe(
    '<b>a</b><img src="x">bc<a href="https://x.example/" class="kit-link" target="_blank" rel="noopener">d</a>',
  );
});

// The columns after the description are the additions to the element, the number of reported
// errors and whether the page can become valid. The hidden question is not rendered, so nothing is
// reported, and it doesn't block the page.
test.each([
  ['of no question', {}, 1, true],
  ['of a question that must be answered', { key: 'new', validators: required }, 1, false],
  ['of a hidden question', { key: 'new', validators: required, condition: 'text == "never"' }, 0, true],
])(
  'an element of unknown type %s is reported, and the other elements still work',
  async (_, more, reports, isComplete) => {
    const handleError = vi.fn();
    // Comes before `open`, which configures the same test module further. After the first `inject`
    // that would no longer be possible.
    TestBed.configureTestingModule({ providers: [{ provide: ErrorHandler, useValue: { handleError } }] });
    const field = { type: 'text-field', key: 'text', label: 'Text', validators: required };
    // `constructor` is a name that every plain object inherits. It counts as unknown here because
    // the registry looks types up in a `Map`.
    const { get, data, type } = await open([{ type: 'constructor', ...more }, field, { type: 'wizard-footer' }]);
    await type('a');
    expect([await data(), get('.forward').ariaDisabled !== 'true']).toEqual([{ text: 'a' }, isComplete]);
    expect(handleError.mock.calls).toEqual(Array(reports).fill([new Error('No Page element of type constructor')]));
  },
);

test('an application can replace a built-in element type', async () => {
  @Component({ template: 'own kind' })
  class OwnParagraph {}
  // Importing the module here creates it a second time, after the type has been replaced. The
  // built-in types must not be registered again by that.
  @Component({ imports: [DynamicFormModule], template: '<cvx-dynamic-form [instance]="form" />' })
  class Page {
    /**
     * Runs when `Page` is created, which is after the type has been replaced below.
     */
    readonly form = formOf([{ type: 'paragraph', text: 'kind of the engine' }]);
  }
  TestBed.configureTestingModule({ providers: [importProvidersFrom(DynamicFormModule)] });
  TestBed.inject(DynamicFormRegistryService).registerPageElement({ type: 'paragraph', componentClass: OwnParagraph });
  const fixture = TestBed.createComponent(Page);
  await fixture.whenStable();
  expect(fixture.nativeElement.textContent).toBe('own kind');
});

// The page `p` is both first and last, so `forward` creates it anew, and the new page takes the
// focus. In the second flow the element focuses its input while it is rendered, and the page must
// leave it there.
test('the next page gets the focus, unless one of its elements takes it', async () => {
  @Component({ template: '<input />' })
  class Eager implements AfterViewInit {
    private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

    ngAfterViewInit(): void {
      this.element.querySelector('input')!.focus();
    }
  }
  const { fixture, form, get } = await open([]);
  // An element can't get the focus while it is outside the document.
  document.body.append(fixture.nativeElement);
  TestBed.inject(DynamicFormRegistryService).registerPageElement({ type: 'eager', componentClass: Eager });
  const focused = async () => (await fixture.whenStable(), document.activeElement);
  form.forward();
  expect(await focused()).toBe(get('cvx-form-page'));
  form.transitionToFlow('eager');
  expect(await focused()).toBe(get('input'));
});

// The first form gets its text by typing, the second one as a stored answer. With 9 of 10
// characters both must show the counter, so it can't depend on an input event.
test('a field that is shown again still shows its counter', async () => {
  const field = { type: 'text-field', key: 'text', label: 'Text', validators: [{ type: 'maxLength', maxLength: 10 }] };
  const { all, type } = await open([field]);
  await type('123456789');
  // Discards the first test module, so that `open` can configure a new one.
  TestBed.resetTestingModule();
  const again = await open([field], { text: '123456789' });
  expect([all('.count').length, again.all('.count').length]).toEqual([1, 1]);
});
