/*
 * Drives the form controls through Angular fixtures and checks both the text on the page and the
 * value in the form. Keys, pastes and slides are imitated with DOM events, and their order counts:
 * a number field remembers its text at `beforeinput` and judges the new text at `input`.
 * `AmountForm` hosts the number tests, which run once in Danish and once in English, while several
 * other tests declare small hosts of their own. Where a locale matters, it is provided before the
 * fixture is created. The day functions are called directly, without a component.
 */
import { Component, LOCALE_ID, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { describe, expect, test, vi } from 'vitest';
import { kitHarness } from '../testing';
import { KitCalendar } from './calendar';
import { addMonths, isWeekend, toDate, toDay } from './days';
import { KitFormField } from './form-field';
import { KitInput } from './input';
import { KitNext } from './next';
import { KitNumber } from './number';
import { KitSlideButton } from './slide-button';

@Component({
  imports: [KitFormField, KitInput, KitNumber, ReactiveFormsModule],
  template: `
    <kit-form-field label="Beløb" message="Hele kroner">
      <input
        kitInput
        kitNumber
        id="amount"
        [decimals]="decimals()"
        [min]="min()"
        [max]="1000000"
        [formControl]="amount"
      />
    </kit-form-field>
  `,
})
class AmountForm {
  /**
   * Text is allowed too, because `writeValue` converts it and one test sets `'1234.56'`. What the
   * field itself reports is a number or null.
   */
  readonly amount = new FormControl<number | string | null>(null);
  /**
   * Signals, so that a test can change these inputs after the first render. It has to await
   * `whenStable()` before typing, or the directive still works with the old limit.
   */
  readonly decimals = signal(2);
  readonly min = signal(0);
}

/**
 * Imitates the order of a browser: `beforeinput` while the old text is still there, then the
 * change, then `input`. The selected text is replaced and the caret ends up behind the inserted
 * text. Neither event bubbles, which is enough for listeners on the field itself.
 */
async function paste(field: HTMLInputElement, text: string) {
  const { selectionStart: start, selectionEnd: end } = field;
  field.dispatchEvent(new InputEvent('beforeinput', { inputType: 'insertFromPaste' }));
  field.setRangeText(text, start!, end!, 'end');
  field.dispatchEvent(new InputEvent('input', { inputType: 'insertFromPaste' }));
}

test('turns autofill off unless the field asks for it', () => {
  @Component({ imports: [KitInput], template: `<input kitInput /><input kitInput autocomplete="tel" />` })
  class Fields {}
  // No change detection is needed: plain attributes are written when the elements are created. An
  // attribute in the template wins over the one from the directive's `host`, hence `tel` in the
  // second field.
  const { nativeElement } = TestBed.createComponent(Fields) as { nativeElement: HTMLElement };
  expect([...nativeElement.querySelectorAll('input')].map(({ autocomplete }) => autocomplete)).toEqual(['off', 'tel']);
});

test('refuses text that is too long with a message instead of cutting it off', async () => {
  @Component({
    imports: [KitFormField, KitInput],
    template: `<kit-form-field label="Konto"><input kitInput id="account" maxlength="10" /></kit-form-field>`,
  })
  class Account {}
  const fixture = TestBed.createComponent(Account);
  fixture.detectChanges();
  const field = fixture.nativeElement.querySelector('input') as HTMLInputElement;
  // `dispatchEvent` returns false if a listener called `preventDefault()`, so false means that the
  // text was refused or handled elsewhere. Without `cancelable` it would return true in both
  // cases.
  const isTaken = (data: string, inputType = 'insertFromPaste') =>
    field.dispatchEvent(new InputEvent('beforeinput', { data, inputType, cancelable: true }));
  // The first text has exactly 10 characters and fits, the second has 14. The field stays empty
  // between the calls, because an event made by a script inserts nothing.
  expect([isTaken('7065000103'), isTaken('70650001035364')]).toEqual([true, false]);
  fixture.detectChanges();
  expect(fixture.nativeElement.textContent).toContain('10');
  // The next input takes the message away, which leaves the label as the only text.
  field.dispatchEvent(new InputEvent('input', { bubbles: true }));
  fixture.detectChanges();
  expect(fixture.nativeElement.textContent).toBe('Konto');

  // A keyboard suggestion inserts several characters at once: the field's paste handler gets it first.
  isTaken('70650001035364');
  const seen: string[] = [];
  field.addEventListener('paste', (event) => {
    seen.push(event.clipboardData!.getData('text'));
    // This is how a paste handler says that it took the text: `isTakenByPasteHandler` sees the
    // cancelled event and then cancels `beforeinput` as well.
    event.preventDefault();
  });
  // One character is ordinary typing and isn't offered to the handler. The 15 characters are
  // offered before `maxlength` is checked, so the handler gets them whole, with the space, and no
  // message about the length appears.
  expect([isTaken('7'), isTaken('7065 0001035364', 'insertText'), seen]).toEqual([true, false, ['7065 0001035364']]);
  fixture.detectChanges();
  expect(fixture.nativeElement.textContent).toBe('Konto');
});

describe.each([
  ['da', '1234,567', '1.234,56'],
  ['en', '1234.567', '1,234.56'],
])('a number in %s', (locale, typed, shown) => {
  // The locale must be configured before `createComponent`, which creates the injector that the
  // directives read it from.
  async function open() {
    TestBed.configureTestingModule({ providers: [{ provide: LOCALE_ID, useValue: locale }] });
    const fixture = TestBed.createComponent(AmountForm);
    await fixture.whenStable();
    const form = kitHarness(fixture);
    return {
      ...form,
      control: fixture.componentInstance.amount,
      field: form.get('amount') as HTMLInputElement,
      fixture,
    };
  }

  test('gets thousands separators while it is typed, and the form gets a number', async () => {
    const { control, field, type } = await open();
    // With two decimals allowed, the last digit of the three is refused: 1234.567 is typed, and
    // 1234.56 remains.
    await type('amount', typed);
    expect([field.value, control.value]).toEqual([shown, 1234.56]);
    field.value = '';
    // Emptied text is reported as null, not as 0, so that `Validators.required` can tell a missing
    // amount from zero.
    field.dispatchEvent(new InputEvent('input'));
    expect(control.value).toBeNull();
  });

  test('can be typed or pasted with the separators of both languages, and is shown with its own', async () => {
    const { control, field, type } = await open();
    const [own, foreign] = locale === 'da' ? ['1.248,50', '1,248.50'] : ['1,248.50', '1.248,50'];
    await type('amount', own);
    expect([field.value, control.value]).toEqual([own, 1248.5]);
    field.select();
    // The currency and the foreign separators are dropped: the pasted text ends up in exactly the
    // form that was typed before.
    await paste(field, `kr. ${foreign}`);
    expect([field.value, control.value]).toEqual([own, 1248.5]);
    field.select();
    // Two digits after a single separator can't be a thousands group, so the separator of the
    // other language is read as the decimal one.
    await paste(field, locale === 'da' ? '10.50' : '10,50');
    expect([field.value, control.value]).toEqual([locale === 'da' ? '10,50' : '10.50', 10.5]);
    // Without `select()` the text joins the amount instead of replacing it, and the result isn't a
    // number. This paste and the next one must both leave the 10.5 alone, so one check after them
    // is enough.
    await paste(field, '.12.2026');
    field.select();
    await paste(field, locale === 'da' ? '12,000' : '12.000'); // may mean twelve thousand
    expect(control.value).toBe(10.5);
  });

  test('keeps correct thousands separators while digits are deleted', async () => {
    const { control, field, type } = await open();
    await type('amount', '1248');
    // The field must remember its text before it changes. In Danish `1.248` loses its last digit
    // and becomes `1.24`, which could pass for a decimal number; as a deletion from the remembered
    // text it becomes 124.
    field.dispatchEvent(new InputEvent('beforeinput'));
    field.value = field.value.slice(0, -1);
    field.dispatchEvent(new InputEvent('input', { inputType: 'deleteContentBackward' }));
    expect([field.value, control.value]).toEqual(['124', 124]);
  });

  test('accepts thousands separators of the other language', async () => {
    const { control, field, type } = await open();
    // The meaning of the first separator shows only later. In Danish `1,24` looks like an amount
    // with decimals, but after `1,248.50` the comma can only separate thousands.
    await type('amount', locale === 'da' ? '1,248.50' : '1.248,50');
    expect([field.value, control.value]).toEqual([locale === 'da' ? '1.248,50' : '1,248.50', 1248.5]);
  });

  // In the first two rows decimals are refused and the field says so; the pattern matches the
  // Danish or the English wording. In the last row the separator belongs to the thousands, so
  // nothing is refused and the field's own message stays.
  test.each([
    ['1234' + (locale === 'da' ? ',' : '.') + '5678', 1234, /helt tal|whole/],
    ['10.50', 10, /helt tal|whole/],
    [locale === 'da' ? '1.248' : '1,248', 1248, /Hele kroner/],
  ])(
    'typed as "%s" becomes %s in a field for whole numbers, and the field explains why decimals are missing',
    async (typed, value, said) => {
      const { control, field, fixture, type } = await open();
      fixture.componentInstance.decimals.set(0);
      await fixture.whenStable();
      await type('amount', typed);
      field.dispatchEvent(new Event('blur'));
      // Lets promises and timers without delay that the blur may have started run before the text
      // is read.
      await new Promise((resolve) => setTimeout(resolve));
      fixture.detectChanges();
      expect(control.value).toBe(value);
      expect(fixture.nativeElement.textContent).toMatch(said);
    },
  );

  test('accepts a pasted amount in millions, but not in billions', async () => {
    const { control, field } = await open();
    // The unit is multiplied in: 0.98 million becomes 980,000, which is below the `max` of
    // 1,000,000. The 12 billion are refused, and the form keeps the earlier value.
    await paste(field, locale === 'da' ? '0,98 mio. kr.' : '0.98 m');
    expect(control.value).toBe(980_000);
    field.select();
    await paste(field, '12 mia.');
    expect(control.value).toBe(980_000);
  });

  test('refuses letters and numbers above `max`, and a minus unless `min` is below 0', async () => {
    const { control, fixture, type } = await open();
    // The minus and the letter are refused one by one. The digits are taken up to 1000000, which
    // equals `max` and is still allowed; the final 5 would make it 10000005.
    await type('amount', '-x10000005');
    expect(control.value).toBe(1000000);
    // Writes null to the field and so empties it. Otherwise the next characters would be added to
    // the old amount.
    control.reset();
    fixture.componentInstance.min.set(-10);
    await fixture.whenStable();
    await type('amount', '-5');
    expect(control.value).toBe(-5);
  });

  test('shows the value of the form, given as a number or as a text', async () => {
    const { control, field } = await open();
    // Text from the form is read by `Number()`, with a point for decimals in both languages. Only
    // the display follows the locale.
    for (const value of [1234.56, '1234.56']) {
      control.setValue(value);
      expect(field.value).toBe(shown);
    }
    control.setValue(-5); // lower than the customer may type
    // The sign shown is the typographic minus (U+2212), not the hyphen on the keyboard.
    expect(field.value).toBe('−5');
    control.setValue(null);
    expect(field.value).toBe('');
  });
});

test('a field gets its name from the label and its description from the message', async () => {
  const fixture = TestBed.createComponent(AmountForm);
  await fixture.whenStable();
  const field = kitHarness(fixture).get('amount');
  const text = (attribute: string) => document.getElementById(field.getAttribute(attribute)!) ?? fixture.nativeElement;
  expect(text('aria-labelledby').textContent).toContain('Beløb');
  expect(text('aria-describedby').textContent).toContain('Hele kroner');
});

test('a field counts the characters, and removes its error after a dialog has filled it', async () => {
  @Component({
    imports: [KitFormField, KitInput, KitNext, ReactiveFormsModule],
    template: `
      <kit-form-field counter>
        <input kitInput readonly id="account" [maxlength]="most" [formControl]="account" />
      </kit-form-field>
      <button id="next" [kitNext]="account">Next</button>
    `,
  })
  class AccountForm {
    /**
     * Feeds both the `maxlength` of the field and the second number of the counter.
     */
    readonly most = 8;
    readonly account = new FormControl('', Validators.required);
  }
  const fixture = TestBed.createComponent(AccountForm);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  expect(page.querySelector('.count')!.textContent).toBe('0 / 8');
  // `KitNext` scrolls to the field that it marks. The stub lets that call succeed in a test DOM
  // without layout.
  page.querySelector('#account')!.scrollIntoView = () => {};
  await kitHarness(fixture).click('next');
  expect(page.querySelector('.is-error')).not.toBeNull();
  // Sets the value as a dialog would, without any `input` event from the field. The error has to
  // disappear and the counter has to move all the same.
  fixture.componentInstance.account.setValue('Bills');
  // The control isn't a signal, so its new value alone doesn't schedule a render.
  fixture.changeDetectorRef.markForCheck();
  await fixture.whenStable();
  expect(page.querySelector('.is-error')).toBeNull();
  expect(page.querySelector('.count')!.textContent).toBe('5 / 8');
});

test('`kitNext` waits for a running validation and emits once, or not at all if the value has changed since', async () => {
  // Holds the `resolve` function of each validation that was started, the newest last. Angular
  // drops the result of an older run when a new one starts, so `end` resolves the last.
  const checks: ((error: null) => void)[] = [];
  const next = vi.fn();
  @Component({
    imports: [KitInput, KitNext, ReactiveFormsModule],
    template: `
      <input kitInput id="iban" [formControl]="iban" />
      <button id="next" [kitNext]="iban" (next)="next()">Next</button>
    `,
  })
  class IbanForm {
    readonly next = next;
    readonly iban = new FormControl('DK1', null, () => new Promise((resolve) => checks.push(resolve)));
  }
  const fixture = TestBed.createComponent(IbanForm);
  await fixture.whenStable();
  const { click, type } = kitHarness(fixture);
  const end = () => {
    checks.at(-1)!(null);
    // Waits for a timer, because the result of the validation reaches the form through promise
    // callbacks first.
    return new Promise((resolve) => setTimeout(resolve));
  };
  await click('next');
  // The second press replaces the subscription of the first, so one finished validation leads to
  // one `next`.
  await click('next');
  await end();
  expect(next).toHaveBeenCalledOnce();

  await type('iban', '2');
  await click('next');
  // The changed value ends the waiting without a new press. The count therefore stays at the one
  // call from above.
  await type('iban', '3');
  await end();
  expect(next).toHaveBeenCalledOnce();
});

describe('a day', () => {
  // `Date` counts months from 0, so 2 is March and 9 is October. The moments lie near the clock
  // changes, where adding or cutting off hours could slip into another day.
  test.each([
    ['midnight', new Date(2026, 2, 29, 0, 0), '2026-03-29'],
    ['the last minute before summer time', new Date(2026, 2, 28, 23, 59), '2026-03-28'],
    ['the first day of winter time', new Date(2026, 9, 25, 3, 0), '2026-10-25'],
  ])('stays the same at %s', (_, moment, day) => {
    expect(toDay(moment, 'local')).toBe(day);
    // A day survives the way to a `Date` and back if both steps use the same zone.
    expect(toDay(toDate(day, 'local'), 'local')).toBe(day);
    expect(toDay(toDate(day, 'utc'), 'utc')).toBe(day);
  });

  // Each row gives a day with its first and last minute in UTC. Copenhagen is one hour ahead in
  // winter and two in summer, so 28 March lasts 23 hours and 31 October 25.
  test.each([
    ['2027-01-04', '2027-01-03T23:00Z', '2027-01-04T22:59Z'],
    ['2027-03-28', '2027-03-27T23:00Z', '2027-03-28T21:59Z'],
    ['2027-10-31', '2027-10-30T22:00Z', '2027-10-31T22:59Z'],
  ])(
    'of the bank is %s from midnight to midnight in Copenhagen, in any time zone of the device',
    (day, first, last) => {
      expect(toDate(day, 'copenhagen')).toEqual(new Date(first));
      expect([first, last].map((moment) => toDay(new Date(moment), 'copenhagen'))).toEqual([day, day]);
    },
  );

  test('can be a weekend, and the last day of a month stays the last one', () => {
    // 25 December 2026 is a Friday: a public holiday doesn't count as a weekend.
    expect(['2026-12-25', '2026-12-26', '2026-12-27'].map(isWeekend)).toEqual([false, true, true]);
    expect([addMonths('2024-01-31', 1), addMonths('2026-03-31', -1)]).toEqual(['2024-02-29', '2026-02-28']);
  });
});

describe('the calendar', () => {
  async function open(inputs: object) {
    TestBed.configureTestingModule({ providers: [{ provide: LOCALE_ID, useValue: 'da' }] });
    const fixture = TestBed.createComponent(KitCalendar);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    // Queries again on each call, because the buttons change with the month shown.
    const days = () => [...page.querySelectorAll<HTMLButtonElement>('[data-day]')];
    const dayOf = (number: number) => days()[number - 1]!;
    const press = async (element: HTMLElement) => (element.click(), fixture.whenStable());
    // The tests rely on the order of the first three buttons: back, the title that opens the list
    // of months, and forward.
    return { fixture, page, days, dayOf, press, buttons: () => [...page.querySelectorAll('button')] };
  }

  test('lets the customer choose only enabled days, and reports each choice once', async () => {
    const { fixture, days, dayOf, press } = await open({
      day: '2026-10-14',
      min: '2026-10-13',
      max: '2026-11-05',
      dayEnabled: (day: string) => !isWeekend(day),
    });
    const changed = vi.fn();
    fixture.componentInstance.registerOnChange(changed);
    expect(days().filter(({ disabled }) => !disabled)[0].dataset['day']).toBe('2026-10-13');
    // 17 October 2026 is a Saturday, so its button is disabled and the click must not reach the
    // form.
    await press(dayOf(17));
    expect(changed).not.toHaveBeenCalled();
    await press(dayOf(16));
    expect(changed).toHaveBeenCalledExactlyOnceWith('2026-10-16');
    expect(dayOf(16).getAttribute('aria-pressed')).toBe('true');
    expect(dayOf(16).getAttribute('aria-label')).toBe('fredag den 16. oktober 2026');
  });

  test('starts with the first month that has an enabled day', async () => {
    // 31 October 2099 is a Saturday, so no enabled day is left in that month. The first button is
    // 1 November, although that Sunday is itself disabled.
    const { days } = await open({ min: '2099-10-31', dayEnabled: (day: string) => !isWeekend(day) });
    expect(days()[0].dataset['day']).toBe('2099-11-01');
  });

  test('opens other months only between `min` and `max`', async () => {
    const { page, buttons, days, press } = await open({ day: '2026-10-16', min: '2026-10-01', max: '2027-02-05' });
    expect([buttons()[0].ariaDisabled, buttons()[2].ariaDisabled]).toEqual(['true', 'false']);
    await press(buttons()[0]);
    expect(buttons()[1].textContent).toContain('Oktober');
    await press(buttons()[1]);
    // While the months are listed, the same button goes to the next year instead of the next
    // month.
    await press(buttons()[2]);
    expect(buttons()[1].textContent).toContain('2027');
    const months = [...page.querySelectorAll<HTMLButtonElement>('.kit-calendar-months button')];
    // `max` lies in February, so of 2027 just January and February can be opened. The second has
    // 28 days.
    expect(months.filter(({ disabled }) => !disabled)).toHaveLength(2);
    await press(months[1]);
    expect(days()).toHaveLength(28);
  });

  test('moves by arrow keys and skips disabled days', async () => {
    const { fixture, dayOf, page } = await open({ day: '2026-10-30', dayEnabled: (day: string) => !isWeekend(day) });
    // An element can get the focus only while it is in the document.
    document.body.append(page);
    dayOf(30).dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowRight', bubbles: true }));
    await fixture.whenStable();
    // 30 October is a Friday, so the next enabled day is Monday in the following month. That month
    // has to be rendered before its button can get the focus, hence the waiting.
    await vi.waitFor(() => expect((document.activeElement as HTMLElement).dataset['day']).toBe('2026-11-02'));
  });
});

test('a slide button does not confirm if the touch is interrupted', () => {
  const fixture = TestBed.createComponent(KitSlideButton);
  const confirmed = vi.fn();
  fixture.componentInstance.confirmed.subscribe(confirmed);
  fixture.detectChanges();
  const button = fixture.nativeElement.querySelector('button') as HTMLButtonElement;
  // Events made by a script have no active pointer that could be captured, so the real method
  // can't be used here.
  button.setPointerCapture = () => undefined;
  // Sends the three events at 0, 300 and 600 pixels. Both slides are the same except for the last
  // event, so that event alone decides whether the button confirms.
  const slideToEnd = (end: string) =>
    ['pointerdown', 'pointermove', end].forEach((type, index) =>
      button.dispatchEvent(new MouseEvent(type, { clientX: index * 300 })),
    );
  slideToEnd('pointercancel');
  expect(confirmed).not.toHaveBeenCalled();
  slideToEnd('pointerup');
  expect(confirmed).toHaveBeenCalledOnce();
});

test('a slide button confirms once, after a key was held for one second', async () => {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(KitSlideButton);
  const confirmed = vi.fn();
  fixture.componentInstance.confirmed.subscribe(confirmed);
  fixture.detectChanges();
  const button = fixture.nativeElement.querySelector('button') as HTMLButtonElement;
  const press = (type: string) => button.dispatchEvent(new KeyboardEvent(type, { key: 'Enter' }));
  press('keydown');
  vi.advanceTimersByTime(900);
  press('keyup');
  // Together this is 1800 ms since the key went down. A timer that survived the release would have
  // confirmed by now.
  vi.advanceTimersByTime(900);
  expect(confirmed).not.toHaveBeenCalled();
  press('keydown');
  vi.advanceTimersByTime(1000);
  // A key that is held sends `keydown` again and again. After the confirmation, this must not
  // start a second round.
  press('keydown');
  vi.advanceTimersByTime(2000);
  expect(confirmed).toHaveBeenCalledOnce();
});
